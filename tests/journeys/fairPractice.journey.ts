/*
 * Checks that honest practice is never punished: neither finishing the day's plan nor leaving a
 * session that has no question may add a penalty. The first test works through four subjects and
 * books the study time directly in the service; the second brings about each reason for a missing
 * question and leaves in three ways. Both read the penalties from the shared world, so injected
 * faults have to be lifted again.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { bookStudy } from '../../apps/service/src/model/family/studyTime.ts'
import { addSister, button, press, signIn, startWorld } from './support.ts'

const world = await startWorld()

const penalties = async () => (await world.control<{ penalties: object[] }>('GET /behavior')).penalties

const SUBJECTS = ['语文', '数学', '英语', '科学']

/** Answers the question on screen in whatever way it asks for. */
async function answer(page: Page) {
  await page.getByRole('textbox', { name: '答题思路' }).fill('先看题目给了哪些条件，再想它们说明了什么。')
  const option = page.getByRole('radio').first()
  const field = page.getByRole('textbox', { name: '答案' })
  const item = page.locator('[data-left]').first()
  // The kind of question is not known beforehand, so this waits for whichever control comes first
  // and then branches on what is visible.
  await option.or(field).or(item).first().waitFor()
  if (await option.isVisible()) await option.click()
  else if (await field.isVisible()) await field.fill('1')
  else {
    // Pairs the first item on the left with the first on the right; it need not be correct, only
    // complete enough to submit.
    await item.dblclick()
    await page.locator('[data-right]').first().click()
  }
  await press(page, '提交正式作答')
  await page.getByRole('heading', { name: '答题反馈' }).waitFor()
}

test('whoever follows the plan to its end, leaves and comes back loses no point', async () => {
  const subjects = SUBJECTS.map((subject) => ({ subject, weekdayMinutes: 15, holidayMinutes: 15 }))
  const sister = await addSister(world, { subjects })
  const page = await world.open()
  await signIn(page, sister)
  await page.getByRole('link', { name: '学习计划' }).first().click()
  await page.getByText('已完成 0 / 4 项').waitFor()

  for (const subject of SUBJECTS) {
    const task = page.getByRole('listitem').filter({ hasText: subject })
    await task.getByRole('link', { name: '开始' }).click()
    await page.getByText(`📘 学习会话 · ${subject}`).waitFor()
    await answer(page)
    // Books 15 * 60 = 900 seconds, exactly the 15 minutes planned for the subject, so the goal is
    // met without real waiting.
    world.service.inWorld(() => bookStudy(sister.id, 15 * 60, { subject }))
    await press(page, '继续学习')
    await page.getByText('已达标 ✓').waitFor()
    await button(page, '结束学习 ✕').click()
    await page.waitForFunction(() => location.hash === '#/')
    await page.getByRole('link', { name: '学习计划' }).first().click()
  }
  await page.getByText('已完成 4 / 4 项').waitFor()

  await page.reload()
  await signIn(page, sister)
  await page.getByRole('link', { name: '学习计划' }).first().click()
  await page.getByText('已完成 4 / 4 项').waitFor()
  expect(await penalties()).toEqual([])
})

const fault = (kind: string, more = {}) =>
  world.control('POST /fault', { kind, match: '/practice/next', times: 0, ...more })

test.each([
  ['no knowledge point is chosen', '', '尚未绑定知识点', () => undefined],
  ['the credits are used up', '?node=node-math-books', '积分不足,已暂停出题', () => fault('credits')],
  [
    'the daily limit is reached',
    '?node=node-math-books',
    '今日学习时长已达上限',
    () => fault('error', { status: 403, message: '每日学习时长已达上限（20 分钟）' }),
  ],
  ['none could be made', '?node=node-math-books', '⚠️ 出题失败,请重试。', () => fault('error')],
  ['it is still being made', '?node=node-math-books', /准备练习题目…/, () => fault('delay', { ms: 600_000 })],
])('a session without a question is left freely by every way: %s', async (_case, query, text, prepare) => {
  // The world is shared by all cases, so the comparison is with the state before this one rather
  // than with an empty list.
  const before = await penalties()
  // The fault must be in place before the session first asks for a question.
  await prepare()
  const page = await world.openAs('pupil')
  await page.getByRole('link', { name: '学习计划' }).first().waitFor()
  const enter = async () => {
    await page.evaluate((hash) => location.assign(hash), `#/session${query}`)
    await page.getByText(text).waitFor()
  }
  await enter()
  await page.getByRole('link', { name: '学习计划' }).first().click()
  await page.getByRole('heading', { name: '学习计划' }).waitFor()
  await enter()
  // Imitates the window losing focus just before the pupil goes back.
  await page.evaluate(() => window.dispatchEvent(new Event('blur')))
  await page.goBack()
  await page.getByRole('heading', { name: '学习计划' }).waitFor()
  await enter()
  await press(page, '结束学习 ✕')
  await page.waitForFunction(() => location.hash === '#/')
  // Lifted here so that the next case does not inherit it.
  await world.control('DELETE /fault')
  expect(await penalties()).toEqual(before)
})
