import type { BadgeRecord } from '#api/walletApi.ts'
import type { BadgeTier } from '#domain/shopItems.ts'
import { clampSkillSlots } from '#domain/skills.ts'
import { afterAnswer, answersOf } from '#model/practice/answers.ts'
import { equipmentOf } from '#model/practice/skills.ts'
import { awardBeans, beanLinesOf } from '#model/purse/beans.ts'
import { beansFor } from '#model/purse/rewards.ts'
import { perPupil } from '#server/store.ts'

export const donationsOf = (studentId: string) => beanLinesOf(studentId).filter(({ scene }) => scene === 'donation')

/** The records that count, oldest first: the one that meets the target dates the badge. */
function stepsOf(studentId: string) {
  const answers = answersOf(studentId)
  return {
    correct: answers.filter(({ result }) => result.isCorrect),
    perfect: answers.filter(({ result }) => result.isPerfect),
    days: answers.filter(({ day }, place) => day !== answers[place - 1]?.day),
    donations: donationsOf(studentId),
  }
}

type Metric = keyof ReturnType<typeof stepsOf>
type Row = [Metric, target: number, BadgeTier, icon: string, name: string, text: string, slots?: number]

const ROWS: Row[] = [
  ['correct', 10, 'easy', '🌱', '破土而出', '累计答对 10 题'],
  ['days', 3, 'easy', '👣', '迈开步子', '有 3 天做过题'],
  ['perfect', 20, 'medium', '💡', '讲得明白', '累计完美回答 20 题'],
  ['donations', 3, 'medium', '💝', '小小爱心家', '捐赠 3 次'],
  ['days', 30, 'hard', '🌾', '日积月累', '有 30 天做过题', 1],
  ['correct', 2000, 'hard', '⛰️', '题山有路', '累计答对 2000 题'],
  ['perfect', 1000, 'legend', '💎', '千锤百炼', '累计完美回答 1000 题'],
  ['days', 365, 'legend', '🌳', '四季常青', '有 365 天做过题', 1],
]

export const BADGE_DEFS = ROWS.map(([metric, target, difficulty, icon, name, description, rewardEquipSlots]) => ({
  badgeId: `${metric}-${target}`,
  metric,
  target,
  difficulty,
  icon,
  name,
  description,
  rewardEquipSlots,
}))

/** Kept beside the bean lines, since a badge may pay nothing. */
const rewardedBadgesOf = perPupil('rewardedBadges', 1, (): string[] => [])

/** What a badge has paid, or would pay now: operators may have changed the rule since. */
function rewardOf(studentId: string, { badgeId, difficulty }: { badgeId: string; difficulty: BadgeTier }): number {
  if (!rewardedBadgesOf(studentId).includes(badgeId)) return beansFor(`badge.${difficulty}`)
  return beanLinesOf(studentId).find(({ scene, refId }) => scene === 'badge' && refId === badgeId)?.amount ?? 0
}

export function badgesOf(studentId: string): (BadgeRecord & { unlockedAt?: string })[] {
  const steps = stepsOf(studentId)
  return BADGE_DEFS.map(({ metric, target, ...badge }) => {
    const { length, [target - 1]: last } = steps[metric]
    return {
      ...badge,
      reward: rewardOf(studentId, badge),
      target,
      progress: Math.min(length, target),
      unlocked: length >= target,
      unlockedAt: last?.createdAt,
    }
  })
}

/** Pays for every badge that has been won since the last time: its beans and its slots for skills. */
export function rewardBadges(studentId: string): void {
  const paid = rewardedBadgesOf(studentId)
  const steps = stepsOf(studentId)
  for (const { badgeId, name, metric, target, difficulty, rewardEquipSlots = 0 } of BADGE_DEFS) {
    const last = steps[metric][target - 1]
    if (!last || paid.includes(badgeId)) continue
    paid.push(badgeId)
    const details = { refId: badgeId, note: name, at: last.createdAt }
    awardBeans(studentId, beansFor(`badge.${difficulty}`), 'badge', details)
    const equipment = equipmentOf(studentId)
    equipment.slots = clampSkillSlots(equipment.slots + rewardEquipSlots)
  }
}

afterAnswer(rewardBadges)
