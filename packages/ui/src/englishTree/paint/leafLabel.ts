import type { TreeLeaf } from '#service/api/englishTreeApi.ts'
import { type Rect, rectsOverlap } from '../model/segments.ts'
import type { ScreenPoint } from '../model/viewport.ts'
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
const unitsOf = (text: string) => [...text].reduce((sum, char) => sum + charUnits(char), 0)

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
  const px = Math.min(
    18,
    vertical ? along / (1.05 * chars.length) : along / Math.max(unitsOf(text), 0.1),
    across * (vertical ? 0.8 : 0.62),
  )
  const show = chars.length > 0 && along > 0 && px >= 9
  return { text, deg, tilt, px: show ? Math.round(px * 10) / 10 : 0, vertical, show }
}

type BladeOnScreen = ScreenPoint & { leaf: TreeLeaf; halfPx: number }

/** A square for each character of a leaf's name, none when it doesn't fit inside the leaf. */
function charactersOf({ leaf, halfPx, x, y }: BladeOnScreen): Rect[] {
  const { show, text, px, tilt, vertical } = leafLabelLayout(leaf, halfPx)
  if (!show) return []
  const turn = ((vertical ? tilt + 90 : tilt) * Math.PI) / 180
  let end = (-px * unitsOf(text)) / 2
  return [...text].map((character) => {
    const advance = px * charUnits(character)
    end += advance
    const along = end - advance / 2
    return [x + Math.cos(turn) * along - px / 2, y + Math.sin(turn) * along - px / 2, px, px]
  })
}

/** The names that can be read, by leaf key, with their places. The leaves that lie on top come last, and name first. */
export function legibleNames(leaves: readonly BladeOnScreen[]): Map<string, Rect[]> {
  const names = new Map<string, Rect[]>()
  for (const blade of leaves.toReversed()) {
    const name = charactersOf(blade)
    const isCovered = [...names.values()].flat().some((other) => name.some((own) => rectsOverlap(own, other)))
    if (name.length > 0 && !isCovered) names.set(blade.leaf.leafKey, name)
  }
  return names
}
