/*
 * Turns a stored skill into the text that the form edits, and that text into the body that is
 * saved. skillToDraft writes fractions as percent, the form changes the draft, skillDraftProblem
 * returns the first objection or null, and skillDraftToBody converts back. That last step checks
 * nothing itself, so it relies on a draft without a problem. The helpers between them feed the
 * form's previews and the checks alike, which keeps the two in agreement.
 */
import { CAPABILITY_DIMENSIONS } from '#domain/dimensions.ts'
import { clamp } from '#domain/numbers.ts'
import {
  aggregateSkillEffects,
  isSkillEffectCode,
  probabilityLadder,
  SKILL_CATEGORIES,
  SKILL_DIFFICULTY_DEFAULT,
  SKILL_DIFFICULTY_MAX,
  SKILL_DIFFICULTY_MIN,
  SKILL_LEVEL_COUNT,
  SKILL_PROBABILITY_MAX,
  SKILL_PROBABILITY_MIN,
} from '#domain/skills.ts'
import { SUBJECTS } from '#domain/subjects.ts'
import { formatNumber, roundTo6 } from '#kit/format.ts'
import type { Skill, SkillForm } from '#service/api/skillsApi.ts'

/** A skill as the form holds it: numbers as they are typed, probabilities and weights in percent. */
export interface SkillDraft {
  name: string
  domain: string
  description: string
  subjects: string[]
  difficulty: string
  probabilities: string[]
  codes: string[]
  weights: Record<string, string>
  /** A newly picked picture; null once the stored one is cleared. */
  icon?: string | null
}

export const percentText = (fraction: number): string => formatNumber(fraction * 100, 2)

/** An empty field holds no number. */
export const typedNumber = (text: string): number => (text.trim() === '' ? Number.NaN : Number(text))

/**
 * Without a skill this gives the draft of a new one. Codes that are no longer known are dropped
 * and repeated ones merged; legacyCodesOf finds the dropped ones for the notice.
 */
export function skillToDraft(skill?: Skill): SkillDraft {
  const graded = skill?.levelProbabilities
  // Probabilities per level count only if there is one for each level. Otherwise the single
  // probability is repeated, so 0.1 fills all ten cells with 10.
  const fractions: number[] =
    graded?.length === SKILL_LEVEL_COUNT ? graded : Array(SKILL_LEVEL_COUNT).fill(skill?.acquisitionProbability ?? 0.1)
  // A dimension that the skill doesn't name weighs 0, so the draft has a cell for each one.
  const weightOf = (name: string) => skill?.abilityComposition?.find(({ dimension }) => dimension === name)?.weight ?? 0
  return {
    name: skill?.name ?? '',
    domain: skill?.domain || SKILL_CATEGORIES[0],
    description: skill?.description ?? '',
    subjects: skill?.subjects?.length ? skill.subjects : [...SUBJECTS],
    difficulty: String(skill?.difficulty ?? SKILL_DIFFICULTY_DEFAULT),
    probabilities: fractions.map(percentText),
    codes: [...new Set(skill?.attributeCodes?.filter(isSkillEffectCode))],
    weights: Object.fromEntries(CAPABILITY_DIMENSIONS.map((name) => [name, String(Math.round(weightOf(name) * 100))])),
  }
}

export const legacyCodesOf = (skill?: Skill): string[] =>
  (skill?.attributeCodes ?? []).filter((code) => !isSkillEffectCode(code))

/** A cell without a number counts 0. */
export const fractionsOf = (probabilities: readonly string[]): number[] =>
  probabilities.map((text) => roundTo6(Number(text) / 100))

/** The chance of having been hit at each level or an earlier one. */
export function cumulativeChances(fractions: readonly number[]): number[] {
  // Holds the chance that every level so far was missed. Fractions 0.1 and 0.2 leave 0.9 and then
  // 0.72, which gives 0.1 and 0.28.
  let missed = 1
  return fractions.map((fraction) => {
    missed *= 1 - fraction
    // Cells may be out of range while they are typed: 150% makes missed −0.5, and the result of
    // 1.5 is cut to 1.
    return clamp(1 - missed, 0, 1)
  })
}

/**
 * Empty text reads as 0 and other text as NaN; both fail the comparison.
 */
export const isLadderStep = (step: string): boolean => Number(step) >= 0.5 && Number(step) <= 100

