import { dice } from '#seed/random.ts'
import { answersOf } from './answers.ts'
import { dayAgo, onDay } from './days.ts'
import { skillBonusOf } from './skills.ts'

const LONGEST_STREAK = 7

/** The days before today on which the pupil practised without a gap. */
function streakOf(studentId: string): number {
  let days = 0
  while (days < LONGEST_STREAK && answersOf(studentId, onDay(dayAgo(days + 1))).length) days++
  return days
}

/** A reward as the equipped skills raise it. */
export function withSkillBonus(
  studentId: string,
  amount: number,
  { isFirstOfDay, rewardsBefore }: { isFirstOfDay: boolean; rewardsBefore: number },
): number {
  const { defs, ...bonus } = skillBonusOf(studentId)
  if (!amount || !defs.length) return amount
  const ratio = bonus.extraRatio + bonus.streakRatioPerDay * streakOf(studentId)
  const extra = Math.max(Math.round(amount * ratio) + bonus.flatAmount, bonus.extraFloor)
  // A throw of its own for each reward, and the same one in every run.
  const isLucky = dice(rewardsBefore).chance(bonus.doubleChance)
  const isDoubled = isLucky || (bonus.dailyFirstDouble && isFirstOfDay)
  return (amount + extra) * (isDoubled ? 2 : 1)
}
