import type { Gradients } from './gradients.ts'
import { distance, type Point, type Quad } from './quad.ts'

interface FitRange {
  /** How far an edge may be turned either way. */
  angleDeg?: number
  /** How far it may move into the quad, as a share of its length and in pixels. */
  inRatio?: number
  inMaxPx?: number
}

interface EdgeLine {
  /** How far the line lies inside the edge it was fitted for. */
  move: number
  deg: number
  /** The shares of the line along which the picture gets brighter, or darker, towards the inside. */
  cover: number
  reverse: number
  ex: number
  ey: number
}

/** The share of an edge along which the picture has an edge too, of whichever direction. */
export function edgeSupport({ mag, w, h }: Gradients, a: Point, b: Point): number {
  const length = distance(a, b)
  if (length < 6) return 0
  const normalX = -(b.y - a.y) / length
  const normalY = (b.x - a.x) / length
  const steps = Math.max(10, Math.round(length / 2))
  let samples = 0
  let supported = 0
  for (let step = 1; step < steps; step++) {
    const t = step / steps
    if (t < 0.06 || t > 0.94) continue
    samples++
    let strongest = 0
    for (let aside = -3; aside <= 3; aside++) {
      const x = Math.round(a.x + t * (b.x - a.x) + aside * normalX)
      const y = Math.round(a.y + t * (b.y - a.y) + aside * normalY)
      if (x >= 1 && y >= 1 && x < w - 1 && y < h - 1) strongest = Math.max(strongest, mag[y * w + x])
    }
    if (strongest >= 22) supported++
  }
  return samples ? supported / samples : 0
}

/**
 * Looks for the line near the edge from `a` to `b` along which the picture gets brighter towards the inside of the quad,
 * as paper on a desk does. Coarse steps first, then every line near the best of them.
 */
export function fitEdgeLine(
  { gx, gy, w, h }: Gradients,
  a: Point,
  b: Point,
  { angleDeg = 15, inRatio = 0.6, inMaxPx = Infinity }: FitRange = {},
): EdgeLine {
  const dx = b.x - a.x
  const dy = b.y - a.y
  const length = Math.hypot(dx, dy)
  const best: EdgeLine = { move: 0, deg: 0, cover: 0, reverse: 0, ex: dx, ey: dy }
  if (length < 10) return best

  const normalX = -dy / length
  const normalY = dx / length
  const outMax = Math.max(2, Math.round(0.03 * length))
  const inMax = Math.min(inMaxPx, Math.max(4, Math.round(inRatio * length)))
  const steps = Math.max(12, Math.round(length / 2))
  // The ends are left out: corners may be folded or hidden by a thumb.
  const first = Math.max(1, Math.ceil(0.04 * steps))
  const last = Math.min(steps - 1, Math.floor(0.96 * steps))
  const samples = last - first + 1
  let bestScore = -Infinity

  const tryLine = (deg: number, move: number) => {
    const angle = (deg * Math.PI) / 180
    const ex = dx * Math.cos(angle) - dy * Math.sin(angle)
    const ey = dx * Math.sin(angle) + dy * Math.cos(angle)
    const startX = a.x + move * normalX
    const startY = a.y + move * normalY
    let brighter = 0
    let darker = 0
    for (let step = first; step <= last; step++) {
      const x = startX + (step / steps) * ex
      const y = startY + (step / steps) * ey
      if (x < 1.5 || y < 1.5 || x > w - 2.5 || y > h - 2.5) continue
      const at = Math.trunc(y + 0.5) * w + Math.trunc(x + 0.5)
      const rise = gx[at] * normalX + gy[at] * normalY
      if (rise >= 14) brighter++
      else if (rise <= -14) darker++
    }
    const cover = brighter / samples
    const reverse = darker / samples
    const score = cover - 0.8 * reverse
    if (score <= bestScore) return
    bestScore = score
    Object.assign(best, { move, deg, cover, reverse, ex, ey })
  }

  for (let deg = -angleDeg; deg <= angleDeg; deg += 3) {
    for (let move = -outMax; move <= inMax; move += 2) tryLine(deg, move)
  }
  const { deg: coarseDeg, move: coarseMove } = best
  for (let deg = Math.max(-angleDeg, coarseDeg - 3); deg <= Math.min(angleDeg, coarseDeg + 3); deg++) {
    for (let move = Math.max(-outMax, coarseMove - 2); move <= Math.min(inMax, coarseMove + 2); move++) {
      tryLine(deg, move)
    }
  }
  return best
}

/** Moves a quad's edges, in pixels, onto edges of the picture. Null unless at least two of them were found. */
export function fitQuadToEdges(
  gradients: Gradients,
  quad: Quad,
  range?: FitRange,
): { quad: Quad; anchored: number } | null {
  const { w, h } = gradients
  let anchored = 0
  const lines: { through: Point; ex: number; ey: number }[] = []
  for (const [index, a] of quad.entries()) {
    const b = quad[(index + 1) % 4]
    const own = { through: a, ex: b.x - a.x, ey: b.y - a.y }
    const line = onBorder(a, b, w, h) ? null : fitEdgeLine(gradients, a, b, range)
    if (line && line.cover >= 0.5 && line.reverse <= 0.15) {
      anchored++
      const length = distance(a, b)
      const through = { x: a.x - (line.move * own.ey) / length, y: a.y + (line.move * own.ex) / length }
      lines.push({ through, ex: line.ex, ey: line.ey })
    } else {
      lines.push(own)
    }
    if (anchored + 3 - index < 2) return null
  }

  const corners: Point[] = []
  for (const [index, line] of lines.entries()) {
    const before = lines[(index + 3) % 4]
    const cross = before.ex * line.ey - before.ey * line.ex
    if (Math.abs(cross) < 1e-6) return null
    const dx = line.through.x - before.through.x
    const dy = line.through.y - before.through.y
    const t = (dx * line.ey - dy * line.ex) / cross
    corners.push({ x: before.through.x + t * before.ex, y: before.through.y + t * before.ey })
  }
  const fitted = corners as unknown as Quad
  return isConvex(fitted) ? { quad: fitted, anchored } : null
}

function onBorder(a: Point, b: Point, w: number, h: number): boolean {
  const near = (one: number, other: number, line: number) =>
    Math.abs(one - line) <= 1.5 && Math.abs(other - line) <= 1.5
  return near(a.y, b.y, 0) || near(a.y, b.y, h - 1) || near(a.x, b.x, 0) || near(a.x, b.x, w - 1)
}

function isConvex(quad: Quad): boolean {
  const turns = quad.map((corner, index) => {
    const next = quad[(index + 1) % 4]
    const after = quad[(index + 2) % 4]
    return Math.sign((next.x - corner.x) * (after.y - next.y) - (next.y - corner.y) * (after.x - next.x))
  })
  return turns[0] !== 0 && turns.every((turn) => turn === turns[0])
}
