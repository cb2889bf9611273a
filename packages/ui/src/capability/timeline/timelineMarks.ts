import { entryOf } from '#domain/lookup.ts'
import type { ErrorTimelinePoint, ErrorTimelineSeries } from '#service/api/reportsApi.ts'

export const EXPLAIN_TOGGLE_LABEL = '为什么这么说'
export const TIMELINE_DISCLAIMER = '这段只说明已经发生的事，不会改变任何分数。'

export interface EndMark {
  shape: 'none' | 'filled' | 'hollow' | 'break'
  form: 'none' | 'square' | 'circle'
  height: 'none' | 'half' | 'full'
  baseline: 'solid' | 'dashed'
  side: 'up' | 'down'
  drawMark: boolean
  label: string
  legend: string
}

const mark = (
  [shape, form, height]: [EndMark['shape'], EndMark['form'], EndMark['height']],
  baseline: EndMark['baseline'],
  label: string,
  legend: string,
): EndMark => ({ shape, form, height, baseline, side: 'down', drawMark: shape !== 'none', label, legend })

/** What happened after a cause's last occurrence. */
export const ERROR_END_MARKS = {
  ongoing: { ...mark(['none', 'none', 'none'], 'solid', '还在出现', '还在出现'), side: 'up' },
  settled: mark(['filled', 'square', 'full'], 'solid', '已经稳住', '已稳住'),
  watch: mark(['filled', 'square', 'half'], 'solid', '在变好，还没稳住', '在变好'),
  thin: mark(['hollow', 'circle', 'half'], 'solid', '刚好没再犯', '没再犯'),
  no_exposure: mark(['break', 'circle', 'none'], 'dashed', '之后没练到，不能算好', '没练到'),
  no_signal: mark(['hollow', 'square', 'none'], 'dashed', '之后没作答或判不出原因', '没作答'),
  none: mark(['none', 'none', 'none'], 'dashed', '这段时间没出现', '没出现'),
} satisfies Record<string, EndMark>

export const END_MARK_LEGEND_ORDER = ['settled', 'watch', 'thin', 'no_exposure', 'no_signal', 'ongoing'] as const

export const endMarkOf = ({ endMark }: ErrorTimelineSeries): EndMark =>
  entryOf<EndMark>(ERROR_END_MARKS, endMark.kind) ?? ERROR_END_MARKS.none

export type CellResult = ErrorTimelinePoint['result']

/** `sizeClass` is that of a single one; `cellSizeClass` tells that of a day. */
export const ERROR_CELL_KINDS = {
  hit: { shape: 'filled-circle', isEvidence: false, sizeClass: 'is-size-1', ariaLabel: '出现' },
  miss: { shape: 'tick', isEvidence: true, sizeClass: 'is-size-1', ariaLabel: '练到没错' },
  unavailable: { shape: 'hollow-square', isEvidence: false, sizeClass: 'is-size-1', ariaLabel: '判不出' },
  out_of_scope: { shape: 'hollow-square', isEvidence: false, sizeClass: 'is-size-1', ariaLabel: '没作答' },
} as const

/** A day is drawn as the highest of its results. */
export const CELL_RESULT_RANK: Record<CellResult, number> = { hit: 4, miss: 3, out_of_scope: 2, unavailable: 1 }

export function cellSizeClass(wrongCount: number): string {
  const count = Math.round(wrongCount)
  return count >= 4 ? 'is-size-3' : count >= 2 ? 'is-size-2' : 'is-size-1'
}

export const ERROR_SOURCE_LABELS = { practice: '练习', exam: '试卷', homework: '作业', sheet: '散页' }
export const ERROR_SOURCE_KINDS = Object.keys(ERROR_SOURCE_LABELS)

export type SourceCount = { sourceKind: string; count: number }

export const sourcesText = (sources: readonly SourceCount[]): string =>
  sources
    .map(({ sourceKind, count }) => `${entryOf(ERROR_SOURCE_LABELS, sourceKind) ?? sourceKind} ${count} 次`)
    .join('、')

export const CIRCLED_ORDINALS = '①②③④⑤⑥⑦⑧⑨⑩⑪⑫⑬⑭⑮⑯⑰⑱⑲⑳'

export const seriesOrdinal = (index: number): string => CIRCLED_ORDINALS[Math.max(0, index)] ?? `${index + 1}.`
