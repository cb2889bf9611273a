/*
 * Defines the rules for skills: rarity, the probability of being granted, the score each level
 * asks for, and what equipped skills give together. The definitions tie a stored code to a kind,
 * and the kind leads to a rule that names the bonus field, its cap and the share per level.
 * Aggregation walks the skills, resolves their codes through that chain and adds into one bonus
 * object. Parts of that bonus can then be fed back, as into the level requirement and the review
 * interval. Numbers from outside are mostly taken as unknown and brought into range instead of
 * being rejected.
 */
import { entryOf } from './lookup.ts'
import { clamp, roundTo } from './numbers.ts'

export const SKILL_LEVEL_COUNT = 10
export const SKILL_CATEGORIES = ['学习', '沟通', '职场', '生活', '创意', '思维'] as const
export const SKILL_NAME_MAX_LENGTH = 5
export const SKILL_DIFFICULTY_DEFAULT = 1
export const SKILL_DIFFICULTY_MIN = 1
/**
 * At this difficulty the top requirement is 65: 10 + 10.5 × 2.34 is 34.57, rounded to 35 and taken
 * from 100.
 */
export const SKILL_DIFFICULTY_MAX = 3.34
export const SKILL_PROBABILITY_MIN = 0.01
export const SKILL_PROBABILITY_MAX = 1
export const SKILL_PROBABILITY_STEP_DEFAULT = 0.05
export const SKILL_SLOTS_MAX = 3
export const SKILL_SLOTS_DEFAULT = 1
export const SKILL_EFFECT_CODES_MAX = 5
export const SKILL_REQ_DOWN_CAP = 0.2

export type SkillCategory = (typeof SKILL_CATEGORIES)[number]

export const RARITY_LABELS = {
  common: '普通',
  uncommon: '精良',
  rare: '稀有',
  legendary: '传说',
} as const

export type SkillRarity = keyof typeof RARITY_LABELS

/**
 * Numeric strings, null, NaN and infinities all give the fallback; nothing is converted.
 */
const finite = (value: unknown, fallback: number) =>
  typeof value === 'number' && Number.isFinite(value) ? value : fallback

/**
 * The bounds belong to the higher rarity: 1.4 is already uncommon, 2 rare and 2.6 legendary. A
 * missing difficulty counts as 1 and is common.
 */
export function rarityOfFactor(difficulty: unknown): SkillRarity {
  const factor = finite(difficulty, SKILL_DIFFICULTY_DEFAULT)
  if (factor >= 2.6) return 'legendary'
  if (factor >= 2) return 'rare'
  return factor >= 1.4 ? 'uncommon' : 'common'
}

/**
 * Fractions are cut before clamping, so 2.9 gives 2 slots, while 0 still gives 1.
 */
export function clampSkillSlots(value: unknown): number {
  return clamp(Math.floor(finite(value, SKILL_SLOTS_DEFAULT)), 1, SKILL_SLOTS_MAX)
}

// How likely a skill is granted

export function clampProbability(value: unknown, fallback = 0.1): number {
  // Rounding to four places comes last, so results that differ only beyond that compare as equal.
  // The minimum of 0.01 means that even a stored 0 leaves a small chance.
  return roundTo(clamp(finite(value, fallback), SKILL_PROBABILITY_MIN, SKILL_PROBABILITY_MAX), 4)
}

type LevelProbabilities = readonly (number | null)[] | null | undefined

/** The probability of a level: its own where the skill is graded, else the one for all levels. */
export function levelProbability(
  levelProbabilities: LevelProbabilities,
  acquisitionProbability: unknown,
  level: number,
): number {
  // Levels count from 1 and the list from 0. A level past the end, or a null entry, falls through
  // to the common probability, which is 0.1 when that is missing too.
  return clampProbability(levelProbabilities?.[Math.round(level) - 1], clampProbability(acquisitionProbability))
}

