import { expect, test } from 'vitest'
import { addMonths, chinaDateKey, daysInMonth, monthGrid } from './dateKeys.ts'

test('a day begins at midnight in Beijing', () => {
  expect(chinaDateKey(new Date('2026-12-31T15:59:59Z'))).toBe('2026-12-31')
  expect(chinaDateKey(Date.parse('2026-12-31T16:00:00Z'))).toBe('2027-01-01')
  expect(() => chinaDateKey(Number.NaN)).toThrow()
})

test.each([
  ['2025-01', -1, '2024-12'],
  ['2025-12', 1, '2026-01'],
  ['2025-01', -13, '2023-12'],
  ['2025-03-31', 11, '2026-02'],
])('%s and %i months', (month, months, expected) => {
  expect(addMonths(month, months)).toBe(expected)
})

test('the calendar page begins on the Monday of the first week', () => {
  expect(daysInMonth('2024-02')).toBe(29)
  const startsOnSunday = monthGrid('2026-03')
  expect(startsOnSunday.slice(0, 7)).toEqual([null, null, null, null, null, null, '2026-03-01'])
  expect(startsOnSunday).toHaveLength(42)
  const fourFullWeeks = monthGrid('2027-02')
  expect([fourFullWeeks.length, fourFullWeeks[0], fourFullWeeks[27]]).toEqual([28, '2027-02-01', '2027-02-28'])
})
