// A pupil's answers in word-form rounds; where each conversion pair stands follows from them.

import { hasHistory } from '#model/family/pupils.ts'
import { CONVERSION_PAIRS, type ConversionPair } from '#seed/wordFamilies.ts'
import { type Dated, dated, now, timeAgo } from '#server/days.ts'
import { dice } from '#server/random.ts'
import { perPupil } from '#server/store.ts'
import { countOf } from '#server/sums.ts'
import { inDays } from './reviews.ts'

export type ErrorKind = 'pos' | 'sibling' | 'spell' | 'foreign'

interface PairAnswer extends Dated {
  sessionId: string
  pairId: string
  isRight: boolean
  /** None for a word that was given up. */
  errorKind?: ErrorKind
  candy: number
}

const PAUSES_IN_DAYS = [1, 2, 4, 7, 15, 60]
const RETIRING_STREAK = 5

/** Days back, and where in the list of pairs the round went on after the first two, which it always began with. */
const PAST_ROUNDS = [
  [40, 2],
  [36, 2],
  [33, 2],
  [3, 6],
  [1, 14],
  [0, 16],
]

function pastAnswers(): PairAnswer[] {
  const { chance, pick } = dice(44)
  return PAST_ROUNDS.flatMap(([daysBack, first]) =>
    [...CONVERSION_PAIRS.slice(0, 2), ...CONVERSION_PAIRS.slice(first, first + 10)].map(({ pairId }, at) => {
      const isRight = at < 2 || chance(0.74)
      const errorKind = isRight ? undefined : pick<ErrorKind>(['pos', 'pos', 'sibling', 'spell', 'spell', 'foreign'])
      const when = dated(daysBack ? timeAgo(daysBack, '21:00') : now())
      return { sessionId: `past-${daysBack}`, pairId, isRight, errorKind, candy: 0, ...when }
    }),
  )
}

export const pairAnswersOf = perPupil('wordformAnswers', 1, (studentId) => (hasHistory(studentId) ? pastAnswers() : []))

export function pairStandingOf(studentId: string, { pairId }: ConversionPair) {
  const answers = pairAnswersOf(studentId).filter((answer) => answer.pairId === pairId)
  // A slip of spelling neither lengthens the pause nor starts it anew.
  const telling = answers.filter(({ errorKind }) => errorKind !== 'spell')
  const streak = telling.length - 1 - telling.findLastIndex(({ isRight }) => !isRight)
  const last = answers.at(-1)
  const isRetired = streak >= RETIRING_STREAK
  const intervalDays = last ? PAUSES_IN_DAYS[Math.min(streak, RETIRING_STREAK)] : 0
  const nextReviewAt = last ? inDays(intervalDays, last.day) : null
  return {
    streak,
    status: isRetired ? 'retired' : undefined,
    reps: answers.length,
    lapses: countOf(answers, ({ isRight }) => !isRight),
    intervalDays,
    nextReviewAt,
    isDue: nextReviewAt !== null && nextReviewAt <= now(),
  }
}
