/*
 * Reduces this week's and last week's summaries to three figures ready for display, each with a
 * hint that sets it against the week before. Missing totals count as 0, but a missing rate stays
 * null so that it can be shown as a dash. Attempts and the ability sum are compared only when both
 * summaries are there.
 */
import { DAY_MS } from '#domain/dateKeys.ts'
import { dotted } from '#domain/texts.ts'
import { formatNumber } from '#kit/format.ts'
import { localDateKey } from '#kit/localTime.ts'
import type { ReportSummary } from '#service/api/reportsApi.ts'

/** Seven days on this device's calendar, the last of them `daysAgo` before today. */
export const weekWindow = (daysAgo: number): [from: string, to: string] => [
  localDateKey(Date.now() - (daysAgo + 6) * DAY_MS),
  localDateKey(Date.now() - daysAgo * DAY_MS),
]

/**
 * Only the plus is added here; a minus comes with `amount`, as in 较上周 -3 题.
 */
const changeText = (difference: number, amount: string) =>
  difference === 0 ? '与上周持平' : `较上周 ${difference > 0 ? '+' : ''}${amount}`

/**
 * A previous value of 0 gives null, so 5 after a week of 0 has no comparison.
 */
export const compareWithLastWeek = (value: number, previous: number, suffix: string): string | null =>
  previous > 0 ? changeText(value - previous, `${value - previous}${suffix}`) : null

/**
 * Rounding comes before the comparison: 0.504 and 0.496 both become 50 and count as unchanged.
 */
const rateOf = (summary?: ReportSummary) =>
  typeof summary?.correctRate === 'number' ? Math.round(100 * summary.correctRate) : null

const tenths = (value: number) => formatNumber(value, 1, false)

export function weekFiguresOf(current?: ReportSummary, previous?: ReportSummary) {
  const attempts = current?.attempts ?? 0
  const [rate, rateBefore] = [rateOf(current), rateOf(previous)]
  const sum = current?.capabilityDeltaSum ?? 0
  // Rounded to a tenth before it is tested against 0, so a change of 0.04 reads as 与上周持平 and not
  // as +0.0.
  const sumChange = Math.round(10 * (sum - (previous?.capabilityDeltaSum ?? 0))) / 10
  const raises = current?.masteryChanges ?? 0
  const hasBoth = current && previous
  return [
    {
      label: '完成题数',
      value: String(attempts),
      unit: '题',
      hint: dotted('近 7 天', hasBoth && compareWithLastWeek(attempts, previous.attempts, ' 题')),
    },
    {
      label: '正确率',
      value: rate === null ? '—' : `${rate}%`,
      hint: dotted('近 7 天', rate === null ? '暂无答题数据' : compareWithLastWeek(rate, rateBefore ?? 0, '%')),
    },
    {
      label: '能力变更',
      value: sum === 0 ? '0' : `${sum > 0 ? '+' : ''}${tenths(sum)}`,
      unit: '点',
      hint: dotted(
        '近 7 天 · 11 项能力值累计',
        raises > 0 && `上调 ${raises} 次`,
        hasBoth && changeText(sumChange, tenths(sumChange)),
      ),
    },
  ]
}
