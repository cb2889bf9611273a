// All that a pupil has answered: questions, and sentences of passages, which are judged and paid in their own way.

import { type Dated, dated, type Span, within } from '#server/days.ts'
import { type Answer, attemptsOf } from './attempts.ts'
import { requirePassage, sentenceId } from './readingPassages.ts'
import { RIGHT_SENTENCE, readingsOf, type SentenceAnswer } from './readings.ts'

export interface ReadSentence extends Answer {
  passageId: string
  given: SentenceAnswer
}

/** The sentences that were answered; what was skipped is no answer. */
export const readSentencesOf = (studentId: string, span: Span = {}, only?: string): ReadSentence[] =>
  Object.entries(readingsOf(studentId)).flatMap(([passageId, { answers }]) => {
    const { subject, title } = requirePassage(passageId)
    return answers.flatMap((given) => {
      const { sentenceIndex, seconds = 0, at, outcome } = given
      const when: Dated = dated(at)
      if (!outcome.result || !within(span, when.day) || (only && only !== subject)) return []
      const { correctnessScore } = outcome.result
      const isCorrect = correctnessScore >= RIGHT_SENTENCE
      return {
        id: sentenceId(passageId, sentenceIndex),
        passageId,
        given,
        subject,
        reqId: passageId,
        topic: `逐句精读《${title}》`,
        seconds,
        ...when,
        submission: {},
        result: { isCorrect, isPerfect: false, correctnessScore, masteryDelta: 0, newMasteryScore: 0 },
      }
    })
  })

/** Oldest first. */
export const answersOf = (studentId: string, span?: Span, subject?: string): Answer[] =>
  [...attemptsOf(studentId, span, subject), ...readSentencesOf(studentId, span, subject)].sort((one, other) =>
    one.createdAt.localeCompare(other.createdAt),
  )

const listeners: ((studentId: string) => void)[] = []

/** Hears of every answer that is given from now on, be it to a question or to a sentence. */
export function afterAnswer(listener: (typeof listeners)[number]): void {
  listeners.push(listener)
}

/** For what has booked one. */
export function tellOfAnswer(studentId: string): void {
  for (const listener of listeners) listener(studentId)
}
