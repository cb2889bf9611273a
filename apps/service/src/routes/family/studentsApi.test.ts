import { expect, onTestFinished, test, vi } from 'vitest'
import type { DayPlan } from '#api/plansApi.ts'
import type { TrainingGoalPlan } from '#api/readingApi.ts'
import type { ChildAccountCreated, StudentProfile } from '#api/studentsApi.ts'
import type { TextbookSyncView } from '#api/textbookSyncApi.ts'
import { bookCredits } from '#model/family/credits.ts'
import { addPupil } from '#model/family/pupils.ts'
import { bookStudy } from '#model/family/studyTime.ts'
import { walletOf } from '#model/purse/beans.ts'
import { requirementsOf } from '#model/school/syllabus.ts'
import { countTowardsGoals } from '#model/work/goals/trainingGoals.ts'
import { planTotalMinutes, subjectMinutesForTier } from '#page/plans/subjectPlan.ts'
import { dayAgo } from '#server/days.ts'
import { serviceForTests } from '#server/testing.ts'

const as = await serviceForTests()
const { inWorld } = as.service

async function create(name: string) {
  const form = { name, password: 'longenough', stage: 'junior', grade: 8, province: 'beijing', guardianAgreement: true }
  const { profile } = await as.parent.post<ChildAccountCreated>('/students/child-account', form)
  return { profile, id: profile._id, at: `/students/${profile._id}`, own: as.signedIn(name, form.password) }
}

test('a new child has subjects and editions, and the plan follows minutes, order and goals', async () => {
  const { profile, id, at } = await create('林一')
  expect(profile.textbooks).toContainEqual({ subject: '数学', version: 'renjiao' })
  await expect(create('林一')).rejects.toThrow('同名')

  const last = requirementsOf('数学').at(-1)!.id
  const subjects = [
    { subject: '数学', weekdayMinutes: 47, holidayMinutes: 0 },
    { subject: '英语', weekdayMinutes: 0, holidayMinutes: 30 },
    { subject: '语文', enabled: false, weekdayMinutes: 30, holidayMinutes: 30 },
  ]
  await as.parent.put(at, { subjects })
  await as.parent.put(`${at}/plans/knowledge-order`, { subject: '数学', orderedReqIds: ['gone', last] })
  await as.parent.put(`/reading/students/${id}/week-goal`, {
    entries: [{ key: 'wordform-en', metric: 'groups', value: 2 }],
  })
  onTestFinished(() => void vi.useRealTimers())
  const tasksOn = async (date: string) => {
    vi.useFakeTimers({ toFake: ['Date'], now: Date.parse(`${date}T08:00:00+08:00`) })
    await as.parent.post(`${at}/plans/regenerate`, { date })
    return (await as.parent.get<DayPlan>(`${at}/plans?date=${date}`)).tasks
  }
  expect(await tasksOn('2026-01-05')).toMatchObject([
    { subject: '数学', durationMinutes: 15, reqId: last, pick: { kind: 'parent_order' } },
    { subject: '数学', durationMinutes: 16 },
    { subject: '数学', durationMinutes: 16 },
  ])
  expect(await tasksOn('2026-01-10')).toMatchObject([
    { trainingKey: 'wordform-en', durationMinutes: 20 },
    { subject: '英语', durationMinutes: 10 },
  ])
})

test('subjects that begin with a school year get a part of the time that the parent has shared out', async () => {
  const subjects = ['语文', '数学', '英语', '科学'].map((subject) => ({
    subject,
    weekdayMinutes: 20,
    holidayMinutes: 0,
  }))
  const fields = { tenantId: 't-family', name: '小升', stage: 'primary', grade: 6, subjects } as const
  const { _id } = inWorld(() => addPupil({ ...fields, subjects }))
  const after = await as.parent.post<StudentProfile>(`/students/${_id}/advance-grade`)
  const minutes = subjectMinutesForTier(after, 'weekday')
  expect(Object.keys(minutes)).toContain('历史')
  expect(Math.min(...Object.values(minutes))).toBeGreaterThanOrEqual(10)
  expect([planTotalMinutes(after, 'weekday'), planTotalMinutes(after, 'holiday')]).toEqual([80, 0])
  await as.parent.del(`/students/${_id}`)
})

test('children sign in with their name, also one who had no account until the parent set a password', async () => {
  await as.parent.post('/students/s-dahe/password', { password: 'dahe12345', parentPassword: 'parent123' })
  const names = ['林大禾 dahe12345', '林小禾 xiaohe123'].map(async (signIn) => {
    const [name, password] = signIn.split(' ')
    const [own] = await as.signedIn(name, password).get<StudentProfile[]>('/students/me')
    return own.name
  })
  expect(await Promise.all(names)).toEqual(['林大禾', '林小禾'])
})

