import { addMonths, daysInMonth, monthKeyOf } from '#domain/dateKeys.ts'
import { twoDigits } from '#domain/numbers.ts'
import { addDaysToKey, isoWeekKeyOf, type PeriodKind } from '#domain/periods.ts'

/** The same day some periods later or earlier, cut down to the end of a shorter month. */
export function stepAnchor(anchor: string, period: PeriodKind, steps: number): string {
  if (period === 'day') return addDaysToKey(anchor, steps)
  if (period === 'week') return addDaysToKey(anchor, 7 * steps)
  const month = addMonths(monthKeyOf(anchor), period === 'year' ? 12 * steps : steps)
  return `${month}-${twoDigits(Math.min(Number(anchor.slice(8)), daysInMonth(month)))}`
}

export function periodKeyOf(anchor: string, period: PeriodKind): string {
  if (period === 'week') return isoWeekKeyOf(anchor)
  return { day: anchor, month: monthKeyOf(anchor), year: anchor.slice(0, 4) }[period]
}
