import { formatNumber, grouped } from '#kit/format.ts'
import type { EstimateSnapshot, VocabularyReport } from '#service/api/vocabularyApi.ts'
import { daysOverdue, monthDay } from '../dates.ts'

export const finePercent = (share = 0): string => `${formatNumber(share * 100, 1, false)}%`

/** The report with its lists made sure of, and the sums that both pages show. */
export function figuresOf(report: VocabularyReport) {
  const { overall } = report
  const levels = report.levels ?? []
  const atRiskWords = report.atRiskWords ?? []
  const mastered = levels.reduce((sum, { masteredCount }) => sum + masteredCount, 0)
  const measured = overall.measuredCount
  return {
    overall,
    levels,
    weakWords: report.weakWords ?? [],
    atRiskWords,
    mastered,
    measured,
    unmastered: Math.max(0, measured - mastered),
    unmeasured: Math.max(0, overall.N - measured),
    mostOverdue: Math.max(0, ...atRiskWords.map(({ nextReviewAt }) => daysOverdue(nextReviewAt))),
    estimatedAt: levels
      .flatMap(({ estimate }) => estimate?.updatedAt ?? [])
      .sort()
      .at(-1),
  }
}

export type Figures = ReturnType<typeof figuresOf>

const NO_EVIDENCE = '还没有足够的掌握证据。完成一轮英语练习后,这里会给出 95% 置信区间与各学段分档分布。'

const evidenceText = ({ measured, mastered }: Figures) =>
  `已积累 ${measured} 词作答证据,其中 ${mastered} 词达到掌握(≥70)。`

export function pupilConclusion(figures: Figures): string {
  const { everSeenCount, everSeenProportion } = figures.overall
  if (figures.measured > 0) return `${evidenceText(figures)}继续练习可以覆盖更多词。`
  if (!everSeenCount) return NO_EVIDENCE
  return `还没有作答掌握证据。目前已接触 ${everSeenCount} 个词,占词库 ${finePercent(everSeenProportion)} —— 这算「碰过」,掌握度要等做题与复习后才有数。`
}

export const parentConclusion = (figures: Figures): string =>
  figures.measured > 0 ? `${evidenceText(figures)}继续完成英语练习,可覆盖更多词汇。` : NO_EVIDENCE

export interface EmptyText {
  title: string
  description: string
}

export function noWeakWordsText({ measured, overall: { unassessedSeenCount } }: Figures): EmptyText {
  if (measured > 0) return { title: '暂无薄弱词', description: `已测得的 ${grouped(measured)} 个词都在薄弱线以上。` }
  if (!unassessedSeenCount) return { title: '暂无薄弱词', description: '还没有任何评估数据,做一轮练习后开始统计。' }
  return {
    title: '还没有可判定的薄弱词',
    description: `还有 ${grouped(unassessedSeenCount)} 个词只是碰见过(题干/语料顺带命中),没做过题 ⇒ 不参与薄弱判定。`,
  }
}

export function noDueWordsText({ overall: { scheduledReviewCount, nextDueAt } }: Figures): EmptyText {
  const earliest = nextDueAt ? `,最早 ${monthDay(nextDueAt)} 到期` : ''
  return {
    title: '暂无到期复习',
    description: scheduledReviewCount
      ? `${grouped(scheduledReviewCount)} 个词已排进复习${earliest},到期后出现在这里。`
      : '当前没有需要复习的单词;做题与复习都会自动排期。',
  }
}

export interface TrendPoint {
  at: string
  Nhat: number
}

/** The snapshots that have a time, oldest first. */
export const trendOf = (snapshots: EstimateSnapshot[] | null): TrendPoint[] =>
  (snapshots ?? [])
    .map(({ at, createdAt, Nhat }) => ({ at: at ?? createdAt ?? '', Nhat }))
    .filter(({ at }) => at)
    .sort((one, other) => Date.parse(one.at) - Date.parse(other.at))

export const TREND_WIDTH = 100
export const TREND_HEIGHT = 34

export function trendPlaces(trend: TrendPoint[], librarySize: number): { x: number; y: number }[] {
  const top = Math.max(1, librarySize, ...trend.map(({ Nhat }) => Nhat))
  return trend.map(({ Nhat }, index) => ({
    x: trend.length > 1 ? (index * TREND_WIDTH) / (trend.length - 1) : TREND_WIDTH / 2,
    y: TREND_HEIGHT - (Nhat / top) * TREND_HEIGHT,
  }))
}
