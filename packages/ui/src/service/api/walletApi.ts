import type { ShopItemType } from '#domain/shopItems.ts'
import { get, getList, post, put } from './http.ts'
import { path } from './path.ts'

/** Beans, the pupil's own currency. */
export type Wallet = {
  balance: number
  totalEarned: number
  currencyName: string
  currencyIcon: string
  todayEarned: number
  dailyEarnCap: number
}

/** Which fields a payload has depends on the item's type. */
export type ShopItemPayload = {
  skinId?: string
  frameId?: string
  effect?: string
  credits?: number
  satiety?: number
  cleanliness?: number
  intimacy?: number
  outfitKey?: string
  tone?: string
  layer?: string
  slot?: string
  gearKey?: string
  speciesId?: string
  themeId?: string
  furnitureId?: string
  effectId?: string
}

export type ShopItem = {
  itemId: string
  type: ShopItemType | (string & {})
  name: string
  price: number
  desc?: string
  icon?: string
  payload?: ShopItemPayload
  ownedOnly?: boolean
  perStudentLimit?: number
  sortOrder?: number
  status?: 'on' | 'off'
  scope?: string
}

export type InventoryRow = {
  itemId: string
  qty: number
  equipped: boolean
  /** Missing once the item no longer exists. */
  item?: ShopItem | null
}

export type QuestRecord = {
  questId: string
  period: 'daily' | 'weekly'
  name: string
  icon: string
  description: string
  reward: number
  progress: number
  target: number
  status: 'claimable' | 'claimed' | (string & {})
}

export type BadgeRecord = {
  badgeId: string
  name: string
  icon: string
  description: string
  difficulty: string
  reward: number
  rewardEquipSlots?: number
  unlocked: boolean
  progress: number
  target: number
}

export type SavingsGoal = {
  targetItemId: string
  saved: number
  /** The price on the day the goal was set. */
  targetPrice: number
}

export type DonationSummary = { donationValue: number; donationCount: number }

export type GiftRecord = {
  giftId: string
  itemId: string
  status: 'pending' | 'claimed' | 'revoked'
  qty: number
  note?: string
  snapshot: { name: string; icon?: string; type: string; payload?: ShopItemPayload }
}

export type ClaimedGift = {
  ok: boolean
  reason?: string
  already?: boolean
  name?: string
  /** Set when the prize is a pet. */
  petSpeciesId?: string
}

/** `reason` tells why a request was refused. */
export type Outcome = { ok: boolean; reason?: string }

export const walletApi = {
  wallet: (studentId: string) => get<Wallet>(path`/students/${studentId}/wallet`),
  shopItems: (studentId: string) => getList<ShopItem>(path`/students/${studentId}/shop/items`),
  /** `price` is the one that the pupil has agreed to. */
  purchase: (studentId: string, itemId: string, price?: number) =>
    post<Outcome>(path`/students/${studentId}/shop/orders`, { itemId, price }),
  inventory: (studentId: string) => getList<InventoryRow>(path`/students/${studentId}/inventory`),
  equip: (studentId: string, itemId: string, equipped: boolean) =>
    post(path`/students/${studentId}/inventory/${itemId}/equip`, { equipped }),
  useItem: (studentId: string, itemId: string) =>
    post<Outcome & { name?: string; credits?: number }>(path`/students/${studentId}/inventory/${itemId}/use`),
  quests: (studentId: string) => getList<QuestRecord>(path`/students/${studentId}/quests`),
  claimQuest: (studentId: string, questId: string) =>
    post<Outcome & { amount?: number }>(path`/students/${studentId}/quests/${questId}/claim`),
  badges: (studentId: string) => getList<BadgeRecord>(path`/students/${studentId}/badges`),
  savings: (studentId: string) => get<{ savings: SavingsGoal | null }>(path`/students/${studentId}/wallet/savings`),
  setSavingsGoal: (studentId: string, targetItemId: string) =>
    put<Outcome & { unchanged?: boolean; refunded?: number }>(path`/students/${studentId}/wallet/savings/goal`, {
      targetItemId,
    }),
  depositSavings: (studentId: string, amount: number) =>
    post<Outcome>(path`/students/${studentId}/wallet/savings/deposit`, { amount }),
  redeemSavings: (studentId: string) => post<Outcome>(path`/students/${studentId}/wallet/savings/redeem`),
  cancelSavings: (studentId: string) => post<Outcome>(path`/students/${studentId}/wallet/savings/cancel`),
  donations: (studentId: string) => get<DonationSummary>(path`/students/${studentId}/donations`),
  donate: (studentId: string) => post<Outcome>(path`/students/${studentId}/donations`),
  gifts: (studentId: string) => get<{ items: GiftRecord[]; pending?: number }>(path`/students/${studentId}/gifts`),
  claimGift: (studentId: string, giftId: string) =>
    post<ClaimedGift>(path`/students/${studentId}/gifts/${giftId}/claim`),
  /** A parent's view of a child's wallet. */
  childWallet: (childId: string) => get<Wallet>(path`/wallet/children/${childId}`),
  parentReward: (childId: string, amount: number, note?: string) =>
    post<Outcome>(path`/wallet/children/${childId}/reward`, { amount, note }),
}
