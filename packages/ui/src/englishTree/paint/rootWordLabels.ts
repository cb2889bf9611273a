import { groupBy } from '#domain/lists.ts'
import { clamp } from '#domain/numbers.ts'
import { compareText } from '#domain/texts.ts'
import type { RootWord, TreeSceneData } from '#service/api/englishTreeApi.ts'
import { remember } from '../model/remember.ts'
import { type Rect, rectsOverlap } from '../model/segments.ts'
import { type ScreenPoint, worldToScreen, worldWindow } from '../model/viewport.ts'
import { type Context, inWindow } from './frame.ts'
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
    return values.map((_, place) => place).sort((a, b) => values[a] - values[b])
  })

interface Surroundings {
  /** Places of names that only a searched word may cover. */
  taken?: readonly Rect[]
  /** Gets every word that is written, with the place of its plate. */
  written?: WrittenWord[]
}

export interface WrittenWord {
  word: string
  plate: Rect
}

/** The word whose plate lies under a point. */
export const writtenAt = (written: readonly WrittenWord[], { x, y }: ScreenPoint): string | undefined =>
  written.find(
    ({ plate: [left, top, width, height] }) => x >= left && x <= left + width && y >= top && y <= top + height,
  )?.word

/**
 * Writes root words over their dots, as many as find room: those that were searched for (`forced`) first, then those
 * with a picture.
 */
export function paintRootWordLabels(
  ctx: Context,
  data: TreeSceneData,
  cx: number,
  cy: number,
  scale: number,
  vw: number,
  vh: number,
  dpr: number,
  forced?: ReadonlySet<string> | null,
  imagery?: ReadonlySet<string> | null,
  { taken = [], written = [] }: Surroundings = {},
): number {
  const view = { cx, cy, scale, vw, vh }
  const window = worldWindow(view, view)
  const inView = (data.rootWords ?? []).filter(({ x, y }) => inWindow(window, x, y))
  if (inView.length === 0) return 0
  const byRoot = groupBy(inView, ({ c, s }) => `${c}/${s}`)
  const most = scale >= DENSE_SCALE ? Number.POSITIVE_INFINITY : SPARSE_WORDS
  const shown = [...byRoot.keys()].sort(compareText).map((key) => {
    const group = byRoot.get(key)!
    return spreadOrder(group.length)
      .slice(0, most)
      .map((place) => group[place])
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
  const groundY = worldToScreen([0, 0], view, view).y
  const highest = groundY > 0 && groundY < vh ? groundY + px / 2 + 3 : Number.NEGATIVE_INFINITY

  const takenCells = new Set<number>()
  const place = (word: RootWord): boolean => {
    const isFound = forced?.has(word.w)
    const dot = worldToScreen([word.x, word.y], view, view)
    const y = Math.max(dot.y - (1.4 * px + 4), highest)
    const cell = Math.floor(dot.x / cellWidth) + 10_000 * Math.floor(y / cellHeight)
    if (takenCells.has(cell)) return false
    const pictured = imagery?.has(word.w) ?? false
    const text = pictured ? `◈ ${word.w}` : word.w
    const width = widthOf(text)
    const plate: Rect = [dot.x - width / 2 - 3, y - px / 2 - 3, width + 6, px + 6]
    const meets = (other: Rect) => rectsOverlap(other, plate)
    if (written.some((other) => meets(other.plate)) || (!isFound && taken.some(meets))) return false
    const [paper, ink] = isFound ? HIT_COLOURS : pictured ? IMAGERY_COLOURS : WORD_COLOURS
    ctx.beginPath()
    ctx.roundRect(...plate, 3)
    ctx.fillStyle = paper
    ctx.fill()
    ctx.fillStyle = ink
    ctx.fillText(text, dot.x, y)
    written.push({ word: word.w, plate })
    takenCells.add(cell)
    return true
  }

  const tried = new Set<string>()
  const named = new Set<string>()
  // The search has the closest match first.
  const order = new Map([...(forced ?? [])].map((w, k) => [w, k]))
  const found = inView.filter(({ w }) => order.has(w)).sort((a, b) => order.get(a.w)! - order.get(b.w)!)
  for (const word of [...found, ...inView.filter(({ w }) => imagery?.has(w))]) {
    if (tried.has(word.w)) continue
    tried.add(word.w)
    if (place(word)) named.add(word.w)
  }
  const rounds = Math.max(...shown.map((group) => group.length))
  for (let round = 0; round < rounds; round++) {
    for (const group of shown) {
      const word = group[round]
      if (word && !named.has(word.w)) place(word)
    }
  }
  return written.length
}
