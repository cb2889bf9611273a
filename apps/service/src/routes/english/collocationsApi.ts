import type { CollocationToCollect, collocationsApi } from '#api/collocationsApi.ts'
import { requireTimeLeft } from '#model/family/dailyLimits.ts'
import {
  type Collected,
  collectPhrase,
  collocationBookOf,
  factsOf,
  findCollected,
} from '#model/work/english/collocations.ts'
import { bookCard, dueOf, isDue, onceDue, review } from '#model/work/english/reviews.ts'
import { COLLOCATION_FAMILIAR_SCORE, COLLOCATION_MASTERED_SCORE, PHRASE_PLACEHOLDERS } from '#page/english/phrases.ts'
import { COLLOCATION_CATALOG, collocationsIn } from '#seed/collocations.ts'
import { answer } from '#server/answer.ts'
import { badRequest, notFound } from '#server/errors.ts'
import { countOf, groupsOf } from '#server/sums.ts'

const COLLOCATIONS = '/students/:id/collocations'

const FILTERS: Record<string, (entry: Collected) => boolean> = {
  due: isDue,
  weak: ({ masteryScore }) => masteryScore < COLLOCATION_FAMILIAR_SCORE,
  mastered: ({ masteryScore }) => masteryScore >= COLLOCATION_MASTERED_SCORE,
}

const newestOf = (studentId: string) =>
  collocationBookOf(studentId)
    .map((entry) => ({ ...entry, ...factsOf(entry.phrase), due: isDue(entry) }))
    .reverse()

const mentions = ({ phrase, senses }: { phrase: string; senses: string[] }, text = '') =>
  [phrase, ...senses].some((each) => each.includes(text.trim().toLowerCase()))

const withCollected = <Hit extends { phrase: string }>(studentId: string, hits: Hit[]) =>
  hits.map((hit) => ({ ...hit, collected: Boolean(findCollected(studentId, hit.phrase)) }))

answer<typeof collocationsApi.stats>(`GET ${COLLOCATIONS}/stats`, ({ pupil }) => {
  const entries = newestOf(pupil._id)
  const levels = entries.flatMap(({ examLevels }) => examLevels.slice(0, 1))
  return {
    total: entries.length,
    due: countOf(entries, FILTERS.due),
    mastered: countOf(entries, FILTERS.mastered),
    weak: countOf(entries, FILTERS.weak),
    byLevel: groupsOf(levels, (level) => level).map(([level, { length }]) => ({ level, count: length })),
    recent: entries.slice(0, 5),
  }
})

answer<typeof collocationsApi.book>(
  `GET ${COLLOCATIONS}/book`,
  ({ pupil, query: { q, filter = '', source, ...query } }) => {
    const [page, pageSize] = [Number(query.page) || 1, Number(query.pageSize) || 30]
    const entries = newestOf(pupil._id)
      .filter((entry) => mentions(entry, q) && (!Object.hasOwn(FILTERS, filter) || FILTERS[filter](entry)))
      .filter(({ sourceKind }) => !source || (sourceKind === 'question') === (source === 'question'))
    return { items: entries.slice((page - 1) * pageSize, page * pageSize), total: entries.length, page, pageSize }
  },
)

answer<typeof collocationsApi.catalog>(`GET ${COLLOCATIONS}/catalog`, ({ pupil, query: { q, limit = '20' } }) =>
  withCollected(pupil._id, COLLOCATION_CATALOG.filter((entry) => mentions(entry, q)).slice(0, Number(limit))),
)

answer<typeof collocationsApi.scan, { text?: string; limit?: number }>(
  `POST ${COLLOCATIONS}/scan`,
  { text: 'text', limit: 'number' },
  ({ pupil, body: { text = '', limit = 6 } }) => withCollected(pupil._id, collocationsIn(text).slice(0, limit)),
)

answer<typeof collocationsApi.collect, CollocationToCollect>(
  `POST ${COLLOCATIONS}/book`,
  { phrase: 'text' },
  ({ pupil, body: { phrase, sourceKind = 'manual', sourceRef, viewed } }) => {
    if (!phrase) throw badRequest('请填写搭配')
    return collectPhrase(pupil._id, { phrase, sourceKind, sourceRef, viewed })
  },
)

/** The first half of the words is given away; an open slot at the end is no blank. */
function hintOf(phrase: string) {
  const words = phrase.split(' ')
  const openEnded = PHRASE_PLACEHOLDERS.has(words.at(-1)!)
  const count = words.length - Number(openEnded)
  const given = Math.floor(count / 2)
  return { lead: words.slice(0, given).join(' '), blanks: count - given, openEnded }
}

answer<typeof collocationsApi.review>(`GET ${COLLOCATIONS}/review`, ({ pupil, query: { limit = '30' } }) => {
  requireTimeLeft(pupil)
  return dueOf(newestOf(pupil._id))
    .slice(0, Number(limit))
    .map((entry) => ({ ...entry, ...hintOf(entry.phrase), fresh: entry.reviewCount === 0 }))
})

answer<typeof collocationsApi.submit, { items?: { phrase: string; correct: boolean }[] }>(
  `POST ${COLLOCATIONS}/review/submit`,
  { items: [{ phrase: 'text' }] },
  ({ pupil, body: { items = [] } }) => {
    if (items.some(({ phrase }) => !findCollected(pupil._id, phrase))) throw notFound('搭配')
    return items.map(({ phrase, correct }) => {
      const entry = findCollected(pupil._id, phrase)!
      return onceDue(entry, () => {
        bookCard(pupil._id, '英语', '复习搭配')
        return review(pupil._id, entry, correct)
      })
    })
  },
)
