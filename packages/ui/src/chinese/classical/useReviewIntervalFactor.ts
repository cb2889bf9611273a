import { aggregateSkillEffects, reviewIntervalFactor } from '#domain/skills.ts'
import type { PupilId } from '#kit/data/progressCopy.ts'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { skillsApi } from '#service/api/skillsApi.ts'

/** By how much the equipped skills stretch the pauses between reviews; 1 while that isn't known. */
export function useReviewIntervalFactor(studentId: PupilId): number {
  const equipped = useAsyncData(async () => (studentId ? skillsApi.equippedSkills(studentId) : null), [studentId])
  const skills = (equipped.current?.items ?? []).map((skill) => ({ ...skill, codes: skill.attributeCodes }))
  return reviewIntervalFactor(aggregateSkillEffects(skills))
}
