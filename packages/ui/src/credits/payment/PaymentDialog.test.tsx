// @vitest-environment jsdom
import { act, fireEvent, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { answer, answerLater, button, flush, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import * as payments from '#service/api/paymentsApi.ts'
import * as identity from '#service/identity.ts'
import { anOrder } from './order.fixture.ts'
import { PaymentDialog } from './PaymentDialog.tsx'

beforeEach(() => void vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date'] }))
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

const pass = (ms: number) => act(async () => void vi.advanceTimersByTime(ms))
const press = async (name: string) => {
  fireEvent.click(button(name))
  await flush()
}

async function open(fields: Partial<payments.PaymentOrder> = {}) {
  const [onSettled, onClose] = [vi.fn(), vi.fn()]
  const dialog = (
    <PaymentDialog order={anOrder(fields)} channelName="支付宝" autoCredit onSettled={onSettled} onClose={onClose} />
  )
  return { ...(await renderPage(dialog, { as: 'parent' })), onSettled, onClose }
}

test('late answers never take a credited order back, and nothing is asked any more', async () => {
  const checks = answerLater(payments, 'getPaymentOrder')
  const { onSettled } = await open()
  await pass(3000)
  await press('我已支付')
  fireEvent.focus(window)
  fireEvent.focus(window)
  await checks.call(3).reply(anOrder({ status: 'credited' }))
  for (const status of ['pending', 'pending', 'paid'] as const) await checks.reply(anOrder({ status }))
  screen.getByText('积分已到账,可继续学习')
  expect(screen.queryByText(/正在等待支付|尚未查到/)).toBeNull()
  expect(onSettled.mock.calls).toEqual([['credited']])
  await pass(9000)
  fireEvent.focus(window)
  expect(checks.calls.map(([, options]) => options?.manual)).toEqual([false, true, true, true])
})

test('a refused cancel leaves the order; after a successful one a late "pending" changes nothing', async () => {
  const checks = answerLater(payments, 'getPaymentOrder')
  const cancels = answerLater(payments, 'cancelPaymentOrder')
  const { onSettled } = await open()
  await pass(3000)
  await press('取消订单')
  await cancels.refuse('渠道繁忙')
  screen.getByText('取消失败:渠道繁忙')
  await press('取消订单')
  await cancels.reply()
  await checks.reply(anOrder())
  screen.getByRole('dialog', { name: '订单已关闭' })
  expect(onSettled.mock.calls).toEqual([['closed']])
})

test('every way of coming back checks silently; only the manual check speaks', async () => {
  const shell = vi.spyOn(identity.desktopWindowBridge, 'onWindowFocusChange')
  const throttling = vi.spyOn(identity.desktopWindowBridge, 'setBackgroundThrottling')
  const checks = answer(payments, 'getPaymentOrder', () => refuse('渠道繁忙'))
  const { unmount } = await open()
  fireEvent(document, new Event('visibilitychange'))
  fireEvent.focus(window)
  fireEvent(window, new Event('pageshow'))
  for (const isFocused of [false, true]) shell.mock.lastCall?.[0](isFocused)
  vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden')
  fireEvent.focus(window)
  await flush()
  expect(checks.calls).toHaveLength(4)
  expect(screen.queryByRole('alert')).toBeNull()
  await press('我已支付')
  screen.getByText('查询失败:渠道繁忙。请稍后重试,或联系客服并提供订单号 A1')
  answer(payments, 'getPaymentOrder', anOrder())
  await press('我已支付')
  screen.getByText(/^尚未查到支付结果/)
  unmount()
  expect(throttling.mock.calls).toEqual([[false], [true]])
})

test('an order whose time is up waits for the backend, and a click beside it closes only a paid one', async () => {
  answer(payments, 'getPaymentOrder', anOrder({ status: 'paid' }))
  const { onClose } = await open({
    tradeType: 'qrcode',
    payUrl: '/payee.png',
    expireAt: new Date(Date.now() + 2000).toISOString(),
  })
  const clickBeside = () => fireEvent.click(screen.getByRole('dialog').parentElement!)
  screen.getByRole('img', { name: '支付宝收款码' })
  screen.getByRole('img', { name: '支付二维码' })
  await pass(2000)
  expect(screen.getAllByText('订单已超时')).toHaveLength(2)
  clickBeside()
  expect(onClose).not.toHaveBeenCalled()
  await pass(1000)
  clickBeside()
  expect(onClose).toHaveBeenCalledOnce()
})

test('coming back is no word of having paid by collection code; the button gives it, and an operator credits', async () => {
  const checks = answer(payments, 'getPaymentOrder', (_, options) =>
    anOrder({ status: options?.manual ? 'paid' : 'pending' }),
  )
  await open({ tradeType: 'qrcode', payUrl: '/payee.png', codeUrl: undefined })
  fireEvent.focus(window)
  await flush()
  expect(checks.calls).toHaveLength(1)
  await press('我已支付')
  screen.getByText('当前为审核模式,入账后积分到账')
})

test.each(['expired', 'closed'] as const)(
  'a payment by collection code can still be told of an order %s meanwhile',
  async (status) => {
    answer(payments, 'getPaymentOrder', anOrder({ status }))
    const { onSettled } = await open({ tradeType: 'qrcode', payUrl: '/payee.png', codeUrl: undefined })
    await pass(3000)
    expect(screen.queryByText(/本次未产生扣款/)).toBeNull()
    await press('我已支付')
    screen.getByText(/^尚未查到支付结果/)
    answer(payments, 'getPaymentOrder', anOrder({ status: 'paid' }))
    await press('我已支付')
    screen.getByText('当前为审核模式,入账后积分到账')
    expect(onSettled.mock.calls).toEqual([[status]])
  },
)

test('who cancels an order by collection code is not asked about a payment', async () => {
  answer(payments, 'getPaymentOrder', anOrder())
  answer(payments, 'cancelPaymentOrder', undefined)
  await open({ tradeType: 'qrcode', payUrl: '/payee.png', codeUrl: undefined })
  await press('取消订单')
  screen.getByText('本次未产生扣款,可关闭本窗口重新下单')
  expect(screen.queryByText('我已支付')).toBeNull()
})

test('a plain page opens in a window that has no way back to ours', async () => {
  const opened = vi.spyOn(window, 'open').mockReturnValue(null)
  await open({ tradeType: 'page', codeUrl: undefined, payUrl: 'https://pay.example/' })
  await press('打开支付宝支付页')
  expect(opened.mock.calls).toEqual([['https://pay.example/', '_blank', 'noopener,noreferrer']])
})

test.each([
  [{ resultStatus: '9000' }, '支付完成,正在确认到账…', 1],
  [{ resultStatus: '6004' }, '支付结果确认中,请稍候…', 1],
  [{ resultStatus: '6001' }, '你已取消支付,可重新发起', 0],
  [{ resultStatus: '4000', memo: '系统繁忙' }, '支付未完成(4000):系统繁忙', 0],
  [{}, '支付未完成', 0],
  [new Error(), '未能打开支付宝。当前订单没有可用的网页支付入口,请关闭后重新下单', 0],
])('the app answers %j', async (outcome, text, checkCount) => {
  const payV2 = vi.fn().mockImplementation(async () => (outcome instanceof Error ? Promise.reject(outcome) : outcome))
  vi.spyOn(identity, 'alipayPlugin').mockReturnValue({ payV2 })
  const checks = answer(payments, 'getPaymentOrder', anOrder())
  await open({ tradeType: 'app', orderStr: 'signed', codeUrl: undefined })
  screen.getByText(text)
  expect(payV2.mock.calls).toEqual([[{ orderStr: 'signed' }]])
  expect(checks.calls).toHaveLength(checkCount)
})
