import { expect, test } from 'vitest'
import { goTo, startWorld } from './support.ts'

const world = await startWorld()

const CLOUD = `<svg viewBox="0 0 120 120"><ellipse id="q-anchor-body" cx="60" cy="73" rx="33" ry="31"/>
<circle cx="60" cy="73" r="32" fill="#abcde1"/></svg>`
const HAT = '<svg viewBox="0 0 120 120"><rect x="45" y="40" width="30" height="20" fill="#abcde2"/></svg>'
const MARKS = ['#abcde1', '#abcde2', 'vl-pet-a-wiggle', '#abcde3', '#abcde4']

/** The marks that reach a pupil who signs in: drawn, in a style sheet, or in the catalogues of gear and houses. */
async function marksOfPupil() {
  const page = await world.openAs('pupil')
  await page.locator('[data-pet-fab] svg').first().waitFor()
  return async () => {
    const all = await page.evaluate(() => {
      const catalogues = ['gear', 'house'].map((kind) => localStorage.getItem(`vellora_pet_${kind}_content`))
      return catalogues.includes(null) ? null : document.documentElement.innerHTML + catalogues.join()
    })
    return all && MARKS.filter((mark) => all.includes(mark))
  }
}

test('what a designer publishes reaches a pupil, and is gone once reverted', { timeout: 120_000 }, async () => {
  const page = await world.openAs('designer', '#/designer/pet')
  const press = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).first().click()
  const tab = (name: string) => page.getByRole('tab', { name }).click()
  const fill = (label: string, text: string) => page.getByLabel(label, { exact: true }).fill(text)
  async function finish(notice: string, ...buttons: string[]) {
    for (const button of buttons) await press(button)
    await page.getByRole('status').getByText(notice).waitFor()
  }

  await press(/^学仔/)
  await tab('外形')
  await fill('库 SVG 源码', CLOUD)
  await press('包一层 body')
  await finish('外形已落库', '保存')
  await tab('服装配饰')
  await press(/beanie/)
  await fill('款式 SVG', HAT)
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
  await fill('壁纸', '#abcde3')
  await finish('已保存', '保存')
  await goTo(page, '#/designer/skin')
  await press(/^森林奇遇/)
  await fill('卡', '#abcde4')
  await finish('已保存', '保存')
  await expect.poll(await marksOfPupil(), { timeout: 20_000 }).toEqual(MARKS)

  await finish('已撤销覆盖', '撤销覆盖(回落常量)')
  await goTo(page, '#/designer/pet-house')
  await finish('已回退到常量值', '回退到常量值')
  await goTo(page, '#/designer/pet')
  await press(/^学仔/)
  await tab('外形')
  await finish('已回退到内置骨架', '回退到内置骨架')
  await tab('服装配饰')
  await press(/beanie/)
  await finish('已回退到代码常量绘制', '回退到代码常量')
  await tab('动作')
  await press(/wiggle/)
  await finish('已从库中移除', '从库中移除', '删除')
  await expect.poll(await marksOfPupil(), { timeout: 20_000 }).toEqual([])
})
