/*
 * Operates the admin console as its operator and checks the effect where it is felt: in the error
 * log, on the public announcement page, in a pupil's session and in the desktop program.
 * openConsole is the way in for all five tests; it loads the login page, stays signed out and
 * answers the token prompt that comes with the first admin address. What one test saves stays in
 * the shared world for those after it.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { accounts, goTo, operatorsToken, press, settled, signIn, startWorld } from './support.ts'

const world = await startWorld()

/** The console in a browser, with nobody signed in; the token is typed into its prompt. */
async function openConsole(hash: string, token = operatorsToken): Promise<Page> {
  const page = await world.open('#/login')
  // The answer has to be ready before the admin address is opened, since the prompt blocks the
  // page. It serves one dialog only; Playwright dismisses later ones by itself when nobody
  // listens.
  page.once('dialog', (prompt) => prompt.accept(token))
  await page.locator('input[name="account"]').waitFor()
  await goTo(page, hash)
  return page
}

test('a wrong token is explained and replaced, and its refusals are found in the error log and resolved', async () => {
  const page = await openConsole('#/admin/tips', 'rotated')
  await page.getByText('管理令牌未被接受').waitFor()
  await goTo(page, '#/admin')
  await page.getByText('需要有效的 x-admin-token').waitFor()
  await press(page, '更换')
  // The blanks around the token are there to be dropped: the length reported next is that of the
  // bare token.
  await page.keyboard.type(` ${operatorsToken} `)
  await page.keyboard.press('Enter')
  await page.getByText(`已设置 · ${operatorsToken.length} 位`).waitFor()
  await page.getByRole('link', { name: /\d+ 项技能/ }).waitFor()

  await goTo(page, '#/admin/error-logs')
  // The refusals searched for are those that the first page of this test caused with the wrong
  // token. The list must settle under the filter before the whole page of it is ticked.
  await page.getByPlaceholder('路径关键字').fill('/admin/tips')
  await settled(page)
  await page.getByRole('main').getByRole('listitem').filter({ hasText: 'HTTP 403' }).first().waitFor()
  await page.getByLabel('全选本页').check()
  await press(page, '标记已解决')
  // A count from 1 to 9 is accepted, so a notice of 0 resolved entries does not pass.
  await page.getByText(/^已标记 [1-9] 条为已解决$/).waitFor()
  await page.getByText('没有未解决的错误日志').waitFor()
})

test("an announcement is previewed without running its scripts, and stands on the pupils' public page once saved", async () => {
  const page = await openConsole('#/admin/announcement')
  await page.getByLabel('标题').fill('今晚维护')
  // The image has no data that could be decoded, so its error handler would run and rename the
  // outer page if the preview let scripts through.
  await page.getByLabel('正文').fill('<p>十点恢复</p><img src="data:," onerror="top.document.title=\'ran\'">')
  const preview = page.frameLocator('iframe')
  await preview.getByText('十点恢复').waitFor()
  // An image is complete as soon as its loading has ended, failed or not. Without this wait the
  // title could be checked before the handler had any chance to run.
  await expect.poll(() => preview.locator('img').evaluate((image: HTMLImageElement) => image.complete)).toBe(true)
  await press(page, '保存公告')
  await page.getByText('公告已保存').waitFor()
  expect(await page.title()).not.toBe('ran')

  // A page frames the announcement of the built-in address only, so the pupil's is opened by itself.
  const published = await page.context().newPage()
  await published.goto((await page.getByRole('link', { name: '预览公告页' }).getAttribute('href')) ?? '')
  await published.getByRole('heading', { name: '今晚维护' }).waitFor()
})

test("a tip and a switch reach the pupil's session", async () => {
  const page = await openConsole('#/admin/tips')
  await page.getByLabel('新贴士内容').fill('先估一估答案的大小')
  await press(page, '添加')
  await page.getByRole('listitem').getByText('先估一估答案的大小').waitFor()
  await goTo(page, '#/admin/session-switches')
  await page.getByRole('region', { name: 'AI 对话调试' }).getByRole('button').click()
  await page.getByText('「AI 对话调试」已开启').waitFor()

  const pupil = await world.openAs('pupil', '#/session?node=node-math-books')
  // The tip has to be in the page but need not be visible at this moment, hence attached.
  await pupil.getByText('先估一估答案的大小').waitFor({ state: 'attached' })
  await pupil.getByRole('main').getByText('🔧 AI 对话调试').waitFor()
})

test("a forced version opens the update gate of the pupil's desktop program", async () => {
  // The pupil's page is open before the version is saved, so the gate has to appear in a program
  // that is already running, at its next change of page.
  const pupil = await world.openAs('pupil', undefined, { userAgent: 'Mozilla/5.0 VelloraDesktop' })
  const page = await openConsole('#/admin/version')
  await press(page, '桌面端(Windows 安装包)')
  await page.getByLabel('安装包下载地址').waitFor()
  await page.getByLabel('最新版本').fill('99.0.0')
  // With the forced minimum as high as the latest version, a program below 99.0.0 may not go on
  // without the update.
  await page.getByLabel('强制更新最低版本').fill('99.0.0')
  await press(page, '保存版本配置')
  await page.getByText('已保存,App 下次检查更新即生效。').waitFor()

  await goTo(pupil, '#/shop')
  await pupil.getByRole('heading', { name: '版本更新' }).waitFor()
})

test('beside a parent who signs in in a second tab the console acts for the operator, also when her family is closed', async () => {
  const page = await openConsole('#/admin/feedback-policy')
  const beside = await page.context().newPage()
  // The second tab opens the same address without its hash and in the same browser context, so
  // both tabs share their storage. The parent's sign-in could therefore leak into the console's
  // requests.
  await beside.goto(page.url().split('#')[0])
  await signIn(beside, accounts.parent)

  const chargeFor = async (cost: string) => {
    await goTo(page, '#/admin/feedback-policy')
    await page.getByLabel('提交一条报错/反馈扣除积分').fill(cost)
    await press(page, '保存')
    await page.getByText('已保存,立即对新的提交生效').waitFor()
    // The name behind the last change shows on whose behalf the request was made. It must be the
    // operator's, although a parent is signed in next door.
    await page.getByText(/^最后修改 .* · 运营$/).waitFor()
  }
  await chargeFor('3')
  await goTo(page, '#/admin/families')
  await page.getByPlaceholder('家庭名 / 户主名').fill('林妈妈')
  await page.getByRole('main').getByRole('button', { name: '注销', exact: true }).first().click()
  await page.getByLabel('输入「确认删除」').fill('确认删除')
  await press(page, '确认注销')
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  // The charge is saved again once the parent's family is closed, with 4 in place of 3, so that
  // this save is a change of its own and not a repetition.
  await chargeFor('4')
})
