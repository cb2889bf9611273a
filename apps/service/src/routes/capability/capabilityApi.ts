import type { capabilityApi, DimensionTree, SubjectTree } from '#api/capabilityApi.ts'
import { CAPABILITY_DIMENSIONS, isProcessDimension } from '#domain/dimensions.ts'
import { attemptsOf } from '#model/attempts.ts'
import { isForGrade, isOffered, offeredKnowledge, pointOf } from '#model/contentNodes.ts'
import { lastDays, within } from '#model/days.ts'
import { type DimensionChange, dimensionChangesOf, dimensionIdOf, dimensionsOf } from '#model/dimensions.ts'
import { masteryOf, nodeMasteryOf } from '#model/mastery.ts'
import { findQuestion } from '#model/questions.ts'
import { countOf, groupsOf, rounded, sumOf } from '#model/sums.ts'
import { findRequirement } from '#model/syllabus.ts'
import { answer } from '#server/answer.ts'
import { notFound } from '#server/errors.ts'

answer<SubjectTree | DimensionTree>('GET /students/:id/capability/tree', ({ pupil, query }) => {
  const { _id, grade, stage, academicSystem } = pupil
  if (query.view === 'dimension') return { dimensions: dimensionsOf(_id) }
  const nodes = offeredKnowledge()
    .map((node) => ({ ...node, mastery: nodeMasteryOf(_id, node.id) }))
    .filter((node) => node.mastery || isForGrade(node, pupil))
  return { nodes, grade, stage, academicSystem }
})

/** Only what was answered is known to be weak. */
answer<typeof capabilityApi.requirementWeakPoints>(
  'GET /students/:id/capability/requirement-weak-points',
  ({ pupil, query: { limit = '10', subject, exclude = '' } }) =>
    [...new Map(attemptsOf(pupil._id, {}, subject).map((attempt) => [attempt.reqId, attempt])).values()]
      .filter(({ reqId }) => !exclude.split(',').includes(reqId) && isOffered(reqId))
      .filter(({ reqId, nodeId }) => nodeId ?? findRequirement(reqId))
      .flatMap(({ reqId, subject, topic, nodeId }) => {
        const score = masteryOf(pupil._id, reqId)?.score
        const name = pointOf(nodeId)?.name ?? topic
        return score === undefined ? [] : { reqId, subject, shortName: name, text: name, score }
      })
      .sort((one, other) => one.score - other.score)
      .slice(0, Number(limit))
      .map(({ score, ...weak }) => weak),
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
      origins: groupsOf(during(30), ({ attempt }) => (isOfHabit ? '' : (attempt?.reqId ?? '')))
        .slice(0, 5)
        .map(([reqId, changes]) => ({
          reqId,
          name: reqId && (changes[0].attempt?.topic ?? ''),
          reason,
          count: changes.length,
          delta: netOf(changes),
        })),
      recent: all
        .slice(-10)
        .reverse()
        .map(({ delta, basis, createdAt, attempt }) => ({
          at: createdAt,
          delta,
          basis,
          reason,
          ...(!isOfHabit &&
            attempt && {
              reqId: attempt.reqId,
              reqName: attempt.topic,
              difficulty: findQuestion(attempt.questionId).difficulty,
            }),
        })),
    }
  },
)
