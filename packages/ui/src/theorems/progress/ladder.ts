import { DAY_MS } from '#domain/dateKeys.ts'
import { theoremReviewStep } from '#domain/theorems.ts'
import type { TheoremProgressEntry } from '#service/api/theoremProgressApi.ts'

export type EntryOrNone = TheoremProgressEntry | null | undefined

/** What is no date comes back as it is. */
export function shiftDateKey(dateKey: string, days: number): string {
  const [year, month, day] = dateKey.split('-').map(Number)
  if (!year || !month || !day) return dateKey
  return new Date(Date.UTC(year, month - 1, day) + days * DAY_MS).toISOString().slice(0, 10)
}

export const newTheoremEntry = (today: string): TheoremProgressEntry => ({ steps: [], updatedAt: today, reviews: 0 })

/** The next review counts from today, however late this one was. */
export function advanceTheoremReview(entry: EntryOrNone, today: string): TheoremProgressEntry {
  const base = entry ?? newTheoremEntry(today)
  const { ladder, intervalDays } = theoremReviewStep(base.ladder ?? base.reviews)
  const reviewAt = intervalDays === null ? undefined : shiftDateKey(today, intervalDays)
  return { ...base, reviews: base.reviews + 1, ladder, updatedAt: today, reviewAt }
}

export const isTheoremReviewDue = (entry: EntryOrNone, today: string): boolean =>
  !!entry?.reviewAt && entry.reviewAt <= today

export const passedStepCount = (entry: EntryOrNone, ladderLength: number): number =>
  Math.min(entry?.steps.length ?? 0, ladderLength)

export const isStarted = (entry: EntryOrNone): boolean => Boolean(entry?.steps.length || entry?.mastery)
