/*
 * Lets operators list reading passages, open one with its sentences and questions, and change its
 * status. The list entry already tells whether a passage is complete, and the detail shows which
 * sentences still lack a question.
 */
import { get, patch } from './http.ts'
import { path } from './path.ts'
import { listQuery } from './query.ts'

export type PassageStatus = 'active' | 'pending_review' | 'disabled'

export type ReadingPassageEntry = {
  id: string
  title: string
  status: PassageStatus
  /** Every sentence has its one question. */
  readyToPublish: boolean
  questionCount: number
  sentenceCount: number
  missingIndices?: number[]
  missingTotal?: number
  dupCount?: number
  subject: string
  stage?: string
  gradeRange?: number[]
  charCount?: number
  sourceRef?: string
  copyright?: string
  protectedUntil?: string
}

/** Sentences count from 1. */
export type ReadingPassageDetail = {
  id: string
  coverage: { missingIndices: number[] }
  sentences: { index: number; text: string }[]
  /**
   * Tied to a sentence by `sentenceIndex`, which matches its `index`. Because that counts from 1,
   * it must not be used as an array position.
   */
  questions: { sentenceIndex: number; refKeyPoints?: string[]; refTranslation?: string }[]
}

type PassageFilters = { status?: string; subject?: string; stage?: string; keyword?: string }

export const readingAdminApi = {
  // All filters are optional; empty ones are dropped, so `list()` asks for the plain address
  // without a query.
  list: ({ status, subject, stage, keyword }: PassageFilters = {}) =>
    get<{ items: ReadingPassageEntry[] }>(
      path`/admin/reading/passages${listQuery({ status, subject, stage, keyword })}`,
    ),
  detail: (passageId: string) => get<ReadingPassageDetail>(path`/admin/reading/passages/${passageId}`),
  /** An active passage is open to pupils at once. */
  setStatus: (passageId: string, status: PassageStatus) =>
    patch(path`/admin/reading/passages/${passageId}/status`, { status }),
}
