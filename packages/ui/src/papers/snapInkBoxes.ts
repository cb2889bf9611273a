import {
  clampNumber,
  inkRowRuns,
  medianOf,
  otsuDarkThreshold,
  type PageBox,
  type PixelRect,
  pixelRect,
  type Run,
  rowInkCounts,
} from './inkRows.ts'

export interface InkSnapResult<B extends PageBox = PageBox> {
  boxes: B[]
  /** For each box, whether it was fitted to the ink. */
  snapped: boolean[]
  lineHPct: number
  charWPct: number
  /** How many boxes were fitted. */
  measured: number
}

interface BoxSnapOptions {
  /** Margins, in line pitches and character widths. */
  padLines: number
  padChars: number
  /** The share of a box's width that must be dark for a row to count as inked. */
  minRowInk: number
  /** The share of a line pitch up to which two inked runs belong together. */
  bandMergeGapRatio: number
  latinCharRatio: number
  cjkCharRatio: number
  cjkEmptyRatio: number
  /** A run above this share of a line pitch belongs to the line before the box. */
  topTrustTrimRatio: number
  minBandHeightRatio: number
  skipKinds: readonly string[]
  /** Takes the place of the measured threshold. */
  dark?: number
  /** The kind of each box. */
  kinds?: readonly string[]
}

export const BOX_SNAP_DEFAULTS: BoxSnapOptions = {
  padLines: 1,
  padChars: 1,
  minRowInk: 0.02,
  bandMergeGapRatio: 0.22,
  latinCharRatio: 0.45,
  cjkCharRatio: 0.78,
  cjkEmptyRatio: 0.12,
  topTrustTrimRatio: 0.3,
  minBandHeightRatio: 0.3,
  skipKinds: ['image', 'figure'],
}

/** A box on its way to the ink. Without a band it stays as it was. */
interface Fitted {
  rect: PixelRect
  isSkipped: boolean
  band: Run | null
}

interface Page {
  gray: Uint8ClampedArray
  w: number
  h: number
  dark: number
}

/** What the text on the page measures, in pixels. */
interface TextSize {
  textHeight: number
  linePitch: number
}

/** Moves the boxes that a recognition found onto the lines of text they stand for, without overlapping each other. */
export function snapInkBoxes<B extends PageBox>(
  gray: Uint8ClampedArray,
  w: number,
  h: number,
  boxes: readonly B[],
  changes: Partial<BoxSnapOptions> = {},
): InkSnapResult<B> {
  const options = { ...BOX_SNAP_DEFAULTS, ...changes }
  const unchanged = { boxes: [...boxes], snapped: boxes.map(() => false), lineHPct: 0, charWPct: 0, measured: 0 }
  if (boxes.length === 0 || w < 8 || h < 8 || gray.length < w * h) return unchanged

  const fitted = boxes.map((box, index): Fitted => {
    const kind = options.kinds?.[index]?.trim().toLowerCase()
    return { rect: pixelRect(box, w, h), isSkipped: !!kind && options.skipKinds.includes(kind), band: null }
  })
  const texts = boxes.filter((_, index) => !fitted[index].isSkipped)
  const dark = options.dark ?? otsuDarkThreshold(gray, w, h, texts.length ? texts : boxes)
  const page: Page = { gray, w, h, dark }
  const size = measureText(page, fitted, options)
  if (!size) return unchanged

  findBands(page, fitted, size, options)
  const { linePitch } = size
  const charRatio = isCjk(page, fitted, options) ? options.cjkCharRatio : options.latinCharRatio
  const charWidth = clampNumber(linePitch * charRatio, Math.max(2, 0.3 * linePitch), 1.15 * linePitch)
  const limits = neighbourLimits(fitted, w, h)
  const padY = options.padLines * linePitch
  const padX = options.padChars * charWidth

  const moved = boxes.map((box, index): B | null => {
    const { rect, band } = fitted[index]
    const limit = limits[index]
    if (!band) return null
    const top = clampNumber(Math.max(band.top - padY, limit.y0), 0, h)
    const bottom = clampNumber(Math.min(band.bottom + 1 + padY, limit.y1), 0, h)
    const left = clampNumber(Math.max(rect.x0 - padX, limit.x0), 0, w)
    const right = clampNumber(Math.min(rect.x1 + padX, limit.x1), 0, w)
    if (bottom - top < 2 || right - left < 2) return null
    return {
      ...box,
      left: (left / w) * 100,
      top: (top / h) * 100,
      width: ((right - left) / w) * 100,
      height: ((bottom - top) / h) * 100,
    }
  })
  return {
    boxes: boxes.map((box, index) => moved[index] ?? box),
    snapped: moved.map((box) => box !== null),
    lineHPct: (linePitch / h) * 100,
    charWPct: (charWidth / w) * 100,
    measured: moved.filter((box) => box !== null).length,
  }
}

const minInkOf = ({ x0, x1 }: PixelRect, { minRowInk }: BoxSnapOptions) =>
  Math.max(1, Math.round(minRowInk * (x1 - x0)))

