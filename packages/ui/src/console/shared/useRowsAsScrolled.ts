import { useState } from 'react'

const MOST_AT_ONCE = 100
const AHEAD = '600px'

/**
 * For a list too long to draw at every key: its first rows, and more whenever the end comes near. Give `endRef` to an
 * element after the rows; it is null once all are drawn. Another `key` on the component begins anew.
 */
export function useRowsAsScrolled<Row>(rows: readonly Row[], atFirst: number) {
  const [count, setCount] = useState(atFirst)

  function watchEnd(end: HTMLElement | null) {
    if (!end) return
    const watcher = new IntersectionObserver(
      (sights) =>
        sights.some(({ isIntersecting }) => isIntersecting) && setCount(count + Math.min(count, MOST_AT_ONCE)),
      { rootMargin: AHEAD, scrollMargin: AHEAD },
    )
    watcher.observe(end)
    return () => watcher.disconnect()
  }

  return {
    drawn: rows.slice(0, count),
    endRef: count < rows.length ? watchEnd : null,
    drawAll: () => setCount(Number.POSITIVE_INFINITY),
  }
}
