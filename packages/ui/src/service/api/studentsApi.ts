/*
 * Manages pupil profiles: listing, creating, changing and removing them, along with the login of a
 * child and the step to the next grade. The `_id` of a profile is the `studentId` that the other
 * calls take. `create` sends a profile alone, while `createChildAccount` sends a stricter form
 * with a password and gets back a profile and an account.
 */
import type { SchoolStage, SchoolSystem } from '#domain/school.ts'
import { del, getList, post, put } from './http.ts'
import { path } from './path.ts'

type SubjectPlan = {
  subject: string
  /** Only false keeps the subject out of the plan. */
  enabled?: boolean
  weight?: number
  weekdayMinutes?: number
  holidayMinutes?: number
}

/**
 * Most settings are optional, so a reader needs a default for each one. As `update` takes any part
 * of this shape, a field added here can be sent to the server as well.
 */
export type StudentProfile = {
  _id: string
  name: string
  stage: SchoolStage
  /** School year 1 to 12 in every school system; 1 to 4 at university. */
  grade: number
  academicSystem?: SchoolSystem
  province?: string
  textbookMode?: 'auto' | 'custom'
  textbooks?: { subject: string; version: string }[]
  subjects?: SubjectPlan[]
  weekdayMinutes?: number
  holidayMinutes?: number
  weekdayStartTime?: string
  holidayStartTime?: string
  dailyStartTime?: string
  taskBreakMinutes?: number
  dailyLimitEnabled?: boolean
  dailyLimitMinutes?: number
  dailySpendLimitEnabled?: boolean
  dailySpendLimitCredits?: number
  /** Absent counts as on. */
  petEnabled?: boolean
  avatar?: string
  avatarFrame?: string
  menuEffect?: string
  filterEffect?: string
  loadEffect?: string
  /** The pupil planted the English tree. */
  englishTreeUnlocked?: boolean
}

/**
 * `province`, `textbookMode` and the minutes are declared anew because they are optional in the
 * profile and required here. `academicSystem` is picked and so stays optional.
 */
export type ChildAccountForm = Pick<StudentProfile, 'name' | 'stage' | 'grade' | 'academicSystem'> & {
  password: string
  province: string
  textbookMode: 'auto' | 'custom'
  weekdayMinutes: number
  holidayMinutes: number
  /**
   * The literal type admits nothing but true, so a form without the guardian's consent doesn't
   * type-check.
   */
  guardianAgreement: true
}

export type ChildAccountCreated = { profile: StudentProfile; account: { name: string; roles: string[] } }

export const studentsApi = {
  // Answers with a list, as `bound` does, so the caller has to handle an empty one and pick an
  // entry.
  me: () => getList<StudentProfile>(path`/students/me`),
  bound: () => getList<StudentProfile>(path`/students/bound`),
  create: (profile: Partial<StudentProfile>) => post<StudentProfile>(path`/students`, profile),
  createChildAccount: (form: ChildAccountForm) => post<ChildAccountCreated>(path`/students/child-account`, form),
  // `password` is the child's new one and `parentPassword` belongs to the parent. Both are
  // strings, so the compiler won't notice if they are swapped.
  resetChildPassword: (studentId: string, form: { password: string; parentPassword: string }) =>
    post(path`/students/${studentId}/password`, form),
  /** Fields that are left out keep their values. */
  update: (studentId: string, fields: Partial<StudentProfile>) =>
    put<StudentProfile>(path`/students/${studentId}`, fields),
  // Sends no grade, so the result is known only from the answer. Replace the held profile with the
  // returned one, and don't repeat the call blindly, since a second run could advance the pupil
  // again.
  advanceGrade: (studentId: string) => post<StudentProfile>(path`/students/${studentId}/advance-grade`),
  remove: (studentId: string) => del(path`/students/${studentId}`),
  /** Suggested minutes for each subject, weighted by the pupil's weak spots. */
  evaluateWeights: (studentId: string, tier: 'weekday' | 'holiday' = 'weekday') =>
    post<{ subject: string; minutes: number }[]>(path`/students/${studentId}/evaluate-weights`, { tier }),
}
