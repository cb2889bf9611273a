import { CHIP_TONES } from '#kit/controls/Chip.tsx'
import { formatPercent } from '#kit/format.ts'
import type { ReadingSentenceItem } from '#service/api/readingApi.ts'
import type { SessionState } from '../session/sessionState.ts'

export const scoreTone = (score: number) => (score >= 0.8 ? 'ok' : score >= 0.5 ? 'warn' : 'danger')

/** Where a submitted sentence stands, by all that the page has heard of it. */
export function entryOf(
  item: ReadingSentenceItem,
  { results, live, feedback }: Omit<SessionState, 'session' | 'needsRead'>,
) {
  const index = item.sentenceIndex
  const result = results[index]
  const is = (grading: string) => !result && (item.grading === grading || live[index]?.status === grading)
  const isSkipped = is('skipped')
  const isRejected = is('rejected')
  const isGraded = Boolean(result) || is('ready')
  const score = result?.correctnessScore ?? item.correctnessScore

  const grading = isSkipped ? '未计分' : isRejected ? '判分失败' : isGraded ? '判分已完成' : '判分中'
  const unscored = isGraded && !isSkipped && !isRejected ? (item.isCorrect ? '答对' : '已提交') : grading
  return {
    result,
    isSkipped,
    isGraded,
    beans: result?.sentenceReward ?? item.sentenceReward ?? 0,
    status: `已提交 · ${grading} · 分析${feedback[index]?.status === 'ready' ? '已就绪' : '生成中'}`,
    tag:
      typeof score === 'number'
        ? ({ text: `得分 ${formatPercent(score)}`, tone: CHIP_TONES[scoreTone(score)] } as const)
        : ({ text: unscored, tone: item.isCorrect ? 'ok' : 'plain' } as const),
  }
}
