/*
 * Plays parent and operator in two windows over orders paid by collection code, from the purchase
 * to the credit or the refund. The order number, read from the payment dialog, ties the two sides
 * together: both find their row by it. The first test must save a collection code before a parent
 * can be shown one, and the second relies on that setting, since they share a world. Balances are
 * compared with the one read at the start.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { goTo, press, startWorld } from './support.ts'

const world = await startWorld()

/**
 * The picture is carried in the address itself, so showing it needs no network. The encoding keeps
 * characters such as < and # from breaking the address.
 */
const CODE = `data:image/svg+xml,${encodeURIComponent('<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 9 9"><path d="M1 1h3v3H1zM5 5h3v3H5z"/></svg>')}`

const balanceOn = async (page: Page) =>
  Number.parseFloat(await page.locator('.stat', { hasText: '当前余额' }).locator('b').innerText())
/**
 * Limited to the main area, so that a list item elsewhere with the same number isn't taken for the
 * row.
 */
const rowOf = (page: Page, orderNo: string) => page.getByRole('main').getByRole('listitem').filter({ hasText: orderNo })
const confirm = (page: Page) => press(page.getByRole('dialog'), '确认')

test("what a parent paid by collection code waits for an operator beyond the order's time, and is credited or given back", async () => {
  const operator = await world.openAs('operator', '#/admin/payment')
  await operator
    .getByLabel(/^收款码图片地址/)
    .first()
    .fill(CODE)
  await press(operator, '保存配置')
  await operator.getByText('支付配置已保存').waitFor()

  const parent = await world.openAs('parent', '#/parent/credits')
  const before = await balanceOn(parent)
  const payFor = async (pack: RegExp) => {
    await press(parent, pack)
    await press(parent, '支付宝')
    await press(parent, /^立即购买/)
    await parent.getByRole('img', { name: '支付宝收款码' }).waitFor()
    const orderNo = await parent.getByRole('dialog', { name: '扫码支付' }).locator('code').innerText()
    // Moves the end of the order into the past, so that the page reports it as expired without a
    // real wait.
    await world.control(`PUT /payments/orders/${orderNo}`, { expireAt: '2020-01-01T00:00:00.000Z' })
    await parent.getByRole('dialog', { name: '订单已过期' }).waitFor()
    await press(parent.getByRole('dialog'), '我已支付')
    await parent.getByText('当前为审核模式,入账后积分到账').waitFor()
    await press(parent, '完成')
    return orderNo
  }
  // The second payment starts after the first is finished, because both go through the same
  // window.
  const [credited, returned] = [await payFor(/常用包/), await payFor(/体验包/)]

  // The operator's list was loaded before these orders existed.
  await press(operator, '刷新')
  // With the fifth that the campaign adds.
  await rowOf(operator, credited).getByText('支付宝 · ¥50.00 / 600 积分').waitFor()
  await press(rowOf(operator, credited), '审核入账')
  await operator.getByRole('dialog').getByText('¥50.00 / 600 积分').waitFor()
  await confirm(operator)
  await operator.getByText(`已入账(未与渠道核对:`).waitFor()

  const toReturn = rowOf(operator, returned)
  // The unpaid order is closed first, and the refund is then made from the closed one.
  await press(toReturn, '关闭')
  await toReturn.getByText('已关闭').waitFor()
  await press(toReturn, '退款')
  await press(toReturn, '确认退款')
  await confirm(operator)
  await toReturn.getByText('已退 ¥10.00').waitFor()
  // A refunded order offers no further step, so it can't be credited or refunded again.
  expect(await toReturn.getByRole('button').count()).toBe(0)

  // Going away and back makes the page show its balance and orders anew.
  await goTo(parent, '#/parent/promo')
  await goTo(parent, '#/parent/credits')
  // 500 and a fifth of it, 100, make 600. The refunded pack must add nothing.
  expect(await balanceOn(parent)).toBeCloseTo(before + 600)
  await rowOf(parent, credited).getByText('已入账').waitFor()
  await rowOf(parent, returned).getByText('已退款').waitFor()
})

test('who paid and closed the window says so from the list, and is credited once', async () => {
  const parent = await world.openAs('parent', '#/parent/credits')
  const before = await balanceOn(parent)
  const leaveDialog = async () => {
    await parent.getByRole('img', { name: '支付宝收款码' }).waitFor()
    // The number has to be read while the dialog is open, for it is how the row is found later.
    const orderNo = await parent.getByRole('dialog', { name: '扫码支付' }).locator('code').innerText()
    await press(parent.getByRole('dialog'), '关闭')
    return orderNo
  }
  await press(parent, /常用包/)
  await press(parent, '支付宝')
  await press(parent, /^立即购买/)
  const paid = await leaveDialog()
  // Which closes the order that she has paid.
  await press(rowOf(parent, paid), '继续支付')
  const other = await leaveDialog()
  await rowOf(parent, paid).getByText('已关闭').waitFor()
  // The closed order can still be reported as paid, but the page asks once more before it believes
  // it.
  await press(rowOf(parent, paid), '我已支付')
  await press(parent.getByRole('dialog'), '确实付过')
  await parent.getByText('支付已确认,等待运营入账').waitFor()
  await rowOf(parent, paid).getByText('已支付·待入账').waitFor()
  await press(rowOf(parent, other), '取消订单')
  await rowOf(parent, other).getByText('已关闭').waitFor()

  const operator = await world.openAs('operator', '#/admin/payment')
  await press(rowOf(operator, paid), '审核入账')
  await confirm(operator)
  await operator.getByText(`已入账(未与渠道核对:`).waitFor()
  await goTo(parent, '#/parent/promo')
  await goTo(parent, '#/parent/credits')
  await rowOf(parent, paid).getByText('已入账').waitFor()
  // With no button left in the row the payment can't be reported a second time, and the balance
  // has grown by one pack.
  expect(await rowOf(parent, paid).getByRole('button').count()).toBe(0)
  expect(await balanceOn(parent)).toBeCloseTo(before + 600)
})
