/*
 * Takes a pupil's page through three kinds of trouble: long keyboard use, a sign-in that expires
 * in the middle of work, and a window kept open past midnight. The tests share one world, so a
 * fault set in it must be lifted before the next sign-in. The first two type something, break the
 * sign-in, sign in anew and look for the text in the same place. The third moves the page's clock
 * instead.
 */
import { expect, test } from 'vitest'
import { accounts, button, goTo, press, settled, signIn, startWorld } from './support.ts'

const world = await startWorld()

test('a hundred Tabs cost no focus, and an answer outlives the sign-in', async () => {
  const page = await world.openAs('pupil', '#/session?node=node-math-books')
  const box = (name: string) => page.getByRole('textbox', { name, exact: true })
  await box('答题思路').fill('科普书是一份')
  // The blur of an element doesn't bubble, so this listener on the window hears just the window's
  // own loss of focus, as when Tab walks out of the page.
  await page.evaluate(() => {
    addEventListener('blur', () => document.body.setAttribute('data-left', ''))
  })
  const stops = new Set<string>()
  for (const key of ['Tab', 'Shift+Tab']) {
    for (let presses = 0; presses < 100; presses++) {
      await page.keyboard.press(key)
      // BODY is what the document reports when no element has the focus.
      stops.add(await page.evaluate(() => document.activeElement!.tagName))
    }
  }
  expect(stops).not.toContain('BODY')
  expect(await page.locator('[data-left]').count()).toBe(0)

  await box('答案').fill('12')
  // Renewal has to fail before the tokens run out. In the other order the page could renew its
  // sign-in in between and never ask for a new one.
  await world.control('POST /fault', { kind: 'expired-token', match: '/auth/refresh', times: 0 })
  await world.control('POST /expire-tokens', {})
  await press(page, '提交正式作答')
  await page.getByText('提交失败：登录已过期').waitFor()
  await button(page, '重新登录').waitFor()
  await page.getByRole('link', { name: '学习计划' }).click()
  await page.waitForFunction(() => location.hash === '#/plans')
  await settled(page)
  await press(page, '账户与设置')
  await page.getByRole('menuitem', { name: '退出登录' }).click()

  await world.control('DELETE /fault')
  await signIn(page, accounts.pupil)
  await goTo(page, '#/session?node=node-math-books')
  await expect.poll(() => box('答案').inputValue()).toBe('12')
  expect(await box('答题思路').inputValue()).toBe('科普书是一份')
})

test('a training in which the sign-in expires goes on with the word that was typed', async () => {
  const page = await world.openAs('pupil', '#/training/wordform/play?mode=zh')
  const box = page.getByRole('textbox', { name: '写出英文单词' })
  await box.fill('happi')
  await world.control('POST /fault', { kind: 'expired-token', match: '/auth/refresh', times: 0 })
  await world.control('POST /expire-tokens', {})
  await press(page, '提交')
  await press(page, '重新登录')
  await world.control('DELETE /fault')
  await signIn(page, accounts.pupil)
  await goTo(page, '#/training/wordform/play?mode=zh')
  await expect.poll(() => box.inputValue()).toBe('happi')
})

test('a window that was left open overnight shows the new day', async () => {
  const now = new Date()
  // The Swedish form puts the year first and joins with dashes. The fixed time zone makes the day
  // independent of the machine that runs the test.
  const nameOf = (date: Date) => date.toLocaleDateString('sv', { timeZone: 'Asia/Shanghai' })
  const yesterday = new Date(now.getTime() - 86_400_000)
  const page = await world.open()
  await page.clock.setFixedTime(yesterday)
  await signIn(page, accounts.pupil)
  const shows = async (hash: string, text: (day: Date) => string) => {
    // Each view is first built on the old day. A fixed time changes what the page reads as now
    // while its timers run on, so the waits still end.
    await page.clock.setFixedTime(yesterday)
    await goTo(page, hash)
    await page.getByText(text(yesterday)).first().waitFor()
    await page.clock.setFixedTime(now)
    await page.evaluate(() => window.dispatchEvent(new Event('focus')))
    await page.getByText(text(now)).first().waitFor()
    await settled(page)
    expect(await page.getByText(text(yesterday)).count()).toBe(0)
  }
  await shows('#/plans', (day) => nameOf(day).replaceAll('-', '/'))
  await shows('#/history', (day) => `${nameOf(day)} · 当日全部作答`)
  // The pattern drops the year and leading zeros: a day ending in -03-07 becomes 3月7日, and -10-20
  // becomes 10月20日.
  await shows('#/', (day) => nameOf(day).replace(/^\d+-0?(\d+)-0?(\d+)$/, '$1月$2日'))
})
