import { useCallback, useLayoutEffect, useRef } from 'react'

/** A function that stays the same from render to render and does what its newest version says. */
export function useHandler<Args extends unknown[], Result>(
  handler: (...args: Args) => Result,
): (...args: Args) => Result {
  const newest = useRef(handler)
  useLayoutEffect(() => {
    newest.current = handler
  })
  return useCallback((...args) => newest.current(...args), [])
}
