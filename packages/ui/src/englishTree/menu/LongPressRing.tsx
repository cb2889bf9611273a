/*
 * Draws the circle that fills during a press and calls onGone once the phase has left 'charge' and
 * the fade time is over. The caller sets the phase and removes the ring; it doesn't remove itself.
 */
import { useEffect, useEffectEvent } from 'react'
import { createPortal } from 'react-dom'
import styles from './menu.module.css'

const FADE_MS = 160

export type PressPhase = 'charge' | 'cancel' | 'done'

interface Props {
  cx: number
  cy: number
  phase: PressPhase
  /** How long the charge takes. */
  ms: number
  innerR: number
  lowEnd?: boolean
  onGone: () => void
}

/** Fills while a press is held, just inside the menu that will open. */
export function LongPressRing({ cx, cy, phase, ms, innerR, lowEnd, onGone }: Props) {
  // Reaches the latest callback without being a dependency, so a new onGone on each render doesn't
  // restart the timer.
  const gone = useEffectEvent(onGone)
  const isOver = phase !== 'charge'
  useEffect(() => {
    if (!isOver) return
    const timer = setTimeout(() => gone(), lowEnd ? 0 : FADE_MS)
    return () => clearTimeout(timer)
  }, [isOver, lowEnd])

  // Six pixels inside the box's edge: an `innerR` of 68 gives a radius of 62.
  const circle = { cx: innerR, cy: innerR, r: innerR - 6 }
  return createPortal(
    <svg
      aria-hidden="true"
      className={styles.charge}
      data-phase={phase}
      style={{ left: cx - innerR, top: cy - innerR, width: 2 * innerR, height: 2 * innerR }}
    >
      <circle {...circle} className={styles.track} />
      <circle {...circle} className={styles.filling} pathLength={1} style={{ animationDuration: `${ms}ms` }} />
    </svg>,
    document.body,
  )
}
