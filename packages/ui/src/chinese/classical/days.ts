/*
 * Checks, compares and shifts day keys such as 2025-03-02. An ill-formed key becomes an empty
 * string, which the sums pass on as an empty key or zero days.
 */
import { DAY_MS } from '#domain/dateKeys.ts'

export function cleanDateKey(value: unknown): string {
  const key = typeof value === 'string' ? value.trim() : ''
  return /^\d{4}-\d{2}-\d{2}$/.test(key) ? key : ''
}

/**
 * The keys sort as text in date order, and an empty one sorts first, so a valid key wins over an
 * invalid one.
 */
export function laterDateKey(one: string, other: string): string {
  return [one, other].map(cleanDateKey).sort()[1]
}

/**
 * Counting in UTC keeps each day at the same length, free of clock changes.
 */
function midnight(key: string): number {
  const [year, month, day] = key.split('-').map(Number)
  return Date.UTC(year, month - 1, day)
}

export function dateKeyPlusDays(day: string, days: number): string {
  const key = cleanDateKey(day)
  return key && new Date(midnight(key) + Math.trunc(days) * DAY_MS).toISOString().slice(0, 10)
}

export const daysBetween = (from: string, to: string): number =>
  cleanDateKey(from) && cleanDateKey(to) ? Math.round((midnight(to) - midnight(from)) / DAY_MS) : 0
