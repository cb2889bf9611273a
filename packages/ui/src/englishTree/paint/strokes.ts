import { clamp } from '#domain/numbers.ts'
import type { TreeNode } from '#service/api/englishTreeApi.ts'

export const MIN_STROKE_PX = 0.6
/** Few distinct widths make few batches. */
export const STROKE_STEP_PX = 0.5
const MAX_STROKE_PX = 26

export const toStrokeStep = (px: number) => Math.round(px / STROKE_STEP_PX) * STROKE_STEP_PX

const stepped = (px: number, low: number, high: number) => clamp(toStrokeStep(clamp(px, low, high)), low, high)

export const branchStrokePx = (r0: number, scale: number): number =>
  stepped((r0 / 6) * scale, MIN_STROKE_PX, MAX_STROKE_PX)

export const petioleStrokePx = (r0: number, scale: number): number =>
  Math.min(6, stepped((r0 / 6) * scale * 2.6, MIN_STROKE_PX, MAX_STROKE_PX))

export const segmentStrokePx = ({ kind, r0 }: TreeNode, scale: number): number =>
  kind === 'petiole' ? petioleStrokePx(r0, scale) : branchStrokePx(r0, scale)

/** Roots are drawn thicker than branches, and never thinner than a line that shows up on soil. */
export function rootStrokePx(r0: number, scale: number): number {
  const floor = 1.2 + 1.6 * clamp((scale - 0.3) / 0.15, 0, 1)
  return stepped((r0 / 6) * scale * 2.2, floor, 22)
}
