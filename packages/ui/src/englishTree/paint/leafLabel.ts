import type { TreeLeaf } from '#service/api/englishTreeApi.ts'
import { foldAngle, isCjkChar, VERTICAL_FROM_DEG } from './labelText.ts'

export interface LeafLabel {
  text: string
  /** The leaf's angle on screen, folded so that a text at it reads from left to right. */
  deg: number
  /** Turn of the label in degrees. */
  tilt: number
  /** Font size, 0 when hidden. */
  px: number
  vertical: boolean
  show: boolean
}

const charUnits = (char: string) => (isCjkChar(char) ? 1 : char === ' ' ? 0.3 : 0.56)

/** Whether and how a leaf's name fits inside its blade, half of which is `halfPx` long on screen. */
export function leafLabelLayout(
  leaf: Pick<TreeLeaf, 'angle' | 'elementText'> & { label?: string | null },
  halfPx: number,
): LeafLabel {
  const text = String(leaf.label ?? leaf.elementText ?? '').trim()
  const chars = [...text]
  const deg = Number.isFinite(leaf.angle) ? foldAngle(-leaf.angle) : 0
  const vertical = Math.abs(deg) >= VERTICAL_FROM_DEG && chars.length > 0 && chars.every(isCjkChar)
  const tilt = vertical ? foldAngle(deg - 90) : deg
  const half = Number.isFinite(halfPx) && halfPx > 0 ? halfPx : 0
  const along = 2 * half * 0.72
  const across = 1.2 * half
  const units = chars.reduce((sum, char) => sum + charUnits(char), 0)
  const px = Math.min(
    18,
    vertical ? along / (1.05 * chars.length) : along / Math.max(units, 0.1),
    across * (vertical ? 0.8 : 0.62),
  )
  const show = chars.length > 0 && along > 0 && px >= 9
  return { text, deg, tilt, px: show ? Math.round(px * 10) / 10 : 0, vertical, show }
}
