/*
 * Follows a pupil's beans from a solved question through purchases, savings, a donation and a
 * quest reward, and then holds one request back to see the shop while it waits. Balances are read
 * from the pages themselves and compared with sums of the known prices. Both tests spend from the
 * same pupil's account, so each starts from the balance it finds instead of a fixed number.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { goTo, planExtremum, press, settled, startWorld } from './support.ts'

const world = await startWorld()
planExtremum(world)

const item = (page: Page, name: string) => page.getByRole('listitem').filter({ hasText: name })

const HEADINGS: Record<string, string> = { '#/shop': '商城', '#/appearance': '我的皮肤', '#/growth': '我的成长' }

/**
 * The heading is awaited because shop and wardrobe write the balance in the same form, and the
 * figure of the page being left could be read otherwise. The first run of digits counts: 🍬 120 糖豆
 * gives 120.
 */
async function balanceAt(page: Page, hash: string): Promise<number> {
  await goTo(page, hash)
  await page.getByRole('heading', { name: HEADINGS[hash], exact: true }).waitFor()
  const figure = hash === '#/growth' ? page.locator('.stat', { hasText: '当前余额' }) : page.getByText(/^🍬 \d+ 糖豆$/)
  return Number((await figure.textContent())!.match(/\d+/)![0])
}

async function buy(page: Page, name: string) {
  await press(item(page, name), '购买')
  // A double click tries to buy twice. The sum at the end of the first test would be off if both
  // clicks were charged.
  await page.getByRole('button', { name: '确认购买' }).dblclick()
  await page.getByText(`已购买「${name}」`).waitFor()
  await settled(page)
}

test('beans are earned, spent, saved and given, and every page tells the same balance', async () => {
  let page = await world.openAs('pupil')
  const first = await balanceAt(page, '#/shop')

  await goTo(page, '#/plans')
  await item(page, '二次函数的最值').getByRole('link', { name: '开始' }).click()
  await page.getByRole('textbox', { name: '答题思路' }).fill('要先配方，才能看出开口方向和对称轴。')
  await page.getByRole('radio', { name: '15' }).click()
  await press(page, '提交正式作答')
  await page.getByRole('heading', { name: '本题答对' }).waitFor()
  // A practice session doesn't let go of its window unasked.
  await page.close()
  page = await world.openAs('pupil')
  const earned = await balanceAt(page, '#/shop')
  expect(earned).toBeGreaterThan(first)

  await goTo(page, '#/shop')
  await buy(page, '薄荷头像框')
  await buy(page, '深海探险')
  await press(item(page, '猫头鹰'), '设为存钱罐目标')
  await press(page, '设为目标')
  await item(page, '猫头鹰').getByText('🎯 存钱罐目标').waitFor()

  await page.getByRole('tab', { name: '我的背包' }).click()
  await press(item(page, '薄荷头像框'), '装备')
  // The frame has to show outside the main area too, where the backpack itself isn't meant.
  await page.locator('.aframe:not(main *)').first().waitFor()
  await press(item(page, '糖霜苹果'), '喂给TA')
  await item(page, '糖霜苹果').getByText('数量 ×2').waitFor()

  await goTo(page, '#/appearance')
  await press(page, /深海探险/)
  await page.getByText('已切换为「深海探险」').waitFor()
  expect(await page.locator('html').getAttribute('data-skin')).toBe('ocean')

  await goTo(page, '#/growth')
  await press(page, '补满差额(60)')
  await press(page, '🎉 兑换「猫头鹰」')
  await press(page, '确认兑换')
  await page.getByText('🎉 兑换成功！').waitFor()
  await settled(page)
  await page.getByRole('button', { name: /捐 50 糖豆/ }).dblclick()
  await page.getByText('已捐 1 次').waitFor()

  await goTo(page, '#/quests')
  await press(item(page, '细水长流'), '领取')
  await item(page, '细水长流').getByText('已领取').waitFor()

  for (const hash of ['#/shop', '#/appearance', '#/growth']) {
    // The reward adds 10; the two purchases take 60 and 120, the topped-up savings 60 and the
    // donation 50. Someone with 500 after the question must have 220 on all three pages.
    expect(await balanceAt(page, hash), hash).toBe(earned + 10 - 60 - 120 - 60 - 50)
  }
})

test('a slow purchase is sent once and leaves the shelf where it was', async () => {
  const page = await world.openAs('pupil', '#/shop')
  const before = await balanceAt(page, '#/shop')
  let release = () => {}
  const held = new Promise<void>((resolve) => {
    release = resolve
  })
  // The order waits at this promise until release is called, which keeps the purchase pending for
  // as long as the checks below need.
  await page.route('**/shop/orders', (route) => held.then(() => route.fallback()))
  const cake = item(page, '星星蛋糕')
  await press(cake, '购买')
  await press(page, '确认购买')
  expect(await cake.getByRole('button', { name: '...' }).isDisabled()).toBe(true)
  // The position is measured from the top of the visible window, so a jump of the scroll shows
  // here just as a shift of the shelf does.
  const top = async () => (await cake.boundingBox())!.y
  const place = await top()
  release()
  await page.getByText('已购买「星星蛋糕」').waitFor()
  await settled(page)
  expect(Math.abs((await top()) - place)).toBeLessThan(80)
  // The price of one cake, read on another page than the one that sold it.
  expect(await balanceAt(page, '#/growth')).toBe(before - 60)
})
