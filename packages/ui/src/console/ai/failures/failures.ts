import { labelIn } from '#domain/lookup.ts'
import type { QuestionType } from '#domain/questionType.ts'
import type { AiFailureRecord, AiFailureSummary } from '#service/api/aiFailuresApi.ts'
import { AI_FAILURE_CATEGORY_LABELS, AI_FAILURE_KIND_OPTIONS, AI_SCENE_LABELS } from '#service/api/aiLabels.ts'
import { CREDIT_SCENE_LABELS } from '#service/api/creditScenes.ts'

export const FAILURE_PROVIDER_LABELS = {
  deepseek: 'DeepSeek',
  openai_compatible: 'OpenAI 兼容',
  sensenova: '商汤日日新',
}

export const FAILURE_QUESTION_TYPE_LABELS: Record<Exclude<QuestionType, 'match'>, string> = {
  choice: '选择题',
  fill: '填空题',
  essay: '解答题',
}

export function failureKindBadge(code: string) {
  if (['quota_exhausted', 'auth_failed'].includes(code)) return 'bad'
  return ['rate_limited', 'timeout', 'server_error', 'network'].includes(code) ? 'warn' : 'plain'
}

export const failureSourceBadge = (source: string) => (source === 'llm' ? 'warn' : 'plain')

const BUSINESS_CATEGORIES = [
  'content_consistency',
  'independent_solve',
  'essay_review',
  'essay_missing_question',
  'topic_deviation',
]

export const CATEGORY_OPTIONS = [
  { value: '', label: '全部失败类别' },
  ...BUSINESS_CATEGORIES.map((value) => ({ value, label: labelIn(AI_FAILURE_CATEGORY_LABELS, value) })),
  ...AI_FAILURE_KIND_OPTIONS,
]

/** What the shared table lacks is called as in the families' ledger, or named here. */
const SCENE_LABELS = {
  ...CREDIT_SCENE_LABELS,
  homework_tasks: '作业单解析',
  sentence_judge: '句子补全评判',
  ...AI_SCENE_LABELS,
}

export const sceneLabel = (scene: string): string => labelIn(SCENE_LABELS, scene)

/** Every known scene, the one with the most failures first. */
export function sceneOptions(summary: Pick<AiFailureSummary, 'byScene' | 'bySceneRecent'> | null | undefined) {
  const recent = summary?.bySceneRecent ?? {}
  const overall = summary?.byScene ?? {}
  const countOf = (scene: string) => (recent[scene] ?? 0) + (overall[scene] ?? 0)
  return [...new Set([AI_SCENE_LABELS, recent, overall].flatMap(Object.keys))]
    .sort((one, other) => countOf(other) - countOf(one))
    .map((value) => ({ value, label: sceneLabel(value) }))
}

/** A figure of 0 is there. */
export const isGiven = <T>(value: T): value is NonNullable<T> => value !== undefined && value !== null && value !== ''

const written = <T>(value: T, write: (value: NonNullable<T>) => string): string => (isGiven(value) ? write(value) : '')

export const effortText = ({ durationMs, attempt, maxRetries, attempts }: AiFailureRecord): string =>
  written(durationMs, (ms) => `${ms}ms`) +
  (isGiven(attempt)
    ? written(maxRetries, (allowed) => ` · 尝试 ${attempt}/${allowed}`)
    : written(attempts, (count) => ` · 尝试 ${count}`))

export const upstreamText = ({ errorCode, retryAfterSec, rateLimitRemaining }: AiFailureRecord): string =>
  written(errorCode, (code) => `上游 code: ${code}`) +
  written(retryAfterSec, (seconds) => ` · Retry-After: ${seconds}s`) +
  written(rateLimitRemaining, (left) => ` · X-RateLimit-Remaining: ${left}`)

/** The question that the call was about. */
export const contextBadges = (record: AiFailureRecord): [field: string, text: string][] =>
  Object.entries({
    subject: record.subject ?? '',
    kpName: record.kpName ?? '',
    difficulty: written(record.difficulty, (level) => `难度 ${level}`),
    type: written(record.type, (type) => labelIn(FAILURE_QUESTION_TYPE_LABELS, type)),
    phase: record.phase ?? '',
    draftNo: written(record.draftNo, (number) => `候选 ${number}`),
    studentId: written(record.studentId, (id) => `学生 ${String(id).slice(-6)}`),
  }).filter(([, text]) => text)
