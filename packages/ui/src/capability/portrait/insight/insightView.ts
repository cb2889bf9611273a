import { entryOf } from '#domain/lookup.ts'
import { formatLocalTime } from '#kit/localTime.ts'
import type { DimensionInsight } from '#service/api/capabilityApi.ts'

export const INSIGHT_WINDOW_LABELS: Readonly<Record<string, string>> = { today: '今日', d7: '近 7 天', month: '本月' }

export const CAPABILITY_CHANGE_REASON_LABELS: Readonly<Record<string, string>> = {
  capability_delta: '作答判分',
  decay: '遗忘衰减',
  manual: '家长/老师调整',
  init: '初始基线',
  evidence: '考点证据',
  error_attribution: '错因归因',
  arbitration: '报错仲裁',
  score_recover: '追回得分',
  theorem_sync: '定理联动',
  prerequisite_suspicion: '先修薄弱',
  related_sync: '关联同步',
}

/** What no requirement is known for; the service calls the sum of the smaller ones so. */
const OTHER_REQUIREMENTS = '__other__'
const NO_REQUIREMENT = '未记录课标项'

export const requirementName = (name: string | null | undefined): string => name || NO_REQUIREMENT

export const requirementTitle = (id: string | null | undefined): string | undefined =>
  id && id !== OTHER_REQUIREMENTS ? id : undefined

export const reasonLabel = (reason: string | null | undefined): string =>
  entryOf(CAPABILITY_CHANGE_REASON_LABELS, reason) ?? reason ?? ''

export const originLabel = ({ name, reason }: Partial<DimensionInsight['origins'][number]>): string =>
  name?.trim() || reasonLabel(reason) || NO_REQUIREMENT

/** A change of a capability's value, and which way it went; what would be written as 0 went nowhere. */
export function changeOf(delta: unknown): { text: string; sign: 'up' | 'down' | 'flat' } {
  if (typeof delta !== 'number' || !Number.isFinite(delta) || Math.abs(delta) < 0.05) return { text: '0', sign: 'flat' }
  return delta > 0 ? { text: `+${delta.toFixed(1)}`, sign: 'up' } : { text: delta.toFixed(1), sign: 'down' }
}

/** "3-1", on this device's calendar. */
export function windowStart(time: string): string {
  const date = new Date(time)
  return Number.isNaN(date.getTime()) ? '' : `${date.getMonth() + 1}-${date.getDate()}`
}

/** "03-01 18:05", on this device's clock. */
export const changeTime = (time: string): string => formatLocalTime(time, 'MM-DD HH:mm', { unreadable: '' })
