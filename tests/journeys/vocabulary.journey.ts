import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { button, goTo, settled, startWorld } from './support.ts'

const world = await startWorld()

const region = (page: Page, name: string) => page.getByRole('region', { name, exact: true })

test('both probes end in an estimate', async () => {
  const page = await world.openAs('pupil', '#/vocab')
  await region(page, '高中').getByText('尚未估算').waitFor()
  await region(page, '高中').getByText('词汇量体检').click()

  await button(page, '开始自陈体检').click()
  await page.getByText('已作答 0 / 40').waitFor()
  for (const unknown of await button(page, '不认识').all()) await unknown.dispatchEvent('click')
  await button(page, '提交(40/40)').click()
  await page.getByText('可信', { exact: true }).waitFor()

  await button(page, '开始自适应体检').click()
  await button(page, '认识').focus()
  for (let answered = 1; await button(page, '认识').count(); answered++) {
    await page.keyboard.press('Enter')
    await page.getByText(`${answered} 题 · θ`).waitFor()
  }
  await page.getByText('学段词库掌握率估计').waitFor()

  await region(page, '高中')
    .getByText(/抽查 \d+ 词 · Beta 后验/)
    .waitFor()
  await region(page, '高中').getByText('重新统计', { exact: true }).click()
  await region(page, '高中').getByText('3 次快照').waitFor()
})

test('a round of cards, by keyboard alone, moves mastery and due times', async () => {
  const page = await world.openAs('pupil', '#/vocab')
  const words = region(page, '遗忘风险').locator('li > b')
  await words.first().waitFor()
  const [missed, ...known] = await words.allTextContents()
  await page.getByRole('link', { name: '去复习 8 词' }).press('Enter')

  const answer = async (text: string, place: number) => {
    await page.getByText(`第 ${place} / 8 张`).waitFor()
    await page.keyboard.type(text)
    await page.keyboard.press('Enter')
  }
  await answer('book', 1)
  await page.locator('#vc-explain dd', { hasText: missed }).waitFor()
  await page.getByText('掌握度 58 → 44(-14)').waitFor()
  await page.keyboard.press('Enter')
  for (const [at, word] of known.entries()) await answer(word, at + 2)
  await page.getByText('88%').waitFor()

  await page.getByRole('link', { name: '返回单词积累' }).press('Enter')
  await page.getByText('暂无到期复习', { exact: true }).waitFor()
  expect(await region(page, '待强化').locator('li').first().textContent()).toBe(`${missed}小学44`)
})

test('a collocation from a question’s stem turns up in the notebook and on its cards', async () => {
  const page = await world.openAs('pupil', '#/collocations')
  await page.getByText('去复习 3 条').waitFor()
  await goTo(page, '#/session?node=node-english-borrow')
  await page.locator('[data-cz]', { hasText: 'long' }).click()
  await button(page, '查看解释').click()
  await page.getByText('已收进搭配本').waitFor()

  const notebook = await world.openAs('pupil', '#/collocations')
  await notebook.getByLabel('按来源筛选').selectOption('做题带来的')
  await settled(notebook)
  await region(notebook, '搭配本').getByText('how long').waitFor()
  await notebook.getByText('去复习 4 条').click()
  for (const phrase of ['give up', 'took care of my sister', 'look forward to it', 'how long']) {
    await notebook.getByPlaceholder('写出完整搭配…').fill(phrase)
    await notebook.keyboard.press('Enter')
    await notebook.getByText('对了', { exact: true }).waitFor()
    await notebook.keyboard.press('Enter')
  }
  await notebook.getByText('100%').waitFor()
})

test('the parent sees all of it', async () => {
  const page = await world.openAs('parent', '#/parent/vocab')
  await region(page, '高中').getByText('95% 置信区间').waitFor()
  await region(page, '待强化').getByText('dictionary').waitFor()
  await page.getByRole('link', { name: '去练习' }).first().click()
  await page.getByRole('link', { name: '返回单词积累' }).click()
  await page.getByText('当前没有需要紧急复习的已到期单词。').waitFor()

  await goTo(page, '#/parent/collocations')
  await page.getByText('6 条已经掌握').waitFor()
  await region(page, '搭配本').locator('li', { hasText: 'how long' }).getByText('51 分 · 复习 1 次').waitFor()
})
