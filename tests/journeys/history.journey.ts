/*
 * Follows an answer from the moment it is given to the places where it can be looked up later. The
 * first test submits a marked and wrong answer, finds it in the history, then compares its mistake
 * book entry as pupil and parent see it. The second walks the parent's calendar from an empty
 * month forwards until three kinds of old record have turned up. Both work through the visible
 * pages alone, so signing in and choosing filters are part of the path.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { accounts, goTo, settled, signIn, startWorld } from './support.ts'

const world = await startWorld()

const REASONING = '我直接用总数去除以倍数。'
const MARK = '这是两种书的总数'
const WRONG = '108'

/**
 * Narrows the list with three filters, opens the first matching entry and returns the text of its
 * description list. Waiting for the wrong answer and the cause first keeps a half-loaded entry
 * from being returned.
 */
async function openMistake(page: Page, hash: string) {
  await goTo(page, hash)
  for (const filter of [/^今日/, /^数学 \d/, /^练习题 \d/]) await page.getByRole('button', { name: filter }).click()
  await page
    .getByRole('button', { name: /图书角/ })
    .first()
    .click()
  const detail = page.getByRole('region', { name: '条目详情' })
  await detail.getByText(WRONG).first().waitFor()
  await detail.getByText('错因', { exact: true }).waitFor()
  return detail.locator('dl').innerText()
}

test('a wrong answer is found again in the history and in the mistake book, by pupil and parent', async () => {
  const page = await world.openAs('pupil', '#/session?node=node-math-books')
  const clause = page.locator('[data-clause]').first()
  await clause.click()
  await page.getByRole('button', { name: /这是关键信息/ }).click()
  await page.getByLabel(/说说这里/).fill(MARK)
  await page.getByRole('button', { name: '提交标注' }).click()
  // The mark must show in the clause and the dialog must be gone before the answer is filled in,
  // since the history is later expected to list exactly this one annotation.
  await clause.locator('mark').first().waitFor()
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await page.getByRole('textbox', { name: '答题思路' }).fill(REASONING)
  await page.getByRole('textbox', { name: '答案' }).fill(WRONG)
  await page.getByRole('button', { name: '提交正式作答' }).click()
  await page.getByRole('heading', { name: '本题答错' }).waitFor()

  await goTo(page, '#/history')
  await page
    .getByRole('button', { name: /回答错误.*图书角.*1 条审题/ })
    .first()
    .click()
  for (const text of [REASONING, MARK, '错误分析:', '知识点掌握度:']) await page.getByText(text).first().waitFor()

  const entry = await openMistake(page, '#/mistake-book')
  await page.reload()
  await signIn(page, accounts.pupil)
  await goTo(page, '#/mistake-book')
  // Nothing has been clicked since the reload, so a pressed subject filter shows that the choice
  // outlived it.
  await page.getByRole('button', { name: /^数学 \d/, pressed: true }).waitFor()
  // The parent's entry must read the same, character for character, as the one the pupil saw
  // before the reload.
  expect(await openMistake(await world.openAs('parent'), '#/parent/mistake-book')).toBe(entry)
}, 120_000)

test('the oldest records open: one without its question, and both forms of changed answers', async () => {
  const page = await world.openAs('parent', '#/parent/history')
  await page.getByRole('button', { name: /^选择日期/ }).click()
  const days = page.getByRole('dialog').getByRole('button', { name: /条记录/ })
  // To a month before the first record, and from there onwards day by day.
  for (const _ of [1, 2, 3, 4, 5]) await page.getByRole('button', { name: '上一个月' }).click()
  await page.getByText('本月无记录').waitFor()

  // The last two patterns exclude each other by what stands before the arrow. "距提交):12s前→" fits
  // the third, and the lookahead of the second rejects it; "距提交):甲→乙" fits the second and has no
  // "s前" for the third.
  const wanted = new Set([/题目快照缺失/, /距提交\):(?![^→]*s前)[^→]+→/, /距提交\):[^→]+\ds前→/])
  for (let next = 0; wanted.size > 0; next++) {
    // `while` and not `if`, because a month may have no records: `next` is then 0 and the count 0,
    // so the walk goes on to the following month.
    while (next >= (await days.count())) {
      await page.getByRole('button', { name: '下一个月' }).click()
      await page.getByText(/天有记录|本月无记录/).waitFor()
      next = 0
    }
    await days.nth(next).click()
    await settled(page)
    for (const row of await page
      .getByRole('listitem')
      .filter({ has: page.getByRole('img', { name: '回答正确' }) })
      .all()) {
      await row.getByRole('button').first().click()
      await row.getByText(/学习项/).waitFor()
      const text = (await row.textContent()) ?? ''
      // Deleting from a Set while iterating over it is well defined in JavaScript, and one text
      // may satisfy several patterns.
      for (const pattern of wanted) if (pattern.test(text)) wanted.delete(pattern)
      await row.getByRole('button').first().click()
    }
    // The day buttons are looked up inside the dialog, so it has to be open again before the next
    // count.
    await page.getByRole('button', { name: /^选择日期/ }).click()
  }
})
