import { describe, expect, test } from 'vitest'
import type { PageRect, PaperQuestionRow, QuestionSegment } from '#service/api/examPapersApi.ts'
import { locateStemBlock, ocrPlainText } from './pageText.ts'
import { cleanDisplayText } from './recognitionLabels.ts'
import { baseQuestionNo, figuresOf, matchQuestionSegment } from './segmentMatch.ts'

const segment = (
  questionNo: string,
  ...parts: [pageIndex: number, top: number, bottom: number][]
): QuestionSegment => ({
  id: questionNo,
  questionNo,
  segments: parts.map(([pageIndex, top, bottom]) => ({ pageIndex, box: [0, top, 1000, bottom] })),
})
const band = (y: number, h: number): PageRect => ({ x: 0.1, y, w: 0.5, h })

const ARCHIVE = [
  segment('3、', [0, 0, 250]),
  segment('4', [0, 250, 400]),
  segment('3(1)', [0, 600, 650]),
  segment('3(1).', [0, 650, 700]),
  segment('5', [1, 0, 1000]),
]

test.each<[string, string, PageRect | undefined, object | null]>([
  ['a centre on a shared edge goes to the earlier', '4', band(0.125, 0.25), { index: 0, by: 'position' }],
  ['a centre in no box goes to the largest overlap', '3', band(0.38, 0.28), { index: 2, by: 'position' }],
  ['a box that touches nothing falls back to the number', '4.', band(0.8, 0.1), { index: 1, by: 'questionNo' }],
  ['a box without height finds nothing by itself', '', band(0.1, 0), null],
  ['a sub-question belongs to its section', '3（2）', undefined, { index: 0, by: 'sectionNo' }],
  ['two candidates give nothing, though the section is unique', '3(1)', undefined, null],
  ['a number on another page is no candidate', '5', undefined, null],
])('%s', (_rule, questionNo, bbox, match) => {
  expect(matchQuestionSegment(ARCHIVE, { pageIndex: 0, questionNo, bbox, positionUsable: Boolean(bbox) })).toEqual(
    match,
  )
})

test.each([
  ['(1)', '(1)'],
  ['3)(2) .', '3)'],
  ['3(1)((2)', '3(1)'],
])('the section of %s is %s', (number, section) => expect(baseQuestionNo(number)).toBe(section))

test.each(['(', '.'])('a long run of %s costs no time', (sign) => {
  const begun = performance.now()
  baseQuestionNo(`${sign.repeat(100_000)}x`)
  expect(performance.now() - begun).toBeLessThan(1000)
})

test('figures: one a page, the own box before the segment, and the bare page when nothing can be drawn', () => {
  const q: PaperQuestionRow = { id: 'q', index: 0, pageIndex: 1, outcome: 'wrong', bbox: band(0.1, 0.1) }
  const spread = segment('1', [0, 800, 1000], [0, 0, 100], [1, 0, 500])
  expect(figuresOf(q, spread)).toEqual([
    { pageIndex: 0, kind: 'segment', rect: { x: 0, y: 0.8, w: 1, h: 0.2 } },
    { pageIndex: 1, kind: 'question', rect: q.bbox },
  ])
  const placeholder = { ...q, bbox: { x: 0, y: 0, w: 1, h: 0.2 } }
  expect(figuresOf(placeholder, segment('1', [1, 0, 5]))).toEqual([{ pageIndex: 1, kind: 'question' }])
})

describe.each(['｜', '|'])('page text with the bar %s', (bar) => {
  const page = (...blocks: string[]) =>
    blocks.map((text) => `<|ref|>text<|/ref|><|box|>[[1, 2, 3, 4]]<|/box|>\n`.replaceAll('|', bar) + text).join('\n')
  const STEM = '1. 求等腰三角形的周长'

  test('loses its tags', () => expect(ocrPlainText(page('甲 |x| < 2', '乙'))).toBe('甲 |x| < 2\n\n乙'))

  test.each([
    ['两边长是 3 和 7', `${STEM}\n两边长是 3 和 7`],
    ['2. 下一题', STEM],
  ])('a short block before %s', (next, block) => {
    expect(locateStemBlock(page('标题', STEM, next), '求 等腰三角形的周长')).toBe(block)
  })

  test('a stem of a few characters locates nothing', () => expect(locateStemBlock(page(STEM), '等腰三角形')).toBe(''))
})

test('badly serialised values never show', () => {
  expect([null, ' undefined ', {}, ' B '].map(cleanDisplayText)).toEqual(['', '', '', 'B'])
})
