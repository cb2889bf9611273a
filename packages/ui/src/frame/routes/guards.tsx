import type { ReactNode } from 'react'
import { Navigate } from 'react-router'
import { useAuth } from '#service/session.tsx'

export function StudentOnly({ children }: { children: ReactNode }) {
  return useAuth().isParent ? <Navigate to="/parent" replace /> : children
}

export function ParentOnly({ children }: { children: ReactNode }) {
  return useAuth().isParent ? children : <Navigate to="/" replace />
}
