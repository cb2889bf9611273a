import { randomUUID } from 'node:crypto'
import { expect, test, vi } from 'vitest'
import type { BehaviourSegment, LiveBehaviour } from '#api/behaviorApi.ts'
import { studySecondsOf } from '#model/family/studyTime.ts'
import { dimensionsOf } from '#model/practice/dimensions.ts'
import { goalPlanOf, goalsOf } from '#model/work/goals/trainingGoals.ts'
import { dayAgo, today } from '#server/days.ts'
import { serviceForTests } from '#server/testing.ts'

// Noon, so that an hour ago is the same day and the same month.
vi.setSystemTime(`${today()}T12:00:00+08:00`)
const as = await serviceForTests()
const begun = Date.now() - 3_600_000

const sender =
  (who: 'pupil' | 'newcomer', studentId: string) =>
  (...events: [minute: number, eventType: string, page?: string][]) =>
    as[who].post('/behavior/events', {
      studentId,
      events: events.map(([minute, eventType, page]) => ({
        sessionId: 'one',
        eventId: randomUUID(),
        eventType,
        clientClock: new Date(begun + minute * 60_000).toISOString(),
        payload: eventType === 'question_show' ? { questionId: 'q-math-books' } : { page },
      })),
    })
const send = sender('newcomer', 's-xiaomiao')
const read = <Answer>(what: string) => as.newcomer.get<Answer>(`/students/s-xiaomiao/behavior/${what}`)

test('the events of a page make the live view and the breaks; without consent no loss of focus is kept', async () => {
  await send([40, 'page_enter', '/session'], [40, 'question_show'], [41, 'window_blur'], [42, 'window_focus'])
  await send([43, 'page_enter', '/shop'])
  expect(await read<LiveBehaviour>('live')).toMatchObject({ online: false })

  await send([56, 'page_enter', '/session'], [56, 'question_show'])
  await send([59, 'page_enter', '/feedback'], [10, 'session_end'])
  const live = await read<LiveBehaviour>('live')
  expect([live.online, Math.floor(live.continuousSeconds! / 60)]).toEqual([true, 4])

  const days = await Promise.all([1, 0].map((back) => read<BehaviourSegment[]>(`timeline?date=${dayAgo(back)}`)))
  expect(days.flat()).toMatchObject([{ kind: 'break', seconds: 13 * 60 }])
})

test('the time on the pages of a training is study and moves its goal, while the window shows', async () => {
  const { inWorld } = as.service
  const tell = sender('pupil', 's-xiaohe')
  const keys = ['recite-en', 'wordform-en', 'theorems-math', 'grammar-en']
  inWorld(() => goalsOf('s-xiaohe').month.push(...keys.map((key) => ({ key, metric: 'minutes' as const, value: 30 }))))
  const studied = () => inWorld(() => studySecondsOf('s-xiaohe')) / 60
  const before = studied()
  await tell([1, 'page_enter', '/training/recite'], [5, 'app_background'], [12, 'app_foreground'])
  await tell([14, 'page_leave'], [14, 'page_enter', '/training/wordform'], [17, 'page_enter', '/training/theorems'])
  // A goal for grammar counts answers.
  await tell([21, 'page_enter', '/training/grammar'], [26, 'page_enter', '/shop'], [40, 'session_end'])
  expect(inWorld(() => goalPlanOf('s-xiaohe', 'month').rows.map(({ done }) => done))).toEqual([6, 3, 4, 0])
  expect(studied() - before).toBeCloseTo(18)
})

test('looking away keeps the time of the open question, leaving loses it; the focus falls, but only with consent', async () => {
  const focusOf = (studentId: string) =>
    as.service.inWorld(() => dimensionsOf(studentId).find(({ name }) => name === '专注力')!.gradeScore)
  const who = '/students/s-xiaohe/behavior'
  const unfinished = async () => (await as.pupil.get<{ seconds: number }>(`${who}/unfinished`)).seconds
  expect(await unfinished()).toBe(0)
  await sender('pupil', 's-xiaohe')([57, 'question_show'])
  expect(await unfinished()).toBeCloseTo(180, -1)

  const before = focusOf('s-xiaohe')!
  expect(await as.pupil.post(`${who}/distraction-penalty`)).toEqual({ applied: true, unfinishedSeconds: 0 })
  const leaving = await as.pupil.post<{ unfinishedSeconds: number }>(`${who}/distraction-penalty?points=-2`)
  expect(leaving.unfinishedSeconds).toBeCloseTo(180, -1)
  expect(focusOf('s-xiaohe')).toBeLessThan(before)

  await as.newcomer.post('/students/s-xiaomiao/behavior/end-study-penalty')
  expect(focusOf('s-xiaomiao')).toBeNull()
})

test('who leaves a question lying and comes back has not learned meanwhile', async () => {
  // She was there for two minutes, came back from her break four minutes ago, and looks at the feedback since a minute.
  const attempt = { studentId: 's-xiaomiao', questionId: 'q-math-books', answer: '1', durationMs: 20 * 60_000 }
  await as.newcomer.post('/attempts', attempt)
  expect(as.service.inWorld(() => studySecondsOf('s-xiaomiao'))).toBeCloseTo(5 * 60, -1)
})

test.each([
  ['parent', '40'],
  ['xiaomiao', '44'],
])('the channel of a child answers %s with packet %s', async (account, packet) => {
  const { accessToken: token } = await as.nobody.post<{ accessToken: string }>('/auth/login', {
    account,
    password: `${account}123`,
  })
  const door = `${new URL(as.service.pupils).origin}/socket.io/?EIO=4&transport=polling`
  const { sid } = JSON.parse((await (await fetch(door)).text()).slice(1))
  await fetch(`${door}&sid=${sid}`, { method: 'POST', body: `40/ws/behavior/s-xiaohe,${JSON.stringify({ token })}` })
  expect((await (await fetch(`${door}&sid=${sid}`)).text()).slice(0, 2)).toBe(packet)
})
