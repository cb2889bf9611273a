import type { OcrLayoutBox } from '#kit/text/ocr/ocrText.ts'

/** A region of a page in percent of its width and height. */
export type PageBox = Pick<OcrLayoutBox, 'left' | 'top' | 'width' | 'height'>

/** In pixels; the right and the bottom one lie outside. */
export interface PixelRect {
  x0: number
  x1: number
  y0: number
  y1: number
}

/** Rows with ink, the last one included. */
export interface Run {
  top: number
  bottom: number
}

export const clampNumber = (value: number, low: number, high: number) => (value < low ? low : Math.min(value, high))

export const medianOf = (list: readonly number[]) => list.toSorted((a, b) => a - b)[Math.floor(list.length / 2)] ?? 0

export function pixelRect({ left, top, width, height }: PageBox, w: number, h: number): PixelRect {
  const x0 = clampNumber(Math.round((left / 100) * w), 0, w - 1)
  const y0 = clampNumber(Math.round((top / 100) * h), 0, h - 1)
  return {
    x0,
    x1: clampNumber(Math.round(((left + width) / 100) * w), x0 + 1, w),
    y0,
    y1: clampNumber(Math.round(((top + height) / 100) * h), y0 + 1, h),
  }
}

/** The dark pixels of each row between two columns. */
export function rowInkCounts(
  gray: Uint8ClampedArray,
  w: number,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  dark: number,
): Int32Array {
  const counts = new Int32Array(Math.max(0, y1 - y0))
  for (let row = 0; row < counts.length; row++) {
    let count = 0
    for (let at = (y0 + row) * w + x0, end = at + x1 - x0; at < end; at++) if (gray[at] < dark) count++
    counts[row] = count
  }
  return counts
}

/** The stretches of inked rows; those that lie close together become one. */
export function inkRowRuns(profile: ArrayLike<number>, minInk: number, mergeGap: number): Run[] {
  const runs: Run[] = []
  for (let row = 0; row < profile.length; row++) {
    if (profile[row] < minInk) continue
    const last = runs.at(-1)
    const gap = last ? row - last.bottom - 1 : Infinity
    if (last && gap <= Math.max(0, mergeGap)) last.bottom = row
    else runs.push({ top: row, bottom: row })
  }
  return runs
}

/** The grey level below which a pixel is ink: the one that best parts the dark pixels in the boxes from the light ones. */
export function otsuDarkThreshold(gray: Uint8ClampedArray, w: number, h: number, boxes: readonly PageBox[]): number {
  const levels = new Float64Array(256)
  for (const box of boxes) {
    const { x0, x1, y0, y1 } = pixelRect(box, w, h)
    for (let y = y0; y < y1; y++) for (let at = y * w + x0, end = y * w + x1; at < end; at++) levels[gray[at]]++
  }
  const total = levels.reduce((sum, count) => sum + count, 0)
  const totalSum = levels.reduce((sum, count, level) => sum + count * level, 0)
  let darkCount = 0
  let darkSum = 0
  let best = -1
  let threshold = 150
  for (const [level, count] of levels.entries()) {
    darkCount += count
    darkSum += count * level
    if (darkCount === 0) continue
    const lightCount = total - darkCount
    if (lightCount === 0) break
    const apart = darkSum / darkCount - (totalSum - darkSum) / lightCount
    const value = darkCount * lightCount * apart * apart
    if (value <= best) continue
    best = value
    threshold = clampNumber(level, 90, 200)
  }
  return threshold
}
