/*
 * Drives the sign-in screen through its ways in: password, remembered account, registration, reset
 * and WeChat. Every test opens its pages in one shared world, whose control calls play the part of
 * the phone that scans the code. Registration and WeChat binding use different phone numbers, as
 * both leave their mark in that world. Success is mostly read from the address, through arriveAt.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { proveThePhone } from './phone.ts'
import { accounts, press, settled, startWorld, submitSignIn } from './support.ts'

const world = await startWorld()

/**
 * Compares only the beginning, so #/parent also accepts a page below it. If the address never
 * comes, the wait rejects and fails the test.
 */
const arriveAt = (page: Page, hash: string) => page.waitForURL((url) => url.hash.startsWith(hash))

test.each([
  ['pupil', '#/'],
  ['parent', '#/parent'],
  ['designer', '#/designer'],
  ['operator', '#/admin'],
] as const)('the %s lands at home, and nowhere else on the way', async (who, home) => {
  const page = await world.open()
  await page.locator('input[name="account"]').waitFor()
  const passed: string[] = []
  // A change of the hash alone counts as a navigation too, so every stop on the way is noted.
  // Listening starts after the form is there, which keeps the first load out of the list.
  page.on('framenavigated', (frame) => passed.push(new URL(frame.url()).hash))
  await submitSignIn(page, accounts[who])
  await page.waitForURL((url) => !url.hash.startsWith('#/login'))
  await page.locator('input[name="account"]').waitFor({ state: 'detached' })
  expect(passed[0]).toBe(home)
  // The pupil's home is the root itself; for the others, passing through it would show a wrong
  // home for a moment.
  if (who !== 'pupil') expect(passed).not.toContain('#/')
})

test('a remembered account fills the form after a restart, until it is forgotten', async () => {
  const page = await world.open()
  await submitSignIn(page, accounts.parent)
  await arriveAt(page, '#/parent')
  await page.reload()
  const account = page.locator('input[name="account"]')
  await expect.poll(() => account.inputValue()).toBe(accounts.parent.account)
  expect(await page.locator('input[name="password"]').inputValue()).toBe('')
  // Spreading copies all stored entries, so the password would be found under whatever key it was
  // kept.
  expect(await page.evaluate(() => JSON.stringify({ ...localStorage }))).not.toContain(accounts.parent.password)

  await page.getByLabel('记住账号').uncheck()
  await submitSignIn(page, accounts.parent)
  await arriveAt(page, '#/parent')
  await page.reload()
  await account.waitFor()
  // An empty field right after loading could also be one that is not filled yet, so the page has
  // to settle before the value counts.
  await settled(page)
  expect(await account.inputValue()).toBe('')
})

test('a parent registers, and later replaces the forgotten password', async () => {
  const phone = '13911112222'
  const page = await world.open()
  await press(page, '注册新账号')
  await page.getByLabel('家长姓名').fill('陈爸爸')
  await page.getByLabel('手机号').fill(phone)
  await page.getByLabel('短信验证码').fill(await proveThePhone(world, page))
  // Labels match by part of their text unless told otherwise, hence the exact match.
  await page.getByLabel('密码', { exact: true }).fill('firstone8')
  await page.getByRole('checkbox').check()
  await press(page, '注册并进入')
  await arriveAt(page, '#/parent')

  // A reload leads back to the sign-in screen, where the reset is offered.
  await page.reload()
  await press(page, '忘记密码？')
  const dialog = page.getByRole('dialog', { name: '找回密码' })
  await dialog.getByLabel('注册手机号').fill(phone)
  await dialog.getByLabel('短信验证码').fill(await proveThePhone(world, page, dialog))
  await dialog.getByLabel('新密码').fill('secondone8')
  await dialog.getByRole('button', { name: '重置密码' }).click()
  await dialog.getByText('密码已重置').waitFor()
  await dialog.getByRole('button', { name: '取消' }).click()
  await submitSignIn(page, { account: phone, password: 'secondone8' })
  await arriveAt(page, '#/parent')
})

test('WeChat signs a known parent in, and binds a new one to a phone', async () => {
  await world.control('POST /wechat/offer', { picture: true })
  // Takes a page as far as the visible code and answers its dialog. The consent is ticked before
  // the code is asked for, and the tests report a scan to the world only after the picture is
  // there.
  const scan = async (page: Page) => {
    await press(page, '微信登录')
    const dialog = page.getByRole('dialog')
    await dialog.getByRole('checkbox').check()
    await dialog.getByRole('button', { name: '同意并生成二维码' }).click()
    await dialog.getByAltText('微信登录二维码').waitFor()
    return dialog
  }
  const known = await world.open()
  await scan(known)
  await world.control('POST /wechat', { status: 'confirmed', account: accounts.parent.account })
  await arriveAt(known, '#/parent')

  const page = await world.open()
  const dialog = await scan(page)
  // This scan belongs to no account yet, so the dialog must ask for a phone before it lets the
  // parent in.
  await world.control('POST /wechat', { status: 'need_phone', nickname: '青青' })
  await dialog.getByText('已识别微信「青青」').waitFor()
  await dialog.getByLabel('手机号').fill('13933334444')
  await dialog.getByLabel('短信验证码').fill(await proveThePhone(world, page, dialog))
  await dialog.getByRole('button', { name: '绑定并登录' }).click()
  await arriveAt(page, '#/parent')
})
