import type { skillsApi } from '#api/skillsApi.ts'
import { SKILL_DIFFICULTY_DEFAULT } from '#domain/skills.ts'
import { dimensionIdOf } from '#model/dimensions.ts'
import { ownedSkillsOf, skillBook, standingIn } from '#model/skills.ts'
import { answer } from '#server/answer.ts'
import { notFound } from '#server/errors.ts'

answer<typeof skillsApi.skillMarks>('GET /students/:id/skills/marks', ({ pupil }) => ({
  items: ownedSkillsOf(pupil._id).map(({ skill, level, obtainedAt }) => ({
    skillId: skill.id,
    name: skill.name,
    level,
    dominantDimensionId: dimensionIdOf(skill.abilityComposition?.[0]?.dimension ?? ''),
    obtainedAt,
    difficulty: skill.difficulty ?? SKILL_DIFFICULTY_DEFAULT,
  })),
}))

answer<typeof skillsApi.skillDetail>('GET /students/:id/skills/:skillId/detail', ({ pupil, params }) => {
  const skill = skillBook().find(({ id }) => id === params.skillId)
  if (!skill) throw notFound('技能')
  return standingIn(pupil._id, [skill])[0]
})
