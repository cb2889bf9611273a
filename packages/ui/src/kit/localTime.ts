// Times on this device's clock and calendar. Days in Beijing time are in domain/dateKeys.ts.

import { DAY_MS } from '#domain/dateKeys.ts'
import { twoDigits } from '#domain/numbers.ts'
import { formatClock } from './format.ts'

export type Time = string | number | Date | null | undefined

export interface Fallbacks {
  /** For no time at all; empty when left out. */
  missing?: string
  /** For what is no time; the value itself when left out. */
  unreadable?: string
}

export function writeTime(
  time: Time,
  write: (date: Date) => string,
  { missing = '', unreadable }: Fallbacks = {},
): string {
  if (!time) return missing
  const date = new Date(time)
  return Number.isNaN(date.getTime()) ? (unreadable ?? String(time)) : write(date)
}

/** By a pattern of YYYY, MM, DD, HH, mm and ss. */
export const formatLocalTime = (time: Time, pattern: string, fallbacks?: Fallbacks): string =>
  writeTime(
    time,
    (date) =>
      pattern
        .replace('YYYY', String(date.getFullYear()))
        .replace('MM', twoDigits(date.getMonth() + 1))
        .replace('DD', twoDigits(date.getDate()))
        .replace('HH', twoDigits(date.getHours()))
        .replace('mm', twoDigits(date.getMinutes()))
        .replace('ss', twoDigits(date.getSeconds())),
    fallbacks,
  )

export function localDateKey(time: string | number | Date): string {
  const date = new Date(time)
  return `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`
}

const midnightOf = (time: string | number | Date) => new Date(time).setHours(0, 0, 0, 0)

/** 0 for today, 1 for yesterday. Rounded, since a day on which the clocks change is an hour shorter or longer. */
export const calendarDaysAgo = (time: string | number | Date, now = Date.now()): number =>
  Math.round((midnightOf(now) - midnightOf(time)) / DAY_MS)

/** How long ago something happened: "今天 09:05", "昨天 21:40", "5 天前", "03-02". */
export function relativeDayTime(time: string | number | Date, now = Date.now()): string {
  const days = calendarDaysAgo(time, now)
  if (Number.isNaN(days)) return ''
  if (days <= 0) return `今天 ${formatClock(time)}`
  if (days === 1) return `昨天 ${formatClock(time)}`
  return days < 7 ? `${days} 天前` : localDateKey(time).slice(5)
}
