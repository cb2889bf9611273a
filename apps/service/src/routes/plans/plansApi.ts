import type { DayPlan, KnowledgeOrder, PlanTask, plansApi } from '#api/plansApi.ts'
import { SCORE_LEVELS } from '#domain/dimensions.ts'
import { bookActivity } from '#model/family/activities.ts'
import { minutesAllowed } from '#model/family/dailyLimits.ts'
import type { Pupil } from '#model/family/pupils.ts'
import { secondsBySubject, studySecondsOf } from '#model/family/studyTime.ts'
import { attemptsOf } from '#model/practice/attempts.ts'
import { nodeMasteryOf } from '#model/practice/mastery.ts'
import { pointFor, pointOf } from '#model/school/contentNodes.ts'
import { findRequirement, SYLLABUS, subjectOf } from '#model/school/syllabus.ts'
import {
  briefOf,
  fitsLimit,
  knowledgeOrdersOf,
  plannedTasks,
  plansOf,
  reqIdOf,
  tasksLeftOut,
  usualMinutes,
} from '#model/work/goals/planning.ts'
import { isTrainingDone, type TaskAhead, trainingsLeftOut } from '#model/work/goals/trainingTurns.ts'
import { readingTasksOf } from '#model/work/reading/sentenceGradings.ts'
import { planTaskDone } from '#page/plans/planTasks.ts'
import { answer } from '#server/answer.ts'
import { checkedDay, dayAgo, daysOf, onDay, today } from '#server/days.ts'
import { badRequest, notFound } from '#server/errors.ts'
import { groupsOf, sumOf } from '#server/sums.ts'

function practiceTask(nodeId: string, durationMinutes: number): PlanTask {
  const { subject, name } = pointOf(nodeId)!
  return { kind: 'knowledge', subject, content: `练习「${name}」`, durationMinutes, knowledgeNodeId: nodeId }
}

/** What is locked or finished stays as it was in the version `before`. `ahead` are the tasks of the days until then. */
function planDay(pupil: Pupil, date: string, ahead: TaskAhead[], before?: DayPlan): DayPlan {
  const { revision = 0, tasks: earlier = [] } = before ?? {}
  const readings = readingTasksOf(pupil._id, date)
  const times = secondsBySubject(pupil._id, onDay(date))
  const isDone = (task: PlanTask) => planTaskDone(task, [...readings, ...earlier], times)
  // On a day to come, a training whose goal is reached already makes room.
  const isTrained = (task: PlanTask) => date <= today() && isTrainingDone(pupil._id, date, task)
  const kept = earlier.filter((task) => task.userLocked || isDone(task) || isTrained(task))
  const finished = earlier.filter(isDone).map(({ subject }) => subject)
  const planned = plannedTasks(pupil, date, revision, { kept: [...readings, ...kept], finished, ahead })
  const tasks = [...kept, ...planned]
  const leftOut = tasksLeftOut(pupil, date, [...readings, ...tasks], ahead)
  return { revision: revision + 1, tasks, aiBrief: briefOf(tasks, leftOut) }
}

const isLocked = ({ userLocked }: PlanTask) => userLocked

