import { entryOf } from '#domain/lookup.ts'
import { TAG, unescapeHtml } from '#domain/texts.ts'
import type { QuestionReport, questionReportsApi, ReportVerdict } from '#service/api/questionReportsApi.ts'
import { formatMinuteTime } from '../../shared/times.ts'

export const QUESTION_REPORT_TYPE_LABELS = {
  content: '题干错误',
  answer: '答案错误',
  analysis: '解析错误',
  image: '图片错误',
  other: '其他',
  meaning: '释义错误',
  phonetic: '音标错误',
}

export const ARBITRATION_VERDICT_OPTIONS: Record<ReportVerdict, string> = {
  student_correct: '学生正确(修正评判+分数+题目答案)',
  question_wrong: '题目有误(学生也未答对,仅修题目答案)',
  invalid: '误报(题目无误,不改内容)',
}

export const ARBITRATION_VERDICT_BADGES: Record<ReportVerdict, string> = {
  student_correct: '学生正确 ✓',
  question_wrong: '题目有误',
  invalid: '误报',
}

export const faultLabel = (type: string): string => entryOf(QUESTION_REPORT_TYPE_LABELS, type) ?? type

export const stripTags = (html: string): string => unescapeHtml(html.replace(TAG, ' ')).replace(/\s+/g, ' ').trim()

export const excerpt = (html: string | undefined, length: number, otherwise: string): string =>
  stripTags(html ?? '').slice(0, length) || otherwise

export interface ArbitrationDraft {
  reportId: string
  verdict: ReportVerdict | null
  answer: string
  note: string
}

type Decision = Parameters<typeof questionReportsApi.arbitrate>[1]

/** The decision to send, or why there is none. */
export function readDecision({ verdict, answer, note }: ArbitrationDraft): Decision | string {
  if (!verdict) return '请选择仲裁结论'
  // Without an answer the backend takes the pupil's, which this verdict has just called wrong.
  if (verdict === 'question_wrong' && !answer.trim()) return '结论为「题目有误」时,请填写正确标准答案'
  return { verdict, correctAnswer: answer.trim() || undefined, note: note.trim() || undefined }
}

export function rulingText(arbitration: NonNullable<QuestionReport['arbitration']>): string {
  const { verdict, correctAnswer, scoreCorrectedAttempts: corrected, note, correctedAt } = arbitration
  return [
    entryOf(ARBITRATION_VERDICT_OPTIONS, verdict) ?? verdict,
    correctAnswer && ` · 确认答案:${correctAnswer}`,
    typeof corrected === 'number' ? ` · 修正作答 ${corrected} 条` : '',
    note && ` · 备注:${note}`,
    correctedAt && ` · ${formatMinuteTime(correctedAt)}`,
  ].join('')
}

export const deletionQuestion = ({ questionId, questionContent }: QuestionReport): string =>
  [
    '确认删除这道题?',
    '题目会从题库物理删除(不可恢复),学生端不再出现该题;报错记录会保留留痕。',
    `题号:${questionId}\n题干:${excerpt(questionContent, 60, '(无题干快照)')}`,
  ].join('\n\n')
