/*
 * Reports once that an element has entered the window, then stops observing. The element must
 * exist at mount, since the effect does not run again for a later one.
 */
import { useEffect, useRef, useState } from 'react'

/** Whether an element has come into the window yet. */
export function useSeen<E extends Element>() {
  const element = useRef<E>(null)
  const [isSeen, setSeen] = useState(false)
  useEffect(() => {
    if (!element.current) return
    const observer = new IntersectionObserver(([entry]) => {
      if (!entry?.isIntersecting) return
      setSeen(true)
      observer.disconnect()
    })
    observer.observe(element.current)
    return () => observer.disconnect()
  }, [])
  return [element, isSeen] as const
}
