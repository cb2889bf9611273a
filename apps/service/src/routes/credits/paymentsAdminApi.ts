/*
 * Answers the /admin/payments routes: the payment settings and the orders with their manual
 * confirmation, closing and refund. A settings change is merged into copies, checked as a whole
 * and written back in one assignment at the end, so a refused one changes nothing. The order
 * actions find their order through orderOf and change it in place, leaving crediting and refunding
 * to creditOrder and refundOrder. Confirming and closing share isOpen, which admits pending and
 * paid orders.
 */
import type { PaymentsConfig, paymentsAdminApi } from '#api/paymentsAdminApi.ts'
import { paymentSettings } from '#model/family/billing.ts'
import { creditBalanceOf } from '#model/family/credits.ts'
import { allOrders, creditOrder, findOrder, type Order, refundableOf, refundOrder } from '#model/purse/orders.ts'
import { formToPromotion, promotionToForm } from '#page/console/promotions/campaigns.ts'
import '#model/history/partners.ts'
import { answer, type Call } from '#server/answer.ts'
import { badRequest } from '#server/errors.ts'

answer<typeof paymentsAdminApi.config>('GET /admin/payments/config', paymentSettings)

/** No provider is ever called from here, so all that is kept of a secret is that there is one. */
const masked = (sent?: string, stored?: string): string => (sent || stored ? '__UNCHANGED__' : '')

answer<typeof paymentsAdminApi.setConfig, Partial<PaymentsConfig>>(
  'PUT /admin/payments/config',
  {
    creditsPerYuan: 'number',
    orderExpireMinutes: 'number',
    packages: [{ credits: 'number', priceYuan: 'number', bonus: 'number' }],
    promotion: { extraPct: 'number', shareRewardPct: 'number', firstTopupPet: { minYuan: 'number' } },
  },
  ({ body }) => {
    const stored = paymentSettings().channels
    const wanted = { ...paymentSettings(), ...body }
    // Channels are merged one level deeper than the rest, because a body with only alipay would
    // otherwise wipe out the wechat settings. The spreads are copies, so the stored channels stay
    // untouched while the checks run.
    const alipay = { ...stored.alipay, ...body.channels?.alipay }
    const wechat = { ...stored.wechat, ...body.channels?.wechat }
    if (alipay.enabled && alipay.mode === 'real' && !(wanted.notifyBaseUrl?.trim() && wanted.returnUrl?.trim())) {
      throw badRequest('支付宝真实模式需要回调基址和支付后回跳地址')
    }
    // The negated comparison also refuses NaN and undefined, which a plain test for less than 0
    // would let through.
    if (!(wanted.creditsPerYuan >= 0)) throw badRequest('积分兑换比例必须为非负数')
    // The trip through the form and back serves as a check: a string result is the problem to
    // report. What gets stored is the promotion as it was sent.
    const promotion = body.promotion && formToPromotion(promotionToForm(body.promotion))
    if (typeof promotion === 'string') throw badRequest(promotion)
    if (!(wanted.orderExpireMinutes >= 1 && wanted.orderExpireMinutes <= 43_200)) {
      throw badRequest('订单有效期须在 1 分钟到 30 天之间')
    }
    // An empty list of packages passes, since every holds on an empty array.
    if (!wanted.packages.every(({ priceYuan, credits }) => priceYuan > 0 && credits > 0)) {
      throw badRequest('套餐的价格和积分须大于 0')
    }
    // Keys are masked before the assignment below, so the text of a key doesn't reach the
    // settings. A key left blank still shows as present if one was stored before.
    alipay.privateKey = masked(alipay.privateKey, stored.alipay.privateKey)
    wechat.privateKey = masked(wechat.privateKey, stored.wechat.privateKey)
    wechat.apiV3Key = masked(wechat.apiV3Key, stored.wechat.apiV3Key)
    // The merged channels come last, to win over the partial ones that wanted took from the body.
    return Object.assign(paymentSettings(), wanted, { channels: { alipay, wechat } })
  },
)

answer<typeof paymentsAdminApi.orders>('GET /admin/payments/orders', ({ query: { status, limit } }) => ({
  items: allOrders()
    .filter((order) => !status || order.status === status)
    .sort((one, other) => other.createdAt.localeCompare(one.createdAt))
    .slice(0, Number(limit) || 50)
    .map((order) => {
      // Takes out the payment links, the payKey and internal marks so that they don't reach the
      // list.
      const { payKey, payUrl, codeUrl, embedPayUrl, orderStr, wasPaid, paidAt, pet, ...rest } = order
      // The promotional part is folded into credits: 100 plus 20 promotional is shown as 120. An
      // order without any counts as 0.
      const { credits, promoCredits = 0, ...shown } = rest
      return { ...shown, credits: credits + promoCredits, refundableYuan: refundableOf(order) }
    }),
}))

const orderOf = ({ params }: Call): Order => findOrder(({ orderNo }) => orderNo === params.orderNo)

const isOpen = ({ status }: Order) => status === 'pending' || status === 'paid'

answer<typeof paymentsAdminApi.confirm>('POST /admin/payments/orders/:orderNo/confirm', (call) => {
  const order = orderOf(call)
  const { orderNo, tenantId, status, tradeNo } = order
  // A repeated confirmation ends here with the present balance, so the order isn't credited twice.
  if (status === 'credited') return { orderNo, balance: creditBalanceOf(tenantId), alreadyCredited: true }
  if (!isOpen(order)) throw badRequest('订单已关闭或已过期')
  creditOrder(order)
  order.confirmedByAdmin = true
  // Judged by the tradeNo read before creditOrder ran, so it tells whether the channel had
  // reported a payment before the manual confirmation.
  const channelChecked = tradeNo !== undefined
  const channelError = channelChecked ? undefined : (order.lastChannelError ?? '渠道没有这笔付款的记录')
  return { orderNo, balance: creditBalanceOf(tenantId), alreadyCredited: false, channelChecked, channelError }
})

answer<typeof paymentsAdminApi.close, { note?: string }>('POST /admin/payments/orders/:orderNo/close', (call) => {
  const order = orderOf(call)
  if (!isOpen(order)) throw badRequest('只有待支付或待入账的订单可以关闭')
  // Must be noted before the next line overwrites the status, or nothing would tell a closed order
  // that had been paid from one that hadn't.
  order.wasPaid = order.status === 'paid'
  order.status = 'closed'
  order.note = call.body.note
})

answer<typeof paymentsAdminApi.refund, { amountYuan?: number; reason?: string }>(
  'POST /admin/payments/orders/:orderNo/refund',
  { amountYuan: 'number', reason: 'text' },
  (call) => {
    const order = orderOf(call)
    // No amount means all that can still be refunded. An explicit 0 is not replaced, as ?? gives
    // way only to null and undefined.
    const refundAmountYuan = call.body.amountYuan ?? refundableOf(order)
    refundOrder(order, refundAmountYuan, call.body.reason)
    return { refundAmountYuan }
  },
)
