import { useEffect, useEffectEvent, useRef } from 'react'
import { hasSignInExpired } from '#service/signedIn.ts'

/**
 * Calls `load` every `ms`, the first time after `ms` or `atOnce`; null rests. A beat is left out while the load before
 * it is under way and once the sign-in has ended, and a failure is the load's own affair.
 *
 *     usePoll(papers.refresh, isAnalysing ? 2000 : null)
 */
export function usePoll(load: () => unknown, ms: number | null, { atOnce = false } = {}): void {
  const isLoading = useRef(false)
  const beat = useEffectEvent(async () => {
    if (isLoading.current || hasSignInExpired()) return
    isLoading.current = true
    try {
      await load()
    } catch {
      // The next beat asks again.
    } finally {
      isLoading.current = false
    }
  })
  useEffect(() => {
    if (ms === null) return
    if (atOnce) beat()
    const timer = setInterval(() => beat(), ms)
    return () => clearInterval(timer)
  }, [ms, atOnce])
}
