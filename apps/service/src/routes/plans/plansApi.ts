import type { DayPlan, KnowledgeOrder, PlanTask, plansApi } from '#api/plansApi.ts'
import { SCORE_LEVELS } from '#domain/dimensions.ts'
import { bookActivity } from '#model/activities.ts'
import { attemptsOf } from '#model/attempts.ts'
import { dayAgo, onDay, today } from '#model/days.ts'
import { POINTS, pointOf } from '#model/knowledge.ts'
import { nodeMasteryOf } from '#model/mastery.ts'
import { briefOf, knowledgeOrdersOf, plannedTasks } from '#model/planning.ts'
import { findPupil, hasHistory } from '#model/pupils.ts'
import { readingTasksOf } from '#model/reading.ts'
import { groupsOf, sumOf } from '#model/sums.ts'
import { findRequirement, SYLLABUS, subjectOf } from '#model/syllabus.ts'
import { answer } from '#server/answer.ts'
import { notFound } from '#server/errors.ts'
import { changed, perPupil } from '#server/store.ts'

/** By day. */
const plansOf = perPupil('plans', 1, (): Partial<Record<string, DayPlan>> => ({}))

function practiceTask(nodeId: string, durationMinutes: number): PlanTask {
  const { subject, name } = pointOf(nodeId)!
  return { kind: 'knowledge', subject, content: `练习「${name}」`, durationMinutes, knowledgeNodeId: nodeId }
}

/** `before` is the version that this plan takes the place of. */
function planDay(studentId: string, date: string, before = 0): DayPlan {
  const pinned = plansOf(studentId)[date]?.tasks.filter(({ userLocked, reqId }) => userLocked && reqId) ?? []
  const tasks = [...pinned, ...plannedTasks(findPupil(studentId), date, before, pinned)]
  const plan = { revision: before + 1, tasks, aiBrief: briefOf(tasks) }
  plansOf(studentId)[date] = plan
  changed()
  return plan
}

/** A day gone by without a stored plan: what was done had been planned. */
function pastDay(studentId: string, date: string): DayPlan | undefined {
  const tasks = groupsOf(attemptsOf(studentId, onDay(date)), ({ nodeId }) => nodeId).flatMap(([nodeId, attempts]) =>
    nodeId ? [practiceTask(nodeId, Math.floor(sumOf(attempts, ({ seconds }) => seconds) / 60) || 1)] : [],
  )
  return tasks.length ? { revision: 1, tasks } : undefined
}

/** Why a point was picked is told by its mastery as it stands now. */
function withPick(studentId: string, task: PlanTask): PlanTask {
  if (!task.knowledgeNodeId) return task
  const { score, confidence, lastEvidenceAt } = nodeMasteryOf(studentId, task.knowledgeNodeId) ?? {}
  const reason = score === undefined ? 'unassessed' : score < SCORE_LEVELS.GOOD.min ? 'weak' : undefined
  return { ...task, pick: { reason, masteryScore: score, confidence, lastAttemptAt: lastEvidenceAt, ...task.pick } }
}

function shownDay(_id: string, date: string): DayPlan | null {
  // The practised pupil's days are planned by themselves, a week ahead.
  const isPlanned = hasHistory(_id) && date <= dayAgo(-7)
  const plan = plansOf(_id)[date] ?? (isPlanned ? (date < today() ? pastDay : planDay)(_id, date) : undefined)
  const tasks = [...readingTasksOf(_id, date), ...(plan?.tasks ?? []).map((task) => withPick(_id, task))]
  return plan || tasks.length ? { revision: 1, ...plan, tasks } : null
}

answer<typeof plansApi.get>('GET /students/:id/plans', ({ pupil, query }) => shownDay(pupil._id, query.date ?? today()))

answer<typeof plansApi.regenerate, { date?: string }>('POST /students/:id/plans/regenerate', ({ pupil, body }) => {
  const date = body.date ?? today()
  planDay(pupil._id, date, shownDay(pupil._id, date)?.revision)
})

function pinnedTask(reqId: string | undefined): PlanTask {
  const point = POINTS.find((each) => each.reqId === reqId)
  const requirement = findRequirement(reqId)
  const subject = point?.subject ?? (requirement && subjectOf(requirement))
  if (!subject) throw notFound('学习项')
  const content = `练习课标要求「${point?.name ?? requirement?.name}」`
  return { kind: 'requirement', subject, content, durationMinutes: 15, reqId, userLocked: true }
}

answer<typeof plansApi.pinTopic, { reqId?: string; nodeId?: string; date?: string }>(
  'POST /students/:id/plans/pin-topic',
  ({ pupil: { _id }, body: { nodeId, reqId = pointOf(nodeId)?.reqId, date = dayAgo(-1) } }) => {
    const task = pinnedTask(reqId)
    const plan = plansOf(_id)[date] ?? (hasHistory(_id) ? planDay(_id, date) : { revision: 1, tasks: [] })
    const duplicate = plan.tasks.some((other) => other.reqId === reqId)
    if (!duplicate) {
      plansOf(_id)[date] = plan
      plan.tasks.unshift(task)
      const payload = { kind: 'parent_pin', nodeName: task.content, date, taskCount: plan.tasks.length }
      bookActivity(_id, 'plan_regenerated', payload)
    }
    return { duplicate, date, taskCount: plan.tasks.length }
  },
)

answer<typeof plansApi.getKnowledgeOrder>('GET /students/:id/plans/knowledge-order', ({ pupil, query }) =>
  Object.entries(knowledgeOrdersOf(pupil._id)).flatMap(([subject, order]) =>
    !query.subject || subject === query.subject ? [{ subject, ...order }] : [],
  ),
)

answer.parent<typeof plansApi.setKnowledgeOrder, KnowledgeOrder & { subject: string }>(
  'PUT /students/:id/plans/knowledge-order',
  ({ pupil, body: { subject, orderedNodeIds, orderedReqIds } }) => {
    if (!SYLLABUS.has(subject)) throw notFound('学科')
    knowledgeOrdersOf(pupil._id)[subject] = { orderedNodeIds, orderedReqIds }
  },
)
