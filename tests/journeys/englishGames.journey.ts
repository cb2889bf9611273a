/*
 * Plays the sentence game and the word-form round as pupils do, with interruptions in the middle,
 * and checks that progress and beans survive them. In the first test requests are made to fail at
 * chosen moments and the same step is then repeated; the parent's page serves as an independent
 * account of what was paid. The second answers twelve questions, leaves after four, and ends with
 * the spelling of a word met in the round.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { goTo, settled, startWorld } from './support.ts'

const world = await startWorld()

/**
 * Limits the fault to POST requests whose address matches. It stays in force until it is deleted,
 * which both uses do before they try again.
 */
const fault = (kind: string, match: string) => world.control('POST /fault', { kind, match, method: 'POST', times: 0 })

async function press(page: Page, ...names: string[]) {
  for (const name of names) await page.getByRole('button', { name, exact: true }).click()
}

test('a run of sentences survives a lost connection and a lost payout, and the parent reads of it', async () => {
  world.expectTrouble(/sentence\/(next|start|cash)/, /Failed to load resource/)
  const page = await world.openAs('pupil', '#/training/sentence')
  const sentence = page.getByRole('textbox', { name: '你的句子' })
  const submit = () => press(page, '提交 · 判这一句', '提交')

  await press(page, '开始 · 转内圈', '转内圈')
  await sentence.fill('I put my bag on the desk.')
  expect(await page.locator('.sqm-cell.on').textContent()).toBe('put')
  await submit()
  await press(page, '继续加练（下一步 1 颗）')

  await page.getByText('○ 现在完成时').waitFor()
  // The sentence is typed in two parts, so that the requirement is seen open at "She has pu" and
  // met once "put" is complete. Filling it in at once would skip the first state.
  await sentence.pressSequentially('She has pu')
  expect(await page.locator('.sqm-card.pending').textContent()).toBe('完成')
  await sentence.pressSequentially('t it away.')
  await page.getByText('✓ 现在完成时').waitFor()
  expect(await page.locator('.sqm-card.done').textContent()).toBe('完成')
  await submit()
  await page.getByRole('dialog', { name: '这一句过了 · 第 2 步' }).waitFor()

  await fault('drop', '/sentence/')
  await press(page, '继续加练（下一步 2 颗）', '知道了')
  await page.getByRole('button', { name: '重试' }).waitFor()
  await world.control('DELETE /fault')
  await press(page, '重试')
  await sentence.fill('She has put two cups on the table today.')
  // Two beans are held at this point, and the step ahead is worth two more, which makes the four
  // that are collected below.
  await page.getByText('要同时做到 2 条要求 · 账上 2 颗（押着）').waitFor()
  await submit()

  // Here the answer to the payout is lost, so the pupil has to ask for the same beans again. The
  // parent's total checks that this did not pay twice: with 4 paid it must read 5, while a second
  // payout would raise it to 9.
  await fault('lost-reply', '/sentence/cash')
  await press(page, '收下 4 颗', '知道了')
  await world.control('DELETE /fault')
  await press(page, '收下 4 颗')
  const paid = Number(await page.getByText('✓ 已到账').locator('b').textContent())
  expect(paid).toBeGreaterThanOrEqual(4)

  const parent = await world.openAs('parent', '#/parent/sentence')
  await parent.getByRole('row', { name: /two cups.*现在完成时 · .*通过/ }).waitFor()
  // One bean is yesterday's.
  await parent.getByText(`${paid + 1} 颗`, { exact: true }).waitFor()
})

test('a word-form round of new words only asks to recognise them, is left and resumed, and leads on to spelling', async () => {
  const page = await world.openAs('newcomer', '#/training/wordform')
  const main = page.getByRole('main')
  await main.getByRole('link', { name: '练 12 题新词' }).click()

  // A set keeps its members in the order of their first appearance, so the comparison checks which
  // kinds of question occur and also in what order they are introduced.
  const titles = new Set<string | null>()
  for (let place = 1; place <= 12; place++) {
    await main.getByText(`第 ${place} / 12 题`).waitFor()
    // Four questions are answered when the round is left, so the overview must show four families
    // and the round must resume at the fifth question, not at the first.
    if (place === 5) {
      await main.getByRole('link', { name: '退出' }).click()
      await main.getByRole('button', { name: '练过 4 族' }).waitFor()
      await main.getByRole('link', { name: '练 12 题新词' }).click()
      await main.getByText('第 5 / 12 题').waitFor()
    }
    titles.add(await main.getByRole('heading', { level: 1 }).textContent())
    await main
      .locator('.option')
      .nth(place === 1 ? 2 : 0)
      .click()
    await main.getByText('怎么变来的：').waitFor()
    // A right answer is required of the first two questions only. Later picks may be wrong, and
    // the round has to go on all the same.
    if (place <= 2) await main.getByRole('heading', { name: '对了', exact: true }).waitFor()
    await press(page, place < 12 ? '下一题' : '看结果')
  }
  expect([...titles]).toEqual(['认词性', '辨词形', '族拼图'])
  await main.getByText(/答了 12 题，其中 \d+ 题一次就对。/).waitFor()

  await main.getByRole('link', { name: '看数据' }).click()
  await main.getByText('12 / 20 家碰过 · 近 30 天做了 1 轮').waitFor()
  await goTo(page, '#/training/wordform')
  await main.getByRole('textbox', { name: '搜索词族' }).fill('happily')
  await main.getByRole('button', { name: '全部 1 族' }).waitFor()
  await main.getByRole('button', { name: /^happy / }).click()
  await main.getByRole('row', { name: /happy → happily .*练过 1 次 · 2 天/ }).waitFor()
  await main.getByRole('link', { name: '练这一族' }).click()
  // Once a family has been met in the round, practising it asks for the word to be typed and no
  // longer offers options.
  await main.getByRole('heading', { name: '拼词形' }).waitFor()
  await main.getByRole('textbox').fill('happily')
  await page.keyboard.press('Enter')
  await main.getByRole('heading', { name: '对了', exact: true }).waitFor()
  await settled(page)
})
