import { useLayoutEffect } from 'react'
import { useLocation, useNavigationType } from 'react-router'

/** Begins every newly opened page at its top; going back leaves the place to the browser. */
export function useTopOfPage(): void {
  const { pathname } = useLocation()
  const kind = useNavigationType()
  useLayoutEffect(() => {
    if (kind === 'PUSH') window.scrollTo(0, 0)
  }, [pathname])
}
