import { expect, onTestFinished, test, vi } from 'vitest'
import type { ContentNode } from '#api/contentNodesApi.ts'
import type { DayPlan, PlanPinResult, PlanTask } from '#api/plansApi.ts'
import type { PracticeQuestion } from '#api/practiceApi.ts'
import type { TrainingGoalPlan } from '#api/readingApi.ts'
import type { StudentProfile } from '#api/studentsApi.ts'
import type { TextbookSyncView } from '#api/textbookSyncApi.ts'
import { DAY_MS } from '#domain/dateKeys.ts'
import { addPupil, findPupil } from '#model/family/pupils.ts'
import { bookStudy } from '#model/family/studyTime.ts'
import { switches } from '#model/family/switches.ts'
import { takeIntoBank } from '#model/practice/questionIntake.ts'
import { openPassages } from '#model/practice/readingPassages.ts'
import { readingsOf, type SentenceAnswer } from '#model/practice/readings.ts'
import { pointOf } from '#model/school/contentNodes.ts'
import { requirementsOf } from '#model/school/syllabus.ts'
import { volumesOf } from '#model/school/textbook.ts'
import { knowledgeOrdersOf } from '#model/work/goals/planning.ts'
import { countTowardsGoals, goalPlanOf, goalsOf, payReachedGoals } from '#model/work/goals/trainingGoals.ts'
import type { Passage } from '#seed/reading/shape.ts'
import { dayAgo, timeAgo, today } from '#server/days.ts'
import { sumOf } from '#server/sums.ts'
import { serviceForTests } from '#server/testing.ts'

const as = await serviceForTests()
const { inWorld } = as.service

let born = 0
async function child(fields: Partial<StudentProfile> = {}) {
  const subjects = ['语文', '数学', '历史'].map((subject) => ({ subject, enabled: true, weight: 1 }))
  const form = {
    name: `小 ${++born}`,
    stage: 'junior',
    grade: 8,
    subjects,
    weekdayMinutes: 60,
    holidayMinutes: 60,
    ...fields,
  }
  const { _id: id } = await as.parent.post<StudentProfile>('/students', form)
  const planOn = (date: string) => as.parent.get<DayPlan>(`/students/${id}/plans?date=${date}`)
  return { id, at: `/students/${id}`, planOn }
}

/** For families have room for a few children only. */
function newcomer(fields: Partial<StudentProfile>) {
  const subjects = ['语文', '数学', '历史'].map((subject) => ({ subject, enabled: true, weight: 1 }))
  const profile = { tenantId: 't-newcomer', name: '小计', stage: 'junior', grade: 8, subjects, ...fields } as const
  const { _id: id } = inWorld(() => addPupil(profile))
  const planOn = (date: string) => as.signedIn('admin').get<DayPlan>(`/students/${id}/plans?date=${date}`)
  return { id, planOn }
}

const minutesOf = ({ tasks }: DayPlan) => sumOf(tasks, ({ durationMinutes }) => durationMinutes)

test("a new planning replaces only what isn't finished", async () => {
  const { id, at, planOn } = await child()
  const before = await planOn(today())
  inWorld(() => bookStudy(id, 20 * 60, { subject: '数学' }))
  await as.parent.post(`${at}/plans/regenerate`, { date: today() })
  const after = await planOn(today())
  const contentsIn = ({ tasks }: DayPlan, isMaths: boolean) =>
    tasks.filter(({ subject }) => (subject === '数学') === isMaths).map(({ content }) => content)
  expect(after.revision).toBe(before.revision + 1)
  expect(contentsIn(after, true)).toEqual(contentsIn(before, true))
  expect(contentsIn(after, false)).not.toEqual(contentsIn(before, false))
})

