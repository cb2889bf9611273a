/*
 * Follows families through the parent's and the child's pages, with the service running beside
 * them so that study time and mistakes can be recorded without waiting. The first test makes
 * settings as a parent and then looks for their effects as the child. The second cuts the health
 * check off and restores it under a controlled clock, to see that unsaved input survives. The
 * third opens messages about two siblings and checks which child the page switches to.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { bookStudy } from '../../apps/service/src/model/family/studyTime.ts'
import { recordAttempt } from '../../apps/service/src/model/work/answers/answering.ts'
import { tellOfWeek } from '../../apps/service/src/model/work/goals/familyNews.ts'
import { timeAgo } from '../../apps/service/src/server/days.ts'
import { addDaysToKey } from '../../packages/ui/src/domain/periods.ts'
import { proveThePhone } from './phone.ts'
import { accounts, goTo, press, settled, signIn, startWorld, submitSignIn } from './support.ts'

const world = await startWorld()

async function createChild(page: Page, { account, password }: { account: string; password: string }) {
  await page.getByLabel('姓名(登录名)').fill(account)
  await page.getByLabel('登录密码(至少 8 位)').fill(password)
  await page.getByLabel('确认密码').fill(password)
  await page.getByRole('combobox', { name: '年级' }).selectOption('8')
  await page.getByRole('checkbox').check()
  await press(page, '创建孩子账号')
  // The child's entry in the list shows that the account exists, which the following settings
  // need.
  await page.getByRole('listitem', { name: account }).waitFor()
}

test('a new parent sets a child up; the child finds a plan that follows it, and is stopped at the limit', {
  timeout: 150_000,
}, async () => {
  const child = { account: '陈小麦', password: 'xiaomai123' }
  const page = await world.open()
  await press(page, '注册新账号')
  await page.getByLabel('家长姓名').fill('陈爸爸')
  await page.getByLabel('手机号').fill('13911113333')
  // The phone number is filled in before this, as the code that comes back is meant for it.
  await page.getByLabel('短信验证码').fill(await proveThePhone(world, page))
  await page.getByLabel('密码', { exact: true }).fill('firstone8')
  await page.getByRole('checkbox').check()
  await press(page, '注册并进入')
  await page.waitForURL((url) => url.hash.startsWith('#/parent'))
  await goTo(page, '#/parent/children')
  await createChild(page, child)

  await press(page, '学科教材')
  await page.getByLabel('所在省份').selectOption('__custom__')
  await page.getByRole('radiogroup', { name: '数学 教材版本（单选）' }).getByLabel('北师大版').check()
  await press(page, '保存')
  await page.getByTitle(/^当前:自定义/).waitFor()

  await press(page, '使用限制')
  await page.getByLabel('开启每日学习时长限制').check()
  await page.getByLabel('每日上限(分钟)').fill('20')
  await press(page, '保存')
  await page.getByText('20 分钟').waitFor()

  await goTo(page, '#/parent/knowledge-order')
  await page.getByRole('combobox', { name: '学科' }).selectOption('数学')
  await page.getByLabel('搜索学习项').fill('勾股')
  await page.getByRole('button', { name: '添加', exact: true }).first().click()
  // The name is kept because the child's plan must show this very item, and its link is later used
  // to run into the limit.
  const first = await page.getByRole('region', { name: '已安排顺序' }).locator('li b').innerText()
  await press(page, '保存顺序')
  await page.getByText('已与保存顺序一致').waitFor()

  await goTo(page, '#/parent/reading')
  await press(page, '＋ 添加目标')
  // The goal is saved just as it was added, so the message awaited next shows the form's initial
  // values.
  await press(page, '保存周目标')
  await page.getByText('已保存 1 条：现代文逐句精读 3 篇').waitFor()

  await goTo(page, '#/parent/children')
  await press(page, '学科与时间')
  await page.getByRole('switch', { name: '停用历史' }).click()
  await page.locator('input[type="time"]').fill('17:45')
  await press(page, '保存设置')
  await page.getByText('当天学习计划已按新时间分配自动重排').waitFor()
  await page.close()

  const pupil = await world.open()
  await pupil.getByText('学生', { exact: true }).click()
  await submitSignIn(pupil, child)
  await pupil.getByRole('link', { name: '学习计划' }).first().click()
  await pupil.getByText('17:45').first().waitFor()
  // `innerText` reads the page as it stands. On a half-loaded plan the check that history is
  // absent would pass for the wrong reason.
  await settled(pupil)
  const plan = await pupil.getByRole('main').innerText()
  for (const text of [first, '现代文逐句精读']) expect(plan).toContain(text)
  expect(plan).not.toContain('历史')

  const studentId = await pupil.evaluate(() => localStorage.getItem('vellora_student_id'))
  // 20 * 60 = 1200 seconds use up the 20 minutes the parent allowed, so the next item opened is
  // refused.
  world.service.inWorld(() => bookStudy(studentId!, 20 * 60))
  await pupil.getByRole('listitem').filter({ hasText: first }).getByRole('link').click()
  await pupil.getByText('每日学习时长已达上限（20 分钟）').waitFor()
})

test('a connection that drops and returns costs nothing that was typed', async () => {
  const page = await world.open()
  await page.clock.install()
  // The reload lets the page start with the controlled clock already in place.
  await page.reload()
  await signIn(page, accounts.parent)
  await goTo(page, '#/parent/children')
  const lost = page.getByRole('dialog', { name: '无法连接服务器' })
  // Each poll moves the page's clock on by ten seconds, so its periodic connection check comes due
  // quickly; the 30-second timeout is real time.
  const checkUntil = (dialogs: number) =>
    expect
      .poll(() => page.clock.runFor(10_000).then(() => lost.count()), { timeout: 30_000, interval: 300 })
      .toBe(dialogs)
  const reconnect = async () => {
    await page.route('**/health', (route) => route.abort())
    await checkUntil(1)
    // Listening starts before the connection returns, or the answer could be missed. This reload
    // of the children is the moment when typed input could be overwritten.
    const reloaded = page.waitForResponse((answer) => answer.url().endsWith('/students/bound'))
    await page.unroute('**/health')
    await checkUntil(0)
    await reloaded
    await settled(page)
  }
  // The clock runs ahead of the service, so a check would run out of time before its answer.
  await page.evaluate(() => {
    // Gives out a signal that nothing ever aborts.
    AbortSignal.timeout = () => new AbortController().signal
  })

  // Leaves two pieces of unsaved input at once, a half-typed name and a chosen province, and both
  // must survive.
  await page.getByLabel('姓名(登录名)').fill('林小')
  await page.getByRole('listitem', { name: '林小禾' }).getByRole('button', { name: '学科教材' }).click()
  await page.getByLabel('所在省份').selectOption('beijing')
  await reconnect()
  expect(await page.getByLabel('所在省份').inputValue()).toBe('beijing')
  expect(await page.getByLabel('姓名(登录名)').inputValue()).toBe('林小')

  await page.getByRole('button', { name: '关闭', exact: true }).click()
  // Closing with an unsaved choice has to be confirmed.
  await page.getByRole('button', { name: '确认', exact: true }).click()
  await goTo(page, '#/parent/reading')
  const target = page.getByRole('spinbutton').first()
  await target.fill('9')
  await reconnect()
  expect(await target.inputValue()).toBe('9')
})

