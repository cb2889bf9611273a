import type { questionReportsApi } from '#api/questionReportsApi.ts'
import { bookCredits } from '#model/credits.ts'
import { feedbackPolicy } from '#model/feedback.ts'
import { questionSupply } from '#model/questions.ts'
import { answer } from '#server/answer.ts'

answer<typeof questionReportsApi.report>('POST /questions/:questionId/report', ({ pupil, params: { questionId } }) => {
  const { _id: studentId, tenantId } = pupil
  const duplicate = !questionSupply(studentId).report(questionId)
  const submitCharge = duplicate ? 0 : feedbackPolicy().submitCost
  bookCredits({ tenantId, studentId, questionId, type: 'consume', scene: 'feedback_submit', amount: -submitCharge })
  return { duplicate, submitCharge }
})
