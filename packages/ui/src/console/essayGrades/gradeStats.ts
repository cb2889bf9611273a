import type { WritingGradeStats } from '#service/api/writingAdminApi.ts'

export const WRITING_GRADE_WINDOWS = [
  { value: 7, label: '7 天' },
  { value: 30, label: '30 天' },
  { value: 90, label: '90 天' },
  { value: 0, label: '全部' },
]

export const GRADE_FLAG_TONES = {
  danger: { background: 'var(--danger-soft)', bar: 'var(--danger)', ink: 'var(--danger-ink)' },
  warn: { background: 'var(--warn-soft)', bar: 'var(--warn)', ink: 'var(--warn-ink)' },
  info: { background: 'var(--bg-muted)', bar: 'var(--bar-mid)', ink: 'var(--muted)' },
  ok: { background: 'var(--ok-soft)', bar: 'var(--ok)', ink: 'var(--ok-ink)' },
}

type Figure = number | null | undefined

export const formatBandShare = (share: Figure): string =>
  Number.isFinite(share) ? `${(100 * Number(share)).toFixed(1)}%` : '—'
export const formatStatNumber = (figure: Figure): string => (Number.isFinite(figure) ? String(figure) : '—')

export const isTopHeavy = (shareOfA: number): boolean => shareOfA > 0.3
export const isBunched = ({ modePct }: WritingGradeStats['resolution']): boolean => modePct > 0.4

/** Heights are percentages of the strip; the floors keep a single record, and an empty score, in sight. */
export function histogramBars({ histogram, resolution }: Pick<WritingGradeStats, 'histogram' | 'resolution'>) {
  const largest = Math.max(1, ...histogram.map(({ n }) => n))
  return histogram.map(({ score, n }) => ({
    score,
    n,
    height: Math.max(n > 0 ? 6 : 1, (n / largest) * 100),
    kind: score === resolution.mode && isBunched(resolution) ? 'mode' : n > 0 ? 'filled' : 'empty',
  }))
}
