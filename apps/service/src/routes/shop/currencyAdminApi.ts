// The economy's figures and settings, its reward rules and the badges' tiers.
import type {
  currencyAdminApi as api,
  BadgeTierAmounts,
  CurrencyConfig,
  RewardRule,
  RewardRulesOverview,
} from '#api/currencyAdminApi.ts'
import { BADGE_TIER_META, BADGE_TIERS } from '#domain/shopItems.ts'
import { allBeanLines, currency, walletOf } from '#model/purse/beans.ts'
import {
  beansFor,
  findRewardSlot,
  REWARD_GROUPS,
  REWARD_SLOT_DEFAULTS,
  rewardOverrides,
  ruleOf,
} from '#model/purse/rewards.ts'
import { BADGE_DEFS, badgesOf } from '#model/work/goals/badges.ts'
import { checkRewardRule, describeRewardRule } from '#page/console/currency/rewards/rewardRules.ts'
import { answer } from '#server/answer.ts'
import { badRequest } from '#server/errors.ts'
import { countOf, meanOf, rounded, shareOf, sumOf } from '#server/sums.ts'

const walletOwners = () => [...new Set(allBeanLines().map(({ studentId }) => studentId))]

answer<typeof api.dashboard>('GET /admin/currency/dashboard', () => {
  const wallets = walletOwners().map((studentId) => ({ studentId, ...walletOf(studentId) }))
  const totalEarned = sumOf(wallets, (wallet) => wallet.totalEarned)
  const totalBalance = sumOf(wallets, ({ balance }) => balance)
  const totalSpent = totalEarned - totalBalance
  const richest = wallets.toSorted((one, other) => other.balance - one.balance).slice(0, 10)
  return {
    totalEarned,
    totalSpent,
    totalBalance,
    walletCount: wallets.length,
    avgBalance: meanOf(wallets, ({ balance }) => balance) ?? 0,
    inflation: totalSpent && rounded(totalEarned / totalSpent, 2),
    topBalance: richest.map(({ studentId, balance }) => ({ studentId, balance })),
  }
})

answer<typeof api.config>('GET /admin/currency/config', () => {
  const { currencyName, dailyEarnCap, dailySpendCap } = currency()
  return { name: currencyName, caps: { dailyEarnCap, dailySpendCap } }
})

answer<typeof api.setConfig, Partial<CurrencyConfig>>(
  'PUT /admin/currency/config',
  { name: 'text', caps: { dailyEarnCap: 'number', dailySpendCap: 'number' } },
  ({ body: { name, caps } }) => {
    const { dailyEarnCap, dailySpendCap } = { ...currency(), ...caps }
    const areWhole = [dailyEarnCap, dailySpendCap].every((cap) => Number.isInteger(cap) && cap >= 0)
    if (!areWhole) throw badRequest('上限需为非负整数')
    Object.assign(currency(), { currencyName: name?.trim() || currency().currencyName, dailyEarnCap, dailySpendCap })
  },
)

function rewardsOverview(): RewardRulesOverview {
  const rows = REWARD_SLOT_DEFAULTS.map((slot) => ({ ...slot, ...ruleOf(slot) }))
  const answerTier5 = beansFor('answer.correct', 5)
  const sample = {
    answerTier5,
    firstPerfectD10: beansFor('answer.perfect', 10),
    promotionExam: beansFor('answer.promotion'),
    dailyFirstPractice: beansFor('answer.firstOfDay'),
  }
  const sampleTotal = sumOf(Object.values(sample), (beans) => beans)
  const { dailyEarnCap } = currency()
  const capUsage = shareOf(sampleTotal, dailyEarnCap)
  return {
    rows,
    sample,
    sampleTotal,
    dailyEarnCap,
    capUsage,
    totalCount: rows.length,
    changedCount: countOf(rows, ({ changed }) => changed),
    groups: REWARD_GROUPS,
    unknown: Object.keys(rewardOverrides()).filter((key) => !findRewardSlot(key)),
    capWarning: sampleTotal > dailyEarnCap ? 'danger' : capUsage >= 80 ? 'warn' : 'ok',
  }
}

