// What operators do to the library of skills.
import { randomUUID } from 'node:crypto'
import type { Skill, SkillForm, skillsApi } from '#api/skillsApi.ts'
import { isSkillEffectCode, SKILL_EFFECT_CODES_MAX, SKILL_LEVEL_COUNT } from '#domain/skills.ts'
import { pupils } from '#model/family/pupils.ts'
import { ownedSkillsOf, skillBook, skillUploads } from '#model/practice/skills.ts'
import { iconProblem, skillDraftProblem, skillToDraft } from '#page/console/skills/skillDraft.ts'
import { levelTexts } from '#seed/skills.ts'
import { answer, bytesOfDataUrl } from '#server/answer.ts'
import { badRequest, notFound } from '#server/errors.ts'

function requireSkill(skillId: string): Skill {
  const skill = skillBook().find(({ id }) => id === skillId)
  if (!skill) throw notFound('技能')
  return skill
}

/** What the form refuses as well. Old records may lack something, and can be switched off all the same. */
function checkFields(skill: Skill, { status, ...fields }: Partial<Skill>): void {
  if (Object.keys(fields).length === 0) return
  const { attributeCodes = [], levelProbabilities } = fields
  const problem = skillDraftProblem(skillToDraft({ ...skill, ...fields }))
  if (problem) throw badRequest(problem)
  if (levelProbabilities && levelProbabilities.length !== SKILL_LEVEL_COUNT) throw badRequest('每个等级都要有概率')
  if (attributeCodes.length > SKILL_EFFECT_CODES_MAX) throw badRequest(`最多 ${SKILL_EFFECT_CODES_MAX} 个属性`)
}

function change(skill: Skill, { icon, ...fields }: Partial<SkillForm>): Skill {
  const unknown = fields.attributeCodes?.find((code) => !isSkillEffectCode(code))
  if (unknown) throw badRequest(`未知属性 ${unknown}`)
  checkFields(skill, fields)
  if (icon) {
    const picture = bytesOfDataUrl(icon)
    const problem = iconProblem({ type: picture?.type ?? '', size: picture?.data.length ?? 0 })
    if (problem) throw badRequest(problem)
  }
  Object.assign(skill, fields, { id: skill.id })
  // The first ability is taken for the dominant one.
  skill.abilityComposition?.sort((one, other) => other.weight - one.weight)
  if (fields.name) skill.levels = levelTexts(skill)
  if (icon !== undefined) {
    skillUploads()[skill.id] = icon ?? undefined
    skill.iconUrl = icon ? `/skills/${skill.id}/icon?v=${Date.now()}` : undefined
  }
  return skill
}

const FIELDS = {
  name: 'text',
  description: 'text',
  abilityComposition: [{ weight: 'number' }],
  difficulty: 'number',
  acquisitionProbability: 'number',
  levelProbabilities: ['number'],
  attributeCodes: ['text'],
  'icon?': 'text',
} as const

answer.operator<typeof skillsApi.create, SkillForm>('POST /skills', FIELDS, ({ body }) => {
  const id = `skill-${randomUUID().slice(0, 8)}`
  skillBook().push(change({ id, name: '', description: '', domain: '学习', status: 'active' }, body))
})

answer.operator<typeof skillsApi.update, Partial<SkillForm>>('PUT /skills/:skillId', FIELDS, ({ params, body }) => {
  change(requireSkill(params.skillId), body)
})

answer.operator<typeof skillsApi.remove>('DELETE /skills/:skillId', ({ params }) => {
  const skill = requireSkill(params.skillId)
  const isOwned = pupils().some(({ _id }) => ownedSkillsOf(_id).some((own) => own.skill === skill))
  if (isOwned) skill.status = 'disabled'
  else skillBook().splice(skillBook().indexOf(skill), 1)
})

answer.operator<typeof skillsApi.regenerateLevels>('POST /skills/:skillId/regenerate-levels', ({ params }) => {
  const skill = requireSkill(params.skillId)
  skill.levels = levelTexts(skill)
})
