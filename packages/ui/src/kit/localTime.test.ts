/*
 * Checks how relativeDayTime words a time, against a frozen clock.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { relativeDayTime } from './localTime.ts'

// Just after midnight, an evening less than three hours past must already read as yesterday.
beforeEach(() => vi.useFakeTimers({ now: new Date(2026, 2, 23, 0, 30) }))
afterEach(() => vi.useRealTimers())

test.each([
  [new Date(2026, 2, 23, 0, 5), '今天 00:05'],
  [new Date(2026, 2, 25, 9, 0), '今天 09:00'],
  [new Date(2026, 2, 22, 21, 40), '昨天 21:40'],
  [new Date(2026, 2, 18, 23, 59), '5 天前'],
  [new Date(2026, 2, 2, 12, 0), '03-02'],
  ['gestern', ''],
])('%s reads %s', (time, text) => {
  expect(relativeDayTime(time)).toBe(text)
})
