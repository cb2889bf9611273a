import { expect, test } from 'vitest'
import {
  formatAmount,
  formatClock,
  formatDuration,
  formatInteger,
  formatNumber,
  formatOneDecimal,
  formatPercent,
  formatPercentPrecise,
  formatRatio,
  formatSignedDelta,
} from './format.ts'

test.each([
  [formatNumber, 2.5, '2.5'],
  [formatNumber, 10, '10'],
  [formatNumber, 0.1 + 0.2, '0.3'],
  [formatNumber, '3', '—'],
  [formatNumber, Number.POSITIVE_INFINITY, '—'],
  [formatOneDecimal, 7.25, '7.3'],
  [formatOneDecimal, 0.35, '0.3'],
  [formatOneDecimal, -0.04, '-0'],
  [formatOneDecimal, -0.0000001, '0'],
  [formatRatio, 0.1 + 0.2, '0.30'],
  [formatRatio, 1, '1.00'],
  [formatAmount, 12.3, '12.3'],
  [formatAmount, 100, '100'],
  [formatAmount, -0.004, '0'],
  [formatSignedDelta, 0.5, '+0.5'],
  [formatSignedDelta, -1.25, '-1.3'],
  [formatSignedDelta, 0, '0'],
  [formatSignedDelta, 0.00001, '+0'],
  [formatPercent, 0.123, '12%'],
  [formatPercent, 0.145, '15%'],
  [formatPercent, Number.NaN, '—'],
  [formatPercentPrecise, 0.125, '12.5%'],
  [formatPercentPrecise, 0.5, '50%'],
  [formatInteger, 2.5, '3'],
  [formatInteger, -2.5, '-2'],
  [formatInteger, -0.4, '0'],
  [formatDuration, 3725, '1h02min'],
  [formatDuration, 3599.6, '1h00min'],
  [formatDuration, 59, '0min'],
  [formatDuration, -5, '0min'],
  [formatDuration, '60', '0min'],
] as [(value: unknown) => string, unknown, string][])('%o of %o is %s', (format, value, text) => {
  expect(format(value)).toBe(text)
})

test('a clock time is the device’s own, and empty when there is none', () => {
  expect(formatClock(new Date(2025, 2, 1, 7, 5))).toBe('07:05')
  expect([formatClock(null), formatClock(''), formatClock('bald')]).toEqual(['', '', ''])
})
