import { chinaDateKey } from '#domain/dateKeys.ts'

export interface BehaviorRange {
  key: string
  label: string
  /** How many days before today the range begins. */
  daysBack: number
  granularity: 'day' | 'week' | 'month'
  summaryScope: 'day' | 'range'
  trend: string
}

export const BEHAVIOR_RANGES: readonly BehaviorRange[] = [
  { key: 'today', label: '今日', daysBack: 0, granularity: 'day', summaryScope: 'day', trend: '今日' },
  { key: '7d', label: '近 7 天', daysBack: 6, granularity: 'day', summaryScope: 'range', trend: '逐日' },
  { key: '30d', label: '近 30 天', daysBack: 29, granularity: 'week', summaryScope: 'range', trend: '逐周' },
  { key: '90d', label: '近 90 天', daysBack: 89, granularity: 'month', summaryScope: 'range', trend: '逐月' },
]

export const rangeOf = (key: string): BehaviorRange =>
  BEHAVIOR_RANGES.find((range) => range.key === key) ?? BEHAVIOR_RANGES[0]

export const REFRESH_MS = 30_000

export function focusBandLabel(score: number): string {
  if (score >= 80) return '专注'
  if (score >= 60) return '较专注'
  if (score >= 40) return '一般'
  return score > 0 ? '需关注' : '暂无数据'
}

export function focusBandTone(score: number): 'ok' | 'on' | 'warn' | 'plain' {
  if (score >= 80) return 'ok'
  if (score >= 40) return 'on'
  return score > 0 ? 'warn' : 'plain'
}

export function trendAxisLabel(key: string, granularity: BehaviorRange['granularity']): string {
  if (granularity === 'month') return `${Number(key.slice(5))} 月`
  return granularity === 'week' ? `W${key.slice(6)}` : key.slice(5)
}

export function relativeTimeText(time: string, now = Date.now()): string {
  const then = Date.parse(time)
  if (Number.isNaN(then)) return ''
  const minutes = Math.floor((now - then) / 60_000)
  const hours = Math.floor(minutes / 60)
  const days = Math.floor(hours / 24)
  if (minutes < 1) return '刚刚'
  if (hours < 1) return `${minutes} 分钟前`
  if (days < 1) return `${hours} 小时前`
  return days < 30 ? `${days} 天前` : chinaDateKey(then)
}
