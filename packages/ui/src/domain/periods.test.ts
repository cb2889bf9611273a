import { expect, test } from 'vitest'
import { addDaysToKey, isoWeekKeyOf, periodRange, periodTickLabel } from './periods.ts'

test.each([
  ['day', '2026-07-15', '2026-07-15', '2026-07-15'],
  ['week', '2026-01-01', '2025-12-29', '2026-01-04'],
  ['week', '2027-01-01', '2026-12-28', '2027-01-03'],
  ['week', '2024-12-30', '2024-12-30', '2025-01-05'],
  ['month', '2024-02-10', '2024-02-01', '2024-02-29'],
  ['year', '2026-07-15', '2026-01-01', '2026-12-31'],
])('the %s of %s', (kind, anchor, from, to) => {
  expect(periodRange(kind, anchor)).toEqual({ from, to })
})

test('an unknown kind of period has no range', () => {
  expect(periodRange('quarter', '2026-07-15')).toBeNull()
})

test('a week belongs to the year of its Thursday', () => {
  expect(isoWeekKeyOf('2027-01-03')).toBe('2026-W53')
  expect(isoWeekKeyOf('2024-12-30')).toBe('2025-W01')
  expect(addDaysToKey('2026-03-01', -1)).toBe('2026-02-28')
})

test('ticks are short', () => {
  expect(periodTickLabel('2026-07-05', 'day')).toBe('07-05')
  expect(periodTickLabel('2026-W05', 'week')).toBe('W5')
  expect(periodTickLabel('2026-07', 'month')).toBe('2026-07')
})
