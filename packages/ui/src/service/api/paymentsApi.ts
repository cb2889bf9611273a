import type { paymentCapabilities } from '../identity.ts'
import { get, post } from './http.ts'
import { param, path } from './path.ts'
import type { FirstTopupPetOffer } from './promotionsApi.ts'
import { joinQuery } from './query.ts'

export const PAYMENT_ORDER_STATUS_LABELS = {
  pending: '待支付',
  paid: '已支付·待入账',
  credited: '已入账',
  closed: '已关闭',
  expired: '已过期',
} as const

export type PaymentOrderStatus = keyof typeof PAYMENT_ORDER_STATUS_LABELS

export type PayChannel = {
  id: string
  name: string
  enabled: boolean
  /** Paid to a collection code: only an operator can tell whether the money came. */
  byCode?: boolean
}

export type CreditPackage = {
  id: string
  label?: string
  credits: number
  priceYuan: number
  /** Already part of `credits`. */
  bonus?: number
  recommended?: boolean
  /** Absent counts as on. */
  enabled?: boolean
}

export type PaymentPromotion = {
  limitedActive: boolean
  extraPct?: number
  endAt?: string
  firstTopupPet?: FirstTopupPetOffer
}

export type PaymentConfig = {
  enabled: boolean
  channels: PayChannel[]
  packages: CreditPackage[]
  creditsPerYuan: number
  autoCredit: boolean
  promotion?: PaymentPromotion
}

export type PaymentOrder = {
  orderNo: string
  status: PaymentOrderStatus
  channel: string
  tradeType: 'qrcode' | 'page' | 'app' | (string & {})
  payUrl?: string
  codeUrl?: string
  embedPayUrl?: string
  orderStr?: string
  appPayPolicy?: string
  expireAt?: string
  amountYuan: number
  credits: number
  packageLabel?: string
  promoApplied?: boolean
  promoCredits?: number
  createdAt?: string
  refundStatus?: 'refunded' | 'failed'
  refundAmountYuan?: number
}

export type PaymentOrderRequest = {
  packageId: string
  channel: string
  clientType: 'mobile' | 'pc'
  /** The ways to pay that this client can carry through. */
  payCaps: ReturnType<typeof paymentCapabilities>
}

export const getPaymentConfig = () => get<PaymentConfig>(path`/payments/config`)

export const createPaymentOrder = (order: PaymentOrderRequest) => post<PaymentOrder>(path`/payments/orders`, order)

export const listMyPaymentOrders = (limit = 20) =>
  get<{ items: PaymentOrder[] }>(path`/payments/orders/mine?limit=${limit}`)

/** `manual` has the backend ask the provider; for an order by collection code it is the parent's word of having paid. */
export const getPaymentOrder = (orderId: string, { manual }: { manual?: boolean } = {}) =>
  get<PaymentOrder>(path`/payments/orders/${orderId}${joinQuery(manual === true && param`manual=1`)}`)

export const cancelPaymentOrder = (orderId: string) => post(path`/payments/orders/${orderId}/cancel`)
