// The forgetting curve that words and collocations share.
import { addDaysToKey } from '#domain/periods.ts'
import { reviewIntervalFactor } from '#domain/skills.ts'
import { bookStudy } from '#model/family/studyTime.ts'
import { skillBonusOf } from '#model/practice/skills.ts'
import { now, today } from '#server/days.ts'

export interface Reviewed {
  masteryScore: number
  reviewCount: number
  /** Right answers in a row. */
  streak: number
  nextReviewAt: string
  /** What the last card brought, unless the word was reviewed elsewhere since. */
  lastCard?: CardResult
}

interface CardResult {
  delta: number
  masteryScore: number
}

const PAUSES_IN_DAYS = [1, 2, 4, 7, 15, 30]
/** A card tells nothing of the time that it took; to put a meaning into words takes longer than to know it. */
const SECONDS_A_CARD = { known: 8, explained: 30 }

/** A pause of whole days ends as its last day begins: what was missed in the evening is due all of the next day. */
export const inDays = (days: number, from = today()): string =>
  new Date(`${addDaysToKey(from, days)}T00:00:00+08:00`).toISOString()
export const isDue = ({ nextReviewAt }: Reviewed): boolean => nextReviewAt <= now()
export const unreviewed = (): Reviewed => ({ masteryScore: 30, reviewCount: 0, streak: 0, nextReviewAt: now() })

/** The due ones, the longest overdue first. */
export const dueOf = <Entry extends Reviewed>(entries: Entry[]): Entry[] =>
  entries.filter(isDue).sort((one, other) => one.nextReviewAt.localeCompare(other.nextReviewAt))

/** A skill for keeping things in mind stretches the pause. */
const pauseAfter = (studentId: string, streak: number): number =>
  Math.round((PAUSES_IN_DAYS[streak] ?? 60) * reviewIntervalFactor(skillBonusOf(studentId)))

/** Moves score and due time; a wrong answer comes back tomorrow, unless `again` names a time. */
export function review(studentId: string, entry: Reviewed, isCorrect: boolean, again = inDays(1)): CardResult {
  const delta = Math.round(isCorrect ? (100 - entry.masteryScore) * 0.3 : -entry.masteryScore * 0.25)
  entry.nextReviewAt = isCorrect ? inDays(pauseAfter(studentId, entry.streak)) : again
  entry.streak = isCorrect ? entry.streak + 1 : 0
  entry.masteryScore += delta
  entry.reviewCount++
  delete entry.lastCard
  return { delta, masteryScore: entry.masteryScore }
}

/**
 * Books the answer to a card. What isn't due any more was answered already, in another window or by a request whose reply
 * got lost: it is told once more what that brought.
 */
export function onceDue(entry: Reviewed, book: () => CardResult): CardResult {
  if (isDue(entry)) entry.lastCard = book()
  return entry.lastCard ?? { delta: 0, masteryScore: entry.masteryScore }
}

export const bookCard = (
  studentId: string,
  subject: string,
  topic: string,
  kind: keyof typeof SECONDS_A_CARD = 'known',
) => bookStudy(studentId, SECONDS_A_CARD[kind], { subject, topic })
