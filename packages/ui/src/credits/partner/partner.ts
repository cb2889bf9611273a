import { PARTNER_AGREEMENT_VERSION } from '#domain/limits.ts'
import { formatPercentPrecise } from '#kit/format.ts'
import { formatLocalTime } from '#kit/localTime.ts'
import type { PartnerApplication, PartnerOverview } from '#service/api/partnerApi.ts'

export const PARTNER_STATUS_INFO = {
  none: { label: '未申请', tone: 'muted', description: '提交申请并通过审核后，推广佣金可申请提现。' },
  pending: { label: '审核中', tone: 'warn', description: '申请已提交，平台将在 5 个工作日内完成审核。' },
  approved: { label: '已通过', tone: 'ok', description: '您已是合伙人，推广产生的佣金可在线申请提现。' },
  rejected: { label: '未通过', tone: 'danger', description: '申请未通过，可按提示修改信息后重新提交。' },
  suspended: { label: '已暂停', tone: 'danger', description: '合作资格已被暂停，如有疑问请联系客服。' },
} as const

export const PAYOUT_CHANNELS = [
  { id: 'alipay', label: '支付宝', badge: '支' },
  { id: 'wechat', label: '微信', badge: '微' },
  { id: 'bank', label: '银行卡', badge: '卡' },
]

export const WITHDRAWAL_STATUS_LABELS = {
  pending: { label: '待审核', tone: 'plain' },
  approved: { label: '待打款', tone: 'warn' },
  paid: { label: '已打款', tone: 'ok' },
  rejected: { label: '未通过', tone: 'bad' },
} as const

export const rateText = (ratio: number | undefined): string => formatPercentPrecise(Number(ratio) || 0)

/** "2026-10-31 08:05" on this device's clock. */
export const minuteText = (time: string | undefined): string =>
  formatLocalTime(time, 'YYYY-MM-DD HH:mm', { missing: '—', unreadable: '—' })

export function shortOrderNo(orderNo: string | undefined): string {
  if (!orderNo) return '—'
  return orderNo.length > 16 ? `${orderNo.slice(0, 10)}…${orderNo.slice(-4)}` : orderNo
}

export const EMPTY_FORM = {
  realName: '',
  phone: '',
  payoutChannel: 'alipay',
  payoutAccount: '',
  payoutAccountName: '',
  note: '',
  isAgreed: false,
}

export type ApplicationForm = typeof EMPTY_FORM

/** What keeps the form from being sent, if anything. */
export function applicationHint({ realName, phone, payoutAccount, isAgreed }: ApplicationForm): string | null {
  if (!isAgreed) return '请先勾选同意协议'
  const isFilled = realName.trim().length >= 2 && /^1\d{10}$/.test(phone.trim()) && payoutAccount.trim().length >= 4
  return isFilled ? null : '请填写真实姓名、11 位手机号与收款账号'
}

export const applicationOf = (form: ApplicationForm): PartnerApplication => ({
  realName: form.realName.trim(),
  phone: form.phone.trim(),
  payoutChannel: form.payoutChannel,
  payoutAccount: form.payoutAccount.trim(),
  payoutAccountName: form.payoutAccountName.trim() || undefined,
  note: form.note.trim() || undefined,
  agreementAccepted: true,
  agreementVersion: PARTNER_AGREEMENT_VERSION,
})

export function mayWithdraw(typed: string, { weekly, config, stats }: PartnerOverview): boolean {
  const amount = Number(typed)
  return weekly.canRequest && amount > 0 && amount >= config.minWithdrawYuan && amount <= stats.availableYuan
}
