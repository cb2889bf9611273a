/*
 * Turns the error report into the cause tile's view: rows of error families, a spoken line and the
 * figures for the back. The families are filtered, coloured and sorted first, then the leading
 * family is picked from the full list, and only at the end are the rows shortened to fit. Counts
 * and the coverage from the report go through toCount or sumOf, so missing numbers become 0.
 */
import { entryOf } from '#domain/lookup.ts'
import { clamp } from '#domain/numbers.ts'
import { formatInteger } from '#kit/format.ts'
import type { ErrorAttributionReport } from '#service/api/reportsApi.ts'
import { type BackView, emptyBack, sumOf, toCount } from './portraitTiles.ts'

/**
 * A family id that isn't a key here takes the colour of unknown, which also colours the summed-up
 * last row.
 */
export const CAUSE_FAMILY_COLOURS = {
  knowledge: '#7d4fa0',
  comprehension: '#c07a34',
  reasoning: '#3f7099',
  execution: '#c05a50',
  strategy: '#a89040',
  state: '#6f9670',
  unknown: '#a9a294',
} as const

/**
 * Decides only between families with equal counts.
 */
const CAUSE_FAMILY_ORDER = ['knowledge', 'comprehension', 'reasoning', 'execution', 'state', 'strategy']

interface CauseRow {
  id: string
  label: string
  count: number
  /** Per cent. */
  share: number
  colour: string
}

interface CauseData extends BackView {
  /** Shares are only shown when there is enough to compare. */
  mode: 'shares' | 'counts'
  /** The whole tile in one sentence, for those who hear it. */
  line: string
  rows: CauseRow[]
  topType: string | null
  coverage: number
}

export type CauseView = CauseData | ReturnType<typeof emptyBack>

/** Exactly as many rows as fit; what is left over is summed up in the last one. */
export function causeTileView(report: Partial<ErrorAttributionReport> | null, rowLimit: number): CauseView {
  const { ready, totals, topErrorTypes, reviewGap, suggestions, percentagesAvailable } = report ?? {}
  const wrong = toCount(totals?.wrong)
  // Past this point there is at least one wrong answer; a missing report, one that isn't ready and
  // one with no mistakes all end here.
  if (!ready || wrong === 0) return emptyBack('')
  const rows = familyRows(report?.families ?? [])
  // The rows are sorted by count, so the first match is the largest family that names an actual
  // kind of mistake. The line must not say that mistakes lie mainly in unknown or state, even when
  // these are on top.
  const leading = rows.find(({ id }) => id !== 'unknown' && id !== 'state')
  const top = topErrorTypes?.[0]
  const topType = top ? `${top.type} ${top.count} 道` : null
  const attributed = toCount(totals?.attributed)
  const coverage = toCount(totals?.coveragePct)
  const mode = percentagesAvailable && rows.length > 0 ? 'shares' : 'counts'

  let line = `${wrong} 道错题 · 已归因 ${attributed} 道`
  if (attributed === 0) line = `${wrong} 道错题 · 还没有完成错因分析`
  else if (mode === 'shares' && leading) line = `主要错在「${leading.label}」${topType ? ` · ${topType}` : ''}`

  // A row limit of 0 or NaN becomes 4 before clamping; others are rounded and held between 2 and
  // 4, so 2.6 gives 3 rows and 9 gives 4.
  return {
    mode,
    line,
    rows: shortened(rows, clamp(Math.round(rowLimit) || 4, 2, 4)),
    topType,
    coverage,
    figs: [
      { value: formatInteger(wrong), label: '错题' },
      { value: `${coverage}%`, label: '已归因' },
      { value: formatInteger(toCount(reviewGap?.notReviewed)), label: '没审题' },
    ],
    keyLine: topType ? `单类最多 ${topType}` : '还没有可归因的错因',
    exit: suggestions?.[0]?.action ?? '',
  }
}

function familyRows(families: ErrorAttributionReport['families']): CauseRow[] {
  const place = (id: string) => CAUSE_FAMILY_ORDER.indexOf(id)
  // Filtering first makes a new array, so the sort doesn't reorder the report's own list. Equal
  // counts fall back to the family order and then to the id, which keeps the order stable between
  // reports.
  return families
    .filter(({ count }) => count > 0)
    .map((family) => ({ ...family, colour: entryOf(CAUSE_FAMILY_COLOURS, family.id) ?? CAUSE_FAMILY_COLOURS.unknown }))
    .sort((a, b) => b.count - a.count || place(a.id) - place(b.id) || (a.id < b.id ? -1 : 1))
}

function shortened(rows: CauseRow[], limit: number): CauseRow[] {
  if (rows.length <= limit) return rows
  // One place is kept for the sum: of 6 rows with a limit of 4, the first 3 stay and the other 3
  // are merged. Shares are added before rounding, so 10.4, 5.3 and 2.1 give 18.
  const rest = rows.slice(limit - 1)
  return [
    ...rows.slice(0, limit - 1),
    {
      id: '__rest__',
      label: '其他',
      count: sumOf(rest, ({ count }) => count),
      share: Math.round(sumOf(rest, ({ share }) => share)),
      colour: CAUSE_FAMILY_COLOURS.unknown,
    },
  ]
}
