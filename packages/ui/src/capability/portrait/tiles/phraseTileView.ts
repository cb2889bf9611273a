/*
 * Turns the phrase report into four bars, a reading of how much was measured and the figures for
 * the back. Without an overall part, a library or anything measured, it stops at an empty view.
 * The mastered count is held within the library's size, so the tile can't claim more phrases than
 * were collected.
 */
import { clamp } from '#domain/numbers.ts'
import { formatInteger } from '#kit/format.ts'
import type { CnPhrasesReport } from '#service/api/cnPhrasesApi.ts'
import { type BackView, emptyBack, sumOf, toCount } from './portraitTiles.ts'
import { dueText } from './wordTileView.ts'

/**
 * The ids are also the keys by which the counts are read from each level's radar, so they must
 * match the report; the order is that of the bars.
 */
export const PHRASE_BANDS = [
  { id: 'needsImprovement', label: '待提升', opacity: 0.3 },
  { id: 'pass', label: '及格', opacity: 0.5 },
  { id: 'good', label: '良好', opacity: 0.74 },
  { id: 'excellent', label: '优秀', opacity: 1 },
] as const

interface PhraseBar {
  id: string
  label: string
  opacity: number
  count: number
  /** Per cent of the track. */
  height: number
}

interface PhraseData extends BackView {
  mode: 'data'
  bars: PhraseBar[]
  readLine: string
  masteredLine: string
}

export type PhraseView = PhraseData | (ReturnType<typeof emptyBack> & { hint: string })

export function phraseTileView(report: CnPhrasesReport | null): PhraseView {
  const { overall, levels } = report ?? {}
  const atRiskPhrases = report?.atRiskPhrases ?? []
  const weakPhrases = report?.weakPhrases ?? []
  const library = toCount(overall?.N)
  const measured = Math.round(toCount(overall?.measuredCount))
  if (!overall || library === 0 || toCount(overall.measuredCount) === 0) {
    return { ...emptyBack('去练词语'), hint: '阅读、练习里遇到的成语和词语会自动收录' }
  }
  const mastered = clamp(Math.round(toCount(overall.masteredCount)), 0, library)
  // Each band is summed over all levels. The result keeps the order of PHRASE_BANDS, which lets
  // the bars below find their count by index.
  const counts = PHRASE_BANDS.map(({ id }) => sumOf(levels, ({ radar }) => radar?.[id]))
  // At least 1, so that dividing by it works even when all bands are empty.
  const top = Math.max(1, ...counts)
  const due = atRiskPhrases.length
  const weakest = weakPhrases[0]
  return {
    mode: 'data',
    bars: PHRASE_BANDS.map((band, index) => {
      // Bars are measured against the fullest band: counts 2, 10, 40 and 0 give heights 8, 25, 100
      // and 2. The 8 is a floor, which keeps a small count taller than the stub of an empty band.
      const count = counts[index]
      return { ...band, count, height: count === 0 ? 2 : Math.max(8, Math.round((count / top) * 100)) }
    }),
    readLine: `已测 ${formatInteger(measured)} / ${formatInteger(library)}`,
    masteredLine: `掌握 ${formatInteger(mastered)} 条`,
    figs: [
      { value: formatInteger(library), label: '收录' },
      { value: formatInteger(mastered), label: '已掌握' },
      { value: dueText(due), label: '快忘了' },
    ],
    keyLine: weakest ? `最该练 ${weakest.text}` : null,
    exit: due > 0 ? `去复习这 ${dueText(due)} 条词语` : '去练词语',
  }
}