test('a short day has few subjects with time to think, and the next days have the others', async () => {
  const names = ['语文', '数学', '英语', '物理', '生物', '历史']
  const planned = async (minutes: object, goals = {}) => {
    const subjects = names.map((subject) => ({ subject, enabled: true, weight: 1, ...minutes }))
    const profile = {
      name: '小短',
      stage: 'junior',
      grade: 8,
      subjects,
      weekdayMinutes: 20,
      holidayMinutes: 20,
    } as const
    const { _id: id } = inWorld(() => addPupil({ tenantId: 't-newcomer', ...profile }))
    inWorld(() => Object.assign(goalsOf(id), goals))
    const planOn = (ago: number) => as.signedIn('admin').get<DayPlan>(`/students/${id}/plans?date=${dayAgo(ago)}`)
    return (await Promise.all([0, -1, -2].map(planOn))).map(({ tasks }) => tasks)
  }
  const timesOf = (days: PlanTask[][]) => days.map((tasks) => tasks.map(({ durationMinutes }) => durationMinutes))
  const days = await planned({})
  expect(timesOf(days)).toEqual(Array(3).fill([10, 10]))
  expect(new Set(days.flat().map(({ subject }) => subject))).toEqual(new Set(names))
  const countsFor = async (each: number) =>
    (await planned({ weekdayMinutes: each, holidayMinutes: each })).map(({ length }) => length)
  expect(await countsFor(5)).toEqual([6, 6, 6])
  expect(await countsFor(3)).toEqual([1, 1, 1])
  const day = [{ key: 'recite-en', metric: 'minutes', value: 5 }]
  expect(timesOf(await planned({ weekdayMinutes: 3, holidayMinutes: 3 }, { day }))).toEqual(Array(3).fill([5, 13]))
})

test('the plan follows the textbook as far as the parent says that it has come', async () => {
  const subjects = [{ subject: '数学', enabled: true, weight: 1 }]
  const minutes = { weekdayMinutes: 10, holidayMinutes: 10 }
  const profile = { name: '小册', stage: 'primary', grade: 3, subjects, ...minutes } as const
  const admin = as.signedIn('admin')
  const [first, second] = volumesOf('数学').filter(({ grade }) => grade === 3)
  const lines = [
    { volume: first, learned: 0, taught: first.units[0] },
    { volume: second, learned: 0, taught: second.units[0] },
    // The next year's book isn't open yet.
    { volume: second, learned: second.units.length, taught: second.units.at(-1)! },
  ]
  for (const { volume, learned, taught } of lines) {
    const { _id: id } = inWorld(() => addPupil({ tenantId: 't-newcomer', ...profile }))
    const { catalog } = await admin.get<TextbookSyncView>(`/textbook-sync/${id}?subject=数学`)
    const progress = { catalogId: catalog!.id, volumeId: volume.id, unitIndex: learned }
    await admin.put(`/textbook-sync/${id}`, { subject: '数学', progress })
    const { tasks } = await admin.get<DayPlan>(`/students/${id}/plans`)
    expect(taught.lessons.map(({ requirement }) => requirement.id)).toContain(tasks[0].reqId)
  }
})

test("the plan keeps to the parent's daily limit, with what the parent adds to it", async () => {
  const { at, planOn } = await child({ dailyLimitEnabled: true, dailyLimitMinutes: 30 })
  const tomorrow = dayAgo(-1)
  const { tasks } = await planOn(tomorrow)
  expect(minutesOf(await planOn(today()))).toBe(30)
  expect([tasks.length, minutesOf({ tasks, revision: 1 })]).toEqual([3, 30])
  const reqId = requirementsOf('地理')[0].id
  await expect(as.pupil.post('/students/s-xiaohe/plans/pin-topic', { reqId })).rejects.toThrow('403')
  const pinned = await as.parent.post<PlanPinResult>(`${at}/plans/pin-topic`, { reqId })
  const after = await planOn(tomorrow)
  expect(pinned).toEqual({ duplicate: false, date: tomorrow, taskCount: after.tasks.length })
  expect(after.tasks.length).toBeGreaterThan(1)
  expect(after.aiBrief).toContain('地理')
  expect(minutesOf(after)).toBeLessThanOrEqual(30)
  await as.parent.put(at, { dailyLimitMinutes: 20 })
  expect(minutesOf(await planOn(today()))).toBe(20)
})

