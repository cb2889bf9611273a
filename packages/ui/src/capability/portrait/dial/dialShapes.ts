/** The dial is drawn in a frame of 1000 × 1000 units; angles are degrees, clockwise from the top. */
export const CENTRE = 500
export const SCORE_RING_OUTER = 410
export const SCORE_RING_INNER = 312
export const DOT_ORBIT = 449
/** Between two segments, on each side. */
const SEAM = 0.75

export interface DialPoint {
  x: number
  y: number
}

export function dialPoint(radius: number, angle: number): DialPoint {
  const turn = (angle * Math.PI) / 180
  return { x: CENTRE + radius * Math.sin(turn), y: CENTRE - radius * Math.cos(turn) }
}

const written = (radius: number, angle: number) => {
  const { x, y } = dialPoint(radius, angle)
  return `${x.toFixed(2)} ${y.toFixed(2)}`
}

export function arcPath(radius: number, from: number, to: number): string {
  const isLarge = Math.abs(to - from) > 180 ? 1 : 0
  return `M${written(radius, from)}A${radius} ${radius} 0 ${isLarge} ${to > from ? 1 : 0} ${written(radius, to)}`
}

export function sectorPath(inner: number, outer: number, from: number, to: number): string {
  const back = arcPath(inner, to, from)
  return `${arcPath(outer, from, to)}L${back.slice(1)}Z`
}

export const segmentWidth = (count: number): number => 360 / count

export function segmentSpan(index: number, count: number): [from: number, to: number] {
  const width = segmentWidth(count)
  return [index * width + SEAM, (index + 1) * width - SEAM]
}

/** The segment that lies under an angle. */
export function segmentAt(angle: number, count: number): number {
  const turned = ((angle % 360) + 360) % 360
  return Math.min(count - 1, Math.floor(turned / segmentWidth(count)))
}

/** Where a label runs; in the lower half backwards, so that it stands upright. */
export function labelPath(index: number, count: number): string {
  const [from, to] = segmentSpan(index, count)
  const middle = (index + 0.5) * segmentWidth(count)
  return middle > 90 && middle < 270 ? arcPath(361, to, from) : arcPath(361, from, to)
}

/** How far a score fills its segment, 0 to 1. */
export const scoreFraction = (score: number | null): number => Math.min(100, Math.max(0, score ?? 0)) / 100

export const scoreRadius = (score: number | null): number =>
  SCORE_RING_INNER + (SCORE_RING_OUTER - SCORE_RING_INNER) * scoreFraction(score)
