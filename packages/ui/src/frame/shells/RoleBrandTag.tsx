import { classes } from '#kit/controls/classes.ts'
import { Icon } from '#kit/controls/Icon.tsx'
import { ROLE_ICONS } from '../nav/navIcons.ts'
import './console.css'

interface RoleBrandTagProps {
  tag: string
  variant: 'admin' | 'designer' | 'parent'
  /** One line, for the head of a drawer. */
  compact?: boolean
}

/** The program's name with the part of it that the user is in. */
export function RoleBrandTag({ tag, variant, compact }: RoleBrandTagProps) {
  return (
    <div className={classes('role-brand', compact && 'is-compact')}>
      <span className="role-brand-icon">
        <Icon of={ROLE_ICONS[variant]} size={compact ? 16 : 20} />
      </span>
      <b>青禾问学</b>
      <small>{tag}</small>
    </div>
  )
}
