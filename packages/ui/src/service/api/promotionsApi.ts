/*
 * Reads a user's running offers, share code and referral rewards in one request, with a second
 * address for sharing alone; both are plain reads that take no arguments.
 */
import { get } from './http.ts'
import { path } from './path.ts'

export type FirstTopupPetOffer = { active: boolean; name: string; minYuan: number; endAt?: string }

export type ShareReferral = { refereeName: string; createdAt: string }

/** `extraPct` and `shareRewardPct` are ratios. */
export type PromotionAccount = {
  limitedActive: boolean
  limitedEndAt?: string
  extraPct: number
  firstTopupPet?: FirstTopupPetOffer
  shareEnabled: boolean
  shareRewardPct?: number
  shareCode: string
  shareLink: string
  invitedCount?: number
  totalReward: number
  referrals: ShareReferral[]
}

export const promotionsApi = {
  account: () => get<PromotionAccount>(path`/promotions/account`),
  // Typed as unknown, so a caller must narrow the answer before using it.
  share: () => get<unknown>(path`/promotions/share`),
}
