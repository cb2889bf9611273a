/*
 * Administers the beans that pupils earn and spend: reward rules, caps, shop items, badge rewards
 * and gifts. The functions share no data, only the path in `items` and the factory `seed`, which
 * the shop calls are built on. Reading usually gives an overview with both the default and the
 * value in force, while writing sends just the overrides or the form. Since nothing is cached
 * here, a screen has to fetch the overview again to see what a change did to the totals.
 */
import { del, get, getList, post, put } from './http.ts'
import { path } from './path.ts'
import { listParams } from './query.ts'
import type { GiftRecord, Outcome, ShopItem } from './walletApi.ts'

/** How many beans a slot pays. */
export type RewardRule =
  | { kind: 'flat'; amount: number }
  | { kind: 'complexity'; tiers: number[] }
  | { kind: 'perPart'; amountPerPart: number }
  | { kind: 'linear'; mult: number; add: number }
  | { kind: 'multiply'; factor: number }
  | { kind: 'ratio'; max: number; min: number }

export type RewardSlotRow = {
  key: string
  group: string
  label: string
  note?: string
  /** An exception to another slot. */
  isVariant?: boolean
  changed?: boolean
  /** The stored rule is unusable; the default one applies. */
  broken?: boolean
  maxAmount: number
  zeroAllowed?: boolean
  defaultRule: RewardRule
  /**
   * The rule in force. It equals `defaultRule` where the stored rule is unusable, so calculate and
   * display with this one and keep `defaultRule` for comparison.
   */
  effective: RewardRule
}

export type RewardRulesOverview = {
  totalCount: number
  changedCount: number
  rows: RewardSlotRow[]
  groups: Record<string, string>
  unknown: string[]
  sample: { answerTier5: number; firstPerfectD10: number; promotionExam: number; dailyFirstPractice: number }
  sampleTotal: number
  dailyEarnCap: number
  capUsage: number
  /**
   * The part `string & {}` accepts any other string while editors still suggest the two known
   * ones. Code that branches on the value therefore needs a default case.
   */
  capWarning?: 'danger' | 'warn' | (string & {})
}

export type CurrencyConfig = {
  name: string
  /** Beans a day; 0 spends without limit. Other caps go back as they came. */
  caps: { dailyEarnCap: number; dailySpendCap: number; [cap: string]: unknown }
}

export type CurrencyDashboard = {
  totalEarned: number
  totalSpent: number
  totalBalance: number
  walletCount: number
  avgBalance: number
  inflation: number
  topBalance: { studentId: string; balance: number }[]
}

/**
 * Its keys also serve as the difficulty names of the tiers and badges in `BadgeTiersOverview`, so
 * a key added here widens those types too.
 */
export type BadgeTierAmounts = { easy: number; medium: number; hard: number; legend: number }

export type BadgeTiersOverview = {
  tiers: {
    difficulty: keyof BadgeTierAmounts
    label: string
    reward: number
    defaultReward: number
    overridden: boolean
    hint?: string
  }[]
  summary: {
    tiersOverridden: number
    badgeCount: number
    totalUnlocked: number
    totalInProgress: number
    totalIssued: number
    totalRewardAll: number
    walletCount: number
  }
  /**
   * Each badge repeats the reward and label of its difficulty, so a list of badges can be shown
   * without looking up `tiers`. After `setBadgeTiers` these copies are out of date until `badges`
   * is called again.
   */
  defs: {
    badgeId: string
    icon: string
    name: string
    difficulty: keyof BadgeTierAmounts
    difficultyLabel: string
    reward: number
    defaultReward: number
    rewardEquipSlots?: number
    unlockedCount: number
    inProgressCount: number
    issuedAmount: number
    issuedCount: number
    description: string
    metric: string
    metricKindLabel?: string
    metricSource?: string
  }[]
}

/** A built-in item; `listed` once it stands on the shelf. */
export type ShopPreset = Omit<ShopItem, 'scope' | 'status'> & { listed: boolean }

/**
 * Neither a new item nor an update can carry an id or a sort position through this type. For an
 * update the id goes into the path.
 */
export type ShopItemForm = Omit<ShopItem, 'itemId' | 'sortOrder'>

export type GiftStudent = { studentId: string; name?: string; stage?: string; grade?: number }

/**
 * The former `snapshot` is omitted before the new one is added. A plain intersection would demand
 * both shapes of the field at once.
 */
