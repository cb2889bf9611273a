/*
 * Shows the navigation groups as a bar of buttons and, below it, a panel with the pages of the
 * open group. One state holds the title of the open group; hover and click change it through
 * megaHover and megaClick, while an outside press, Escape, a chosen link or a new path closes it.
 * Leaving with the pointer closes it after a delay, through a single timer that the handlers here
 * clear before they act. The current page is found by the longest matching path and marks both its
 * link and its group.
 */
import { ChevronDown } from 'lucide'
import { type ReactNode, useEffect, useMemo, useRef, useState } from 'react'
import { Link, useLocation } from 'react-router'
import { classes } from '#kit/controls/classes.ts'
import { Icon } from '#kit/controls/Icon.tsx'
import { useEscape } from '#kit/dialogs/layers.ts'
import { useOutsidePress } from '#kit/dialogs/useOutsidePress.ts'
import { navGroups } from './groups.ts'
import { MEGA_CLOSED, megaClick, megaHover } from './megaState.ts'
import type { NavItem } from './navItems.ts'
import { type IsRootPath, longestNavMatch } from './navMatch.ts'
import { UnreadPill } from './UnreadPill.tsx'
import './mega.css'

/**
 * Leaving and coming back within this time keeps the panel open.
 */
const CLOSE_DELAY_MS = 180
/**
 * Fixed, and used by close to find the panel, so only one MegaNav can stand on a page.
 */
const PANEL_ID = 'vl-mega-panel'

interface MegaNavProps {
  items: readonly NavItem[]
  isRootPath: IsRootPath
  unread?: number
  renderIcon: (name: NavItem['icon']) => ReactNode
}

/** The navigation as a bar of group titles, each with a panel of its pages. */
export function MegaNav({ items, isRootPath, unread = 0, renderIcon }: MegaNavProps) {
  const { pathname } = useLocation()
  const menu = useRef<HTMLDivElement>(null)
  // Holds the button of the open group alone, which is where focus returns on closing.
  const trigger = useRef<HTMLButtonElement>(null)
  const closing = useRef<ReturnType<typeof setTimeout>>(undefined)
  const [state, setState] = useState(MEGA_CLOSED)
  const groups = useMemo(() => navGroups(items), [items])
  const active = longestNavMatch(
    items.map(({ path }) => path),
    pathname,
    isRootPath,
  )
  const activeGroup = groups.find((group) => group.items.some(({ path }) => path === active))
  // Looked up among the present groups, so the panel disappears by itself when its group is no
  // longer among the items.
  const open = groups.find(({ title }) => title === state.open)

  const stay = () => clearTimeout(closing.current)
  const close = () => {
    // A close still pending would otherwise shut a panel opened in the meantime.
    stay()
    // Focus that stood in the panel would be lost with it.
    if (document.getElementById(PANEL_ID)?.contains(document.activeElement)) trigger.current?.focus()
    setState(MEGA_CLOSED)
  }
  const closeSoon = () => {
    stay()
    closing.current = setTimeout(close, CLOSE_DELAY_MS)
  }
  // Covers path changes that no click in the panel caused, such as the browser's Back. The cleanup
  // keeps the timer from firing after unmount.
  useEffect(() => {
    setState(MEGA_CLOSED)
    return () => clearTimeout(closing.current)
  }, [pathname])
  useOutsidePress(menu, close, open !== undefined)
  useEscape(close, open !== undefined)

  // Stands after the hooks, because their number and order must stay the same when the items run
  // empty.
  if (groups.length === 0) return null
  return (
    <div ref={menu} className="mega" data-mega-open={open?.title} onPointerEnter={stay} onPointerLeave={closeSoon}>
      <div className="mega-triggers">
        {groups.map((group) => {
          // Comparing by identity works because open was taken from this same array.
          const isOpen = group === open
          return (
            <button
              key={group.title}
              ref={isOpen ? trigger : undefined}
              type="button"
              className={classes('mega-trigger', group === activeGroup && 'is-active', isOpen && 'is-open')}
              aria-haspopup="true"
              aria-expanded={isOpen}
              aria-controls={PANEL_ID}
              onPointerEnter={() => {
                stay()
                setState((present) => megaHover(present, group.title))
              }}
              onClick={() => {
                stay()
                // A tap fires pointerenter before click, so the update builds on the state that
                // the hover has just left, not on the rendered one.
                setState((present) => megaClick(present, group.title))
              }}
            >
              {group.title}
              <Icon of={ChevronDown} size={14} stroke={2} className="mega-chevron" />
            </button>
          )
        })}
      </div>
      {open && (
        <section
          key={open.title}
          id={PANEL_ID}
          className="mega-panel"
          aria-label={`${open.title} · ${open.items.length} 个页面`}
        >
          <header className="mega-head">
            <b>{open.title}</b>
            <span className="small">{open.items.length} 个页面</span>
          </header>
          {open.items.map(({ path, label, desc, icon }) => {
            const isActive = path === active
            return (
              <Link
                key={path}
                to={path}
                className={classes('mega-item', isActive && 'active')}
                aria-current={isActive ? 'page' : undefined}
                onClick={close}
              >
                <span className="mega-icon">{renderIcon(icon)}</span>
                <span className="mega-text">
                  <span className="mega-label">
                    {label}
                    {path === '/messages' && <UnreadPill unread={unread} />}
                  </span>
                  {desc && <span className="small">{desc}</span>}
                </span>
              </Link>
            )
          })}
        </section>
      )}
    </div>
  )
}
