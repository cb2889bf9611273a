import { expect, test } from 'vitest'
import type { NotificationPage } from '#api/notificationsApi.ts'
import { serviceForTests } from '#server/testing.ts'
import { bookAttempt, recordAttempt } from './answering.ts'
import { timeAgo } from './days.ts'
import { questionsOfNode } from './questions.ts'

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
  expect((await messagesOf(as.newcomer)).map(({ title }) => title)).toEqual(['有一个薄弱点', '今天的学习计划排好了'])
})

test('parents hear of a week with the first answer after it', async () => {
  const before = await messagesOf(as.parent)
  inWorld(() => {
    for (const daysBack of [7, 6]) recordAttempt(mistake('s-dahe'), timeAgo(daysBack))
    for (let turn = 0; turn < 2; turn++) bookAttempt(mistake('s-dahe'))
  })
  const [point, week, ...rest] = await messagesOf(as.parent)
  expect(point.content).toMatch(/^林大禾：「.+」的掌握度是 \d+ 分/)
  expect(week.content).toMatch(/林大禾学习 3 分钟，做了 2 题，正确率 0%/)
  expect(rest[0]).toEqual(before[0])
})

test('parents hear once a day of answers that came before their questions can be read, or of a long absence', async () => {
  const alerts = async () => {
    const about = (await messagesOf(as.parent)).filter(({ title }) => title === '学习状态提醒')
    return about.map(({ content }) => content.replace(/[^快开]/g, ''))
  }
  const answerIn = (studentId: string, ...seconds: number[]) =>
    inWorld(() => seconds.map((each) => bookAttempt({ ...mistake(studentId), durationMs: each * 1000 })))
  answerIn('s-dahe', 1, 1, 60, 1, 1, 1, 1)
  expect(await alerts()).toEqual([])
  answerIn('s-dahe', 1, 1, 1)
  expect(await alerts()).toEqual(['快'])

  const event = (minutesAgo: number, eventType: string) => ({
    sessionId: 'one',
    eventId: `${eventType}-${minutesAgo}`,
    eventType,
    clientClock: new Date(Date.now() - minutesAgo * 60_000).toISOString(),
    payload: { page: '/session' },
  })
  const tell = (...events: ReturnType<typeof event>[]) =>
    as.pupil.post('/behavior/events', { studentId: 's-xiaohe', events })
  await tell(event(30, 'page_enter'), event(29, 'question_show'), event(28, 'window_blur'), event(19, 'window_focus'))
  expect(await alerts()).toEqual(['快'])
  await tell(event(11, 'window_blur'))
  expect([await alerts(), await alerts()]).toEqual([
    ['开', '快'],
    ['开', '快'],
  ])
})
