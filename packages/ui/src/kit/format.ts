import { twoDigits } from '#domain/numbers.ts'
import { isNumber } from '#domain/values.ts'

const NOTHING = '—'

/** Takes the noise of binary fractions off (0.1 + 0.2 is 0.3) and makes −0 a plain 0. */
export function roundTo6(value: number): number {
  return (Math.round(value * 1e6) || 0) / 1e6
}

/** At most `decimals` places; exact ties go away from zero (7.25 → 7.3). What is no number prints a dash. */
export function formatNumber(value: unknown, decimals = 1, trimZeros = true): string {
  if (!isNumber(value)) return NOTHING
  const text = roundTo6(value).toFixed(decimals)
  return trimZeros && text.includes('.') ? text.replace(/\.?0+$/, '') : text
}

/** Scores: one place. */
export const formatOneDecimal = (value: unknown) => formatNumber(value, 1)
export { formatOneDecimal as formatOneDecimalAlt }

/** Ratios and confidences: always two places. */
export const formatRatio = (value: unknown) => formatNumber(value, 2, false)

/** The same for sums of yuan. */
export const formatFixed2 = formatRatio

/** Beans, credits and money. */
export function formatAmount(value: unknown): string {
  const text = formatNumber(value, 2)
  return text === '-0' ? '0' : text
}

/** A change, with a plus sign when it went up. */
export function formatSignedDelta(value: unknown, decimals = 1): string {
  const text = formatNumber(value, decimals)
  return isNumber(value) && roundTo6(value) > 0 ? `+${text}` : text
}

/** 0.123 → "12%". */
export function formatPercent(ratio: unknown): string {
  return isNumber(ratio) ? `${Math.round(roundTo6(ratio * 100)) || 0}%` : NOTHING
}

/** 0.125 → "12.5%". */
export function formatPercentPrecise(ratio: unknown): string {
  return isNumber(ratio) ? `${formatNumber(ratio * 100, 2)}%` : NOTHING
}

export function formatInteger(value: unknown): string {
  return isNumber(value) ? String(Math.round(roundTo6(value)) || 0) : NOTHING
}

/** 12345 → "12,345". */
export const grouped = (count = 0): string => count.toLocaleString('zh-CN')

export const formatMegabytes = (bytes: number): string => (bytes / 1024 / 1024).toFixed(1)

/** Seconds as "1h02min" or "2min". */
export function formatDuration(seconds: unknown): string {
  const total = isNumber(seconds) && seconds > 0 ? Math.round(seconds) : 0
  const hours = Math.floor(total / 3600)
  const minutes = Math.floor((total % 3600) / 60)
  return hours > 0 ? `${hours}h${twoDigits(minutes)}min` : `${minutes}min`
}

/** "HH:MM" on this device's clock; nothing for a time that is missing or can't be read. */
export function formatClock(time: string | number | Date | null | undefined): string {
  const date = new Date(time || Number.NaN)
  return Number.isNaN(date.getTime()) ? '' : `${twoDigits(date.getHours())}:${twoDigits(date.getMinutes())}`
}
