import { groupBy } from '#domain/lists.ts'
import { entryOf } from '#domain/lookup.ts'
import { clamp } from '#domain/numbers.ts'
import type { TreeNode } from '#service/api/englishTreeApi.ts'
import { nodeCurve } from '../model/curve.ts'
import { BUD_KINDS } from '../model/kinds.ts'
import type { Context } from './frame.ts'
import { branchStrokePx, petioleStrokePx, toStrokeStep } from './strokes.ts'

const BUD_COLOURS: Readonly<Partial<Record<string, string>>> = {
  trunk: '#8a9445',
  primary: '#899344',
  secondary: '#717b3b',
  twig: '#6f7a3a',
}
const OTHER_BUD_COLOUR = '#9c8054'
const KNOT_COLOUR = '#6a5237'

/** Outline of a bud: place along it, and half width as a share of the widest. */
const BUD_PROFILE = [
  [0, 0.62],
  [0.08, 0.78],
  [0.18, 0.93],
  [0.28, 1],
  [0.42, 0.98],
  [0.55, 0.92],
  [0.68, 0.8],
  [0.79, 0.63],
  [0.87, 0.45],
  [0.93, 0.26],
  [0.97, 0.11],
  [1, 0],
] as const

/** Length and half width in pixels of the bud at the end of a branch that is `px` wide. */
export function budSize(px: number): { length: number; half: number } | null {
  if (!(px > 0)) return null
  const b = clamp(0.92 * px, 0.9, 22)
  return { length: clamp(b * clamp(3 - 0.085 * b, 2, 3), 3, 48), half: b / 2 }
}

/** Half length and half width in pixels of the knot where a leaf stalk begins. */
export function petioleKnotSize(px: number): { rx: number; ry: number } | null {
  if (!Number.isFinite(px) || px < 1.2) return null
  return { rx: clamp(0.62 * px, 0.9, 3.6), ry: clamp(0.85 * px, 1.3, 5) }
}

export function paintBuds(ctx: Context, nodes: readonly TreeNode[], scale: number, trunkTipPx: number): number {
  const buds = nodes
    .filter(({ kind }) => BUD_KINDS.has(kind))
    .flatMap((node) => {
      const px = node.kind === 'trunk' && trunkTipPx > 0 ? trunkTipPx : branchStrokePx(node.r0, scale)
      const size = budSize(px)
      const { p1, p1b, p2 } = nodeCurve(node)
      const [cx, cy] = p1b ?? p1
      const length = Math.hypot(p2[0] - cx, p2[1] - cy)
      if (!size || length === 0) return []
      return { kind: node.kind, ...size, end: p2, ux: (p2[0] - cx) / length, uy: (p2[1] - cy) / length }
    })
  for (const alike of groupBy(buds, ({ kind, length, half }) => `${kind}|${length}|${half}`).values()) {
    const { kind } = alike[0]
    ctx.beginPath()
    for (const { end, ux, uy, length, half } of alike) {
      const long = length / scale
      const wide = half / scale
      const x = end[0] - ux * 0.1 * long
      const y = end[1] - uy * 0.1 * long
      const point = (along: number, across: number) =>
        [x + ux * along * long - uy * across * wide, y + uy * along * long + ux * across * wide] as const
      ctx.moveTo(...point(0, BUD_PROFILE[0][1]))
      for (const [along, across] of BUD_PROFILE.slice(1)) ctx.lineTo(...point(along, across))
      for (const [along, across] of BUD_PROFILE.slice(0, -1).reverse()) ctx.lineTo(...point(along, -across))
      ctx.closePath()
    }
    ctx.fillStyle = entryOf(BUD_COLOURS, kind) ?? OTHER_BUD_COLOUR
    ctx.fill()
  }
  return buds.length
}

export function paintKnots(ctx: Context, nodes: readonly TreeNode[], scale: number): number {
  const knots = nodes
    .filter(({ kind }) => kind === 'petiole')
    .flatMap((node) => {
      const size = petioleKnotSize(petioleStrokePx(node.r0, scale))
      const { p0, p2 } = nodeCurve(node)
      const chord = Math.hypot(p2[0] - p0[0], p2[1] - p0[1])
      if (!size || chord === 0) return []
      return { ...size, p0, ux: (p2[0] - p0[0]) / chord, uy: (p2[1] - p0[1]) / chord, width: toStrokeStep(2 * size.ry) }
    })
  ctx.strokeStyle = KNOT_COLOUR
  for (const alike of groupBy(knots, ({ width }) => String(width)).values()) {
    ctx.beginPath()
    for (const { p0, ux, uy, rx } of alike) {
      const from = (0.35 * rx - rx) / scale
      const to = (0.35 * rx + rx) / scale
      ctx.moveTo(p0[0] + ux * from, p0[1] + uy * from)
      ctx.lineTo(p0[0] + ux * to, p0[1] + uy * to)
    }
    ctx.lineWidth = alike[0].width / scale
    ctx.stroke()
  }
  return knots.length
}
