import type { questionReportsApi } from '#api/questionReportsApi.ts'
import { hasOpenReport, reportQuestion } from '#model/practice/questionReports.ts'
import { findQuestion, questionSupply } from '#model/practice/questions.ts'
import { chargeSubmission } from '#model/purse/feedback.ts'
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
