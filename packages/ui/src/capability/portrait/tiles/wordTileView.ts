/*
 * Turns the vocabulary report into the word tile's view: a head figure, three bands of progress
 * and a suggestion of what to do next. An empty library ends early with a hint. Otherwise the
 * counts are normalised first, and the same due, scheduled and mastered numbers then feed both
 * sides of the tile.
 */
import { clamp } from '#domain/numbers.ts'
import { formatInteger } from '#kit/format.ts'
import type { VocabularyReport } from '#service/api/vocabularyApi.ts'
import { type BackView, emptyBack, sumOf, toCount } from './portraitTiles.ts'

const DUE_SHOWN_MAX = 50

/** How many are due: the service names fifty at most. */
export const dueText = (due: number): string => (due >= DUE_SHOWN_MAX ? `≥${DUE_SHOWN_MAX}` : String(due))

interface WordBand {
  id: 'mastered' | 'seen' | 'none'
  label: string
  /** Per cent; the three add up to 100. */
  pct: number
}

interface WordData extends BackView {
  mode: 'data'
  head: string
  headLabel: string
  bands: WordBand[]
  readLine: string
  todoLine: string | null
}

export type WordView = WordData | (ReturnType<typeof emptyBack> & { hint: string })

export function wordTileView(report: VocabularyReport | null): WordView {
  const { overall, levels } = report ?? {}
  const atRiskWords = report?.atRiskWords ?? []
  const weakWords = report?.weakWords ?? []
  const library = toCount(overall?.N)
  // This exit also protects the band calculation, which divides by the library size.
  if (!overall || library === 0) {
    return { ...emptyBack('去背单词'), hint: '做题、查词时碰到的生词会自动收录进来' }
  }
  // An estimate is shown only when both it and its proportion are positive; otherwise the head
  // figure and its labels fall back to the library size.
  const hasEstimate = toCount(overall.Nhat) > 0 && overall.proportion > 0
  const head = formatInteger(hasEstimate ? overall.Nhat : library)
  const mastered = sumOf(levels, ({ masteredCount }) => masteredCount)
  // Due words take precedence over scheduled ones in the to-do line, the third figure and the
  // exit.
  const due = atRiskWords.length
  const scheduled = Math.round(toCount(overall.scheduledReviewCount))
  const weakest = weakWords[0]
  return {
    mode: 'data',
    head,
    headLabel: hasEstimate ? '估计词汇量' : '词库总量',
    bands: bandsOf(library, mastered, Math.round(toCount(overall.everSeenCount))),
    readLine: `掌握 ${formatInteger(mastered)} · 词库 ${formatInteger(library)}`,
    todoLine: due > 0 ? `到期 ${dueText(due)}` : scheduled > 0 ? `在复习 ${scheduled}` : null,
    figs: [
      { value: head, label: hasEstimate ? '词汇量' : '词库量' },
      { value: formatInteger(mastered), label: '已掌握' },
      due > 0 ? { value: dueText(due), label: '待复习' } : { value: scheduled, label: '在复习' },
    ],
    keyLine: weakest ? `最该背 ${weakest.word}` : null,
    exit: due > 0 ? `去复习这 ${dueText(due)} 个词` : '去背单词',
  }
}

/**
 * Splits the library into three bands that don't overlap. With 1000 words, 333 seen and 111
 * mastered, the counts are 111, 222 and 667.
 */
function bandsOf(library: number, masteredCount: number, seenCount: number): WordBand[] {
  const mastered = clamp(masteredCount, 0, library)
  // A mastered word counts as seen, even where the two counts disagree.
  const seen = clamp(seenCount, mastered, library)
  const band = (id: WordBand['id'], label: string, count: number): WordBand => ({
    id,
    label,
    pct: Math.round((clamp(count, 0, library) / library) * 100),
  })
  const bands = [
    band('mastered', '已掌握', mastered),
    band('seen', '接触未掌握', seen - mastered),
    band('none', '未接触', library - seen),
  ]
  // Rounding can leave the sum off 100, and the largest band hides the correction best: 17, 67, 17
  // becomes 17, 66, 17. `reduce` returns the entry itself, so the change lands in `bands`.
  const largest = bands.reduce((best, entry) => (entry.pct > best.pct ? entry : best))
  largest.pct += 100 - sumOf(bands, ({ pct }) => pct)
  return bands
}
