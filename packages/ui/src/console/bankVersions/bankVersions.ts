import { cutTo } from '#domain/texts.ts'

export const QUESTION_BANK_TABS = [
  { value: 'snapshots', label: '批量动作台账' },
  { value: 'versions', label: '单题版本查询' },
]

export const BANK_ACTION_LABELS = {
  baseline: '存量归版（基线）',
  'field-fix': '字段纠错 / 补齐',
  'pool-disable': '批量出池',
  ingest: '批量入库',
  restore: '恢复 / 回滚',
  backfill: '回填',
}

export const REVISION_KIND_LABELS = { judge: '判分', anchor: '锚点', figure: '配图', enrich: '增强' }
export const REVISION_KIND_COLORS = { judge: '#dc2626', anchor: '#7c3aed', figure: '#0891b2', enrich: '#6b7280' }

export function formatRevisionValue(value: unknown): string {
  if (value === undefined) return '（无）'
  if (typeof value === 'string') return cutTo(value, 160) || '（空串）'
  if (typeof value === 'number' || typeof value === 'boolean') return String(value)
  try {
    return cutTo(JSON.stringify(value), 220)
  } catch {
    return '（无法序列化）'
  }
}

/** Each of these that is there, behind a dot. */
export const dotted = (...parts: (string | undefined)[]): string =>
  parts.map((part) => (part ? ` · ${part}` : '')).join('')
