import type { PeriodRange } from '#domain/periods.ts'
import { formatAmount, formatDuration, formatInteger, formatNumber } from '#kit/format.ts'
import { formatLocalTime } from '#kit/localTime.ts'
import type { FamilyUsageReport, FamilyUsageRow, FamilyUsageSummary } from '#service/api/familiesAdminApi.ts'

type Figure = number | null | undefined

export const formatRatePercent = (rate: Figure): string =>
  typeof rate === 'number' ? `${formatNumber(rate, 1)}%` : '—'
export const formatFocusScore = (score: Figure): string => String(score ?? '—')
export const formatLastActive = (time?: string): string =>
  formatLocalTime(time, 'MM-DD HH:mm', { missing: '—', unreadable: '—' })
export const rangeText = ({ from, to }: PeriodRange): string => (from === to ? from : `${from} ~ ${to}`)

interface Metric {
  label: string
  key: keyof FamilyUsageSummary
  format: (value: Figure) => string
  hint: string
  /** New ones are held against no period before. */
  isNews?: boolean
}

export const FAMILY_USAGE_METRICS: Metric[] = [
  { label: '活跃家庭', key: 'activeFamilies', format: formatInteger, hint: '本期有使用记录的家庭数' },
  { label: '活跃学生', key: 'activeStudents', format: formatInteger, hint: '本期有作答记录的学生数(去重)' },
  { label: '新增家庭', key: 'newFamilies', format: formatInteger, hint: '本期新创建的家庭数', isNews: true },
  { label: '答题数', key: 'attempts', format: formatInteger, hint: '作答次数(含逐句精读)' },
  { label: '正确率', key: 'correctRate', format: formatRatePercent, hint: '正确次数 / 作答次数' },
  { label: '学习时长', key: 'studySeconds', format: formatDuration, hint: '真实学习时长(已排除中断与未完成题目)' },
  { label: '平均专注', key: 'avgFocusScore', format: formatFocusScore, hint: '专注得分均值(0-100)' },
  { label: '积分消耗', key: 'creditsConsumed', format: formatAmount, hint: 'AI 调用产生的积分消耗' },
  { label: '糖豆发放', key: 'beansEarned', format: formatInteger, hint: '学生获得的糖豆合计' },
  { label: '糖豆消耗', key: 'beansSpent', format: formatInteger, hint: '商城 / 存钱罐等花掉的糖豆' },
  { label: '精读完成', key: 'readingPassages', format: formatInteger, hint: '逐句精读完成的篇数' },
]

type DeltaTone = 'up' | 'down' | 'flat'

export const deltaToneColour = (tone: DeltaTone): string =>
  ({ up: 'var(--ok-ink)', down: 'var(--danger-ink)', flat: 'var(--muted)' })[tone]

export function deltaOf(current: Figure, previous: Figure): { text: string; tone: DeltaTone } {
  if (!previous) return current ? { text: '新增', tone: 'up' } : { text: '持平', tone: 'flat' }
  const change = (((current ?? 0) - previous) / previous) * 100
  if (Math.abs(change) < 0.05) return { text: '持平', tone: 'flat' }
  const text = `${formatNumber(change, 1)}%`
  return change > 0 ? { text: `+${text}`, tone: 'up' } : { text, tone: 'down' }
}

export const SORT_KEYS = [
  'name',
  'activeStudents',
  'attempts',
  'correctRate',
  'studySeconds',
  'creditsConsumed',
  'beansEarned',
] as const

export type SortKey = (typeof SORT_KEYS)[number]

// One for all comparisons: making a collator costs far more than using it.
const CHINESE = new Intl.Collator('zh-CN')

/** Equal families keep their order in either direction; a missing rate lies below every rate. */
export function sortFamilies(families: FamilyUsageRow[], key: SortKey, ascending: boolean): FamilyUsageRow[] {
  const way = ascending ? 1 : -1
  return families.toSorted(
    (one, other) =>
      way * (key === 'name' ? CHINESE.compare(one.name, other.name) : (one[key] ?? -1) - (other[key] ?? -1)),
  )
}

export function filterFamilies(families: FamilyUsageRow[], search: string, usedOnly: boolean): FamilyUsageRow[] {
  const text = search.trim().toLowerCase()
  return families.filter(
    ({ name, attempts, studySeconds, creditsConsumed, beansEarned }) =>
      name.toLowerCase().includes(text) && (!usedOnly || attempts || studySeconds || creditsConsumed || beansEarned),
  )
}

export function familyCountText(platform: FamilyUsageReport['platform']): string {
  const { familyCount, excludedTenantCount, systemTenantCount, disabledTenantCount } = platform
  const parts = [
    systemTenantCount > 0 && `系统账户 ${systemTenantCount} 个`,
    disabledTenantCount > 0 && `停用账户 ${disabledTenantCount} 个`,
  ].filter(Boolean)
  const excluded = excludedTenantCount > 0 ? `(已排除 ${parts.join(' · ') || '系统账户 / 停用账户'})` : ''
  return `共 ${familyCount} 个家庭${excluded}`
}
