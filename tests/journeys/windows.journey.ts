import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { holderOfToken } from '../../apps/service/src/model/family/people.ts'
import { accounts, button, goTo, press, settled, signIn, startWorld } from './support.ts'

const world = await startWorld()

const PRACTICE = '#/session?node=node-math-books'
const box = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true })
const expired = (page: Page) => page.getByText('登录已过期，重新登录后才能继续。')

/** Another window of the same browser. */
async function openBeside(page: Page): Promise<Page> {
  const beside = await page.context().newPage()
  await beside.goto(page.url().split('#')[0]!)
  return beside
}

/** Under whose sign-ins the window sends its requests from now on. */
function watchSender(page: Page): Set<string> {
  const senders = new Set<string>()
  page.on('request', (request) => {
    const [, token] = /^Bearer (.+)/.exec(request.headers().authorization ?? '') ?? []
    const sender = token && world.service.inWorld(() => holderOfToken(token))
    if (sender) senders.add(sender.userId)
  })
  return senders
}

/** No sign-in can be renewed until `DELETE /fault`; then open pages renew theirs by themselves within seconds. */
async function endSignIns() {
  await world.control('POST /fault', { kind: 'expired-token', match: '/auth/refresh', times: 0 })
  await world.control('POST /expire-tokens', {})
}

test.each(['parent', 'newcomer', 'pupil'] as const)(
  'what a pupil has typed outlives the sign-in of %s beside it',
  async (other) => {
    const page = await world.openAs('pupil', PRACTICE)
    await box(page, '答题思路').fill('科普书是一份')
    const senders = watchSender(page)
    const beside = await openBeside(page)
    const otherSenders = watchSender(beside)
    await signIn(beside, accounts[other])
    await settled(beside)

    await box(page, '答案').fill('12')
    await endSignIns()
    await press(page, '提交正式作答')
    await expired(page).waitFor()
    await goTo(beside, '#/messages')
    await expired(beside).waitFor()
    // Where the same person has signed in again, this window goes on by itself.
    await press(other === 'pupil' ? beside : page, '重新登录')
    await signIn(other === 'pupil' ? beside : page, accounts.pupil)
    await expired(page).waitFor({ state: 'detached' })
    await world.control('DELETE /fault')
    if (other !== 'pupil') await goTo(page, PRACTICE)
    await expect.poll(() => box(page, '答案').inputValue()).toBe('12')
    expect(await box(page, '答题思路').inputValue()).toBe('科普书是一份')
    await press(page, '提交正式作答')
    await page.getByRole('heading', { name: '本题答对' }).waitFor()

    await goTo(beside, '#/settings')
    expect([...senders, ...otherSenders]).toEqual(['u-pupil', `u-${other}`])
  },
)

test('what a parent has typed outlives the sign-in of the child beside it', async () => {
  const page = await world.openAs('parent', '#/feedback-issue')
  const senders = watchSender(page)
  const words = page.getByRole('textbox').first()
  await words.fill('打印出来少了一页')
  const beside = await openBeside(page)
  await signIn(beside, accounts.pupil)
  await settled(beside)
  await endSignIns()
  await page.getByRole('link', { name: '消息' }).click()
  await press(page, '重新登录')
  await world.control('DELETE /fault')
  await signIn(page, accounts.parent)
  await goTo(page, '#/feedback-issue')
  await expect.poll(() => words.inputValue()).toBe('打印出来少了一页')
  expect([...senders]).toEqual(['u-parent'])
})

test('two windows of a pupil go on with tokens that either renews, beside somebody else', async () => {
  const first = await world.openAs('pupil')
  const second = await openBeside(first)
  await signIn(second, accounts.pupil)
  const third = await openBeside(first)
  await signIn(third, accounts.newcomer)
  const windows = [first, second, third]
  await Promise.all(windows.map((page) => settled(page)))
  const senders = windows.map(watchSender)
  for (const page of [first, second, third, second, first]) {
    await world.control('POST /fault', { kind: 'lost-reply', match: '/auth/refresh' })
    await world.control('POST /expire-tokens', {})
    await goTo(page, '#/quests')
    await goTo(page, '#/messages')
    await goTo(page, '#/plans')
    for (const each of windows) expect(await button(each, '重新登录').count()).toBe(0)
  }
  expect(senders.map((names) => [...names])).toEqual([['u-pupil'], ['u-pupil'], ['u-newcomer']])
})

test('an answer that two windows have open is judged once', async () => {
  const first = await world.openAs('pupil', PRACTICE)
  await box(first, '答题思路').fill('科普书是一份')
  await box(first, '答案').fill('12')
  await first.waitForFunction(() => Object.keys(localStorage).some((key) => key.includes('.practice.')))
  const second = await openBeside(first)
  await signIn(second, accounts.pupil)
  await goTo(second, PRACTICE)
  await expect.poll(() => box(second, '答案').inputValue()).toBe('12')
  await press(second, '提交正式作答')
  await first.getByText('上次提交的那道题已经记录好了').waitFor()
  await expect.poll(() => box(first, '答案').inputValue()).toBe('')
})

test('a held key buys once and leaves the focus on its button, and a click leaves none', async () => {
  const page = await world.openAs('pupil', '#/shop')
  await press(page, /^宠物粮/)
  const buy = button(page, '购买').first()
  await buy.focus()
  for (const key of ['Enter', 'Tab', 'Tab']) await page.keyboard.press(key)
  await page.keyboard.down('Enter')
  await page.getByText('已购买').waitFor()
  await page.locator('button:focus', { hasText: '购买' }).waitFor()
  await page.keyboard.down('Enter')
  await page.keyboard.up('Enter')
  expect(await page.getByRole('dialog').count()).toBe(0)
  await buy.click()
  await press(page, '确认购买')
  await settled(page)
  expect(await page.locator(':focus').count()).toBe(0)
})

test('a button pressed again as soon as its slow reply has come acts again', async () => {
  const page = await world.openAs('pupil', '#/growth')
  await world.control('POST /fault', { kind: 'delay', ms: 1500, match: '/donations', method: 'POST', times: 2 })
  await button(page, /^捐 50/).focus()
  for (const times of [1, 2]) {
    await page.keyboard.press('Enter')
    await page.locator('button:focus', { hasText: `已捐 ${times} 次` }).waitFor()
  }
})

test('a browser that stores nothing and has no channel between windows lets a pupil in, and takes her answers', async () => {
  const page = await world.open()
  await page.addInitScript(() => {
    Reflect.deleteProperty(window, 'BroadcastChannel')
    Storage.prototype.setItem = () => {
      throw new DOMException('full', 'QuotaExceededError')
    }
  })
  await page.reload()
  await signIn(page, accounts.pupil)
  const senders = watchSender(page)
  await world.control('POST /expire-tokens', {})
  await goTo(page, '#/messages')
  await expect.poll(() => [...senders]).toEqual(['u-pupil'])
  expect(await expired(page).count()).toBe(0)

  await goTo(page, '#/session?node=node-math-books')
  await page.getByRole('textbox', { name: '答案', exact: true }).fill('12')
  await page.getByRole('textbox', { name: '答题思路', exact: true }).fill('科普书是一份')
  await page.getByRole('button', { name: '提交正式作答' }).click()
  await page.waitForURL(/#\/feedback/)
})
