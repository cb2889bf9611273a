import { clamp } from '#domain/numbers.ts'
import type { Point, TreeNode } from '#service/api/englishTreeApi.ts'
import { segmentEnd } from './curve.ts'

/** Maps (x, y) to (a x + c y + e, b x + d y + f). */
export interface Affine2D {
  a: number
  b: number
  c: number
  d: number
  e: number
  f: number
}

export const IDENTITY_TRANSFORM: Readonly<Affine2D> = { a: 1, b: 0, c: 0, d: 1, e: 0, f: 0 }

/** First `inner`, then `outer`. */
export const composeTransforms = (outer: Affine2D, inner: Affine2D): Affine2D => ({
  a: outer.a * inner.a + outer.c * inner.b,
  b: outer.b * inner.a + outer.d * inner.b,
  c: outer.a * inner.c + outer.c * inner.d,
  d: outer.b * inner.c + outer.d * inner.d,
  e: outer.a * inner.e + outer.c * inner.f + outer.e,
  f: outer.b * inner.e + outer.d * inner.f + outer.f,
})

export const applyTransform = (t: Affine2D, x: number, y: number): Point => [
  t.a * x + t.c * y + t.e,
  t.b * x + t.d * y + t.f,
]

/** Degrees. */
export const transformRotation = ({ a, b }: Affine2D): number => (Math.atan2(b, a) * 180) / Math.PI

export const transformScale = ({ a, b }: Affine2D): number => Math.hypot(a, b)

/** How much a layout edit may shrink or enlarge a branch. */
export const clampEditScale = (scale: number): number => clamp(scale, 0.35, 2.4)

export const boundsOf = (points: readonly (readonly number[])[], margin = 0): [number, number, number, number] => {
  let left = Number.POSITIVE_INFINITY
  let bottom = Number.POSITIVE_INFINITY
  let right = Number.NEGATIVE_INFINITY
  let top = Number.NEGATIVE_INFINITY
  for (const point of points) {
    left = Math.min(left, point[0])
    bottom = Math.min(bottom, point[1])
    right = Math.max(right, point[0])
    top = Math.max(top, point[1])
  }
  return [left - margin, bottom - margin, right + margin, top + margin]
}

export function transformBox(
  t: Affine2D,
  box: readonly number[] | null | undefined,
  node: TreeNode,
): [number, number, number, number] {
  const usable = box && box.length >= 4 && box.slice(0, 4).every(Number.isFinite)
  const [left, bottom, right, top] = usable
    ? (box as [number, number, number, number])
    : boundsOf([[node.x, node.y], segmentEnd(node)])
  return boundsOf([
    applyTransform(t, left, bottom),
    applyTransform(t, right, bottom),
    applyTransform(t, right, top),
    applyTransform(t, left, top),
  ])
}