test('a pinned topic comes on top of the day, which then practises something else', async () => {
  const { id, planOn } = newcomer({})
  const nodeId = 'node-math-factor'
  inWorld(() => {
    knowledgeOrdersOf(id).数学 = { orderedNodeIds: [], orderedReqIds: [pointOf(nodeId)!.reqId] }
  })
  const date = dayAgo(-1)
  const { tasks } = await planOn(date)
  const admin = as.signedIn('admin')
  const pinned = await admin.post<PlanPinResult>(`/students/${id}/plans/pin-topic`, { nodeId })
  expect(pinned).toEqual({ duplicate: false, date, taskCount: tasks.length + 1 })
  await admin.post(`/students/${id}/plans/regenerate`, { date })
  const after = await planOn(date)
  expect(after.tasks.filter(({ content }) => content.includes('因式分解'))).toMatchObject([{ userLocked: true }])
})

test("what the parent arranged comes first, and every second turn is another subject's", async () => {
  const subjects = ['语文', '数学', '历史'].map((subject) => ({ subject, enabled: true, weight: 1 }))
  const limit = { dailyLimitEnabled: true, dailyLimitMinutes: 10 }
  const profile = { name: '小忙', stage: 'junior', grade: 8, subjects, ...limit } as const
  const { _id: id } = inWorld(() => addPupil({ tenantId: 't-newcomer', ...profile }))
  const admin = as.signedIn('admin')
  const orderedReqIds = requirementsOf('数学').map(({ id }) => id)
  await admin.put(`/students/${id}/plans/knowledge-order`, { subject: '数学', orderedNodeIds: [], orderedReqIds })
  const plans = [0, 1, 2, 3, 4].map((day) => admin.get<DayPlan>(`/students/${id}/plans?date=${dayAgo(-day)}`))
  const days = (await Promise.all(plans)).map(({ tasks }) => tasks.map(({ subject }) => subject))
  expect(days).toEqual([['数学'], ['语文'], ['数学'], ['历史'], ['数学']])
})

test('a daily goal is planned every day in full, a longer one in parts, and all subjects are practised', async () => {
  onTestFinished(() => void vi.useRealTimers())
  vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2026-09-07T17:00:00+08:00') })
  const { id, planOn } = newcomer({ weekdayMinutes: 40, holidayMinutes: 40 })
  inWorld(() =>
    Object.assign(goalsOf(id), {
      day: [{ key: 'writing-zh', metric: 'minutes', value: 15 }],
      month: [{ key: 'theorems-math', metric: 'minutes', value: 5 }],
    }),
  )
  const days = await Promise.all([0, 1, 2, 3].map((day) => planOn(dayAgo(-day))))
  expect(days.map(minutesOf)).toEqual([40, 40, 40, 40])
  for (const { tasks } of days) {
    expect(tasks).toContainEqual(expect.objectContaining({ trainingKey: 'writing-zh', durationMinutes: 15 }))
  }
  const tasks = days.flatMap((day) => day.tasks)
  expect(tasks).toContainEqual(expect.objectContaining({ trainingKey: 'theorems-math', durationMinutes: 5 }))
  const practised = tasks.filter(({ kind }) => kind !== 'training')
  expect(new Set(practised.map(({ subject }) => subject))).toEqual(new Set(['语文', '数学', '历史']))
  expect(practised.filter(({ durationMinutes }) => durationMinutes < 10)).toEqual([])
})

