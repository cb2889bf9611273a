import { useEffect } from 'react'
import { Outlet, useLocation } from 'react-router'
import { attachAdminSelectMemory } from '#kit/forms/selectMemory.ts'
import { setSelectAllMode } from '#kit/text/noCopy.tsx'
import { ADMIN_NAV_ITEMS } from '../nav/adminNavItems.ts'
import { NavList } from '../nav/NavList.tsx'
import { RoleBrandTag } from './RoleBrandTag.tsx'
import { UiSwitchPanel } from './UiSwitchPanel.tsx'
import { useDesktopUiState } from './useDesktopUiState.ts'
import { useTopOfPage } from './useTopOfPage.ts'
import './shells.css'

const isConsoleHome = (path: string) => path === '/admin'

/** What surrounds the operators' pages. Who may act is decided by the token that every console request carries. */
export function AdminShell() {
  const { pathname } = useLocation()
  const switches = useDesktopUiState()
  const { ui, setNav } = switches
  useTopOfPage()

  useEffect(() => attachAdminSelectMemory(pathname), [pathname])
  // Operators copy texts out of the console all day.
  useEffect(() => {
    setSelectAllMode(true)
    return () => setSelectAllMode(false)
  }, [])

  return (
    <div className="shell shell--console">
      {ui.navSidebarVisible ? (
        <aside className="sidebar">
          <RoleBrandTag tag="管理端" variant="admin" />
          <nav aria-label="管理端导航">
            <NavList items={ADMIN_NAV_ITEMS} isRootPath={isConsoleHome} />
          </nav>
          <footer className="sidebar-foot">
            <button type="button" className="btn btn-quiet btn-sm" title="隐藏左侧导航" onClick={() => setNav(false)}>
              ◀ 收起导航
            </button>
            <small title="本机管理端">仅服务端本机可访问</small>
          </footer>
        </aside>
      ) : (
        <button type="button" className="btn btn-sm nav-reopen" title="展开左侧导航" onClick={() => setNav(true)}>
          ☰ 菜单
        </button>
      )}
      <main className="shell-content" tabIndex={-1} data-vl-select-memory="admin">
        <Outlet />
      </main>
      <UiSwitchPanel {...switches} />
    </div>
  )
}
