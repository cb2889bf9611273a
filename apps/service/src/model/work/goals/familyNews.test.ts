import { expect, onTestFinished, test, vi } from 'vitest'
import type { NotificationPage } from '#api/notificationsApi.ts'
import type { ChildAccountCreated } from '#api/studentsApi.ts'
import { allMessages } from '#model/family/messages.ts'
import { addPupil } from '#model/family/pupils.ts'
import { questionsOfNode } from '#model/practice/questions.ts'
import { countOf } from '#server/sums.ts'
import { serviceForTests } from '#server/testing.ts'
import { bookAttempt } from '../answers/answering.ts'
import { tellOfEndedWeeks, tellOfWeakPoint } from './familyNews.ts'

const as = await serviceForTests()
const { inWorld } = as.service

const messagesOf = async (reader: typeof as.parent) => (await reader.get<NotificationPage>('/notifications')).items

function mistake(studentId: string) {
  const [question] = questionsOfNode('node-math-extremum')
  return { studentId, questionId: question._id, answer: '错', durationMs: 90_000 }
}

test('a pupil hears of the plan once a day, and once of a point that keeps going wrong', async () => {
  await messagesOf(as.newcomer)
  inWorld(() => {
    for (let turn = 0; turn < 4; turn++) bookAttempt(mistake('s-xiaomiao'))
  })
  const titles = (await messagesOf(as.newcomer)).map(({ title }) => title)
  expect(titles).toEqual([expect.stringMatching(/^值得再练：「[^」]+」$/), '今天的学习计划排好了'])
})

test('all weak points of a day share a message, which is read anew, and each comes once a week', async () => {
  const form = { name: '小弱', password: 'longenough', stage: 'junior', grade: 8, guardianAgreement: true }
  const { profile } = await as.parent.post<ChildAccountCreated>('/students/child-account', form)
  const own = as.signedIn(form.name, form.password)
  const tell = (name: string, score: number) => inWorld(() => tellOfWeakPoint(profile._id, name, score))
  const told = async () => (await messagesOf(own)).filter(({ type }) => type === 'weak_point_alert')
  tell('比例尺', 41.2)
  const [{ _id }] = await told()
  await own.post(`/notifications/${_id}/read`)
  tell('比例尺', 40)
  expect(await told()).toMatchObject([{ _id, status: 'read' }])
  tell('勾股定理', 38)
  expect(await told()).toMatchObject([
    {
      title: '值得再练：「比例尺」「勾股定理」',
      content: '「比例尺」的掌握度是 41 分，「勾股定理」的掌握度是 38 分，值得再练几道。',
      status: 'unread',
    },
  ])
})

test('parents hear of weak points when the week is over, but not of three mistakes among many right answers', () => {
  onTestFinished(() => void vi.useRealTimers())
  const goTo = (day: string) => vi.useFakeTimers({ toFake: ['Date'], now: Date.parse(`${day}T18:00:00+08:00`) })
  const toldAfter = (mistakes: number) => {
    goTo('2027-04-07')
    const { _id: studentId } = addPupil({ tenantId: 't-family', name: '小稳', stage: 'junior', grade: 8 })
    const right = { ...mistake(studentId), answer: questionsOfNode('node-math-extremum')[0].answer }
    for (let turn = 0; turn < 7; turn++) bookAttempt(right)
    for (let turn = 0; turn < mistakes; turn++) bookAttempt(mistake(studentId))
    const alerts = () =>
      allMessages().filter(({ type, link }) => type === 'weak_point_alert' && link?.includes(studentId))
    expect(alerts()).toEqual([])
    goTo('2027-04-12')
    tellOfEndedWeeks(studentId)
    return alerts().map(({ content }) => content)
  }
  expect(inWorld(() => toldAfter(3))).toEqual([])
  expect(inWorld(() => toldAfter(4))).toEqual([
    expect.stringMatching(/^2027-04-05 至 2027-04-11，小稳在这里错得比较多：「.+」的掌握度是 \d+ 分。$/),
  ])
})

test('parents hear once a day of answers that came before their questions can be read', async () => {
  const alerts = async () => {
    return countOf(await messagesOf(as.parent), ({ title }) => title === '学习状态提醒')
  }
  const answerIn = (studentId: string, ...seconds: number[]) =>
    inWorld(() => seconds.map((each) => bookAttempt({ ...mistake(studentId), durationMs: each * 1000 })))
  answerIn('s-dahe', 1, 1, 60, 1, 1, 1, 1)
  expect(await alerts()).toBe(0)
  answerIn('s-dahe', 1, 1, 1)
  expect(await alerts()).toBe(1)
})

test('parents hear of each week in which their child answered, by its own dates, whether or not practice goes on', async () => {
  const parent = () => as.signedIn('parent')
  onTestFinished(() => void vi.useRealTimers())
  vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2027-03-03T18:00:00+08:00') })
  const { _id: studentId } = inWorld(() => addPupil({ tenantId: 't-family', name: '小周', stage: 'junior', grade: 8 }))
  const weeks = async (now: string) => {
    vi.setSystemTime(Date.parse(`${now}T18:00:00+08:00`))
    const { items } = await parent().get<NotificationPage>('/notifications?limit=1000')
    return items.flatMap(({ content }) => (content.includes('小周做了') ? content.slice(0, 23) : []))
  }
  inWorld(() => bookAttempt(mistake(studentId)))
  expect(await weeks('2027-03-07')).toEqual([])
  // She was ill, and a Thursday came before anybody looked.
  expect(await weeks('2027-03-18')).toEqual(['2027-03-01 至 2027-03-07'])
  inWorld(() => bookAttempt(mistake(studentId)))
  expect(await weeks('2027-03-23')).toEqual(['2027-03-15 至 2027-03-21', '2027-03-01 至 2027-03-07'])
})
