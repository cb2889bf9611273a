import { useRef, useState } from 'react'
import { Link, useNavigate } from 'react-router'
import { useLayer } from '#kit/dialogs/layers.ts'
import { useOutsidePress } from '#kit/dialogs/useOutsidePress.ts'
import { FramedAvatar } from '#kit/images/FramedAvatar.tsx'
import { useAuth } from '#service/session.tsx'
import { NavIcon } from '../nav/NavIcon.tsx'
import type { NavIconName } from '../nav/navIcons.ts'
import { UnreadPill } from '../nav/UnreadPill.tsx'
import { moveThroughChoices } from './moveThroughChoices.ts'
import { useSelf } from './person.ts'
import { checkForUpdates } from './updateCheck.ts'
import './account.css'
import './pop.css'

type Entry = [label: string, icon: NavIconName, path: string]

const PARENT_ENTRIES: Entry[] = [
  ['孩子管理', 'users', '/parent/children'],
  ['行为监控', 'eye', '/parent/behavior'],
  ['积分余额', 'coins', '/parent/credits'],
  ['学习顺序', 'listOrdered', '/parent/knowledge-order'],
  ['专项训练计划', 'bookOpen', '/parent/reading'],
]
const STUDENT_ENTRIES: Entry[] = [
  ['学习计划', 'calendar', '/plans'],
  ['我的皮肤', 'palette', '/appearance'],
]

interface AccountAreaProps {
  unread: number
  onReportIssue: () => void
}

/** The button at the foot of the navigation, with the menu of everything that concerns the account. */
export function AccountArea(props: AccountAreaProps) {
  const { isParent } = useAuth()
  const { name, picture } = useSelf()
  const [isOpen, setOpen] = useState(false)
  const area = useRef<HTMLDivElement>(null)
  const close = () => setOpen(false)
  useOutsidePress(area, close, isOpen)

  return (
    <div ref={area} className="account">
      <button
        type="button"
        className="account-button"
        title={isParent ? name : '账户与设置'}
        aria-label={isParent ? name : '账户与设置'}
        aria-haspopup="menu"
        aria-expanded={isOpen}
        onClick={() => setOpen(!isOpen)}
      >
        {isParent ? (
          <>
            <FramedAvatar {...picture} className="avatar" />
            <span className="nav-label">{name}</span>
          </>
        ) : (
          <>
            <NavIcon name="settings" />
            <span className="nav-label">账户与设置</span>
            {/* A pupil's messages are in the menu only. */}
            <UnreadPill unread={props.unread} />
            <NavIcon name="chevronUp" size={14} stroke={1.9} className="account-chevron" />
          </>
        )}
      </button>
      {isOpen && <AccountMenu {...props} onClose={close} />}
    </div>
  )
}

function AccountMenu({ unread, onReportIssue, onClose }: AccountAreaProps & { onClose: () => void }) {
  const { isParent, logout } = useAuth()
  const { name, roleText, picture } = useSelf()
  const navigate = useNavigate()
  const menu = useLayer<HTMLDivElement>(onClose)

  const link = ([label, icon, path]: Entry) => (
    <Link key={path} to={path} role="menuitem" className="pop-item" onClick={onClose}>
      <NavIcon name={icon} size={20} stroke={1.7} />
      {label}
      {path === '/messages' && <UnreadPill unread={unread} />}
    </Link>
  )
  const action = (label: string, icon: NavIconName, run: () => void, className = 'pop-item') => (
    <button
      type="button"
      role="menuitem"
      className={className}
      onClick={() => {
        onClose()
        run()
      }}
    >
      <NavIcon name={icon} size={20} stroke={1.7} />
      {label}
    </button>
  )

  return (
    <div
      ref={menu}
      className="shell-pop account-menu"
      role="menu"
      aria-label="账户与设置"
      tabIndex={-1}
      onKeyDown={moveThroughChoices}
    >
      <div className="account-head">
        <FramedAvatar {...picture} className="avatar avatar-lg" />
        <span className="name-lines">
          <b>{name}</b>
          <small>{roleText}</small>
        </span>
        <button
          type="button"
          className="btn btn-quiet btn-sm btn-icon"
          role="menuitem"
          title="关闭"
          aria-label="关闭"
          onClick={onClose}
        >
          <NavIcon name="x" size={15} stroke={2} />
        </button>
      </div>
      <hr />
      {link(['消息', 'bell', '/messages'])}
      {(isParent ? PARENT_ENTRIES : STUDENT_ENTRIES).map(link)}
      <hr />
      {link(['设置', 'settings', '/settings'])}
      {action('问题反馈', 'messageSquare', onReportIssue)}
      {link(['关于', 'info', '/about'])}
      {action('检查更新', 'refresh', () => void checkForUpdates(navigate))}
      <hr />
      {action('退出登录', 'logOut', logout, 'pop-item is-danger')}
    </div>
  )
}
