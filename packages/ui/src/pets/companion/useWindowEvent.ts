import { useEffect, useEffectEvent } from 'react'

/** Hears an event on the whole window, before anything on the page does. */
export function useWindowEvent<Heard extends Event>(type: string, handler: (event: Heard) => void, active = true) {
  const onEvent = useEffectEvent(handler)
  useEffect(() => {
    if (!active) return
    const listener = (event: Event) => onEvent(event as Heard)
    window.addEventListener(type, listener, true)
    return () => window.removeEventListener(type, listener, true)
  }, [type, active])
}

/** The page never hears of it. */
export function swallow(event: Event): void {
  event.preventDefault()
  event.stopPropagation()
}
