import { Navigate, Outlet } from 'react-router'
import { useAuth } from '#service/session.tsx'

export function DesignerShell() {
  const { token, isDesigner, isParent } = useAuth()
  if (!token) return <Navigate to="/login" replace />
  if (!isDesigner) return <Navigate to={isParent ? '/parent' : '/'} replace />
  return <Outlet />
}
