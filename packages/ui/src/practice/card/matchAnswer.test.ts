import { expect, test } from 'vitest'
import {
  answerLines,
  connectPair,
  matchItems,
  parseMatchPairs,
  readMatchPairs,
  scoreMatchAnswer,
  writeMatchPairs,
} from './matchAnswer.ts'

const question = { _id: 'q', content: '', type: 'match' }

test.each([
  ['速度→m/s|质量→kg', '速度 → m/s\n质量 → kg'],
  ['1-B，2-A', '1-B，2-A'],
  [[{ left: '速度', right: 'm/s' }], '速度 → m/s'],
])('the answer %j reads', (answer, lines) => {
  const pairs = [
    { left: '速度', right: 'm/s' },
    { left: '质量', right: 'kg' },
  ]
  expect(answerLines({ ...question, matchPairs: pairs }, answer)).toBe(lines)
})

test('typed pairs', () => {
  expect([...parseMatchPairs('速度->m/s| 质量 → kg |没有箭头|→x|')]).toEqual([
    ['速度', 'm/s'],
    ['质量', 'kg'],
  ])
  expect([...parseMatchPairs('a→1|b→2|a→3')]).toEqual([
    ['a', '3'],
    ['b', '2'],
  ])
})

test('items that hold an arrow or a bar survive the answer text', () => {
  const lefts = ['2H₂ + O₂ → 2H₂O', '|−5|', '2H₂']
  const rights = ['化合 | 放热', '5', 'O₂']
  const pairs = new Map([
    ['2H₂ + O₂ → 2H₂O', '化合 | 放热'],
    ['|−5|', '5'],
    ['2H₂', 'O₂'],
  ])
  const text = writeMatchPairs(lefts, pairs)
  expect(readMatchPairs(text, lefts, rights)).toEqual(pairs)
  expect(scoreMatchAnswer(text, text, { lefts, rights })).toMatchObject({ total: 3, allCorrect: true })
  expect(readMatchPairs('|−5| → 5 | 别的→东西', lefts, rights)).toEqual(
    new Map([
      ['|−5|', '5'],
      ['别的', '东西'],
    ]),
  )
})

test('the items of the board', () => {
  const matchPairs = [
    { left: ' 甲 ', right: '1' },
    { left: '乙', right: '2' },
    { left: '丙', right: '' },
  ]
  expect(matchItems({ ...question, matchPairs, matchLeft: ['x', 'x', ' ', 'y'] })).toEqual({
    lefts: ['x', 'y'],
    rights: ['1', '2'],
  })
  expect(matchItems({ ...question, matchPairs })).toEqual({ lefts: ['甲', '乙'], rights: ['1', '2'] })
  expect(matchItems({ ...question, matchPairs: matchPairs.slice(0, 1) })).toBeNull()
})

test('a right item belongs to one left item', () => {
  expect(connectPair(new Map([['A', 'X']]), 'B', 'X')).toEqual(new Map([['B', 'X']]))
})

test('the score tells hits, wrong pairs and missing ones', () => {
  const standard = '速度→m/s|质量→kg|力→N'
  expect(scoreMatchAnswer('速度→m / s|质量→N', standard)).toEqual({
    applicable: true,
    total: 3,
    hitCount: 1,
    wrongCount: 1,
    missedCount: 1,
    score: 0.333,
    allCorrect: false,
    details: [
      { left: '速度', right: 'm/s', ok: true },
      { left: '质量', right: 'kg', ok: false },
      { left: '力', right: 'N', ok: false },
    ],
  })
  expect(scoreMatchAnswer('速度→m/s', '速度→m/s')).toMatchObject({ applicable: false, total: 0, details: [] })
})
