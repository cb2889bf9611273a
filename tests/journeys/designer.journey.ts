/*
 * Has a designer create and publish a pet, its hat, a movement, a wallpaper and a skin colour,
 * checks that a pupil sees them, then reverts each and checks that they are gone. Every design
 * carries a marker from MARKS that can be searched for in the page's source. Between the two
 * halves adoptTheCloud buys and equips the pet through the service, so the pupil's page has a
 * reason to draw it. The order matters: the items must be published before they are bought, and
 * worn before they are looked for.
 */
import { text } from 'node:stream/consumers'
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { accounts, goTo, startWorld } from './support.ts'

const world = await startWorld()

const CLOUD = `<svg viewBox="0 0 120 120"><ellipse id="q-anchor-body" cx="60" cy="73" rx="33" ry="31"/>
<circle cx="60" cy="73" r="32" fill="#abcde1"/></svg>`
const HAT = '<svg viewBox="0 0 120 120"><rect x="45" y="40" width="30" height="20" fill="#abcde2"/></svg>'
/**
 * The markers stand in the order drawing, hat, movement, wallpaper, skin. Filtering keeps that
 * order, so a result equal to MARKS means that all five were found, and an empty one that none
 * was.
 */
const MARKS = ['#abcde1', '#abcde2', 'vl-pet-a-wiggle', '#abcde3', '#abcde4']

/** 小禾 buys the new species, lets it lead, puts her hat on it and moves it into her forest house. */
async function adoptTheCloud() {
  const base = new URL(world.service.pupils).pathname
  const signedIn = await world.ask(`${base}/auth/login`, { method: 'POST', body: JSON.stringify(accounts.pupil) })
  const headers = { authorization: `Bearer ${(signedIn as { accessToken: string }).accessToken}` }
  // The requests are sent one after another, as later ones need the earlier: the pet must be owned
  // before it can lead, and it is dressed once it does.
  for (const [method, path, body] of [
    ['POST', 'shop/orders', { itemId: 'i_pet_cloud' }],
    ['POST', 'pet/main', { speciesId: 'sp_cloud' }],
    ['POST', 'pet/dress', { itemId: 'i_petacc_hat', equipped: true }],
    ['PUT', 'pet/house/theme', { itemId: 'i_house_forest' }],
  ] as const) {
    await world.ask(`${base}/students/s-xiaohe/${path}`, { method, headers, body: JSON.stringify(body) })
  }
}

/** The marks that a pupil who signs in and visits the pet's house finds drawn or in a style sheet. */
async function marksOfPupil() {
  const page = await world.openAs('pupil', '#/messages')
  await page.locator('[data-pet-fab]').click({ button: 'right' })
  await page.getByRole('menuitem', { name: '照顾它' }).click()
  await page.getByRole('dialog', { name: '我的宠物 · 云朵' }).getByRole('tab', { name: '小屋' }).click()
  await page.locator('[role="tabpanel"][aria-busy="false"] svg').first().waitFor()
  // Signing in and opening the house happen once; the returned function just reads the page again,
  // so it can be polled cheaply.
  return async () => {
    // The source of the whole document is searched, head included, because a movement or a colour
    // may stand in a style element and not in the drawing.
    const all = await page.evaluate(() => document.documentElement.innerHTML)
    return MARKS.filter((mark) => all.includes(mark))
  }
}

async function exported(page: Page) {
  // The wait for the download starts together with the click, so a quick download is not missed.
  const [download] = await Promise.all([page.waitForEvent('download'), page.getByText('导出 JSON').click()])
  return [download.suggestedFilename(), JSON.parse(await text(await download.createReadStream()))]
}

test('what a designer publishes reaches a pupil, and is gone once reverted', { timeout: 120_000 }, async () => {
  const early = await world.openAs('pupil', '#/messages')
  const page = await world.openAs('designer', '#/designer/pet')
  const press = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).first().click()
  const tab = (name: string) => page.getByRole('tab', { name }).click()
  const fill = (label: string, text: string) => page.getByLabel(label, { exact: true }).fill(text)
  // Presses the buttons in the order given, such as 回退到内置骨架 and then 删除 to confirm, and waits for
  // the notice. Going on without the notice could leave the form before the save is through.
  async function finish(notice: string, ...buttons: string[]) {
    for (const button of buttons) await press(button)
    await page.getByRole('status').getByText(notice).waitFor()
  }

  await press('+ 新建')
  await fill('品种名', '云朵')
  await fill('品种 ID', 'sp_cloud')
  await finish('新品种已落库', '保存')
  await tab('外形')
  const file = { name: 'cloud.svg', mimeType: 'image/svg+xml', buffer: Buffer.from(CLOUD) }
  await page.locator('input[type="file"]').setInputFiles(file)
  await press('包一层 body')
  await finish('外形已落库', '保存')
  await tab('商城')
  await finish('已生成条目 i_pet_cloud', '生成条目')
  await press(/云朵 · 品种/)
  await fill('价格(糖豆)', '1')
  await finish('条目已保存', '保存')
  await tab('服装配饰')
  await press(/beanie/)
  await fill('款式 SVG', HAT)
  // The field is emptied and then typed key by key, so the form also has to bear the unfinished
  // values 0 and 0. on the way to 0.5.
  await fill('缩放 scale', '')
  await page.getByLabel('缩放 scale').pressSequentially('0.5')
  await page.getByText('= 最终 0.50').waitFor()
  await finish('款式已新增', '保存')
  await tab('动作')
  await press('+ 新增动作')
  await fill('动作键', 'wiggle')
  await fill('名称', '扭一扭')
  await finish('动作已新增到库中', '保存')
  await goTo(page, '#/designer/pet-house')
  await press(/^森林树屋/)
  await fill('壁纸', '#abcde3')
  await finish('已保存', '保存')
  await goTo(page, '#/designer/skin')
  await press(/^森林奇遇/)
  await fill('卡', '#abcde4')
  // The export is taken before saving and holds nothing but the one colour that was changed, so it
  // is the difference from the built-in skin and not a full copy.
  expect(await exported(page)).toEqual(['skin-forest.json', { skinId: 'forest', delta: { card: '#abcde4' } }])
  await finish('已保存', '保存')
  // Who has been signed in since before finds the new pet in the shop as it was drawn.
  await goTo(early, '#/shop')
  await expect.poll(() => early.getByRole('main').innerHTML()).toContain(MARKS[0])
  await adoptTheCloud()
  // The inner await opens the pupil's page before the polling begins; the 20 seconds are for the
  // markers to show up.
  await expect.poll(await marksOfPupil(), { timeout: 20_000 }).toEqual(MARKS)

  // Reverting starts with the skin because its page is still open, and then goes back through the
  // other designs.
  await finish('已撤销覆盖', '撤销覆盖(回落常量)')
  await goTo(page, '#/designer/pet-house')
  await press(/^森林树屋/)
  await finish('已回退到常量值', '回退到常量值')
  await goTo(page, '#/designer/pet')
  await press(/^云朵/)
  await tab('外形')
  await finish('已回退到内置骨架', '回退到内置骨架', '删除')
  await tab('服装配饰')
  await press(/beanie/)
  await finish('已回退到代码常量绘制', '回退到代码常量')
  await tab('动作')
  await press(/wiggle/)
  await finish('已从库中移除', '从库中移除', '删除')
  // A newly opened pupil's page still finds the pet under the name 云朵, which marksOfPupil needs to
  // open the dialog. What has to be gone are the five markers.
  await expect.poll(await marksOfPupil(), { timeout: 20_000 }).toEqual([])
})
