/*
 * Pins how percentages, amounts and promo credits are rounded and how remaining time is written,
 * mostly at values where binary fractions or the borders between units matter.
 */
import { expect, test } from 'vitest'
import { creditsWithPromo, formatCountdown, percentText, trimAmountText } from './amounts.ts'
import { formatTimeLeft } from './payment/timeLeft.ts'

test('amounts are rounded as a parent would', () => {
  expect([0.125, 0.145, 0.2].map(percentText)).toEqual(['13', '15', '20'])
  expect([2, 1.5, 1.125, 1.001].map(trimAmountText)).toEqual(['2', '1.5', '1.13', '1.0'])
  expect([0.15, 0, -1].map((rate) => creditsWithPromo(100, rate))).toEqual([115, 100, 100])
})

test('countdowns', () => {
  const end = '2026-11-02T02:00:00Z'
  // 61,900 ms reads as 1 minute and 1 second, since part seconds are dropped.
  expect([26 * 3_600_000, 61_900, 0].map((left) => formatCountdown(end, Date.parse(end) - left))).toEqual([
    '1 天 02:00:00',
    '00:01:01',
    '',
  ])
  expect(formatCountdown('soon', 0)).toBe('')
  expect([3_599_999, 3_600_000].map(formatTimeLeft)).toEqual(['59:59', '1:00:00'])
})
