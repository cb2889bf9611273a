import type { ReactNode } from 'react'
import { Navigate } from 'react-router'
import { useAuth } from '#service/session.tsx'

export function AppShell({ children }: { children: ReactNode }) {
  const { token } = useAuth()
  if (!token) return <Navigate to="/login" replace />
  return children
}