/** A probability for each level, rising by the step. */
export function probabilityLadder(
  base: unknown,
  step: number = SKILL_PROBABILITY_STEP_DEFAULT,
  levels = SKILL_LEVEL_COUNT,
): number[] {
  const first = clampProbability(base)
  // NaN fails both comparisons and so also takes the default step.
  const rise = step > 0 && step <= 1 ? step : SKILL_PROBABILITY_STEP_DEFAULT
  // Each entry is computed from the first, not from the one before, so rounding doesn't build up.
  // From 0.5 with a step of 0.1 the ladder reaches 1 at level 6 and stays there.
  return Array.from({ length: levels }, (_, index) => clampProbability(first + rise * index))
}

export function hasLevelledProbabilities(list: LevelProbabilities): boolean {
  // A list counts as graded only if some entry differs from the first after clamping, so [0.1,
  // 0.10001] does not. Null entries compare as 0.1, and an empty or missing list gives false.
  return Boolean(list?.some((entry) => clampProbability(entry) !== clampProbability(list[0])))
}

// What a level asks for, as an effective score from 0 to 100

/** What level 10 asks for: 90 at difficulty 1, 65 at the highest. */
export function skillTopRequirement(difficulty: unknown): number {
  // The clamp keeps the result between 55 and 90 even for a difficulty outside the usual range: 9
  // would subtract 104.5 but subtracts 45, and anything below 1 is treated like 1.
  return 100 - Math.round(clamp(10 + 10.5 * (finite(difficulty, SKILL_DIFFICULTY_DEFAULT) - 1), 10, 45))
}

const FIRST_LEVEL_REQUIREMENT = 5

/** The score that a level asks for, lowered by the bonus of equipped skills. */
export function skillLevelRequirement(level: number, difficulty: unknown, reqDownRatio = 0): number {
  const top = skillTopRequirement(difficulty)
  // A straight line from 5 at level 1 to the top requirement at level 10. With difficulty 1 each
  // level adds 85 / 9, so level 5 asks for about 42.8.
  const full = FIRST_LEVEL_REQUIREMENT + ((top - FIRST_LEVEL_REQUIREMENT) / (SKILL_LEVEL_COUNT - 1)) * (level - 1)
  // The bonus is capped here again, since the ratio may come from elsewhere than the aggregation.
  // The outer clamp keeps levels past 10 from asking for more than the top.
  return roundTo(clamp(full * (1 - clamp(finite(reqDownRatio, 0), 0, SKILL_REQ_DOWN_CAP)), 0, top), 1)
}

/** The level that a score stands for; above 10 when the score is past the top. */
export function skillLevelForAbility(score: number, difficulty: unknown = SKILL_DIFFICULTY_DEFAULT): number {
  // Level 1 lies at score 0 and level 10 at the top requirement. At difficulty 1 a score of 45
  // gives 1 + 45 × 9 / 90, which is 5.5.
  return roundTo(1 + (score * (SKILL_LEVEL_COUNT - 1)) / skillTopRequirement(difficulty), 1)
}

// What an equipped skill gives

/** What the effects of equipped skills add up to; ratios are fractions. */
export interface SkillBonus {
  doubleChance: number
  extraRatio: number
  flatAmount: number
  extraFloor: number
  /**
   * A switch, not an amount: one skill with the effect turns it on and further ones change
   * nothing.
   */
  dailyFirstDouble: boolean
  streakRatioPerDay: number
  earnCapRatio: number
  spendCapRatio: number
  shopDiscountRatio: number
  obtainRatio: number
  reqDownRatio: number
  reviewIntervalRatio: number
  petExpChanceRatio: number
  creditDiscountRatio: number
  /** The effects that took part, each once. */
  defs: SkillEffectDef[]
}

/**
 * The fields that hold plain numbers, so a rule can name one of them and the aggregation can add
 * to it without knowing which it is.
 */
type Amount = Exclude<keyof SkillBonus, 'dailyFirstDouble' | 'defs'>

interface EffectRule {
  field: Amount
  cap: number
  /** What one skill contributes at its level. */
  at: (level: number) => number
  /** The largest contribution counts instead of the sum. */
  largest?: boolean
}

const perLevel = (share: number) => (level: number) => share * level

/**
 * `satisfies` checks each rule yet keeps the exact keys, from which the effect kinds are derived.
 * A kind added here is aggregated without a new branch, but needs a definition below before a code
 * can reach it.
 */
