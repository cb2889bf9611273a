import type { RewardGrant } from '#api/feedbackApi.ts'
import type { questionReportsApi } from '#api/questionReportsApi.ts'
import { findPupil, pupils } from '#model/family/pupils.ts'
import { judgeAnswer } from '#model/judge/judge.ts'
import { plain } from '#model/judge/wording.ts'
import { type Attempt, attemptsTo, changeAttempt, isWrong } from '#model/practice/attempts.ts'
import { inLedger } from '#model/practice/bankRecords.ts'
import { questionReports, reportsOn, type StoredReport } from '#model/practice/questionReports.ts'
import { correctAnswer, findQuestion, questionSupply, withdrawQuestion } from '#model/practice/questions.ts'
import { questionOfSentence } from '#model/practice/readingPassages.ts'
import { templateOf } from '#model/practice/templates.ts'
import { reportStatsOf } from '#model/practice/templateUse.ts'
import { grantReward, markHandled } from '#model/purse/feedback.ts'
import { contentNodeOf } from '#model/school/contentNodes.ts'
import { tellOfConfirmation } from '#model/work/answers/answering.ts'
import { verdictOf } from '#model/work/answers/verdict.ts'
import { now } from '#server/days.ts'
import { groupsOf } from '#server/sums.ts'
import '#model/history/inboxes.ts'
import { answer } from '#server/answer.ts'
import { badRequest, notFound } from '#server/errors.ts'

const REPORTS = '/admin/question-reports'

function findReport(id: string): StoredReport {
  const report = questionReports().find(({ _id }) => _id === id)
  if (!report) throw notFound('报错记录')
  return report
}

answer<typeof questionReportsApi.list>(`GET ${REPORTS}`, ({ query: { status, templateId } }) =>
  questionReports()
    .filter((report) => (!status || report.status === status) && (!templateId || report.templateId === templateId))
    .map((report) => ({
      ...report,
      studentName: pupils().find(({ _id }) => _id === report.studentId)?.name,
      templateStatus: templateOf(report.templateId)?.status,
    })),
)

answer<typeof questionReportsApi.byTemplate>(`GET ${REPORTS}/by-template`, ({ query }) => {
  const assigned = questionReports().filter(({ templateId }) => templateId)
  const items = groupsOf(assigned, ({ templateId }) => templateId!).map(([templateId]) => {
    const { knowledge_point_id, type, difficulty, status: templateStatus } = templateOf(templateId) ?? {}
    const knowledgePoint = contentNodeOf(knowledge_point_id)?.name
    return { templateId, type, difficulty, templateStatus, knowledgePoint, ...reportStatsOf(templateId)! }
  })
  return {
    items: items.sort((one, other) => other.valid - one.valid).slice(0, Number(query.limit) || 50),
    total: questionReports().length,
    unassigned: questionReports().length - assigned.length,
  }
})

answer<typeof questionReportsApi.markHandled>(`POST ${REPORTS}/:id/handled`, ({ params }) =>
  markHandled(findReport(params.id)),
)

/** Judges the attempt anew with its own answer as the standard. Mastery follows, since it is summed from the verdicts. */
function countAsRight(attempt: Attempt): void {
  const { attemptId, eventId, candyReward, creditCost, newMasteryScore, masteryDelta } = attempt.result
  const question = { ...findQuestion(attempt.questionId), type: 'fill' as const, answer: attempt.submission.answer }
  const verdict = verdictOf({ ...attempt, question, mastery: newMasteryScore - masteryDelta, isConfirmed: true })
  const result = { ...verdict, attemptId, eventId, candyReward, creditCost }
  tellOfConfirmation(changeAttempt(attempt, { result, recovery: undefined }))
}

/** A sentence isn't in the question bank: what is changed or deleted there would change nothing for its readers. */
function requireBankQuestion({ questionId }: { questionId: string }) {
  if (questionOfSentence(questionId)) throw badRequest('这是选文里的句子，请到「精读选文库」里处理')
  return findQuestion(questionId)
}

type Decision = Parameters<typeof questionReportsApi.arbitrate>[1]

answer<typeof questionReportsApi.arbitrate, Decision>(
  `POST ${REPORTS}/:id/arbitrate`,
  { correctAnswer: 'text' },
  ({ params, body, person }) => {
    const report = findReport(params.id)
    const { verdict, note } = body
    if (!['student_correct', 'question_wrong', 'invalid'].includes(verdict)) throw badRequest('请选择仲裁结论')
    if (report.status !== 'open') throw badRequest('这条记录已经处理过了')
    const question = verdict === 'invalid' ? findQuestion(report.questionId) : requireBankQuestion(report)
    const attempts = attemptsTo(report.studentId ?? '', question)
    const own = verdict === 'student_correct' ? report.studentAnswer : undefined
    const confirmed = verdict === 'invalid' ? undefined : body.correctAnswer || own
    if (verdict !== 'invalid' && !confirmed) throw badRequest('没有可以采用的学生答案，请填写正确标准答案')

    if (confirmed) {
      const why = { act: 'field-fix', by: person.name, note: '报错仲裁：更正标准答案' }
      inLedger('answer', why, () => correctAnswer(question, confirmed))
    }
    const wasRight = ({ submission: { answer: given } }: Attempt) =>
      own ? plain(given) === plain(own) : judgeAnswer(findQuestion(question._id), given).score === 1
    const wronged =
      verdict === 'student_correct' ? attempts.filter((each) => isWrong(each) && wasRight(each)) : undefined
    wronged?.forEach(countAsRight)
    const scoreCorrectedAttempts = wronged?.length
    // What was faulty is put right, and what wasn't may come again.
    if (report.studentId) questionSupply(report.studentId).reinstate(question)
    report.status = 'arbitrated'
    report.arbitration = { verdict, note, correctAnswer: confirmed, scoreCorrectedAttempts, correctedAt: now() }
    return report.arbitration
  },
)

answer<typeof questionReportsApi.reward, RewardGrant>(
  `POST ${REPORTS}/:id/reward`,
  { amount: 'number', sugarBeans: 'number' },
  ({ params, body }) => {
    const report = findReport(params.id)
    const { _id: studentId, tenantId } = findPupil(report.studentId ?? '')
    return grantReward(report, body, { tenantId, studentId }, `报错「${(report.description ?? '').slice(0, 30)}」`)
  },
)

answer<typeof questionReportsApi.deleteQuestion>(`POST ${REPORTS}/:id/delete-question`, ({ params, person }) => {
  const report = findReport(params.id)
  const question = requireBankQuestion(report)
  const why = { act: 'pool-disable', by: person.name, note: '报错属实：删除题目' }
  const deleted = inLedger('status', why, () => withdrawQuestion(question))
  const mark = deleted ? { by: person.name, at: now() } : {}
  for (const other of reportsOn(question)) other.questionDeleted ??= mark
  return { deleted }
})
