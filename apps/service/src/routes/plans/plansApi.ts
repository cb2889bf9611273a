import type { DayPlan, PlanTask, plansApi } from '#api/plansApi.ts'
import { SCORE_LEVELS } from '#domain/dimensions.ts'
import { attemptsOf } from '#model/attempts.ts'
import { dayAgo, onDay, today } from '#model/days.ts'
import { pointOf } from '#model/knowledge.ts'
import { nodeMasteryOf } from '#model/mastery.ts'
import { hasHistory } from '#model/pupils.ts'
import { groupsOf, sumOf } from '#model/sums.ts'
import { answer } from '#server/answer.ts'
import { changed, perPupil } from '#server/store.ts'

/** By day. */
const plansOf = perPupil('plans', 1, (): Partial<Record<string, DayPlan>> => ({}))

function practiceTask(nodeId: string, durationMinutes: number, more?: Partial<PlanTask>): PlanTask {
  const { subject, name } = pointOf(nodeId)!
  return { kind: 'knowledge', subject, content: `练习「${name}」`, durationMinutes, knowledgeNodeId: nodeId, ...more }
}

const EXTREMUM = practiceTask('node-math-extremum', 15)
const FACTORS = practiceTask('node-math-factor', 15, { pick: { kind: 'prereq', prereqFor: '二次函数的最值' } })
const TRIANGLES = practiceTask('node-math-isosceles', 15)
const EVERY_DAY = [
  practiceTask('node-chinese-sentence', 30, { userLocked: true }),
  practiceTask('node-english-borrow', 20),
]
const WEEKEND = [
  practiceTask('node-physics-bottle', 20),
  practiceTask('node-history-westernization', 15, { pick: { kind: 'parent_order' } }),
]
const OTHERS: PlanTask[] = [
  {
    kind: 'requirement',
    subject: '物理',
    content: '练习课标要求「速度、路程与时间」',
    durationMinutes: 15,
    reqId: pointOf('node-physics-bridge')!.reqId,
  },
  { kind: 'reading', subject: '英语', content: '逐句精读《The Giant Turnip》', durationMinutes: 12, status: 'todo' },
  {
    kind: 'training',
    subject: '数学',
    content: '定理训练：等腰三角形',
    durationMinutes: 10,
    trainingKey: 'theorems-math',
  },
]

/** Planning anew changes the mathematics. */
const ROTATION = [
  { tasks: [EXTREMUM, FACTORS], brief: '先把二次函数和因式分解连起来练，再换语文松一松；英语只要补上完成时。' },
  { tasks: [TRIANGLES, EXTREMUM], brief: '先画图做等腰三角形，再练二次函数；语文和英语各守住一个薄弱点。' },
]

function planDay(studentId: string, date: string): DayPlan {
  const before = plansOf(studentId)[date]?.revision ?? 0
  const { tasks, brief } = ROTATION[before % ROTATION.length]
  const isWeekend = new Date(date).getUTCDay() % 6 === 0
  const plan = {
    revision: before + 1,
    tasks: structuredClone([...tasks, ...EVERY_DAY, ...(isWeekend ? WEEKEND : []), ...OTHERS]),
    aiBrief: brief,
  }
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

answer<typeof plansApi.get>('GET /students/:id/plans', ({ pupil: { _id }, query: { date = today() } }) => {
  // The practised pupil's days are planned by themselves, a week ahead.
  const isPlanned = hasHistory(_id) && date <= dayAgo(-7)
  const plan = plansOf(_id)[date] ?? (isPlanned ? (date < today() ? pastDay : planDay)(_id, date) : undefined)
  return plan ? { ...plan, tasks: plan.tasks.map((task) => withPick(_id, task)) } : null
})

answer<typeof plansApi.regenerate, { date?: string }>('POST /students/:id/plans/regenerate', ({ pupil, body }) => {
  planDay(pupil._id, body.date ?? today())
})
