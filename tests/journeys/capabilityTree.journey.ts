/*
 * Walks through the capability tree as a pupil and a newcomer see it: lessons with their exam
 * modes, the line of what has been learned, the search across subjects and the knowledge graph.
 * Most checks take a state, act and take the state again, so the order of the steps matters. The
 * first test answers a question and compares mastery and answer counts around it. The last one
 * swaps in a graph of fixed size and compares pictures and positions of its canvas.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { graphOf } from '../../packages/ui/src/capability/tree/graph/graph.fixture.ts'
import { button, goTo, startWorld } from './support.ts'

const world = await startWorld()

const tab = (page: Page, name: string) => page.getByRole('tab', { name })
const lessonSearch = (page: Page) => page.getByLabel('搜索课时·单元·课标要求·考查方式')

/** Opens the modes behind each element, and counts the answers given in them. */
async function answersUnderElements(page: Page): Promise<number> {
  let answers = 0
  // The links are taken as they stand, without waiting, so the panel has to be open by now. Each
  // dialog is closed before the next link is clicked.
  for (const link of await page.getByTitle('查看这一考查要素的考查方式').all()) {
    await link.click()
    const dialog = page.getByRole('dialog', { name: '考查方式' })
    await dialog.getByText('不是真题范围').waitFor()
    // The last column but one holds the answers. A cell that begins with 3 counts as 3, one
    // without a leading number as 0.
    for (const cell of await dialog.locator('td:nth-last-child(2)').allTextContents())
      answers += Number.parseInt(cell, 10) || 0
    await button(page, '我知道了').click()
  }
  return answers
}

test('from a lesson and its exam modes through a question to the mastery that it moved', async () => {
  const page = await world.openAs('pupil', '#/capability-tree')
  await button(page, '地理').click()
  await lessonSearch(page).fill('地图的阅读')
  const panel = page.getByRole('region', { name: '地图的阅读 的课程学习要求' })
  await panel.locator('.ts-hit').first().waitFor()
  await button(page, '地图的阅读').click()
  await lessonSearch(page).fill('比例尺')
  await panel.locator('details[open] .ts-hit').first().waitFor()
  await button(page, '清除搜索').click()
  // Clearing the search has to fold up again what the search had opened.
  await panel.locator('details[open]').waitFor({ state: 'detached' })

  // Run before and after the answer in the same way, so that the two results can be compared. It
  // leaves its dialogs closed, which the next clicks need.
  const standing = async () => {
    await panel.getByText('难度上限').click()
    await panel.getByTitle('查看这一考查方向的考查方式').first().click()
    await page.getByRole('heading', { name: '考查方向 · 考查方式' }).waitFor()
    await button(page, '我知道了').click()
    const mastery = await button(page, /^掌握度/).allTextContents()
    return { mastery, answers: await answersUnderElements(page) }
  }
  const before = await standing()

  await button(page, /^专项练习：/).click()
  await button(page, '开始练习').click()
  await page.getByRole('textbox', { name: '答题思路' }).fill('图上距离除以比例尺得到实地距离，再把厘米换算成千米。')
  await page.getByRole('textbox', { name: '答案' }).fill('30')
  await button(page, '提交正式作答').click()
  await page.getByRole('heading', { name: '本题答对' }).waitFor()

  await goTo(page, '#/capability-tree')
  const after = await standing()
  // One answer has to count once: a question shown under two elements would raise the sum by 2.
  expect(after.answers).toBe(before.answers + 1)
  expect(after.mastery).not.toEqual(before.mastery)
  await button(page, /^掌握度/).click()
  await page.getByRole('dialog', { name: '掌握度计算过程' }).getByText('历次作答变化').waitFor()
})

