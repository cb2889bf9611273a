import { expect, test } from 'vitest'
import type { ReviewJudgeResult } from '#service/api/questionReviewApi.ts'
import { cutAtRanges, findKeyPoint, reviewRanges, stripCoverageJson } from './reviewMarks.ts'

const content = '甲车每小时行 60 千米，乙车每小时行 80 千米'
const keyPoints = [{ text: '每小时行', expectation: '' }]
const mark = (judge: Partial<ReviewJudgeResult> | null, startOffset = 0, endOffset = 4) => ({
  selectionText: '甲车',
  startOffset,
  endOffset,
  text: '说明',
  judge: judge && ({ coverage: 'full', guidance: '', ...judge } as ReviewJudgeResult),
  createdAt: '',
})
const spans = (...marks: ReturnType<typeof mark>[]) =>
  reviewRanges(marks, content, keyPoints).map(({ start, end }) => [start, end])

test('ranges come from the verdict, else from its key points, else from the mark itself', () => {
  const markedRanges = [
    { start: 3, end: 6 },
    { start: 5, end: 5 },
    { start: 8, end: 99 },
  ]
  expect(spans(mark({ markedRanges, coveredKeyIndices: [0] }))).toEqual([[3, 6]])
  expect(spans(mark({ markedRanges: [{ start: -1, end: 3 }], coveredKeyIndices: [0] }))).toEqual([
    [2, 6],
    [15, 19],
  ])
  expect(spans(mark({ coveredKeyIndices: [7] }, 2, 9))).toEqual([[2, 9]])
  expect(spans(mark({ coverage: 'none' }), mark(null), mark({}, 5, 5))).toEqual([])
})

test('a formula is highlighted whole', () => {
  const marks = [mark({ markedRanges: [{ start: 3, end: 6 }] })]
  expect(reviewRanges(marks, '当 $x=1$ 时', [])).toMatchObject([{ start: 2, end: 7 }])
})

test('no character of a clause is drawn twice', () => {
  const range = (start: number, end: number) => ({ start, end, label: '', clause: '', note: '' })
  const ranges = [range(0, 4), range(2, 3), range(2, 8), range(2, 8), range(12, 30)]
  const pieces = cutAtRanges({ start: 1, end: 20 }, ranges)
  expect(pieces.map(({ start, end, range }) => [start, end, Boolean(range)])).toEqual([
    [1, 4, true],
    [4, 8, true],
    [8, 12, false],
    [12, 20, true],
  ])
})

test.each([
  ['关键信息', '这里的关键信息是什么', true],
  ['甲乙丙丁戊己庚辛', '丙丁戊己庚辛一二三四五六', true],
  ['甲乙丙丁戊己庚辛壬癸', '甲乙丙丁戊一二三四五六七', false],
  ['甲乙丙', '甲乙一二', false],
  ['，。', '甲乙', false],
])('%s is about %s: %s', (clause, text, expected) => {
  expect(
    Boolean(
      findKeyPoint(clause, [
        { text: '', expectation: '' },
        { text, expectation: '' },
      ]),
    ),
  ).toBe(expected)
})

test('the verdict for machines is hidden at every length', () => {
  const explanation = '你找对了地方。'
  const text = `${explanation}\n{ "coverage": "full"}`
  for (let length = explanation.length; length <= text.length; length += 1) {
    expect(stripCoverageJson(text.slice(0, length)).trimEnd()).toBe(explanation)
  }
  expect(stripCoverageJson('集合 {1, 2} 有两个元素 ')).toBe('集合 {1, 2} 有两个元素 ')
})
