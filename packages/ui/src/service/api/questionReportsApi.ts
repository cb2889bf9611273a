/*
 * Carries reports about faulty questions from the pupil who files one to the operator who settles
 * it. `report` is addressed by question and the operators' actions by report, so the two kinds of
 * id must not be mixed up. An operator finds a report through `list` or `byTemplate`, then marks
 * it handled, arbitrates, grants a reward or deletes the question. The reward types are shared
 * with `feedbackApi.ts`, so a change there reaches reports as well.
 */
import type { GrantedReward, RewardGrant, RewardGrantResult } from './feedbackApi.ts'
import { get, getList, post } from './http.ts'
import { param, path } from './path.ts'
import { joinQuery, listQuery } from './query.ts'

export type ReportVerdict = 'student_correct' | 'question_wrong' | 'invalid'

export type QuestionReport = {
  _id: string
  targetKind?: 'vocab_card' | (string & {})
  status: 'open' | 'handled' | 'arbitrated'
  createdAt: string
  handledAt?: string
  type: string
  source?: 'auto_flag' | (string & {})
  studentId?: string
  studentName?: string
  questionId: string
  templateId?: string
  templateStatus?: string
  submitCharge?: number
  questionDeleted?: { by?: string; at?: string }
  questionContent?: string
  questionType?: string
  answerSnapshot?: string
  analysisSnapshot?: string
  description?: string
  /**
   * Present only on some reports, so read the verdict through an optional access even when the
   * status says `arbitrated`; the types don't link the two.
   */
  arbitration?: {
    verdict: ReportVerdict
    correctAnswer?: string
    scoreCorrectedAttempts?: number
    note?: string
    correctedAt?: string
  }
  reward?: GrantedReward
}

export type QuestionReportTemplateSummary = {
  templateId: string
  alert: boolean
  knowledgePoint?: string
  type?: string
  difficulty?: number
  templateStatus?: string
  lastReportAt?: string
  total: number
  valid: number
  invalid: number
  open: number
  student: number
  autoFlag: number
  byType: Record<string, number>
}

/**
 * Start of the address for one report, embedded by the actions below: for `r1`, `markHandled`
 * posts to `/admin/question-reports/r1/handled`.
 */
const report = (reportId: string) => path`/admin/question-reports/${reportId}`

export const questionReportsApi = {
  /** Filed by pupils. */
  report: (questionId: string, form: { studentId: string; type: string; description: string }) =>
    post<{ duplicate: boolean; submitCharge?: number }>(path`/questions/${questionId}/report`, form),
  list: ({ status, templateId }: { status?: string; templateId?: string } = {}) =>
    getList<QuestionReport>(path`/admin/question-reports${listQuery({ status, templateId })}`),
  // A `limit` that is missing or 0 leaves the query out altogether; 10 gives
  // `by-template?limit=10`.
  byTemplate: (limit?: number) =>
    get<{ items: QuestionReportTemplateSummary[]; total: number; unassigned: number }>(
      path`/admin/question-reports/by-template${joinQuery(limit && param`limit=${limit}`)}`,
    ),
  markHandled: (reportId: string) => post(path`${report(reportId)}/handled`),
  arbitrate: (reportId: string, decision: { verdict: ReportVerdict; correctAnswer?: string; note?: string }) =>
    post<{ verdict: ReportVerdict; scoreCorrectedAttempts?: number }>(path`${report(reportId)}/arbitrate`, decision),
  reward: (reportId: string, reward: RewardGrant) => post<RewardGrantResult>(path`${report(reportId)}/reward`, reward),
  /** Deletes the question and keeps the report. */
  deleteQuestion: (reportId: string) => post<{ deleted: boolean }>(path`${report(reportId)}/delete-question`),
}
