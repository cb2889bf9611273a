import { get, post, put } from './http.ts'
import { param, path } from './path.ts'
import type { CreditPackage, PaymentOrderStatus } from './paymentsApi.ts'
import { joinQuery } from './query.ts'

type ChannelConfig = {
  enabled: boolean
  mode: 'mock' | 'real'
  /** Picture of the collection code, for orders that operators check by hand. */
  qrcodeUrl?: string
  appId?: string
  /** Never comes back; blank or masked it keeps the stored key. The same goes for the other secrets. */
  privateKey?: string
}

export type AlipayChannelConfig = ChannelConfig & {
  alipayPublicKey?: string
  gateway?: string
  appPay?: 'off' | 'prefer' | 'only'
  /** Only false opens the provider's code in a browser of its own. */
  embedQr?: boolean
}

export type WechatChannelConfig = ChannelConfig & {
  mchId?: string
  serialNo?: string
  apiV3Key?: string
  platformPublicKey?: string
}

/** Percentages are ratios. */
export type PromotionConfig = {
  limitedEnabled: boolean
  extraPct: number
  startAt?: string
  endAt?: string
  shareEnabled: boolean
  shareRewardPct: number
  firstTopupPet?: { enabled: boolean; speciesId?: string; minYuan: number; startAt?: string; endAt?: string }
}

export type PaymentsConfig = {
  enabled: boolean
  autoCredit: boolean
  creditsPerYuan: number
  orderExpireMinutes: number
  notifyBaseUrl?: string
  returnUrl?: string
  channels: { alipay: AlipayChannelConfig; wechat: WechatChannelConfig }
  packages: CreditPackage[]
  promotion: PromotionConfig
  /** Channels whose credentials the backend's environment supplies. */
  secretsFromEnv?: { alipay: boolean; wechat: boolean }
}

export type AdminPaymentOrder = {
  orderNo: string
  status?: PaymentOrderStatus
  channel?: string
  amountYuan?: number
  /** All that the family gets, with what a promotion adds. */
  credits?: number
  createdAt?: string
  /** The provider's; an order by collection code has none. */
  tradeNo?: string
  note?: string
  lastChannelError?: string
  lastChannelErrorAt?: string
  confirmedByAdmin?: boolean
  refundStatus?: 'none' | 'refunded' | 'failed'
  refundAmountYuan?: number
  /** What has been paid and not given back, also of a closed order. */
  refundableYuan?: number
}

export type OrderConfirmation = {
  orderNo: string
  balance: number
  alreadyCredited?: boolean
  /** False: credited without the provider's word. */
  channelChecked?: boolean
  channelError?: string
}

const order = (orderId: string) => path`/admin/payments/orders/${orderId}`

export const paymentsAdminApi = {
  config: () => get<PaymentsConfig>(path`/admin/payments/config`),
  /** Parts that are left out keep their values. */
  setConfig: (config: Partial<PaymentsConfig>) => put<PaymentsConfig>(path`/admin/payments/config`, config),
  orders: (status?: string, limit = 50) =>
    get<{ items: AdminPaymentOrder[] }>(
      path`/admin/payments/orders${joinQuery(status && param`status=${status}`, param`limit=${limit}`)}`,
    ),
  confirm: (orderId: string) => post<OrderConfirmation>(path`${order(orderId)}/confirm`),
  close: (orderId: string, note?: string) => post(path`${order(orderId)}/close`, { note }),
  /** Credits stay with the family. */
  refund: (orderId: string, request: { amountYuan?: number; reason?: string } = {}) =>
    post<{ refundAmountYuan: number }>(path`${order(orderId)}/refund`, request),
}
