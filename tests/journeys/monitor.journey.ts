/*
 * Follows events from a pupil's page to the parent's, and rewards from a message to the counter in
 * the navigation. In the first test two pages are open at once: the pupil's sends its events, and
 * the parent's live card has to change without a reload, until consent is withdrawn. The second
 * counts requests and unread messages while a prize is claimed. Synthetic window events stand in
 * for leaving the page or looking away, so no real change of window is needed.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { accounts, goTo, settled, signIn, startWorld } from './support.ts'

const world = await startWorld()
const penalties = async () => (await world.control<{ penalties: object[] }>('GET /behavior')).penalties

/**
 * Waits for the submit button, so that the question is on the page before the caller sends events.
 */
async function practise(pupil: Page): Promise<void> {
  await goTo(pupil, '#/session?node=node-geography-scale')
  await pupil.getByRole('button', { name: '提交正式作答' }).waitFor()
}

/** Has the page deliver its events now, and not at its next round. */
const deliver = (pupil: Page) => pupil.evaluate(() => window.dispatchEvent(new Event('pagehide')))
const lookAway = (pupil: Page) => pupil.evaluate(() => window.dispatchEvent(new Event('blur')))

test('a parent sees the practice arrive, also after the line was cut, and withdraws consent', async () => {
  const parent = await world.openAs('parent')
  // The poll brings nothing here, so whatever the card shows has been pushed.
  await parent.route('**/behavior/live', (route) => route.abort())
  await goTo(parent, '#/parent/behavior')
  const live = parent.getByRole('region', { name: '实时学习状态' })
  await live.getByText('未在学习').waitFor()

  const pupil = await world.openAs('pupil')
  await practise(pupil)
  await deliver(pupil)
  await live.getByText('学习中').waitFor()
  await live.getByText(/比例尺/).waitFor()
  await lookAway(pupil)
  await expect.poll(penalties).toHaveLength(1)

  // The wait begins before the line is cut, since the fallback label may be gone again by the time
  // the control call returns.
  const fallsBack = live.getByText('轮询兜底 30s').waitFor()
  await world.control('POST /behavior/cut', { refusals: 1 })
  await fallsBack
  await live.getByText('实时推送').waitFor()

  await parent.getByRole('button', { name: '已同意 · 点击关闭' }).click()
  await settled(parent)
  // Set up before the reload, because the request may go out before signing in has finished.
  const asked = pupil.waitForResponse('**/behavior/focus-consent')
  await pupil.reload()
  await signIn(pupil, accounts.pupil)
  expect(await (await asked).json()).toEqual({ enabled: false })
  await goTo(pupil, '#/plans')
  await deliver(pupil)
  await live.getByText('未在学习').waitFor()

  await practise(pupil)
  await lookAway(pupil)
  await settled(pupil)
  // The pupil looked away again after consent was withdrawn, so the one penalty from before must
  // still be the only one. The page is settled first, to give a second one time to arrive.
  expect(await penalties()).toHaveLength(1)
}, 120_000)

test('a prize is claimed once however fast it is clicked, and reading lowers the counter', async () => {
  const page = await world.openAs('pupil', '#/messages')
  // `allTextContents` doesn't wait and returns an empty list when there is no badge, so a missing
  // badge counts as 0.
  const counter = async () => Number((await page.locator('.account-button .nav-badge').allTextContents())[0] ?? 0)
  await expect.poll(counter).toBeGreaterThan(0)
  const unread = await counter()
  let claims = 0
  page.on('request', (request) => {
    if (request.method() === 'POST' && request.url().endsWith('/claim')) claims++
  })

  // All five clicks run in one script call, so no response from the service can come between them.
  // The page itself has to hold back the four extra claims.
  await page.getByText('领取', { exact: true }).evaluate((button: HTMLElement) => {
    for (let click = 0; click < 5; click++) button.click()
  })
  await page.getByRole('dialog').getByText('可获得 50 积分').waitFor()
  await page.getByRole('button', { name: '知道了' }).click()
  // Claiming also marks the message as read, hence one less. Opening the plan message below makes
  // it two.
  await expect.poll(counter).toBe(unread - 1)
  expect(claims).toBe(1)

  await page.getByRole('button', { name: '今天的学习计划排好了' }).first().press('Enter')
  await page.waitForURL(/#\/plans$/)
  await expect.poll(counter).toBe(unread - 2)

  await goTo(page, '#/messages')
  await page.getByText('已领取', { exact: true }).waitFor()
  await page.getByRole('button', { name: '全部已读' }).click()
  await expect.poll(counter).toBe(0)
})
