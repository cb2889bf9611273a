/*
 * Lets an operator run a test of the question flow for a knowledge point and look at earlier runs.
 * The subjects from `meta` supply the knowledge point ids that `run` needs, and the `runId` in its
 * answer opens the stored record through `detail`. The history and the detail share one record
 * type.
 */
import { get, getList, post } from './http.ts'
import { path } from './path.ts'

/**
 * A knowledge point names its stage by `stageId`, to be matched with the ids in `stages`. That
 * list may be missing, so grouping by stage needs a fallback.
 */
export type QuestTestSubject = {
  id: string
  name: string
  stages?: { id: string; name: string }[]
  knowledgePoints: { id: string; name: string; stageId: string }[]
}

export type QuestReviewEval = { sReview?: number; reviewLevel?: string; hPositive?: number; hNegative?: number }

/** Milliseconds by step; a negative number marks a failed one. */
type Steps = Record<string, number>

export type QuestTestRunResult = {
  ok: boolean
  runId: string
  totalMs: number
  errors: string[]
  summary: {
    subject: string
    stage: string
    knowledgePoint: string
    isCorrect?: boolean
    reasoningLevel?: string
    reviewEval?: QuestReviewEval
    steps: Steps
  }
}

/** The history leaves out what only the detail shows. */
export type QuestTestRecord = {
  id: string
  createdAt: string
  subjectName: string
  stageName: string
  knowledgeNodeName: string
  totalMs: number
  ok: boolean
  errors: string[]
  /**
   * Optional along with the groups below because list entries use this type too; test each before
   * showing it.
   */
  steps?: Steps
  question?: { type: string; realAnswer?: string; content: string; options?: string[] }
  student?: { selectionText?: string; reviewText?: string; answer?: string; reasoning?: string }
  judge?: {
    coverage?: string
    coverageScore?: number
    coveredKeyIndices?: number[]
    reason?: string
    guidance?: string
  }
  analyze?: {
    isCorrect?: boolean
    reasoningLevel?: string
    reasoningScore?: number
    isPerfect?: boolean
    reviewEval?: QuestReviewEval
    recommendation?: string
  }
}

export const questTestApi = {
  meta: () => getList<QuestTestSubject>(path`/admin/quest-test/meta`),
  run: (request: { knowledgeNodeId: string; masteryScore: number }) =>
    post<QuestTestRunResult>(path`/admin/quest-test/run`, request),
  history: (limit = 20) => getList<QuestTestRecord>(path`/admin/quest-test/history?limit=${limit}`),
  detail: (runId: string) => get<QuestTestRecord>(path`/admin/quest-test/history/${runId}`),
}
