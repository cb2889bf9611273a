/*
 * Puts pupils through awkward moments in a real browser: a reply lost after an answer was sent, a
 * small window used by keyboard, and a dialog or drawer interrupted halfway. The tests share one
 * world, so what one of them records is still there for the next. That is why attempts are counted
 * through the control channel just before and after submitting and compared as a difference, not
 * with a fixed number.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { goTo, settled, startWorld } from './support.ts'

const world = await startWorld()

const attemptCount = async () => (await world.control<{ list: object[] }>('GET /attempts')).list.length
const box = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true })

test.each([
  ['streamed', true, 'node-math-books', /这次作答可能已经记录/],
  ['plain', false, 'node-geography-scale', /这次操作可能已经生效/],
])('a %s answer whose reply is lost is recorded once, and the pupil is told', async (_kind, stream, node, told) => {
  await world.control('PUT /attempts', { stream })
  const page = await world.openAs('pupil', `#/session?node=${node}`)
  await box(page, '答题思路').fill('科普书是一份')
  await box(page, '答案').fill('12')
  // Read just before the fault is set. A result of `before` would mean the answer never arrived,
  // `before + 2` that it was sent twice.
  const before = await attemptCount()
  await world.control('POST /fault', { kind: 'lost-reply', method: 'POST', match: '/attempts' })
  await page.getByRole('button', { name: '提交正式作答' }).click()
  await page.getByText(told).waitFor()
  // The answer is already recorded, so a resubmit button here would invite a second record.
  expect(await page.getByRole('button', { name: '重新提交' }).count()).toBe(0)
  expect(await attemptCount()).toBe(before + 1)
})

/** Whether the middle of an element's first line can be seen. */
const isInSight = (page: Page, selector: string) =>
  page.evaluate((wanted) => {
    const element = document.querySelector(wanted)!
    // An inline element that wraps has one rectangle per line. The first is taken because the
    // middle of the box around all lines may lie outside the text.
    const { left, top, width } = element.getClientRects()[0]
    // `elementFromPoint` returns the topmost element, or null outside the viewport, so an element
    // that is covered or scrolled away gives false.
    return element.contains(document.elementFromPoint(left + width / 2, top + 12))
  }, selector)

test('in the smallest window a question with a figure is read and answered by keys', async () => {
  const page = await world.openAs('newcomer', '#/')
  await page.setViewportSize({ width: 960, height: 640 })
  await goTo(page, '#/session?node=node-math-isosceles')
  await page.getByRole('img', { name: '题目图片' }).waitFor()
  await settled(page)
  await page.evaluate(() => scrollTo(0, document.body.scrollHeight))
  expect(await isInSight(page, '[data-clause]')).toBe(true)

  await box(page, '答案').focus()
  await settled(page)
  // Walks focus backwards from the answer to the reasoning box, and every stop on the way must be
  // visible. If twenty presses don't reach it, the text typed below lands elsewhere and the value
  // check fails.
  for (let presses = 0; presses < 20; presses++) {
    await page.keyboard.press('Shift+Tab')
    await expect.poll(() => isInSight(page, ':focus')).toBe(true)
    if (await page.evaluate(() => document.activeElement?.ariaLabel === '答题思路')) break
  }
  await page.keyboard.type('两个底角相等')
  expect(await box(page, '答题思路').inputValue()).toBe('两个底角相等')
  expect(await isInSight(page, ':focus')).toBe(true)
})

test('Escape leaves a written report alone, and a drawer goes when the sidebar comes back', async () => {
  const page = await world.openAs('pupil', '#/plans')
  await page.setViewportSize({ width: 390, height: 844 })
  await page.getByRole('button', { name: '打开导航菜单' }).click()
  // The drawer was opened at 390 pixels. Widening the window with it still open must remove it
  // from the document.
  await page.setViewportSize({ width: 1280, height: 840 })
  await page.getByRole('dialog', { name: '导航菜单' }).waitFor({ state: 'detached' })

  await page.getByRole('button', { name: '账户与设置' }).click()
  await page.getByRole('menuitem', { name: '问题反馈' }).click()
  const text = page.getByRole('dialog').locator('textarea')
  await text.fill('写了很久的问题')
  await page.keyboard.press('Escape')
  expect(await text.inputValue()).toBe('写了很久的问题')
})
