import type { AttemptResult, SkillEvent } from '#api/attemptsApi.ts'
import type { Skill, StudentSkillItem } from '#api/skillsApi.ts'
import { isProcessDimension } from '#domain/dimensions.ts'
import { SCHOOL_STAGE_LABELS } from '#domain/school.ts'
import {
  aggregateSkillEffects,
  levelProbability,
  SKILL_LEVEL_COUNT,
  type SkillBonus,
  skillLevelRequirement,
  skillTopRequirement,
} from '#domain/skills.ts'
import { findPupil } from '#model/family/pupils.ts'
import { seedSkills } from '#seed/skills.ts'
import { now } from '#server/days.ts'
import { dice } from '#server/random.ts'
import { asItWas } from '#server/steps.ts'
import { perPupil, slice } from '#server/store.ts'
import { countOf, rounded, sumOf } from '#server/sums.ts'
import { type Attempt, attemptsOf } from './attempts.ts'
import { dimensionsOf } from './dimensions.ts'

export const skillBook = slice('skills', 4, seedSkills, { 4: asItWas })

/** The pictures that operators uploaded, as data URLs by skill. */
export const skillUploads = slice('skillUploads', 1, (): Partial<Record<string, string>> => ({}))

/** The pupil's slots, which badges add to, and since when which skill is in them. */
export const equipmentOf = perPupil('equipment', 2, () => ({
  slots: 1,
  worn: [] as { skillId: string; at: string }[],
}))

interface OwnedSkill {
  skill: Skill
  level: number
  obtainedAt: string
  upgrades: { level: number; at: string; reason: string }[]
}

/** The levels to which skills fell when the pupil began a school year. */
const loweredIn = perPupil('skillsLowered', 1, (): { at: string; levels: Record<string, number> }[] => [])

/** What the pupil's verdicts have granted and new school years have left, in the order in which the skills were won. */
export function ownedSkillsOf(studentId: string): OwnedSkill[] {
  const rises = attemptsOf(studentId).flatMap(({ createdAt: at, result: { skillEvents } }) =>
    [...(skillEvents?.gained ?? []), ...(skillEvents?.upgraded ?? [])].map(({ skillId, level }) => {
      return { skillId, level, at, reason: 'upgrade' }
    }),
  )
  const years = loweredIn(studentId)
  const falls = years.flatMap(({ at, levels }) =>
    Object.entries(levels).map(([skillId, level]) => ({ skillId, level, at, reason: 'grade_remap' })),
  )
  const turnOf = ({ at, level, reason }: (typeof rises)[number]) =>
    100 * countOf(years, (year) => year.at <= at) + (reason === 'grade_remap' ? 0 : level)
  const owned = new Map<string, OwnedSkill>()
  // A follow-up can add a level to an answer that was given before others.
  for (const { skillId, level, at, reason } of [...falls, ...rises].sort((one, other) => turnOf(one) - turnOf(other))) {
    const skill = skillBook().find(({ id }) => id === skillId)
    const own = owned.get(skillId)
    if (own) owned.set(skillId, { ...own, level, upgrades: [...own.upgrades, { level, at, reason }] })
    else if (skill) owned.set(skillId, { skill, level, obtainedAt: at, upgrades: [] })
  }
  return [...owned.values()].sort((one, other) => one.obtainedAt.localeCompare(other.obtainedAt))
}

/** What the pupil's equipped skills add up to. */
export function skillBonusOf(studentId: string): SkillBonus {
  const worn = equipmentOf(studentId).worn.map(({ skillId }) => skillId)
  const skills = worn.length ? ownedSkillsOf(studentId).filter(({ skill }) => worn.includes(skill.id)) : []
  return aggregateSkillEffects(skills.map(({ skill, level }) => ({ ...skill, codes: skill.attributeCodes, level })))
}

/** An ability with this share of a skill has to reach the gold line, as the main one always has to. */
const VETO_SHARE = 0.25
/** What another ability has beyond the main one counts only so much. */
const SURPLUS_SHARE = 0.25

interface Abilities {
  scores: Map<string, number | null>
  /** What nothing in the pupil's school year tells of. */
  unreachable: string[]
}

function abilitiesOf(studentId: string): Abilities {
  const all = dimensionsOf(studentId)
  return {
    // What has only begun counts for no skill.
    scores: new Map(
      all.map(({ name, gradeScore, gradeEvidenceCount }) => [name, gradeEvidenceCount ? gradeScore : null]),
    ),
    // A dimension that was only not practised yet can still be won.
    unreachable: all.flatMap(({ name, gradeEvidenceCount, gradeTotalCount }) =>
      gradeEvidenceCount || gradeTotalCount || isProcessDimension(name) ? [] : name,
    ),
  }
}

/** How the pupil's abilities stand to the skill's gold line, and what lies above it by weight. The first is the main one. */
function measure({ abilityComposition = [], difficulty }: Skill, { scores, unreachable }: Abilities) {
  const gate = 100 - skillTopRequirement(difficulty)
  const main = abilityComposition[0]?.dimension ?? ''
  // Without its main ability nothing can be said of a skill.
  const open = unreachable.includes(main)
    ? []
    : abilityComposition.filter(({ dimension }) => !unreachable.includes(dimension))
  const whole = sumOf(open, ({ weight }) => weight)
  const parts = open.map(({ dimension, weight }) => {
    return { dimension, weight: weight / whole, score: scores.get(dimension) ?? null }
  })
  const lead = (scores.get(main) ?? gate) - gate
  const excessOf = (score: number) => {
    const surplus = Math.max(0, score - gate - lead)
    return score - gate - surplus * (1 - SURPLUS_SHARE)
  }
  const sum = sumOf(parts, ({ weight, score }) => (score === null ? 0 : weight * excessOf(score)))
  const below = parts.flatMap(({ score, ...part }) => (score !== null && score < gate ? { ...part, score } : []))
  const [blocked, waived] = [true, false].map((vetoes) =>
    below.filter(({ dimension, weight }) => (dimension === main || weight >= VETO_SHARE) === vetoes),
  )
  const effective = typeof scores.get(main) === 'number' ? Math.max(0, rounded(sum)) : 0
  return { gate, main, parts, effective, blocked, waived }
}

