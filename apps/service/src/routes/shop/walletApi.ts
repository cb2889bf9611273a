import type { walletApi } from '#api/walletApi.ts'
import { payBeans, walletOf } from '#model/purse/beans.ts'
import { claimGift, giftsOf } from '#model/purse/gifts.ts'
import { inventoryOf } from '#model/purse/inventory.ts'
import * as shop from '#model/purse/shop.ts'
import { badgesOf, donationsOf, rewardBadges } from '#model/work/goals/badges.ts'
import { claimQuest, questsOf } from '#model/work/goals/quests.ts'
import { DONATION_BEANS } from '#page/shop/growth/growthRules.ts'
import { countOf } from '#server/sums.ts'
import '#model/history/pastBadges.ts'
import { answer } from '#server/answer.ts'

answer<typeof walletApi.wallet>('GET /students/:id/wallet', ({ pupil }) => walletOf(pupil._id))

answer<typeof walletApi.shopItems>('GET /students/:id/shop/items', ({ pupil }) => shop.shelfOf(pupil._id))
answer<typeof walletApi.purchase, { itemId?: string; price?: number }>(
  'POST /students/:id/shop/orders',
  { price: 'number' },
  ({ pupil, body }) => {
    const outcome = shop.purchase(pupil._id, body.itemId, body.price)
    // It may have been a donation.
    if (outcome.ok) rewardBadges(pupil._id)
    return outcome
  },
)

answer<typeof walletApi.inventory>('GET /students/:id/inventory', ({ pupil }) => inventoryOf(pupil._id))
answer<typeof walletApi.equip, { equipped?: boolean }>(
  'POST /students/:id/inventory/:itemId/equip',
  ({ pupil, params, body }) => shop.equip(pupil._id, params.itemId, body.equipped === true),
)
answer<typeof walletApi.useItem>('POST /students/:id/inventory/:itemId/use', ({ pupil, params }) =>
  shop.consume(pupil._id, params.itemId),
)

answer<typeof walletApi.savings>('GET /students/:id/wallet/savings', ({ pupil }) => shop.jarOf(pupil._id))
answer<typeof walletApi.setSavingsGoal, { targetItemId?: string }>(
  'PUT /students/:id/wallet/savings/goal',
  ({ pupil, body }) => shop.setGoal(pupil._id, body.targetItemId),
)
answer<typeof walletApi.depositSavings, { amount?: number }>(
  'POST /students/:id/wallet/savings/deposit',
  { amount: 'number' },
  ({ pupil, body }) => shop.deposit(pupil._id, body.amount),
)
answer<typeof walletApi.redeemSavings>('POST /students/:id/wallet/savings/redeem', ({ pupil }) =>
  shop.redeem(pupil._id),
)
answer<typeof walletApi.cancelSavings>('POST /students/:id/wallet/savings/cancel', ({ pupil }) =>
  shop.giveUpGoal(pupil._id),
)

answer<typeof walletApi.quests>('GET /students/:id/quests', ({ pupil }) => questsOf(pupil._id))
answer<typeof walletApi.claimQuest>('POST /students/:id/quests/:questId/claim', ({ pupil, params }) =>
  claimQuest(pupil._id, params.questId),
)

answer<typeof walletApi.badges>('GET /students/:id/badges', ({ pupil }) => badgesOf(pupil._id))

answer<typeof walletApi.donations>('GET /students/:id/donations', ({ pupil }) => {
  const count = donationsOf(pupil._id).length
  return { donationValue: count, donationCount: count }
})
answer<typeof walletApi.donate>('POST /students/:id/donations', ({ pupil }) => {
  const paid = payBeans(pupil._id, DONATION_BEANS, 'donation')
  if (paid.ok) rewardBadges(pupil._id)
  return paid
})

answer<typeof walletApi.gifts>('GET /students/:id/gifts', ({ pupil }) => {
  const items = giftsOf(pupil._id)
  return { items, pending: countOf(items, ({ status }) => status === 'pending') }
})

answer<typeof walletApi.claimGift>('POST /students/:id/gifts/:giftId/claim', ({ pupil, params }) =>
  claimGift(pupil._id, params.giftId),
)
