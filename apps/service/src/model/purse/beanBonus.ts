import { answersOf } from '#model/practice/answers.ts'
import { skillBonusOf } from '#model/practice/skills.ts'
import { dayAgo, onDay } from '#server/days.ts'
import { dice } from '#server/random.ts'
import { perPupil } from '#server/store.ts'
import { rounded } from '#server/sums.ts'

const LONGEST_STREAK = 7

/** The days before today on which the pupil practised without a gap. */
function streakOf(studentId: string): number {
  let days = 0
  while (days < LONGEST_STREAK && answersOf(studentId, onDay(dayAgo(days + 1))).length) days++
  return days
}

/** What rounding has left of earlier bonuses: a tenth more of three beans comes to a bean in the end. */
const leftOver = perPupil('beanFractions', 1, () => ({ beans: 0 }))

/**
 * A reward as the equipped skills raise it, as far as there is room for it. To be reckoned once for each payment: one in
 * full uses up what was left over.
 */
export function withSkillBonus(
  studentId: string,
  amount: number,
  { isFirstOfDay, rewardsBefore, room }: { isFirstOfDay: boolean; rewardsBefore: number; room: number },
): number {
  const { defs, ...bonus } = skillBonusOf(studentId)
  if (!amount || !defs.length) return Math.min(amount, room)
  const ratio = bonus.extraRatio + bonus.streakRatioPerDay * streakOf(studentId)
  const left = leftOver(studentId)
  const due = rounded(left.beans + amount * ratio, 4)
  const extra = Math.max(Math.floor(due) + bonus.flatAmount, bonus.extraFloor)
  // A throw of its own for each reward, and the same one in every run.
  const isLucky = dice(rewardsBefore).chance(bonus.doubleChance)
  const isDoubled = isLucky || (bonus.dailyFirstDouble && isFirstOfDay)
  const raised = (amount + extra) * (isDoubled ? 2 : 1)
  if (raised > room) return room
  left.beans = rounded(due % 1, 4)
  return raised
}
