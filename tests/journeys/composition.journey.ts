/*
 * Plays the writing of a Chinese composition in a real browser, once through a simulated input
 * method and once from an uploaded text file, and compares the sheets with ARTICLE. Both tests run
 * against one world that is started when the module loads, under different accounts. Words go in
 * through compose, which writes wherever the focus is, so a sheet has to be clicked or given a key
 * press first. They come back through textsOn, one string per paragraph in page order, with the
 * INDENT that the page adds itself.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { accounts, button, goTo, settled, signIn, startWorld } from './support.ts'

const world = await startWorld()

const INDENT = '\u3000\u3000'
const ARTICLE = [
  '那根红白相间的接力棒，到现在还躺在我的书架上。',
  '运动会那天，我跑最后一棒。手心里全是汗，心跳得像有人在敲鼓。',
  '棒子掉在了地上。等我回过神来，别的班以经冲出去很远了。',
  '我蹲下去，把它紧紧攥在手里，一个人跑完了最后一百米。',
  '终点线后面，全班同学都在等我。我第一次知道，输了也可以抬着头。',
]

const sheets = (page: Page) => page.getByRole('textbox', { name: /^第 \d+ 段$/ })
/**
 * The values are read in one pass and without waiting, so the page must have come to rest before a
 * caller compares them.
 */
const textsOn = (page: Page) =>
  sheets(page).evaluateAll((areas) => areas.map((area) => (area as HTMLTextAreaElement).value))

/** As an input method does it: letters under composition, an Enter that belongs to it, then the chosen words. */
async function compose(page: Page, words: string) {
  const input = await page.context().newCDPSession(page)
  await input.send('Input.imeSetComposition', { text: 'pin', selectionStart: 3, selectionEnd: 3 })
  // Browsers report key code 229 for a key that the input method has taken. The page must not
  // treat this Enter as the end of a paragraph, or the article would come out with additional
  // sheets.
  await input.send('Input.dispatchKeyEvent', { type: 'rawKeyDown', key: 'Enter', windowsVirtualKeyCode: 229 })
  // The inserted words replace the letters still under composition, so no "pin" may be left in the
  // sheet.
  await input.send('Input.insertText', { text: words })
  await input.detach()
}

test('a composition is written, outlasts a lost connection, is fixed, graded and listed for the parent', async () => {
  const page = await world.open()
  // The reload comes after the clock is installed, so that the timers of the program are created
  // on the clock that fastForward moves later on.
  await page.clock.install()
  await page.reload()
  await signIn(page, accounts.pupil)
  await goTo(page, '#/training/writing/w-planned/write')
  await sheets(page).click()
  for (const [at, words] of ARTICLE.entries()) {
    // The first paragraph goes into the sheet that is already there. Before the other four an
    // Enter has to open a new sheet, which also takes the focus that compose relies on.
    if (at > 0) await page.keyboard.press('Enter')
    await compose(page, words)
  }
  const written = ARTICLE.map((words) => INDENT + words)
  expect(await textsOn(page)).toEqual(written)

  const lost = page.getByRole('dialog', { name: '无法连接服务器' })
  await world.control('POST /fault', { kind: 'drop', times: 0 })
  // Asking is what makes the time pass: each poll moves the page's clock ten seconds on and then
  // counts the dialog. The 30 seconds of the polls below are real time, not the page's.
  const passTime = async () => {
    await page.clock.fastForward(10_000)
    return lost.count()
  }
  await expect.poll(passTime, { timeout: 30_000 }).toBe(1)
  await world.control('DELETE /fault')
  // The wait is set up before the polling that brings the connection back, because the workspace
  // may be fetched while that polling still runs. Set up afterwards, it could miss the response
  // and hang.
  const reloaded = page.waitForResponse(/workspaces\/w-planned$/)
  await expect.poll(passTime, { timeout: 30_000 }).toBe(0)
  await reloaded
  await settled(page)
  expect(await textsOn(page)).toEqual(written)

  await button(page, '检查这一段').nth(2).click()
  await button(page, 'AI 改这一处 · 10 糖豆').click()
  await button(page, /^先不改/).click()
  // A sentence is added after the suggestions were paid for and put off, and before one is chosen.
  // Choosing must then correct 以经 to 已经 in the third paragraph and leave the new ending in place.
  await sheets(page).nth(2).press('Control+End')
  await compose(page, '看台上一片安静。')
  await button(page, '选一个方案 · 已付费').click()
  await button(page, /^方案 1/).click()
  expect((await textsOn(page))[2]).toBe(`${written[2].replace('以经', '已经')}看台上一片安静。`)

  await button(page, '标记最后一段为结尾').click()
  await page.getByText('已标记结尾 · 这篇算写完了').waitFor()
  await button(page, '回到文章列表').click()
  await button(page, '评分').click()
  // The pattern covers the label at rest and the one during grading, so the wait ends when the
  // button is gone and not when its label changes.
  await button(page, /^评分(中…)?$/).waitFor({ state: 'detached' })
  await goTo(page, '#/training/writing/w-planned/grade')
  await button(page, '展开全文（5 段）').click()
  await page.getByText(/已经冲出去很远了。看台上/).waitFor()

  const parent = await world.openAs('parent', '#/parent/writing')
  const record = parent.locator('main section').filter({ hasText: '写了 5 段' })
  expect(await record.innerText()).toMatch(/已完成[\s\S]*正文要孩子自己点/)
  await parent.getByText(/鞋头上一共十七针/).waitFor()
  // The first paragraph contains 接力棒, so finding it here would mean that the child's text is shown
  // on the parent's page. The wait before it keeps this from passing on a page that is still
  // empty.
  expect(await parent.locator('main').innerText()).not.toMatch(/类文|接力棒/)
})

test('an article that was written elsewhere comes onto the paper word for word', async () => {
  const page = await world.openAs('newcomer', '#/training/writing?genre=narrative')
  await button(page, '上传我的文章').click()
  // The title in its book marks is the first of six lines. It has to move to the title field,
  // which leaves five sheets and not six.
  const buffer = Buffer.from(['《最后一棒》', ...ARTICLE].join('\r\n'))
  await page.getByRole('dialog').locator('input').setInputFiles({ name: '作文.txt', mimeType: 'text/plain', buffer })
  await button(page, '读入并还原构思').click()
  await page.getByText('标题「最后一棒」已放进左边的题目').waitFor()
  expect(await textsOn(page)).toEqual(ARTICLE.map((words) => INDENT + words))

  // On a phone the line being written never slips behind the tab bar.
  await page.setViewportSize({ width: 390, height: 844 })
  await sheets(page).last().press('Control+End')
  await compose(page, ARTICLE.join('').repeat(4))
  await page.keyboard.type('1')
  // Gives how many pixels the last sheet reaches below the top of the tab bar. A sheet at 500 that
  // is 200 high, with the bar at 780, gives -80, which is clear of it.
  const hidden = async () => {
    const [sheet, tabs] = await Promise.all([
      sheets(page).last().boundingBox(),
      page.locator('.phone-tabs').boundingBox(),
    ])
    return sheet!.y + sheet!.height - tabs!.y
  }
  await expect.poll(hidden).toBeLessThan(0)
})
