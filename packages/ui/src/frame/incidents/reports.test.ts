// @vitest-environment jsdom
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { IncidentInput } from './incident.ts'

/**
 * The backend's reply to the next report. Tests replace it to make a report fail, hang, or set off
 * another incident halfway.
 */
let answer: () => Promise<unknown>
let sent: string[]
vi.mock('#service/api/feedbackApi.ts', () => ({
  feedbackApi: {
    create: ({ content }: { content: string }) => {
      // Recorded before the answer is known, so `sent` lists attempts, including those that fail
      // afterwards.
      sent.push(/错误 (.*)/.exec(content)![1])
      return answer()
    },
  },
}))

beforeEach(() => {
  // Ten in the morning, so that a jump of 14 hours leads past midnight into a new day.
  vi.useFakeTimers({ now: new Date('2026-03-02T10:00:00+08:00') })
  localStorage.clear()
  localStorage.setItem('vellora_access_token', 'token')
  sent = []
  answer = async () => ({})
})
afterEach(() => void vi.useRealTimers())

/** The module as a freshly loaded page has it. */
async function loadPage() {
  // The page load's counters are module variables, so only a fresh module resets them.
  // localStorage survives, as it does in a real reload.
  vi.resetModules()
  return import('./reports.ts')
}
const incident = (message: string): IncidentInput => ({ source: 'error', message, route: '#/' })
const waiting = (): string[] =>
  JSON.parse(localStorage.getItem('vellora_incident_queue') ?? '[]').map(
    ({ content }: { content: string }) => /错误 (.*)/.exec(content)![1],
  )
const later = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000)

test('three reports a page load, five a day, one of a kind', async () => {
  let { reportIncident } = await loadPage()
  const report = async (message: string, force = false) => (await reportIncident(incident(message), { force })).reason
  expect(await report('a')).toBe('ok')
  expect(await report('a')).toBe('dupe-session')
  await later(10)
  expect(await report('b')).toBe('cooldown-enqueued')
  await later(5)
  // Exactly 15 seconds after `a` went out, the pause is over, as the check is a strict less-than.
  expect(await report('c')).toBe('ok')
  await later(15)
  expect(await report('d')).toBe('ok')
  await later(15)
  expect(await report('e')).toBe('cap-session')

  // The closure `report` reads this variable, so it calls the new page's function from here on.
  // The day's count stands at 3: a, c and d.
  reportIncident = (await loadPage()).reportIncident
  expect(await report('a')).toBe('ok')
  // The user's own wish knows neither duplicates nor a pause, but the day's limit holds.
  expect(await report('a', true)).toBe('ok')
  expect(await report('a', true)).toBe('cap-day')
  await later(15)
  expect(await report('f')).toBe('cap-day')
  // `b` was kept during the pause and the forced `a` at the day's limit. The unforced `f` was
  // refused without being kept.
  expect(waiting()).toEqual(['b', 'a'])
  await later(14 * 3600)
  expect(await report('g')).toBe('ok')
})

test('signed out, the newest three reports wait, and a week later none', async () => {
  localStorage.removeItem('vellora_access_token')
  const { reportIncident, flushIncidentQueue } = await loadPage()
  for (const message of ['a', 'b', 'c', 'd']) await reportIncident(incident(message))
  // The token is checked before duplicates, so the second `a` is kept too and pushes out `b`.
  expect(await reportIncident(incident('a'))).toMatchObject({ reason: 'no-token', queued: 3 })
  await flushIncidentQueue()
  expect(sent).toEqual([])
  expect(waiting()).toEqual(['c', 'd', 'a'])
  // An entry must be younger than seven days, so at exactly seven it is dropped.
  await later(7 * 24 * 3600)
  localStorage.setItem('vellora_access_token', 'token')
  await flushIncidentQueue()
  expect(sent).toEqual([])
})

test('a report without an answer waits, and one sent meanwhile joins it', async () => {
  const { reportIncident } = await loadPage()
  answer = () => new Promise(() => {})
  const slow = reportIncident(incident('slow'))
  // Nothing has been delivered yet, so it is the sending in progress that holds this one back, not
  // the 15 seconds.
  expect(await reportIncident(incident('other'))).toMatchObject({ reason: 'cooldown-enqueued', queued: 1 })
  await later(3)
  expect(await slow).toMatchObject({ sent: false, reason: 'offline-queued', queued: 2 })
  answer = () => Promise.reject(new Error('offline'))
  // A failed attempt starts no pause, so `third` is tried at once.
  expect(await reportIncident(incident('third'))).toMatchObject({ reason: 'offline-queued', queued: 3 })
})

test('a flush takes out only what was sent, not what was queued meanwhile', async () => {
  const { reportIncident, flushIncidentQueue } = await loadPage()
  answer = () => Promise.reject(new Error('offline'))
  await reportIncident(incident('first'))
  await reportIncident(incident('second'))
  answer = async () => {
    if (sent.at(-1) === 'second') throw new Error('offline')
    // While the first one is on its way, the next failure happens.
    localStorage.removeItem('vellora_access_token')
    await reportIncident(incident('third'))
    localStorage.setItem('vellora_access_token', 'token')
  }
  await flushIncidentQueue()
  // The flush walks the list it read at the start, so `third` isn't tried in this round.
  expect(waiting()).toEqual(['second', 'third'])
  answer = async () => ({})
  await flushIncidentQueue()
  expect(waiting()).toEqual([])
})
