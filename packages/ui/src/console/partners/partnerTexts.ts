/*
 * Turns raw partner, withdrawal and earning values into the short texts the console shows. The
 * status tables pair a status with its label and chip tone, and rows look them up through
 * StatusChip. The formatters accept missing values, so callers can pass optional fields straight
 * in: texts and times become a dash, numbers become zero.
 */
import { entryOf } from '#domain/lookup.ts'
import { formatFixed2, formatPercentPrecise } from '#kit/format.ts'
import { formatLocalTime } from '#kit/localTime.ts'

export type StatusTable = Record<string, { label: string; tone: 'on' | 'ok' | 'warn' | 'bad' }>

export const PROFILE_STATUSES: StatusTable = {
  pending: { label: '待审核', tone: 'warn' },
  approved: { label: '已通过', tone: 'ok' },
  rejected: { label: '未通过', tone: 'bad' },
  suspended: { label: '已暂停', tone: 'bad' },
}

export const WITHDRAWAL_STATUSES: StatusTable = {
  pending: { label: '待审核', tone: 'warn' },
  approved: { label: '待打款', tone: 'on' },
  paid: { label: '已打款', tone: 'ok' },
  rejected: { label: '未通过', tone: 'bad' },
}

export const EARNING_STATUSES: StatusTable = {
  settled: { label: '已入账', tone: 'ok' },
  reversed: { label: '已扣回', tone: 'bad' },
}

const PAYOUT_CHANNEL_LABELS = { alipay: '支付宝', wechat: '微信', bank: '银行卡' }

/**
 * A channel without a label is shown as it came.
 */
export const payoutChannelLabel = (channel?: string): string =>
  entryOf(PAYOUT_CHANNEL_LABELS, channel) ?? (channel || '—')

export const yuan = (amount?: number): string => `¥${formatFixed2(Number(amount) || 0)}`

export const percent = (ratio?: number): string => formatPercentPrecise(Number(ratio) || 0)

export const stamp = (time?: string): string =>
  formatLocalTime(time, 'YYYY-MM-DD HH:mm', { missing: '—', unreadable: '—' })

export function shortOrderNo(orderNo?: string): string {
  if (!orderNo) return '—'
  // 20 characters stay whole; 21 become the first 10, an ellipsis and the last 8, 19 in all.
  return orderNo.length <= 20 ? orderNo : `${orderNo.slice(0, 10)}…${orderNo.slice(-8)}`
}
