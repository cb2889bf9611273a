/*
 * Turns a school system and a grade number into a Chinese label and a school stage. Labels come
 * from two fixed lists plus one five_four exception, stages from the grade ranges of the system. A
 * grade outside 1 to 12 still gets a label but no stage.
 */
import { entryOf, type Table } from './lookup.ts'

export type SchoolSystem = 'six_three' | 'five_four'
export type SchoolStage = 'primary' | 'junior' | 'senior' | 'university'

export const SCHOOL_SYSTEM_LABELS: Table<SchoolSystem, string> = {
  six_three: '六三制',
  five_four: '五四制',
}

/** In school order. */
export const SCHOOL_STAGE_LABELS: Table<SchoolStage, string> = {
  primary: '小学',
  junior: '初中',
  senior: '高中',
  university: '大学',
}

type GradeRange = readonly [first: number, last: number]

/** Grades are counted straight through, 1 to 12; a university pupil has none. */
export const SCHOOL_SYSTEMS: Table<SchoolSystem, Readonly<Record<Exclude<SchoolStage, 'university'>, GradeRange>>> = {
  six_three: { primary: [1, 6], junior: [7, 9], senior: [10, 12] },
  five_four: { primary: [1, 5], junior: [6, 9], senior: [10, 12] },
}

const GRADE_DIGITS = '一二三四五六'
const LATER_GRADES = ['初一', '初二', '初三', '高一', '高二', '高三']

/**
 * The five_four case must come first, or grade 6 would read 六年级. Grade 9 finds no digit and takes
 * index 2, 初三; grade 0 misses both lists and shows as a number.
 */
export function gradeLabel(system: string | null | undefined, grade: number): string {
  if (system === 'five_four' && grade === 6) return '预备班'
  if (GRADE_DIGITS[grade - 1]) return `${GRADE_DIGITS[grade - 1]}年级`
  return LATER_GRADES[grade - 7] ?? `${grade} 年级`
}

export function stageOfGrade(
  system: string | null | undefined,
  grade: number,
): Exclude<SchoolStage, 'university'> | null {
  const ranges = entryOf(SCHOOL_SYSTEMS, system)
  if (!ranges) return null
  const holds = ([first, last]: GradeRange) => grade >= first && grade <= last
  return (['primary', 'junior', 'senior'] as const).find((stage) => holds(ranges[stage])) ?? null
}
