import type { TreeNode, TreeSceneData } from '#service/api/englishTreeApi.ts'
import { nodeCurve } from '../model/curve.ts'
import type { TreeViewport, ViewSize, WorldWindow } from '../model/viewport.ts'

export type Context = CanvasRenderingContext2D

/** What every pass over the tree is given. */
export interface ViewInputs extends TreeViewport, ViewSize {
  data: TreeSceneData
  dpr: number
  /** Side of a grid cell; the usual one when missing. */
  cell?: number | null
}

/** What the passes in world units are given. */
export interface PassInputs extends WorldWindow {
  scale: number
}

export const HIGHLIGHT_GOLD = '#f0b32f'

/** Width factor and alpha of the glow round a selected trunk or thick root. */
export const BODY_GLOW_PASSES = [
  [1.1, 0.34],
  [1.24, 0.2],
  [1.42, 0.11],
] as const

/** Adds a segment's curve to the path. */
export function traceSegment(ctx: Context, node: TreeNode): void {
  const { p0, p1, p1b, p2 } = nodeCurve(node)
  ctx.moveTo(p0[0], p0[1])
  if (p1b) ctx.bezierCurveTo(p1[0], p1[1], p1b[0], p1b[1], p2[0], p2[1])
  else ctx.quadraticCurveTo(p1[0], p1[1], p2[0], p2[1])
}

/** Adds a full disc to the path. */
export function traceDisc(ctx: Context, x: number, y: number, radius: number): void {
  ctx.moveTo(x + radius, y)
  ctx.arc(x, y, radius, 0, 2 * Math.PI)
}

/** Whether a point, grown by a margin, meets the window. */
export const inWindow = ({ wLeft, wRight, wBottom, wTop }: WorldWindow, x: number, y: number, margin = 0) =>
  x >= wLeft - margin && x <= wRight + margin && y >= wBottom - margin && y <= wTop + margin
