/*
 * Makes and keeps day plans and serves them by date. A plan is stored under pupil id and date; for
 * a pupil with history, a missing one is made and stored when today or a coming day is read, while
 * past days are put together at each request and not stored. Regenerating replaces the stored plan
 * and raises its revision, which moves the unlocked tasks on to other knowledge points of the same
 * subject.
 */
import { KNOWLEDGE, masteryOf } from '../knowledge.ts'
import { dayAgo, hasHistory } from '../learner.ts'
import type { Area } from '../service.ts'
import type { Store } from '../store.ts'

interface Task {
  kind: string
  subject?: string
  content: string
  durationMinutes: number
  userLocked?: boolean
  [more: string]: unknown
}

interface DayPlan {
  revision: number
  tasks: Task[]
  aiBrief?: string
}

/** Knowledge points of a school day; a locked one stays when the day is planned anew. */
const POINTS: [nodeId: string, minutes: number, more?: Partial<Task>][] = [
  ['node-math-extremum', 15],
  ['node-math-factor', 15, { pick: { kind: 'prereq', prereqFor: '二次函数的最值' } }],
  ['node-chinese-sentence', 30, { userLocked: true }],
  ['node-english-borrow', 20],
]
const WEEKEND_POINTS: typeof POINTS = [
  ['node-physics-bottle', 20],
  ['node-history-westernization', 15, { pick: { kind: 'parent_order' } }],
]
const OTHERS: Task[] = [
  {
    kind: 'requirement',
    subject: '物理',
    content: '练习课标要求「压强」',
    durationMinutes: 15,
    reqId: '物理|压强',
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

function practiceTask(
  store: Store,
  studentId: string,
  [nodeId, minutes, more]: (typeof POINTS)[number],
  shift = 0,
): Task {
  const subject = KNOWLEDGE.find(({ id }) => id === nodeId)?.subject
  const points = KNOWLEDGE.filter((node) => node.nodeType === 'knowledge_point' && node.subject === subject)
  // Goes `shift` places on from the given point and wraps at the end: with three points, index 2
  // and a shift of 2 give 4 % 3 = 1. The node must be a knowledge point in KNOWLEDGE, since a
  // failed search gives -1 and, with shift 0, no point at all.
  const point = points[(points.findIndex(({ id }) => id === nodeId) + shift) % points.length]!
  const { score, confidence } = masteryOf(store, studentId)[point.id] ?? {}
  // A score of 64 is weak, 65 gives no reason, and a missing score is unassessed. `more` is spread
  // last and not merged deeply, so a `pick` in it replaces this one whole, score included.
  return {
    kind: 'knowledge',
    subject,
    content: `练习「${point.name}」`,
    durationMinutes: minutes,
    knowledgeNodeId: point.id,
    pick: {
      reason: score === undefined ? 'unassessed' : score < 65 ? 'weak' : undefined,
      masteryScore: score,
      confidence,
    },
    ...more,
  }
}

const plans: Area = ({ app, store, person }) => {
  const slice = store.slice('plans', (): Record<string, DayPlan> => ({}))

  function planDay(studentId: string, date: string): DayPlan {
    const before = slice[`${studentId} ${date}`]
    const revision = (before?.revision ?? 0) + 1
    // getUTCDay gives 0 for Sunday and 6 for Saturday, the two values that 6 divides. A bare date
    // is parsed as UTC, so the time zone of the machine does not matter.
    const isWeekend = new Date(date).getUTCDay() % 6 === 0
    // Revision 1 means a shift of 0 and thus the listed points themselves; revision 3 moves the
    // unlocked ones two places on.
    const practice = [...POINTS, ...(isWeekend ? WEEKEND_POINTS : [])].map((point) =>
      practiceTask(store, studentId, point, point[2]?.userLocked ? 0 : revision - 1),
    )
    const plan = {
      revision,
      tasks: [...practice, ...OTHERS],
      aiBrief: '先把二次函数和因式分解连起来练，再换语文松一松；英语只要补上完成时。',
    }
    slice[`${studentId} ${date}`] = plan
    store.touch()
    return plan
  }

  /** Days gone by: what was planned was done. */
  const pastDay = (studentId: string): DayPlan => ({
    revision: 1,
    tasks: POINTS.slice(1).map(([nodeId], index) => practiceTask(store, studentId, [nodeId, [12, 30, 8][index]!])),
  })

  app.get<{ Params: { id: string }; Querystring: { date?: string } }>('/students/:id/plans', async (request) => {
    person(request)
    const { id } = request.params
    const { date = dayAgo(0) } = request.query
    const made = slice[`${id} ${date}`]
    // Days are compared as text, which works because the year comes first and the parts have fixed
    // widths. A stored plan wins; otherwise a pupil without history, or a day outside the range
    // from 90 days back to 7 ahead, gets null.
    if (made || !hasHistory(id) || date > dayAgo(-7) || date < dayAgo(90)) return made ?? null
    // Planning on a read stores the result, so the next read finds the same plan and does not
    // raise the revision.
    return date < dayAgo(0) ? pastDay(id) : planDay(id, date)
  })

  app.post<{ Params: { id: string }; Body: { date: string } }>('/students/:id/plans/regenerate', async (request) => {
    person(request)
    return planDay(request.params.id, request.body.date)
  })

  app.get<{ Params: { id: string } }>('/reading/students/:id/goal-plans', async (request) => {
    person(request)
    if (!hasHistory(request.params.id)) return []
    const rows = [
      { key: 'classics-en', metric: 'passages', value: 3, done: 2 },
      { key: 'theorems-math', metric: 'minutes', value: 40, done: 40 },
      { key: 'wordform-en', metric: 'groups', value: 5, done: 1 },
    ]
    return [
      {
        period: 'week',
        plan: {
          meta: { noun: '本周', unitSuffix: '每周', reward: 30 },
          goalSource: 'customized',
          rows,
          percent: 62,
          achieved: false,
          claimed: false,
        },
      },
    ]
  })
}

export default plans