/** The usual height of a line and the distance to the next one; null when no box holds any ink. */
function measureText({ gray, w, h, dark }: Page, fitted: Fitted[], options: BoxSnapOptions): TextSize | null {
  const runs = fitted.flatMap(({ rect, isSkipped }) => {
    if (isSkipped) return []
    const profile = rowInkCounts(gray, w, rect.x0, rect.x1, rect.y0, rect.y1, dark)
    return inkRowRuns(profile, minInkOf(rect, options), 0).map((run) => ({
      top: run.top + rect.y0,
      height: run.bottom - run.top + 1,
    }))
  })
  if (runs.length === 0) return null
  const textHeight = Math.max(2, medianOf(runs.map(({ height }) => height)))
  const tops = runs.map(({ top }) => top).sort((a, b) => a - b)
  const steps = tops
    .slice(1)
    .map((top, index) => top - tops[index])
    .filter((step) => step >= 0.6 * textHeight && step <= 0.25 * h)
    .sort((a, b) => a - b)
  // The lower quartile: larger steps are gaps between paragraphs.
  const linePitch = steps.length >= 3 ? steps[Math.floor(0.25 * (steps.length - 1))] : 1.45 * textHeight
  return { textHeight, linePitch: Math.max(2, linePitch) }
}

const overlapX = (a: PixelRect, b: PixelRect) => Math.min(a.x1, b.x1) - Math.max(a.x0, b.x0)
const overlapY = (a: PixelRect, b: PixelRect) => Math.min(a.y1, b.y1) - Math.max(a.y0, b.y0)
const isStacked = (a: PixelRect, b: PixelRect) => overlapX(a, b) > 0.3 * Math.min(a.x1 - a.x0, b.x1 - b.x0)
const isSideBySide = (a: PixelRect, b: PixelRect) => overlapY(a, b) > 0.5 * Math.min(a.y1 - a.y0, b.y1 - b.y0)

/** Gives each text box the rows of text it covers, from the top of the page down, each row to one box only. */
function findBands({ gray, w, h, dark }: Page, fitted: Fitted[], size: TextSize, options: BoxSnapOptions): void {
  const { textHeight, linePitch } = size
  const mergeGap = Math.round(linePitch * options.bandMergeGapRatio)
  const trim = Math.round(linePitch * options.topTrustTrimRatio)
  const minHeight = Math.max(1, Math.round(textHeight * options.minBandHeightRatio))
  const above: Fitted[] = []
  for (const box of fitted.toSorted((a, b) => a.rect.y0 - b.rect.y0)) {
    const { rect } = box
    if (box.isSkipped) continue
    let start = rect.y0
    for (const { rect: other, band } of above) {
      if (band && isStacked(rect, other) && band.bottom + 1 > start && band.bottom + 1 < rect.y1 - 2) {
        start = band.bottom + 1
      }
    }
    above.push(box)
    if (start >= rect.y1 - 2) start = rect.y0
    if (rect.y1 - start < 2) continue
    const trimLine = rect.y1 - rect.y0 > trim ? Math.max(start, rect.y0 + trim) : start
    const end = Math.min(h, rect.y1 + Math.round(0.2 * linePitch))
    const profile = rowInkCounts(gray, w, rect.x0, rect.x1, start, end, dark)
    const own = inkRowRuns(profile, minInkOf(rect, options), mergeGap).filter(
      ({ top, bottom }) => bottom - top + 1 >= minHeight && start + (top + bottom) / 2 >= trimLine,
    )
    const last = own.at(-1)
    if (last) box.band = { top: start + own[0].top, bottom: start + last.bottom }
  }
}

/** Chinese characters fill their squares: hardly a column of a text line stays empty. */
function isCjk({ gray, w, dark }: Page, fitted: Fitted[], { cjkEmptyRatio }: BoxSnapOptions): boolean {
  const emptyShares = fitted.flatMap(({ rect, band }) => {
    if (!band) return []
    const marks = new Uint8Array(rect.x1 - rect.x0)
    for (let y = band.top; y <= band.bottom; y++) {
      for (let x = 0, at = y * w + rect.x0; x < marks.length; x++, at++) if (gray[at] < dark) marks[x] = 1
    }
    const span = marks.lastIndexOf(1) - marks.indexOf(1) + 1
    return span > 8 ? [1 - marks.reduce((sum, mark) => sum + mark, 0) / span] : []
  })
  return emptyShares.length > 0 && medianOf(emptyShares) < cjkEmptyRatio
}

/** How far each box may grow before it meets the middle between itself and a neighbour. */
function neighbourLimits(fitted: Fitted[], w: number, h: number): PixelRect[] {
  const limits = fitted.map((): PixelRect => ({ x0: 0, x1: w, y0: 0, y1: h }))
  const part = (first: number, second: number, from: 'x1' | 'y1', to: 'x0' | 'y0', middle: number) => {
    limits[first][from] = Math.min(limits[first][from], middle)
    limits[second][to] = Math.max(limits[second][to], middle)
  }
  for (const [i, { rect: a, band: bandA }] of fitted.entries()) {
    if (!bandA) continue
    for (let j = i + 1; j < fitted.length; j++) {
      const { rect: b, band: bandB } = fitted[j]
      if (!bandB) continue
      if (isStacked(a, b)) {
        if (bandA.bottom < bandB.top) part(i, j, 'y1', 'y0', (bandA.bottom + bandB.top) / 2)
        else if (bandB.bottom < bandA.top) part(j, i, 'y1', 'y0', (bandB.bottom + bandA.top) / 2)
      }
      if (isSideBySide(a, b)) {
        if (a.x1 < b.x0) part(i, j, 'x1', 'x0', (a.x1 + b.x0) / 2)
        else if (b.x1 < a.x0) part(j, i, 'x1', 'x0', (b.x1 + a.x0) / 2)
      }
    }
  }
  return limits
}
