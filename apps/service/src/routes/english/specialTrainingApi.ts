import type { GrammarCatalog, GrammarPointDetail, specialTrainingApi } from '#api/specialTrainingApi.ts'
import { attemptsOf } from '#model/practice/attempts.ts'
import { standingAt, tierOf } from '#model/practice/standing.ts'
import { contractOf, elementsOf, requirementsOf } from '#model/school/syllabus.ts'
import { afterAttempt } from '#model/work/answers/answering.ts'
import { countTowardsGoals } from '#model/work/goals/trainingGoals.ts'
import { answer } from '#server/answer.ts'
import { notFound } from '#server/errors.ts'
import { groupsOf } from '#server/sums.ts'

const POINTS = requirementsOf('英语')

const BRANCHES: GrammarCatalog['branches'] = [...new Set(POINTS.map(({ branch }) => branch))].map((name) => ({
  name,
  categories: groupsOf(
    POINTS.filter(({ branch }) => branch === name),
    ({ topic }) => topic,
  ).map(([name, points]) => ({
    name,
    points: points.map(({ name, id, stage }) => ({ name, reqId: id, stage })),
  })),
}))

function detailOf(reqId: string, studentId?: string): GrammarPointDetail {
  const point = POINTS.find(({ id }) => id === reqId)
  if (!point) throw notFound('语法点')
  const standing = studentId ? standingAt(studentId, point) : undefined
  return {
    canDo: contractOf(point).canDo,
    elements: elementsOf(point),
    mastery: standing ? { score: standing.score, gate: standing.gate } : null,
  }
}

const grammar = '/special-training/english-grammar'

answer<typeof specialTrainingApi.englishGrammar>(`GET ${grammar}`, () => ({ branches: BRANCHES, band: null }))

answer<typeof specialTrainingApi.englishGrammar>(`GET ${grammar}/:studentId`, ({ pupil }) => {
  const answered = new Set(attemptsOf(pupil._id).map(({ reqId }) => reqId))
  const levels = POINTS.filter(({ id }) => answered.has(id)).map((point) => [point.id, tierOf(pupil._id, point).level])
  return { branches: BRANCHES, band: { enabled: true, levels: Object.fromEntries(levels) } }
})

answer<typeof specialTrainingApi.englishGrammarPoint>(`GET ${grammar}/points/:reqId`, ({ params }) =>
  detailOf(params.reqId),
)

answer<typeof specialTrainingApi.englishGrammarPoint>(
  `GET ${grammar}/students/:studentId/points/:reqId`,
  ({ params, pupil }) => detailOf(params.reqId, pupil._id),
)

afterAttempt(({ studentId, reqId, seconds }) => {
  if (POINTS.some(({ id }) => id === reqId)) countTowardsGoals(studentId, 'grammar-en', { seconds })
})