/** All of them or, if one is refused, none. The factory rule is no override. */
function storeRules(rules: [key: string, rule: RewardRule | null][]): void {
  const checked = rules.map(([key, rule]) => {
    const slot = findRewardSlot(key)
    if (!slot || (rule && rule.kind !== slot.defaultRule.kind)) throw badRequest(`点位 ${key} 不接受这条规则`)
    const problem = rule && checkRewardRule(rule, slot)
    if (problem) throw badRequest(`「${slot.label}」${problem}`)
    return { key, rule: rule && describeRewardRule(rule) !== describeRewardRule(slot.defaultRule) ? rule : null }
  })
  for (const { key, rule } of checked) {
    if (rule) rewardOverrides()[key] = rule
    else delete rewardOverrides()[key]
  }
}

answer<typeof api.rewards>('GET /admin/currency/rewards', rewardsOverview)

answer<typeof api.setRewards, { overrides?: Record<string, RewardRule | null> }>(
  'PUT /admin/currency/rewards',
  ({ body }) => {
    storeRules(Object.entries(body.overrides ?? {}))
    const { capWarning, capUsage } = rewardsOverview()
    return { warnings: capWarning === 'ok' ? [] : [`试算已占日上限的 ${capUsage}%`] }
  },
)

answer<typeof api.badges>('GET /admin/currency/badges', () => {
  const tiers = BADGE_TIERS.map((difficulty) => {
    const { label, beans: defaultReward, hint } = BADGE_TIER_META[difficulty]
    const reward = beansFor(`badge.${difficulty}`)
    return { difficulty, label, hint, reward, defaultReward, overridden: reward !== defaultReward }
  })
  const standings = walletOwners().flatMap(badgesOf)
  const defs = BADGE_DEFS.map(({ target, ...badge }) => {
    const { label: difficultyLabel, reward, defaultReward } = tiers[BADGE_TIERS.indexOf(badge.difficulty)]
    const own = standings.filter(({ badgeId }) => badgeId === badge.badgeId)
    const payments = allBeanLines().filter(({ scene, refId }) => scene === 'badge' && refId === badge.badgeId)
    return {
      ...badge,
      difficultyLabel,
      reward,
      defaultReward,
      unlockedCount: countOf(own, ({ unlocked }) => unlocked),
      inProgressCount: countOf(own, ({ unlocked, progress }) => !unlocked && progress),
      issuedAmount: sumOf(payments, ({ amount }) => amount),
      issuedCount: payments.length,
      metricKindLabel: `累计达到 ${target}`,
      metricSource: badge.metric === 'donations' ? '糖豆流水' : '作答记录',
    }
  })
  const summary = {
    tiersOverridden: countOf(tiers, ({ overridden }) => overridden),
    badgeCount: defs.length,
    totalUnlocked: sumOf(defs, ({ unlockedCount }) => unlockedCount),
    totalInProgress: sumOf(defs, ({ inProgressCount }) => inProgressCount),
    totalIssued: sumOf(defs, ({ issuedAmount }) => issuedAmount),
    totalRewardAll: sumOf(defs, ({ reward }) => reward),
    walletCount: walletOwners().length,
  }
  return { tiers, summary, defs }
})

answer<typeof api.setBadgeTiers, Partial<BadgeTierAmounts>>(
  'PUT /admin/currency/badges/tiers',
  { easy: 'number', medium: 'number', hard: 'number', legend: 'number' },
  ({ body }) => {
    storeRules(Object.entries(body).map(([tier, amount]) => [`badge.${tier}`, { kind: 'flat', amount }]))
    const [easy, medium, hard, legend] = BADGE_TIERS.map((tier) => beansFor(`badge.${tier}`))
    return { easy, medium, hard, legend }
  },
)
