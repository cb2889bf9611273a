/*
 * Walks two pupils from signing in to their learning plan and on into a task. One reads why a task
 * was chosen and answers it correctly; the other has the plan rebuilt first. Both go through
 * `openPlan` in the same world.
 */
import { test } from 'vitest'
import { accounts, planExtremum, startWorld, submitSignIn } from './support.ts'

const world = await startWorld()
planExtremum(world)

async function openPlan(who: keyof typeof accounts) {
  const page = await world.open()
  await submitSignIn(page, accounts[who])
  await page.getByRole('link', { name: '学习计划' }).first().click()
  await page.getByRole('heading', { name: '学习计划' }).waitFor()
  return page
}

test('from the plan of the day through a question to its verdict', async () => {
  const page = await openPlan('pupil')
  // Later steps stay within this row, as other tasks may have buttons of the same name.
  const task = page.getByRole('listitem').filter({ hasText: '二次函数的最值' })
  await task.getByRole('button', { name: '选点依据' }).click()
  await page
    .getByRole('dialog')
    .getByText(/掌握度 [\d.]+ 分\(实时\)/)
    .waitFor()
  await page.getByRole('button', { name: '知道了' }).click()

  await task.getByRole('link', { name: '开始' }).click()
  await page.getByRole('textbox', { name: '答题思路' }).fill('要先配方，才能看出开口方向和对称轴。')
  await page.getByRole('radio', { name: '15' }).click()
  await page.getByRole('button', { name: '提交正式作答' }).click()
  await page.getByRole('heading', { name: '答题反馈' }).waitFor()
  await page.getByRole('heading', { name: '本题答对' }).waitFor()
})

test('a new pupil finds a plan, has it made anew and starts', async () => {
  const page = await openPlan('newcomer')
  await page.getByRole('button', { name: '自动调整' }).click()
  await page.getByRole('button', { name: '确认重排' }).click()
  await page.getByText('计划已重新生成').waitFor()
  // The rebuilt plan counts as the second version, so the first must have existed already.
  await page.getByText('第 2 版').waitFor()
  await page.getByRole('link', { name: '开始', exact: true }).click()
  // Which page the first task opens is left open; it just has to be another one.
  await page.waitForFunction(() => !location.hash.startsWith('#/plans'))
})
