/*
 * Answers a family's payment routes, plays the provider's payment page, and offers control routes
 * that set up state directly. Creating an order stores it through placeOrder, and wayToPay then
 * adds the links and the trade type that the client needs. The payment page finds the order by its
 * payKey alone, while the family's routes match the tenant as well. Orders leave for the family
 * through orderView, which holds back the internal fields. The order functions of the model are
 * shared with the control routes at the end.
 */
import type { PaymentsConfig } from '#api/paymentsAdminApi.ts'
import type * as paymentsApi from '#api/paymentsApi.ts'
import type { PaymentOrder, PaymentOrderRequest } from '#api/paymentsApi.ts'
import { isOneOf } from '#domain/lookup.ts'
import { paymentSettings, promotionRate } from '#model/family/billing.ts'
import {
  creditOrder,
  findOrder,
  type Order,
  ordersOf,
  payOrder,
  placeOrder,
  promisedPetFor,
  reportPaid,
} from '#model/purse/orders.ts'
import { answer, type Bytes, type Call, control, html } from '#server/answer.ts'
import { badRequest } from '#server/errors.ts'

const CHANNELS = ['alipay', 'wechat'] as const
const CHANNEL_NAMES = { alipay: '支付宝', wechat: '微信' }

/**
 * Fields named here are the ones kept from the client; a new internal field on Order is sent out
 * unless it is added to them.
 */
const orderView = ({ tenantId, payKey, wasPaid, paidAt, pet, ...order }: Order): PaymentOrder => order

/**
 * The tenant is part of the match, so another family's order number is treated just like one that
 * doesn't exist.
 */
const ownOrder = ({ person, params }: Call): Order =>
  findOrder(({ orderNo, tenantId }) => orderNo === params.orderNo && tenantId === person.tenantId)

/** The picture of a collection code, where that is how the channel is paid. */
function codeOf(channel: (typeof CHANNELS)[number]): string | undefined {
  // A channel in real mode has no collection code even if a picture is still set. In any other
  // mode the result is undefined when none was set.
  const { mode, qrcodeUrl } = paymentSettings().channels[channel]
  return mode === 'real' ? undefined : qrcodeUrl
}

answer.parent<typeof paymentsApi.getPaymentConfig>('GET /payments/config', ({ person }) => {
  const { enabled, channels, packages, creditsPerYuan, autoCredit, promotion } = paymentSettings()
  const extraPct = promotionRate()
  return {
    enabled,
    channels: CHANNELS.map((id) => ({
      id,
      name: CHANNEL_NAMES[id],
      enabled: channels[id].enabled,
      byCode: Boolean(codeOf(id)),
    })),
    packages,
    creditsPerYuan,
    autoCredit,
    promotion: {
      limitedActive: extraPct > 0,
      extraPct,
      endAt: promotion.endAt,
      firstTopupPet: promisedPetFor(person.tenantId),
    },
  }
})

/** How the order is paid follows from the channel's settings and from what the client can do. */
function wayToPay(
  channel: (typeof CHANNELS)[number],
  payCaps: readonly string[],
  payUrl: string,
): Partial<PaymentOrder> {
  // Both settings are alipay's, and they are used only after the wechat case has returned.
  const { appPay = 'off', embedQr } = paymentSettings().channels.alipay
  const code = codeOf(channel)
  // The order of the cases matters: a collection code wins over everything, then wechat, then the
  // app, and the page is what remains. Alipay in real mode with appPay 'off' and a client that can
  // 'embed' gives 'page' with embedPayUrl set, unless embedQr is false. With appPay on and 'app'
  // among payCaps it gives 'app' instead.
  if (code) return { tradeType: 'qrcode', payUrl: code }
  if (channel === 'wechat') return { tradeType: 'native', codeUrl: payUrl }
  if (appPay !== 'off' && payCaps.includes('app'))
    return { tradeType: 'app', orderStr: payUrl, appPayPolicy: appPay, payUrl }
  return { tradeType: 'page', payUrl, embedPayUrl: embedQr !== false && payCaps.includes('embed') ? payUrl : undefined }
}

