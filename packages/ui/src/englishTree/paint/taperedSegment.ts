import type { Point, TreeNode } from '#service/api/englishTreeApi.ts'
import { bezierPoint, bezierTangent, nodeCurve } from '../model/curve.ts'
import { smoothstep } from '../model/numbers.ts'
import type { Context } from './frame.ts'
import { branchStrokePx } from './strokes.ts'

const STEPS = 10

/** Adds one side of the body to the path. Its corners are rounded: seen from near, wood has none. */
function traceSide(ctx: Context, side: readonly Point[]): void {
  ctx.lineTo(...side[0])
  for (let k = 1; k < STEPS; k++) {
    const corner = side[k]
    const next = side[k + 1]
    ctx.quadraticCurveTo(corner[0], corner[1], (corner[0] + next[0]) / 2, (corner[1] + next[1]) / 2)
  }
  ctx.lineTo(...side[STEPS])
}

/**
 * Fills the body of a trunk or root: it narrows towards its end and pinches over the last tenth.
 * Answers the width in pixels at the very tip, or 0 when there is nothing to draw.
 */
export function fillTaperedSegment(
  ctx: Context,
  node: TreeNode,
  scale: number,
  widthFactor = 1,
  widthPx: (r0: number, scale: number) => number = branchStrokePx,
  tipFactor = 0.55,
  roundHead = false,
  tailPull = 0,
): number {
  const base = widthPx(node.r0, scale)
  const tip = widthPx(node.r1 || 0.62 * node.r0, scale)
  if (!(base > 0 && scale > 0)) return 0
  const curve = nodeCurve(node)
  const left: Point[] = []
  const right: Point[] = []
  let start: Point = [0, 1]
  let head = 0
  for (let k = 0; k <= STEPS; k++) {
    const t = k / STEPS
    const at = bezierPoint(curve, t)
    const tangent = bezierTangent(curve, t)
    const length = Math.hypot(tangent[0], tangent[1])
    const tx = length < 1e-9 ? 0 : tangent[0] / length
    const ty = length < 1e-9 ? 1 : tangent[1] / length
    const pinch = 1 - smoothstep((t - 0.9) / 0.1) * (1 - tipFactor)
    const half = ((base + (tip - base) * t) * pinch * 0.5 * widthFactor) / scale
    left.push([at[0] - ty * half, at[1] + tx * half])
    right.push([at[0] + ty * half, at[1] - tx * half])
    if (k === 0) {
      start = [tx, ty]
      head = half
    }
  }
  ctx.beginPath()
  if (roundHead && head > 0) {
    const [tx, ty] = start
    ctx.moveTo(...left[0])
    for (let k = 1; k <= 8; k++) {
      const across = Math.cos((Math.PI * k) / 8) * head
      const behind = Math.sin((Math.PI * k) / 8) * head
      ctx.lineTo(node.x - ty * across - tx * behind, node.y + tx * across - ty * behind)
    }
    traceSide(ctx, right)
    traceSide(ctx, left.reverse())
  } else {
    const pull = head * Math.max(0, tailPull)
    for (const side of [left, right]) side[0] = [side[0][0] - start[0] * pull, side[0][1] - start[1] * pull]
    ctx.moveTo(...left[0])
    traceSide(ctx, left)
    traceSide(ctx, right.reverse())
  }
  ctx.closePath()
  ctx.fill()
  return tip * tipFactor
}
