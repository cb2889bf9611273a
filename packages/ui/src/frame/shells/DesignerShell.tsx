import { Navigate, Outlet } from 'react-router'
import { useAuth } from '#service/session.tsx'
import { NavList } from '../nav/NavList.tsx'
import { DESIGNER_NAV_ITEMS } from '../nav/navItems.ts'
import { RoleBrandTag } from './RoleBrandTag.tsx'
import { SignInExpired } from './SignInExpired.tsx'
import { useTopOfPage } from './useTopOfPage.ts'
import './shells.css'

/** What surrounds the editors; only designers get in. */
export function DesignerShell() {
  const { token, user, isDesigner, isParent, logout } = useAuth()
  useTopOfPage()
  if (!token) return <Navigate to="/login" replace />
  if (!isDesigner) return <Navigate to={isParent ? '/parent' : '/'} replace />
  return (
    <div className="shell shell--console shell--designer">
      <aside className="sidebar">
        <RoleBrandTag tag="设计师端" variant="designer" />
        <nav aria-label="设计师端导航">
          <NavList items={DESIGNER_NAV_ITEMS} isRootPath={() => false} />
        </nav>
        <footer className="sidebar-foot">
          <span title="内部内容生产账号">{user?.displayName?.trim() || user?.name || '设计师'}</span>
          <button type="button" className="btn btn-quiet btn-sm" title="退出登录" onClick={logout}>
            退出
          </button>
        </footer>
      </aside>
      <main className="shell-content" tabIndex={-1}>
        <SignInExpired />
        <Outlet />
      </main>
    </div>
  )
}
