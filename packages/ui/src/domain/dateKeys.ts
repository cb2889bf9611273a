// Days and months are named in Beijing time, whatever the device's time zone: YYYY-MM-DD and YYYY-MM.

import { twoDigits } from './numbers.ts'

export const DAY_MS = 86_400_000

const BEIJING_OFFSET_MS = 8 * 3_600_000

export function chinaDateKey(instant: Date | number = Date.now()): string {
  return new Date(Number(instant) + BEIJING_OFFSET_MS).toISOString().slice(0, 10)
}

export function todayKey(): string {
  return chinaDateKey()
}

export function monthKeyOf(dayKey: string): string {
  return dayKey.slice(0, 7)
}

export function addMonths(monthKey: string, months: number): string {
  const [year, month] = yearAndMonth(monthKey)
  const count = 12 * year + month - 1 + months
  const yearOfCount = Math.floor(count / 12)
  return `${yearOfCount}-${twoDigits(count - 12 * yearOfCount + 1)}`
}

export function daysInMonth(monthKey: string): number {
  const [year, month] = yearAndMonth(monthKey)
  return new Date(Date.UTC(year, month, 0)).getUTCDate()
}

/** The cells of a calendar page whose weeks begin on Monday: day keys, and null before the first and after the last. */
export function monthGrid(monthKey: string): (string | null)[] {
  const [year, month] = yearAndMonth(monthKey)
  const before = (new Date(Date.UTC(year, month - 1, 1)).getUTCDay() + 6) % 7
  const days = daysInMonth(monthKey)
  return Array.from({ length: Math.ceil((before + days) / 7) * 7 }, (_, cell) => {
    const day = cell - before + 1
    return day >= 1 && day <= days ? `${monthKey}-${twoDigits(day)}` : null
  })
}

function yearAndMonth(monthKey: string): [year: number, month: number] {
  return [Number(monthKey.slice(0, 4)), Number(monthKey.slice(5, 7))]
}
