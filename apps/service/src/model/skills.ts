import type { AttemptResult, SkillEvent } from '#api/attemptsApi.ts'
import type { Skill, StudentSkillItem } from '#api/skillsApi.ts'
import { isProcessDimension } from '#domain/dimensions.ts'
import { SCHOOL_STAGE_LABELS } from '#domain/school.ts'
import { seedSkills } from '#seed/skills.ts'
import { perPupil, slice } from '#server/store.ts'
import { type Attempt, attemptsOf } from './attempts.ts'
import { dimensionsOf } from './dimensions.ts'
import { findPupil } from './pupils.ts'
import { countOf, rounded, sumOf } from './sums.ts'

export const skillBook = slice('skills', 3, seedSkills)

/** The pictures that operators uploaded, as data URLs by skill. */
export const skillUploads = slice('skillUploads', 1, (): Partial<Record<string, string>> => ({}))

/** The pupil's slots, which badges add to, and since when which skill is in them. */
export const equipmentOf = perPupil('equipment', 2, () => ({
  slots: 1,
  worn: [] as { skillId: string; at: string }[],
}))

/** Below this score an ability counts only by way of exception. */
const GATE = 60
/** A new skill is something special: no two come closer together than this. */
const GAIN_PAUSE_MS = 3 * 86_400_000

export interface OwnedSkill {
  skill: Skill
  level: number
  obtainedAt: string
  upgrades: { level: number; at: string; reason: string }[]
}

/** What the pupil's verdicts have granted, in the order of the grants. */
export function ownedSkillsOf(studentId: string): OwnedSkill[] {
  const owned = new Map<string, OwnedSkill>()
  for (const { createdAt: at, result } of attemptsOf(studentId)) {
    for (const { skillId, level } of result.skillEvents?.gained ?? []) {
      const skill = skillBook().find(({ id }) => id === skillId)
      if (skill) owned.set(skillId, { skill, level, obtainedAt: at, upgrades: [] })
    }
    for (const { skillId, level } of result.skillEvents?.upgraded ?? []) {
      const own = owned.get(skillId)
      if (own) owned.set(skillId, { ...own, level, upgrades: [...own.upgrades, { level, at, reason: 'upgrade' }] })
    }
  }
  return [...owned.values()]
}

/** With fewer answers a score is more of a guess, and skills must not begin near their end. */
const ANSWERS_FOR_FULL_TRUST = 20

interface Abilities {
  scores: Map<string, number | null>
  /** The share of the scores that counts for skills. */
  trust: number
}

const abilitiesOf = (studentId: string): Abilities => ({
  scores: new Map(dimensionsOf(studentId).map(({ name, gradeScore }) => [name, gradeScore])),
  trust: Math.min(1, attemptsOf(studentId).length / ANSWERS_FOR_FULL_TRUST),
})

/** The weighted score of the skill's abilities that are assessed, and the level that it is good for. */
function pointsIn({ abilityComposition = [], levels = [] }: Skill, { scores, trust }: Abilities) {
  const assessed = abilityComposition.filter(({ dimension }) => scores.get(dimension))
  const sum = sumOf(assessed, ({ dimension, weight }) => weight * scores.get(dimension)!)
  const effective = assessed.length ? rounded((trust * sum) / sumOf(assessed, ({ weight }) => weight)) : 0
  return { effective, reached: levels.filter(({ requiredAvg }) => requiredAvg <= effective).length }
}

/** The pupil's standing in each of the skills, owned or not. */
export function standingIn(studentId: string, skills: readonly Skill[] = skillBook()): StudentSkillItem[] {
  const [abilities, owned] = [abilitiesOf(studentId), ownedSkillsOf(studentId)]
  // A dimension that was only not practised yet can still be won.
  const unreachable = dimensionsOf(studentId).flatMap(({ name, assessed, gradeTotalCount }) =>
    assessed || gradeTotalCount || isProcessDimension(name) ? [] : name,
  )
  return skills.map((skill) => {
    const parts = (skill.abilityComposition ?? []).map(({ dimension }) => dimension)
    const excludedDimensions = parts.filter((name) => unreachable.includes(name))
    const own = owned.find((entry) => entry.skill.id === skill.id)
    const { effective } = pointsIn(skill, abilities)
    const level = own?.level ?? 0
    const equippedAt = equipmentOf(studentId).worn.find(({ skillId }) => skillId === skill.id)?.at
    return {
      ...own,
      skill,
      owned: Boolean(own),
      level,
      effective,
      equipped: equippedAt !== undefined,
      equippedAt,
      unevaluable: excludedDimensions.length === parts.length,
      excludedDimensions,
      gate: GATE,
      gateBlocked: false,
      nextRequiredAvg: skill.levels?.[level]?.requiredAvg ?? null,
      stageLabel: SCHOOL_STAGE_LABELS[findPupil(studentId).stage],
      dimensionBreakdown: skill.abilityComposition?.map((part) => {
        const score = abilities.scores.get(part.dimension) ?? null
        return { ...part, score, status: score === null ? 'unassessed' : score >= GATE ? 'ok' : 'waived' }
      }),
    }
  })
}

const eventOf = ({ id: skillId, name, domain, iconUrl, levels }: Skill, level: number): SkillEvent => ({
  skillId,
  name,
  domain,
  iconUrl,
  level,
  levelDescription: levels?.[level - 1]?.description,
})

/** What a booked answer does to the skills: they rise to the level of their points, and it may bring another. */
export function skillEventsOf(
  { studentId, subject, createdAt, result }: Attempt,
  mayGain = true,
): AttemptResult['skillEvents'] {
  // Points also grow with the mere number of answers; what was wrong is no time to celebrate.
  if (result.isCorrect === false) return undefined
  const [abilities, owned] = [abilitiesOf(studentId), ownedSkillsOf(studentId)]
  const upgraded = owned.flatMap(({ skill, level }) => {
    const { reached } = pointsIn(skill, abilities)
    return reached > level ? [{ ...eventOf(skill, reached), fromLevel: level }] : []
  })
  const isDue = owned.every(({ obtainedAt }) => Date.parse(createdAt) - Date.parse(obtainedAt) >= GAIN_PAUSE_MS)
  const isShown = ({ abilityComposition }: Skill) =>
    result.capabilityDeltas?.some(({ dimension }) => dimension === abilityComposition?.[0]?.dimension)
  const open = skillBook().filter(
    (skill) =>
      skill.status !== 'disabled' &&
      skill.subjects?.includes(subject) &&
      pointsIn(skill, abilities).reached &&
      !owned.some((own) => own.skill === skill),
  )
  const next = mayGain && isDue ? (open.find(isShown) ?? open[0]) : undefined
  // A young child rarely answers perfectly: the first skill comes once its probability lets expect it.
  const right = countOf(attemptsOf(studentId), (attempt) => attempt.result.isCorrect)
  const isWon = result.isPerfect || (owned.length === 0 && right * (next?.acquisitionProbability ?? 0) >= 1)
  const gained = next && isWon ? [eventOf(next, pointsIn(next, abilities).reached)] : []
  return gained.length || upgraded.length ? { gained, upgraded } : undefined
}
