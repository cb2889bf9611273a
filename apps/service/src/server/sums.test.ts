import { expect, test } from 'vitest'
import { sharesOf, sumOf } from './sums.ts'

test.each<[parts: number[], shares: number[], decimals?: number]>([
  [
    [23, 8, 8], // 59, 21 and 21, each by itself
    [59, 21, 20],
  ],
  [
    [1, 1, 1],
    [34, 33, 33],
  ],
  [
    [0, 5],
    [0, 100],
  ],
  [[1, 5, 1], [14.3, 71.4, 14.3], 1],
])('%j are %j percent of the whole', (parts, shares, decimals) => {
  expect(sharesOf(parts, decimals)).toEqual(shares)
  expect(sumOf(shares, Number)).toBeCloseTo(100)
})

test('nothing has no shares', () => expect(sharesOf([0, 0])).toEqual([0, 0]))
