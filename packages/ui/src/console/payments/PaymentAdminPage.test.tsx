// @vitest-environment jsdom
import { act, screen, within } from '@testing-library/react'
import { expect, onTestFinished, test, vi } from 'vitest'
import { answer, answerLater, loseReply, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { type AdminPaymentOrder, type PaymentsConfig, paymentsAdminApi } from '#service/api/paymentsAdminApi.ts'
import { smsAdminApi } from '#service/api/smsAdminApi.ts'
import { apiTrafficLog } from '#service/trafficLog.ts'
import { PaymentAdminPage } from './PaymentAdminPage.tsx'

/**
 * WeChat is in real mode, so its key fields are on the page, and its private key is absent, so
 * that field starts empty. Alipay is enabled but in mock mode, which spares the tests from filling
 * in the two addresses that real mode demands.
 */
const CONFIG: PaymentsConfig = {
  enabled: true,
  autoCredit: true,
  creditsPerYuan: 10,
  orderExpireMinutes: 15,
  channels: {
    alipay: { enabled: true, mode: 'mock', privateKey: '__UNCHANGED__' },
    wechat: { enabled: true, mode: 'real', apiV3Key: '__UNCHANGED__' },
  },
  packages: [{ id: 'p1', label: '进阶包', priceYuan: 100, credits: 1050, bonus: 50 }],
  promotion: { limitedEnabled: false, extraPct: 0, shareEnabled: true, shareRewardPct: 0.1 },
  secretsFromEnv: { alipay: false, wechat: true },
}

/**
 * The orders pair states with refundable amounts: E is expired and F closed, both with 10 left,
 * yet only F may be refunded; D and G have nothing left.
 */
const ORDERS: AdminPaymentOrder[] = [
  { orderNo: 'A', status: 'credited', amountYuan: 50, refundableYuan: 30 },
  { orderNo: 'B', status: 'pending' },
  { orderNo: 'C', status: 'paid', amountYuan: 10, refundableYuan: 10 },
  { orderNo: 'D', status: 'credited', refundableYuan: 0 },
  { orderNo: 'E', status: 'expired', refundableYuan: 10 },
  { orderNo: 'F', status: 'closed', refundableYuan: 10 },
  { orderNo: 'G', status: 'closed', refundableYuan: 0 },
]

/**
 * The answers must be in place before the page renders, because it reads both at once. A test that
 * needs other orders later calls `answer` again after this; `list` counts the reads made through
 * the first answer.
 */
async function open() {
  answer(paymentsAdminApi, 'config', CONFIG)
  const list = answer(paymentsAdminApi, 'orders', { items: ORDERS })
  return { list, ...(await renderPage(<PaymentAdminPage />, { as: 'operator' })) }
}
/**
 * Text is matched as a whole, so this works as long as the fixture orders have no date, trade
 * number or note: the details line then consists of the order number alone.
 */
const row = (orderNo: string) => within(screen.getByText(orderNo).closest('li')!)

test('a save sends packages whole and secrets as received, never the campaigns; a typed secret is not shown again', async () => {
  const save = answer(paymentsAdminApi, 'setConfig', CONFIG)
  const { user } = await open()
  await user.type(screen.getByLabelText(/^商户 API 证书私钥/), 'pem')
  await user.type(screen.getByLabelText('标签'), '+{Enter}')
  // Enter in the label field must not have sent anything.
  expect(save.calls).toEqual([])
  await user.click(screen.getByText('保存配置'))
  const [[body]] = save.calls
  expect(body.packages).toEqual([{ ...CONFIG.packages[0], label: '进阶包+' }])
  // The typed key travels beside the marker that the other key was received with.
  expect(body.channels).toMatchObject({ ...CONFIG.channels, wechat: { apiV3Key: '__UNCHANGED__', privateKey: 'pem' } })
  // Only top-level keys are examined: the channels belong under `channels`, and neither the
  // campaigns nor the origin of the secrets is sent back.
  expect(Object.keys(body).filter((key) => /promotion|secrets|alipay|wechat/.test(key))).toEqual([])
  // The answer holds no private key for WeChat, and the form takes over the answer, so the field
  // is empty again.
  expect(screen.queryByDisplayValue('pem')).toBeNull()
})

test('a price that is typed while a save runs outlasts its answer, unsaved', async () => {
  // The reply is held back so that typing can happen between the request and its answer.
  const save = answerLater(paymentsAdminApi, 'setConfig')
  const { user } = await open()
  await user.click(screen.getByText('保存配置'))
  await user.type(screen.getByLabelText('价格(元)'), '5')
  await save.reply(CONFIG)
  // Typing 5 behind the stored 100 gives 1005. The query throws when nothing matches, so it is an
  // assertion in itself.
  screen.getByDisplayValue('1005')
  await user.click(screen.getByText('保存配置'))
  expect(save.calls[1]).toMatchObject([{ packages: [{ priceYuan: 1005 }] }])
})

test('a refused save keeps the edits and its notice; reloading drops the edits', async () => {
  // The clock still moves by itself, since the simulated user and the queries wait on timers; the
  // minute below is skipped by hand.
  vi.useFakeTimers({ shouldAdvanceTime: true })
  onTestFinished(() => void vi.useRealTimers())
  answer(paymentsAdminApi, 'setConfig', () => refuse('只读'))
  const { user } = await open()
  await user.click(screen.getByText('删除'))
  await user.click(screen.getByText('保存配置'))
  // Far longer than the three seconds the page passes for its notices, which shows that the
  // refusal does not fade.
  await act(() => vi.advanceTimersByTimeAsync(60_000))
  screen.getByText('保存失败:只读')
  // The only package was deleted, and the refused save has not brought it back.
  expect(screen.queryByLabelText('标签')).toBeNull()
  await user.click(screen.getByText('重新加载'))
  await screen.findByDisplayValue('进阶包')
})

test('each state offers its own buttons, and crediting asks first', async () => {
  const credit = answer(paymentsAdminApi, 'confirm', { orderNo: 'C', balance: 100 })
  const { user } = await open()
  // Collected in the order of ORDERS, so each expected text below belongs to the order at the same
  // position, from A to G.
  const buttons = ORDERS.map(({ orderNo }) => row(orderNo).queryAllByRole('button'))
  expect(buttons.map((some) => some.map((button) => button.textContent).join())).toEqual([
    '退款',
    '确认入账,关闭',
    '审核入账,关闭,退款',
    '',
    '',
    '退款',
    '',
  ])
  // Cancelling comes first, so the single call expected below can only stem from the confirmed
  // round.
  for (const reply of ['取消', '确认']) {
    await user.click(screen.getByText('审核入账'))
    await user.click(within(screen.getByRole('dialog')).getByText(reply))
  }
  expect(credit.calls).toEqual([['C']])
})

test('an order stays busy with its refund while another order is closed; a failed refund keeps its panel', async () => {
  const refund = answerLater(paymentsAdminApi, 'refund')
  const close = answer(paymentsAdminApi, 'close', undefined)
  const { user, list } = await open()
  await user.click(row('A').getByText('退款'))
  // The panel proposes the whole refundable amount, 30 for order A. Once cleared, it is turned
  // down on the page.
  await user.clear(row('A').getByDisplayValue('30'))
  await user.click(screen.getByText('确认退款'))
  screen.getByText('退款金额必须大于 0')
  await user.type(screen.getByLabelText(/^退款金额/), '10')
  await user.click(screen.getByText('确认退款'))
  // This is the button of the dialog: an exact match on its text does not hit the longer one in
  // the panel.
  await user.click(screen.getByText('确认'))

  await user.click(row('B').getByText('关闭'))
  expect(close.calls).toEqual([['B', '管理端关闭']])
  expect(row('A').getByText('退款中…')).toHaveProperty('disabled', true)
  // No reason was typed, so none is sent.
  expect(refund.calls).toEqual([['A', { amountYuan: 10 }]])

  await refund.refuse('渠道拒绝')
  screen.getByText('退款失败:渠道拒绝')
  row('A').getByDisplayValue('10')
  // Three reads: on opening, after B was closed and after A's refund was refused.
  expect(list.calls).toHaveLength(3)
})

test('after a refund without a reply the orders are read anew, its form is closed, and its notice outlives a list that fails too', async () => {
  const refund = answerLater(paymentsAdminApi, 'refund')
  const { user } = await open()
  await user.click(row('A').getByText('退款'))
  await user.click(screen.getByText('确认退款'))
  await user.click(screen.getByText('确认'))
  // Replaced only now, so its calls count just the reads that follow the lost reply, and these
  // fail as well.
  const list = answer(paymentsAdminApi, 'orders', loseReply)
  await refund.lose()
  expect(list.calls).toHaveLength(1)
  screen.getByText(/请先看订单 A 那一行的已退金额/)
  expect(screen.queryByText('确认退款')).toBeNull()
})

test('an order that was credited meanwhile says so, once its closing is refused', async () => {
  answer(paymentsAdminApi, 'close', () => refuse('已入账的订单不能关闭'))
  const { user } = await open()
  // The page still shows B as pending; the next read will find it credited.
  answer(paymentsAdminApi, 'orders', { items: [{ orderNo: 'B', status: 'credited' }] })
  await user.click(row('B').getByText('关闭'))
  screen.getByText('关闭失败:已入账的订单不能关闭')
  row('B').getByText('已入账')
})

test('a refund that ends late leaves the panel of another order open', async () => {
  const refund = answerLater(paymentsAdminApi, 'refund')
  const { user } = await open()
  await user.click(row('A').getByText('退款'))
  await user.click(screen.getByText('确认退款'))
  await user.click(screen.getByText('确认'))
  // Opening C's panel moves the shared draft away from A, whose refund is still running.
  await user.click(row('C').getByText('退款'))
  await refund.reply({ refundAmountYuan: 30 })
  screen.getByText('已退款 ¥30.00(订单 A)')
  row('C').getByText('确认退款')
})

test('neither merchant keys nor the SMS secret enter the traffic log', async () => {
  // Echoing the body sends the keys through the response too, so both directions of the log are
  // covered.
  const echo = vi.spyOn(globalThis, 'fetch').mockImplementation(async (_, init) => new Response(init?.body))
  onTestFinished(() => echo.mockRestore())
  const channel = { enabled: true, mode: 'real', appId: 'app-1', privateKey: 'S3CR3T' } as const
  await paymentsAdminApi.setConfig({ channels: { alipay: channel, wechat: { ...channel, apiV3Key: 'S3CR3T' } } })
  await smsAdminApi.setConfig({ aliyun: { signName: '青禾', accessKeySecret: 'S3CR3T' } } as never)
  // Proves that both requests were logged at all; without it, an empty log would satisfy the next
  // line.
  expect(JSON.stringify(apiTrafficLog)).toMatch(/app-1.*青禾/)
  expect(JSON.stringify(apiTrafficLog)).not.toContain('S3CR3T')
})
