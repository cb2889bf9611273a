import { createContext, type ReactNode, useContext, useEffect, useMemo, useState } from 'react'
import type { Role } from './api/authApi.ts'
import { CONNECTION_RESTORED_EVENT } from './identity.ts'
import { createSession, type SessionState } from './sessionActions.ts'
import { useStore } from './store.ts'

export { clearSession, type SignedInUser, storedUserId } from './sessionActions.ts'

export type Auth = SessionState &
  ReturnType<typeof createSession>['actions'] & {
    isParent: boolean
    isStudent: boolean
    isAdmin: boolean
    isDesigner: boolean
  }

const AuthContext = createContext<Auth | null>(null)

/** Holds the signed-in session for everything inside it. */
export function AuthProvider({ children }: { children: ReactNode }) {
  const [{ store, actions, followToken }] = useState(createSession)
  const state = useStore(store)
  useEffect(() => followToken(state.token), [state.token, followToken])

  // A pupil whose profile was lost with the connection at sign-in has no page that could ask for it again.
  const lacksPupil = state.studentId === null && state.user?.roles.includes('student')
  useEffect(() => {
    if (!lacksPupil) return
    window.addEventListener(CONNECTION_RESTORED_EVENT, actions.refreshStudent)
    return () => window.removeEventListener(CONNECTION_RESTORED_EVENT, actions.refreshStudent)
  }, [lacksPupil, actions])

  const auth = useMemo<Auth>(() => {
    const is = (role: Role) => state.user?.roles.includes(role) ?? false
    return {
      ...state,
      ...actions,
      isParent: is('parent'),
      isStudent: is('student'),
      isAdmin: is('admin'),
      isDesigner: is('designer'),
    }
  }, [state, actions])
  return <AuthContext value={auth}>{children}</AuthContext>
}

export function useAuth(): Auth {
  const auth = useContext(AuthContext)
  if (!auth) throw new Error('useAuth 必须在 AuthProvider 内使用')
  return auth
}
