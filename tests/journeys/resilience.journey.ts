import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { accounts, operatorsToken, settled, signIn, startWorld } from './support.ts'

interface StoredFeedback {
  category: string
  content: string
  images?: { data: string; mimeType: string; size: number }[]
}

const world = await startWorld()
const fault = (kind: string, match?: string) => world.control('POST /fault', { kind, match, times: match ? 1 : 0 })
const repair = () => world.control('DELETE /fault')
await world.ask('/api/v1/credits/feedback-policy', {
  method: 'PUT',
  headers: { 'x-admin-token': operatorsToken },
  body: JSON.stringify({ submitCost: 5, rewardMin: 10, rewardMax: 1000 }),
})

/** What arrived at the service, newest first, without what the other families are seeded with. */
async function received(): Promise<StoredFeedback[]> {
  const all = await world.ask('/api/v1/admin/feedback', { headers: { 'x-admin-token': operatorsToken } })
  return (all as (StoredFeedback & { userId: string })[]).filter(({ userId }) => !userId.startsWith('u-other-'))
}

/** A development server has no built files to lose. */
const testOfBuild = test.skipIf(process.env.VELLORA_PAGE)

const goTo = (page: Page, hash: string) => page.evaluate((address) => location.assign(address), hash)

test('a lost service covers the window until it answers again; then the data on screen loads once', async () => {
  const page = await world.open()
  await page.clock.install()
  await page.reload()
  await signIn(page, accounts.parent)
  await goTo(page, '#/feedback-issue')
  await page.getByText('提交将扣除 5 积分').waitFor()
  const lost = page.getByRole('dialog', { name: '无法连接服务器' })

  await fault('drop')
  for (let check = 1; check <= 3; check++) {
    expect(await lost.count()).toBe(0)
    const failed = page.waitForEvent('requestfailed', (request) => request.url().endsWith('/health'))
    await page.clock.runFor(10_000)
    await failed
  }
  await lost.waitFor()

  await repair()
  let loads = 0
  page.on('request', (request) => {
    if (request.method() === 'GET' && request.url().endsWith('/credits/feedback-policy')) loads += 1
  })
  await page.clock.runFor(10_000)
  await lost.waitFor({ state: 'detached' })
  await settled(page)
  expect(loads).toBe(1)
  await page.close()
})

test('a repeating failure stops the user, can be copied and reaches the operators', async () => {
  const page = await world.open()
  await signIn(page, accounts.pupil)
  world.expectTrouble(/第 42 题没有答案/)
  const fail = () =>
    page.evaluate(() => {
      void Promise.reject(new Error('第 42 题没有答案'))
    })
  await fail()
  await page.getByText('⚠️ 第 42 题没有答案').waitFor()
  await page.evaluate(() => {
    const image = document.body.appendChild(new Image())
    image.src = './missing.png'
  })
  await page.getByText('⚠️ 资源加载失败 <img>').waitFor()
  await fail()
  await fail()
  const modal = page.getByRole('alertdialog')
  await modal.getByText('连续出现了 3 次').waitFor()
  await expect.poll(received).toMatchObject([{ category: 'bug', content: expect.stringContaining('第 42 题') }])

  await page.evaluate(() => {
    document.addEventListener('copy', () => {
      document.title = String(getSelection())
    })
  })
  await modal.getByText(/^指纹/).first().click({ clickCount: 3 })
  await page.keyboard.press('Control+C')
  expect(await page.title()).toMatch(/指纹 [\da-f]{12}/)

  await modal.getByText('退出并上报').click()
  await page.locator('input[name="account"]').waitFor()
  expect(await received()).toHaveLength(2)
  await page.close()
})

