/*
 * Fetches one practice question on a theorem for a pupil, aimed at a certain drill or step when
 * the caller names one.
 */
import { post } from './http.ts'
import { path } from './path.ts'
import type { PracticeQuestion } from './practiceApi.ts'

export type TheoremPractice = {
  question: PracticeQuestion
  hint?: string
  /** `stem` is the theorem's name. */
  origin?: { stem?: string }
  /** Missing for a review question. */
  step?: { index: number; total: number; label: string }
}

export const theoremPracticeApi = {
  // `??` keeps a drill index of 0 and turns just null into undefined, while `||` also drops an
  // empty step key; a JSON body leaves out undefined fields.
  practice: (studentId: string, theoremId: string, drillIndex?: number | null, stepKey?: string | null) =>
    post<TheoremPractice>(path`/students/${studentId}/theorem-practice/${theoremId}`, {
      drillIndex: drillIndex ?? undefined,
      stepKey: stepKey || undefined,
    }),
}
