/*
 * Turns a segment's stored shape into a Bézier curve and finds places and directions on it.
 * nodeCurve fills in what a node lacks; bezierPoint and bezierTangent then choose the quadratic or
 * the cubic formula by whether `p1b` is null. Neither limits `t`, so a caller that must stay on
 * the segment keeps it within 0 and 1.
 */
import type { Point, TreeNode } from '#service/api/englishTreeApi.ts'

/** A Bézier curve: quadratic over `p1`, or cubic over `p1` and `p1b`. */
export interface Curve {
  p0: Point
  p1: Point
  p1b: Point | null
  p2: Point
}

type Segment = Pick<TreeNode, 'x' | 'y' | 'angle' | 'length' | 'end' | 'ctrl'>

export const isPoint = (value: unknown): value is Point =>
  Array.isArray(value) && Number.isFinite(value[0]) && Number.isFinite(value[1])

export const lerpPoint = (a: Point, b: Point, t: number): Point => [a[0] + (b[0] - a[0]) * t, a[1] + (b[1] - a[1]) * t]

export const degreesOf = (dx: number, dy: number) => (Math.atan2(dy, dx) * 180) / Math.PI

export function segmentEnd(node: Segment): Point {
  // A usable end point wins over angle and length, even where they disagree.
  if (isPoint(node.end)) return node.end
  const angle = (node.angle * Math.PI) / 180
  return [node.x + Math.cos(angle) * node.length, node.y + Math.sin(angle) * node.length]
}

/** The curve that a segment follows, the same for drawing, touching, cutting and the particles. */
export function nodeCurve(node: Segment): Curve {
  const p0: Point = [node.x, node.y]
  const p2 = segmentEnd(node)
  const first = node.ctrl?.[0]
  const second = node.ctrl?.[1]
  // The midpoint makes the quadratic a straight line run at even speed: `t` 0.25 is a quarter of
  // its length.
  const p1 = isPoint(first) ? first : lerpPoint(p0, p2, 0.5)
  // A second control point counts only beside a usable first one.
  return { p0, p1, p1b: isPoint(first) && isPoint(second) ? second : null, p2 }
}

export function bezierPoint({ p0, p1, p1b, p2 }: Curve, t: number): Point {
  const s = 1 - t
  if (!p1b) {
    const a = s * s
    const b = 2 * s * t
    const c = t * t
    return [a * p0[0] + b * p1[0] + c * p2[0], a * p0[1] + b * p1[1] + c * p2[1]]
  }
  const a = s * s * s
  const b = 3 * s * s * t
  const c = 3 * s * t * t
  const d = t * t * t
  return [a * p0[0] + b * p1[0] + c * p1b[0] + d * p2[0], a * p0[1] + b * p1[1] + c * p1b[1] + d * p2[1]]
}

/**
 * The derivative by `t`, not a unit vector: a straight segment from [0, 0] to [100, 0] gives [100,
 * 0].
 */
export function bezierTangent({ p0, p1, p1b, p2 }: Curve, t: number): Point {
  const s = 1 - t
  if (!p1b) {
    const a = 2 * s
    const b = 2 * t
    return [a * (p1[0] - p0[0]) + b * (p2[0] - p1[0]), a * (p1[1] - p0[1]) + b * (p2[1] - p1[1])]
  }
  const a = 3 * s * s
  const b = 6 * s * t
  const c = 3 * t * t
  return [
    a * (p1[0] - p0[0]) + b * (p1b[0] - p1[0]) + c * (p2[0] - p1b[0]),
    a * (p1[1] - p0[1]) + b * (p1b[1] - p1[1]) + c * (p2[1] - p1b[1]),
  ]
}