test('the list opens at the learned line, which stays where it was put until the months take over again', async () => {
  const page = await world.openAs('pupil', '#/capability-tree')
  const handle = button(page, '上移一格').locator('..')
  const first = await handle.textContent()
  // Both places are measured in one call, so the list can't scroll between them.
  const list = await page.locator('button[aria-current="true"]').evaluate((lesson) => {
    const { top, bottom } = lesson.closest('[class*="frame"]')!.getBoundingClientRect()
    return { top, bottom, lesson: lesson.getBoundingClientRect().top }
  })
  expect(list.lesson).toBeGreaterThan(list.top)
  expect(list.lesson).toBeLessThan(list.bottom)

  // The button keeps the focus while the line moves among the rows.
  await button(page, '下移一格').press('Enter')
  await page.keyboard.press('Enter')
  await page.getByText('已保存').waitFor()
  // Two presses of Enter move the line by two: a label with 12 must now say 14.
  const moved = first!.replace(/\d+/, (learned) => String(Number(learned) + 2))
  // A visit to the other view shows that the place outlasts the view in which it was set.
  await tab(page, '能力维度视图').click()
  await tab(page, '教材同步视图').click()
  expect(await handle.textContent()).toBe(moved)
  await button(page, '按月份重算').click()
  await page.getByText('已保存').waitFor()
  expect(await handle.textContent()).toBe(first)
})

test('a word that no lesson has is found in another subject', async () => {
  const page = await world.openAs('newcomer', '#/capability-tree')
  await button(page, '数学').click()
  await lessonSearch(page).fill('光合作用')
  await button(page, '到「学科知识」里搜「光合作用」').click()
  await page.getByText('《数学》里没有含「光合作用」的条目。').waitFor()
  await button(page, /^生物/).first().click()
  await page.getByText(/^在《生物.*命中/).waitFor()
  await page.getByRole('heading', { name: /^知识讲解/ }).waitFor()
  expect(await page.getByLabel('搜索课标条目').inputValue()).toBe('光合作用')
})

test('a large graph is painted once, the same each time, and then only moved', async () => {
  const page = await world.openAs('pupil', '#/capability-tree')
  await page.route('**/knowledge-graph/math', async (route) => {
    // The real answer lends its status and headers; its content is replaced by 1200 nodes.
    await route.fulfill({ response: await route.fetch(), json: graphOf(1200) })
  })
  const canvas = page.getByRole('img', { name: '知识图谱' })
  // Equal pixels give equal text, and the low quality keeps that text short.
  const picture = () => canvas.evaluate((sheet: HTMLCanvasElement) => sheet.toDataURL('image/jpeg', 0.3))
  const openGraph = async () => {
    await tab(page, '知识图谱').click()
    await page.getByText('共 1200 个节点').waitFor()
    await page.getByText('正在绘制整幅图谱…').waitFor({ state: 'detached' })
  }
  await openGraph()
  const painted = await picture()
  // A handle keeps hold of this very canvas. The locator would look for a new one once the view is
  // left. A width of 0 shows that its pixels were given up.
  const left = await canvas.elementHandle()
  await tab(page, '能力维度视图').click()
  await expect.poll(() => left?.evaluate((sheet: HTMLCanvasElement) => sheet.width)).toBe(0)
  await openGraph()
  // Compared outside of expect, so that a failure prints false and not two long pictures as text.
  expect((await picture()) === painted).toBe(true)

  await button(page, '重置').click()
  const { x, y, width, height } = (await canvas.boundingBox())!
  const middle = { x: x + width / 2, y: y + height / 2 }
  await page.mouse.move(middle.x, middle.y)
  await page.mouse.wheel(0, -100)
  await page.getByText('118%').waitFor()
  const zoomed = (await canvas.boundingBox())!
  await page.mouse.down()
  await page.mouse.move(middle.x + 30, middle.y, { steps: 3 })
  await page.mouse.up()
  // The drag moves the canvas element itself, by the 30 pixels of the mouse, give or take less
  // than half a pixel.
  expect((await canvas.boundingBox())!.x - zoomed.x).toBeCloseTo(30, 0)

  const tooltip = page.getByRole('tooltip')
  // Where the nodes lie isn't known here, so the mouse goes right in steps of 4 pixels, 120 below
  // the middle, until it meets one. If there were none on that line, the test's time limit would
  // end the search.
  for (let step = 0; !(await tooltip.isVisible()); step += 4) await page.mouse.move(middle.x + step, middle.y + 120)
  expect(await tooltip.textContent()).toMatch(/（.+）连接 \d+ 条/)
  // Pressed and let go on the same spot, this is a click on the node and not a drag.
  await page.mouse.down()
  await page.mouse.up()
  await page.locator('canvas + svg text').waitFor()
})
