import { useEffect, useState } from 'react'
import { NavLink, useLocation } from 'react-router'
import { useLayer } from '#kit/dialogs/layers.ts'
import { useAuth } from '#service/session.tsx'
import { NavIcon } from '../nav/NavIcon.tsx'
import { NavList } from '../nav/NavList.tsx'
import { ACCOUNT_NAV_ITEMS, PARENT_TABS, pageTitleFor, STUDENT_TABS } from '../nav/navItems.ts'
import { isShellRootPath } from '../nav/navMatch.ts'
import { UnreadPill } from '../nav/UnreadPill.tsx'
import { RoleBrandTag } from './RoleBrandTag.tsx'
import { StudentBrand } from './StudentBrand.tsx'
import type { Navigation } from './useNavigation.ts'
import './phone.css'

/** Up to this width the style sheet hides the sidebar. */
const NARROW = 768

interface PhoneNavigationProps {
  navigation: Navigation
  unread: number
}

/** What narrow windows have instead of the sidebar: a bar with the page's title, a drawer, and tabs at the bottom. */
export function PhoneNavigation({ navigation, unread }: PhoneNavigationProps) {
  const { isParent, logout } = useAuth()
  const { pathname } = useLocation()
  const [isDrawerOpen, setDrawerOpen] = useState(false)
  useEffect(() => {
    if (!isDrawerOpen) return
    const closeIfWide = () => innerWidth > NARROW && setDrawerOpen(false)
    window.addEventListener('resize', closeIfWide)
    return () => window.removeEventListener('resize', closeIfWide)
  }, [isDrawerOpen])
  // By the back gesture, or by one's own name in the drawer's head.
  useEffect(() => setDrawerOpen(false), [pathname])
  const icons = new Map([...navigation.items, ...ACCOUNT_NAV_ITEMS].map(({ path, icon }) => [path, icon]))
  return (
    <>
      <header className="phone-bar">
        <button type="button" aria-label="打开导航菜单" onClick={() => setDrawerOpen(true)}>
          ☰
        </button>
        <h1>{pageTitleFor(pathname, isParent)}</h1>
        <button type="button" onClick={logout}>
          退出
        </button>
      </header>
      {isDrawerOpen && (
        <NavigationDrawer navigation={navigation} unread={unread} onClose={() => setDrawerOpen(false)} />
      )}
      <nav className="phone-tabs" aria-label="常用页面">
        {(isParent ? PARENT_TABS : STUDENT_TABS).map(({ label, path }) => (
          <NavLink key={path} to={path} end={isShellRootPath(path)}>
            <NavIcon name={icons.get(path) ?? ''} size={20} />
            {label}
            {path === '/messages' && <UnreadPill unread={unread} />}
          </NavLink>
        ))}
      </nav>
    </>
  )
}

function NavigationDrawer({ navigation, unread, onClose }: PhoneNavigationProps & { onClose: () => void }) {
  const { isParent } = useAuth()
  const { items, menuEffect } = navigation
  const drawer = useLayer<HTMLDivElement>()
  return (
    <>
      {/* biome-ignore lint/a11y/useKeyWithClickEvents lint/a11y/noStaticElementInteractions: the keyboard has the close button */}
      <div className="nav-drawer-mask" onClick={onClose} />
      <div ref={drawer} className="nav-drawer" role="dialog" aria-modal aria-label="导航菜单" tabIndex={-1}>
        <div className="nav-drawer-head">
          {isParent ? <RoleBrandTag tag="家长端" variant="parent" compact /> : <StudentBrand />}
          <button type="button" className="btn btn-quiet btn-icon" aria-label="关闭" onClick={onClose}>
            ✕
          </button>
        </div>
        <NavList
          items={isParent ? items : [...items, ...ACCOUNT_NAV_ITEMS]}
          isRootPath={isShellRootPath}
          unread={unread}
          menuEffect={menuEffect}
          onItemClick={onClose}
        />
      </div>
    </>
  )
}
