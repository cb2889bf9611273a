// What has become of the templates: their questions, the answers to these, and the reports against them.
import type { TemplateRecord, TemplateReportStats } from '#api/templatesAdminApi.ts'
import { TEMPLATE_REPORT_ALERT_THRESHOLD } from '#domain/limits.ts'
import { causeOf } from '#model/judge/causes.ts'
import { contentNodeOf } from '#model/school/contentNodes.ts'
import { countOf, countsBy, groupsOf } from '#server/sums.ts'
import { allAttempts, tally } from './attempts.ts'
import { questionReports } from './questionReports.ts'
import { allQuestions, findQuestion, type Question } from './questions.ts'
import { allTemplates, changeTemplate, type Template } from './templates.ts'

const codeOf = ({ templateInfo }: Question) => templateInfo?.template_id

/** A question that is asked again under another id counts once. */
export const questionsOfTemplate = ({ template_id }: Template): Question[] =>
  groupsOf(
    allQuestions().filter((question) => codeOf(question) === template_id),
    ({ _id, fingerprint }) => fingerprint ?? _id,
  ).map(([, [first]]) => first)

/** Nothing for a template that nobody has reported. */
export function reportStatsOf(code: string): Required<TemplateReportStats> | undefined {
  const reports = questionReports().filter(({ templateId }) => templateId === code)
  if (reports.length === 0) return
  const total = reports.length
  const autoFlag = countOf(reports, ({ source }) => source === 'auto_flag')
  const invalid = countOf(reports, ({ arbitration }) => arbitration?.verdict === 'invalid')
  return {
    total,
    autoFlag,
    invalid,
    student: total - autoFlag,
    valid: total - invalid,
    open: countOf(reports, ({ status }) => status === 'open'),
    alert: total - invalid >= TEMPLATE_REPORT_ALERT_THRESHOLD,
    byType: countsBy(reports, ({ type }) => type),
    lastReportAt: reports[0].createdAt,
  }
}

export function recordsOf(templates: Template[]): (Template & TemplateRecord)[] {
  const answers = new Map(groupsOf(allAttempts(), ({ questionId }) => codeOf(findQuestion(questionId))))
  return templates.map((template) => {
    const point = contentNodeOf(template.knowledge_point_id)
    const questions = questionsOfTemplate(template)
    const attempts = answers.get(template.template_id)
    return {
      ...template,
      knowledge_point: point?.name ?? '',
      stage: point?.stage,
      questionCount: { total: questions.length, realExam: countOf(questions, ({ intake }) => intake?.isRealExam) },
      reportStats: reportStatsOf(template.template_id),
      stats: attempts && {
        attempt_count: attempts.length,
        accuracy: tally(attempts).correctRate ?? 0,
        error_distribution: countsBy(attempts, causeOf),
      },
    }
  })
}

export const recordOf = (template: Template) => recordsOf([template])[0]

/** A template that questions refer to is only taken offline. */
export function retire(template: Template): 'deleted' | 'offline' {
  if (questionsOfTemplate(template).length > 0) {
    changeTemplate(template, { status: 'offline' })
    return 'offline'
  }
  allTemplates().splice(allTemplates().indexOf(template), 1)
  return 'deleted'
}
