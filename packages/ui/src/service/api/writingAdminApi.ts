import { get } from './http.ts'
import { path } from './path.ts'
import { type Filters, filterQuery } from './query.ts'

/** Shares are ratios. */
export type WritingGradeStats = {
  totals: { records: number; scored: number; legacy: number }
  flags?: { id: string; level: 'danger' | 'warn' | 'info' | 'ok' | (string & {}); label: string; detail: string }[]
  bands: {
    grade: string
    label: string
    min: number
    max: number
    n: number
    pct: number
    avgBase: number | null
    avgTotal: number | null
  }[]
  resolution: {
    mode: number | null
    modePct: number
    stdDev: number
    distinct: number
    min: number | null
    max: number | null
  }
  histogram: { score: number; n: number }[]
  tops: { score: number; n: number; pct: number }[]
  dims: { key: string; name: string; avg: number | null; max: number }[]
  threeSamePct: number
  versions: { promptVersion: string; n: number; avgTotal: number; aPct: number }[]
}

export const writingAdminApi = {
  stats: (filters: Filters = {}) => get<WritingGradeStats>(path`/admin/writing/grade-stats${filterQuery(filters)}`),
}
