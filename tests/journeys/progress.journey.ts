import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { goTo, settled, startWorld } from './support.ts'

const world = await startWorld()

/** The parent centre counts its week on the device's calendar. */
const IN_BEIJING = { timezoneId: 'Asia/Shanghai' }

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).first().click()

async function openParentCentre() {
  const page = await world.openAs('parent', '#/parent/report', IN_BEIJING)
  await page.evaluate(() => localStorage.removeItem('vellora_parent_notice_seen:u-parent'))
  await goTo(page, '#/parent')
  await press(page, '我已了解')
  return page
}

async function choose(page: Page, child: string) {
  await page.getByText('点击切换').click()
  await page.getByRole('option', { name: child }).click()
  await page.getByText(`${child} · 近 7 天学习概况`).waitFor()
}

async function figureOf(page: Page, label: string) {
  await settled(page)
  return Number.parseFloat(await page.locator('.stat', { hasText: label }).locator('b').innerText())
}

test('a parent switches between the children and pins a weak point, and the pupil finds it in the plan', async () => {
  const page = await openParentCentre()
  await choose(page, '林大禾')

  // 小禾's answers are held back until 大禾 is chosen again.
  let release = () => {}
  const released = new Promise<void>((resolve) => {
    release = resolve
  })
  await page.route(/s-xiaohe/, (route) => released.then(() => route.continue()))
  await choose(page, '林小禾')
  expect(await page.getByText('孩子的宠物').count()).toBe(0)
  await choose(page, '林大禾')
  release()
  expect(await figureOf(page, '完成题数')).toBe(0)
  await page.getByText('近 7 天没有错题记录').waitFor()

  await choose(page, '林小禾')
  const [, name] = /「(.+)」/.exec(await page.getByRole('heading', { name: '今日建议:优先练' }).innerText())!
  await press(page, '排进明日计划')
  await page.getByText(`已把「${name}」排入`).waitFor()
  await press(page, '排进明日计划')
  await page.getByText('无需重复添加').waitFor()
  await page.getByRole('switch', { name: '宠物系统' }).click()
  await page.getByText('已关闭:主页不再显示宠物').waitFor()

  const pupil = await world.openAs('pupil', '#/plans')
  await press(pupil, '后一天')
  await pupil.getByRole('listitem').filter({ hasText: name }).filter({ hasText: '已锁定' }).first().waitFor()
})

test('a pupil equips skills and is refused above the slots', async () => {
  const page = await world.openAs('pupil', '#/skills')
  for (const count of [1, 2]) {
    await press(page, /^装备( · 立即生效)?$/)
    await page.getByRole('heading', { name: `我的装备 ${count}/2` }).waitFor()
    await settled(page)
  }
  await press(page, /^装备( · 立即生效)?$/)
  await page.getByText('装备栏 2 格已满，先卸下一个再装备').waitFor()
  await goTo(page, '#/report')
  await goTo(page, '#/skills')
  await press(page, /^卸下/)
  await page.getByRole('heading', { name: '我的装备 1/2' }).waitFor()
})

test('an answer given now moves home, dashboard, report and parent centre alike', { timeout: 120_000 }, async () => {
  const pupil = await world.openAs('pupil', '#/report', IN_BEIJING)
  const figureAt = (hash: string, label: string) => goTo(pupil, hash).then(() => figureOf(pupil, label))
  const week = await figureOf(pupil, '完成题数')
  const today = await figureAt('#/dashboard', '今天答题')

  await goTo(pupil, '#/session?node=node-geography-scale')
  await pupil.getByRole('textbox', { name: '答题思路' }).fill('实地距离等于图上距离除以比例尺。')
  await pupil.getByRole('textbox', { name: '答案' }).fill('30')
  await press(pupil, '提交正式作答')
  await pupil.getByRole('heading', { name: '本题答对' }).waitFor()

  expect(await figureAt('#/dashboard', '今天答题')).toBe(today + 1)
  expect(await figureAt('#/report', '完成题数')).toBe(week + 1)
  const rate = await figureOf(pupil, '正确率')
  await pupil.getByRole('link', { name: '我的画像' }).first().click()
  await pupil.locator('.pt-today li', { hasText: new RegExp(`(^|\\D)${today + 1}\\s*题.*今日作答`) }).waitFor()
  await pupil.close()

  const parent = await world.openAs('parent', '#/parent', IN_BEIJING)
  expect([await figureOf(parent, '完成题数'), await figureOf(parent, '正确率')]).toEqual([week + 1, rate])
})

test('the sheet of the timeline follows a drag, and a drag is no click', async () => {
  const page = await world.openAs('pupil', '#/report')
  const bar = page.locator('[aria-controls="rp-tl-sheet"]')
  const height = () => page.locator('#rp-tl-sheet').evaluate((sheet) => sheet.getBoundingClientRect().height)
  const isOpen = (open: boolean) =>
    expect.poll(() => bar.getAttribute('aria-expanded'), { timeout: 15_000 }).toBe(String(open))
  await bar.evaluate((button) => button.scrollIntoView({ block: 'center' }))
  await page.getByText('次出现').waitFor()

  async function dragBy(distance: number) {
    const { x, y } = (await bar.boundingBox())!
    await page.mouse.move(x + 200, y + 10)
    await page.mouse.down()
    await page.mouse.move(x + 200, y + 10 + distance)
    // A last move sideways leaves no speed.
    await page.mouse.move(x + 210, y + 10 + distance)
    await expect.poll(height).toBe(distance)
    await page.mouse.up()
  }

  await dragBy(30)
  await expect.poll(height).toBe(0)
  await isOpen(false)
  await bar.press('ArrowDown')
  await isOpen(true)
  await page.getByText('怎么看这张图').waitFor()
  await expect.poll(height, { timeout: 15_000 }).toBeGreaterThan(400)
  await bar.click()
  await isOpen(false)
})

test('a finger flicks the sheet open by its grip', async () => {
  const page = await world.openAs('pupil', '#/report', { hasTouch: true })
  const grip = page.locator('[data-grip]')
  await grip.evaluate((element) => element.scrollIntoView({ block: 'center' }))
  await page.getByText('次出现').waitFor()
  const { x, y } = (await grip.boundingBox())!
  const device = await page.context().newCDPSession(page)
  // The events carry their own times, so the speed is the same on a slow machine: a pixel a millisecond.
  const start = Date.now()
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', down: number) =>
    device.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: type === 'touchEnd' ? [] : [{ x: x + 40, y: y + 14 + down }],
      timestamp: (start + down) / 1000,
    })
  await touch('touchStart', 0)
  for (const down of [20, 40, 60]) await touch('touchMove', down)
  await touch('touchEnd', 60)
  await page.getByRole('button', { name: '收起错因走势' }).waitFor()
})
