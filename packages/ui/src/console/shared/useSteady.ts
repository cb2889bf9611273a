import { useCallback, useLayoutEffect, useRef } from 'react'

/** A handler that stays the same function and does what the latest render says, so that memoised rows can rest. */
export function useSteady<Args extends unknown[], Result>(handler: (...args: Args) => Result) {
  const latest = useRef(handler)
  useLayoutEffect(() => {
    latest.current = handler
  })
  return useCallback((...args: Args) => latest.current(...args), [])
}