const EFFECT_RULES = {
  bean_extra_ratio: { field: 'extraRatio', cap: 0.5, at: perLevel(0.05) },
  bean_flat_amount: { field: 'flatAmount', cap: 5, at: (level) => Math.ceil(level / 2) },
  bean_extra_floor: { field: 'extraFloor', cap: 1, at: () => 1, largest: true },
  bean_streak_ratio: { field: 'streakRatioPerDay', cap: 0.1, at: perLevel(0.01) },
  bean_earn_cap_ratio: { field: 'earnCapRatio', cap: 0.2, at: perLevel(0.02) },
  spend_cap_ratio: { field: 'spendCapRatio', cap: 0.2, at: perLevel(0.02) },
  shop_discount_ratio: { field: 'shopDiscountRatio', cap: 0.2, at: perLevel(0.01) },
  skill_obtain_ratio: { field: 'obtainRatio', cap: 0.2, at: perLevel(0.02) },
  skill_req_down_ratio: { field: 'reqDownRatio', cap: SKILL_REQ_DOWN_CAP, at: perLevel(0.02) },
  review_interval_ratio: { field: 'reviewIntervalRatio', cap: 0.2, at: perLevel(0.02) },
  pet_exp_chance_ratio: { field: 'petExpChanceRatio', cap: 0.3, at: perLevel(0.03) },
  credit_discount_ratio: { field: 'creditDiscountRatio', cap: 0.1, at: perLevel(0.01), largest: true },
} satisfies Record<string, EffectRule>

/**
 * The two kinds named here have no rule: one takes its chance from the skill's own probabilities,
 * the other is only on or off.
 */
export type SkillEffectKind = keyof typeof EFFECT_RULES | 'bean_double_chance' | 'bean_daily_first_double'

interface SkillEffectDef {
  /** The backend stores it in a skill's `attributeCodes`. */
  code: string
  kind: SkillEffectKind
  label: string
  description: string
}

/**
 * The percentages in the descriptions are written by hand and must be changed together with the
 * shares in the rules.
 */
export const SKILL_EFFECT_DEFS: readonly SkillEffectDef[] = [
  {
    code: 'lucky_double',
    kind: 'bean_double_chance',
    label: '好运翻倍',
    description: '得到糖豆时有机会翻倍，等级越高机会越大',
  },
  {
    code: 'bean_harvest',
    kind: 'bean_extra_ratio',
    label: '丰收',
    description: '每次得到的糖豆都按比例多一些，每级多 5%',
  },
  {
    code: 'bean_pocket',
    kind: 'bean_flat_amount',
    label: '多给几颗',
    description: '每笔糖豆奖励再多给几颗，满级多 5 颗',
  },
  { code: 'bean_guard', kind: 'bean_extra_floor', label: '保底一颗', description: '加成再小，每笔也至少多得 1 颗糖豆' },
  { code: 'first_double', kind: 'bean_daily_first_double', label: '开门红', description: '每天第一笔糖豆奖励直接翻倍' },
  {
    code: 'streak_fire',
    kind: 'bean_streak_ratio',
    label: '越学越多',
    description: '连续学习的天数越多，每笔糖豆的加成越高',
  },
  {
    code: 'bigger_jar',
    kind: 'bean_earn_cap_ratio',
    label: '大糖罐',
    description: '每天能得到的糖豆上限提高，每级提高 2%',
  },
  {
    code: 'bigger_purse',
    kind: 'spend_cap_ratio',
    label: '大钱包',
    description: '能花的糖豆上限提高，每级提高 2%',
  },
  {
    code: 'smart_buyer',
    kind: 'shop_discount_ratio',
    label: '精打细算',
    description: '在商城买东西更便宜，每级便宜 1%',
  },
  {
    code: 'skill_finder',
    kind: 'skill_obtain_ratio',
    label: '一学就会',
    description: '更容易得到新技能，每级提高 2% 的机会',
  },
  {
    code: 'easy_climb',
    kind: 'skill_req_down_ratio',
    label: '轻装上阵',
    description: '技能升级需要的能力分降低，每级降低 2%',
  },
  {
    code: 'long_memory',
    kind: 'review_interval_ratio',
    label: '记得更牢',
    description: '两次复习之间隔得更久，每级延长 2%',
  },
  {
    code: 'pet_coach',
    kind: 'pet_exp_chance_ratio',
    label: '宠物教练',
    description: '宠物更容易得到经验，每级提高 3% 的机会',
  },
  { code: 'ai_saver', kind: 'credit_discount_ratio', label: '省着用', description: 'AI 讲解和批改少用积分，每级省 1%' },
]

