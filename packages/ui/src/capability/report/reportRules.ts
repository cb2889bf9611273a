import { chinaDateKey, DAY_MS } from '#domain/dateKeys.ts'
import { clamp } from '#domain/numbers.ts'
import { formatNumber } from '#kit/format.ts'
import type { AttemptAttribution, ReportSummary } from '#service/api/reportsApi.ts'

export const MINUTES_PER_QUESTION = 3
export const UNAVAILABLE_TEXT = '暂不可用,请稍后重试。'

export interface Range {
  from: string
  to: string
}

export const beijingDateKeyDaysAgo = (days: number): string => chinaDateKey(Date.now() - days * DAY_MS)

export const daysInRange = ({ from, to }: Range): number => Math.floor((Date.parse(to) - Date.parse(from)) / DAY_MS) + 1

/** How many days the analysis cards look back. */
export function reportRangeDays(from: string, to: string): number {
  const days = daysInRange({ from, to })
  return days >= 1 ? clamp(days, 1, 90) : 7
}

/** The analysis cards always count from today, whatever dates were chosen. */
export function analysisWindowNote(range: Range, today: string): string | null {
  const days = reportRangeDays(range.from, range.to)
  if (range.to === today && days === daysInRange(range)) return null
  return `这里统计的是从今天往回数的 ${days} 天,不是上面选的日期。`
}

/** A date field also reports the years 2, 20 and 202 while 2026 is being typed. */
export const isPlausibleDay = (day: string): boolean => /^20\d\d-\d\d-\d\d$/.test(day)

/** The days that a link names, else the last seven. */
export function rangeOfLink(query: URLSearchParams): Range {
  const [from, to] = [query.get('from') ?? '', query.get('to') ?? '']
  if (isPlausibleDay(from) && isPlausibleDay(to) && from <= to) return { from, to }
  return { from: beijingDateKeyDaysAgo(6), to: beijingDateKeyDaysAgo(0) }
}

/** An end that passes the other takes it along. */
export const rangeWith = ({ from, to }: Range, end: keyof Range, day: string): Range =>
  end === 'from' ? { from: day, to: day > to ? day : to } : { from: day < from ? day : from, to: day }

export function overviewOf(summary: ReportSummary | null) {
  const { attempts, correctRate, masteryChanges, capabilityDeltaSum } = summary ?? {}
  return {
    attempts: attempts ?? 0,
    rate: typeof correctRate === 'number' ? Math.round(100 * correctRate) : null,
    raises: masteryChanges ?? 0,
    sum: capabilityDeltaSum ?? 0,
  }
}

function adviceAt(rate: number): string {
  if (rate < 60) return '正确率偏低,建议先补齐下方错题聚焦里排最前的考点。'
  return rate >= 85 ? '表现稳定,可按当前计划继续推进。' : '整体平稳,可关注下方错题聚焦里的高频考点。'
}

export function reportConclusion({ attempts, rate, raises, sum }: ReturnType<typeof overviewOf>): string {
  if (attempts === 0) return '本周期还没有答题记录 —— 完成一次诊断或练习后,这里会给出真实统计。'
  const parts = [`本周期完成 ${attempts} 题`]
  if (rate !== null) parts.push(`正确率 ${rate}%`)
  if (sum !== 0) {
    parts.push(
      `能力值累计 ${sum > 0 ? '+' : ''}${formatNumber(sum, 1, false)}${raises > 0 ? `(上调 ${raises} 次)` : ''}`,
    )
  } else if (raises > 0) parts.push(`能力上调 ${raises} 次`)
  return `${parts.join(',')}。${rate === null ? '' : adviceAt(rate)}`
}

export function matrixHeatClass(count: number, total: number, minCellForHeat: number): string {
  if (!count) return 'is-0'
  if (count < minCellForHeat) return 'is-1'
  return total && count >= total / 2 ? 'is-3' : 'is-2'
}

export function processText({ changedAnswer, changedTimes, distractionCount, helpViewed }: AttemptAttribution): string {
  const parts = [
    changedAnswer && `提交前改过 ${changedTimes ?? 1} 次答案`,
    distractionCount && `作答中失焦 ${distractionCount} 次`,
    helpViewed && '查看过提示',
  ]
  return parts.filter(Boolean).join(' · ') || '无异常'
}
