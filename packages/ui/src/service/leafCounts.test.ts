// @vitest-environment jsdom
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { countLeavesPerTwig, storeEnglishTreeLeafCounts, withEnglishTreeLeafCounts } from './leafCounts.ts'

beforeEach(() => {
  vi.useFakeTimers()
})
afterEach(() => {
  vi.useRealTimers()
})

test('counts go along for two hours, cleaned', () => {
  const counts = { t1: 3.7, t2: -1, '': 4, t3: '2' as unknown as number, t4: 'x' as unknown as number }
  storeEnglishTreeLeafCounts(1, counts)
  vi.advanceTimersByTime(7_200_000)
  expect(withEnglishTreeLeafCounts({ a: 1 })).toEqual({ a: 1, englishTreeLeafCounts: { t1: 3, t3: 2 } })
  vi.advanceTimersByTime(1)
  expect(withEnglishTreeLeafCounts({ a: 1 })).toEqual({ a: 1 })
})

test.each([
  'nonsense',
  'null',
  '{"at":"1"}',
  `{"at":${Date.now()},"counts":{"t":-1}}`,
  '{"at":99999999999999,"counts":{"t":1}}',
])('stored %s changes nothing', (text) => {
  sessionStorage.setItem('vellora.english-tree.leafcounts.v1', text)
  expect(withEnglishTreeLeafCounts({ a: 1 })).toEqual({ a: 1 })
})

test('a leaf belongs to the nearest twig at most three levels up', () => {
  const nodes = [
    { id: 'twig', kind: 'twig' },
    { id: 'a', kind: 'branch' },
  ]
  const parents: Record<string, string> = { d: 'c', c: 'b', b: 'a', a: 'twig' }
  const leaves = ['twig', 'b', 'c', 'd', 'lost'].map((leafId) => ({ leafId }))
  expect(countLeavesPerTwig({ nodes, leaves }, (id) => parents[id])).toEqual({ twig: 3 })
  expect(countLeavesPerTwig(null, () => null)).toEqual({})
})
