/*
 * Loads and saves a pupil's progress with classical words and has a recalled meaning judged.
 * Progress is one record of entries, read and written at the same address.
 */
import { get, post, put } from './http.ts'
import { path } from './path.ts'

/** Lists hold usage indexes; days are day keys or empty. */
export type ClassicalWordEntry = {
  passed: number[]
  wrong: number
  at: string
  lockedOn: string
  dueOn: string
  level: number
  reviewPassed: number[]
  recalled: number[]
}

/**
 * `ok` and `passed` are separate, and only `ok` is always there; a missing `passed` is not a
 * failed answer.
 */
export type ClassicalRecallJudgement = {
  ok: boolean
  passed?: boolean
  verdict?: string
  gloss?: string
  comment?: string
  message?: string
  reason?: string
}

const progress = (studentId: string) => path`/students/${studentId}/classical-word-progress`

export const classicalWordsApi = {
  snapshot: (studentId: string) =>
    get<{ entries: Record<string, ClassicalWordEntry>; count?: number; lastSaved?: string } | null>(
      progress(studentId),
    ),
  // Takes a record of entries, not a single one, in the shape in which `snapshot` returns them.
  save: (studentId: string, entries: Record<string, ClassicalWordEntry>) =>
    put<{ count?: number; lastSaved?: string } | null>(progress(studentId), { entries }),
  // Judges one usage of a word at a time, picked by `usageIndex`.
  recallEvaluate: (studentId: string, wordId: string, usageIndex: number, answer: string) =>
    post<ClassicalRecallJudgement>(path`/students/${studentId}/classical-words/recall-evaluate`, {
      wordId,
      usageIndex,
      answer,
    }),
}
