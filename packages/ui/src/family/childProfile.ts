import { entryOf } from '#domain/lookup.ts'
import {
  gradeLabel,
  SCHOOL_STAGE_LABELS,
  SCHOOL_SYSTEM_LABELS,
  type SchoolStage,
  type SchoolSystem,
  stageOfGrade,
} from '#domain/school.ts'
import type { StudentProfile } from '#service/api/studentsApi.ts'

export const MAX_CHILDREN_PER_FAMILY = 5
export const MIN_CHILD_PASSWORD_LENGTH = 8

/** University is offered beside the school systems, but stored as a stage without one. */
export type SystemChoice = SchoolSystem | 'university'

export const CHILD_SCHOOL_SYSTEM_CHOICES: readonly { value: SystemChoice; label: string }[] = [
  { value: 'six_three', label: SCHOOL_SYSTEM_LABELS.six_three },
  { value: 'five_four', label: SCHOOL_SYSTEM_LABELS.five_four },
  { value: 'university', label: '大学(非义务教育)' },
]

export const UNIVERSITY_GRADE_LABELS: Readonly<Partial<Record<number, string>>> = {
  1: '大一',
  2: '大二',
  3: '大三',
  4: '大四',
}

type Schooling = Pick<StudentProfile, 'stage' | 'grade' | 'academicSystem'>

export function systemChoiceOf({ stage, academicSystem }: Schooling): SystemChoice {
  if (stage === 'university') return 'university'
  return academicSystem === 'five_four' ? 'five_four' : 'six_three'
}

export const stageName = (stage: string): string => entryOf(SCHOOL_STAGE_LABELS, stage) ?? stage

const gradeText = (system: SystemChoice, grade: number): string =>
  system === 'university' ? (UNIVERSITY_GRADE_LABELS[grade] ?? String(grade)) : gradeLabel(system, grade)

export const childGradeText = (child: Schooling): string => gradeText(systemChoiceOf(child), child.grade)

export const highestGrade = (system: SystemChoice): number => (system === 'university' ? 4 : 12)

export const gradeOptions = (system: SystemChoice) =>
  Array.from({ length: highestGrade(system) }, (_, at) => ({ value: at + 1, label: gradeText(system, at + 1) }))

export const stageOfChoice = (system: SystemChoice, grade: number): SchoolStage =>
  system === 'university' ? system : (stageOfGrade(system, grade) ?? 'primary')

/** What a choice is stored as. */
export const schoolingOf = (system: SystemChoice, grade: number): Schooling => ({
  stage: stageOfChoice(system, grade),
  grade,
  ...(system !== 'university' && { academicSystem: system }),
})

/** 初中 · 预备班; university stands alone. */
export function placementText(system: SystemChoice, grade: number): string {
  const stage = stageName(stageOfChoice(system, grade))
  return system === 'university' ? stage : `${stage} · ${gradeLabel(system, grade)}`
}

export const enabledSubjectsOf = ({ subjects }: StudentProfile): string[] =>
  (subjects ?? []).flatMap(({ subject, enabled }) => (enabled !== false && subject?.trim()) || [])
