/*
 * Reads and sets the rights rating of questions and the policy of the gate that works with those
 * ratings. No state is kept here: every function builds a path and hands it to an HTTP helper.
 * Tagging and undoing belong together, as the `before` array of a batch is what `undo` takes for
 * its items, so a caller has to hold on to it for as long as the batch may be taken back. The gate
 * is read and written at one path and answers in the same shape both times.
 */
import { get, post, put } from './http.ts'
import { path } from './path.ts'
import { type Filters, filterParams, joinQuery } from './query.ts'

export type RightsTier = 'R0' | 'R1' | 'R2' | 'R3' | 'R4' | 'unknown'

export type QuestionRights = {
  tier?: RightsTier
  /** Tagged by hand; the automatic classification leaves it alone. */
  locked?: boolean
  reviewedBy?: string
  reviewedAt?: string
  originKind?: string
  originRef?: { sourceBook?: string; batch?: string }
  basis?: string
  evidence?: string
}

export type RightsQuestion = {
  _id: string
  content: string
  subject?: string
  stage?: string
  type?: string
  difficulty?: number
  status?: string
  source?: string
  passageId?: string
  copyright?: QuestionRights
}

export type RightsStats = {
  total: number
  supplyTotal: number
  unknownGoverned: number
  unknownLiteral: number
  missingField: number
  /**
   * A tier may be absent here, so a reader needs a fallback such as 0. `statsByKp` differs: its
   * type has a number for each tier and for the total.
   */
  byTier: Partial<Record<RightsTier, number>>
  byTierSupply: Partial<Record<RightsTier, number>>
  /** Percentages. */
  supplyRatio: Partial<Record<RightsTier, number>>
  byOriginKind: Record<string, number>
  deliveryLast7d: Record<string, number>
  gate: { deployEnabled: boolean; enforcing: boolean }
}

export type RightsPolicy = {
  thresholds: Record<'R1' | 'R2' | 'R3' | 'R4', number>
  /** For each day. */
  quotas: Record<'R3' | 'R4', number>
}

export type RightsGateState = { deployEnabled: boolean; effectiveEnabled: boolean; effectivePolicy: RightsPolicy }

/**
 * One tier, origin and reviewer apply to the whole list of ids. Questions that need different
 * values go into separate batches.
 */
export type RightsTag = {
  tier: RightsTier
  originKind: string
  reviewedBy: string
  basis?: string
  evidence?: string
  questionIds: string[]
}

/** `before` brings the former rights back through `undo`. */
export type RightsBatchResult = { tagged: number; before: unknown[] }

export const copyrightAdminApi = {
  listQuestions: (filters: Filters = {}) =>
    get<{ items: RightsQuestion[]; total: number }>(
      path`/admin/copyright/questions${joinQuery(filterParams(filters, 'drop'))}`,
    ),
  stats: () => get<RightsStats>(path`/admin/copyright/stats`),
  statsByKp: () =>
    get<{ byKp: Record<string, Record<RightsTier | 'total', number>>; generatedAt: string }>(
      path`/admin/copyright/stats-by-kp`,
    ),
  /** Sent again after a lost reply, a batch answers with the rights from before it was first sent. */
  batchTag: (request: RightsTag) => post<RightsBatchResult>(path`/admin/copyright/batch-tag`, request),
  // Takes the entries of `before` as they came; they are `unknown` because the client has no need
  // to look inside. The two counts can differ, so compare `reverted` with `requested` before
  // reporting that everything was restored.
  undo: (items: unknown[]) => post<{ reverted: number; requested: number }>(path`/admin/copyright/undo`, { items }),
  getGate: () => get<RightsGateState>(path`/admin/copyright/gate`),
  /** `enabled` is the operators' switch; left out, it stays. */
  setGate: (gate: RightsPolicy & { enabled?: boolean; updatedBy: string }) =>
    put<RightsGateState>(path`/admin/copyright/gate`, gate),
}
