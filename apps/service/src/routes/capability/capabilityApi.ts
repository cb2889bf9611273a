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

/** First what was missed lately and isn't passed yet, then what else was practised and isn't full; the weakest first. */
answer<typeof capabilityApi.requirementWeakPoints>(
  'GET /students/:id/capability/requirement-weak-points',
  ({ pupil, query: { limit = '10', subject, exclude = '' } }) => {
    const masteries = masteriesOf(pupil._id)
    const scoreOf = ({ reqId }: Attempt) => masteries.get(reqId)!.score
    const attempts = attemptsOf(pupil._id, {}, subject).filter(({ reqId }) => masteries.has(reqId))
    const missed = new Set(
      attempts.flatMap((attempt) => (isWrong(attempt) && within(lastDays(30), attempt.day) ? attempt.reqId : [])),
    )
    const isSound = (attempt: Attempt) => !missed.has(attempt.reqId) || scoreOf(attempt) >= SCORE_LEVELS.PASS.min
    return [...new Map(attempts.map((attempt) => [attempt.reqId, attempt])).values()]
      .filter(({ reqId }) => !exclude.split(',').includes(reqId) && isOffered(reqId))
      .filter(({ reqId, nodeId }) => nodeId ?? findRequirement(reqId))
      .filter((attempt) => scoreOf(attempt) < 100)
      .sort((one, other) => Number(isSound(one)) - Number(isSound(other)) || scoreOf(one) - scoreOf(other))
      .slice(0, Number(limit))
      .map((attempt) => {
        const { reqId, subject, topic, nodeId } = attempt
        const name = pointOf(nodeId)?.name ?? topic
        return { reqId, subject, shortName: name, text: name, isSound: isSound(attempt) }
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