test('a mother of two lands with the child that a message is about', async () => {
  const days = world.service.inWorld(() => {
    const mistake = { studentId: 's-dahe', questionId: 'q-physics-bridge', answer: '1' }
    // The same mistake three times, all at the same distance in the past; the day of the first
    // stands for all.
    const [attempt] = [1, 2, 3].map(() => recordAttempt(mistake, timeAgo(9)))
    tellOfWeek('s-dahe', attempt.day)
    // Seven days with both ends included: a week ending on the 10th starts on the 4th.
    return { from: addDaysToKey(attempt.day, -6), to: attempt.day }
  })
  const page = await world.openAs('parent', '#/messages')
  const kid = () => page.locator('.akb-brand').getAttribute('title')
  const open = async (text: RegExp) => {
    // Opening a message leads away from the list, so each one starts by going back to it.
    await goTo(page, '#/messages')
    await page.getByRole('article').filter({ hasText: text }).first().getByRole('button').click()
  }
  // The parent starts with the other child, so the switch that follows must come from the message.
  await expect.poll(kid).toContain('林小禾')
  await open(/林大禾做了/)
  await expect.poll(kid).toContain('林大禾')
  const shown = [page.getByLabel('起始日期'), page.getByLabel('结束日期')].map((field) => field.inputValue())
  expect(await Promise.all(shown)).toEqual([days.from, days.to])
  await open(/林小禾做了/)
  await expect.poll(kid).toContain('林小禾')
  await open(/林大禾在这里错得比较多/)
  await page.waitForURL(/parent\/tree/)
  await expect.poll(kid).toContain('林大禾')
})
