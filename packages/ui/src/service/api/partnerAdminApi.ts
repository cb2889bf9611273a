/*
 * Manages the partner programme for operators: its settings, the review of profiles and
 * withdrawals, and the reversal of earnings. The three lists share one builder and differ only in
 * their address and row type, while decisions go out as an action on a single id.
 */
import { get, post, put } from './http.ts'
import { param, path } from './path.ts'
import { joinQuery } from './query.ts'

/**
 * `commissionPct` is 0.1 for ten percent, so a form that shows percentages has to convert both
 * ways.
 */
export type PartnerConfig = {
  enabled: boolean
  /** A ratio. */
  commissionPct: number
  minWithdrawYuan: number
  weeklyLimit: number
  replaceShareReward: boolean
  agreementVersion: string
}

export type PartnerSummary = {
  pendingProfiles: number
  approvedProfiles: number
  suspendedProfiles: number
  pendingWithdrawals: number
  pendingWithdrawAmountYuan: number
  approvedWithdrawals: number
  approvedWithdrawAmountYuan: number
  settledCommissionYuan: number
  reversedCommissionYuan: number
}

type Payout = { payoutChannel: string; payoutAccount: string; payoutAccountName?: string }

export type PartnerProfileRow = Payout & {
  id: string
  realName: string
  phone: string
  status: 'pending' | 'approved' | 'rejected' | 'suspended'
  createdAt: string
  agreementVersion?: string
  agreementAcceptedAt?: string
  tenantId: string
  note?: string
  rejectReason?: string
  suspendReason?: string
  reviewedAt?: string
  reviewedBy?: string
}

export type PartnerWithdrawalRow = Payout & {
  id: string
  amountYuan: number
  realName: string
  phone: string
  tenantId: string
  status: 'pending' | 'approved' | 'paid' | 'rejected'
  createdAt: string
  weekKey: string
  rejectReason?: string
  paidAt?: string
  payoutRef?: string
  payoutNote?: string
}

/**
 * Each row carries its own `rate`, so an earning can be shown without consulting the current
 * config.
 */
export type PartnerEarningRow = {
  id: string
  commissionYuan: number
  baseAmountYuan: number
  rate: number
  sourceOrderNo: string
  partnerName?: string
  partnerPhone?: string
  refereeFamilyName?: string
  refereeTenantId?: string
  status: 'settled' | 'reversed'
  createdAt: string
  reversedAt?: string
  reverseReason?: string
}

/**
 * The first call fixes the row type and the address, the second is the operation itself. `Row`
 * can't be inferred from the arguments, so each use must name it, and nothing checks it at run
 * time. `profiles('pending')` asks for that status with a limit of 200; without a status only the
 * limit is sent.
 */
const listOf =
  <Row>(list: string) =>
  (status?: string, limit = 200) =>
    get<{ items: Row[] }>(
      path`/admin/partner/${list}${joinQuery(status && param`status=${status}`, param`limit=${limit}`)}`,
    )

export const partnerAdminApi = {
  summary: () => get<PartnerSummary>(path`/admin/partner/summary`),
  config: () => get<PartnerConfig>(path`/admin/partner/config`),
  // Takes the whole config, so start from what `config` returned and change fields in that.
  setConfig: (config: PartnerConfig) => put<PartnerConfig>(path`/admin/partner/config`, config),
  profiles: listOf<PartnerProfileRow>('profiles'),
  // The type doesn't tie a reason to any action; an undefined one disappears when the body becomes
  // JSON.
  reviewProfile: (profileId: string, action: 'approve' | 'reject' | 'suspend' | 'resume', reason?: string) =>
    post(path`/admin/partner/profiles/${profileId}/review`, { action, reason }),
  withdrawals: listOf<PartnerWithdrawalRow>('withdrawals'),
  // The extra fields are spread next to `action` and not nested; without `extra` the body holds
  // the action alone.
  reviewWithdrawal: (
    withdrawalId: string,
    action: 'approve' | 'reject' | 'paid',
    extra?: { reason?: string; payoutRef?: string; payoutNote?: string },
  ) => post(path`/admin/partner/withdrawals/${withdrawalId}/review`, { action, ...extra }),
  earnings: listOf<PartnerEarningRow>('earnings'),
  reverseEarning: (earningId: string, reason: string) =>
    post(path`/admin/partner/earnings/${earningId}/reverse`, { reason }),
}
