import type { capabilityApi, DimensionTree, SubjectTree } from '#api/capabilityApi.ts'
import { CAPABILITY_DIMENSIONS, isProcessDimension, SCORE_LEVELS } from '#domain/dimensions.ts'
import { type Attempt, attemptsOf, isWrong } from '#model/practice/attempts.ts'
import { type DimensionChange, dimensionChangesOf, dimensionIdOf, dimensionsOf } from '#model/practice/dimensions.ts'
import { masteriesOf } from '#model/practice/mastery.ts'
import { findQuestion } from '#model/practice/questions.ts'
import { isForGrade, isOffered, offeredKnowledge, pointOf } from '#model/school/contentNodes.ts'
import { findRequirement } from '#model/school/syllabus.ts'
import { answer } from '#server/answer.ts'
import { lastDays, within } from '#server/days.ts'
import { notFound } from '#server/errors.ts'
import { countOf, groupsOf, rounded, sumOf } from '#server/sums.ts'

answer<SubjectTree | DimensionTree>('GET /students/:id/capability/tree', ({ pupil, query }) => {
  const { _id, grade, stage, academicSystem } = pupil
  if (query.view === 'dimension') return { dimensions: dimensionsOf(_id) }
  const masteries = masteriesOf(_id)
  const nodes = offeredKnowledge()
    .map((node) => ({ ...node, mastery: masteries.get(pointOf(node.id)?.reqId ?? '') }))
    .filter((node) => node.mastery || isForGrade(node, pupil))
  return { nodes, grade, stage, academicSystem }
})

/** What was missed lately and isn't passed yet, the weakest first. */
answer<typeof capabilityApi.requirementWeakPoints>(
  'GET /students/:id/capability/requirement-weak-points',
  ({ pupil, query: { limit = '10', subject, exclude = '' } }) => {
    const masteries = masteriesOf(pupil._id)
    const scoreOf = ({ reqId }: Attempt) => masteries.get(reqId)?.score ?? 100
    const missed = attemptsOf(pupil._id, lastDays(30), subject).filter(isWrong)
    return [...new Map(missed.map((attempt) => [attempt.reqId, attempt])).values()]
      .filter((attempt) => scoreOf(attempt) < SCORE_LEVELS.PASS.min)
      .filter(({ reqId }) => !exclude.split(',').includes(reqId) && isOffered(reqId))
      .filter(({ reqId, nodeId }) => nodeId ?? findRequirement(reqId))
      .sort((one, other) => scoreOf(one) - scoreOf(other))
      .slice(0, Number(limit))
      .map(({ reqId, subject, topic, nodeId }) => {
        const name = pointOf(nodeId)?.name ?? topic
        return { reqId, subject, shortName: name, text: name }
      })
  },
)

const WINDOWS = [
  ['today', 1],
  ['d7', 7],
  ['month', 30],
] as const

const netOf = (changes: DimensionChange[]) => rounded(sumOf(changes, ({ delta }) => delta))

answer<typeof capabilityApi.dimensionInsight>(
  'GET /students/:id/capability/dimensions/:dimensionId/insight',
  ({ pupil, params: { dimensionId } }) => {
    const name = CAPABILITY_DIMENSIONS.find((each) => dimensionIdOf(each) === dimensionId)
    if (!name) throw notFound('能力维度')
    const all = dimensionChangesOf(pupil._id).filter(({ dimension }) => dimension === name)
    const during = (days: number) => all.filter(({ day }) => within(lastDays(days), day))
    // How a pupil works belongs to no requirement.
    const isOfHabit = isProcessDimension(name)
    const reason = isOfHabit ? 'evidence' : 'capability_delta'
    return {
      dimensionId,
      description: `${name}在学习中的表现`,
      windows: WINDOWS.map(([key, days]) => {
        const changes = during(days)
        const up = countOf(changes, ({ delta }) => delta > 0)
        const start = `${lastDays(days).from}T00:00:00+08:00`
        return { key, start, delta: netOf(changes), count: changes.length, up, down: changes.length - up }
      }),
      origins: groupsOf(during(30), ({ shownBy }) => (isOfHabit ? '' : (shownBy?.reqId ?? '')))
        .slice(0, 5)
        .map(([reqId, changes]) => ({
          reqId,
          name: reqId && (changes[0].shownBy?.topic ?? ''),
          reason,
          count: changes.length,
          delta: netOf(changes),
        })),
      recent: all
        .slice(-10)
        .reverse()
        .map(({ delta, basis, createdAt, shownBy }) => ({
          at: createdAt,
          delta,
          basis,
          reason,
          ...(!isOfHabit &&
            shownBy && {
              reqId: shownBy.reqId,
              reqName: shownBy.topic,
              difficulty: shownBy.questionId ? findQuestion(shownBy.questionId).difficulty : undefined,
            }),
        })),
    }
  },
)
