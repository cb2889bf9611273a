import { clamp } from '#domain/numbers.ts'
import type { Point, TreeNode } from '#service/api/englishTreeApi.ts'
import { bezierPoint, bezierTangent, type Curve, nodeCurve } from './curve.ts'

const unit = (t: number) => (Number.isFinite(t) ? clamp(t, 0, 1) : 0)

/** For parameters that are known to lie in 0..1. */
export const segmentPointAt = (node: TreeNode, t: number): Point => bezierPoint(nodeCurve(node), t)

export const branchPointAt = (node: TreeNode, t: number): Point => segmentPointAt(node, unit(t))

export const segmentTangentAt = (node: TreeNode, t: number): Point => bezierTangent(nodeCurve(node), t)

export const segmentMidpoint = (node: TreeNode): Point => segmentPointAt(node, 0.5)

function chordSum(curve: Curve, to: number, chords: number): number {
  let sum = 0
  let [x, y] = curve.p0
  for (let k = 1; k <= chords; k++) {
    const [nx, ny] = bezierPoint(curve, (to * k) / chords)
    sum += Math.hypot(nx - x, ny - y)
    x = nx
    y = ny
  }
  return sum
}

export const segmentLength = (node: TreeNode): number => chordSum(nodeCurve(node), 1, 16)

export function arcLengthTo(node: TreeNode, t: number): number {
  const end = unit(t)
  return end <= 0 ? 0 : chordSum(nodeCurve(node), end, 8)
}

/** How far along the line from A to B the foot of a point lies, 0..1. */
function footOn(px: number, py: number, ax: number, ay: number, bx: number, by: number): number {
  const dx = bx - ax
  const dy = by - ay
  const square = dx * dx + dy * dy
  return square > 0 ? unit(((px - ax) * dx + (py - ay) * dy) / square) : 0
}

export function pointSegmentDistance(px: number, py: number, ax: number, ay: number, bx: number, by: number): number {
  const u = footOn(px, py, ax, ay, bx, by)
  return Math.hypot(px - (ax + (bx - ax) * u), py - (ay + (by - ay) * u))
}

export function nearestPointOnSegment(node: TreeNode, px: number, py: number): { d: number; t: number } {
  const curve = nodeCurve(node)
  const best = { d: Number.POSITIVE_INFINITY, t: 0 }
  let [ax, ay] = curve.p0
  for (let k = 1; k <= 16; k++) {
    const [bx, by] = bezierPoint(curve, k / 16)
    const u = footOn(px, py, ax, ay, bx, by)
    const d = Math.hypot(px - (ax + (bx - ax) * u), py - (ay + (by - ay) * u))
    if (d < best.d) {
      best.d = d
      best.t = (k - 1 + u) / 16
    }
    ax = bx
    ay = by
  }
  return best
}

/** Left, top, width and height. */
export type Rect = readonly [number, number, number, number]

/** Rectangles that only touch don't overlap. */
export const rectsOverlap = (a: Rect, b: Rect): boolean =>
  a[0] < b[0] + b[2] && b[0] < a[0] + a[2] && a[1] < b[1] + b[3] && b[1] < a[1] + a[3]
