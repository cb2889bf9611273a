import { reviewIntervalFactor } from '#domain/skills.ts'
import type { PupilId } from '#kit/data/progressCopy.ts'
import { useSkillBonus } from '#kit/data/useSkillBonus.ts'

/** By how much the equipped skills stretch the pauses between reviews; 1 while that isn't known. */
export function useReviewIntervalFactor(studentId: PupilId): number {
  return reviewIntervalFactor(useSkillBonus(studentId))
}
