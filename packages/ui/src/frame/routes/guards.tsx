import type { ReactNode } from 'react'
import { Navigate } from 'react-router'
import { LoadErrorState } from '#kit/data/StateBoxes.tsx'
import { useAuth } from '#service/session.tsx'

export function StudentOnly({ children }: { children: ReactNode }) {
  return useAuth().isParent ? <Navigate to="/parent" replace /> : <PupilKnown>{children}</PupilKnown>
}

/** Without an answer nobody knows that there is no pupil, which is what the page would say. */
export function PupilKnown({ children }: { children: ReactNode }) {
  const { isStudent, isParent, studentId, studentFailure, refreshStudent } = useAuth()
  const isUnknown = (isStudent || isParent) && !studentId && studentFailure
  return isUnknown ? <LoadErrorState message={studentFailure} onRetry={refreshStudent} /> : children
}

export function ParentOnly({ children }: { children: ReactNode }) {
  return useAuth().isParent ? children : <Navigate to="/" replace />
}
