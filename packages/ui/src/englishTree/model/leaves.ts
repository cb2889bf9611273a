import type { Point, TreeLeaf } from '#service/api/englishTreeApi.ts'
import { isPoint } from './curve.ts'
import { usableScale } from './viewport.ts'

/** Half the length of a blade in world units; zoomed out, it never gets too small to see. */
export function leafHalfLength(kind: TreeLeaf['kind'], scale: number): number {
  const s = usableScale(scale)
  return kind === 'element' ? Math.max(3.5, 22 * s) / s : Math.max(8, 56 * s) / s
}

/** Where the blade begins. */
export function leafOrigin({ base, x, y, dx = 0, dy = 0 }: TreeLeaf): Point {
  return isPoint(base) ? [base[0] + dx, base[1] + dy] : [x + dx, y + dy]
}

export function leafDirection({ angle }: TreeLeaf): Point {
  const turn = (angle * Math.PI) / 180
  return [Math.cos(turn), Math.sin(turn)]
}

/** The middle of the blade. */
export function leafCentre(leaf: TreeLeaf, half: number): Point {
  const [x, y] = leafOrigin(leaf)
  const [ux, uy] = leafDirection(leaf)
  return [x + ux * half, y + uy * half]
}
