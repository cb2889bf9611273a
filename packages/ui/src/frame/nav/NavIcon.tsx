/*
 * Draws a navigation icon by name. A name that NAV_ICONS doesn't have falls back to an empty icon,
 * so unknown names do no harm.
 */
import { entryOf } from '#domain/lookup.ts'
import { Icon, type IconNode } from '#kit/controls/Icon.tsx'
import { NAV_ICONS, type NavIconName } from './navIcons.ts'

interface NavIconProps {
  name: NavIconName | (string & {})
  size?: number
  stroke?: number
  className?: string
}

export function NavIcon({ name, size = 18, stroke = 1.6, className = 'nav-icon' }: NavIconProps) {
  return <Icon of={entryOf<IconNode>(NAV_ICONS, name) ?? []} size={size} stroke={stroke} className={className} />
}
