/*
 * Turns time strings into short dates and counts of overdue days for the vocabulary views.
 */
import { DAY_MS } from '#domain/dateKeys.ts'
import { formatClock } from '#kit/format.ts'

/** 03/07 */
export const monthDay = (time: string): string =>
  new Date(time).toLocaleDateString('zh-CN', { month: '2-digit', day: '2-digit' })

/** 03/15 14:05 */
export const monthDayClock = (time: string): string => `${monthDay(time)} ${formatClock(time)}`

/**
 * Counts full days: 47 hours late are 1, a time still ahead is 0. An unreadable time gives NaN,
 * which the last || turns into 0.
 */
export const daysOverdue = (time: string, now = Date.now()): number =>
  Math.max(0, Math.floor((now - Date.parse(time)) / DAY_MS)) || 0

export const overdueText = (days: number): string => (days > 0 ? `已超期 ${days} 天` : '今日到期')
