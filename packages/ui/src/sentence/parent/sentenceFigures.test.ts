import { expect, test } from 'vitest'
import type { SentenceStats } from '#service/api/sentenceApi.ts'
import { rateTiles, verdictOf } from './sentenceFigures.ts'

const NOTHING: SentenceStats = { total: 0, scored: 0, pass: 0, passRate: 0, paidTotal: 0, recent: [] }
const run = { steps: 2, stepValue: 2, topStep: 5 }

test.each<[Partial<SentenceStats>, string]>([
  [{}, '— 还没开始|— 还没判过|— 未在跑|— —'],
  [{ total: 10, scored: 2, pass: 6, unjudged: 1, passRate: 2 / 3 }, '20% 偏低 · 多在热身步|67% 6/9 轮|— 未在跑|— —'],
  [
    { total: 10, scored: 3, unjudged: 12, passRate: 1, run: { ...run, status: 'cashed' } },
    '30% 正常|— 还没判过|— 未在跑|— —',
  ],
  [{ run: { ...run, status: 'active' } }, '— 还没开始|— 还没判过|2 步 满 5 步|2 颗 收下前拿不到'],
])('the tiles for %o', (stats, tiles) => {
  expect(rateTiles({ ...NOTHING, ...stats }).map(({ value, hint }) => `${value} ${hint}`)).toEqual(tiles.split('|'))
})

test.each([
  ['unjudged', false, '没判成'],
  ['pass', false, '热身·过'],
  ['fail', false, '热身·没过'],
  ['pass', true, '通过'],
  ['other', true, '没过'],
])('a round that is %s, scored: %s', (verdict, scored, text) => {
  expect(verdictOf({ roundNo: 1, verdict, scored }).text).toBe(text)
})
