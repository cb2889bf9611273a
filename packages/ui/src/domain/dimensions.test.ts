import { expect, test } from 'vitest'
import { levelTone, scoreLevel } from './dimensions.ts'

test.each([
  [85, 'excellent'],
  [84.9, 'good'],
  [70, 'good'],
  [60, 'pass'],
  [59.99, 'needs_improvement'],
  [Number.NaN, 'needs_improvement'],
])('a score of %d', (score, level) => {
  expect(scoreLevel(score)).toBe(level)
})

test('four tones repeat from level 5', () => {
  expect(levelTone(4)).toEqual({ tone: 'k-4', edge: false })
  expect(levelTone(5)).toEqual({ tone: 'k-1', edge: true })
  expect([levelTone(0), levelTone(undefined), levelTone(Number.NaN)]).toEqual([null, null, null])
})
