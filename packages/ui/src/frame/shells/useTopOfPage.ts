import { useLayoutEffect } from 'react'
import { useLocation, useNavigationType } from 'react-router'

/**
 * Begins every newly opened page at its top (going back leaves the place to the browser), with the keyboard in its
 * content rather than in the navigation.
 */
export function useTopOfPage(): void {
  const { pathname } = useLocation()
  const kind = useNavigationType()
  // biome-ignore lint/correctness/useExhaustiveDependencies: once a page, not when only its query changes
  useLayoutEffect(() => {
    if (kind === 'PUSH') window.scrollTo(0, 0)
    const content = document.querySelector<HTMLElement>('.shell-content')
    if (!content?.contains(document.activeElement)) content?.focus({ preventScroll: true })
  }, [pathname])
}
