import type { ErrorTimeline } from '#service/api/reportsApi.ts'

export const ERROR_TIMELINE_WINDOWS = [28, 56, 112, 180]
export const DEFAULT_ERROR_TIMELINE_WINDOW = 56
export const ERROR_GROUPING_LABELS = { axis: '错因大类', errorType: '错因类型' }
export const DEFAULT_ERROR_GROUPING = 'errorType'
export const SERIES_FILTER_AUTO = 'auto'
export const SERIES_FILTER_ALL = '*'
export const EXPOSURE_GAP_HINT_DAYS = 14
export const LIVE_SERIES_STATES = ['new', 'occasional', 'recurring', 'frequent', 'relapsed']

export const isInsufficientState = (state: string): boolean => state === 'insufficient'

export interface TimelineFilters {
  days: number
  /** A grouping, or `anchor` while one cause is looked at by learning item. */
  level: string
  /** A subject's name or one of the two `SERIES_FILTER`s. */
  subject: string
  causeKey?: string
}

/** `days` is the chosen window. */
export function timelineHeaderSummary(record: ErrorTimeline | null, days: number) {
  const series = record?.series ?? []
  const ready = record?.ready === true
  const counted = ready ? series : []
  return {
    days: record?.window.days ?? days,
    subject: record?.subject || null,
    loaded: record !== null,
    ready,
    live: series.some(({ state }) => LIVE_SERIES_STATES.includes(state)),
    causes: record && counted.length,
    hits: record && counted.reduce((sum, { items }) => sum + (Number.isFinite(items.hit) ? items.hit : 0), 0),
  }
}

/** What the bar says of the subject; `chosen` is the filter's. */
export function timelineSubjectText(record: ErrorTimeline | null, chosen: string): string {
  const named = chosen === SERIES_FILTER_AUTO || chosen === SERIES_FILTER_ALL ? null : chosen
  return record?.subject || named || (record || chosen === SERIES_FILTER_ALL ? '全部学科' : '默认学科')
}

/** Names the causes that were not practised of late, unless that holds for all of them. */
function exposureGapNote({ series, subject }: ErrorTimeline): string | false {
  const idle = series?.filter(({ exposureGapDays }) => (exposureGapDays ?? 0) > EXPOSURE_GAP_HINT_DAYS) ?? []
  if (idle.length === 0) return false
  const names = idle.map((each) => `「${subject || !each.subject ? '' : `${each.subject} · `}${each.causeLabel}」`)
  return `${idle.length < series.length ? names.join('') : ''}最近两周没有相关练习记录，无法判断好坏。`
}

export function timelineFootNotes(record: ErrorTimeline): string[] {
  const { unattributed, pendingConfirm, dataNotes } = record
  const { outOfScopeItems = 0, noSubjectItems = 0 } = unattributed ?? {}
  return [
    outOfScopeItems > 0 && `有 ${outOfScopeItems} 道题没作答或判不出原因（已单列，未当作"没犯错"）。`,
    noSubjectItems > 0 && `有 ${noSubjectItems} 条记录没标学科，暂未归入任何学科分组。`,
    pendingConfirm?.items > 0 && pendingConfirm.note,
    exposureGapNote(record),
    dataNotes?.join(' '),
    '这段分析只读：不改变任何分数、掌握度与技能等级。',
  ].flatMap((note) => note || [])
}
