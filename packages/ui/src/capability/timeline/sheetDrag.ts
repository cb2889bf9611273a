const DRAG_THRESHOLD = 6
const RUBBER = 0.3
/** Pixels a millisecond. */
const FLICK_VELOCITY = 0.35
const VELOCITY_SPAN_MS = 100

/** Beyond its content the sheet follows only reluctantly. */
export function rubberBandHeight(wanted: number, full: number): number {
  const height = wanted > full ? full + RUBBER * (wanted - full) : Math.max(0, wanted)
  return Math.round(height * 100) / 100
}

export function dragEndsOpen(velocity: number, height: number, full: number): boolean {
  return Math.abs(velocity) >= FLICK_VELOCITY ? velocity > 0 : height > full / 2
}

export interface Drag {
  startY: number
  y: number
  time: number
  velocity: number
  hasMoved: boolean
}

export function dragAfterMove(drag: Drag, y: number, time: number): Drag {
  if (!drag.hasMoved && Math.abs(y - drag.startY) < DRAG_THRESHOLD) return drag
  const span = time - drag.time
  const velocity = span > VELOCITY_SPAN_MS ? 0 : span > 0 ? (y - drag.y) / span : drag.velocity
  return { ...drag, y, time, velocity, hasMoved: true }
}
