/*
 * Turns the reading progress of all passages into one percentage with counts and a line on the
 * latest passage. Passages without sentences are dropped first, so the total that answered
 * sentences are divided by is above 0 once a first passage is found.
 */
import { clamp } from '#domain/numbers.ts'
import type { ReadingProgress } from '#service/api/readingApi.ts'
import { type BackView, emptyBack, sumOf, toCount } from './portraitTiles.ts'

interface ReadingData extends BackView {
  mode: 'data'
  /** Sentences. */
  answered: number
  total: number
  pct: number
  doneLine: string
  readingLine: string
  recentLine: string | null
  passages: number
}

export type ReadingView = ReadingData | (ReturnType<typeof emptyBack> & { hint: string })

/**
 * Held to the passage's total, so one passage can't push the overall percentage above 100.
 */
const answeredOf = ({ answered, total }: ReadingProgress): number => clamp(toCount(answered), 0, total)

export function readingTileView(list: readonly ReadingProgress[] | null): ReadingView {
  const passages = (list ?? []).filter(({ total }) => toCount(total) > 0)
  const first = passages[0]
  if (!first) return { ...emptyBack('去读一篇'), hint: '在「阅读」里挑一篇短文，一句一句读下来' }

  const total = sumOf(passages, (passage) => passage.total)
  const answered = sumOf(passages, answeredOf)
  const finished = passages.filter((passage) => passage.finished === true).length
  // Only passages already begun count as being read; the figure on the back for those not finished
  // includes untouched ones as well.
  const reading = passages.filter((passage) => passage.finished !== true && answeredOf(passage) > 0).length
  // Parsing a missing or unreadable time gives NaN, which becomes 0 and so loses to any real later
  // time.
  const timeOf = ({ lastPracticedAt }: ReadingProgress) => Date.parse(lastPracticedAt ?? '') || 0
  // When times are equal, or none is known, the earlier passage in the list stays.
  const latest = passages.reduce((best, passage) => (timeOf(passage) > timeOf(best) ? passage : best), first)
  // Long passages weigh more, since sentences are added up before dividing: 9 of 10 and 18 of 30
  // give 27 of 40, shown as 68%.
  return {
    mode: 'data',
    answered,
    total,
    pct: Math.round((answered / total) * 100),
    doneLine: `读完 ${finished} 篇`,
    readingLine: `在读 ${reading} 篇`,
    recentLine: timeOf(latest) > 0 ? `最近 ·《${latest.title}》${answeredOf(latest)}/${latest.total}` : null,
    passages: passages.length,
    figs: [
      { value: answered, label: '句已答' },
      { value: finished, label: '篇读完' },
      { value: passages.length - finished, label: '篇没读完' },
    ],
    keyLine: latest.title ? `《${latest.title}》 ${answeredOf(latest)} / ${latest.total} 句` : null,
    exit: '去读一篇',
  }
}
