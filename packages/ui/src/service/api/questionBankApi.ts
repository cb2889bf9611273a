/*
 * Reads the question bank's records of change: the ledger of batch actions and the revisions of a
 * single question. Nothing here alters the bank.
 */
import { get, getList } from './http.ts'
import { path } from './path.ts'
import { listQuery } from './query.ts'

type PoolCounts = { reused: number; disabled: number; total: number }

/** An entry of the ledger of batch actions. */
export type BankSnapshot = {
  snapshotId: string
  act: string
  status: string
  verifyFailed?: number
  at: string
  by?: string
  modified?: number
  asked?: number
  affectedCount?: number
  fields?: string[]
  note?: string
  before?: PoolCounts
  after?: PoolCounts
  byStatus?: Record<string, number>
  manifestPath?: string
  rollbackPath?: string
}

export type QuestionRevision = {
  seq: number
  kind: string
  /** False: the version number stayed. */
  seqBump?: boolean
  at: string
  by?: string
  source?: string
  actionId?: string
  reason?: string
  /**
   * The values are unknown because any field can stand here, a text as well as a list; check the
   * kind before displaying them.
   */
  changes: { field: string; before?: unknown; after?: unknown }[]
}

export type QuestionVersionHistory = {
  revisionSeq: number
  baselineId?: string
  scoringHash?: string
  status: string
  preview: string
  revisions: QuestionRevision[]
  statusHistory: { at: string; from?: string; to: string; by?: string; reason?: string; actionId?: string }[]
}

export const questionBankApi = {
  // With no argument at all the address has no query. `{ act: 'x', limit: 20 }` gives
  // `?act=x&limit=20`, while an empty `act` or a `limit` of 0 is left out like a missing one.
  snapshots: ({ act, limit }: { act?: string; limit?: number } = {}) =>
    getList<BankSnapshot>(path`/question-bank/snapshots${listQuery({ act, limit })}`),
  questionVersions: (questionId: string) =>
    get<QuestionVersionHistory>(path`/question-bank/questions/${questionId}/versions`),
}
