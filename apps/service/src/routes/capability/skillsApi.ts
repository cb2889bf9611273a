import type { skillsApi } from '#api/skillsApi.ts'
import { entryOf } from '#domain/lookup.ts'
import { SKILL_DIFFICULTY_DEFAULT } from '#domain/skills.ts'
import { dimensionIdOf } from '#model/practice/dimensions.ts'
import { equipmentOf, ownedSkillsOf, skillBook, skillUploads, standingIn } from '#model/practice/skills.ts'
import { skillPicture } from '#seed/skillPictures.ts'
import { answer, type Bytes, bytes, bytesOfDataUrl } from '#server/answer.ts'
import { now } from '#server/days.ts'
import { badRequest, notFound } from '#server/errors.ts'

answer.operator<typeof skillsApi.list>('GET /skills', ({ query: { status = 'active' } }) =>
  skillBook().filter((skill) => status === 'all' || skill.status === status),
)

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

answer<typeof skillsApi.studentSkills>('GET /students/:id/skills', ({ pupil }) => {
  const { slots, worn } = equipmentOf(pupil._id)
  // What no longer fits comes off now, so it is told only once.
  const slotsTrimmed = worn.splice(slots).length
  const items = standingIn(pupil._id).filter(({ skill, owned }) => owned || skill.status !== 'disabled')
  return { items, slots, slotsTrimmed }
})

answer<typeof skillsApi.equippedSkills>('GET /students/:id/skills/equipped', ({ pupil }) => {
  const worn = equipmentOf(pupil._id).worn.map(({ skillId }) => skillId)
  const skills = ownedSkillsOf(pupil._id).filter(({ skill }) => worn.includes(skill.id))
  return { items: skills.map(({ skill, level }) => ({ ...skill, level })) }
})

answer<typeof skillsApi.equip, { equipped?: boolean }>(
  'PUT /students/:id/skills/:skillId/equip',
  ({ pupil, params: { skillId = '' }, body }) => {
    if (!ownedSkillsOf(pupil._id).some(({ skill }) => skill.id === skillId)) throw badRequest('还没有获得这个技能')
    const equipment = equipmentOf(pupil._id)
    const others = equipment.worn.filter((entry) => entry.skillId !== skillId)
    if (body.equipped && others.length >= equipment.slots) throw badRequest('装备栏已满，先卸下一个再装备')
    equipment.worn = body.equipped ? [...others, { skillId, at: now() }] : others
  },
)

answer.open<Bytes>('GET /skills/:skillId/icon', ({ params: { skillId = '' } }) => {
  const uploaded = bytesOfDataUrl(entryOf(skillUploads(), skillId))
  if (uploaded) return uploaded
  const picture = skillPicture(skillId)
  if (!picture) throw notFound('技能图片')
  return bytes('image/svg+xml', picture)
})
