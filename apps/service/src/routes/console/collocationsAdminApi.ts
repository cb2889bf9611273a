import type { collocationsAdminApi } from '#api/collocationsAdminApi.ts'
import { pupils } from '#model/family/pupils.ts'
import { type Collected, collocationBookOf, factsOf } from '#model/work/english/collocations.ts'
import { isDue } from '#model/work/english/reviews.ts'
import { COLLOCATION_FAMILIAR_SCORE, COLLOCATION_MASTERED_SCORE } from '#page/english/phrases.ts'
import { COLLOCATION_CATALOG } from '#seed/collocations.ts'
import { answer } from '#server/answer.ts'
import { dayOf, daysOf, lastDays, now } from '#server/days.ts'
import { notFound } from '#server/errors.ts'
import { sortedPage } from '#server/paging.ts'
import { countOf, groupsOf, meanOf } from '#server/sums.ts'

const BANK = COLLOCATION_CATALOG.map((entry) => ({ ...entry, hasSense: entry.senses.length > 0 })).sort(
  (one, other) => other.freq - one.freq,
)

const HAS: Record<string, (entry: (typeof BANK)[number]) => unknown> = {
  senses: ({ hasSense }) => hasSense,
  level: ({ examLevels }) => examLevels.length,
  pmi: ({ pmi }) => pmi !== null,
}

const collected = (phrase?: string) =>
  pupils()
    .flatMap(({ _id }) => collocationBookOf(_id).map((row) => ({ ...row, studentId: _id })))
    .filter((row) => !phrase || row.phrase === phrase)

const isReviewed = ({ reviewCount }: Collected) => reviewCount > 0

const usageIn = (rows: ReturnType<typeof collected>) => ({
  students: new Set(rows.map(({ studentId }) => studentId)).size,
  rows: rows.length,
  avgScore: meanOf(rows.filter(isReviewed), ({ masteryScore }) => masteryScore),
  reviewedRows: countOf(rows, isReviewed),
  bySourceKind: groupsOf(rows, ({ sourceKind }) => sourceKind ?? 'manual').map(([kind, { length }]) => ({
    kind,
    count: length,
  })),
})

answer<typeof collocationsAdminApi.items>('GET /admin/collocations/items', ({ query }) => {
  const { q = '', n, level, hasSenses, missing = '', pmiMin, freqMin = '0' } = query
  const hits = BANK.filter(
    (entry) =>
      [entry.phrase, ...entry.senses].some((text) => text.includes(q.toLowerCase())) &&
      (!n || entry.n === Number(n)) &&
      (!level || entry.examLevels.includes(level)) &&
      (!hasSenses || String(entry.hasSense) === hasSenses) &&
      !(Object.hasOwn(HAS, missing) && HAS[missing](entry)) &&
      (!pmiMin || (entry.pmi ?? 0) >= Number(pmiMin)) &&
      entry.freq >= Number(freqMin),
  )
  const { items, total } = sortedPage(hits, query, ['freq', 'pmi', 'n', 'phrase'])
  return { items: items.map((entry) => ({ ...entry, collectors: collected(entry.phrase).length })), total }
})

answer<typeof collocationsAdminApi.detail>('GET /admin/collocations/item', ({ query }) => {
  const entry = BANK.find(({ phrase }) => phrase === query.phrase)
  if (!entry) throw notFound('搭配')
  return {
    item: { ...entry, collectable: entry.hasSense },
    usage: usageIn(collected(entry.phrase)),
    family: BANK.filter((other) => other.head === entry.head && other !== entry),
  }
})

answer<typeof collocationsAdminApi.stats>('GET /admin/collocations/stats', () => {
  const rows = collected()
  const byPhrase = groupsOf(rows, ({ phrase }) => phrase)
  const neverReviewed = rows.length - countOf(rows, isReviewed)
  const days = daysOf(lastDays(14)).map((date) => ({
    date,
    count: countOf(rows, ({ addedAt }) => dayOf(addedAt) === date),
  }))
  return {
    generatedAt: now(),
    library: {
      total: BANK.length,
      sensesFilled: countOf(BANK, HAS.senses),
      sensesEmpty: BANK.length - countOf(BANK, HAS.senses),
      freqKnown: countOf(BANK, ({ freq }) => freq),
      levelTagged: countOf(BANK, HAS.level),
      pmiKnown: countOf(BANK, HAS.pmi),
      byN: groupsOf(BANK, ({ n }) => n)
        .map(([n, { length }]) => ({ n, count: length }))
        .sort((one, other) => one.n - other.n),
      byLevel: groupsOf(
        BANK.flatMap(({ examLevels }) => examLevels),
        String,
      ).map(([level, { length }]) => ({ level, count: length })),
      topHeads: groupsOf(BANK, ({ head }) => head)
        .slice(0, 24)
        .map(([head, family]) => ({ head, count: family.length, maxFreq: family[0].freq })),
      topPhrases: BANK.slice(0, 20),
    },
    usage: {
      ...usageIn(rows),
      distinctPhrases: byPhrase.length,
      neverReviewed,
      unassessed: neverReviewed,
      noSenseRows: countOf(rows, ({ phrase }) => factsOf(phrase).senses.length === 0),
      due: countOf(rows, isDue),
      mastered: countOf(rows, ({ masteryScore }) => masteryScore >= COLLOCATION_MASTERED_SCORE),
      weak: countOf(rows, ({ masteryScore }) => masteryScore < COLLOCATION_FAMILIAR_SCORE),
      topPhrases: byPhrase.slice(0, 30).map(([phrase, own]) => ({ phrase, ...usageIn(own), ...factsOf(phrase) })),
      recentDays: days.some(({ count }) => count > 0) ? days : [],
    },
  }
})
