/*
 * Turns an end date into the milliseconds left, and milliseconds into clock text.
 */
import { twoDigits } from '#domain/numbers.ts'
import { useNowUntil } from '../useNowUntil.ts'

/** In milliseconds, never below 0; null without a valid date. */
export function useTimeLeft(end: string | undefined): number | null {
  const left = Date.parse(end ?? '') - useNowUntil(end)
  return Number.isNaN(left) ? null : Math.max(0, left)
}

export function formatTimeLeft(ms: number): string {
  const seconds = Math.floor(ms / 1000)
  const clock = `${twoDigits(Math.floor(seconds / 60) % 60)}:${twoDigits(seconds % 60)}`
  // The hour appears from 3600 seconds on: 3,599,999 ms is floored to 3599 seconds and has none.
  return seconds >= 3600 ? `${Math.floor(seconds / 3600)}:${clock}` : clock
}
