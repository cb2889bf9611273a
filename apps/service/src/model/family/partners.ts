// Families that invite others, and the partners among them, who are paid in yuan.

import { createHash, randomUUID } from 'node:crypto'
import type { PartnerConfig, PartnerEarningRow, PartnerProfileRow, PartnerWithdrawalRow } from '#api/partnerAdminApi.ts'
import type { PartnerOverview } from '#api/partnerApi.ts'
import { PARTNER_AGREEMENT_VERSION } from '#domain/limits.ts'
import { slice } from '#server/store.ts'
import { rounded, sumOf } from '#server/sums.ts'
import { paymentSettings } from './billing.ts'
import { bookCredits } from './credits.ts'

/** `tenantId` is the family that invited. */
interface Referral {
  tenantId: string
  refereeTenantId: string
  refereeName: string
  createdAt: string
}

export const referrals = slice('referrals', 1, (): Referral[] => [])

export const partnerSettings = slice(
  'partnerSettings',
  1,
  (): PartnerConfig => ({
    enabled: true,
    commissionPct: 0.15,
    minWithdrawYuan: 20,
    weeklyLimit: 1,
    replaceShareReward: true,
    agreementVersion: PARTNER_AGREEMENT_VERSION,
  }),
)

/** Oldest first; `tenantId` is the partner's family. */
export const partnerBooks = slice('partnerBooks', 1, () => ({
  profiles: [] as PartnerProfileRow[],
  earnings: [] as (PartnerEarningRow & { tenantId: string })[],
  withdrawals: [] as PartnerWithdrawalRow[],
}))

export const shareCodeOf = (tenantId: string): string =>
  createHash('sha256').update(tenantId).digest('hex').slice(0, 8).toUpperCase()

export function partnerOf(tenantId: string) {
  const { profiles, earnings, withdrawals } = partnerBooks()
  const isOwn = (record: { tenantId: string }) => record.tenantId === tenantId
  return { profile: profiles.find(isOwn), earnings: earnings.filter(isOwn), withdrawals: withdrawals.filter(isOwn) }
}

export function commissionOf(tenantId: string): PartnerOverview['stats'] {
  const { earnings, withdrawals } = partnerOf(tenantId)
  const settled = earnings.filter(({ status }) => status === 'settled')
  const earnedYuan = rounded(
    sumOf(settled, (earning) => earning.commissionYuan),
    2,
  )
  const requested = (...statuses: string[]) =>
    rounded(
      sumOf(withdrawals, ({ status, amountYuan }) => (statuses.includes(status) ? amountYuan : 0)),
      2,
    )
  const [lockedYuan, withdrawnYuan] = [requested('pending', 'approved'), requested('paid')]
  const availableYuan = Math.max(0, rounded(earnedYuan - lockedYuan - withdrawnYuan, 2))
  return { availableYuan, earnedYuan, earningCount: settled.length, lockedYuan, withdrawnYuan }
}

/** What the commission still pays for, after all requests that were approved or paid. */
export function uncommittedYuan(tenantId: string): number {
  const { earnings, withdrawals } = partnerOf(tenantId)
  const earned = sumOf(earnings, ({ status, commissionYuan }) => (status === 'settled' ? commissionYuan : 0))
  const isCommitted = (status: string) => status === 'approved' || status === 'paid'
  return rounded(earned - sumOf(withdrawals, ({ status, amountYuan }) => (isCommitted(status) ? amountYuan : 0)), 2)
}

/** After a reversal: what was approved and isn't earned any more waits for a new verdict, the latest first. */
export function reopenUncovered(): void {
  for (const withdrawal of partnerBooks().withdrawals.toReversed()) {
    if (withdrawal.status === 'approved' && uncommittedYuan(withdrawal.tenantId) < 0) withdrawal.status = 'pending'
  }
}

const earnsCommission = (tenantId: string): boolean =>
  partnerSettings().enabled && partnerOf(tenantId).profile?.status === 'approved'

/** Whether a family gets credits for those that it invited; for partners operators can let the commission replace them. */
export const earnsShareReward = (tenantId: string): boolean =>
  paymentSettings().promotion.shareEnabled && !(partnerSettings().replaceShareReward && earnsCommission(tenantId))

/** Whoever invited the paying family earns commission as a partner, otherwise credits. */
export function rewardInviter(order: { tenantId: string; orderNo: string; amountYuan: number }, at: string): void {
  const referral = referrals().find(({ refereeTenantId }) => refereeTenantId === order.tenantId)
  if (!referral) return
  const { tenantId, refereeTenantId, refereeName } = referral
  const { commissionPct: rate } = partnerSettings()
  if (earnsCommission(tenantId)) {
    partnerBooks().earnings.push({
      id: randomUUID(),
      tenantId,
      refereeTenantId,
      refereeFamilyName: refereeName,
      sourceOrderNo: order.orderNo,
      baseAmountYuan: order.amountYuan,
      rate,
      commissionYuan: rounded(order.amountYuan * rate, 2),
      status: 'settled',
      createdAt: at,
    })
  }
  if (!earnsShareReward(tenantId)) return
  const { promotion, creditsPerYuan } = paymentSettings()
  const amount = rounded(order.amountYuan * creditsPerYuan * promotion.shareRewardPct, 2)
  bookCredits({ tenantId, type: 'reward', scene: 'share_reward', amount, note: `${refereeName}完成充值`, at })
}
