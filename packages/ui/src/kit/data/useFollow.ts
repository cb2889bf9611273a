import { useEffect, useEffectEvent } from 'react'
import { hasSignInExpired } from '#service/signedIn.ts'

/**
 * Keeps something up to date for whoever looks at the window: `refresh` is called every `ms`, when they come back to
 * the window, and on the window's `event`. Null rests, and so does a sign-in that has ended.
 */
export function useFollow(refresh: () => unknown, ms: number | null, event: string): void {
  const ask = useEffectEvent(() => refresh())
  useEffect(() => {
    if (ms === null) return
    const askWhileSeen = () => document.hidden || hasSignInExpired() || ask()
    const timer = setInterval(askWhileSeen, ms)
    const listening = new AbortController()
    window.addEventListener('focus', askWhileSeen, listening)
    document.addEventListener('visibilitychange', askWhileSeen, listening)
    window.addEventListener(event, () => ask(), listening)
    return () => {
      clearInterval(timer)
      listening.abort()
    }
  }, [ms, event])
}

/** For figures that grow by somebody else's work: `refresh` is called when one comes back to the window. */
export function useReturn(refresh: () => unknown): void {
  const ask = useEffectEvent(() => refresh())
  useEffect(() => {
    const askAnew = () => ask()
    window.addEventListener('focus', askAnew)
    return () => window.removeEventListener('focus', askAnew)
  }, [])
}
