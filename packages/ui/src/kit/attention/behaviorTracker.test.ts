// @vitest-environment jsdom
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { BehaviourEvent } from '#service/api/behaviorApi.ts'
import { beginSession, setAccessToken } from '#service/identity.ts'

const OUTBOX = 'vellora_behavior_outbox'
const MINUTE = 60_000

interface Batch {
  studentId: string
  events: BehaviourEvent[]
}

/** What the backend has taken, and what it was sent in vain. */
let arrived: Batch[]
let attempts: { at: number; lasting: boolean }[]
let answer: () => Promise<Response>

/** A page that has just loaded; storage is as the one before left it. */
async function loadPage() {
  const now = Date.now()
  vi.clearAllTimers()
  vi.setSystemTime(now)
  vi.resetModules()
  return import('./behaviorTracker.ts')
}
const seconds = (count: number) => vi.advanceTimersByTimeAsync(count * 1000)
const events = () => arrived.flatMap((batch) => batch.events)
const types = () => events().map(({ eventType }) => eventType)
const stored = () =>
  (JSON.parse(localStorage.getItem(OUTBOX) ?? '[]') as BehaviourEvent[]).map((event) => event.payload)

beforeEach(() => {
  vi.useFakeTimers({ now: 1_700_000_000_000 })
  localStorage.clear()
  sessionStorage.clear()
  setAccessToken('token')
  arrived = []
  attempts = []
  answer = async () => new Response('{}')
  vi.stubGlobal('fetch', async (_url: string, { body, keepalive }: RequestInit) => {
    attempts.push({ at: performance.now(), lasting: keepalive === true })
    const response = await answer()
    if (response.ok) arrived.push(JSON.parse(String(body)))
    return response
  })
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

test('events go out every ten seconds and as soon as fifty wait', async () => {
  const { behaviorTracker } = await loadPage()
  behaviorTracker.track('question_show', { questionId: 'before start' })
  behaviorTracker.start('a')
  behaviorTracker.start('a')
  behaviorTracker.track('question_show', { questionId: 'q1' })
  await seconds(9)
  expect(arrived).toEqual([])
  await seconds(1)
  expect(types()).toEqual(['session_start', 'question_show'])
  expect(arrived[0]).toMatchObject({
    studentId: 'a',
    events: [{}, { payload: { questionId: 'q1' }, clientClock: '2023-11-14T22:13:20.000Z' }],
  })
  expect(Object.keys(events()[0]).sort()).toEqual(['clientClock', 'eventId', 'eventType', 'payload', 'sessionId'])
  expect(localStorage.getItem(OUTBOX)).toBeNull()

  for (let length = 1; length <= 49; length++) behaviorTracker.track('reasoning_input', { length })
  await seconds(0)
  expect(arrived).toHaveLength(1)
  behaviorTracker.track('reasoning_input', { length: 50 })
  await seconds(0)
  expect(arrived[1]?.events).toHaveLength(50)
})

test('after failures the pauses grow to five minutes; an answer ends them', async () => {
  const { behaviorTracker } = await loadPage()
  behaviorTracker.start('a')
  answer = async () => new Response('{}', { status: 503 })
  await seconds(1000)
  const gaps = attempts.slice(1).map(({ at }, index) => Math.round((at - attempts[index].at) / 1000))
  expect(gaps).toEqual([20, 40, 80, 160, 300, 300])

  for (let length = 1; length <= 60; length++) behaviorTracker.track('reasoning_input', { length })
  expect(attempts).toHaveLength(7)
  answer = async () => new Response('{}')
  await behaviorTracker.flushNow()
  expect(events()).toHaveLength(61)
  behaviorTracker.track('question_show')
  await seconds(10)
  expect(events()).toHaveLength(62)
})

test.each([
  ['is answered', 200],
  ['fails', 500],
])('what is recorded while a batch is under way arrives once when the batch %s', async (_case, status) => {
  const { behaviorTracker } = await loadPage()
  behaviorTracker.start('a')
  let end = () => {}
  answer = () =>
    new Promise((resolve) => {
      end = () => resolve(new Response('{}', { status }))
    })
  await seconds(10)
  behaviorTracker.track('question_show')
  answer = async () => new Response('{}')
  await seconds(10)
  expect(types()).toEqual(['question_show'])
  end()
  await seconds(40)
  expect(types().sort()).toEqual(['question_show', 'session_start'])
})

test('a page that ends at any moment leaves nothing behind', async () => {
  answer = () => new Promise(() => {})
  const first = await loadPage()
  first.behaviorTracker.start('a')
  first.behaviorTracker.track('question_show', { questionId: 'under way' })
  await seconds(10)
  first.behaviorTracker.track('question_show', { questionId: 'at the end' })
  void first.behaviorTracker.flushNow()
  expect(attempts.map(({ lasting }) => lasting)).toEqual([true, true])

  answer = async () => new Response('{}')
  const second = await loadPage()
  second.behaviorTracker.start('a')
  second.behaviorTracker.track('question_show', { questionId: 'after' })
  await seconds(10)
  expect(events().map(({ payload }) => payload)).toEqual([
    { at: 1_700_000_000_000 },
    { questionId: 'under way' },
    { questionId: 'at the end' },
    { questionId: 'after' },
  ])
  await seconds(60)
  expect(events()).toHaveLength(4)
})

test('events that wait out a failure, or a stop, are in storage; at most the newest thousand', async () => {
  const { behaviorTracker } = await loadPage()
  behaviorTracker.start('a')
  answer = async () => new Response('{}', { status: 500 })
  await seconds(10)
  for (let length = 1; length <= 1200; length++) behaviorTracker.track('reasoning_input', { length })
  await seconds(10)
  expect([stored().length, stored()[0], stored().at(-1)]).toEqual([1000, { length: 201 }, { length: 1200 }])
  behaviorTracker.track('reasoning_input', { length: 1201 })
  behaviorTracker.stop()
  expect(stored().at(-2)).toEqual({ length: 1201 })
})

test('a visit goes on after a reload within half an hour, for the same pupil only', async () => {
  const sessionOf = async (studentId: string, minutesLater: number) => {
    await seconds(5)
    vi.setSystemTime(Date.now() + minutesLater * MINUTE)
    arrived = []
    const { behaviorTracker } = await loadPage()
    behaviorTracker.start(studentId)
    behaviorTracker.track('question_show')
    await behaviorTracker.flushNow()
    return { id: events()[0]?.sessionId, isNew: types().includes('session_start'), behaviorTracker }
  }
  const first = await sessionOf('a', 0)
  expect(first.isNew).toBe(true)
  expect(await sessionOf('a', 29)).toMatchObject({ id: first.id, isNew: false })
  const other = await sessionOf('b', 1)
  expect(other.isNew).toBe(true)
  expect(other.id).not.toBe(first.id)
  expect((await sessionOf('b', 30)).isNew).toBe(true)
  const last = await sessionOf('b', 1)
  expect(last.isNew).toBe(false)
  last.behaviorTracker.stop()
  expect((await sessionOf('b', 1)).isNew).toBe(true)
})

test('waiting events stay with their own pupil', async () => {
  const { behaviorTracker } = await loadPage()
  answer = async () => new Response('{}', { status: 500 })
  behaviorTracker.start('a')
  behaviorTracker.track('question_show', { questionId: 'of a' })
  await seconds(10)
  answer = async () => new Response('{}')
  behaviorTracker.start('b')
  await seconds(10)
  expect(arrived.map(({ studentId }) => studentId)).toEqual(['b'])
  expect(types()).toEqual(['session_start'])

  behaviorTracker.stop()
  beginSession()
  behaviorTracker.start('a')
  await seconds(10)
  const ofA = arrived.filter(({ studentId }) => studentId === 'a').flatMap((batch) => batch.events)
  expect(ofA.map(({ eventType }) => eventType)).toEqual([
    'session_start',
    'question_show',
    'session_end',
    'session_start',
  ])
  expect(new Set(ofA.map(({ sessionId }) => sessionId)).size).toBe(2)
})

test('clicks and scrolls count once in five seconds, and a broken listener hinders nobody', async () => {
  const { behaviorTracker, trackAmbientEvent } = await loadPage()
  const heard: string[] = []
  behaviorTracker.subscribe(() => {
    throw new Error('broken')
  })
  const unsubscribe = behaviorTracker.subscribe(({ eventType }) => heard.push(eventType))
  behaviorTracker.start('a')
  trackAmbientEvent('click')
  trackAmbientEvent('scroll')
  await seconds(3)
  trackAmbientEvent('click')
  await seconds(2)
  trackAmbientEvent('click')
  expect(heard).toEqual(['session_start', 'click', 'scroll', 'click'])
  unsubscribe()
  behaviorTracker.windowBlur()
  await seconds(5)
  expect(types()).toEqual([...heard, 'window_blur'])
})
