import { post } from './http.ts'
import type { PracticeQuestion } from './practiceApi.ts'
import { encode } from './query.ts'

export type TheoremPractice = {
  question: PracticeQuestion
  hint?: string
  /** `stem` is the theorem's name. */
  origin?: { stem?: string }
  /** Missing for a review question. */
  step?: { index: number; total: number; label: string }
}

export const theoremPracticeApi = {
  practice: (studentId: string, theoremId: string, drillIndex?: number | null, stepKey?: string | null) =>
    post<TheoremPractice>(`/students/${encode(studentId)}/theorem-practice/${encode(theoremId)}`, {
      drillIndex: drillIndex ?? undefined,
      stepKey: stepKey || undefined,
    }),
}
