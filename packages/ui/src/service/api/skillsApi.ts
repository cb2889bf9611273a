/*
 * Covers two sides of skills: maintaining the catalogue under `/skills`, and reading, equipping
 * and evaluating what a pupil holds under `/students`. Both sides share the `Skill` shape, which a
 * pupil's item wraps together with level, score and gate. Writing uses `SkillForm`, a stricter
 * selection of the same fields, so a change to `Skill` can reach the editor as well.
 */
import { apiBaseUrl } from '../identity.ts'
import { del, get, getList, post, put } from './http.ts'
import { path } from './path.ts'

type SkillLevel = { level: number; requiredAvg: number; description: string }

export type Skill = {
  id: string
  name: string
  description: string
  domain: string
  /** Subjects whose questions can award the skill. */
  subjects?: string[]
  difficulty?: number
  iconUrl?: string
  levels?: SkillLevel[]
  attributeCodes?: string[]
  levelProbabilities?: number[]
  acquisitionProbability?: number
  abilityComposition?: { dimension: string; weight: number }[]
  status?: 'active' | 'disabled'
}

/**
 * `Required` makes the nine picked fields mandatory although most are optional in `Skill`. `icon`
 * stays optional on purpose of the type: leaving it out is a case of its own, distinct from null.
 * `status` is not part of the form, so only `update` can send it.
 */
export type SkillForm = Required<
  Pick<
    Skill,
    | 'name'
    | 'domain'
    | 'description'
    | 'subjects'
    | 'abilityComposition'
    | 'difficulty'
    | 'acquisitionProbability'
    | 'levelProbabilities'
    | 'attributeCodes'
  >
> & {
  /** A data URL; null drops the stored picture. */
  icon?: string | null
}

export type SkillGateDimension = { dimension: string; score: number; weight?: number }

/**
 * The item describes skills that are not owned as well, so read `owned` before presenting `level`
 * as something the pupil has.
 */
export type StudentSkillItem = {
  skill: Skill
  owned: boolean
  level: number
  /** The score that counts for obtaining and raising the skill. */
  effective: number
  gate: number
  gateBlocked: boolean
  blockedDimensions?: SkillGateDimension[]
  waivedDimensions?: SkillGateDimension[]
  unevaluable?: boolean
  excludedDimensions?: string[]
  nextRequiredAvg?: number | null
  stageLabel?: string
  equipped?: boolean
  equippedAt?: string
  obtainedAt?: string
  dimensionBreakdown?: {
    dimension: string
    weight: number
    /**
     * Null is not a score of 0; `status` has "unassessed" for a dimension without an assessment.
     */
    score: number | null
    status: 'ok' | 'blocked' | 'waived' | 'unassessed'
  }[]
  upgrades?: { level: number; at: string; reason: string }[]
}

export type StudentSkillList = { items: StudentSkillItem[]; slots?: number; slotsTrimmed?: number }

type EquippedSkill = Pick<Skill, 'attributeCodes' | 'levelProbabilities' | 'acquisitionProbability'> & {
  level: number
}

export type SkillMark = {
  skillId: string
  name: string
  level: number
  dominantDimensionId: string
  obtainedAt: string
  difficulty: number
}

export const skillsApi = {
  // Filters become a query through `URLSearchParams`; without them an empty fragment takes their
  // place. `{ domain: 'x' }` leads to `/skills?domain=x`.
  list: (filters?: Record<string, string>) =>
    getList<Skill>(path`/skills${filters ? path`?${new URLSearchParams(filters)}` : path``}`),
  detail: (skillId: string) => get<Skill>(path`/skills/${skillId}`),
  create: (skill: SkillForm) => post(path`/skills`, skill),
  // Any subset of the form may be sent, with `status` as an addition that `create` doesn't accept.
  update: (skillId: string, skill: Partial<SkillForm> & Pick<Skill, 'status'>) => put(path`/skills/${skillId}`, skill),
  // The base address is fetched at each call and not kept, so a later change of it takes effect.
  // Nothing is put between the two parts, so the slash has to come from one of them. A null,
  // missing or empty path gives undefined instead of the bare base address.
  iconUrl: (iconPath?: string | null) => (iconPath ? `${apiBaseUrl()}${iconPath}` : undefined),
  remove: (skillId: string) => del(path`/skills/${skillId}`),
  regenerateLevels: (skillId: string) => post(path`/skills/${skillId}/regenerate-levels`),
  studentSkills: (studentId: string) => get<StudentSkillList>(path`/students/${studentId}/skills`),
  equippedSkills: (studentId: string) => get<{ items: EquippedSkill[] }>(path`/students/${studentId}/skills/equipped`),
  skillMarks: (studentId: string) => get<{ items: SkillMark[] }>(path`/students/${studentId}/skills/marks`),
  skillDetail: (studentId: string, skillId: string) =>
    get<StudentSkillItem>(path`/students/${studentId}/skills/${skillId}/detail`),
  // One route serves both directions: `equipped` false takes the skill off again.
  equip: (studentId: string, skillId: string, equipped: boolean) =>
    put(path`/students/${studentId}/skills/${skillId}/equip`, { equipped }),
  evaluate: (studentId: string) => post<unknown>(path`/students/${studentId}/skills/evaluate`),
}
