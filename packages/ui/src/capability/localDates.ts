import { twoDigits } from '#domain/numbers.ts'

/** The day on this device's calendar, YYYY-MM-DD. */
export function localDateKey(time: string | number): string {
  const date = new Date(time)
  return `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`
}
