import { expect, test } from 'vitest'
import { petExpForLevel, petLevelProgress } from './petLevel.ts'

test.each([
  [0, 0],
  [1, 20],
  [10, 200],
  [11, 240],
  [20, 600],
  [50, 3000],
  [99, 10800],
  [100, 11000],
  ['abc', 0],
])('level %s takes %d experience in all', (level, exp) => expect(petExpForLevel(level)).toBe(exp))

test.each([
  [1, 0, { inLevel: 0, need: 20, pct: 0, pending: 0, overflow: 0 }],
  [1, '45', { inLevel: 25, need: 20, pct: 100, pending: 1, overflow: 5 }],
  [10, 230, { inLevel: 30, need: 40, pct: 75, pending: 0 }],
  [5, 95, { inLevel: 0, pct: 0, pending: 0 }],
  [7.9, undefined, { level: 7 }],
  [-3, -10, { level: 0, inLevel: 0 }],
  [0, 240, { pending: 11 }],
  [150, 11500, { level: 100, maxed: true, inLevel: 500, need: 0, pct: 100, pending: 0, overflow: 0 }],
])('level %s with %s experience', (level, exp, expected) =>
  expect(petLevelProgress(level, exp)).toMatchObject(expected),
)