test.each([
  ['day', 10, [10, 10, 10, 10, 10]],
  ['month', 150, [19, 19]],
])('a goal for the %s in one subject costs no other its turn', async (period, value, sittings) => {
  onTestFinished(() => void vi.useRealTimers())
  vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2026-09-01T17:00:00+08:00') })
  const names = ['语文', '数学', '英语', '道法', '科学']
  const subjects = names.map((subject) => ({ subject, enabled: true, weight: 1 }))
  const { id, planOn } = newcomer({ stage: 'primary', grade: 4, subjects, weekdayMinutes: 30, holidayMinutes: 30 })
  inWorld(() => Object.assign(goalsOf(id), { [period]: [{ key: 'recite-en', metric: 'minutes', value }] }))
  const days = await Promise.all([0, 1, 2, 3, 4].map((day) => planOn(dayAgo(-day))))
  const [trained, practised] = [true, false].map((isTraining) =>
    days.flatMap(({ tasks }) => tasks.filter(({ kind }) => (kind === 'training') === isTraining)),
  )
  expect(trained.map(({ durationMinutes }) => durationMinutes)).toEqual(sittings)
  expect(names.filter((name) => practised.filter(({ subject }) => subject === name).length < 2)).toEqual([])
})

test.each([0, 20])('the days ahead share a goal for the week, of which %i minutes are done today', async (done) => {
  onTestFinished(() => void vi.useRealTimers())
  vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2026-09-07T17:00:00+08:00') })
  const { id, planOn } = newcomer({ weekdayMinutes: 40, holidayMinutes: 40 })
  inWorld(() => Object.assign(goalsOf(id), { week: [{ key: 'writing-zh', metric: 'minutes', value: 60 }] }))
  await planOn(today())
  inWorld(() => countTowardsGoals(id, 'writing-zh', { seconds: 60 * done }))
  const days = await Promise.all([0, 1, 2, 3, 4, 5, 6].map((day) => planOn(dayAgo(-day))))
  const [now, ...later] = days.map(({ tasks }) =>
    minutesOf({ tasks: tasks.filter((task) => task.trainingKey), revision: 1 }),
  )
  expect(Math.max(done, now) + sumOf(later, (minutes) => minutes)).toBe(60)
  expect(days.map(({ aiBrief }) => aiBrief).join()).not.toContain('做不完')
})

test.each([
  ['day', { key: 'reading-modern', metric: 'passages', value: 1 }, { finished: 1, seconds: 240 }],
  ['day', { key: 'wordform-en', metric: 'groups', value: 1 }, { finished: 1 }],
  ['day', { key: 'recite-en', metric: 'minutes', value: 10 }, { seconds: 600 }],
  ['week', { key: 'reading-modern', metric: 'passages', value: 14 }, { finished: 2 }],
])(
  'what a goal for the %s asks of today is done in the plan, which goes on without it: %j',
  async (period, goal, work) => {
    onTestFinished(() => void vi.useRealTimers())
    vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2026-09-07T17:00:00+08:00') })
    const subjects = ['语文', '数学', '英语'].map((subject) => ({ subject, enabled: true, weight: 1 }))
    const { id, planOn } = newcomer({ stage: 'primary', grade: 1, subjects, weekdayMinutes: 45, holidayMinutes: 45 })
    inWorld(() => Object.assign(goalsOf(id), { [period]: [goal] }))
    const before = await planOn(today())
    expect(before.tasks.filter(({ status }) => status)).toEqual([])
    inWorld(() => countTowardsGoals(id, goal.key, work))
    const isDone = [expect.objectContaining({ trainingKey: goal.key, status: 'done' })]
    expect((await planOn(today())).tasks.filter(({ status }) => status)).toEqual(isDone)
    await as.signedIn('admin').post(`/students/${id}/plans/regenerate`, { date: today() })
    const after = await planOn(today())
    expect(after.tasks.filter(({ kind }) => kind === 'training')).toEqual(isDone)
    const timesOf = ({ tasks }: DayPlan) => tasks.map((task) => `${task.subject} ${task.durationMinutes}`).sort()
    expect(timesOf(after)).toEqual(timesOf(before))
  },
)

