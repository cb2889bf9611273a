import { chinaDateKey, DAY_MS, todayKey } from '#domain/dateKeys.ts'
import { addDaysToKey, utcMidnight } from '#domain/periods.ts'
import { badRequest } from './errors.ts'

/** Days in Beijing, both ends included; an end that is left out is open. */
export interface Span {
  from?: string
  to?: string
}

export const today = todayKey
export const now = (): string => new Date().toISOString()

/** Ten years: of a longer time no page asks, and everybody would wait while it is summed up. */
const FARTHEST_DAYS = 3653

/** How many days it is, a request may have said. */
export function dayAgo(days: number): string {
  if (!(Math.abs(days) < FARTHEST_DAYS)) throw badRequest('天数不对')
  return addDaysToKey(today(), -days)
}

/** Whether a request has named a day, which neither "2026-12" nor 31 February is. */
export const isDay = (day: unknown): day is string =>
  typeof day === 'string' &&
  Math.abs(utcMidnight(day) - Date.now()) < FARTHEST_DAYS * DAY_MS &&
  addDaysToKey(day, 0) === day

export function checkedDay(day?: string): string {
  if (!isDay(day)) throw badRequest('日期不对')
  return day
}

export const dayOf = (time: string): string => chinaDateKey(Date.parse(time))

/** The same time as Beijing's clocks show it, for pages that read no more than how it begins. */
export const beijingTime = (time: string): string =>
  new Date(Date.parse(time) + 8 * 3600_000).toISOString().replace('Z', '+08:00')

/** The minute in Beijing. */
export const beijingMinute = (time: string): string => beijingTime(time).slice(0, 16)

/** For what a page shows as it comes. */
export const timeInWords = (time: string): string => beijingMinute(time).replace('T', ' ')

/** A time of that day in Beijing, but never a later one than now. */
export const timeAgo = (days: number, clock = '19:20'): string =>
  new Date(Math.min(Date.now(), Date.parse(`${dayAgo(days)}T${clock}:00+08:00`))).toISOString()

export const onDay = (day = today()): Required<Span> => ({ from: day, to: day })

/** Today is the last of them. */
export const lastDays = (count: number): Required<Span> => ({ from: dayAgo(count - 1), to: today() })

export function daysOf({ from, to }: Required<Span>): string[] {
  const days: string[] = []
  for (let day = from; day <= to; day = addDaysToKey(day, 1)) days.push(day)
  return days
}

export const within = ({ from, to }: Span, day: string): boolean => (!from || day >= from) && (!to || day <= to)

/** When a record came about. */
export interface Dated {
  createdAt: string
  day: string
}

export const dated = (createdAt = now()): Dated => ({ createdAt, day: dayOf(createdAt) })

/** Keeps the list oldest first, in whatever order seeds book their records. */
export function fileByTime<Entry extends Dated>(list: Entry[], entry: Entry): Entry {
  list.splice(list.findLastIndex(({ createdAt }) => createdAt <= entry.createdAt) + 1, 0, entry)
  return entry
}
