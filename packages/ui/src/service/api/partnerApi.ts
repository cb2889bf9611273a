/*
 * Serves the partner's own side of the programme: whether it is open, the overview, the
 * application, earnings and withdrawals. The overview gathers status, terms, weekly allowance and
 * sums in one answer, so a page can decide from it whether to offer an application or a
 * withdrawal.
 */
import { get, post } from './http.ts'
import { path } from './path.ts'

type PartnerStatus = 'none' | 'pending' | 'approved' | 'rejected' | 'suspended'

export type PartnerOverview = {
  /**
   * `none` belongs with a missing `profile`, so check the profile before reading its fields.
   */
  status: PartnerStatus
  enabled: boolean
  /** `commissionPct` is a ratio. */
  config: { commissionPct: number; minWithdrawYuan: number; agreementVersion: string }
  weekly: { limit: number; used: number; canRequest: boolean }
  stats: {
    availableYuan: number
    earnedYuan: number
    earningCount: number
    lockedYuan: number
    withdrawnYuan: number
  }
  /** Missing before the first application. */
  profile?: {
    realName: string
    phone: string
    payoutChannel: string
    payoutAccount: string
    agreementVersion?: string
    agreementAcceptedAt?: string
    reviewedAt?: string
    rejectReason?: string
    suspendReason?: string
  } | null
}

export type PartnerApplication = {
  realName: string
  phone: string
  payoutChannel: string
  payoutAccount: string
  payoutAccountName?: string
  note?: string
  /**
   * The literal `true` makes the compiler reject an application without consent, so a form must
   * narrow its checkbox value first.
   */
  agreementAccepted: true
  agreementVersion: string
}

export type PartnerEarning = {
  id: string
  /**
   * Open to other statuses, unlike the withdrawal's, so a label lookup needs a fallback.
   */
  status: 'settled' | 'reversed' | (string & {})
  baseAmountYuan: number
  rate: number
  commissionYuan: number
  sourceOrderNo?: string
  createdAt: string
  reverseReason?: string
}

export type PartnerWithdrawal = {
  id: string
  amountYuan: number
  status: 'pending' | 'approved' | 'paid' | 'rejected'
  weekKey: string
  createdAt: string
  paidAt?: string
  rejectReason?: string
  payoutRef?: string
}

export const partnerApi = {
  /** Whether the programme is open. */
  switch: () => get<{ enabled: boolean }>(path`/partner/switch`),
  overview: () => get<PartnerOverview>(path`/partner/overview`),
  apply: (application: PartnerApplication) => post(path`/partner/apply`, application),
  earnings: (limit = 50) => get<{ items: PartnerEarning[] }>(path`/partner/earnings?limit=${limit}`),
  withdrawals: (limit = 50) => get<{ items: PartnerWithdrawal[] }>(path`/partner/withdrawals?limit=${limit}`),
  // Sends the amount in yuan and declares no type for the answer; read the new state through
  // `withdrawals` or `overview`.
  requestWithdrawal: (amountYuan: number) => post(path`/partner/withdrawals`, { amountYuan }),
}
