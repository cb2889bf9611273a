// @vitest-environment jsdom
import { act, fireEvent, screen, within } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { answer, answerLater, flush, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { type CreditsAccount, creditsApi } from '#service/api/creditsApi.ts'
import * as payments from '#service/api/paymentsApi.ts'
import { userSettingsApi } from '#service/api/userSettingsApi.ts'
import { CONNECTION_RESTORED_EVENT } from '#service/identity.ts'
import { anOrder } from '../payment/order.fixture.ts'
import { CreditsView } from './CreditsView.tsx'
import { balanceEstimate } from './purchase.ts'

afterEach(() => void vi.useRealTimers())

const CONFIG: payments.PaymentConfig = {
  enabled: true,
  autoCredit: true,
  creditsPerYuan: 10,
  channels: [
    { id: 'bank', name: '网银', enabled: true },
    { id: 'alipay', name: '支付宝', enabled: true },
  ],
  packages: [
    { id: 'gone', credits: 900, priceYuan: 90, recommended: true, enabled: false },
    { id: 'small', credits: 100, priceYuan: 10 },
  ],
}

/** All that may fail in silence does. */
async function open(
  config: Partial<payments.PaymentConfig> = {},
  orders: payments.PaymentOrder[] = [],
  account: () => CreditsAccount = () => ({ balance: 150, perQuestionAvg: 2 }),
) {
  for (const name of ['ledger', 'pricing', 'ledgerDisplay', 'checkInStatus'] as const)
    answer(creditsApi, name, () => refuse('繁忙'))
  answer(userSettingsApi, 'getCreditsShowTokenStats', () => refuse('繁忙'))
  answer(creditsApi, 'account', account)
  answer(payments, 'getPaymentConfig', { ...CONFIG, ...config })
  const lists = answer(payments, 'listMyPaymentOrders', { items: orders })
  await renderPage(<CreditsView />, { as: 'parent' })
  return lists
}

const button = (name: string | RegExp, orderNo?: string) =>
  (orderNo ? within(screen.getByText(orderNo).closest('li')!) : screen).getByRole<HTMLButtonElement>('button', { name })
const press = async (name: string | RegExp, orderNo?: string) => {
  fireEvent.click(button(name, orderNo))
  await flush()
}
const pass = (ms: number) => act(async () => void vi.advanceTimersByTime(ms))

test.each([
  [150, 2, '余额偏低', '约可做 75 道题'],
  [200, 2, '余额充足', '约可做 100 道题'],
  [0, 2, '余额偏低', '约可做 0 道题'],
  [-3, undefined, '余额不足', '余额已透支'],
  [50, 0, undefined, '暂无消耗记录'],
])('a balance of %d at %s a question', (balance, perQuestionAvg, label, text) => {
  const estimate = balanceEstimate({ balance, perQuestionAvg })
  expect([estimate.chip?.label, estimate.text]).toEqual([label, expect.stringContaining(text)])
})

test('the retry after an outage brings the prices too', async () => {
  await open({}, [], () => refuse('繁忙'))
  answer(creditsApi, 'account', { balance: 150 })
  answer(creditsApi, 'pricing', { inputPricePerMillion: 2 })
  await press('重试')
  expect(document.body.textContent).toContain('输入 ¥2 / 百万')
})

test('a ledger that could not be read is no empty one', async () => {
  await open()
  expect(screen.queryByText(/暂无流水|近 0 笔消耗/)).toBeNull()
  answer(creditsApi, 'ledger', { items: [] })
  await press('重试')
  screen.getByText(/暂无流水/)
})

test("nobody reads that credits can't be bought while the packages are on their way", async () => {
  const config = answerLater(payments, 'getPaymentConfig')
  answer(creditsApi, 'account', { balance: 150 })
  for (const name of ['ledger', 'pricing', 'ledgerDisplay', 'checkInStatus'] as const)
    answer(creditsApi, name, () => refuse('繁忙'))
  answer(userSettingsApi, 'getCreditsShowTokenStats', { enabled: true })
  answer(payments, 'listMyPaymentOrders', { items: [] })
  await renderPage(<CreditsView />, { as: 'parent' })
  expect(screen.queryByText(/在线购买未开放/)).toBeNull()
  await config.reply(CONFIG)
  button('去购买积分')
})

test('the balance waits for the rest only for a moment, and nothing is said of what is unknown', async () => {
  vi.useFakeTimers()
  answer(creditsApi, 'account', { balance: 150 })
  for (const name of ['ledger', 'pricing', 'ledgerDisplay', 'checkInStatus'] as const) answerLater(creditsApi, name)
  for (const name of ['getPaymentConfig', 'listMyPaymentOrders'] as const) answerLater(payments, name)
  answer(userSettingsApi, 'getCreditsShowTokenStats', { enabled: true })
  await renderPage(<CreditsView />, { as: 'parent' })
  expect(screen.queryByText('150')).toBeNull()
  await pass(2000)
  screen.getByText('150')
  expect(screen.queryByText(/在线购买未开放|笔消耗|暂无流水/)).toBeNull()
})

test('whoever is paying goes on when the connection comes back and what had failed is asked for again', async () => {
  await open()
  answer(payments, 'createPaymentOrder', anOrder())
  await press(/立即购买/)
  answerLater(creditsApi, 'checkInStatus')
  act(() => void window.dispatchEvent(new Event(CONNECTION_RESTORED_EVENT)))
  screen.getByRole('dialog')
})

test('only what is shown is ordered, and only once', async () => {
  const orders = answerLater(payments, 'createPaymentOrder')
  await open()
  await press('立即购买 · ¥10.00')
  await press('下单中…')
  expect(orders.calls).toEqual([[{ packageId: 'small', channel: 'alipay', clientType: 'pc', payCaps: ['embed'] }]])
  await orders.refuse('渠道繁忙')
  screen.getByText('下单失败:渠道繁忙')
})

test.each([{ channels: [CONFIG.channels[0]] }, { packages: [CONFIG.packages[0]] }])(
  'nothing shown, nothing bought: %#',
  async (config) => {
    await open(config)
    expect(button(/立即购买/).disabled).toBe(true)
  },
)

test.each([
  [{}, '支付成功后积分自动到账'],
  [{ autoCredit: false }, '支付成功后需运营确认,入账后积分到账'],
  [{ channels: [{ ...CONFIG.channels[1], byCode: true }] }, '支付成功后需运营确认,入账后积分到账'],
])('the buy button promises only what holds: %j', async (config, promise) => {
  await open(config)
  screen.getByText(promise, { exact: false })
})

test('a promotion ends by itself', async () => {
  vi.useFakeTimers()
  await open({ promotion: { limitedActive: true, extraPct: 0.15, endAt: new Date(Date.now() + 2000).toISOString() } })
  screen.getByText(/本单到账 115 积分\(套餐 100 \+ 限时赠送 15\)/)
  await pass(1000)
  screen.getByText('剩 00:00:01')
  await pass(1000)
  expect(screen.queryAllByText(/限时|115/)).toEqual([])
})

test('pending orders come first, each is freed only by its own action, and each notice has its three seconds', async () => {
  vi.useFakeTimers()
  const cancels = answerLater(payments, 'cancelPaymentOrder')
  await open({}, [anOrder({ orderNo: 'A0', status: 'credited' }), anOrder(), anOrder({ orderNo: 'A2' })])
  expect(screen.getAllByText(/^A\d$/).map((line) => line.textContent)).toEqual(['A1', 'A2', 'A0'])
  await press('取消订单', 'A1')
  await press('取消订单', 'A2')
  await cancels.call(1).reply()
  expect([button('取消订单', 'A1').disabled, button('取消订单', 'A2').disabled]).toEqual([true, false])
  await pass(2900)
  await cancels.refuse('渠道繁忙')
  await press('取消订单', 'A2')
  await pass(2900)
  screen.getByText('取消失败:渠道繁忙')
  await pass(100)
  expect(screen.queryByRole('alert')).toBeNull()
})

test.each([
  [{ amountYuan: 7, credits: 70 }, '该档位已调整,请在「购买积分」中重新选择套餐', 0],
  [{ channel: 'bank' }, '该支付渠道当前不可用,请重新选择渠道', 0],
  [{}, '该订单状态已更新,请查看最新状态', 1],
])('going on with %j places no second order', async (fields, notice, cancelCount) => {
  const cancels = answer(payments, 'cancelPaymentOrder', () => refuse('已支付'))
  const lists = await open({}, [anOrder(fields)])
  await press('继续支付')
  screen.getByText(notice)
  expect([cancels.calls.length, lists.calls.length]).toEqual([cancelCount, 1 + cancelCount])
})

test('going on cancels first, then orders the package with the same credits', async () => {
  const cancels = answerLater(payments, 'cancelPaymentOrder')
  const orders = answer(payments, 'createPaymentOrder', anOrder({ orderNo: 'B1' }))
  const lists = await open({}, [anOrder({ amountYuan: 30 })])
  await press('继续支付')
  expect(orders.calls).toEqual([])
  await cancels.reply()
  expect(orders.calls).toMatchObject([[{ packageId: 'small' }]])
  within(screen.getByRole('dialog')).getByText('B1')
  expect(lists.calls).toHaveLength(2)
})

test('what was paid by collection code is told from the list, also of an order that has ended meanwhile', async () => {
  const scanned = (orderNo: string, more: Partial<payments.PaymentOrder>) =>
    anOrder({ orderNo, tradeType: 'qrcode', ...more })
  const queries = answerLater(payments, 'getPaymentOrder')
  const lists = await open({}, [
    scanned('A1', {}),
    scanned('A2', { status: 'closed' }),
    scanned('A3', { status: 'expired' }),
    scanned('A4', { status: 'closed', refundStatus: 'refunded' }),
    scanned('A5', { status: 'paid' }),
    anOrder({ orderNo: 'A6' }),
  ])
  const offered = screen.getAllByRole('button', { name: '我已支付' }).map((each) => each.closest('li')!.textContent)
  expect(offered.map((text) => /A\d/.exec(text!)![0])).toEqual(['A1', 'A2', 'A3'])

  // Of an order that has ended one click says nothing.
  await press('我已支付', 'A2')
  await press('没有付款')
  expect(queries.calls).toEqual([])
  await press('我已支付', 'A2')
  await press('确实付过')
  expect(queries.calls).toEqual([['A2', { manual: true }]])
  await queries.reply(scanned('A2', { status: 'paid' }))
  screen.getByText('支付已确认,等待运营入账')
  expect(lists.calls).toHaveLength(2)
  await press('我已支付', 'A3')
  await press('确实付过')
  await queries.call(1).refuse('渠道繁忙')
  screen.getByText('查询失败:渠道繁忙。请稍后重试,或联系客服并提供订单号 A3')
})
