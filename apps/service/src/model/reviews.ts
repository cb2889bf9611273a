// The forgetting curve that words and collocations share.
import { now } from './days.ts'
import { bookStudy } from './studyTime.ts'

export interface Reviewed {
  masteryScore: number
  reviewCount: number
  /** Right answers in a row. */
  streak: number
  nextReviewAt: string
}

export const DAY_MS = 86_400_000
const PAUSES_IN_DAYS = [1, 2, 4, 7, 15, 30]
/** A card tells nothing of the time that it took. */
const SECONDS_A_CARD = 8

export const fromNow = (ms: number): string => new Date(Date.now() + ms).toISOString()
export const isDue = ({ nextReviewAt }: Reviewed): boolean => nextReviewAt <= now()
export const unreviewed = (): Reviewed => ({ masteryScore: 30, reviewCount: 0, streak: 0, nextReviewAt: now() })

/** The due ones, the longest overdue first. */
export const dueOf = <Entry extends Reviewed>(entries: Entry[]): Entry[] =>
  entries.filter(isDue).sort((one, other) => one.nextReviewAt.localeCompare(other.nextReviewAt))

/** Moves score and due time; a wrong answer comes back after `againInMs`. */
export function review(entry: Reviewed, isCorrect: boolean, againInMs: number) {
  const delta = Math.round(isCorrect ? (100 - entry.masteryScore) * 0.3 : -entry.masteryScore * 0.25)
  entry.nextReviewAt = fromNow(isCorrect ? (PAUSES_IN_DAYS[entry.streak] ?? 60) * DAY_MS : againInMs)
  entry.streak = isCorrect ? entry.streak + 1 : 0
  entry.masteryScore += delta
  entry.reviewCount++
  return { delta, masteryScore: entry.masteryScore }
}

export const bookCards = (studentId: string, count: number, topic: string): void =>
  bookStudy(studentId, count * SECONDS_A_CARD, { subject: '英语', topic })
