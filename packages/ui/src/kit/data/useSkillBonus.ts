import { aggregateSkillEffects, type SkillBonus } from '#domain/skills.ts'
import { skillsApi } from '#service/api/skillsApi.ts'
import { useAsyncData } from './useAsyncData.ts'

/** What the pupil's equipped skills add up to; nothing while that isn't known. */
export function useSkillBonus(studentId: string | null | undefined): SkillBonus {
  const equipped = useAsyncData(async () => (studentId ? skillsApi.equippedSkills(studentId) : null), [studentId])
  const skills = equipped.current?.items ?? []
  return aggregateSkillEffects(skills.map((skill) => ({ ...skill, codes: skill.attributeCodes })))
}