test("a passage and a pinned topic leave a first-grader's short day room for other subjects", async () => {
  const subjects = ['语文', '数学', '道法', '科学', '英语'].map((subject) => {
    return { subject, weekdayMinutes: 8, holidayMinutes: 8 }
  })
  const limit = { dailyLimitEnabled: true, dailyLimitMinutes: 40 }
  const { id, planOn } = newcomer({ stage: 'primary', grade: 1, subjects, ...limit })
  inWorld(() => Object.assign(goalsOf(id), { day: [{ key: 'reading-modern', metric: 'passages', value: 1 }] }))
  const reqId = requirementsOf('数学')[0].id
  await as.signedIn('admin').post(`/students/${id}/plans/pin-topic`, { reqId })
  const { tasks } = await planOn(dayAgo(-1))
  expect(tasks.find(({ userLocked }) => userLocked)).toMatchObject({ reqId, durationMinutes: 8 })
  expect(tasks).toContainEqual(expect.objectContaining({ trainingKey: 'reading-modern', durationMinutes: 10 }))
  expect(tasks).toHaveLength(4)
})

test('what a pinned topic leaves of a short day goes to another subject', async () => {
  const subjects = ['语文', '数学'].map((subject) => ({ subject, weekdayMinutes: 10, holidayMinutes: 10 }))
  const { id, planOn } = newcomer({ subjects, dailyLimitEnabled: true, dailyLimitMinutes: 20 })
  await as.signedIn('admin').post(`/students/${id}/plans/pin-topic`, { reqId: requirementsOf('语文')[0].id })
  expect((await planOn(dayAgo(-1))).tasks.map(({ subject }) => subject)).toEqual(['语文', '数学'])
})

test('a subject has the minutes that the parent gave it, its trainings among them', async () => {
  const wanted = { 语文: 30, 数学: 40, 英语: 20 }
  const subjects = Object.entries(wanted).map(([subject, minutes]) => {
    return { subject, weekdayMinutes: minutes, holidayMinutes: minutes }
  })
  const { id, planOn } = newcomer({ subjects })
  inWorld(() => Object.assign(goalsOf(id), { day: [{ key: 'recite-en', metric: 'minutes', value: 10 }] }))
  const { tasks } = await planOn(today())
  for (const [subject, minutes] of Object.entries(wanted))
    expect(minutesOf({ revision: 1, tasks: tasks.filter((task) => task.subject === subject) })).toBe(minutes)
})

test('a subject keeps the minutes that the parent gave it beside others that have only a share of a total', async () => {
  const names = ['语文', '英语', '物理', '生物', '历史', '地理', '道法']
  const subjects = ['数学', ...names].map((subject) => {
    const minutes = subject === '数学' ? 40 : 4
    return { subject, weekdayMinutes: minutes, holidayMinutes: minutes }
  })
  const { planOn } = newcomer({ subjects })
  const days = await Promise.all([0, -1, -2, -3].map((ago) => planOn(dayAgo(ago))))
  for (const { tasks } of days) {
    const [maths, others] = [true, false].map((is) => tasks.filter(({ subject }) => (subject === '数学') === is))
    expect([maths, others].map((some) => minutesOf({ revision: 1, tasks: some }))).toEqual([40, 28])
  }
  expect(new Set(days.flatMap(({ tasks }) => tasks.map(({ subject }) => subject))).size).toBe(8)
})

test('who comes only now and then is first given what the goals need soonest', async () => {
  onTestFinished(() => void vi.useRealTimers())
  vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2026-09-29T17:00:00+08:00') })
  const { id, planOn } = newcomer({ weekdayMinutes: 60, holidayMinutes: 60 })
  const goalFor = (key: string) => [{ key, metric: 'minutes', value: 20 }]
  inWorld(() => Object.assign(goalsOf(id), { week: goalFor('theorems-math'), month: goalFor('writing-zh') }))
  const { tasks } = await planOn(today())
  expect(tasks.flatMap(({ trainingKey }) => trainingKey ?? [])).toEqual(['writing-zh'])
})

