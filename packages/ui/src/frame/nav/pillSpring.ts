/** Where the pill is: its top and height in pixels, with their speeds. */
export interface PillMotion {
  y: number
  h: number
  vy: number
  vh: number
}

export type PillTarget = Pick<PillMotion, 'y' | 'h'>

const STIFFNESS = 260
const DAMPING = 17
const LONGEST_STEP = 1 / 60

export const resting = ({ y, h }: PillTarget): PillMotion => ({ y, h, vy: 0, vh: 0 })

/** One step of the damped spring towards the target; exactly there once it has all but settled. */
export function stepPill(pill: PillMotion, target: PillTarget, seconds: number): PillMotion {
  const dt = Math.min(seconds, LONGEST_STEP)
  const vy = pill.vy + (-STIFFNESS * (pill.y - target.y) - DAMPING * pill.vy) * dt
  const vh = pill.vh + (-STIFFNESS * (pill.h - target.h) - DAMPING * pill.vh) * dt
  const next = { y: pill.y + vy * dt, h: pill.h + vh * dt, vy, vh }
  const isSlow = Math.abs(vy) < 2 && Math.abs(vh) < 2
  const isClose = Math.abs(next.y - target.y) < 0.15 && Math.abs(next.h - target.h) < 0.15
  return isSlow && isClose ? resting(target) : next
}

/** The faster it moves, the longer and the narrower it gets. */
export function pillTransform({ y, vy }: PillMotion): string {
  const stretch = 1 + Math.min(0.00042 * Math.abs(vy), 0.3)
  return `translate3d(0, ${y.toFixed(4)}px, 0) scale(${(1 - 0.42 * (stretch - 1)).toFixed(4)}, ${stretch.toFixed(4)})`
}
