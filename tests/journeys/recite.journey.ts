import { expect, test } from 'vitest'
import { accounts, goTo, signIn, startWorld } from './support.ts'

const world = await startWorld()

test('cards, the weak drill and the typing test; the progress outlives a restart', async () => {
  const page = await world.openAs('pupil', '#/training/recite')
  const press = (name: string | RegExp) => page.getByRole('main').getByRole('button', { name }).click()
  await press('句子')
  for (const verdict of ['ArrowLeft', 'ArrowRight', 'Enter', 'Enter']) {
    await page.getByRole('button', { name: '翻面看答案' }).waitFor()
    await page.keyboard.press('Space')
    await page.getByRole('button', { name: '回到正面' }).waitFor()
    if (verdict === 'Enter') await page.getByRole('button', { name: /^记住了/ }).focus()
    await page.keyboard.press(verdict)
  }
  await press('只背没记住的（1）')
  await press('翻面看答案')
  await page.getByText("What's on your mind?").waitFor()

  await press('短语')
  await page.getByRole('textbox', { name: '写出英文答案' }).click()
  await page.keyboard.type('under stress')
  await press(/^记住了/)

  await press('句子')
  await press('打字默写')
  await page.keyboard.type('what is on your mind')
  await page.keyboard.press('Enter')
  await page.getByRole('main').getByText('2 / 4').waitFor()
  for (let skipped = 0; skipped < 3; skipped++) await press('跳过')
  await page.getByRole('heading', { name: '这一卷默完了：4 条，未通过 3 条' }).waitFor()

  await page.reload()
  await signIn(page, accounts.pupil)
  await goTo(page, '#/training/recite')
  await page.getByText('已通过 5').waitFor()
  await page.getByText('3 条还没拿下').waitFor()

  // Another child at the same device has passed nothing, and seen no answer.
  await page.reload()
  await signIn(page, accounts.newcomer)
  await goTo(page, '#/training/recite')
  await page.getByText('已通过 0').waitFor()
  expect(await page.getByText(/^看过答案/).count()).toBe(0)
  await press('句子')
  await press('翻面看答案')
  await page.keyboard.press('ArrowRight')
  await page.getByText('已通过 1').waitFor()

  await page.reload()
  await signIn(page, accounts.pupil)
  await goTo(page, '#/training/recite')
  await page.getByText('已通过 5').waitFor()
})

test('only the sheet is printed, over as many pages as it needs', async () => {
  const page = await world.openAs('pupil', '#/training/recite')
  await page.evaluate(() => {
    window.print = () => {}
  })
  await page.getByRole('button', { name: '打印卡片' }).click()
  await page.getByRole('button', { name: '打印', exact: true }).click()
  await page.locator('body[data-rc-print]').waitFor()
  const pdf = (await page.pdf({ preferCSSPageSize: true })).toString('latin1')
  expect(pdf.match(/\/Type \/Page\b/g)).toHaveLength(2)
  await page.locator('[data-rc-print-root]').waitFor({ state: 'detached' })
  await page.keyboard.press('Escape')
  await page.waitForFunction(() => getComputedStyle(document.body).overflow !== 'hidden')
})

test('from a grammar point and the modes of its band into practice', async () => {
  const page = await world.openAs('newcomer', '#/training/grammar')
  const point = page.getByRole('main').getByRole('listitem').first()
  await point.getByRole('button').click()
  await point.getByText('还没练过（无作答记录）').waitFor()
  const difficulties = point.getByText(/^难度 \d+$/)
  await difficulties.first().waitFor()
  expect(new Set(await difficulties.allTextContents())).toEqual(new Set(['难度 1']))
  await point.getByRole('link', { name: '练习' }).click()
  await page.getByRole('button', { name: '提交正式作答' }).waitFor()
  expect(decodeURIComponent(page.url())).toMatch(/rscope=\{"scopeType":"req","reqId":"[^"]*\|[^"]*","subject":"英语"\}/)
})
