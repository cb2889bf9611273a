import type { vocabularyApi } from '#api/vocabularyApi.ts'
import { timeAgo } from '#model/days.ts'
import { hasHistory } from '#model/pupils.ts'
import { sumOf } from '#model/sums.ts'
import { definitions, partsOf, rootMarkOf, treeOf, wordsWith } from '#seed/englishLibrary.ts'
import { answer } from '#server/answer.ts'

const LEVELS = (
  [
    ['primary', { needsImprovement: 14, pass: 35, good: 152, excellent: 279 }],
    ['junior', { needsImprovement: 58, pass: 78, good: 174, excellent: 122 }],
  ] as const
).map(([level, radar]) => ({
  level,
  radar,
  measuredCount: sumOf(Object.values(radar), (count) => count),
  masteredCount: radar.good + radar.excellent,
}))

const WEAK = ['necessary', 'environment', 'experience', 'although', 'surface', 'describe']
const DUE = ['harvest', 'patient', 'century', 'improve', 'protect', 'silence', 'journey', 'courage']

answer<typeof vocabularyApi.report>('GET /students/:id/vocabulary/report', ({ pupil }) => {
  if (!hasHistory(pupil._id)) return null
  const measuredCount = sumOf(LEVELS, (level) => level.measuredCount)
  return {
    overall: { N: 2560, Nhat: 1684, proportion: 0.658, measuredCount, everSeenCount: 1530, scheduledReviewCount: 64 },
    levels: LEVELS,
    weakWords: WEAK.map((word) => ({ word, level: 'junior', masteryScore: 31 })),
    atRiskWords: DUE.map((word) => ({ word, level: 'junior', masteryScore: 58, nextReviewAt: timeAgo(0, '08:00') })),
  }
})

answer<typeof vocabularyApi.morphemes, { words?: string[] }>('POST /students/:id/vocabulary/morphemes', ({ body }) =>
  (body.words ?? []).map((word) => ({ word, segments: partsOf(word), root: rootMarkOf(word) })),
)

answer<typeof vocabularyApi.morphemeDefs, { keys?: string[] }>(
  'POST /students/:id/vocabulary/morpheme-defs',
  ({ body }) => definitions.filter(({ key }) => body.keys?.includes(key)),
)

answer<typeof vocabularyApi.morphemeDefsCore>('GET /students/:id/vocabulary/morpheme-defs/core', ({ query }) =>
  definitions.filter(({ inJuniorSyllabus }) => inJuniorSyllabus).slice(0, Number(query.limit ?? 30)),
)

answer<typeof vocabularyApi.morphemeCards>('GET /students/:id/vocabulary/morpheme-cards', ({ query }) => ({
  segments: partsOf(query.word ?? ''),
}))

answer<typeof vocabularyApi.rootTree>('GET /students/:id/vocabulary/root-tree', ({ query }) => {
  const primary = rootMarkOf(query.word ?? '')
  const tree = primary && treeOf(primary.rootKey)
  return { primary: tree ? { ...primary, meaning: tree.meaning, variants: tree.variants } : undefined }
})

answer<typeof vocabularyApi.rootTreeOfRoot>('GET /students/:id/vocabulary/root-tree/root/:key', ({ params }) =>
  treeOf(params.key),
)

answer<typeof vocabularyApi.morphemeFamily>('GET /students/:id/vocabulary/morpheme-family', ({ query }) => {
  const { key = '', limit = '24' } = query
  const members = wordsWith(key)
  return {
    def: definitions.find((definition) => definition.key === key),
    members: members.slice(0, Number(limit)),
    memberTotal: members.length,
  }
})
