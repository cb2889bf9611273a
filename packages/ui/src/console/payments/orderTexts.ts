/*
 * Turns payment orders and the answers about them into the texts of the console, and decides which
 * actions an order's state permits. All of it is pure: the functions read the given order or
 * answer and change nothing.
 */
import { entryOf, isOneOf } from '#domain/lookup.ts'
import { formatAmount, formatFixed2 } from '#kit/format.ts'
import type { AdminPaymentOrder, OrderConfirmation } from '#service/api/paymentsAdminApi.ts'
import { PAYMENT_ORDER_STATUS_LABELS } from '#service/api/paymentsApi.ts'
import { formatLocalDateTime } from '../shared/times.ts'

const CHANNEL_LABELS = { alipay: '支付宝', wechat: '微信支付' }

/**
 * Overrides the wording of `paid` for the filter alone; statusLabel keeps using the shared labels.
 */
export const STATUS_FILTER_LABELS = { ...PAYMENT_ORDER_STATUS_LABELS, paid: '已支付待入账' }

/**
 * A status without a label is shown raw, and a missing one as a dash.
 */
export const statusLabel = ({ status }: AdminPaymentOrder): string =>
  entryOf(PAYMENT_ORDER_STATUS_LABELS, status) ?? status ?? '—'

const worth = ({ amountYuan, credits }: AdminPaymentOrder) => `¥${formatFixed2(amountYuan)} / ${credits ?? '—'} 积分`

export const orderTitle = (order: AdminPaymentOrder): string =>
  `${entryOf(CHANNEL_LABELS, order.channel) ?? order.channel ?? '—'} · ${worth(order)}`

/**
 * Parts that are empty drop out together with their separator, so an order with nothing but a
 * number yields just that number.
 */
export const orderDetails = ({ orderNo, createdAt, tradeNo, note }: AdminPaymentOrder): string =>
  [orderNo, formatLocalDateTime(createdAt), tradeNo && `交易号 ${tradeNo}`, note].filter(Boolean).join(' · ')

/**
 * A paid order is not yet credited, so it can still be settled or closed.
 */
export const canSettle = ({ status }: AdminPaymentOrder): boolean => status === 'pending' || status === 'paid'

/**
 * A closed order may have money left to return, an expired one is excluded even then. A missing
 * refundable amount counts as 0.
 */
export const canRefund = ({ status, refundableYuan }: AdminPaymentOrder): boolean =>
  isOneOf(['paid', 'credited', 'closed'], status) && (refundableYuan ?? 0) > 0

export const creditQuestion = (order: AdminPaymentOrder): string =>
  [
    '确认对该订单入账?',
    '',
    `订单号:${order.orderNo}`,
    `金额:${worth(order)}`,
    `下单时间:${formatLocalDateTime(order.createdAt, { missing: '—' })}`,
    `当前状态:${statusLabel(order)}`,
    '',
    '请核对订单号 —— 渠道侧未付款的单不应入账。',
  ].join('\n')

export function creditedNotice(answer: OrderConfirmation): string {
  const { orderNo, alreadyCredited, channelChecked, channelError } = answer
  const balance = formatAmount(answer.balance)
  // Comes first because no balance has changed here, whatever the answer says about the channel.
  if (alreadyCredited) return `该订单此前已入账,余额未变:订单 ${orderNo},余额 ${balance}`
  // Compared with `false` on purpose: an answer that leaves the field out gets the plain notice.
  if (channelChecked === false)
    return `已入账(未与渠道核对:${channelError || '原因未知'}):订单 ${orderNo},余额 ${balance}`
  return `已入账:订单 ${orderNo},账户余额 ${balance}`
}

export function refundFigures({ amountYuan, refundAmountYuan, refundableYuan }: AdminPaymentOrder): string {
  const refunded = (refundAmountYuan ?? 0) > 0 ? `,已退 ¥${formatFixed2(refundAmountYuan)}` : ''
  return `订单金额 ¥${formatFixed2(amountYuan)}${refunded},可退余额 ¥${formatFixed2(refundableYuan ?? 0)}`
}

export const refundQuestion = (orderNo: string, amountYuan: number): string =>
  [
    `确认对订单 ${orderNo} 退款 ¥${formatFixed2(amountYuan)}?`,
    '',
    '退款将原路退回,不可撤销。',
    '注意:本次只退钱,不会自动回收已入账积分(积分若已被消耗无法追回)。',
  ].join('\n')

export const refundUnknown = (orderNo: string): string =>
  `没有收到退款的答复,钱可能已经退出。请先看订单 ${orderNo} 那一行的已退金额,没有退款才重新操作。`