test.each([
  [{ 语文: 15, 数学: 20, 英语: 10 }, ['recite-en']],
  [{ 语文: 10, 数学: 10, 英语: 10 }, ['recite-en', 'writing-zh']],
])('trainings take their time from their own subject, over days where one is too short', async (wanted, keys) => {
  const subjects = Object.entries(wanted).map(([subject, minutes]) => {
    return { subject, weekdayMinutes: minutes, holidayMinutes: minutes }
  })
  const { id, planOn } = newcomer({ subjects })
  inWorld(() => Object.assign(goalsOf(id), { day: keys.map((key) => ({ key, metric: 'minutes', value: 5 })) }))
  const tasks = (await Promise.all([0, 1, 2, 3].map((day) => planOn(dayAgo(-day))))).flatMap((day) => day.tasks)
  for (const [subject, minutes] of Object.entries(wanted))
    expect(sumOf(tasks, (task) => (task.subject === subject ? task.durationMinutes : 0)) / 4).toBeCloseTo(minutes, 0)
})

test('a goal for the day is planned in full whatever time its subject has, and outlasts what the parent adds', async () => {
  const subjects = [10, 20, 15].map((minutes, at) => {
    return { subject: ['语文', '数学', '历史'][at], weekdayMinutes: minutes, holidayMinutes: minutes }
  })
  const { id, planOn } = newcomer({ subjects, dailyLimitEnabled: true, dailyLimitMinutes: 45 })
  const goals = [
    { key: 'writing-zh', metric: 'minutes', value: 20 },
    { key: 'recite-en', metric: 'minutes', value: 5 },
  ]
  inWorld(() => Object.assign(goalsOf(id), { day: goals }))
  const trainingsOn = async (date: string) =>
    (await planOn(date)).tasks.flatMap(({ trainingKey, durationMinutes }) => (trainingKey ? durationMinutes : []))
  const days = [0, 1, 2].map((day) => dayAgo(-day))
  expect(await Promise.all(days.map(trainingsOn))).toEqual(Array(3).fill([20, 5]))
  await as.signedIn('admin').post(`/students/${id}/plans/pin-topic`, { reqId: requirementsOf('地理')[0].id })
  expect(await trainingsOn(dayAgo(-1))).toEqual([20, 5])
  expect(minutesOf(await planOn(dayAgo(-1)))).toBeLessThanOrEqual(45)
})

test.each([
  [0, true],
  [1, false],
])('after %i minutes of study a new goal for the day is taken into its plan: %s', async (minutes, isTaken) => {
  const { id, planOn } = newcomer({ weekdayMinutes: 60, holidayMinutes: 60 })
  await planOn(today())
  inWorld(() => bookStudy(id, 60 * minutes, { subject: '数学' }))
  const entries = [{ key: 'reading-modern', metric: 'passages', value: 1 }]
  await as.signedIn('admin').put(`/reading/students/${id}/week-goal`, { entries, period: 'day' })
  const { tasks } = await planOn(today())
  expect(tasks.some(({ trainingKey }) => trainingKey === 'reading-modern')).toBe(isTaken)
})

test('a pinned topic and a goal that a day has no room for together: the parent and the plan say so', async () => {
  const { id, planOn } = newcomer({ weekdayMinutes: 30, holidayMinutes: 30, dailyLimitEnabled: true })
  inWorld(() => Object.assign(goalsOf(id), { day: [{ key: 'writing-zh', metric: 'minutes', value: 20 }] }))
  const admin = as.signedIn('admin')
  const noteOn = async () => (await admin.get<TrainingGoalPlan>(`/reading/students/${id}/week-plan?period=day`)).note
  const before = await planOn(dayAgo(-1))
  expect([before.aiBrief, await noteOn()]).toEqual([expect.not.stringContaining('写作'), undefined])
  const reqId = requirementsOf('地理')[0].id
  const pinned = await admin.post<PlanPinResult>(`/students/${id}/plans/pin-topic`, { reqId })
  expect(pinned).toMatchObject({ taskCount: 2, leftOut: ['写作'] })
  expect((await planOn(dayAgo(-1))).aiBrief).toContain('「写作」这一天做不完')
  inWorld(() => Object.assign(findPupil(id), { dailyLimitMinutes: 25 }))
  expect(await noteOn()).toContain('共需 20 分钟')
  // The day follows what the parent does about it.
  inWorld(() => Object.assign(findPupil(id), { weekdayMinutes: 60, holidayMinutes: 60, dailyLimitMinutes: 60 }))
  const after = await planOn(dayAgo(-1))
  expect(after.tasks).toContainEqual(expect.objectContaining({ trainingKey: 'writing-zh', durationMinutes: 20 }))
  expect(after.aiBrief).not.toContain('做不完')
})

