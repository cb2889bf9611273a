import { type ReactNode, useMemo } from 'react'
import { useLocation } from 'react-router'
import { DrawingGuard } from '#kit/data/DrawingGuard.tsx'
import { useAuth } from '#service/session.tsx'

/** A piece around the page that stays away while it can't draw what it was answered. Each new page asks anew. */
export function ShellPiece({ children }: { children: ReactNode }) {
  const { user, studentProfile } = useAuth()
  const { key } = useLocation()
  const of = useMemo(() => ({ user, studentProfile, key }), [user, studentProfile, key])
  return <DrawingGuard of={of}>{children}</DrawingGuard>
}
