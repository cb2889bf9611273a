import { distance, type Quad, quadArea, quadSides } from './quad.ts'

/** The pixels that belong to the paper. */
export interface Region {
  mask: Uint8Array
  count: number
  w: number
  h: number
}

/** What tells a sheet of paper from any other quad. */
interface QuadShape {
  /** Width to height. */
  aspect: number
  /** The shortest side to the longest. */
  side: number
  /** How unlike opposite sides are. */
  shear: number
  /** How much of the quad the region fills, and of its outline the region touches. */
  fill?: number
  hug?: number
}

const ratio = (part: number, whole: number) => (whole === 0 ? 0 : part / whole)

export function quadShape(quad: Quad, region?: Region): QuadShape {
  const { top, right, bottom, left } = quadSides(quad)
  const shape: QuadShape = {
    aspect: ratio(top + bottom, left + right),
    side: ratio(Math.min(top, right, bottom, left), Math.max(top, right, bottom, left)),
    shear: Math.max(
      ratio(Math.abs(top - bottom), Math.max(top, bottom)),
      ratio(Math.abs(left - right), Math.max(left, right)),
    ),
  }
  return region ? { ...shape, fill: ratio(region.count, quadArea(quad)), hug: maskHug(region, quad) } : shape
}

/** `relaxed` leaves out how the region lies in the quad, which tells nothing when part of the paper is outside. */
export function shapeAcceptable({ aspect, side, shear, fill = 1, hug = 1 }: QuadShape, relaxed: boolean): boolean {
  if (aspect < 0.42 || aspect > 2.35 || side < 0.28 || shear > 0.62) return false
  return relaxed || (fill >= 0.55 && fill <= 1.15 && hug >= 0.62)
}

/** The share of the quad's outline that runs along the region. */
export function maskHug({ mask, w, h }: Region, quad: Quad): number {
  const touches = (x: number, y: number) => {
    for (let row = Math.max(0, y - 1); row <= Math.min(h - 1, y + 1); row++) {
      for (let column = Math.max(0, x - 1); column <= Math.min(w - 1, x + 1); column++) {
        if (mask[row * w + column]) return true
      }
    }
    return false
  }
  let samples = 0
  let hits = 0
  for (const [index, a] of quad.entries()) {
    const b = quad[(index + 1) % 4]
    const steps = Math.min(40, Math.max(6, Math.round(distance(a, b) / 2)))
    for (let step = 1; step < steps; step++) {
      const t = step / steps
      samples++
      if (touches(Math.round(a.x + t * (b.x - a.x)), Math.round(a.y + t * (b.y - a.y)))) hits++
    }
  }
  return hits / samples
}

/** The share of the region that lies outside the quad, by more than a rounded pixel. */
export function shareOutside({ mask, count, w, h }: Region, quad: Quad): number {
  const edges = quad.map((a, index) => {
    const b = quad[(index + 1) % 4]
    const length = distance(a, b)
    return { a, alongX: (b.x - a.x) / length, alongY: (b.y - a.y) / length }
  })
  let outside = 0
  for (let y = 0; y < h; y++) {
    // Where the row enters the quad and leaves it.
    let from = 0
    let to = w - 1
    for (const { a, alongX, alongY } of edges) {
      const reach = alongX * (y - a.y) + 1
      if (alongY < 0) from = Math.max(from, a.x + reach / alongY)
      else if (alongY > 0) to = Math.min(to, a.x + reach / alongY)
      else if (reach < 0) to = -1
    }
    for (let x = 0; x < w; x++) if ((x < from || x > to) && mask[y * w + x]) outside++
  }
  return outside / count
}
