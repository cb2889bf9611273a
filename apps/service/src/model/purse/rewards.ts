// How many beans each occasion pays: the factory rules, and what operators have put in their place.
import type { RewardRule, RewardSlotRow } from '#api/currencyAdminApi.ts'
import { clamp } from '#domain/numbers.ts'
import { BADGE_TIER_META, BADGE_TIERS } from '#domain/shopItems.ts'
import { TRAINING_GOAL_PERIOD_META, TRAINING_GOAL_PERIODS } from '#domain/trainings.ts'
import { QUEST_DEFS } from '#seed/quests.ts'
import { newContent } from '#server/steps.ts'
import { slice } from '#server/store.ts'

export const REWARD_GROUPS = { answer: '答题', training: '专项训练', daily: '每日与任务', badge: '成就' }

type Slot = Omit<RewardSlotRow, 'effective' | 'changed'>

const flat = (amount: number): RewardRule => ({ kind: 'flat', amount })
const MAY_BE_ZERO = { zeroAllowed: true }

const slotOf =
  (group: keyof typeof REWARD_GROUPS) =>
  (key: string, label: string, defaultRule: RewardRule, maxAmount: number, note: string, more = {}): Slot => ({
    key,
    group,
    label,
    defaultRule,
    maxAmount,
    note,
    ...more,
  })
const [answer, training, daily, badge] = [slotOf('answer'), slotOf('training'), slotOf('daily'), slotOf('badge')]

/** For what pupils read as a fixed sum, whatever the rule says. */
const told = (note: string, sum: string) => `${note}；学生页面上写的是 ${sum}，改动后请另行告知`

export const REWARD_SLOT_DEFAULTS: readonly Slot[] = [
  answer('answer.correct', '答对', { kind: 'complexity', tiers: [1, 2, 3, 4, 5] }, 20, '难度 1–10 每两级为一档'),
  answer('answer.perfect', '完美回答', { kind: 'linear', mult: 0, add: 3 }, 50, '在答对之外另发', MAY_BE_ZERO),
  answer('answer.promotion', '升级考', flat(50), 200, told('通过升级考时另发', '50 颗'), MAY_BE_ZERO),
  answer('answer.firstOfDay', '每日首练', flat(0), 50, '当天第一次作答另发', MAY_BE_ZERO),
  answer('answer.selfReview', '错题自评', { kind: 'perPart', amountPerPart: 2 }, 10, '按自评得到的元认知点数'),
  training(
    'wordform.right',
    '词性转换',
    { kind: 'linear', mult: 1, add: 0 },
    20,
    told('按词对的难度', '1—5 颗'),
    MAY_BE_ZERO,
  ),
  training('wordform.wrong', '词性转换 · 答错', flat(1), 10, told('答错也有的鼓励', '1 颗'), { isVariant: true }),
  training(
    'writing.goodSentence',
    '作文好句',
    { kind: 'perPart', amountPerPart: 3 },
    20,
    told('按新写出的好句数', '每句 3 颗'),
  ),
  training('classics.fullScore', '名著翻译满分', flat(5), 50, told('第一次提交就得满分', '5 颗')),
  ...QUEST_DEFS.map(({ questId, name, reward, description }) =>
    daily(`quest.${questId}`, `任务 · ${name}`, flat(reward), 200, description),
  ),
  daily('streak.7', '连续学习 7 天', flat(10), 200, '连续第 7 天做题时发放'),
  daily('streak.30', '连续学习 30 天', flat(30), 500, '连续第 30 天做题时发放'),
  ...TRAINING_GOAL_PERIODS.map((period) => {
    const { label, reward, cardTitle } = TRAINING_GOAL_PERIOD_META[period]
    return daily(`reading.planTarget.${period}`, `精读训练目标 · ${label}`, flat(reward), 500, `达成${cardTitle}时发放`)
  }),
  ...BADGE_TIERS.map((tier) => {
    const { label, beans, hint } = BADGE_TIER_META[tier]
    return badge(`badge.${tier}`, `成就 · ${label}`, flat(beans), 500, hint, MAY_BE_ZERO)
  }),
]

export const rewardOverrides = slice(
  'rewardOverrides',
  2,
  // Half an hour of practice, about fourteen answers, has to feed and wash a pet. That takes 150 beans a day, of which the
  // answers themselves pay 25.
  (): Partial<Record<string, RewardRule>> => ({ 'quest.daily_correct_10': flat(170) }),
  { 2: newContent },
)

export const findRewardSlot = (key: string) => REWARD_SLOT_DEFAULTS.find((slot) => slot.key === key)

/** An override of another kind than the slot's is broken, and the factory rule holds. */
export function ruleOf({ key, defaultRule }: Slot): Pick<RewardSlotRow, 'changed' | 'broken' | 'effective'> {
  const own = rewardOverrides()[key]
  const broken = Boolean(own && own.kind !== defaultRule.kind)
  return { changed: Boolean(own), broken, effective: own && !broken ? own : defaultRule }
}

/** What a slot pays now. `measure` is what its kind of rule counts: tier, parts, difficulty, base or share. */
export function beansFor(key: string, measure = 1): number {
  const rule = ruleOf(findRewardSlot(key)!).effective
  switch (rule.kind) {
    case 'flat':
      return rule.amount
    case 'complexity':
      return rule.tiers[clamp(measure, 1, rule.tiers.length) - 1]
    case 'perPart':
      return rule.amountPerPart * measure
    case 'linear':
      return Math.round(rule.mult * measure) + rule.add
    case 'multiply':
      return rule.factor * measure
    case 'ratio':
      return Math.max(rule.min, Math.round(rule.max * measure))
  }
}
