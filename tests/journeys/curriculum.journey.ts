/*
 * Lets an operator edit the teaching material and checks both the editing pages and what a pupil
 * then finds. The three tests use the same operator's page, opened once when the module loads, and
 * each starts by going to its own address. Texts and counts are read from the page before a change
 * and compared after the undo, so the tests do not depend on how much material there is.
 */
import { expect, test } from 'vitest'
import { button, goTo, settled, startWorld } from './support.ts'

const world = await startWorld()
const page = await world.openAs('operator')

test('a pupil meets a lesson added to a catalogue, and misses a withdrawn passage', async () => {
  await goTo(page, '#/admin/textbook-catalogs')
  await button(page, /^统编版 · 历史/).click()
  await page.getByRole('heading', { name: '统编版 · 历史' }).waitFor()
  await button(page, '+ 课时').first().click()
  await page.getByText(/^⚠️ 还有没填名称的节点:第 1 个册次/).waitFor()
  // A new lesson is the one whose name is still empty, which is how it is told from the lessons
  // already in the book.
  await page.locator('[aria-label="课时名称"][value=""]').fill('走进博物馆')
  await button(page, '保存').click()
  await page.getByText(/^已保存:/).waitFor()

  // The shell must not carry one book's school year over into the next.
  const year = page.getByLabel(/的学年学期$/).first()
  // The choice is left unsaved on purpose of the check below: moving to another book has to ask
  // for confirmation first. The locator is resolved anew at each use, so afterwards it reads the
  // field of the new book.
  await year.selectOption('none|12|down')
  await button(page, /^统编版 · 道法/).click()
  await button(page, '确认').click()
  await page.getByRole('heading', { name: '统编版 · 道法' }).waitFor()
  await settled(page)
  expect(await year.inputValue()).toBe('six_three|1|up')

  await goTo(page, '#/admin/reading-passages')
  await button(page.getByRole('listitem').filter({ hasText: '蒲公英' }), '下架').click()
  await page.getByText(/已下架\(回到待上架/).waitFor()

  const pupil = await world.openAs('pupil', '#/capability-tree')
  await button(pupil, '历史').click()
  await pupil.getByPlaceholder(/^搜索/).first().fill('博物馆')
  await button(pupil, '走进博物馆').waitFor()
  await goTo(pupil, encodeURI('#/reading?genre=现代文'))
  // Counting does not wait. Another passage has to be on the page first, or zero would also be
  // found while the list is loading.
  await pupil.getByRole('main').getByText('春（节选）').first().waitFor()
  expect(await pupil.getByRole('main').getByRole('listitem').filter({ hasText: '蒲公英' }).count()).toBe(0)
})

test('an archive and a tag are undone, and the ledger tells of the tag', async () => {
  await goTo(page, '#/admin/knowledge')
  const row = page.getByRole('listitem').filter({ hasText: '因式分解' })
  // The label with its number is kept from before the archiving, which turns it into 模板 0; the
  // undo must bring back the very same text.
  const templates = (await row.getByTitle('该考点下 active 模板数').textContent()) ?? ''
  await button(row, '归档模板').click()
  await button(page, '确认归档(不删除)').click()
  await row.getByText('模板 0').waitFor()
  await button(page, '撤销归档').click()
  await row.getByText(templates).waitFor()

  await goTo(page, '#/admin/copyright')
  // The pattern asks for a number that does not start with 0, so the click waits until the count
  // is loaded and there is something to tag.
  await button(page, /^未打标\(缺字段\):[1-9]/).click()
  await settled(page)
  const untagged = (await button(page, /^未打标/).textContent()) ?? ''
  await page.getByLabel(/^全选本页/).check()
  await page.getByLabel('档位').selectOption('R4')
  await button(page, /^给所选打档/).click()
  await button(page, '未打标(缺字段):0').waitFor()
  await button(page, /^撤销本批/).click()
  // Undoing the batch has to restore the exact count that was read before, not merely some count
  // above zero.
  await button(page, untagged).waitFor()

  await goTo(page, '#/admin/question-bank')
  await page.getByText('说明：人工置档为 R4').waitFor()
  await goTo(page, '#/admin/copyright')
  await settled(page)
  // After a fresh visit the selector is back at R3, so the R4 chosen for the last batch does not
  // carry over to the next.
  expect(await page.getByLabel('档位').inputValue()).toBe('R3')
})

test('the requirements grow as they are scrolled, and one is searched down to its questions', async () => {
  await goTo(page, '#/admin/requirements')
  const items = page.getByRole('main').locator('li:has(> [aria-current])')
  await items.first().waitFor()
  const drawn = await items.count()
  await items.last().scrollIntoViewIfNeeded()
  // Positions start at 0, so with 30 items drawn the index 30 is the 31st, which exists only once
  // scrolling has loaded more.
  await items.nth(drawn).waitFor({ state: 'attached' })

  await page.getByLabel('按题量筛选').selectOption('has')
  await page.getByLabel('搜索学习项').fill('因式分解')
  await button(page, /因式分解/)
    .first()
    .click()
  await page.getByText(/^命中 \d+ 个模板 · 仅可用/).waitFor()
  const count = page.getByTitle(/^点击查看这一种考法下的/).first()
  // The number on the button is what the dialog must report as its total, so both have to count
  // the same questions.
  const questions = await count.textContent()
  await count.click()
  const drill = page.getByRole('dialog', { name: '题目下钻' })
  await drill.getByText(`共 ${questions}`).waitFor()
  await drill.getByText('题锚 modeId 命中').first().waitFor()
  await page.keyboard.press('Escape')
  await drill.waitFor({ state: 'detached' })
})
