import { entryOf, type Table } from '#domain/lookup.ts'
import type { QuestionType } from '#domain/questionType.ts'
import { formatClock } from '#kit/format.ts'
import type { AttemptCurriculum, ReasoningLevel, ReviewEval } from '#service/api/attemptsApi.ts'
import type { ReviewCoverage } from '#service/api/questionReviewApi.ts'
import { TYPE_LABELS } from '../card/typeLabels.ts'

export const QUESTION_TYPE_LABELS: Table<Exclude<QuestionType, 'match'>, string> = {
  choice: '选择',
  fill: '填空',
  essay: '解答',
}

export const EVIDENCE_STATUS_LABELS: Table<'applied' | 'pending' | 'skipped', string> = {
  applied: '已计分',
  pending: '待追问核实',
  skipped: '练习不计分',
}

export const REVIEW_COVERAGE_LABELS: Table<ReviewCoverage, string> = {
  full: '完全覆盖',
  partial: '部分覆盖',
  none: '未覆盖',
}

export const REASONING_QUALITY_LABELS: Table<ReasoningLevel, string> = {
  clear: '思路清晰',
  partial: '思路部分',
  error: '思路有误',
  unclear: '思路还没说清',
  blank: '未写思路',
}

export const HISTORY_REVIEW_LEVEL_LABELS: Table<ReviewEval['reviewLevel'], string> = {
  excellent: '审题优秀',
  partial: '审题部分',
  weak: '审题薄弱',
  not_reviewed: '未审题',
}

/** A key without a label shows as it is. */
export const labelOf = (labels: Readonly<Partial<Record<string, string>>>, key: string | null | undefined): string =>
  entryOf(labels, key) ?? key ?? ''

/** A type for which the history has no word of its own is named as on the question's card. */
export const questionTypeLabel = (type: string | null | undefined): string =>
  labelOf({ ...TYPE_LABELS, ...QUESTION_TYPE_LABELS }, type)

/** Joins what there is. */
export const joined = (parts: readonly (string | false | 0 | null | undefined)[], between = ' · '): string =>
  parts.filter(Boolean).join(between)

export const OTHER_SUBJECT = '其他'

export const subjectOf = ({ subject }: { subject?: string | null }): string => subject || OTHER_SUBJECT

export const formatTimeOfDay: (time: string | null | undefined) => string = formatClock

export function formatAttemptDuration(seconds: number | null | undefined): string {
  if (!seconds || seconds < 0) return '—'
  if (seconds < 60) return `${seconds}s`
  const rest = Math.floor(seconds % 60)
  return `${Math.floor(seconds / 60)}m${rest ? `${rest}s` : ''}`
}

export const effectiveDurationSeconds = (attempt: { durationSeconds?: number; elapsedSeconds?: number }): number =>
  attempt.durationSeconds ?? attempt.elapsedSeconds ?? 0

/** Curriculum texts carry marks for bold type, which only the lecture shows. */
export const curriculumText = (text: string | null | undefined): string => (text ?? '').replaceAll('**', '').trim()

export const curriculumLabel = ({ shortName, reqId }: AttemptCurriculum): string => curriculumText(shortName) || reqId

export const curriculumSource = ({ domain, stage, topic }: AttemptCurriculum): string | undefined =>
  joined([domain, stage, topic].map(curriculumText), ' / ') || undefined

export function curriculumTooltip(curriculum: AttemptCurriculum): string {
  const source = curriculumSource(curriculum)
  const [direction, element] = [curriculum.direction, curriculum.element].map(curriculumText)
  return joined(
    [
      '课标归属',
      source && `出处:${source}`,
      `条目:${curriculumLabel(curriculum)}`,
      direction && `分支:${direction}`,
      element && `要素:${element}`,
    ],
    '\n',
  )
}