export type GrantedGift = Omit<GiftRecord, 'snapshot'> & {
  snapshot: { name: string; icon?: string }
  studentId: string
  studentName?: string
  createdAt?: string
  claimedAt?: string
  revokedAt?: string
}

type LedgerFilters = { studentId?: string; scene?: string; limit?: number; offset?: number }
type GiftFilters = { status?: string; studentId?: string; itemId?: string; limit?: number }

/**
 * Serves as it stands for listing and creating, and is nested in further `path` templates for
 * single items, publishing and seeding. Changing it moves all of these calls together.
 */
const items = path`/admin/currency/shop/items`
/**
 * Returns a function, so that no request goes out while the object below is being built.
 * `seed('skins')`, for instance, gives a call that posts to
 * `/admin/currency/shop/items/seed-skins`. `seedPacks` is written out because its answer also
 * lists the packs.
 */
const seed = (kind: string) => () => post<{ created: number }>(path`${items}/seed-${kind}`)

export const currencyAdminApi = {
  rewards: () => get<RewardRulesOverview>(path`/admin/currency/rewards`),
  /** Null drops a slot's own rule. */
  setRewards: (overrides: Record<string, RewardRule | null>) =>
    put<{ warnings?: string[] } | null>(path`/admin/currency/rewards`, { overrides }),
  config: () => get<CurrencyConfig>(path`/admin/currency/config`),
  // Sends the whole object. Build it from a copy of what `config` answered, otherwise caps that
  // this type does not name drop out of the request.
  setConfig: (config: CurrencyConfig) => put(path`/admin/currency/config`, config),
  shopItems: () => getList<ShopItem>(items),
  shopPresets: () => getList<ShopPreset>(path`/admin/currency/shop/presets`),
  publishPreset: (itemId: string) =>
    post<{ action: 'unchanged' | 'listed' | (string & {}) }>(path`${items}/publish`, { itemId }),
  seedSkins: seed('skins'),
  seedFrames: seed('frames'),
  seedMenuEffects: seed('menu-effects'),
  seedFilterEffects: seed('filter-effects'),
  seedLoadEffects: seed('load-effects'),
  /** `fromPackage` is false where no recharge package gave the amount. */
  seedPacks: () =>
    post<{ created: number; packs: { name: string; credits: number; fromPackage: boolean }[] }>(
      path`${items}/seed-packs`,
    ),
  createItem: (item: ShopItemForm) => post(items, item),
  // Accepts any part of the form, so a change of price can go out alone.
  updateItem: (itemId: string, item: Partial<ShopItemForm>) => put(path`${items}/${itemId}`, item),
  /** An item that a pupil owns is taken off sale instead. */
  deleteItem: (itemId: string) => del(path`${items}/${itemId}`),
  // Picks the four filters by name, so further properties of the caller's object do not reach the
  // query. The argument is required here, unlike in `gifts`; `{}` asks without filters.
  ledger: ({ studentId, scene, limit, offset }: LedgerFilters) =>
    get<unknown>(path`/admin/currency/ledger?${listParams({ studentId, scene, limit, offset })}`),
  adjust: (request: object) => post<unknown>(path`/admin/currency/adjust`, request),
  dashboard: () => get<CurrencyDashboard>(path`/admin/currency/dashboard`),
  badges: () => get<BadgeTiersOverview>(path`/admin/currency/badges`),
  setBadgeTiers: (tiers: Partial<BadgeTierAmounts>) => put<BadgeTierAmounts>(path`/admin/currency/badges/tiers`, tiers),
  giftItems: () => getList<ShopItem>(path`/admin/currency/gift/items`),
  // `q` is in the query even without a search text. Calling it with no arguments asks for an empty
  // `q` and a limit of 200.
  giftStudents: (q?: string, limit = 200) =>
    getList<GiftStudent>(path`/admin/currency/gift/students?q=${q ?? ''}&limit=${limit}`),
  // Can succeed in part: pupils who got nothing are listed in `skipped` with the reason. A
  // resolved call is therefore no proof that everybody was served.
  grantGift: (request: { itemId: string; studentIds: string[]; qty: number; note?: string }) =>
    post<{ sent: number; skipped: { name: string; reason: string }[] }>(path`/admin/currency/gift`, request),
  gifts: ({ status, studentId, itemId, limit }: GiftFilters = {}) =>
    getList<GrantedGift>(path`/admin/currency/gift?${listParams({ status, studentId, itemId, limit })}`),
  revokeGift: (giftId: string) => post<Outcome>(path`/admin/currency/gift/${giftId}/revoke`),
}
