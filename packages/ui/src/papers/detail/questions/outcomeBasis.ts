import type { ExamPaperKind } from '#domain/examPapers.ts'
import { entryOf } from '#domain/lookup.ts'

const BASIS_LABELS = {
  teacher_mark: '卷面批改痕迹',
  answer_key: '对照参考答案',
  paper_answer: '与卷面参考答案一致',
  answer_match: '与卷面参考答案一致',
  not_attempted: '卷面未作答',
  essay_rubric: '按英语作文标准评分',
  drawing_check: '作图题区域复核',
  user: '人工改判',
}

/** What a verdict rests on. */
export function outcomeBasisLabel(basis: string | null | undefined, kind: ExamPaperKind = 'exam'): string {
  if (basis === 'ai_solve' || basis === 'ai') return kind === 'homework' ? '系统判卷（AI 现解）' : 'AI 判读'
  return entryOf(BASIS_LABELS, basis) ?? '判定依据未知'
}
