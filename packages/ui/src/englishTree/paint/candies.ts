import { clamp } from '#domain/numbers.ts'
import type { TreeNode } from '#service/api/englishTreeApi.ts'
import { nodeCurve } from '../model/curve.ts'
import { type ScreenPoint, type TreeViewport, type ViewSize, worldToScreen } from '../model/viewport.ts'

/** Zoomed out, only ripe candies show. */
export const candyVisible = (lod: number, mature: unknown): boolean => mature === true || lod >= 1

export function candyRatio(progress: number, threshold: number): number {
  if (!Number.isFinite(progress) || !Number.isFinite(threshold) || threshold <= 0) return 0
  return clamp(progress / threshold, 0, 1)
}

/** Diameter of the badge. */
export const candySidePx = (ratio: number, mature: boolean): number => (mature ? 26 : 13 + 7.8 * clamp(ratio, 0, 1))

export function candyColours(ratio: number, mature: boolean): { bean: string; ring: string } {
  if (mature) return { bean: '#f4a23c', ring: '#c9741c' }
  if (ratio >= 0.75) return { bean: '#e8c24a', ring: '#b98f22' }
  if (ratio >= 0.4) return { bean: '#c9c95a', ring: '#8f9733' }
  return { bean: '#a9c47a', ring: '#6f8a44' }
}

/** The tip of a twig on screen and the direction in which the twig points there. */
export function candyAnchor(
  twig: TreeNode,
  viewport: TreeViewport,
  size: ViewSize,
): ScreenPoint & { ux: number; uy: number } {
  const { p1, p1b, p2 } = nodeCurve(twig)
  const [fromX, fromY] = p1b ?? p1
  const dx = p2[0] - fromX
  const dy = p2[1] - fromY
  const length = Math.hypot(dx, dy) || 1
  return { ...worldToScreen(p2, viewport, size), ux: dx / length, uy: -dy / length }
}

export function candyTitle(
  label: string | null | undefined,
  leafCount: number,
  progress: number,
  threshold: number,
  mature: boolean,
): string {
  const start = `${label || '本枝'} · 每答对一题 +${leafCount}`
  return mature
    ? `${start} · 已成熟（${progress}/${threshold}），点一下领 1 颗糖豆`
    : `${start} · ${progress}/${threshold}`
}