/** The pupil's standing in each of the skills, owned or not. */
export function standingIn(studentId: string, skills: readonly Skill[] = skillBook()): StudentSkillItem[] {
  const [abilities, owned] = [abilitiesOf(studentId), ownedSkillsOf(studentId)]
  const { reqDownRatio } = skillBonusOf(studentId)
  return skills.map((skill) => {
    const own = owned.find((entry) => entry.skill.id === skill.id)
    const { gate, parts, effective, blocked, waived } = measure(skill, abilities)
    const level = own?.level ?? 0
    const equippedAt = equipmentOf(studentId).worn.find(({ skillId }) => skillId === skill.id)?.at
    const requiredFor = (next: number) => skillLevelRequirement(next, skill.difficulty, reqDownRatio)
    return {
      ...own,
      skill: { ...skill, levels: skill.levels?.map((text) => ({ ...text, requiredAvg: requiredFor(text.level) })) },
      owned: Boolean(own),
      level,
      effective,
      equipped: equippedAt !== undefined,
      equippedAt,
      unevaluable: parts.length === 0,
      excludedDimensions: (skill.abilityComposition ?? []).flatMap(({ dimension }) =>
        abilities.unreachable.includes(dimension) ? dimension : [],
      ),
      gate,
      gateBlocked: blocked.length > 0,
      blockedDimensions: blocked,
      waivedDimensions: waived,
      nextRequiredAvg: level < SKILL_LEVEL_COUNT ? requiredFor(level + 1) : null,
      stageLabel: SCHOOL_STAGE_LABELS[findPupil(studentId).stage],
      dimensionBreakdown: parts.map((part) => {
        const isIn = (list: { dimension: string }[]) => list.some(({ dimension }) => dimension === part.dimension)
        const status = part.score === null ? 'unassessed' : isIn(blocked) ? 'blocked' : isIn(waived) ? 'waived' : 'ok'
        return { ...part, status }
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

const LEVELS = Array.from({ length: SKILL_LEVEL_COUNT }, (_, place) => place + 1)

/** A formal answer that isn't wrong picks one skill that it speaks for, whose next level then has one chance. */
export function raiseSkill({ studentId, subject, result }: Attempt): AttemptResult['skillEvents'] {
  const raised = (result.capabilityDeltas ?? []).flatMap(({ dimension, delta }) => (delta > 0 ? dimension : []))
  if (result.isCorrect === false || result.evidenceStatus !== 'applied' || !raised.length) return undefined
  // The same throw in every run, but another than that for the beans.
  const roll = dice(5 * attemptsOf(studentId).length)
  const luck = roll.between(0, 1)
  const { obtainRatio, reqDownRatio } = skillBonusOf(studentId)
  const isWon = ({ levelProbabilities, acquisitionProbability }: Skill, level: number) =>
    luck < levelProbability(levelProbabilities, acquisitionProbability, level) * (1 + obtainRatio)
  const spokenFor = skillBook().filter(
    ({ status, subjects, abilityComposition: [main] = [] }) =>
      status !== 'disabled' && subjects?.includes(subject) && raised.includes(main?.dimension ?? ''),
  )
  // Most throws are lost whatever is picked.
  if (!spokenFor.some((skill) => LEVELS.some((level) => isWon(skill, level)))) return undefined
  const [abilities, owned] = [abilitiesOf(studentId), ownedSkillsOf(studentId)]
  const open = spokenFor.flatMap((skill) => {
    const { effective, blocked } = measure(skill, abilities)
    const before = owned.find((own) => own.skill === skill)?.level ?? 0
    const isWithinReach =
      before < SKILL_LEVEL_COUNT && effective >= skillLevelRequirement(before + 1, skill.difficulty, reqDownRatio)
    return !blocked.length && isWithinReach ? { skill, before } : []
  })
  if (!open.length) return undefined
  const { skill, before } = roll.pick(open)
  if (!isWon(skill, before + 1)) return undefined
  const event = eventOf(skill, before + 1)
  return before ? { gained: [], upgraded: [{ ...event, fromLevel: before }] } : { gained: [event], upgraded: [] }
}

/** In a new school year a skill falls to the level that the abilities are still good for. */
export function lowerSkills(studentId: string): void {
  const abilities = abilitiesOf(studentId)
  const { reqDownRatio } = skillBonusOf(studentId)
  const lowered = ownedSkillsOf(studentId).flatMap(({ skill, level }) => {
    const { effective } = measure(skill, abilities)
    const reached = LEVELS.findLast((each) => effective >= skillLevelRequirement(each, skill.difficulty, reqDownRatio))
    return (reached ?? 1) < level ? [[skill.id, reached ?? 1]] : []
  })
  if (lowered.length) loweredIn(studentId).push({ at: now(), levels: Object.fromEntries(lowered) })
}
