import { paperDayKey } from '#domain/examPapers.ts'
import { formatClock } from '#kit/format.ts'

type Time = string | number | Date | null | undefined

export { paperDayKey }

/** 3月5日 for a day, 2026年3月 for a month, 2026年 for a year. */
export function dateKeyLabel(key: string): string {
  const [, year, month, day] = /^(\d{4})(?:-(\d\d)(?:-(\d\d))?)?$/.exec(key) ?? []
  if (day) return `${Number(month)}月${Number(day)}日`
  if (month) return `${year}年${Number(month)}月`
  return year ? `${year}年` : key
}

/** 3 月 5 日, in Beijing. */
export function monthDayLabel(time: Time): string {
  const [, month, day] = paperDayKey(time).split('-')
  return day ? `${Number(month)} 月 ${Number(day)} 日` : ''
}

/** On this device's clock; the day stands in front unless it is today. */
export function shortTimeLabel(time: Time): string {
  const clock = formatClock(time)
  const date = new Date(time ?? Number.NaN)
  if (!clock || date.toDateString() === new Date().toDateString()) return clock
  return `${date.getMonth() + 1}/${date.getDate()} ${clock}`
}
