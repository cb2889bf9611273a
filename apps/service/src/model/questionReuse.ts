import { attemptsOf } from './attempts.ts'
import { pricing } from './billing.ts'
import { allCreditLines, bookCredits } from './credits.ts'
import { findPupil } from './pupils.ts'
import { exactly, findQuestion, type Question } from './questions.ts'

/** A question that comes again, since it was never answered perfectly, is charged once for each pupil. */
export function chargeReuse(question: Question, studentId: string): void {
  const questionId = exactly(question)
  const answers = attemptsOf(studentId).filter((attempt) => exactly(findQuestion(attempt.questionId)) === questionId)
  if (!answers.length || answers.some(({ result }) => result.isPerfect)) return
  const reuse = { studentId, questionId, scene: 'question_reuse' }
  const isBooked = allCreditLines().some(
    (line) => line.scene === reuse.scene && line.studentId === studentId && line.questionId === questionId,
  )
  const { tenantId } = findPupil(studentId)
  if (!isBooked) bookCredits({ tenantId, ...reuse, type: 'consume', amount: -pricing().questionReuseRate })
}
