import { formatClock } from '#kit/format.ts'
import { calendarDaysAgo, formatLocalTime } from '#kit/localTime.ts'

export const DAY_BUCKETS = ['今天', '昨天', '更早'] as const

/** By the device's calendar. */
export function notificationDayBucket(createdAt: string, now = Date.now()): (typeof DAY_BUCKETS)[number] {
  const days = calendarDaysAgo(createdAt, now)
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
    full: formatLocalTime(time, 'YYYY-MM-DD HH:mm:ss'),
  }
}
