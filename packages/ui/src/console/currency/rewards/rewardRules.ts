import type { RewardRule, RewardRulesOverview, RewardSlotRow } from '#service/api/currencyAdminApi.ts'

export function describeRewardRule(rule: RewardRule): string {
  switch (rule.kind) {
    case 'flat':
      return `${rule.amount} 颗`
    case 'complexity':
      return rule.tiers.map((amount, place) => `${place + 1}档 ${amount}`).join(' / ')
    case 'perPart':
      return `${rule.amountPerPart} 颗 × 分量数`
    case 'linear':
      return `${rule.mult}×难度 + ${rule.add}`
    case 'multiply':
      return `再发 ${rule.factor} 倍基础额`
    case 'ratio':
      return `得分率 × ${rule.max}（最少 ${rule.min}）`
    default:
      return '（未知规则）'
  }
}

interface RuleField {
  label: string
  value: number
  /** Of the field, where it isn't the slot's cap. */
  max?: number
  /** The rule with another value in this field. */
  changed(value: number): RewardRule
}

export function rewardRuleFields(rule: RewardRule): RuleField[] {
  const field = (label: string, key: string, value: number, max?: number): RuleField => ({
    label,
    value,
    max,
    changed: (next) => ({ ...rule, [key]: next }),
  })
  switch (rule.kind) {
    case 'flat':
      return [field('颗数', 'amount', rule.amount)]
    case 'complexity':
      return rule.tiers.map((value, place) => ({
        label: `${place + 1}档`,
        value,
        changed: (next) => ({ ...rule, tiers: rule.tiers.with(place, next) }),
      }))
    case 'perPart':
      return [field('每分量', 'amountPerPart', rule.amountPerPart)]
    case 'linear':
      return [field('倍率', 'mult', rule.mult, 100), field('固定加成', 'add', rule.add)]
    case 'multiply':
      return [field('额外倍数', 'factor', rule.factor, 10)]
    case 'ratio':
      return [field('满分额', 'max', rule.max), field('最低额', 'min', rule.min)]
    default:
      return []
  }
}

export const rewardRuleValues = (rule: RewardRule): number[] => rewardRuleFields(rule).map(({ value }) => value)

/** The amounts that others have stored by now, with those that were edited here since `read`. */
export function withRuleEdits(read: RewardRule, edited: RewardRule, stored: RewardRule): RewardRule {
  const [before, mine] = [read, edited].map(rewardRuleValues)
  return mine.reduce(
    (rule, value, at) => (value === before[at] ? rule : rewardRuleFields(rule)[at].changed(value)),
    stored,
  )
}

/** What is wrong with the rule in this slot; null when it may be saved. */
export function checkRewardRule(
  rule: RewardRule,
  { maxAmount, zeroAllowed }: Pick<RewardSlotRow, 'maxAmount' | 'zeroAllowed'>,
): string | null {
  const values = rewardRuleValues(rule)
  if (values.some((value) => !Number.isInteger(value) || value < 0)) return '只能填非负整数'
  if (values.some((value) => value > maxAmount)) return `超过该点位单笔上限 ${maxAmount} 颗`
  if (!zeroAllowed && values.includes(0)) return '这是「答了就有」的点位，不能设为 0（要控总量请用日封顶）'
  if (rule.kind === 'ratio' && rule.min > rule.max) return '最低额不能大于满分额'
  return null
}

/** The sample is the one that was loaded: it doesn't know the new rule. */
export function saveQuestion(row: RewardSlotRow, rule: RewardRule, overview: RewardRulesOverview): string {
  const { sampleTotal, capUsage, capWarning } = overview
  return [
    `修改「${row.label}」：${describeRewardRule(row.effective)} → ${describeRewardRule(rule)}`,
    `保存后下一次发奖即按新规则生效；已发出的流水不追溯。\n按当前规则试算：一次「大档首通 ＋ 升级考 ＋ 首练」≈ ${sampleTotal} 颗，占日上限 ${capUsage}%。`,
    capWarning === 'danger' && '🔴 已经超过日上限，超出部分会被静默截断（学生看到"今日已领满"）。',
    capWarning === 'warn' && '⚠️ 已接近日上限（≥80%），再调高就可能撞顶。',
  ]
    .filter(Boolean)
    .join('\n\n')
}

export const savedText = (label: string, rule: RewardRule, warnings?: string[]): string =>
  `已保存「${label}」：${describeRewardRule(rule)}${warnings?.length ? `\u3000⚠️ ${warnings.join('；')}` : ''}`