/** Of a day to come only its version and what is locked is kept: the rest follows what happens until then. */
function keepPlan(studentId: string, date: string, plan: DayPlan): void {
  const { revision, tasks } = plan
  plansOf(studentId)[date] = date > today() ? { revision, tasks: tasks.filter(isLocked) } : plan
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

const withStatus = (studentId: string, date: string, task: PlanTask): PlanTask =>
  isTrainingDone(studentId, date, task) ? { ...task, status: 'done' } : task

/** Today's plan stands unless it no longer fits the daily limit or, before anything was studied, lacks a goal that can't wait. */
function isPlanned(pupil: Pupil, date: string, { tasks }: DayPlan, ahead: TaskAhead[]): boolean {
  const { _id } = pupil
  if (date > today() || tasks.every(isLocked) || !fitsLimit(pupil, [...readingTasksOf(_id, date), ...tasks]))
    return false
  return studySecondsOf(_id, onDay(date)) > 0 || !trainingsLeftOut(_id, date, tasks, ahead).length
}

/** The plan of today or of a day to come, at its present version. */
function currentPlan(pupil: Pupil, date: string, ahead: TaskAhead[]): DayPlan {
  const kept = plansOf(pupil._id)[date]
  if (kept && isPlanned(pupil, date, kept, ahead)) return kept
  return planDay(pupil, date, ahead, kept && { ...kept, revision: kept.revision - 1 })
}

/** The tasks from today until that day, as far as days are planned by themselves. */
function tasksUntil(pupil: Pupil, date: string): TaskAhead[] {
  const ahead: TaskAhead[] = []
  for (const day of daysOf({ from: today(), to: dayAgo(-7) }).filter((day) => day < date)) {
    const { tasks } = currentPlan(pupil, day, ahead)
    ahead.push(...tasks.map((task) => ({ ...task, date: day })))
  }
  return ahead
}

/** Days are planned by themselves, a week ahead. */
function dayPlanOf(pupil: Pupil, date: string): DayPlan | undefined {
  const kept = plansOf(pupil._id)[date]
  if (date < today()) return kept?.tasks.length ? kept : pastDay(pupil._id, date)
  if (!kept && date > dayAgo(-7)) return undefined
  const plan = currentPlan(pupil, date, tasksUntil(pupil, date))
  if (date === today() && plan.tasks.length) keepPlan(pupil._id, date, plan)
  return plan
}

function shownDay(pupil: Pupil, date: string): DayPlan | null {
  const { _id } = pupil
  const plan = dayPlanOf(pupil, date)
  const planned = (plan?.tasks ?? []).map((task) => withStatus(_id, date, withPick(_id, task)))
  const tasks = [...readingTasksOf(_id, date), ...planned]
  return plan || tasks.length ? { revision: 1, ...plan, tasks } : null
}

answer<typeof plansApi.get>('GET /students/:id/plans', ({ pupil, query }) =>
  shownDay(pupil, checkedDay(query.date ?? today())),
)

/** What was planned for a day that has gone by tells what was studied. */
function requireOpen(date: string): void {
  if (date < today()) throw badRequest('这一天已经过去了，它的计划不再改动')
}

answer<typeof plansApi.regenerate, { date?: string }>(
  'POST /students/:id/plans/regenerate',
  { date: 'day' },
  ({ pupil, body }) => {
    const date = body.date ?? today()
    requireOpen(date)
    keepPlan(pupil._id, date, planDay(pupil, date, tasksUntil(pupil, date), dayPlanOf(pupil, date)))
  },
)

function pinnedTask(pupil: Pupil, reqId: string | undefined, date: string): PlanTask {
  const point = pointFor(reqId)
  const requirement = findRequirement(reqId)
  const subject = point?.subject ?? (requirement && subjectOf(requirement))
  if (!subject) throw notFound('学习项')
  const content = `练习课标要求「${point?.name ?? requirement?.name}」`
  const aiNote = '家长把它排进了这一天的计划,想让你先把它练牢。'
  const durationMinutes = Math.min(usualMinutes(pupil, subject, date), minutesAllowed(pupil))
  return { kind: 'requirement', subject, content, durationMinutes, reqId, userLocked: true, aiNote }
}

answer.parent<typeof plansApi.pinTopic, { reqId?: string; nodeId?: string; date?: string }>(
  'POST /students/:id/plans/pin-topic',
  { date: 'day' },
  ({ pupil, body: { nodeId, reqId = pointOf(nodeId)?.reqId, date = dayAgo(-1) } }) => {
    requireOpen(date)
    const { _id } = pupil
    const task = pinnedTask(pupil, reqId, date)
    const before = dayPlanOf(pupil, date) ?? { revision: 1, tasks: [] }
    const isPinned = before.tasks.some((other) => other.userLocked && reqIdOf(other) === reqId)
    if (isPinned) return { duplicate: true, date, taskCount: before.tasks.length }
    const ahead = tasksUntil(pupil, date)
    const plan = planDay(pupil, date, ahead, { revision: before.revision - 1, tasks: [task, ...before.tasks] })
    const taskCount = plan.tasks.length
    keepPlan(_id, date, plan)
    bookActivity(_id, 'plan_regenerated', { kind: 'parent_pin', nodeName: task.content, date, taskCount })
    const leftOut = tasksLeftOut(pupil, date, [...readingTasksOf(_id, date), ...plan.tasks], ahead)
    return { duplicate: false, date, taskCount, ...(leftOut.length && { leftOut }) }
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
