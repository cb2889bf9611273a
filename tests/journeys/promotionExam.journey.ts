import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import type { PracticeQuestion } from '../../packages/ui/src/service/api/practiceApi.ts'
import { accounts, goTo, letQuestionsTakeTurns, press, signIn, startWorld } from './support.ts'

const world = await startWorld()
letQuestionsTakeTurns(world)

/** Answers the next question perfectly, once `begin` has asked for it, and returns it. */
async function answerPerfectly(page: Page, begin: () => Promise<unknown>): Promise<PracticeQuestion> {
  const served = page.waitForResponse(/practice\/next/)
  await begin()
  const question: PracticeQuestion = await (await served).json()
  await page.getByRole('textbox', { name: '答题思路' }).fill((question.analysis ?? '').replace(/<[^>]+>/g, ''))
  if (question.type === 'choice') await page.getByRole('radio').nth('ABCD'.indexOf(question.answer!)).click()
  else await page.getByRole('textbox', { name: '答案' }).fill(question.answer!)
  return question
}

async function submit(page: Page) {
  await press(page, '提交正式作答')
  await page.getByRole('heading', { name: '本题答对' }).waitFor()
}

test('who has answered a whole tier perfectly meets its exam next; passing it raises the tier and pays', async () => {
  const page = await world.open()
  await signIn(page, accounts.newcomer)
  const badge = page.getByText('通过后难度 +1、可得 50 颗糖豆')
  await answerPerfectly(page, () => goTo(page, '#/session?node=node-physics-bridge'))
  for (let turn = 1; turn < 3; turn++) {
    expect(await badge.count()).toBe(0)
    await submit(page)
    expect(await page.getByText('已满足升级条件').count()).toBe(0)
    await answerPerfectly(page, () => press(page, '继续学习'))
  }
  await submit(page)
  await page.getByRole('heading', { name: '已满足升级条件' }).waitFor()

  await answerPerfectly(page, () => press(page, '继续学习'))
  await badge.waitFor()
  await submit(page)
  await page.getByRole('heading', { name: '升级考已通过！' }).waitFor()
  await page.getByText('难度档位从 1 提升到 2').waitFor()
  const [beans] = /\d+/.exec(await page.locator('[data-candy]').innerText()) ?? []
  expect(Number(beans)).toBeGreaterThanOrEqual(50)
})