testOfBuild('a window left over from an older build reloads by itself, once a minute', async () => {
  const page = await world.open()
  await page.clock.install()
  await page.route(/assets\/\w+Page-[^/]+\.js$/, (route) => route.fulfill({ status: 404 }))
  // The sign-in page fetches the pupil's home when idle, and may have it by now.
  await page.reload()
  const stale = page.getByText('应用已更新，需要重新载入')
  const reloaded = page.waitForEvent('load')
  await signIn(page, accounts.pupil)
  await reloaded
  await signIn(page, accounts.pupil)
  await stale.waitFor()
  await page.clock.runFor(800)
  expect(await stale.count()).toBe(1)
  await page.unroute(/assets/)
  await page.getByRole('button', { name: '重新载入' }).click()
  await page.locator('input[name="account"]').waitFor()
  await page.close()
})

test('a refused version leads to the update, credits that ran out to the recharge', async () => {
  const page = await world.open()
  await signIn(page, accounts.parent)
  await fault('credits', '/credits/feedback-policy')
  await goTo(page, '#/feedback-issue')
  await page.getByRole('alertdialog', { name: '积分不足' }).getByText('去充值').click()
  await page.waitForFunction(() => location.hash === '#/parent/credits')
  // The address changes before the page does; only a page that was left asks again.
  await page.getByLabel(/反馈内容/).waitFor({ state: 'detached' })
  await fault('force-update', '/credits/feedback-policy')
  await goTo(page, '#/feedback-issue')
  await page.getByRole('heading', { name: '版本更新' }).waitFor()
  expect(await page.getByRole('navigation').count()).toBe(0)
  await page.close()
})

/** A photograph as large as a file can make it. */
function bitmap(width: number, height: number): Buffer {
  const file = Buffer.alloc(54 + width * height * 3)
  file.write('BM')
  file.writeUInt32LE(file.length, 2)
  file.writeUInt32LE(54, 10)
  file.writeUInt32LE(40, 14)
  file.writeInt32LE(width, 18)
  file.writeInt32LE(height, 22)
  file.writeUInt16LE(1, 26)
  file.writeUInt16LE(24, 28)
  for (let index = 54; index < file.length; index++) file[index] = (index * 7919) % 251
  return file
}

test('a problem is reported with a picture, compressed and cropped in the browser', async () => {
  const page = await world.open()
  await signIn(page, accounts.parent)
  await goTo(page, '#/feedback-issue')
  const photograph = { name: 'photo.bmp', mimeType: 'image/bmp', buffer: bitmap(1600, 1200) }
  await page.locator('input[type="file"]').setInputFiles(photograph)
  const thumbnail = page.getByAltText('附件 1')
  const size = () => thumbnail.evaluate((image: HTMLImageElement) => [image.naturalWidth, image.naturalHeight])
  await thumbnail.waitFor()
  expect(await size()).toEqual([1280, 960])

  await page.getByText('裁', { exact: true }).click()
  // Hovering waits until the dialog has come to rest.
  await page.getByLabel('右下角').hover()
  const corner = (await page.getByLabel('右下角').boundingBox())!
  const opposite = (await page.getByLabel('左上角').boundingBox())!
  await page.mouse.down()
  await page.mouse.move((corner.x + opposite.x) / 2, (corner.y + opposite.y) / 2, { steps: 4 })
  await page.mouse.up()
  await page.getByRole('button', { name: '确定' }).click()
  await expect.poll(async () => (await size())[0]).toBeLessThan(700)

  await page.getByLabel(/反馈内容/).fill('图里的按钮点不动')
  await page.getByRole('button', { name: '提交反馈' }).click()
  await page.getByRole('button', { name: '确认提交' }).click()
  await page.getByText('(本次提交已扣除 5 积分)').waitFor()
  const [report] = await received()
  expect(report).toMatchObject({ category: 'bug', content: '图里的按钮点不动' })
  const [image] = report!.images!
  expect(image!.mimeType).toBe('image/jpeg')
  expect(Buffer.from(image!.data, 'base64').length).toBeLessThanOrEqual(153_600)
  await page.close()
})