test('a day that was never stored still gets the next version when it is planned anew', async () => {
  const date = inWorld(() => dayAgo(-1))
  const plans = '/students/s-xiaohe/plans'
  const version = async () => (await as.pupil.get<DayPlan>(`${plans}?date=${date}`)).revision
  expect(await version()).toBe(1)
  await as.pupil.post(`${plans}/regenerate`, { date })
  expect(await version()).toBe(2)
})

test('the daily limits stop new questions, and the child cannot lift them', async () => {
  const { id, at, own } = await create('林二')
  const next = () => own.get(`${at}/practice/next?knowledgeNodeId=node-math-extremum`)
  inWorld(() => {
    bookStudy(id, 600)
    bookCredits({ tenantId: 't-family', studentId: id, type: 'consume', scene: 'answer_analysis', amount: -5 })
  })
  await as.parent.put(at, { dailyLimitEnabled: true, dailyLimitMinutes: 10 })
  await expect(next()).rejects.toThrow('STUDY_TIME_LIMIT')
  await expect(own.put(at, { dailyLimitEnabled: false })).rejects.toThrow('403')
  await as.parent.put(at, { dailyLimitMinutes: 11, dailySpendLimitEnabled: true, dailySpendLimitCredits: 5 })
  await expect(next()).rejects.toThrow('STUDY_SPEND_LIMIT')
  await as.parent.put(at, { dailySpendLimitCredits: 6 })
  await expect(next()).resolves.toHaveProperty('_id')
})

test('a profile is changed by parents only, and nothing in it that beans or a switch decide', async () => {
  const at = '/students/s-xiaohe'
  await expect(as.pupil.put(at, { grade: 9 })).rejects.toThrow('403')
  const bought = { englishTreeUnlocked: true, menuEffect: 'liquid-pill', avatarFrame: 'mint', petEnabled: false }
  const profile = await as.parent.put(at, { taskBreakMinutes: 7, name: '别人', ...bought })
  expect(profile).toMatchObject({ taskBreakMinutes: 7, name: '林小禾', petEnabled: true })
  expect(profile).not.toHaveProperty('menuEffect')
  expect(profile).not.toHaveProperty('englishTreeUnlocked')
})

test('each period has goals of its own, 0 drops one, and reaching them pays once', async () => {
  const { id } = await create('林三')
  const entries = [
    { key: 'grammar-en', metric: 'minutes', value: 10 },
    { key: 'reading-en', metric: 'passages', value: 0 },
  ]
  await as.parent.put(`/reading/students/${id}/week-goal`, { entries, period: 'month' })
  inWorld(() => [600, 60].map((seconds) => countTowardsGoals(id, 'grammar-en', { seconds })))
  expect(await as.parent.get<TrainingGoalPlan[]>(`/reading/students/${id}/goal-plans`)).toMatchObject([
    { period: 'month', plan: { rows: [{ key: 'grammar-en', done: 11 }], percent: 100, claimed: true } },
  ])
  expect(inWorld(() => walletOf(id).balance)).toBe(100)
})

test('subjects and textbooks follow a corrected school system, and what the parent chose stays', async () => {
  const school = { stage: 'primary', grade: 6, academicSystem: 'six_three', province: '' } as const
  const { _id } = inWorld(() => addPupil({ tenantId: 't-family', name: '林四', ...school }))
  const at = `/students/${_id}`
  const place = (fields: Partial<StudentProfile>) => as.parent.put<StudentProfile>(at, fields)
  const taught = ({ subjects = [] }: StudentProfile) =>
    subjects.flatMap(({ subject, enabled }) => (enabled ? subject : [])).join(' ')
  const textbooks = [{ subject: '数学', version: 'beishida' }]
  await place({ textbookMode: 'custom', textbooks })

  const junior = await place({ stage: 'junior', grade: 6, academicSystem: 'five_four' })
  expect(taught(junior)).toBe('语文 数学 英语 生物 历史 地理 道法')
  expect(junior.textbooks).toEqual(expect.arrayContaining([...textbooks, { subject: '历史', version: 'tongbian' }]))
  const { subjects } = await as.parent.get<TextbookSyncView>(`/textbook-sync/${_id}`)
  expect(subjects.flatMap(({ subject, version }) => (version ? subject : []))).toEqual(['语文', '数学', '历史', '道法'])

  expect(taught(await place({ stage: 'university', grade: 1 }))).toBe('数学 英语')
  expect(taught(await place({ stage: 'primary', grade: 1 }))).toBe('语文 数学 道法 科学')
})
