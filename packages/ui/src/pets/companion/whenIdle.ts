/** Runs the work in idle time, at the latest after `timeout`; where none is told, after `otherwise`. Returns its end. */
export function whenIdle(work: () => void, timeout: number, otherwise = 0): () => void {
  if (typeof requestIdleCallback === 'function') {
    const waiting = requestIdleCallback(work, { timeout })
    return () => cancelIdleCallback(waiting)
  }
  const timer = setTimeout(work, otherwise)
  return () => clearTimeout(timer)
}

/** Returns its cancel. */
export function atNextFrame(work: () => void): () => void {
  const frame = requestAnimationFrame(work)
  return () => cancelAnimationFrame(frame)
}