test('of two pinned topics in a day with room for one, the parent and the plan name the other', async () => {
  const { id, planOn } = newcomer({ dailyLimitEnabled: true, dailyLimitMinutes: 10 })
  const [first, second] = requirementsOf('地理')
  const pin = ({ id: reqId }: typeof first) =>
    as.signedIn('admin').post<PlanPinResult>(`/students/${id}/plans/pin-topic`, { reqId })
  expect(await pin(first)).not.toHaveProperty('leftOut')
  expect(await pin(second)).toMatchObject({ taskCount: 2, leftOut: [first.name] })
  expect((await planOn(dayAgo(-1))).aiBrief).toContain(`「${first.name}」这一天做不完`)
})

test('the plan of a day that has gone by stays as it was', async () => {
  const { id, planOn } = newcomer({})
  const admin = as.signedIn('admin')
  const date = today()
  const before = await planOn(date)
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + DAY_MS })
  onTestFinished(() => void vi.useRealTimers())
  const reqId = requirementsOf('地理')[0].id
  await expect(admin.post(`/students/${id}/plans/regenerate`, { date })).rejects.toThrow('400')
  await expect(admin.post(`/students/${id}/plans/pin-topic`, { date, reqId })).rejects.toThrow('400')
  expect(await planOn(date)).toEqual(before)
})

test('in a day too short for both, practice and trainings of a subject take turns', async () => {
  const minutes = { weekdayMinutes: 10, holidayMinutes: 10 }
  const { id, planOn } = newcomer({ subjects: [{ subject: '语文', enabled: true, weight: 1 }], ...minutes })
  inWorld(() => Object.assign(goalsOf(id), { day: [{ key: 'writing-zh', metric: 'minutes', value: 15 }] }))
  const days = await Promise.all([0, 1, 2, 3].map((day) => planOn(dayAgo(-day))))
  expect(days.map(minutesOf)).toEqual([10, 10, 10, 10])
  const kinds = days.flatMap(({ tasks }) => tasks.map(({ kind }) => kind === 'training'))
  expect(kinds).toEqual([false, true, false, true])
})

test('open trainings take turns, and one without work left counts as done and pays nothing', async () => {
  const subjects = [{ subject: '英语', enabled: true, weight: 1 }]
  const profile = { name: '小练', stage: 'junior', grade: 8, subjects, weekdayMinutes: 30, holidayMinutes: 30 } as const
  const { _id: id } = inWorld(() => addPupil({ tenantId: 't-newcomer', ...profile }))
  const keys = ['reading-en', 'sentence-en', 'recite-en']
  const setGoals = (goals: string[]) =>
    inWorld(() => {
      goalsOf(id).week = goals.map((key) => ({ key, metric: 'minutes', value: 30 }))
      payReachedGoals(id)
    })
  const trainings = async () => {
    const admin = as.signedIn('admin')
    const plans = [1, 2, 3].map((days) => admin.get<DayPlan>(`/students/${id}/plans?date=${dayAgo(-days)}`))
    return new Set(
      (await Promise.all(plans)).flatMap(({ tasks }) => tasks.flatMap(({ trainingKey }) => trainingKey ?? [])),
    )
  }
  const readAll = ({ id: passage, sentences }: Passage) => {
    const answers = sentences.map((_, place) => ({ sentenceIndex: place + 1, at: timeAgo(1), outcome: {} }))
    readingsOf(id)[passage] = { answers: answers as SentenceAnswer[] }
  }
  setGoals(keys)
  expect(await trainings()).toEqual(new Set(keys))
  inWorld(() => openPassages().forEach(readAll))
  expect(await trainings()).toEqual(new Set(keys.slice(1)))
  setGoals(keys.slice(0, 1))
  const plan = inWorld(() => goalPlanOf(id, 'week'))
  expect(plan).toMatchObject({ rows: [{ done: 30 }], achieved: true, claimed: false })
})

