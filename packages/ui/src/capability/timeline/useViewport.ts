import { type RefObject, useEffect, useState, useSyncExternalStore } from 'react'

export const TIMELINE_NARROW_WIDTH = 768

const narrowQuery = (): MediaQueryList | undefined =>
  globalThis.matchMedia?.(`(max-width: ${TIMELINE_NARROW_WIDTH - 1}px)`)

function followWidth(onChange: () => void) {
  const query = narrowQuery()
  query?.addEventListener('change', onChange)
  return () => query?.removeEventListener('change', onChange)
}

export const useWideTimeline = (): boolean => useSyncExternalStore(followWidth, () => narrowQuery()?.matches === false)

/** True from the moment the element comes near the visible part of the page. */
export function useSeen(element: RefObject<Element | null>): boolean {
  const [seen, setSeen] = useState(!globalThis.IntersectionObserver)
  useEffect(() => {
    if (seen || !element.current) return
    const observer = new IntersectionObserver(
      (entries) => entries.some(({ isIntersecting }) => isIntersecting) && setSeen(true),
      { rootMargin: '0px 0px 120px 0px' },
    )
    observer.observe(element.current)
    return () => observer.disconnect()
  }, [seen, element])
  return seen
}
