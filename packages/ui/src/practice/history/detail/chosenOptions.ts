import type { AttemptDetail } from '#service/api/attemptsApi.ts'
import { htmlToPlainText } from '../../feedback-tone.tsx'

type Answered = Pick<AttemptDetail, 'answer' | 'answerDispute' | 'question'>

/** A re-checked answer holds over the question's own; it comes as rich text. */
export const expectedAnswerOf = ({ answerDispute, question }: Answered): string =>
  htmlToPlainText(answerDispute?.correctAnswer) || question?.answer?.trim() || ''

/** The letters of the right option and of the pupil's. */
export function chosenOptions(attempt: Answered): { right?: string; mine?: string } {
  const expected = htmlToPlainText(expectedAnswerOf(attempt)).toUpperCase()
  return { right: /[A-D]/.exec(expected)?.[0], mine: attempt.answer.trim().toUpperCase()[0] }
}
