import { useEffect, useState } from 'react'

const PATIENCE_MS = 2000

/**
 * Whether a page may show its parts. They come together, so that none pushes another away, but what takes long holds up
 * nobody: then the page has to do without it for a while. Once shown, they stay, whatever is loaded again.
 */
export function useTogether(isWaiting: boolean): boolean {
  const [isShown, setIsShown] = useState(!isWaiting)
  if (!isShown && !isWaiting) setIsShown(true)
  useEffect(() => {
    const timer = setTimeout(() => setIsShown(true), PATIENCE_MS)
    return () => clearTimeout(timer)
  }, [])
  return isShown
}