answer.parent<typeof paymentsApi.createPaymentOrder, PaymentOrderRequest>(
  'POST /payments/orders',
  { payCaps: ['text'] },
  ({ person, request, body: { packageId, channel, payCaps } }) => {
    const { enabled, channels } = paymentSettings()
    if (!enabled) throw badRequest('在线购买暂未开放')
    // isOneOf comes first, so that an unknown channel is refused before it is used as a key into
    // channels.
    if (!isOneOf(CHANNELS, channel) || !channels[channel].enabled) throw badRequest('该支付渠道未开放')
    // The order has to exist before the link can be built, as the link carries its payKey.
    const order = placeOrder(person.tenantId, packageId, channel)
    const payUrl = `http://${request.host}/api/v1/payments/pay/${order.payKey}`
    // The way to pay is written onto the stored order itself, so later reads and the family's list
    // return the same links, even if the channel's settings change meanwhile. A client that sends
    // no payCaps gets neither app nor embedded payment.
    return orderView(Object.assign(order, wayToPay(channel, payCaps ?? [], payUrl)))
  },
)

answer.parent<typeof paymentsApi.listMyPaymentOrders>('GET /payments/orders/mine', ({ person, query }) => ({
  items: ordersOf(person.tenantId)
    .reverse()
    .slice(0, Number(query.limit) || 20)
    .map(orderView),
}))

answer.parent<typeof paymentsApi.getPaymentOrder>('GET /payments/orders/:orderNo', (call) => {
  const order = ownOrder(call)
  // Done before the view is made, so the reply already shows what the report changed.
  if (call.query.manual) reportPaid(order)
  return orderView(order)
})

answer.parent<typeof paymentsApi.cancelPaymentOrder>('POST /payments/orders/:orderNo/cancel', (call) => {
  const order = ownOrder(call)
  // A family can drop only an unpaid order; once the status is 'paid' this route refuses.
  if (order.status !== 'pending') throw badRequest('只有待支付的订单可以取消')
  order.status = 'closed'
})

// The provider's side: a page with a button that pays, open to whoever has its address.

const orderToPay = ({ params }: Call): Order => findOrder(({ payKey }) => payKey === params.payKey)

// Looking at the page doesn't pay. The button sends a POST to the same address, which is the route
// below, and then reloads to show the outcome. Only a pending order gets the button; a paid or
// credited one reads 已付款, and any other state 订单已失效.
answer.open<Bytes>('GET /payments/pay/:payKey', (call) => {
  const { status, amountYuan } = orderToPay(call)
  const button = `<button onclick="fetch('', { method: 'POST' }).then(() => location.reload())">确认付款</button>`
  const outcome = status === 'paid' || status === 'credited' ? '已付款' : '订单已失效'
  return html(`<!doctype html><html lang="zh-CN"><title>模拟收银台</title>
<meta name="viewport" content="width=device-width">
<style>
body { display: grid; place-content: center; gap: 12px; height: 100vh; margin: 0; font: 14px system-ui; text-align: center; background: #fff; color: #1f2733 }
h1 { margin: 0; font-size: 16px } small { color: #5f6978 } b { font-size: 24px }
button { padding: 9px 20px; border: 0; border-radius: 8px; background: #1e6b2f; color: #fff; font: inherit; cursor: pointer }
</style>
<h1>模拟收银台</h1><b>¥${amountYuan.toFixed(2)}</b>${status === 'pending' ? button : `<span>${outcome}</span>`}<small>本地试用，不会真实扣款</small>`)
})

answer.open<void>('POST /payments/pay/:payKey', (call) => payOrder(orderToPay(call)))

control<Partial<PaymentsConfig>>('PUT /payments/config', ({ body }) => Object.assign(paymentSettings(), body))

control<Partial<Pick<Order, 'status' | 'expireAt'>>>('PUT /payments/orders/:orderNo', ({ params, body }) => {
  const order = findOrder(({ orderNo }) => orderNo === params.orderNo)
  // Crediting goes through creditOrder, because writing the status alone would skip its work. An
  // expireAt sent along with 'credited' is ignored.
  if (body.status === 'credited') creditOrder(order)
  else Object.assign(order, body)
})

/** A family that nobody is signed in for, such as an invited one, buys a package. */
control<{ tenantId: string; packageId: string }>('POST /payments/purchases', ({ body }) =>
  creditOrder(placeOrder(body.tenantId, body.packageId, 'wechat')),
)
