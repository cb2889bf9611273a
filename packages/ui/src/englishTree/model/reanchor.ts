import type { Point, TreeNode } from '#service/api/englishTreeApi.ts'
import { bezierPoint, type Curve, degreesOf, lerpPoint, nodeCurve } from './curve.ts'
import { round2 } from './numbers.ts'
import { boundsOf } from './transform.ts'

/** The parameter of the curve's point that is nearest to a point. */
export function curveAnchorParam(curve: Curve, [px, py]: Point, samples = 48, steps = 12): number {
  const distance = (t: number) => {
    const [x, y] = bezierPoint(curve, t)
    return (x - px) ** 2 + (y - py) ** 2
  }
  let best = 0
  let least = Number.POSITIVE_INFINITY
  for (let k = 0; k <= samples; k++) {
    const d = distance(k / samples)
    if (d < least) {
      least = d
      best = k / samples
    }
  }
  let low = Math.max(0, best - 1 / samples)
  let high = Math.min(1, best + 1 / samples)
  for (let step = 0; step < steps; step++) {
    const third = (high - low) / 3
    if (distance(low + third) < distance(high - third)) high -= third
    else low += third
  }
  return (low + high) / 2
}

const moved = ([x, y]: Point, dx: number, dy: number): Point => [x + dx, y + dy]

/** A segment grown only to the share `reveal` of its curve, moved to a new start and thinned. */
export function reanchorNode(node: TreeNode, start: Point, reveal: number, width: number): TreeNode {
  const curve = nodeCurve(node)
  const dx = start[0] - curve.p0[0]
  const dy = start[1] - curve.p0[1]
  const still = Math.abs(dx) < 1e-9 && Math.abs(dy) < 1e-9
  const tip = node.r1 || 0.62 * node.r0
  if (still && reveal >= 1 - 1e-9) {
    return width >= 1 - 1e-9 ? node : { ...node, r0: round2(node.r0 * width), r1: round2(tip * width) }
  }
  const p1 = moved(curve.p1, dx, dy)
  const p1b = curve.p1b && moved(curve.p1b, dx, dy)
  const p2 = moved(curve.p2, dx, dy)
  const a = lerpPoint(start, p1, reveal)
  const ctrl: Point[] = [a]
  let end: Point
  if (p1b) {
    const b = lerpPoint(p1, p1b, reveal)
    const d = lerpPoint(a, b, reveal)
    ctrl.push(d)
    end = lerpPoint(d, lerpPoint(b, lerpPoint(p1b, p2, reveal), reveal), reveal)
  } else {
    end = bezierPoint({ p0: start, p1, p1b: null, p2 }, reveal)
  }
  return {
    ...node,
    x: start[0],
    y: start[1],
    end,
    ctrl,
    length: Math.hypot(end[0] - start[0], end[1] - start[1]),
    angle: degreesOf(end[0] - start[0], end[1] - start[1]),
    r0: round2(node.r0 * width),
    r1: round2((node.r0 + (tip - node.r0) * reveal) * width),
    box: boundsOf([start, p2, ...ctrl], Math.max(0, node.r0 * width)),
  }
}
