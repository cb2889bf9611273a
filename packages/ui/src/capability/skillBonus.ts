import type { SkillBonus } from '#domain/skills.ts'
import { formatPercentPrecise } from '#kit/format.ts'

const rate =
  (before: string, after = '') =>
  (value: number) =>
    `${before}${formatPercentPrecise(value)}${after}`
const beans = (before: string) => (value: number) => `${before}${value} 颗`

/** In the order in which they are told. */
const LABELS: readonly [field: Exclude<keyof SkillBonus, 'defs'>, label: (value: number) => string][] = [
  ['doubleChance', rate('', ' 概率双倍')],
  ['extraRatio', rate('每次 +')],
  ['flatAmount', beans('每笔 +')],
  ['extraFloor', beans('保底 +')],
  ['dailyFirstDouble', () => '每日首笔双倍'],
  ['streakRatioPerDay', rate('连续每天 +')],
  ['earnCapRatio', rate('每日上限 +')],
  ['spendCapRatio', rate('消费上限 +')],
  ['shopDiscountRatio', rate('商城 −')],
  ['creditDiscountRatio', rate('AI 积分 −')],
  ['obtainRatio', rate('技能概率 +')],
  ['reqDownRatio', rate('升级需求 −')],
  ['reviewIntervalRatio', rate('复习间隔 +')],
  ['petExpChanceRatio', rate('宠物经验率 +')],
]

/** What equipped skills give, as short labels. */
export function skillBonusLabels(bonus: Partial<SkillBonus> | null | undefined): string[] {
  return LABELS.flatMap(([field, label]) => {
    const value = Number(bonus?.[field] ?? 0)
    return value > 0 ? [label(value)] : []
  })
}

export const skillBonusText = (bonus: Partial<SkillBonus> | null | undefined): string =>
  skillBonusLabels(bonus).join(' · ')

/** For cards: the first two labels and how many there are besides. */
export function skillBonusShortText(bonus: Partial<SkillBonus> | null | undefined): string {
  const labels = skillBonusLabels(bonus)
  const shown = labels.slice(0, 2).join(' · ')
  return labels.length > 2 ? `${shown} · +${labels.length - 2} 项` : shown
}
