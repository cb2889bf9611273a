// Credits, money and times as the family's account shows them.
import { twoDigits } from '#domain/numbers.ts'
import { formatNumber, formatRatio, roundTo6 } from '#kit/format.ts'

export const formatCredits = (credits: unknown): string => formatNumber(credits, 2)

/** What is no number counts as 0. */
export const formatYuan = (amount: unknown): string => `¥${formatRatio(Number(amount) || 0)}`

/**
 * 100 * 0.145 gives 14.499999999999998 in binary; the inner rounding lifts it to 14.5 first, so
 * the text is 15 and not 14.
 */
export const percentText = (ratio: number): string => String(Math.round(roundTo6(100 * ratio)))

/**
 * Only one trailing zero goes: 1.5 stays 1.5, while 1.001 becomes 1.0.
 */
export const trimAmountText = (value: number): string =>
  Number.isInteger(value) ? String(value) : value.toFixed(2).replace(/0$/, '')

export const localTime = (time: string): string => new Date(time).toLocaleString('zh-CN')

/** Empty once the end is reached, and without one. */
export function formatCountdown(end: string | undefined, now: number): string {
  const left = Date.parse(end ?? '') - now
  // Negated so that NaN, from a missing or unreadable end, leaves here too.
  if (!(left > 0)) return ''
  const seconds = Math.floor(left / 1000)
  const days = Math.floor(seconds / 86_400)
  const clock = [Math.floor(seconds / 3600) % 24, Math.floor(seconds / 60) % 60, seconds % 60].map(twoDigits).join(':')
  return days > 0 ? `${days} 天 ${clock}` : clock
}

export const toHundredths = (value: number): number => Math.round(roundTo6(value * 100)) / 100

/**
 * The total is rounded before the base is taken off: 100 at 0.15 gives 115, so the bonus is 15.
 */
export const promoBonusCredits = (credits: number, rate: number): number =>
  credits > 0 && rate > 0 ? toHundredths(toHundredths(credits * (1 + rate)) - credits) : 0

export const creditsWithPromo = (credits: number, rate: number): number =>
  toHundredths(credits + promoBonusCredits(credits, rate))
