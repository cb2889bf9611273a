import { countText } from './rolling.ts'
import './badges.css'

/** The number of unread messages, where there are any. */
export function UnreadPill({ unread }: { unread: number }) {
  return unread > 0 && <span className="nav-badge">{countText(unread)}</span>
}
