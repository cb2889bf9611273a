import { remember } from '../model/remember.ts'
import type { Context } from './frame.ts'

export const labelFont = (weight: number, px: number) =>
  `${weight} ${px}px system-ui, -apple-system, "Segoe UI", sans-serif`

const CJK_CHAR = /^[\u3400-\u4dbf\u4e00-\u9fff\uf900-\ufaff]$/

export const isCjkChar = (char: string) => CJK_CHAR.test(char)

/** From this slope on, a text of Chinese characters is stacked instead of turned. */
export const VERTICAL_FROM_DEG = 68

/** An angle turned by half turns until a text at it reads from left to right: above -90 and up to 90 degrees. */
export function foldAngle(deg: number): number {
  const folded = deg - 180 * Math.round(deg / 180)
  return folded <= -90 ? folded + 180 : folded
}

/** Widths in font sizes, by weight and whole size, so that a zoom doesn't measure every text at every step. */
const widths = new Map<string, Map<string, number>>()

/** Measures texts in a label font. The context is given that font only when a text is new. */
export function textMeasure(ctx: Context, weight: number, px: number): (text: string) => number {
  const known = remember(widths, `${weight} ${Math.round(px)}`, () => new Map<string, number>())
  const measure = (text: string) => {
    ctx.font = labelFont(weight, px)
    return ctx.measureText(text).width / px
  }
  return (text) => px * remember(known, text, () => measure(text))
}
