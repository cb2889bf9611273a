import type { Page } from 'playwright-core'
import { expect, inject, test } from 'vitest'
import { accounts, addSister, signIn, startWorld } from './support.ts'

interface StoredEvent {
  eventId: string
  eventType: string
  studentId: string
  sessionId: string
}

const world = await startWorld()
const kept = () => world.control<{ events: StoredEvent[]; doubles: number }>('GET /behavior')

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
  const sister = await addSister(world)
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
  await arrive(morning, 's-xiaohe', 123)
  expect(lost).toBe(1)

  // The backend fails, the page is loaded anew, and then somebody else sits down.
  await world.control('POST /fault', { kind: 'error', match: '/behavior/events', times: 0 })
  await lookAway(morning, 4)
  await morning.reload()
  await enter(morning, accounts.pupil)
  await lookAway(morning, 5)
  await morning.reload()
  await enter(morning, sister)
  await world.control('DELETE /fault')
  await lookAway(morning, 6)
  await arrive(morning, sister.id, 6)
  await morning.close()

  const last = await reopen()
  await enter(last, accounts.pupil)
  await arrive(last, 's-xiaohe', 132)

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
