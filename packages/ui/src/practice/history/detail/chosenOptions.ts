import type { AttemptDetail } from '#service/api/attemptsApi.ts'
import { answerLines } from '../../card/matchAnswer.ts'
import { htmlToPlainText } from '../../feedback-tone.tsx'

type Answered = Pick<AttemptDetail, 'answer' | 'answerDispute' | 'question'>

/** An answer to read as on the question's card: connected pairs stand one a line. */
export const readableAnswer = ({ question }: Answered, answer = ''): string =>
  (question ? answerLines(question, answer) : answer).trim()

/** A re-checked answer holds over the question's own; it comes as rich text. */
export const expectedAnswerOf = (attempt: Answered): string =>
  htmlToPlainText(attempt.answerDispute?.correctAnswer) || readableAnswer(attempt, attempt.question?.answer)

/** The letters of the right option and of the pupil's. */
export function chosenOptions(attempt: Answered): { right?: string; mine?: string } {
  const expected = htmlToPlainText(expectedAnswerOf(attempt)).toUpperCase()
  return { right: /[A-D]/.exec(expected)?.[0], mine: attempt.answer.trim().toUpperCase()[0] }
}
