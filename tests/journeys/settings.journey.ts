import { readdirSync } from 'node:fs'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import type { Page } from 'playwright-core'
import { expect, inject, onTestFinished, test } from 'vitest'
import { describeWindows, newHome, startProgram } from './shellSupport.ts'
import { accounts, goTo, press, settled, signIn, startWorld } from './support.ts'

const world = await startWorld()

/** A picture that is nothing but transparent. */
async function emptyPng(page: Page, width: number, height: number) {
  const address = await page.evaluate((size) => Object.assign(document.createElement('canvas'), size).toDataURL(), {
    width,
    height,
  })
  return { name: '我.png', mimeType: 'image/png', buffer: Buffer.from(address.split(',')[1], 'base64') }
}

test('a photo is framed and shows in the navigation at once, square and on white', async () => {
  const page = await world.openAs('pupil', '#/settings')
  const picker = page.getByLabel('选择头像图片')
  const confirm = page.getByRole('dialog').locator('.btn-primary')
  await picker.setInputFiles(await emptyPng(page, 63, 400))
  await confirm.click()
  await page
    .getByRole('dialog')
    .getByText(/^图片太小/)
    .waitFor()
  await press(page, '取消')

  await picker.setInputFiles(await emptyPng(page, 1600, 1200))
  await confirm.click()
  await page.getByText('照片头像已更新').waitFor()
  const shown = await page
    .locator('.sidebar [data-avatar] img')
    .first()
    .evaluate(async (image: HTMLImageElement) => {
      await image.decode()
      const context = document.createElement('canvas').getContext('2d')!
      context.drawImage(image, 0, 0)
      return [image.naturalWidth, image.naturalHeight, ...context.getImageData(9, 9, 1, 1).data]
    })
  expect(shown).toEqual([512, 512, 255, 255, 255, 255])
})

test("with the family's morpheme marking off, the question card shows no morphemes", { timeout: 120_000 }, async () => {
  const morphemesShown = async () => {
    const page = await world.openAs('pupil', '#/session?node=node-english-borrow')
    await page.locator('[data-clause]').first().waitFor()
    await settled(page)
    const count = await page.locator('.mz-prefix, .mz-root, .mz-suffix').count()
    await page.close()
    return count
  }
  expect(await morphemesShown()).toBeGreaterThan(0)
  const parent = await world.openAs('parent', '#/settings')
  await press(parent, '关闭词根标记')
  await parent.getByText(/^已关闭：学生端/).waitFor()
  expect(await morphemesShown()).toBe(0)
})

test('the remembered sign-in follows a new password', async () => {
  const page = await world.open()
  // Only the shell's store keeps passwords.
  await page.evaluate(() => {
    const held = new Map<string, object>()
    const set = async (role: string, entry: object) => Boolean(held.set(role, entry))
    Object.assign(window, { vellora: { remember: { get: async (role: string) => held.get(role), set } } })
  })
  const asPupil = () => page.getByRole('tab', { name: '学生' }).click()
  await asPupil()
  await page.getByRole('checkbox', { name: /记住/ }).check()
  await signIn(page, accounts.newcomer)
  await goTo(page, '#/settings')
  await page.getByLabel('当前密码').fill(accounts.newcomer.password)
  for (const label of ['新密码', '确认新密码']) await page.getByLabel(label, { exact: true }).fill('a-new-password')
  await press(page, '修改密码')
  await page.getByText(/本机记住的密码也已更新/).waitFor()
  await press(page, '退出登录')
  await press(page, '确认退出')
  await asPupil()
  await expect.poll(() => page.locator('input[name="password"]').inputValue()).toBe('a-new-password')
  await page.locator('button[type="submit"]').click()
  await page.waitForFunction(() => !location.hash.startsWith('#/login'))
})

describeWindows("in the program's own window", () => {
  test('an older version is chosen, and its download is watched', async () => {
    const half = Buffer.alloc(1024 * 1024)
    let finish = () => {}
    const installers = createServer((_request, response) => {
      response.writeHead(200, { 'content-length': 2 * half.length }).write(half)
      finish = () => response.end(half)
    })
    await new Promise<void>((resolve) => installers.listen(0, '127.0.0.1', resolve))
    const downloadUrl = `http://127.0.0.1:${(installers.address() as AddressInfo).port}/Vellora-Setup-prod-v1.2.58.exe`
    const home = newHome()
    const { page, close } = await startProgram(home, [], { VELLORA_PAGE: inject('pageUrl') })
    onTestFinished(async () => {
      await close()
      installers.close()
    })
    // The service's own installers lie on a fixed port, which a test can't count on.
    await page.route('**/app/releases*', (route) =>
      route.fulfill({
        json: [{ version: '1.2.58', inPool: true, downloadUrl }],
        headers: { 'access-control-allow-origin': '*' },
      }),
    )
    const override = JSON.stringify({ env: 'prod', apiBase: world.service.pupils })
    await page.evaluate((value) => localStorage.setItem('vellora_env_override', value), override)
    await page.reload()
    await signIn(page, accounts.parent)
    await page.evaluate(() => location.assign('#/settings#update'))
    for (const name of ['更新记录', 'v1.2.58', '同意并下载']) await press(page, name)
    await page
      .locator('#st-update')
      .getByText(/^正在下载更新 \d+%/)
      .waitFor()
    finish()
    await page.getByText(/^v1.2.58 安装包已下载到系统「下载」目录/).waitFor()
    expect(readdirSync(home.folder, { recursive: true })).toContainEqual(expect.stringMatching(/v1\.2\.58\.exe$/))
  })
})
