/*
 * Follows a parent's money: checking in, buying credits by a scanned code or in the embedded
 * payment page, and earning commission as a partner. Codes are checked by scan, which photographs
 * them on the screen and decodes the picture, so an image that merely exists is not enough.
 * Payments, expiry and approval are brought about from outside through the address in the code or
 * through world.control, and the page then has to notice them.
 */
import jsQR from 'jsqr'
import type { Locator, Page, Route } from 'playwright-core'
import { expect, test } from 'vitest'
import { goTo, startWorld } from './support.ts'

const world = await startWorld()

/** Reads a code from a picture of the screen, as a camera would. */
async function scan(code: Locator): Promise<string | undefined> {
  // The picture is decoded inside the browser, which has an image decoder and a canvas, and only
  // raw pixels come back. Animations are switched off so that the code is not caught half faded
  // in.
  const png = (await code.screenshot({ animations: 'disabled' })).toString('base64')
  const { pixels, width, height } = await code.page().evaluate(async (data) => {
    const picture = Object.assign(new Image(), { src: `data:image/png;base64,${data}` })
    await picture.decode()
    const { width, height } = picture
    const canvas = new OffscreenCanvas(width, height).getContext('2d')!
    canvas.drawImage(picture, 0, 0)
    // Pixels travel as a plain array with four numbers for each, so a code of 200 by 200 gives
    // 160,000 numbers. They are packed again below into the array type that jsQR reads.
    return { pixels: [...canvas.getImageData(0, 0, width, height).data], width, height }
  }, png)
  return jsQR(Uint8ClampedArray.from(pixels), width, height)?.data
}

/**
 * The last match in document order is taken, so of several buttons with the same name the one
 * furthest down the document is pressed.
 */
const press = (place: Page | Locator, name: string | RegExp) => place.getByRole('button', { name }).last().click()
const dialog = (page: Page, name: string) => page.getByRole('dialog', { name })
const balanceOn = async (page: Page) =>
  Number.parseFloat(await page.locator('.stat', { hasText: '当前余额' }).locator('b').innerText())

test('a parent checks in and pays by the drawn code; a late "pending" changes nothing', async () => {
  const page = await world.openAs('parent', '#/parent/credits')
  const before = await balanceOn(page)
  await press(page, '签到领取')
  await page.getByRole('button', { name: '今日已签到' }).waitFor()
  await press(page, /体验包/)
  await press(page, '微信')
  await press(page, '立即购买 · ¥10.00')
  const address = await scan(page.getByRole('img', { name: '支付二维码' }))

  // The answer to the parent's own check is held back until the poll has seen the payment.
  const held = new Promise<Route>((hold) => page.route(/manual=1/, hold, { times: 1 }))
  await press(page, '我已支付')
  const check = await held
  // The server's answer is fetched before the payment is made, which is what makes it a true
  // "pending". Paying first would turn it into a success and the test would show nothing.
  const response = await check.fetch()
  await fetch(address!, { method: 'POST' })
  await dialog(page, '支付成功').getByText('+20 积分', { exact: true }).waitFor()
  // The wait for the end of the request starts together with the answer, so it cannot be missed.
  // Only after it is the success dialog used, which proves that the late answer did not replace
  // it.
  await Promise.all([
    page.waitForEvent('requestfinished', (request) => request.url().includes('manual=1')),
    check.fulfill({ response }),
  ])
  await press(dialog(page, '支付成功'), '完成')

  // The rise of 125 covers the check-in and the pack together: 300 before means 425 now. The
  // balance is compared as a decimal, with room for rounding.
  await expect.poll(() => balanceOn(page)).toBeCloseTo(before + 125)
  await press(page, /^充值 \d+$/)
  await page.getByText(/^\+\d+20 积分$|^\+120 积分$/).waitFor()
})

test('an order is cancelled, one expires, and one is taken up again and paid in the embedded page', async () => {
  // The content policy knows the local service only at its usual port.
  const page = await world.openAs('parent', '#/parent/credits', { bypassCSP: true })
  const paying = dialog(page, '扫码支付')
  // Returns the order number from the dialog, which stays open, so the caller decides how the
  // order ends.
  const buy = async () => {
    await press(page, /立即购买/)
    return paying.locator('code').innerText()
  }
  await buy()
  await press(paying, '取消订单')
  await press(dialog(page, '订单已关闭'), '关闭')

  await world.control(`PUT /payments/orders/${await buy()}`, { status: 'expired' })
  await press(dialog(page, '订单已过期'), '关闭')

  const left = await buy()
  // Closing the dialog is not cancelling: the order stays open and the page offers to go on with
  // it.
  await press(paying, '关闭')
  await press(page, '继续支付')
  await paying.frameLocator('iframe').getByRole('button', { name: '确认付款' }).click()
  await press(dialog(page, '支付成功'), '完成')
  await page.getByRole('listitem').filter({ hasText: left }).getByText('已关闭').waitFor()
})

test('a parent shares the link, becomes a partner and asks for the commission', async () => {
  const page = await world.openAs('parent', '#/parent/promo')
  expect(await scan(page.getByRole('img', { name: '分享二维码' }))).toBe(await page.getByTitle(/ref=/).innerText())

  await goTo(page, '#/parent/partner')
  await page.getByLabel('真实姓名').fill('林青')
  await page.getByLabel('手机号').fill('13800000001')
  await page.getByLabel('收款账号').fill('13800000001')
  await press(page, /合伙人推广合作协议/)
  await press(page, '已阅读并同意')
  await press(page, '提交申请')
  await page.getByText('已邀请 2 位家长。佣金自审核通过后的订单开始计算。').waitFor()

  // Approval must precede the purchase, because the page promises commission on orders made after
  // it.
  await world.control('PUT /partner/t-family', { status: 'approved' })
  await world.control('POST /payments/purchases', { tenantId: 't-invited-zhou', packageId: 'p300' })
  // The page is left and entered again so that it loads the new commission; setting the address it
  // already has would change nothing.
  await goTo(page, '#/parent/promo')
  await goTo(page, '#/parent/partner')
  await page.getByText('邀请充值 ¥300.00 × 15%').waitFor()
  await press(page, '全部')
  await press(page, '提交提现申请')
  // The amount is 15% of ¥300.00, which is ¥45.00, and asking for everything puts the whole of it
  // into one request.
  await page.getByRole('listitem').filter({ hasText: '待审核' }).getByText('¥45.00').waitFor()
  await page.getByText('本周提现次数已用完，请下周再申请。').waitFor()
})
