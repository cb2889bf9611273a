import { expect, test } from 'vitest'
import type { TheoremProgressEntry } from '#service/api/theoremProgressApi.ts'
import { mergeTheoremProgress, readCloudEntries, readLocalEntries } from './entries.ts'
import { advanceTheoremReview, shiftDateKey } from './ladder.ts'

const entry = (fields: Partial<TheoremProgressEntry> = {}): TheoremProgressEntry => ({
  steps: [],
  updatedAt: '2025-01-31',
  reviews: 0,
  ...fields,
})

test.each([
  ['a later day', { reviews: 5 }, { updatedAt: '2025-02-01' }, true],
  ['more reviews', {}, { reviews: 1 }, true],
  ['less mastery', { mastery: 3 }, {}, true],
  ['more mastery', { mastery: 2 }, { mastery: 3 }, false],
  ['only other steps', { steps: ['guess'] }, { steps: ['guess', 'proof'] }, false],
])('a remote entry with %s', (_name, own, other, wins) => {
  expect(mergeTheoremProgress({ vieta: entry(own) }, { vieta: entry(other) })).toEqual({
    merged: { vieta: entry(wins ? other : own) },
    fromRemote: wins ? ['vieta'] : [],
  })
})

test('the cloud’s entries are read strictly, the device’s leniently', () => {
  const odd = { ...entry(), steps: ['Bad', 'a', 'a', ...'bcdefghijklm', 7], ladder: 9, mastery: 5, reviewAt: '明天' }
  expect(readCloudEntries({ vieta: odd, Vieta: entry(), ceva: entry({ updatedAt: '今天' }) })).toEqual({
    vieta: entry({ steps: [...'abcdefghijk'], ladder: 6 }),
  })
  expect(readLocalEntries({ Vieta: odd, ceva: [] })).toEqual({
    Vieta: { ...odd, steps: odd.steps.slice(0, -1), mastery: undefined },
  })
})

test('of too many cloud entries the oldest is left out', () => {
  const many = Object.fromEntries(Array.from({ length: 400 }, (_, at) => [`t${at}`, entry()]))
  expect(readCloudEntries({ old: entry({ updatedAt: '2024-01-01' }), ...many })).toEqual(many)
})

test.each([
  [null, { reviewAt: '2025-02-11', reviews: 1, ladder: 1 }],
  [entry({ reviews: 1, ladder: 1, reviewAt: '2025-02-01' }), { reviewAt: '2025-02-13', reviews: 2, ladder: 2 }],
  [entry({ reviews: 3 }), { reviewAt: '2025-02-24', reviews: 4, ladder: 4 }],
  [entry({ reviews: 6, ladder: 6, reviewAt: '2025-02-01' }), { reviews: 7, ladder: 6 }],
])('the next review counts from the day of passing (%#)', (before, after) => {
  expect(advanceTheoremReview(before, '2025-02-10')).toEqual(entry({ ...after, updatedAt: '2025-02-10' }))
})

test('what is no date is not shifted', () => expect(shiftDateKey('2025-00-01', 3)).toBe('2025-00-01'))
