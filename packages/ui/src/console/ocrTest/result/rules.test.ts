/*
 * Checks, on literal input, the plain functions that turn raw OCR output into displayed text: box
 * coordinates, durations, count chips and tab-separated tables. Boxes go through `boxesUnder` and
 * then `boxText`; the other functions are called directly, so nothing is rendered.
 */
import { expect, test } from 'vitest'
import { type BoxReading, boxesUnder, boxText } from './boxes.ts'
import { gradeTable, handwriteTable } from './findings.ts'
import { formatOcrDuration, ocrCountChips } from './labels.ts'

// With xyxy the last two numbers are a corner, so permille 100 to 300 gives width 0.200. Pixels
// divide by the image size: 200 / 800 = 0.250. Overhang is cut off: 900 + 300 permille stops at
// 1000, leaving 0.100. `auto` ignores the raw numbers and prints the block's own bbox uncut.
test.each<[BoxReading, unknown, string | null, number?]>([
  ['permille-xywh', [100, 200, 300, 400], '[0.100, 0.200, 0.300, 0.400]'],
  ['permille-xyxy', [100, 200, 300, 400], '[0.100, 0.200, 0.200, 0.200]'],
  ['pixel-xyxy', [500, 200, 700, 600], '[0.500, 0.250, 0.200, 0.500]'],
  ['pixel-xyxy', [500, 200, 700, 600], null, 0],
  ['permille-xywh', [900, 900, 300, 300], '[0.900, 0.900, 0.100, 0.100]'],
  ['percent-xywh', [-10, -20, 30, 50], '[0.000, 0.000, 0.200, 0.300]'],
  ['permille-xywh', [1200, 100, 50, 50], null],
  ['permille-xywh', [0.1, 0.1, 0.3, 0.4], null],
  ['norm-xyxy', [0.5, 0.1, 0.3, 0.4], null],
  ['norm-xywh', [0.5, 0.1, 0.3, 0.4], '[0.500, 0.100, 0.300, 0.400]'],
  ['norm-xywh', [0.5, 0.1, 0.3], null],
  ['norm-xywh', [0.5, null, 0.3, 0.4], null],
  ['norm-xywh', '0.51', null],
  ['auto', [0.5], '[0.900, 0.000, 0.300, 0.100]'],
])('%s reads %j as %s', (reading, raw, expected, imageWidth = 1000) => {
  const blocks = [{ type: 'title', readingOrder: 1, text: '', bbox: [0.9, 0, 0.3, 0.1], bboxRaw: raw as number[] }]
  const run = { form: 'block', docKind: 'exam', ok: true, model: 'm', imageHeight: 800 } as const
  // A block without a usable box must yield null in its place; if it were dropped, `box` would be
  // undefined and fail `toBe(null)`.
  const [box] = boxesUnder(reading, { ...run, blocks, imageWidth })
  expect(box && boxText(box)).toBe(expected)
})

test('durations', () => {
  expect([undefined, -1, 0, 850.4, 1000, 1234].map(formatOcrDuration).join(' ')).toBe('— — — 850ms 1.0s 1.2s')
})

test('a count of 0 has its chip, but raises no alarm', () => {
  // Null gives no chip while 0 does, and the chips keep a fixed order whatever the order of the
  // keys.
  const chips = ocrCountChips({ headCut: 0, wrong: 2, blank: null, unsure: 1, correct: 0 })
  expect(chips.map(({ text, tone }) => `${text} ${tone}`)).toEqual([
    '对 0 ok',
    '错 2 bad',
    '难辨 1 warn',
    '上文缺 0 plain',
  ])
})

test('a copied row is one line with its own columns, whatever its fields hold', () => {
  const mark = { questionNo: '1', mark: 'tick', markRaw: '✓', outcome: 'correct' }
  const marks = [
    { ...mark, earnedScore: 0, maxScore: 5, note: '重做\n注意\t单位' },
    { ...mark, earnedScore: 3 },
    { ...mark, outcome: 'odd', maxScore: 5 },
  ]
  // The header is sliced off. Tabs and line breaks in a note become spaces, and a maximum without
  // an earned score is not printed.
  expect(gradeTable(marks).split('\n').slice(1)).toEqual([
    '1\t✓\t判对\t0/5\t重做 注意 单位',
    '1\t✓\t判对\t3\t',
    '1\t✓\t无判改\t\t',
  ])
  expect(handwriteTable([{ questionNo: '2', answer: 'x  = 1 \n  y = 2', blank: false, legibility: 'partial' }])).toBe(
    '题号\t作答\t未作答\t字迹\n2\tx  = 1 y = 2\t\t部分难辨',
  )
})
