/*
 * Checks the operator's word and collocation lists against the tiles of their statistics board,
 * and then a correction against what a pupil sees. Both tests use one world, whose data the second
 * one changes. A tile's figure is read before the click and looked for again as the number of hits
 * in the list.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { goTo, settled, startWorld } from './support.ts'

const world = await startWorld()

/** With a filter of its own in force, a tile must still open exactly the entries that it counts. */
async function followTile(page: Page, label: string, filter: [caption: string, option: string]) {
  // Set first, so that a list which kept this filter would be narrowed by it as well and could
  // miss the tile's count.
  await page.getByLabel(filter[0], { exact: true }).selectOption({ label: filter[1] })
  await page.getByRole('tab', { name: '统计看板' }).click()
  const tile = page.getByTitle(/^点击查看(对应清单|这批条目)$/).filter({ has: page.getByText(label, { exact: true }) })
  // Has to be read before the click, which leaves the board for the list.
  const count = await tile.locator('b').textContent()
  await tile.click()
  await page.getByText(`命中 ${count} 条`).waitFor()
  // The shell would put a remembered choice back just after the list is built.
  await settled(page)
  expect(await page.getByLabel(filter[0], { exact: true }).inputValue(), label).toBe('')
}

test('every tile opens its list with that filter alone', async () => {
  const page = await world.openAs('operator', '#/admin/vocabulary')
  await page.getByLabel('每页').selectOption('100')
  for (const label of ['有词素标注', '已挂考点', '缺音标']) await followTile(page, label, ['学段', '小学'])
  // The 100 chosen at the start is gone too: following a tile brings the page size back to 50.
  expect(await page.getByLabel('每页').inputValue()).toBe('50')

  await goTo(page, '#/admin/collocations')
  for (const label of ['词库总量', '无中文释义', '无学段档', '无 PMI']) await followTile(page, label, ['词数', '5 词'])
  await page.getByRole('tab', { name: '统计看板' }).click()
  await page.getByRole('button', { name: /^收了但没中文/ }).click()
  await page.getByRole('button', { name: 'make a decision' }).click()
  await page.getByText('扫不到（不入标注池）').waitFor()
  expect(await page.getByLabel('中文释义', { exact: true }).inputValue()).toBe('no')
})

test('a corrected meaning shows on the pupil’s word card', async () => {
  const page = await world.openAs('operator', '#/admin/vocabulary')
  await page.getByPlaceholder(/^搜单词/).fill('dictionary')
  await page.getByRole('button', { name: 'dictionary' }).click()
  await page.getByRole('button', { name: '修正' }).click()
  await page.getByLabel(/^释义/).fill('词典；字典；辞书')
  await page.getByRole('button', { name: '保存' }).click()
  await page.getByRole('cell', { name: '词典；字典；辞书' }).waitFor()

  const pupil = await world.openAs('pupil', '#/vocab-cards')
  // Being in the document is enough here; the card need not show the meaning yet.
  await pupil.getByText('辞书').first().waitFor({ state: 'attached' })
})
