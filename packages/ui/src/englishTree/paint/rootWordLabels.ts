import { groupBy } from '#domain/lists.ts'
import { clamp } from '#domain/numbers.ts'
import { compareText } from '#domain/texts.ts'
import type { RootWord } from '#service/api/englishTreeApi.ts'
import { remember } from '../model/remember.ts'
import { type Rect, rectsOverlap } from '../model/segments.ts'
import { worldToScreen, worldWindow } from '../model/viewport.ts'
import { type Context, inWindow, type ViewInputs } from './frame.ts'
import { labelFont, textMeasure } from './labelText.ts'

/** Zoomed out further than this, a root shows only a few of its words. */
const DENSE_SCALE = 0.18
const SPARSE_WORDS = 4

/** Plate and text. */
const HIT_COLOURS = ['rgba(255,244,210,0.98)', 'rgba(138,88,8,0.99)'] as const
const IMAGERY_COLOURS = ['rgba(224,244,248,0.98)', 'rgba(12,74,92,0.99)'] as const
const WORD_COLOURS = ['rgba(240,232,214,0.97)', 'rgba(70,52,30,0.94)'] as const

/** The base-2 van der Corput sequence: each value falls into the widest gap that the earlier ones left. */
export function radicalInverseSequence(n: number): number[] {
  return Array.from({ length: n }, (_, place) => {
    let value = 0
    for (let k = place + 1, digit = 0.5; k > 0; k = Math.floor(k / 2), digit /= 2) value += (k % 2) * digit
    return value
  })
}

const orders = new Map<number, number[]>()

/** The places of `n` words of one root in the order in which they get labels, spread along it. */
const spreadOrder = (n: number): number[] =>
  remember(orders, n, () => {
    const values = radicalInverseSequence(n)
    return values.map((_, place) => place).sort((a, b) => values[a]! - values[b]!)
  })

export interface RootWordLabelInputs extends ViewInputs {
  /** Words that the search found. */
  forced?: ReadonlySet<string> | null
  imagery?: ReadonlySet<string> | null
  /** Places of names that only a searched or pictured word may cover. */
  taken?: readonly Rect[]
}

/** Writes root words over their dots, those that were searched for first, as many as find room. */
export function paintRootWordLabels(ctx: Context, inputs: RootWordLabelInputs): number {
  const { data, scale, vh, dpr, forced, imagery, taken = [] } = inputs
  const window = worldWindow(inputs, inputs)
  const inView = (data.rootWords ?? []).filter(({ x, y }) => inWindow(window, x, y))
  if (inView.length === 0) return 0
  const byRoot = groupBy(inView, ({ c, s }) => `${c}/${s}`)
  const most = scale >= DENSE_SCALE ? Number.POSITIVE_INFINITY : SPARSE_WORDS
  const shown = [...byRoot.keys()].sort(compareText).map((key) => {
    const group = byRoot.get(key)!
    return spreadOrder(group.length)
      .slice(0, most)
      .map((place) => group[place]!)
  })

  ctx.setTransform(dpr, 0, 0, dpr, 0, 0)
  const px = clamp(8 + 6 * scale, 9, 15)
  ctx.font = labelFont(500, px)
  ctx.textAlign = 'center'
  ctx.textBaseline = 'middle'
  const widthOf = textMeasure(ctx, 500, px)
  const samples = shown.flatMap((group) => group.filter((_, place) => place % 7 === 0))
  const average = samples.reduce((sum, { w }) => sum + widthOf(w), 0) / samples.length || 3.4 * px
  const cellWidth = Math.round(clamp(average + 4, 40, 112))
  const cellHeight = Math.round(Math.max(20, px + 8))
  const groundY = worldToScreen([0, 0], inputs, inputs).y
  const highest = groundY > 0 && groundY < vh ? groundY + px / 2 + 3 : Number.NEGATIVE_INFINITY

  const takenCells = new Set<number>()
  const plates: Rect[] = []
  const place = (word: RootWord, keepClear: readonly Rect[]): boolean => {
    const dot = worldToScreen([word.x, word.y], inputs, inputs)
    const y = Math.max(dot.y - (1.4 * px + 4), highest)
    const cell = Math.floor(dot.x / cellWidth) + 10_000 * Math.floor(y / cellHeight)
    if (takenCells.has(cell)) return false
    const pictured = imagery?.has(word.w) ?? false
    const text = pictured ? `◈ ${word.w}` : word.w
    const width = widthOf(text)
    const plate: Rect = [dot.x - width / 2 - 3, y - px / 2 - 3, width + 6, px + 6]
    const meets = (other: Rect) => rectsOverlap(other, plate)
    if (plates.some(meets) || keepClear.some(meets)) return false
    const [paper, ink] = forced?.has(word.w) ? HIT_COLOURS : pictured ? IMAGERY_COLOURS : WORD_COLOURS
    ctx.beginPath()
    ctx.roundRect(...plate, 3)
    ctx.fillStyle = paper
    ctx.fill()
    ctx.fillStyle = ink
    ctx.fillText(text, dot.x, y)
    plates.push(plate)
    takenCells.add(cell)
    return true
  }

  const tried = new Set<string>()
  const named = new Set<string>()
  for (const word of inView) {
    if (!(forced?.has(word.w) || imagery?.has(word.w)) || tried.has(word.w)) continue
    tried.add(word.w)
    if (place(word, [])) named.add(word.w)
  }
  const rounds = Math.max(...shown.map((group) => group.length))
  for (let round = 0; round < rounds; round++) {
    for (const group of shown) {
      const word = group[round]
      if (word && !named.has(word.w)) place(word, taken)
    }
  }
  return plates.length
}
