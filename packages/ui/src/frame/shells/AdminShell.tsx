import { Outlet } from 'react-router'

export function AdminShell() {
  return <Outlet />
}
