/*
 * Answers with all that the promotions page needs for one family: the limited offer, the promised
 * pet, and the share link with its results. It reads the settings, the referrals and the credit
 * lines, and stores nothing itself apart from what giveWaitingPet does.
 */
import type { promotionsApi } from '#api/promotionsApi.ts'
import { paymentSettings, promotionRate } from '#model/family/billing.ts'
import { creditLinesOf } from '#model/family/credits.ts'
import { earnsShareReward, referrals, shareCodeOf } from '#model/family/partners.ts'
import { giveWaitingPet, promisedPetFor } from '#model/purse/orders.ts'
import { PUBLIC_SITE } from '#page/service/config.ts'
import { answer } from '#server/answer.ts'
import { rounded, sumOf } from '#server/sums.ts'

answer.parent<typeof promotionsApi.account>('GET /promotions/account', ({ person: { tenantId } }) => {
  // Comes first so that the pet promise and the credit lines read below are those after it has
  // run.
  giveWaitingPet(tenantId)
  const { enabled, promotion } = paymentSettings()
  const { endAt, shareRewardPct } = promotion
  const invited = referrals().filter((referral) => referral.tenantId === tenantId)
  // Other credit lines count as 0, so the total holds share rewards alone.
  const reward = sumOf(creditLinesOf(tenantId), ({ scene, amount }) => (scene === 'share_reward' ? amount : 0))
  const shareCode = shareCodeOf(tenantId)
  // The share link is resolved against PUBLIC_SITE by URL rules: a base path ending in /a/ gives
  // /a/register, but one ending in /a gives /register.
  return {
    // What parents can't buy now is no offer to them.
    limitedActive: enabled && promotionRate() > 0,
    limitedEndAt: endAt,
    extraPct: promotionRate(),
    firstTopupPet: enabled ? promisedPetFor(tenantId) : undefined,
    shareEnabled: earnsShareReward(tenantId),
    shareRewardPct,
    shareCode,
    shareLink: new URL(`register?ref=${shareCode}`, PUBLIC_SITE).href,
    invitedCount: invited.length,
    totalReward: rounded(reward, 2),
    referrals: invited.reverse().map(({ refereeName, createdAt }) => ({ refereeName, createdAt })),
  }
})
