/*
 * Uses the idle time after the calling component mounts to load the portrait chunk and send one
 * early request. Nothing waits for either, so failures are swallowed.
 */
import { useEffect } from 'react'
import { appVersionApi } from '#service/api/appVersionApi.ts'
import { preloadPortraitChunk } from '#service/prefetchKeys.ts'

let appVersionWarmed = false

/** While somebody types, the pupil's home and the connection to the service are made ready. */
export function useWarmUp(): void {
  useEffect(() => {
    if (typeof requestIdleCallback === 'function') {
      const idle = requestIdleCallback(warmUp, { timeout: 2500 })
      return () => cancelIdleCallback(idle)
    }
    const timer = setTimeout(warmUp, 300)
    return () => clearTimeout(timer)
  }, [])
}

function warmUp(): void {
  preloadPortraitChunk().catch(() => {})
  const { connection } = navigator as { connection?: { saveData?: boolean } }
  // Data saving skips only the request. The flag outlives the component, so a remount doesn't ask
  // again.
  if (appVersionWarmed || connection?.saveData) return
  appVersionWarmed = true
  appVersionApi.get(undefined, { cache: 'no-store' }).catch(() => {})
}