/**
 * The table is a plain object and inherits names such as 'constructor', which is why lookups go
 * through `entryOf` instead of indexing it directly.
 */
export const SKILL_EFFECTS_BY_CODE: Readonly<Partial<Record<string, SkillEffectDef>>> = Object.fromEntries(
  SKILL_EFFECT_DEFS.map((def) => [def.code, def]),
)

export function isSkillEffectCode(value: unknown): value is string {
  return entryOf(SKILL_EFFECTS_BY_CODE, value) !== undefined
}

/** The effects of a skill's codes, each once; codes that no longer exist are skipped. */
export function skillEffectDefsOf(codes: readonly string[] | null | undefined): SkillEffectDef[] {
  // A missing list makes an empty set. The set keeps the order of first appearance, and an unknown
  // code becomes an empty array that flatMap drops.
  const known = [...new Set(codes)].flatMap((code) => entryOf(SKILL_EFFECTS_BY_CODE, code) ?? [])
  // Cut only after unknown codes are gone, so they don't use up any of the five places.
  return known.slice(0, SKILL_EFFECT_CODES_MAX)
}

interface SkillBonusInput {
  codes?: readonly string[] | null
  level?: number | null
  levelProbabilities?: LevelProbabilities
  acquisitionProbability?: number | null
}

export function aggregateSkillEffects(
  skills: readonly (SkillBonusInput | null | undefined)[] | null | undefined,
): SkillBonus {
  const bonus: SkillBonus = {
    doubleChance: 0,
    extraRatio: 0,
    flatAmount: 0,
    extraFloor: 0,
    dailyFirstDouble: false,
    streakRatioPerDay: 0,
    earnCapRatio: 0,
    spendCapRatio: 0,
    shopDiscountRatio: 0,
    obtainRatio: 0,
    reqDownRatio: 0,
    reviewIntervalRatio: 0,
    petExpChanceRatio: 0,
    creditDiscountRatio: 0,
    defs: [],
  }
  for (const skill of Array.isArray(skills) ? skills : []) {
    if (!skill) continue
    // A level that is missing, 0 or not a number counts as 1, and 12 counts as 10.
    const level = clamp(Math.round(Number(skill.level) || 1), 1, SKILL_LEVEL_COUNT)
    for (const def of skillEffectDefsOf(skill.codes)) {
      // Comparing by identity works because every definition comes from the one shared table.
      if (!bonus.defs.includes(def)) bonus.defs.push(def)
      if (def.kind === 'bean_daily_first_double') {
        bonus.dailyFirstDouble = true
      } else if (def.kind === 'bean_double_chance') {
        const chance = levelProbability(skill.levelProbabilities, skill.acquisitionProbability, level)
        // Chances are added, not combined as independent draws: 0.6 and 0.6 give 1.
        bonus.doubleChance = Math.min(1, bonus.doubleChance + chance)
      } else {
        // The annotation widens the rule to the common shape, since most entries don't have
        // `largest`.
        const { field, cap, at, largest }: EffectRule = EFFECT_RULES[def.kind]
        const amount = largest ? Math.max(bonus[field], at(level)) : bonus[field] + at(level)
        // Capping at each step gives the same result as capping once at the end, because no rule
        // contributes a negative amount.
        bonus[field] = Math.min(cap, amount)
      }
    }
  }
  return bonus
}

/** By how much the bonus stretches the days between two reviews. */
export function reviewIntervalFactor(bonus: Pick<SkillBonus, 'reviewIntervalRatio'> | null | undefined): number {
  // A ratio of 0.1 gives 1.1 and 0.5 stops at 1.2. The lower bound of 0 means the factor never
  // shortens an interval, and a missing bonus leaves it at 1.
  return 1 + clamp(finite(bonus?.reviewIntervalRatio, 0), 0, EFFECT_RULES.review_interval_ratio.cap)
}
