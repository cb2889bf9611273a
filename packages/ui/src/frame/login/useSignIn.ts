import { useEffect, useRef, useState } from 'react'
import { type RememberedLoginRole, readRememberedLogin } from '#service/rememberedLogin.ts'

export type SignIn = ReturnType<typeof useSignIn>

/** The sign-in form: one of two roles, filled with what is remembered of it. */
export function useSignIn() {
  const [role, setRole] = useState<RememberedLoginRole>('parent')
  const [fields, setFields] = useState({ account: '', password: '', remember: true })
  const [ready, setReady] = useState(false)
  const edited = useRef(false)

  useEffect(() => {
    let dropped = false
    edited.current = false
    void readRememberedLogin(role).then((entry) => {
      if (dropped) return
      // Whoever types faster than the store answers keeps what was typed.
      if (entry && !edited.current) setFields(entry)
      setReady(true)
    })
    return () => {
      dropped = true
    }
  }, [role])

  return {
    /** What was remembered at the start stands in the form. */
    ready,
    role,
    chooseRole: (next: RememberedLoginRole) => {
      if (next === role) return
      setRole(next)
      setFields(({ remember }) => ({ account: '', password: '', remember }))
    },
    fields,
    change: (part: Partial<typeof fields>) => {
      edited.current = true
      setFields((now) => ({ ...now, ...part }))
    },
  }
}
