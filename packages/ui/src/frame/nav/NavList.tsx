/*
 * Renders the side navigation as groups of links and marks the one whose path matches the current
 * page best. The worn effect is reduced to a kind, and that kind decides what is added: a counting
 * badge on the entries, a pill for the whole list, or the dock of a collapsed list. Without the
 * badge kind, only the messages entry shows its unread number. The dock works on the list element
 * through the shared track ref.
 */
import { useLayoutEffect, useMemo, useRef } from 'react'
import { Link, useLocation } from 'react-router'
import { entryOf, isOneOf } from '#domain/lookup.ts'
import { classes } from '#kit/controls/classes.ts'
import { navGroups } from './groups.ts'
import { NavBadge } from './NavBadge.tsx'
import { NavDock } from './NavDock.tsx'
import { NavIcon } from './NavIcon.tsx'
import { NavPill } from './NavPill.tsx'
import { NAV_BADGE_PATHS, NAV_BADGE_TONES, type NavBadgeTone } from './navBadgeCounts.ts'
import { isKnownNavEffect, navEffectKind } from './navEffects.ts'
import type { NavItem } from './navItems.ts'
import { type IsRootPath, longestNavMatch } from './navMatch.ts'
import { UnreadPill } from './UnreadPill.tsx'
import { useNavBadges } from './useNavBadges.ts'
import './effects.css'
import './nav.css'

interface NavListProps {
  items: readonly NavItem[]
  isRootPath: IsRootPath
  onItemClick?: () => void
  unread?: number
  /** Icons only. */
  collapsed?: boolean
  /** The effect that the pupil wears. */
  menuEffect?: string | null
}

/** The entries of a side navigation in their groups, the one of the current page marked. */
export function NavList({ items, isRootPath, onItemClick, unread = 0, collapsed = false, menuEffect }: NavListProps) {
  const { pathname } = useLocation()
  const track = useRef<HTMLDivElement>(null)
  const groups = useMemo(() => navGroups(items), [items])
  const active = longestNavMatch(
    items.map(({ path }) => path),
    pathname,
    isRootPath,
  )
  // An unknown effect counts as none, which also leaves the data attribute off.
  const effect = isKnownNavEffect(menuEffect) ? menuEffect : undefined
  const kind = navEffectKind(effect)
  // Called for every kind, since a hook can't be conditional; the first argument tells it whether
  // badges are worn.
  const badges = useNavBadges(kind === 'badge', unread)

  // A long list opens where the user is.
  useLayoutEffect(() => {
    // With nearest, an entry already in view doesn't move the list, and a layout effect scrolls
    // before painting, so no jump is seen. The method itself is optional because jsdom doesn't
    // have it.
    track.current?.querySelector('.nav-item.active')?.scrollIntoView?.({ block: 'nearest' })
  }, [active])

  return (
    <div ref={track} className={classes('nav-track', collapsed && 'is-collapsed')} data-menu-effect={effect}>
      {groups.map(({ title, items: entries }, at) => (
        <div key={at} className={classes('nav-section', at > 0 && 'nav-group-divider')}>
          <div className="nav-group-title">{title}</div>
          {entries.map(({ label, path, icon }) => {
            const isActive = path === active
            // Can be missing; the count is then 0, and the tone comes from NAV_BADGE_TONES or,
            // failing that, is danger.
            const badge = badges[path]
            // A collapsed entry carries its name in attributes. The native title is left out for
            // rail-hover, where NavDock floats the name and a second tooltip would cover the same
            // ground.
            return (
              <Link
                key={path}
                to={path}
                className={classes('nav-item', isActive && 'active')}
                aria-current={isActive ? 'page' : undefined}
                aria-label={collapsed ? label : undefined}
                data-label={collapsed ? label : undefined}
                title={collapsed && kind !== 'rail-hover' ? label : undefined}
                data-update={badge ? '1' : undefined}
                onClick={onItemClick}
              >
                <NavIcon name={icon} />
                <span className="nav-label">{label}</span>
                {kind === 'badge' ? (
                  <NavBadge
                    count={badge?.count ?? 0}
                    tone={badge?.tone ?? entryOf<NavBadgeTone>(NAV_BADGE_TONES, path) ?? 'danger'}
                    idle={isOneOf(NAV_BADGE_PATHS, path)}
                  />
                ) : (
                  path === '/messages' && <UnreadPill unread={unread} />
                )}
              </Link>
            )
          })}
        </div>
      ))}
      {kind === 'pill' && <NavPill effect={effect} collapsed={collapsed} />}
      {kind === 'rail-hover' && collapsed && <NavDock trackRef={track} />}
    </div>
  )
}
