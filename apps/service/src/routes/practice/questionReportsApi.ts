import type { questionReportsApi } from '#api/questionReportsApi.ts'
import { bookCredits } from '#model/credits.ts'
import { feedbackPolicy } from '#model/feedback.ts'
import { reportQuestion } from '#model/questionReports.ts'
import { findQuestion, questionSupply } from '#model/questions.ts'
import { answer } from '#server/answer.ts'

answer<typeof questionReportsApi.report, { type?: string; description?: string }>(
  'POST /questions/:questionId/report',
  ({ pupil, params: { questionId }, body: { type = 'other', description } }) => {
    const { _id: studentId, tenantId } = pupil
    const duplicate = !questionSupply(studentId).report(questionId)
    const submitCharge = duplicate ? 0 : feedbackPolicy().submitCost
    bookCredits({ tenantId, studentId, questionId, type: 'consume', scene: 'feedback_submit', amount: -submitCharge })
    if (!duplicate) reportQuestion(findQuestion(questionId), { studentId, type, description, submitCharge })
    return { duplicate, submitCharge }
  },
)
