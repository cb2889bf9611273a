import { randomUUID } from 'node:crypto'
import { beforeEach, expect, test, vi } from 'vitest'
import type { LiveBehaviour } from '#api/behaviorApi.ts'
import type { NotificationPage } from '#api/notificationsApi.ts'
import { addPupil } from '#model/family/pupils.ts'
import { secondsBySubject, stretchesOf } from '#model/family/studyTime.ts'
import { dayAgo, onDay } from '#server/days.ts'
import { sumOf } from '#server/sums.ts'
import { serviceForTests } from '#server/testing.ts'
import { attemptsOf } from './attempts.ts'
import { findQuestion } from './questions.ts'

const MORNING = Date.parse('2026-09-16T08:00:00+08:00')
const MINUTE = 60_000
const QUESTION = 'q-math-books'

const { service, signedIn } = await serviceForTests()
const { inWorld } = service
/** A sign-in lasts for minutes only. */
const parent = () => signedIn('parent')

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'], now: MORNING })
  return () => void vi.useRealTimers()
})

let studentId: string
beforeEach(() => {
  // The parent has agreed to focus monitoring.
  studentId = inWorld(() => addPupil({ tenantId: 't-family', name: '小在', stage: 'junior', grade: 7 }))._id
})

async function live(events: [minute: number, eventType: string, page?: string, sessionId?: string][]) {
  for (const [minute, eventType, page, sessionId = 'one'] of events) {
    vi.setSystemTime(MORNING + minute * MINUTE)
    const clientClock = new Date().toISOString()
    const payload = /question|answer/.test(eventType) ? { questionId: page ?? QUESTION } : { page }
    const event = { sessionId, eventId: randomUUID(), eventType, clientClock, payload }
    await parent().post('/behavior/events', { studentId, events: [event] })
  }
}

async function answerAt(minute: number, questionId: string, minutes: number) {
  vi.setSystemTime(MORNING + minute * MINUTE)
  await parent().post('/attempts', { studentId, questionId, answer: '12', durationMs: minutes * MINUTE })
}

const minutesOf = (kind: string, day?: string) =>
  inWorld(() =>
    sumOf(stretchesOf(studentId, day ? onDay(day) : {}), (each) => (each.kind === kind ? each.seconds : 0)),
  ) / 60

test.each<[string, Parameters<typeof live>[0], study: number, breaks: number, distractions: number]>(
  // biome-ignore format: a table
  [
    ['a training page left open counts for five minutes', [[0, 'page_enter', '/training/recite'], [1, 'click'], [30, 'click'], [31, 'page_leave']], 7, 24, 0],
    ['time in another window is lost focus, and no study', [[0, 'page_enter', '/training/classics/alice/1'], [2, 'window_blur'], [22, 'window_focus'], [25, 'page_leave']], 5, 0, 20],
    ['who trains between two practices has no break', [[0, 'page_enter', '/session'], [2, 'page_enter', '/training/recite'], [5, 'page_enter', '/session']], 3, 0, 0],
    ['nor has who hands in homework', [[0, 'page_enter', '/training/recite'], [2, 'page_enter', '/exam-papers'], [4, 'click'], [7, 'page_enter', '/session']], 2, 0, 0],
    ['nor has who reviews word cards', [[0, 'page_enter', '/training/recite'], [2, 'page_enter', '/vocab-cards'], [4, 'click'], [7, 'page_enter', '/session']], 2, 0, 0],
    ['homework after a rest takes nothing from it', [[0, 'page_enter', '/training/recite'], [2, 'page_enter', '/shop'], [12, 'page_enter', '/exam-papers'], [13, 'click'], [14, 'page_enter', '/session']], 2, 12, 0],
    ['a rest after a task is none, as the plan has it', [[0, 'page_enter', '/training/recite'], [4, 'click'], [8, 'click'], [12, 'page_enter', '/plans'], [21, 'page_enter', '/training/recite'], [22, 'page_leave']], 13, 0, 0],
    ['but what it takes longer is', [[0, 'page_enter', '/training/recite'], [4, 'click'], [8, 'click'], [12, 'page_enter', '/plans'], [27, 'page_enter', '/training/recite'], [28, 'page_leave']], 13, 5, 0],
    ['a training in a second window is study though the first was heard of later', [[0, 'page_enter', '/', 'other'], [0.2, 'window_blur', '', 'other'], [0.1, 'page_enter', '/training/recite'], [1, 'click'], [5, 'click'], [9, 'page_leave']], 8.8, 0, 0],
    ['who goes elsewhere has one', [[0, 'page_enter', '/training/recite'], [2, 'page_enter', '/shop'], [5, 'page_enter', '/session']], 2, 3, 0],
  ],
)('%s', async (_, events, ...minutes) => {
  await live(events)
  expect(['active', 'break', 'distraction'].map((kind) => minutesOf(kind))).toEqual(minutes)
})

test('to read what is said about an answer is study of its subject', async () => {
  const { subject } = inWorld(() => findQuestion(QUESTION))
  await live([
    [0, 'page_enter', '/session'],
    [0, 'question_show'],
  ])
  vi.setSystemTime(MORNING + 2 * MINUTE)
  await parent().post('/attempts', { studentId, questionId: QUESTION, answer: '12', durationMs: 2 * MINUTE })
  await live([
    [2, 'page_enter', '/feedback'],
    [5, 'page_enter', '/session'],
    [30, 'session_end'],
  ])
  expect(inWorld(() => secondsBySubject(studentId))).toEqual([{ subject, activeStudySeconds: 5 * 60 }])
})

