import type { PaymentOrder, PaymentOrderStatus } from '#service/api/paymentsApi.ts'
import { type AlipayPlugin, alipayPlugin, IS_PHONE_SHELL } from '#service/identity.ts'

export const isAppOrder = ({ tradeType, orderStr }: PaymentOrder): boolean => tradeType === 'app' && Boolean(orderStr)

export const isScanned = ({ tradeType, codeUrl, embedPayUrl }: PaymentOrder): boolean =>
  tradeType === 'qrcode' || Boolean(codeUrl || embedPayUrl)

/** Nobody sees what is sent to a collection code: that its order has ended doesn't mean that nothing was paid. */
export const mayBePaidLate = ({ tradeType }: PaymentOrder, status: PaymentOrderStatus): boolean =>
  tradeType === 'qrcode' && (status === 'expired' || status === 'closed')

/** Told after a query that found no payment. */
export const NOT_YET_PAID =
  '尚未查到支付结果。若你已扣款成功,通常 1-2 分钟内会自动到账;超过 10 分钟仍未到账请联系客服(提供订单号即可)。'

export const queryFailure = (reason: string, { orderNo }: PaymentOrder): string =>
  `查询失败:${reason}。请稍后重试,或联系客服并提供订单号 ${orderNo}`

export function openPaymentPage({ payUrl, tradeType }: PaymentOrder): void {
  if (!payUrl || tradeType === 'qrcode') return
  if (IS_PHONE_SHELL) location.assign(payUrl)
  else window.open(payUrl, '_blank', 'noopener,noreferrer')
}

/** Goes to the provider's page if there is one, and gives what the parent is told. */
export function fallBackToPage({ payUrl }: PaymentOrder, reason: string): string {
  if (!payUrl) return `${reason}。当前订单没有可用的网页支付入口,请关闭后重新下单`
  location.assign(payUrl)
  return `${reason},已为你改用网页支付…`
}

interface AppOutcome {
  text: string
  /** The backend has the last word on that. */
  mayBePaid?: boolean
}

function outcomeOf({ resultStatus, memo }: Awaited<ReturnType<AlipayPlugin['payV2']>>): AppOutcome {
  const code = String(resultStatus ?? '')
  if (code === '9000') return { text: '支付完成,正在确认到账…', mayBePaid: true }
  if (code === '6001') return { text: '你已取消支付,可重新发起' }
  if (code === '8000' || code === '6004') return { text: '支付结果确认中,请稍候…', mayBePaid: true }
  return { text: `支付未完成${code && `(${code})`}${memo ? `:${memo}` : ''}` }
}

/** Pays in the provider's app, or on its page where the app can't be opened. */
export async function payInApp(order: PaymentOrder): Promise<AppOutcome> {
  const plugin = alipayPlugin()
  if (!plugin || !order.orderStr) return { text: fallBackToPage(order, '当前客户端不支持应用内支付') }
  try {
    return outcomeOf((await plugin.payV2({ orderStr: order.orderStr })) ?? {})
  } catch {
    return { text: fallBackToPage(order, '未能打开支付宝') }
  }
}
