import { get, put } from './http.ts'
import { path } from './path.ts'

export type TheoremProgressEntry = {
  mastery?: number
  /** Passed steps in the order in which they were passed. */
  steps: string[]
  updatedAt: string
  reviewAt?: string
  reviews: number
  /** Rung of the review ladder; 6 means finished. */
  ladder?: number
}

const progress = (studentId: string) => path`/students/${studentId}/theorem-progress`

export const theoremProgressApi = {
  snapshot: (studentId: string) =>
    get<{ entries: Record<string, TheoremProgressEntry>; count?: number; lastSaved?: string } | null>(
      progress(studentId),
    ),
  save: (studentId: string, entries: Record<string, TheoremProgressEntry>) =>
    put<{ count?: number; lastSaved?: string } | null>(progress(studentId), { entries }),
}
