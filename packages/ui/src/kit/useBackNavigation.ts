import { useCallback } from 'react'
import { useLocation, useNavigate } from 'react-router'

/** One step back in the program, or to the fallback when this page was the first one opened. */
export function useBackNavigation(fallbackPath: string): () => void {
  const navigate = useNavigate()
  const { key } = useLocation()
  return useCallback(() => {
    const index: unknown = history.state?.idx
    const canGoBack = typeof index === 'number' ? index > 0 : Boolean(key) && key !== 'default'
    if (canGoBack) navigate(-1)
    else navigate(fallbackPath, { replace: true })
  }, [navigate, key, fallbackPath])
}