/**
 * Just the first cell matters, the others are replaced. An empty one starts at the minimum, so a
 * step of 0.5 gives 1, 1.5 and so on.
 */
export const ladderFrom = (probabilities: readonly string[], step: string): string[] =>
  probabilityLadder(fractionsOf(probabilities)[0], Number(step) / 100).map(percentText)

/**
 * Passes the probabilities in the same form as skillDraftToBody sends them, with L1's as the
 * single one, so the preview matches what would be saved.
 */
export function bonusAt({ codes, probabilities }: SkillDraft, level: number) {
  const levelProbabilities = fractionsOf(probabilities)
  return aggregateSkillEffects([{ codes, level, levelProbabilities, acquisitionProbability: levelProbabilities[0] }])
}

/** Of the weights that are sent: one below 0 is not, and so can't make up for another above 100. */
export const weightTotal = (weights: SkillDraft['weights']): number =>
  roundTo6(Object.values(weights).reduce((sum, text) => sum + Math.max(0, Number(text) || 0), 0))

/**
 * Leaves room for rounded shares: 99.5 and 100.5 still pass.
 */
export const isWhole = (total: number): boolean => Math.abs(total - 100) <= 0.5

export function skillDraftProblem(draft: SkillDraft): string | null {
  if (!draft.name.trim()) return '技能名称不能为空'
  if (!draft.description.trim()) return '技能描述不能为空'
  const total = weightTotal(draft.weights)
  if (!isWhole(total)) return `能力占比合计必须为 100%(当前 ${total}%)`
  const difficulty = typedNumber(draft.difficulty)
  // Written as a negated range so that NaN, which an empty field gives, is refused as well; two
  // comparisons for "outside" would let it through.
  if (!(difficulty >= SKILL_DIFFICULTY_MIN && difficulty <= SKILL_DIFFICULTY_MAX)) {
    return `难度系数必须在 ${SKILL_DIFFICULTY_MIN}-${SKILL_DIFFICULTY_MAX} 之间`
  }
  // An empty cell counts 0 and so falls below the minimum. The first wrong level is the one
  // reported.
  const wrong = fractionsOf(draft.probabilities).findIndex(
    (fraction) => fraction < SKILL_PROBABILITY_MIN || fraction > SKILL_PROBABILITY_MAX,
  )
  if (wrong < 0) return null
  return `L${wrong + 1} 的概率必须在 ${percentText(SKILL_PROBABILITY_MIN)}-${percentText(SKILL_PROBABILITY_MAX)}% 之间`
}

export function skillDraftToBody(draft: SkillDraft): SkillForm {
  const levelProbabilities = fractionsOf(draft.probabilities)
  // Weights of 0 or less are left out, in line with weightTotal. The icon key is absent unless the
  // picture was touched, since null would mean clearing it.
  return {
    name: draft.name.trim(),
    domain: draft.domain,
    description: draft.description.trim(),
    subjects: draft.subjects,
    abilityComposition: CAPABILITY_DIMENSIONS.map((dimension) => ({
      dimension,
      weight: roundTo6(Number(draft.weights[dimension]) / 100),
    })).filter(({ weight }) => weight > 0),
    difficulty: Number(draft.difficulty),
    acquisitionProbability: levelProbabilities[0],
    levelProbabilities,
    attributeCodes: draft.codes,
    ...(draft.icon !== undefined && { icon: draft.icon }),
  }
}

/**
 * Goes by the wording of the reason: without that phrase the plain message is shown.
 */
export const saveFailureText = (reason: string): string =>
  reason.includes('未知属性')
    ? `保存失败:${reason} —— 云端后端仍是旧版属性字典(20 档 bean_double_5…50),需要先部署后端。本次修改未写入任何字段`
    : `保存失败:${reason}`

export const SKILL_ICON_TYPES = ['image/png', 'image/jpeg', 'image/webp']
const SKILL_ICON_MAX_BYTES = 512_000

/**
 * The kind is checked before the size, and exactly 512,000 bytes still pass.
 */
export function iconProblem({ type, size }: { type: string; size: number }): string | null {
  if (!SKILL_ICON_TYPES.includes(type)) return '仅支持 PNG/JPEG/WebP 图片'
  return size > SKILL_ICON_MAX_BYTES ? '图片需 ≤ 500KB(建议 256×256)' : null
}
