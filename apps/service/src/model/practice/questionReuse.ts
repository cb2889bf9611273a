import { pricing } from '#model/family/billing.ts'
import { allCreditLines, charge } from '#model/family/credits.ts'
import { attemptsTo } from './attempts.ts'
import { exactly, type Question } from './questions.ts'

/** A question that comes again, since it was never answered perfectly, is charged once for each pupil. */
export function chargeReuse(question: Question, studentId: string): void {
  const questionId = exactly(question)
  const answers = attemptsTo(studentId, question)
  if (!answers.length || answers.some(({ result }) => result.isPerfect)) return
  const scene = 'question_reuse'
  const isBooked = allCreditLines().some(
    (line) => line.scene === scene && line.studentId === studentId && line.questionId === questionId,
  )
  if (!isBooked) charge(studentId, pricing().questionReuseRate, { scene, questionId })
}
