import type { Page } from 'playwright-core'
import { expect, inject, test } from 'vitest'
import { accounts, signIn, startWorld } from './support.ts'

interface StoredEvent {
  eventId: string
  eventType: string
  studentId: string
  sessionId: string
}

const world = await startWorld()
const kept = () => world.ask('/api/v1/_control/behavior') as Promise<{ events: StoredEvent[]; doubles: number }>
const fault = (kind: string) =>
  world.ask('/_control/fault', {
    method: 'POST',
    body: JSON.stringify({ kind, match: '/behavior/events', times: 0 }),
  })
const repair = () => world.ask('/_control/fault', { method: 'DELETE' })

const sister = { account: '林小穗', password: 'xiaosui123' }

/** A second pupil of the family, with an account of her own; gives her profile's id. */
async function addSister(): Promise<string> {
  const { accessToken } = (await world.ask('/api/v1/auth/login', {
    method: 'POST',
    body: JSON.stringify(accounts.parent),
  })) as { accessToken: string }
  const { profile } = (await world.ask('/api/v1/students/child-account', {
    method: 'POST',
    headers: { authorization: `Bearer ${accessToken}` },
    body: JSON.stringify({
      name: sister.account,
      password: sister.password,
      stage: 'primary',
      grade: 3,
      guardianAgreement: true,
    }),
  })) as { profile: { _id: string } }
  return profile._id
}

/** Nothing is recorded before the page knows whose it is, and no focus of a window without a parent's consent. */
async function enter(page: Page, person: Parameters<typeof signIn>[1]) {
  await page.evaluate(() => localStorage.setItem('vellora_behavior_focus_consent', '1'))
  await signIn(page, person)
  await page.waitForFunction(() => sessionStorage.getItem('vellora_behavior_session'))
}

/** Turns to another window and back so many times; each time is one event, recorded at once. */
const lookAway = (page: Page, times: number) =>
  page.evaluate((count) => {
    for (let turn = 0; turn < count; turn++) window.dispatchEvent(new Event('blur'))
  }, times)

test('closing, a night without network, a reload and a change of pupil lose, double and mix up nothing', async () => {
  const ids = { brother: 's-xiaohe', sister: await addSister() }
  const looks = async (id: string) =>
    (await kept()).events.filter((event) => event.studentId === id && event.eventType === 'window_blur').length
  /** A browser promises a closing page no time: only an open window is sure to deliver. */
  const arrive = (page: Page, id: string, count: number) =>
    expect
      .poll(
        async () => {
          await page.clock.fastForward(21_000)
          return looks(id)
        },
        { timeout: 20_000 },
      )
      .toBe(count)

  // The window is closed right after something happened, which the pupil's next one delivers.
  const first = await world.open()
  const context = first.context()
  const reopen = async () => {
    const page = await context.newPage()
    await page.clock.install()
    await page.goto(inject('pageUrl'))
    return page
  }
  await enter(first, accounts.pupil)
  await lookAway(first, 3)
  await first.close()

  // A night without network, and the window is closed before it is back.
  const night = await reopen()
  await enter(night, accounts.pupil)
  await context.setOffline(true)
  await lookAway(night, 60)
  await night.clock.fastForward('08:00:00')
  await lookAway(night, 60)
  await night.close()
  await context.setOffline(false)

  // An answer is lost on its way: what was stored already comes again.
  const morning = await reopen()
  let lost = 0
  await morning.route('**/behavior/events', async (route) => {
    if (route.request().method() !== 'POST' || lost > 0) return route.continue()
    lost += 1
    await route.fetch()
    return route.abort()
  })
  await enter(morning, accounts.pupil)
  await arrive(morning, ids.brother, 123)
  expect(lost).toBe(1)

  // The backend fails, the page is loaded anew, and then somebody else sits down.
  await fault('error')
  await lookAway(morning, 4)
  await morning.reload()
  await enter(morning, accounts.pupil)
  await lookAway(morning, 5)
  await morning.reload()
  await enter(morning, sister)
  await repair()
  await lookAway(morning, 6)
  await arrive(morning, ids.sister, 6)
  await morning.close()

  const last = await reopen()
  await enter(last, accounts.pupil)
  await arrive(last, ids.brother, 132)

  // Four windows of the brother's, one of them loaded anew, and the sister's turn.
  const starts = async () => (await kept()).events.filter(({ eventType }) => eventType === 'session_start').length
  await expect.poll(starts).toBe(5)

  const { events, doubles } = await kept()
  expect(doubles).toBeGreaterThan(0)
  expect(new Set(events.map(({ eventId }) => eventId)).size).toBe(events.length)
  const pupilOf = new Map(events.map(({ sessionId, studentId }) => [sessionId, studentId]))
  expect(pupilOf.size).toBe(5)
  expect(events.filter(({ sessionId, studentId }) => pupilOf.get(sessionId) !== studentId)).toEqual([])
}, 120_000)
