/*
 * Tests the fitting of boxes to printed lines on a synthetic grey page whose geometry is known
 * exactly, so expected positions can be worked out by hand. Most cases share the page and the two
 * boxes; the last ones test the helpers for inked rows and for the threshold directly.
 */
import { expect, test } from 'vitest'
import { inkRowRuns, otsuDarkThreshold } from './inkRows.ts'
import { snapInkBoxes } from './snapInkBoxes.ts'

const W = 400
const H = 600
/** Paper with ten lines of text: 12 rows high, 24 rows apart, words of 14 dark and 7 blank columns. */
function page(ink = 30): Uint8ClampedArray {
  const gray = new Uint8ClampedArray(W * H).fill(240)
  // Lines start at rows 100, 124 and so on to 316; the last one ends at row 327.
  for (let line = 0; line < 10; line++) {
    for (let y = 100 + 24 * line; y < 112 + 24 * line; y++) {
      for (let x = 50; x < 350; x++) if ((x - 50) % 21 < 14) gray[y * W + x] = ink
    }
  }
  return gray
}
const box = (top: number, height = 20) => ({ left: 10, top, width: 80, height })
/**
 * Rows 90 to 210 and 216 to 336, so each box covers five whole lines.
 */
const boxes = [box(15), box(36)]

test('two paragraphs are fitted to their lines and meet halfway between them', () => {
  const result = snapInkBoxes(page(), W, H, boxes)
  expect(result).toMatchObject({ snapped: [true, true], measured: 2 })
  expect(result.lineHPct).toBeCloseTo(4)
  expect(result.charWPct).toBeCloseTo(2.7)
  const rows = result.boxes.map(({ top, height }) => [(top * H) / 100, ((top + height) * H) / 100])
  // The bands are rows 100–207 and 220–327. One pitch of 24 is added outside, giving 76 and 352;
  // inside, the boxes stop at (207 + 220) / 2 = 213.5.
  expect(rows.flat()).toEqual([76, 213.5, 213.5, 352].map((row) => expect.closeTo(row, 6)))
  // The sides grow by one character, 24 × 0.45 = 10.8 pixels: 40 - 10.8 = 29.2, which is 7.3 % of
  // 400.
  expect(result.boxes[0]).toMatchObject({ left: expect.closeTo(7.3), width: expect.closeTo(85.4) })
})

test('boxes beside each other share the room between them', () => {
  const halves = [
    { left: 12, top: 15, width: 36, height: 20 },
    { left: 50, top: 15, width: 36, height: 20 },
  ]
  // The gap runs from column 192 to 200. Both margins would cross it, so they stop at 196, or 49
  // %.
  const [left, right] = snapInkBoxes(page(), W, H, halves).boxes
  expect(left!.left + left!.width).toBeCloseTo(49)
  expect(right!.left).toBeCloseTo(49)
})

test('pictures stay where they are and tell nothing about the text', () => {
  // The kind is trimmed and lowercased before it is compared, so ' Figure ' counts as a picture.
  const result = snapInkBoxes(page(), W, H, boxes, { kinds: ['text', ' Figure '] })
  expect(result.snapped).toEqual([true, false])
  expect(result.boxes[1]).toBe(boxes[1])
})

test.each([
  ['whose print is too pale', page(100), boxes],
  ['that is blank', new Uint8ClampedArray(W * H).fill(240), boxes],
  ['that is cut short', page().subarray(1), boxes],
  ['whose only box is one row high', page(), [box(17, 0.1)]],
])('on a page %s every box stays as it was', (_, gray, given) => {
  expect(snapInkBoxes(gray, W, H, given)).toMatchObject({ boxes: given, measured: 0 })
})

test('a line that only reaches into the top of a box belongs to the box above', () => {
  // From the last rows of the first line to the end of the third.
  const [only] = snapInkBoxes(page(), W, H, [box((108 / H) * 100, (52 / H) * 100)], { padLines: 0 }).boxes
  // The remnant of the first line is tall enough to count as a run, but its middle lies above the
  // trim line. What remains is rows 124 to 159, 36 in all.
  expect([only!.top, only!.height].map((share) => Math.round((share * H) / 100))).toEqual([124, 36])
})

test.each([
  [
    0,
    [
      [1, 2],
      [5, 5],
    ],
  ],
  [
    1,
    [
      [1, 2],
      [5, 5],
    ],
  ],
  [2, [[1, 5]]],
])('inked rows up to %i apart belong together', (gap, runs) => {
  // Rows 3 and 4 are the only blank ones between the runs, so a gap of 2 joins them and a gap of 1
  // doesn't.
  expect(inkRowRuns([0, 3, 4, 0, 0, 5, 0], 3, gap).map(({ top, bottom }) => [top, bottom])).toEqual(runs)
})

test.each([
  [page(), 90],
  [page(100), 100],
  [new Uint8ClampedArray(W * H).fill(240), 150],
])('ink is darker than the level that parts it from the paper', (gray, level) => {
  // Print of grey 100 gets a level of 100 and is not darker than it, which is why the page that is
  // too pale yields no ink above.
  expect(otsuDarkThreshold(gray, W, H, boxes)).toBe(level)
})
