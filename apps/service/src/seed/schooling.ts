import type { StudentProfile } from '#api/studentsApi.ts'
import type { SchoolStage } from '#domain/school.ts'
import { SUBJECT_DISPLAY_ORDER, type Subject } from '#domain/subjects.ts'
import { isUnifiedEditionSubject, resolveDefaultEdition } from '#domain/textbooks.ts'

type SubjectEntry = NonNullable<StudentProfile['subjects']>[number]

/** The first school year in which each subject of a stage is taught. */
const FIRST_YEARS: Record<SchoolStage, Partial<Record<Subject, number>>> = {
  primary: { 语文: 1, 数学: 1, 英语: 3, 道法: 1, 科学: 1 },
  junior: { 语文: 6, 数学: 6, 英语: 6, 物理: 8, 化学: 9, 生物: 6, 历史: 6, 地理: 6, 道法: 6 },
  senior: { 语文: 10, 数学: 10, 英语: 10, 物理: 10, 化学: 10, 生物: 10, 历史: 10, 地理: 10, 道法: 10 },
  university: { 数学: 1, 英语: 1 },
}

export interface Schooling {
  stage: SchoolStage
  grade: number
}

/** Every subject of the stage; those that come in a later year are there to be switched on. */
export function schoolSubjects({ stage, grade }: Schooling): SubjectEntry[] {
  const firstYears = FIRST_YEARS[stage]
  return SUBJECT_DISPLAY_ORDER.flatMap((subject) => {
    const firstYear = firstYears[subject]
    return firstYear ? { subject, enabled: firstYear <= grade, weight: 1 } : []
  })
}

/** The parent's subjects after a change of year: those of a former stage go, and what begins or ends now is switched. */
export function subjectsAfterYear(before: readonly SubjectEntry[], from: Schooling, to: Schooling): SubjectEntry[] {
  const taughtBefore = new Set(schoolSubjects(from).flatMap(({ subject, enabled }) => (enabled ? subject : [])))
  return schoolSubjects(to).map((entry) => {
    const own = before.find(({ subject }) => subject === entry.subject)
    if (!own) return entry
    return entry.enabled === taughtBefore.has(entry.subject) ? own : { ...own, enabled: entry.enabled }
  })
}

type Placed = Pick<StudentProfile, 'stage' | 'grade' | 'academicSystem' | 'province' | 'textbookMode' | 'textbooks'>

/** What a subject is taught from unless the parent says otherwise; whoever chooses freely may leave it without a book. */
export function usualEdition(pupil: Placed, subject: string): string | null {
  const { academicSystem, province, stage, textbookMode } = pupil
  if (textbookMode === 'custom' && !isUnifiedEditionSubject(subject)) return null
  return resolveDefaultEdition(subject, academicSystem, province, stage)
}

/** The usual editions of all subjects of the stage. At university there are none. */
export function usualTextbooks(pupil: Placed): NonNullable<StudentProfile['textbooks']> {
  if (pupil.stage === 'university') return []
  return schoolSubjects(pupil).flatMap(({ subject }) => {
    const version = usualEdition(pupil, subject)
    return version ? { subject, version } : []
  })
}

/** The textbooks after a change of school: what the parent chose stays, as long as the subject is taught. */
export function textbooksAfter(before: Placed, now: Placed): NonNullable<StudentProfile['textbooks']> {
  const taught = schoolSubjects(now).map(({ subject }) => subject as string)
  const usualBefore = usualTextbooks(before)
  const isUsual = (book: { subject: string; version: string }) =>
    usualBefore.some(({ subject, version }) => subject === book.subject && version === book.version)
  const chosen = (before.textbooks ?? []).filter((book) => taught.includes(book.subject) && !isUsual(book))
  return [...usualTextbooks(now).filter(({ subject }) => !chosen.some((book) => book.subject === subject)), ...chosen]
}
