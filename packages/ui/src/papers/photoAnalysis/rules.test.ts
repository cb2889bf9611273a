import { expect, test } from 'vitest'
import { block, detailOf, item } from './photoTask.fixture.ts'
import { isAllRightOnPaper, listItemIssues } from './proofreading.ts'
import { figuresOf, itemFocusFrame, keepUnchanged, recognitionOf } from './taskFigures.ts'
import { itemSnippet } from './vocabulary.ts'

const question = block('question')

test.each([
  [[question], ['没识别到作答，这道题没法自动确认']],
  [[question, block('response', { confidence: 0.899 })], ['作答 识别置信度 90%，低于 90%']],
  [[question, block('response', { confidence: 0.9, legible: undefined }), block('correction', { text: '' })], []],
  [
    [block('question', { uncertain: true }), block('response', { text: ' ', legible: false })],
    ['作答 没有识别到文字', '题目 的区块类型待确认'],
  ],
  [
    [
      block('question', { confidence: 0.7 }),
      ...[0.55, undefined].map((confidence) => block('response', { confidence })),
    ],
    ['作答 识别置信度 未知，低于 90%', '作答 识别置信度 55%，低于 90%', '题目 识别置信度 70%，低于 90%'],
  ],
])('issues of item %#, the most serious first', (blocks, texts) => {
  expect(listItemIssues(blocks).map(({ text }) => text)).toEqual(texts)
})

test('all is right on paper only with a tick on every response and no correction', () => {
  const ticked = block('response', { teacherMark: 'right' })
  const items = [[ticked], [question], [ticked, block('response')], [ticked, block('correction')]]
  expect(items.map(isAllRightOnPaper)).toEqual([true, false, false, false])
})

test('the snippet falls back from an emptied question to the response', () => {
  const emptied = block('question', { textFinal: '' })
  expect(itemSnippet([emptied, block('response', { aiFix: { text: ' 改过的字', kind: 'misread' } })], 2)).toBe('改过')
  expect(itemSnippet([emptied])).toBe('(无文字)')
})

test.each([
  [0.5, 0.1, [0.485, 0.13]],
  [0.2, 0.5, [0.16, 0.58]],
  [0.99, 0.01, [0.975, 0.025]],
  [0.999, 0.001, null],
  [0.5, 0, null],
])('the focus frame of a square at %f of side %f', (at, side, wanted) => {
  const frame = itemFocusFrame([{}, { bbox: { x: at, y: at, w: side, h: side } }])
  const [start, length] = wanted?.map((value) => expect.closeTo(value)) ?? []
  expect(frame).toEqual(wanted && { x: start, y: start, w: length, h: length })
})

test('a preliminary outcome counts until a verdict decides', () => {
  const items = [
    item(0, { outcome: 'undecidable', preOutcome: 'correct', textConfirmedBy: 'user' }),
    item(1, { outcome: 'partial', preOutcome: 'correct', textConfirmedBy: 'auto_high_confidence' }),
    item(2),
  ]
  const figures = { total: 5, correct: 1, wrong: 1, undecided: 1, toProofread: 2, progress: 50 }
  expect(figuresOf(detailOf(items, { discardedCount: 2 }))).toMatchObject(figures)
})

test('a recognition is stalled after twelve minutes, unless nobody knows when it began', () => {
  const reading = detailOf([], { status: 'analyzing' })
  const begun = Date.parse(reading.task.createdAt)
  const after = (ms: number, retriedAt?: number) => recognitionOf(reading, retriedAt, begun + ms)
  expect([after(720_000).isStalled, after(720_001).isStalled, after(65_900).elapsed]).toEqual([
    false,
    true,
    '1 分 05 秒',
  ])
  expect(after(800_000, begun + 780_000)).toMatchObject({ isStalled: false, elapsed: '0 分 20 秒' })
  expect(recognitionOf(detailOf([], { status: 'pending', createdAt: '?' })).isStalled).toBe(false)
})

test('a reload keeps the objects of the items that it left alone', () => {
  const before = [item(0), item(1)]
  const [same, judged] = keepUnchanged(before, [item(0), item(1, { outcome: 'wrong' })])
  expect([same === before[0], judged.outcome]).toEqual([true, 'wrong'])
})
