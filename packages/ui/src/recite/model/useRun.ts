import { useEffect, useEffectEvent, useState } from 'react'
import type { ReciteItem } from './recite.ts'

/** The state of a run through the shown items, which starts over when these change. `change` merges into it. */
export function useRun<S>(shown: readonly ReciteItem[], fresh: S) {
  const [kept, keep] = useState({ shown, state: fresh })
  if (kept.shown !== shown) keep({ shown, state: fresh })
  const change = (next: Partial<S>) => keep((before) => ({ ...before, state: { ...before.state, ...next } }))
  return [kept.shown === shown ? kept.state : fresh, change] as const
}

/** Acts once, `ms` after it stopped being null; null again, or leaving the page, calls it off. */
export function useDelay(act: () => void, ms: number | null): void {
  const due = useEffectEvent(act)
  useEffect(() => {
    if (ms === null) return
    const timer = setTimeout(() => due(), ms)
    return () => clearTimeout(timer)
  }, [ms])
}