test('while operators have switched the English tree off, its goal rests', async () => {
  const { id, planOn } = newcomer({ subjects: [{ subject: '英语', enabled: true, weight: 1 }] })
  const goals = ['english-tree-en', 'recite-en'].map((key) => ({ key, metric: 'minutes', value: 10 }))
  inWorld(() => Object.assign(goalsOf(id), { day: goals }))
  const keysOn = async (day: number) =>
    (await planOn(dayAgo(-day))).tasks.flatMap(({ trainingKey }) => trainingKey ?? [])
  expect(await keysOn(1)).toContain('english-tree-en')
  inWorld(() => Object.assign(switches(), { englishTree: false }))
  expect(await keysOn(1)).toEqual(['recite-en'])
  const { rows, goal } = inWorld(() => goalPlanOf(id, 'day'))
  expect([rows.length, goal?.entries]).toEqual([1, goals])
  inWorld(() => Object.assign(switches(), { englishTree: true }))
})

test('what operators change reaches the plan, the tree and the questions', async () => {
  const { id, at, planOn } = await child()
  const change = (id: string, fields: Partial<ContentNode>) => as.operator.patch(`/content/nodes/${id}`, fields)
  const contents = async (days: number) => (await planOn(dayAgo(-days))).tasks.map(({ content }) => content)
  const planned = async () => (await Promise.all([0, 1, 2, 3, 4, 5].map(contents))).flat()
  const tree = async () => (await as.parent.get<{ nodes: ContentNode[] }>(`${at}/capability/tree?view=subject`)).nodes

  const { catalog } = await as.parent.get<TextbookSyncView>(`/textbook-sync/${id}?subject=语文`)
  const teach = (volumeId: string, unitIndex: number) => {
    const progress = { catalogId: catalog!.id, volumeId, unitIndex }
    return as.parent.put(`/textbook-sync/${id}`, { subject: '语文', progress })
  }
  await teach('v-8-2', 1)
  await change('node-chinese-works', { name: '作家名录' })
  expect(await planned()).toContain('练习「作家名录」')
  await teach('v-7-2', 0)
  expect((await planned()).join()).toMatch(/默写/)
  await change('node-chinese-poem', { status: 'offline' })
  expect((await planned()).join()).not.toMatch(/默写/)

  const parentId = (await as.operator.get<ContentNode[]>('/content/nodes')).find(
    ({ _id }) => _id === 'node-history-years',
  )!.parentId!
  await as.operator.post('/content/nodes', {
    nodeType: 'knowledge_point',
    name: '中国近代铁路',
    parentId,
    grade_range: [],
  })
  const added = (await tree()).find(({ name }) => name === '中国近代铁路') as unknown as { id: string }
  const incoming = { content: '京张铁路由谁主持修建？', answer: '詹天佑', type: 'fill', difficulty: 1 } as const
  inWorld(() => takeIntoBank(incoming, added.id, undefined, { source: 'exam_import' }))
  const question = await as.parent.get<PracticeQuestion>(`${at}/practice/next?knowledgeNodeId=${added.id}`)
  expect(question).toMatchObject({ content: incoming.content, source: 'exam_import' })
})
