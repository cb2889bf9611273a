/*
 * Derives badges from what a pupil has done and pays for each one once. Progress is not stored:
 * every look counts the answers, attempts or donations again and compares them with the target.
 * What is stored is the list of badge ids already paid, which decides whether a badge shows the
 * current rule's reward or the amount booked. Payment runs after an answer, and also over all
 * pupils when the past-badges slice is set up.
 */
import type { BadgeRecord } from '#api/walletApi.ts'
import type { BadgeTier } from '#domain/shopItems.ts'
import { clampSkillSlots } from '#domain/skills.ts'
import { otherFamilies } from '#seed/families.ts'
import { perPupil, slice } from '#server/store.ts'
import { afterAnswer, answersOf } from './answers.ts'
import { attemptsOf } from './attempts.ts'
import { awardBeans, beanLinesOf } from './beans.ts'
import { pupils } from './pupils.ts'
import { beansFor } from './rewards.ts'
import { equipmentOf } from './skills.ts'

export const donationsOf = (studentId: string) => beanLinesOf(studentId).filter(({ scene }) => scene === 'donation')

/** The records that count, oldest first: the one that meets the target dates the badge. */
const STEPS = {
  correct: (id: string) => answersOf(id).filter(({ result }) => result.isCorrect),
  perfect: (id: string) => attemptsOf(id).filter(({ result }) => result.isPerfect),
  // Keeps the first answer of each day by comparing with the one before, which works only while
  // answers of one day stand together.
  days: (id: string) => answersOf(id).filter(({ day }, place, all) => day !== all[place - 1]?.day),
  donations: donationsOf,
}

type Row = [keyof typeof STEPS, target: number, BadgeTier, icon: string, name: string, text: string, slots?: number]

/**
 * Metric and target form the badge id, so each pair must be unique. Changing a target makes a new
 * id, which counts as unpaid for everybody.
 */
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
  // A paid badge without a bean line shows 0.
  return beanLinesOf(studentId).find(({ scene, refId }) => scene === 'badge' && refId === badgeId)?.amount ?? 0
}

export const badgesOf = (studentId: string): (BadgeRecord & { unlockedAt?: string })[] =>
  BADGE_DEFS.map(({ metric, target, ...badge }) => {
    // With a target of 3 days, the third kept record, at index 2, gives the date; with fewer
    // records it is undefined, and so is `unlockedAt`.
    const steps = STEPS[metric](studentId)
    return {
      ...badge,
      reward: rewardOf(studentId, badge),
      target,
      progress: Math.min(steps.length, target),
      unlocked: steps.length >= target,
      unlockedAt: steps[target - 1]?.createdAt,
    }
  })

/** Pays for every badge that has been won since the last time: its beans and its slots for skills. */
export function rewardBadges(studentId: string): void {
  const paid = rewardedBadgesOf(studentId)
  // The rewards are all worked out before the loop marks anything as paid. Asked for after the
  // push, a badge's reward would be looked up in the bean lines, where it is not yet booked.
  for (const { badgeId, name, reward, rewardEquipSlots = 0, unlockedAt } of badgesOf(studentId)) {
    if (!unlockedAt || paid.includes(badgeId)) continue
    paid.push(badgeId)
    // Dated to the day the badge was won, not to the moment of paying.
    awardBeans(studentId, reward, 'badge', { refId: badgeId, note: name, at: unlockedAt })
    const equipment = equipmentOf(studentId)
    equipment.slots = clampSkillSlots(equipment.slots + rewardEquipSlots)
  }
}

afterAnswer(rewardBadges)

// The slice holds only an empty object; its initialiser is there for what it does, which is to pay
// badges already earned.
slice('pastBadges', 2, () => {
  otherFamilies()
  for (const { _id } of pupils()) rewardBadges(_id)
  return {}
})