test('a child at a training is online', async () => {
  await live([
    [0, 'page_enter', '/training/theorems'],
    [3, 'click'],
  ])
  const { online, continuousSeconds } = await parent().get<LiveBehaviour>(`/students/${studentId}/behavior/live`)
  expect([online, continuousSeconds]).toEqual([true, 180])
})

test('a page left open takes nothing from the next day, and an open question loses no more than was study', async () => {
  await live([
    [-600, 'page_enter', '/training/sentence'],
    [0, 'click'],
    [1, 'page_leave'],
  ])
  expect([dayAgo(1), dayAgo(0)].map((day) => minutesOf('active', day))).toEqual([5, 1])

  await live([
    [2, 'page_enter', '/session'],
    [2, 'question_show'],
    [3, 'click'],
  ])
  const answer = { studentId, questionId: 'q-math-books', answer: '12', durationMs: 11 * 60 * MINUTE }
  await parent().post('/attempts', answer)
  expect(minutesOf('active', dayAgo(0))).toBe(2)
  const unfinished = () => parent().get<{ seconds: number }>(`/students/${studentId}/behavior/unfinished`)
  await live([[4, 'question_show']])
  vi.setSystemTime(Date.now() + 40 * MINUTE)
  expect(await unfinished()).toMatchObject({ seconds: 300 })
})

test('without an event, a question that was opened the evening before is no night of study', async () => {
  const given = { studentId, questionId: 'q-math-books', answer: '12', durationMs: 11 * 60 * MINUTE }
  await parent().post('/attempts', given)
  expect(minutesOf('active')).toBe(30)
})

test('a question is study in full where later events of another window were heard of first', async () => {
  const clicks = Array.from({ length: 15 }, (_, turn): [number, string] => [2 * turn + 1, 'click'])
  await live([
    [0, 'page_enter', '/session', 'other'],
    [0, 'question_show', 'q-math-extremum', 'other'],
    [0.2, 'window_blur', '', 'other'],
    [0.1, 'page_enter', '/session'],
    [0.1, 'question_show'],
    ...clicks,
  ])
  await answerAt(30, QUESTION, 29)
  expect(inWorld(() => attemptsOf(studentId)[0].seconds)).toBe(29 * 60)
})

test('a question that was left open and taken up again has both times, and none of what lay between', async () => {
  await live([
    [0, 'page_enter', '/session'],
    [0, 'question_show'],
    [3, 'click'],
    [4, 'session_start'],
    [5, 'page_enter', '/session'],
    [5, 'question_show', 'q-math-extremum'],
    [6, 'window_blur'],
    [7, 'window_focus'],
  ])
  await answerAt(8, 'q-math-extremum', 3)
  await live([
    [8, 'page_leave'],
    [8, 'page_enter', '/feedback'],
    [11, 'page_leave'],
    [11, 'page_enter', '/session'],
    [12, 'question_show'],
    [13, 'click'],
  ])
  await answerAt(14, QUESTION, 14)
  const times = inWorld(() => attemptsOf(studentId).map(({ seconds, distractionCount }) => [seconds, distractionCount]))
  expect(times).toEqual([
    [120, 1],
    [300, 0],
  ])
  // With three at the feedback.
  expect(minutesOf('active')).toBe(7 + 3)
})

test.each<[string, Parameters<typeof live>[0]]>(
  // biome-ignore format: a table
  [
    ['while the one before is judged', [[1, 'answer_submit', 'q-math-extremum'], [3, 'click'], [4, 'click']]],
    ['around a look at another device', [[1, 'click'], [1, 'session_start', '', 'other'], [1, 'page_enter', '/shop', 'other'], [1, 'click'], [4, 'click']]],
    ['when nothing was heard since the feedback before', [[-1, 'question_show', 'q-math-extremum'], [0, 'page_enter', '/feedback']]],
    ['and sent again later, when it was refused', [[4, 'page_leave'], [4, 'page_enter', '/feedback'], [14, 'click']]],
  ],
)('a question is study in full %s', async (_, events) => {
  await live([[0, 'page_enter', '/session'], [0, 'question_show'], ...events])
  await answerAt(events.at(-1)![0] + 0.5, QUESTION, 4)
  expect(inWorld(() => attemptsOf(studentId)[0].seconds)).toBe(4 * 60)
})

test.each([
  ['eleven minutes ago', 11, true],
  ['a minute ago', 1, false],
  ['in the evening before', 1000, false],
])('an open question was left %s', async (_, minutesAway, isTold) => {
  await live([
    [0, 'page_enter', '/session'],
    [1, 'question_show'],
    [2, 'window_blur'],
  ])
  vi.setSystemTime(Date.now() + minutesAway * MINUTE)
  const { items } = await parent().get<NotificationPage>('/notifications?limit=1000')
  expect(items.some(({ link, content }) => link?.includes(studentId) && content.includes('没做完'))).toBe(isTold)
})
