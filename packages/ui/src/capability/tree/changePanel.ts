import { flushSync } from 'react-dom'
import { prefersReducedMotion } from '#kit/motion.ts'

/**
 * In a narrow window a panel stands below the list that chooses its content. After a choice it comes up into the lower
 * half of the window, so that the list stays within reach.
 */
export function changePanel(columns: HTMLElement | null, change: () => void): void {
  flushSync(change)
  const panel = columns?.lastElementChild
  if (!panel || panel.getBoundingClientRect().top < 0.6 * innerHeight) return
  panel.scrollIntoView({ block: 'start', behavior: prefersReducedMotion() ? 'auto' : 'smooth' })
}
