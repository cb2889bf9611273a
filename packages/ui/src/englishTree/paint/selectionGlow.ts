import { groupBy } from '#domain/lists.ts'
import { clamp } from '#domain/numbers.ts'
import type { TreeNode } from '#service/api/englishTreeApi.ts'
import { ROOT_KINDS } from '../model/kinds.ts'
import { BODY_GLOW_PASSES, type Context, HIGHLIGHT_GOLD, traceSegment } from './frame.ts'
import { segmentStrokePx, toStrokeStep } from './strokes.ts'
import { fillTaperedSegment } from './taperedSegment.ts'

/** Spread, alpha and colour, from the inside outwards. */
const BRANCH_GLOW_BANDS = [
  [0.14, 0.167, '#ffd77a'],
  [0.26, 0.13, '#ffd056'],
  [0.38, 0.104, '#feca40'],
  [0.5, 0.083, '#fcc22f'],
  [0.63, 0.067, '#f5b725'],
  [0.76, 0.053, '#eeac1f'],
  [0.88, 0.031, '#e5a01a'],
  [1, 0.02, '#dd9a2e'],
] as const

/** The glow behind the selected part of the crown; selected roots glow in their own pass. */
export function paintSelectionGlow(ctx: Context, selected: readonly TreeNode[], scale: number, lod: number): number {
  let shapes = 0
  ctx.fillStyle = HIGHLIGHT_GOLD
  for (const trunk of selected.filter(({ kind }) => kind === 'trunk')) {
    for (const [factor, alpha] of BODY_GLOW_PASSES) {
      ctx.globalAlpha = alpha
      fillTaperedSegment(ctx, trunk, scale, factor)
      shapes++
    }
  }
  const branches = selected.filter(({ kind }) => kind !== 'trunk' && !ROOT_KINDS.has(kind))
  for (const [spread, bandAlpha, colour] of BRANCH_GLOW_BANDS.filter((_, k) => lod >= 2 || k % 2 === 0)) {
    const strokes = branches.map((node) => {
      const px = segmentStrokePx(node, scale)
      const reach = clamp(2.6 * px, 1.6, 20)
      return {
        node,
        width: toStrokeStep(px + 2 * reach * spread),
        alpha: (bandAlpha * clamp(px / 3, 0.68, 1)).toFixed(3),
      }
    })
    ctx.strokeStyle = colour
    for (const alike of groupBy(strokes, ({ width, alpha }) => `${width}|${alpha}`).values()) {
      ctx.beginPath()
      for (const { node } of alike) traceSegment(ctx, node)
      ctx.globalAlpha = Number(alike[0].alpha)
      ctx.lineWidth = alike[0].width / scale
      ctx.stroke()
    }
    shapes += strokes.length
  }
  ctx.globalAlpha = 1
  return shapes
}
