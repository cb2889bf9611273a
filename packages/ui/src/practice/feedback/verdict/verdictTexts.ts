import { formatPercent } from '#kit/format.ts'
import type { AttemptResult, ErrorAnalysis, ReasoningLevel } from '#service/api/attemptsApi.ts'
import { type CorrectnessTone, correctnessDetail, correctnessToneClass } from '../../feedback-tone.tsx'
import { SKIPPED_ATTEMPT } from '../../feedbackNavigation.ts'

export const REASONING_LEVEL_TITLES: Record<ReasoningLevel, string> = {
  clear: '思路清晰',
  partial: '思路基本正确',
  error: '思路有误',
  unclear: '思路还没说清',
  blank: '思路不完整',
}

export const SCORE_SOURCE_NOTES: Record<NonNullable<AttemptResult['correctnessScoreSource']>, string> = {
  slot_ratio: '按答对空数的比例给分 —— 由系统逐空复核后计算,不取 AI 自报比例。',
  multi_select: '按选对项数的比例给分 —— 少选得部分分,错选或多选本题不得分。',
  key_points: '按关键点命中率兜底给分(AI 分值缺失时使用)。',
  ai: '分值由 AI 综合题目、参考要点与你的作答判定 —— 命中率仅作审计对照。',
  binary: '本题按整题对错给分(0 或 1)。',
}

export const reasoningTitle = (level: ReasoningLevel): string => REASONING_LEVEL_TITLES[level] ?? level

/** The error cause that counts, of several analyses the first that names one. */
export function errorCauseOf(...analyses: (ErrorAnalysis | null | undefined)[]): string | undefined {
  return analyses.map((analysis) => analysis?.primaryErrorType || analysis?.errorType).find(Boolean)
}

/** What stands under the verdict: how good the reasoning was, or what was right and what went wrong. */
export function verdictSubtitle(result: AttemptResult, tone: CorrectnessTone, errors?: ErrorAnalysis | null): string {
  if (tone === 'unknown') return '本题未记录判定结果'
  const { reasoningLevel, reasoningScore } = result
  if (tone === 'ok') return reasoningLevel ? `${reasoningTitle(reasoningLevel)}(${formatPercent(reasoningScore)})` : ''
  const cause = errorCauseOf(errors, result.errorAnalysis)
  const detail = errors?.detail || result.errorAnalysis?.detail || (cause ? `错因:${cause}` : '错因分析生成中')
  const { correctnessScore, correctnessKeyPoints } = result
  return [correctnessDetail({ tone, correctnessScore, correctnessKeyPoints }), detail].filter(Boolean).join(' —— ')
}

interface StatusBadge {
  text: string
  tone: 'plain' | 'ok' | 'warn' | 'bad'
}

/** How the answer was counted. */
export function statusBadge(result: AttemptResult, tone: CorrectnessTone): StatusBadge {
  const { isPerfect, degraded, evidenceStatus, isFollowedUp, answerDispute } = result
  if (isPerfect) return { text: '完美回答', tone: 'plain' }
  if (degraded) return { text: '规则评分(离线 / AI 降级)', tone: 'warn' }
  if (evidenceStatus === 'pending') return { text: '证据挂起,待追问确认', tone: 'warn' }
  if (evidenceStatus === 'skipped') {
    if (answerDispute?.questionAnswerWrong === true) return { text: '题目答案有误:本题不计分', tone: 'plain' }
    return { text: isFollowedUp ? '追问后仍未确认:本题不计分' : '练习模式:不计入能力树', tone: 'plain' }
  }
  switch (correctnessToneClass(tone)) {
    case 'danger':
      return { text: '本题已按错误扣分', tone: 'bad' }
    case 'warn':
      return { text: '本题已按部分正确计分', tone: 'warn' }
    case 'ok':
      return { text: '本题已计入能力树', tone: 'ok' }
    case 'muted':
      return { text: '本题未记录判定结果', tone: 'plain' }
  }
}

/** What that means for the pupil. */
export function statusNote({ attemptId, evidenceStatus }: AttemptResult, tone: CorrectnessTone): string | null {
  switch (evidenceStatus) {
    case 'applied': {
      const toneClass = correctnessToneClass(tone)
      if (toneClass === 'danger') return '负证据已计入能力树,继续做题时系统会针对薄弱点安排针对性练习。'
      if (toneClass === 'warn') return '已按部分正确计入能力树,继续做题时系统会针对缺的那几步安排练习。'
      return null
    }
    case 'pending':
      return tone === 'ok'
        ? '答案正确但思路不清晰,疑似蒙对 —— 由苏格拉底追问确认后再决定是否计分。'
        : '本题按部分正确记录(不褒不贬),由追问确认后再决定是否计入。'
    case 'skipped':
      // Only the wait was skipped: the request runs to its end, and counts.
      if (attemptId === SKIPPED_ATTEMPT) {
        return 'AI 会在后台继续分析,本题照常计入你的能力数据;结果稍后可以在「答题记录」里看到。'
      }
      return '本题结果不影响你的能力数据。'
    default:
      return null
  }
}

const REVIEW_LEVELS: Record<string, string> = { excellent: '优秀', partial: '部分命中', weak: '偏差' }

/** How well the stem had been read. */
export function reviewFigure({ reviewEval }: AttemptResult): string {
  return reviewEval ? (REVIEW_LEVELS[reviewEval.reviewLevel] ?? '未审题') : '未记录'
}
