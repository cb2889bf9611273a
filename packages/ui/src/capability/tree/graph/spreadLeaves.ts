// Moves leaves until discs and labels no longer cover each other. Sums of fractions depend on their order, so pairs are
// always visited in layout order; distant ones are only skipped.
import { clamp } from '#domain/numbers.ts'
import { GRAPH_CENTER, GRAPH_OUTER_RADIUS, type Point, pointAt } from './board.ts'

export interface Leaf extends Point {
  /** Radius of the disc. */
  rr: number
  /** Width of the label under it. */
  lw: number
}

const INNER_LIMIT = 45
const CORE_RADIUS = 26
const LABEL_HEIGHT = 13
/** No two leaves touch, disc or label, from farther above each other than this. */
const REACH_Y = 36

const distance = (dx: number, dy: number) => Math.sqrt(dx * dx + dy * dy)
const sign = (value: number) => (value >= 0 ? 1 : -1)
const labelY = ({ y, rr }: Leaf) => y + rr + 9

/** Puts the leaf at the point, or as near to it as its ring around the core allows. */
function moveTo(leaf: Leaf, x: number, y: number): void {
  const radius = clamp(distance(x - GRAPH_CENTER, y - GRAPH_CENTER), INNER_LIMIT, GRAPH_OUTER_RADIUS)
  Object.assign(leaf, pointAt(radius, Math.atan2(y - GRAPH_CENTER, x - GRAPH_CENTER)))
}

/** Visits the pairs within reach in layout order. The visitor may move the later leaf of its pair. */
function nearPairs(leaves: Leaf[], visit: (earlier: number, later: number) => void): void {
  const xs = Float64Array.from(leaves, ({ x }) => x)
  const ys = Float64Array.from(leaves, ({ y }) => y)
  const reachX = leaves.reduce((widest, { lw }) => Math.max(widest, lw), REACH_Y)
  for (let i = 0; i < xs.length; i++) {
    const x = xs[i]
    const y = ys[i]
    for (let j = i + 1; j < xs.length; j++) {
      if (Math.abs(ys[j] - y) >= REACH_Y || Math.abs(xs[j] - x) >= reachX) continue
      visit(i, j)
      xs[j] = leaves[j].x
      ys[j] = leaves[j].y
    }
  }
}

/** One soft step of all leaves at once; tells whether any moved. */
function relax(leaves: Leaf[]): boolean {
  const shiftX = new Float64Array(leaves.length)
  const shiftY = new Float64Array(leaves.length)
  const pairs: number[] = []
  nearPairs(leaves, (i, j) => pairs.push(i, j))
  const eachPair = (push: (i: number, j: number) => void) => {
    for (let at = 0; at < pairs.length; at += 2) push(pairs[at], pairs[at + 1])
  }
  const apart = (i: number, j: number, x: number, y: number) => {
    shiftX[i] -= x
    shiftY[i] -= y
    shiftX[j] += x
    shiftY[j] += y
  }

  eachPair((i, j) => {
    const dx = leaves[j].x - leaves[i].x
    const dy = leaves[j].y - leaves[i].y
    const d = distance(dx, dy)
    const need = leaves[i].rr + leaves[j].rr + 1.5
    if (d >= need) return
    const push = (0.5 * (need - d) ** 2) / d
    if (d > 0) apart(i, j, (dx / d) * push, (dy / d) * push)
    else apart(i, j, 0.8, 0)
  })

  leaves.forEach(({ x, y, rr }, i) => {
    const d = distance(x - GRAPH_CENTER, y - GRAPH_CENTER)
    const lack = CORE_RADIUS + rr + 1.5 - d
    if (d <= 0.01 || lack <= 0) return
    shiftX[i] += ((x - GRAPH_CENTER) / d) * 0.5 * lack
    shiftY[i] += ((y - GRAPH_CENTER) / d) * 0.5 * lack
  })

  eachPair((i, j) => {
    const dx = leaves[j].x - leaves[i].x
    const dy = labelY(leaves[j]) - labelY(leaves[i])
    const ox = (leaves[i].lw + leaves[j].lw) / 2 - Math.abs(dx)
    const oy = LABEL_HEIGHT - Math.abs(dy)
    if (ox <= 0 || oy <= 0) return
    if (ox < oy) apart(i, j, (sign(dx) * ox) / 2, 0)
    else apart(i, j, 0, (sign(dy) * oy) / 2)
  })

  const offLabel = (label: number, disc: number) => {
    const dx = leaves[disc].x - leaves[label].x
    const dy = leaves[disc].y - labelY(leaves[label])
    const ox = leaves[label].lw / 2 + leaves[disc].rr - Math.abs(dx)
    const oy = 6 + leaves[disc].rr - Math.abs(dy)
    if (ox <= 0 || oy <= 0) return
    if (ox < oy) shiftX[disc] += (sign(dx) * ox) / 2
    else shiftY[disc] += (sign(dy) * oy) / 2
  }
  eachPair((i, j) => {
    offLabel(i, j)
    offLabel(j, i)
  })

  let hasMoved = false
  leaves.forEach((leaf, i) => {
    const dx = clamp(shiftX[i], -6, 6)
    const dy = clamp(shiftY[i], -6, 6)
    hasMoved ||= Math.abs(dx) + Math.abs(dy) > 0.05
    moveTo(leaf, leaf.x + dx, leaf.y + dy)
  })
  return hasMoved
}

/** Throws the later leaf of each pair that still overlaps well clear; tells whether there was any. */
function fixUp(leaves: Leaf[]): boolean {
  let hasFixed = false
  const push = (leaf: Leaf, length: number, fromX: number, fromY: number) => {
    hasFixed = true
    const dx = leaf.x - fromX
    const dy = leaf.y - fromY
    const d = distance(dx, dy)
    if (d > 0) moveTo(leaf, leaf.x + (dx / d) * length, leaf.y + (dy / d) * length)
  }

  nearPairs(leaves, (i, j) => {
    const a = leaves[i]
    const b = leaves[j]
    const y = labelY(a)
    const wasOnLabel = Math.abs(b.x - a.x) < a.lw / 2 + b.rr - 1 && Math.abs(b.y - y) < b.rr + 7
    if (distance(b.x - a.x, b.y - a.y) < a.rr + b.rr - 0.5) push(b, 40, a.x, a.y)

    const dx = b.x - a.x
    const dy = labelY(b) - y
    const ox = (a.lw + b.lw) / 2 - Math.abs(dx)
    const oy = LABEL_HEIGHT - Math.abs(dy)
    if (ox > 0 && oy > 0) {
      if (ox < oy) push(b, 36, a.x - 100 * sign(dx), y)
      else push(b, 36, a.x, y - 100 * sign(dy))
    }
    if (wasOnLabel) push(b, 36, a.x, y)
  })
  return hasFixed
}

/** Changes the leaves in place. */
export function spreadLeaves(leaves: Leaf[]): void {
  for (let pass = 0; pass < 60; pass++) if (!relax(leaves)) break
  for (let pass = 0; pass < 24; pass++) if (!fixUp(leaves)) break
}
