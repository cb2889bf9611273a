import { clamp } from '#domain/numbers.ts'
import type { Context } from './frame.ts'

/** A blade: its base, its unit direction and half its length in world units. */
export interface LeafPlacement {
  half: number
  bx: number
  by: number
  ux: number
  uy: number
}

/** How far the sides stand out, as a share of the width. */
const FULLNESS = 0.82
/** The side curve's control points: along the blade in shares of its length, across in shares of its width. */
const SIDE_ALONG = [0, 0.28, 0.76, 1] as const
const SIDE_ACROSS = [0.22 * FULLNESS, 1.02 * FULLNESS, 0.4 * FULLNESS, 0] as const

const cubic = ([a, b, c, d]: readonly [number, number, number, number], t: number) => {
  const s = 1 - t
  return s * s * s * a + 3 * s * s * t * b + 3 * s * t * t * c + t * t * t * d
}

const LEAF_EDGE_PROFILE = Array.from({ length: 25 }, (_, k) => [cubic(SIDE_ALONG, k / 24), cubic(SIDE_ACROSS, k / 24)])

/** How far the outline stands out at a place along the blade. */
function leafEdgeAt(along: number): number {
  if (along >= 1) return 0
  const next = LEAF_EDGE_PROFILE.findIndex(([x]) => x! > along)
  const [x1, y1] = LEAF_EDGE_PROFILE[next] as [number, number]
  const [x0, y0] = (LEAF_EDGE_PROFILE[next - 1] ?? LEAF_EDGE_PROFILE[0]) as [number, number]
  return along <= 0 || x1 === x0 ? y0 : y0 + ((y1 - y0) * (along - x0)) / (x1 - x0)
}

/** Adds a blade's outline to the path: base, unit direction, length and width. */
export function traceLeafOutline(
  ctx: Context,
  x: number,
  y: number,
  ux: number,
  uy: number,
  length: number,
  width: number,
): void {
  const side = FULLNESS * width
  const heel = 0.22 * side
  // Numbers, not points: this runs for a thousand blades a frame.
  const X = (along: number, across: number) => x + ux * along - uy * across
  const Y = (along: number, across: number) => y + uy * along + ux * across
  const belly = 0.28 * length
  const wide = 1.02 * side
  const neck = 0.76 * length
  const slim = 0.4 * side
  ctx.moveTo(X(0, heel), Y(0, heel))
  ctx.bezierCurveTo(X(belly, wide), Y(belly, wide), X(neck, slim), Y(neck, slim), X(length, 0), Y(length, 0))
  ctx.bezierCurveTo(X(neck, -slim), Y(neck, -slim), X(belly, -wide), Y(belly, -wide), X(0, -heel), Y(0, -heel))
  ctx.quadraticCurveTo(X(-1.6 * heel, 0), Y(-1.6 * heel, 0), X(0, heel), Y(0, heel))
  ctx.closePath()
}

export function veinPairCount(halfPx: number): number {
  return Number.isFinite(halfPx) ? clamp(Math.floor((2 * halfPx) / 34), 0, 8) : 0
}

/** 0 for a blade too small for a midrib, 1 for a midrib alone, 2 for one with side veins. */
export function midribLevel(halfPx: number): 0 | 1 | 2 {
  if (!(2 * halfPx >= 24)) return 0
  return veinPairCount(halfPx) > 0 ? 2 : 1
}

/** A side vein from its place 0..1: start, control and end, each along and across the blade. */
export function veinCurve(t: number): [number, number, number, number, number, number] {
  const place = Number.isFinite(t) ? clamp(t, 0, 1) : 0
  const end = Math.min(0.9, 0.34 + 0.56 * place)
  const root = end - (0.13 - 0.03 * place)
  const across = 0.86 * leafEdgeAt(end)
  return [root, 0, root + 0.35 * (end - root), 0.62 * across, end, across]
}

/** Adds a blade's side veins to the path and answers how many. */
export function paintLeafVeins(ctx: Context, { half, bx, by, ux, uy }: LeafPlacement, scale: number): number {
  const pairs = veinPairCount(half * scale)
  const span = pairs > 1 ? Math.min(1, 0.34 + 0.11 * pairs) : 0
  for (let k = 0; k < pairs; k++) {
    const [startAlong, , bendAlong, bendAcross, endAlong, endAcross] = veinCurve(
      0.5 - span / 2 + (pairs > 1 ? (span * k) / (pairs - 1) : 0),
    )
    for (const side of [half, -half]) {
      const point = (along: number, across: number) =>
        [bx + ux * along * 2 * half - uy * across * side, by + uy * along * 2 * half + ux * across * side] as const
      ctx.moveTo(...point(startAlong, 0))
      ctx.quadraticCurveTo(...point(bendAlong, bendAcross), ...point(endAlong, endAcross))
    }
  }
  return 2 * pairs
}
