import { DAY_MS, daysInMonth, monthKeyOf } from './dateKeys.ts'
import { twoDigits } from './numbers.ts'

export const PERIOD_KINDS = ['day', 'week', 'month', 'year'] as const

export type PeriodKind = (typeof PERIOD_KINDS)[number]

export const PERIOD_UNIT_LABELS: Readonly<Record<PeriodKind, string>> = {
  day: '日',
  week: '周',
  month: '月',
  year: '年',
}

export const PERIOD_CURRENT_LABELS: Readonly<Record<PeriodKind, string>> = {
  day: '今日',
  week: '本周',
  month: '本月',
  year: '今年',
}

export const PERIOD_COMPARE_LABELS: Readonly<Record<PeriodKind, string>> = {
  day: '较昨日',
  week: '较上周',
  month: '较上月',
  year: '较去年',
}

/** How many periods a trend shows. */
export const PERIOD_HISTORY_COUNTS: Readonly<Record<PeriodKind, number>> = { day: 14, week: 12, month: 12, year: 5 }

export interface PeriodRange {
  from: string
  to: string
}

/** Midnight UTC of a day key: no time zone and no summer time can move the day. */
export const utcMidnight = (dayKey: string) => Date.parse(`${dayKey}T00:00:00Z`)

/** Monday 0 to Sunday 6. */
const weekdayOf = (dayKey: string) => (new Date(utcMidnight(dayKey)).getUTCDay() + 6) % 7

export function addDaysToKey(dayKey: string, days: number): string {
  return new Date(utcMidnight(dayKey) + days * DAY_MS).toISOString().slice(0, 10)
}

/** The ISO week YYYY-Www, which belongs to the year of its Thursday. */
export function isoWeekKeyOf(dayKey: string): string {
  const thursday = addDaysToKey(dayKey, 3 - weekdayOf(dayKey))
  const year = thursday.slice(0, 4)
  const week = Math.floor((utcMidnight(thursday) - utcMidnight(`${year}-01-01`)) / (7 * DAY_MS)) + 1
  return `${year}-W${twoDigits(week)}`
}

/** The first and last day of the period that holds the anchor day; null for an unknown kind of period. */
export function periodRange(kind: string, anchor: string): PeriodRange | null {
  const month = monthKeyOf(anchor)
  const year = anchor.slice(0, 4)
  switch (kind) {
    case 'day':
      return { from: anchor, to: anchor }
    case 'week': {
      const monday = addDaysToKey(anchor, -weekdayOf(anchor))
      return { from: monday, to: addDaysToKey(monday, 6) }
    }
    case 'month':
      return { from: `${month}-01`, to: `${month}-${daysInMonth(month)}` }
    case 'year':
      return { from: `${year}-01-01`, to: `${year}-12-31` }
    default:
      return null
  }
}

/** A period's key as a chart's axis shows it. */
export function periodTickLabel(periodKey: string, kind: PeriodKind): string {
  if (kind === 'day') return periodKey.slice(5)
  const week = kind === 'week' && /^\d{4}-W(\d{2})$/.exec(periodKey)
  return week ? `W${Number(week[1])}` : periodKey
}
