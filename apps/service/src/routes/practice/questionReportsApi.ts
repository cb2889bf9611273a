import type { questionReportsApi } from '#api/questionReportsApi.ts'
import { chargeSubmission } from '#model/feedback.ts'
import { hasOpenReport, reportQuestion } from '#model/questionReports.ts'
import { findQuestion, questionSupply } from '#model/questions.ts'
import { answer } from '#server/answer.ts'

answer<typeof questionReportsApi.report, { type?: string; description?: string }>(
  'POST /questions/:questionId/report',
  ({ pupil, params: { questionId }, body: { type = 'other', description } }) => {
    const { _id: studentId, tenantId } = pupil
    const question = findQuestion(questionId)
    const duplicate = hasOpenReport(studentId, question)
    const submitCharge = duplicate ? 0 : chargeSubmission({ tenantId, studentId }, questionId)
    if (!duplicate) reportQuestion(question, { studentId, type, description, submitCharge })
    questionSupply(studentId).report(questionId)
    return { duplicate, submitCharge }
  },
)
