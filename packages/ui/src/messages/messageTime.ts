import { twoDigits } from '#domain/numbers.ts'
import { formatClock } from '#kit/format.ts'

export const DAY_BUCKETS = ['今天', '昨天', '更早'] as const

const DAY_MS = 86_400_000

const midnightOf = (time: string | number): number => new Date(time).setHours(0, 0, 0, 0)

/** By the device's calendar. Rounded, since a day on which the clocks change isn't 24 hours long. */
export function notificationDayBucket(createdAt: string, now = Date.now()): (typeof DAY_BUCKETS)[number] {
  const days = Math.round((midnightOf(now) - midnightOf(createdAt)) / DAY_MS)
  if (days <= 0) return '今天'
  return days === 1 ? '昨天' : '更早'
}

/** The time on a card, and in full for its tooltip; null when it can't be read. */
export function messageTime(createdAt: string, now = Date.now()): { short: string; full: string } | null {
  const clock = formatClock(createdAt)
  if (!clock) return null
  const time = new Date(createdAt)
  const [month, day] = [time.getMonth() + 1, time.getDate()]
  return {
    short: notificationDayBucket(createdAt, now) === '更早' ? `${month}月${day}日 ${clock}` : clock,
    full: `${time.getFullYear()}-${twoDigits(month)}-${twoDigits(day)} ${clock}:${twoDigits(time.getSeconds())}`,
  }
}
