import { ChevronDown, type IconNode } from 'lucide'
import type { ReactNode } from 'react'
import { classes } from '#kit/controls/classes.ts'
import { Icon } from '#kit/controls/Icon.tsx'
import styles from './Fold.module.css'

interface FoldProps {
  title: ReactNode
  subtitle?: ReactNode
  icon?: IconNode
  /** Only at first; from then on the reader decides. */
  open?: boolean
  className?: string
  children: ReactNode
}

/** A part that the reader opens when it is wanted. */
export function Fold({ title, subtitle, icon, open = false, className, children }: FoldProps) {
  return (
    <details className={classes(styles.fold, className)} open={open}>
      <summary>
        {icon && <Icon of={icon} size={16} />}
        <span>
          <b>{title}</b>
          {subtitle && <span className="small">{subtitle}</span>}
        </span>
        <Icon of={ChevronDown} size={16} className={styles.chevron} />
      </summary>
      <div className={styles.body}>{children}</div>
    </details>
  )
}
