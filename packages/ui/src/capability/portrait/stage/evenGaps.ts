import { halfExtent, type Point, scoreTilePlacement, tileMetrics } from './placement.ts'
import type { StageGeometry } from './stageFit.ts'

/** Gaps that differ less than this look the same. */
const EVEN_ENOUGH = 1.5
const DONE = 0.6
const ROUNDS_MAX = 900
const WORTH_KEEPING = 0.02
const STILL = 0.05
/** The part of a gap's difference that is taken out in one round. */
const SHARE = 1 / 8

/** Moves tiles along the ring around the dial until the gaps between neighbours are alike. */
export function evenTileGaps(geometry: StageGeometry, boxes: readonly Point[]): Point[] {
  if (boxes.length < 3) return [...boxes]
  const before = scoreTilePlacement(geometry, boxes)
  const ring = new Ring(geometry, boxes)
  if (ring.spread < EVEN_ENOUGH || before.onDial > 0) return [...boxes]

  const keepInBounds = boundsOf(geometry, boxes)
  let best = { boxes: [...boxes], spread: ring.spread }
  const rounds = Math.min(ROUNDS_MAX, 120 * Math.max(4, boxes.length))
  for (let round = 0; round < rounds && best.spread >= DONE; round += 1) {
    ring.even()
    ring.boxes.forEach(keepInBounds)
    ring.measure()
    if (ring.spread < best.spread - WORTH_KEEPING) {
      best = { boxes: ring.boxes.map((box) => ({ ...box })), spread: ring.spread }
    }
  }
  const after = scoreTilePlacement(geometry, best.boxes)
  const isWorse = (['onDial', 'overlaps', 'outside'] as const).some((fault) => after[fault] > before[fault])
  return isWorse ? [...boxes] : best.boxes
}

/** The tiles in their order around the dial. Changed in place: hundreds of rounds run before the page is drawn. */
class Ring {
  readonly boxes: Point[]
  /** Standard deviation of the gaps. */
  spread = 0
  private readonly order: number[]
  private readonly angles: number[]
  private readonly gaps: number[]
  private readonly moves: Point[]
  private mean = 0

  constructor(
    private readonly geometry: StageGeometry,
    boxes: readonly Point[],
  ) {
    this.boxes = boxes.map((box) => ({ ...box }))
    this.order = [...boxes.keys()]
    this.angles = boxes.map(() => 0)
    this.gaps = boxes.map(() => 0)
    this.moves = boxes.map(() => ({ x: 0, y: 0 }))
    this.measure()
  }

  measure(): void {
    const { boxes, order, angles, gaps } = this
    const { cx, cy, cardW, cardH } = this.geometry
    const count = boxes.length
    for (let tile = 0; tile < count; tile += 1) {
      angles[tile] = Math.atan2(boxes[tile].y + cardH / 2 - cy, boxes[tile].x + cardW / 2 - cx)
    }
    order.sort((a, b) => angles[a] - angles[b] || a - b)
    let sum = 0
    for (let place = 0; place < count; place += 1) {
      const a = boxes[order[place]]
      const b = boxes[order[(place + 1) % count]]
      const across = Math.abs(a.x - b.x) - cardW
      const down = Math.abs(a.y - b.y) - cardH
      gaps[place] = across >= 0 && down >= 0 ? lengthOf(across, down) : Math.max(across, down)
      sum += gaps[place]
    }
    this.mean = sum / count
    let squares = 0
    for (const gap of gaps) squares += (gap - this.mean) ** 2
    this.spread = Math.sqrt(squares / count)
  }

  /** One round: neighbours that are too far apart move together, those too close move apart. */
  even(): void {
    const { boxes, order, gaps, moves, mean } = this
    for (const move of moves) move.x = move.y = 0
    for (let place = 0; place < boxes.length; place += 1) {
      const excess = gaps[place] - mean
      const a = order[place]
      const b = order[(place + 1) % boxes.length]
      const dx = boxes[b].x - boxes[a].x
      const dy = boxes[b].y - boxes[a].y
      const distance = lengthOf(dx, dy)
      if (Math.abs(excess) < STILL || distance === 0) continue
      const step = (excess * SHARE) / distance
      moves[a].x += dx * step
      moves[a].y += dy * step
      moves[b].x -= dx * step
      moves[b].y -= dy * step
    }
    for (let tile = 0; tile < boxes.length; tile += 1) {
      boxes[tile].x += moves[tile].x
      boxes[tile].y += moves[tile].y
    }
  }
}

/** Keeps each tile on the stage, off the dial and no farther out than it was placed. */
function boundsOf(geometry: StageGeometry, start: readonly Point[]) {
  const { cx, cy, r } = geometry
  const { cw, ch, edge, minGap, topEdge, maxX, maxY } = tileMetrics(geometry)
  const limits = start.map(({ x, y }) => ({
    farthest: lengthOf(x + cw / 2 - cx, y + ch / 2 - cy),
    // A tile that already stuck out may stay out as far as it was.
    left: Math.min(edge, x),
    right: Math.max(maxX, x),
    top: Math.min(topEdge, y),
    bottom: Math.max(maxY, y),
  }))
  return (box: Point, index: number): void => {
    const { farthest, left, right, top, bottom } = limits[index]
    const place = (x: number, y: number) => {
      box.x = Math.min(right, Math.max(left, x))
      box.y = Math.min(bottom, Math.max(top, y))
    }
    place(box.x, box.y)
    const dx = box.x + cw / 2 - cx
    const dy = box.y + ch / 2 - cy
    const distance = lengthOf(dx, dy)
    const ux = dx / (distance || 1)
    const uy = dy / (distance || 1)
    const nearest = r + minGap + halfExtent(ux, uy, geometry) + 0.5
    const wanted = distance < nearest ? nearest : Math.min(distance, farthest)
    if (Math.abs(wanted - distance) > STILL) place(cx + ux * wanted - cw / 2, cy + uy * wanted - ch / 2)
  }
}

/** `Math.hypot` guards against overflow, which costs several times as much. */
const lengthOf = (x: number, y: number) => Math.sqrt(x * x + y * y)
