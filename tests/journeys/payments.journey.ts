/*
 * Drives an operator's pages and a parent's pages side by side in one world, so that what one side
 * saves or asks for has to turn up on the other. An order or a withdrawal starts on the parent's
 * page, is dealt with on the operator's, and is looked for again on the parent's. The last test
 * follows a merchant key through saving, a provoked failure and the browser's storage.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { goTo, startWorld } from './support.ts'

const world = await startWorld()

/**
 * Where several buttons bear the name, the one latest in the document is pressed. `exact` has no
 * effect when the name is a regular expression.
 */
const press = (place: Page | Locator, name: string | RegExp) =>
  place.getByRole('button', { name, exact: true }).last().click()
const rowWith = (page: Page, hasText: string) => page.getByRole('main').getByRole('listitem').filter({ hasText })

/** Pages read anew when they are opened. */
async function reopen(page: Page, hash: string): Promise<void> {
  // Callers are already at `hash`, so another page is opened in between; its picture proves that
  // the first page was really left.
  await goTo(page, '#/parent/promo')
  await page.getByRole('img', { name: '分享二维码' }).waitFor()
  await goTo(page, hash)
}

test('a changed package and campaign reach the parent, whose order is credited by hand and partly refunded', async () => {
  const operator = await world.openAs('operator', '#/admin/promo-config')
  await operator.getByLabel('额外比例').fill('0.5')
  await press(operator, '保存配置')
  await operator.getByText('优惠活动配置已保存').waitFor()
  await goTo(operator, '#/admin/payment')
  await operator.getByLabel('标签').nth(2).fill('寒假包')
  await operator.getByLabel('价格(元)').nth(2).fill('88')
  await press(operator, '保存配置')
  await operator.getByText('支付配置已保存').waitFor()

  const parent = await world.openAs('parent', '#/parent/credits')
  await press(parent, /寒假包.*含套餐赠送 50.*\+525/)
  await press(parent, '微信')
  await press(parent, '立即购买 · ¥88.00')
  // The order number is what finds the same order in the operator's list and in the parent's.
  const orderNo = await parent.getByRole('dialog', { name: '扫码支付' }).locator('code').innerText()

  const order = rowWith(operator, orderNo)
  // The operator's page was opened before this order existed.
  await press(operator, '刷新')
  await press(order, '确认入账')
  await press(operator.getByRole('dialog').filter({ hasText: orderNo }), '确认')
  await order.getByText('人工确认').waitFor()
  await press(parent.getByRole('dialog', { name: '支付成功' }), '完成')

  await press(order, '退款')
  await order.getByLabel('退款金额').fill('30')
  await press(order, '确认退款')
  // Two clicks must refund once: ¥88.00 less one ¥30.00 leaves the ¥58.00 looked for below, while
  // a second refund would leave ¥28.00.
  await operator.getByRole('dialog').getByRole('button', { name: '确认', exact: true }).dblclick()
  await order.getByText('已退 ¥30.00').waitFor()
  await press(order, '退款')
  await order.getByText('订单金额 ¥88.00,已退 ¥30.00,可退余额 ¥58.00').waitFor()
  await reopen(parent, '#/parent/credits')
  await rowWith(parent, orderNo)
    .getByText(/已退.*30/)
    .waitFor()
})

test('a parent applies as partner, is approved, asks for a withdrawal and is paid', async () => {
  const parent = await world.openAs('parent', '#/parent/partner')
  await parent.getByLabel('真实姓名').fill('林青')
  await parent.getByLabel('手机号').fill('13800000001')
  await parent.getByLabel('收款账号').fill('13800000001')
  await press(parent, /合伙人推广合作协议/)
  await press(parent, /已阅读并同意/)
  await press(parent, '提交申请')
  await parent.getByText('佣金自审核通过后的订单开始计算').waitFor()

  const operator = await world.openAs('operator', '#/admin/partner')
  await press(rowWith(operator, '林青'), '通过')
  await operator.getByText('已通过 2 位').waitFor()
  // Commission counts from approval onwards, so this purchase has to come after the wait above.
  await world.control('POST /payments/purchases', { tenantId: 't-invited-zhou', packageId: 'p300' })

  await reopen(parent, '#/parent/partner')
  await press(parent, '全部')
  await press(parent, '提交提现申请')
  await rowWith(parent, '待审核').getByText('¥45.00').waitFor()

  await operator.getByRole('tab', { name: '提现审核' }).click()
  await press(rowWith(operator, '林青'), '通过')
  // Once approved, the request leaves this list and is found again under its new state.
  await rowWith(operator, '林青').waitFor({ state: 'detached' })
  await operator.getByLabel('状态').selectOption('approved')
  await press(rowWith(operator, '林青'), '登记打款')
  await operator.getByLabel('打款凭证号').fill('P-0451')
  await press(operator, '确认已打款')
  await operator.getByText('林青 ¥45.00 已登记打款').waitFor()
  await reopen(parent, '#/parent/partner')
  await rowWith(parent, '已打款').getByText('P-0451').waitFor()
})

test('a merchant key is not shown again, and no incident report holds it', async () => {
  const page = await world.openAs('operator', '#/admin/payment')
  const wechat = page.getByRole('region', { name: '微信支付' })
  await wechat.getByLabel('真实 API').check()
  const [privateKey, apiV3Key] = [wechat.getByLabel('商户 API 证书私钥'), wechat.getByLabel('APIv3 密钥')]
  await privateKey.fill('S3CR3T')
  await press(page, '保存配置')
  await expect.poll(() => privateKey.inputValue()).toBe('__UNCHANGED__')

  // This key is typed but not saved, so the secret still stands in the page when the fault comes.
  await apiV3Key.fill('S3CR3T')
  await apiV3Key.click()
  world.expectTrouble(/a trial fault/)
  // Listening starts before the fault, or the request could be missed. A request without a body
  // gives undefined here and does not match.
  const report = page.waitForRequest((request) => request.postData()?.includes('a trial fault') === true)
  // A failure is reported when it comes for the third time.
  await page.evaluate(() => {
    for (const _ of [1, 2, 3]) void Promise.reject(new Error('a trial fault'))
  })
  expect((await report).postData()).not.toContain('S3CR3T')
  expect(await page.evaluate(() => JSON.stringify([localStorage, sessionStorage]))).not.toContain('S3CR3T')
})
