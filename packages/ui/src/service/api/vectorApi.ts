/*
 * Lets an admin look at the state of the vector index, turn the semantic switch and try out
 * searches by text or by pupil. Question hits carry ids and distances but not the question itself,
 * so showing its text takes a second request with the hit's `questionId`.
 */
import { get, getList, post } from './http.ts'
import { param, path } from './path.ts'
import { joinQuery } from './query.ts'

/**
 * `switchOn` and `enabled` are reported apart and may differ, so don't read one for the other.
 */
export type VectorStatus = {
  switchOn: boolean
  enabled: boolean
  model: string
  dim: number
  collections: Record<string, number>
}

/**
 * `distance` grows as the match gets worse, so the best hits come first in ascending order.
 */
export type KnowledgeHit = { distance: number; nodeId: string; name?: string; nodeType?: string; text?: string }

export type SimilarAnswer = {
  distance: number
  questionId: string
  correct?: number
  knowledgeNodeId?: string
  studentId?: string
}

export type SimilarStudent = { distance: number; studentId: string; stage?: string; grade?: number }

export type FullQuestion = {
  subject?: string
  type?: string
  difficulty?: number
  createdAt?: string
  content?: string
  options?: string[]
  answer?: string
  analysis?: string
}

export const vectorApi = {
  status: () => get<VectorStatus>(path`/admin/vector/status`),
  getSemanticSwitch: () => get<{ enabled: boolean }>(path`/admin/vector/switch`),
  setSemanticSwitch: (enabled: boolean) => post<{ enabled: boolean }>(path`/admin/vector/switch`, { enabled }),
  // An empty `graphId` or a `limit` of 0 is falsy and counts as not given: no `limit=0` is built.
  recall: (text: string, graphId?: string, limit?: number) =>
    getList<KnowledgeHit>(
      path`/admin/vector/recall${joinQuery(
        param`text=${text}`,
        graphId && param`graphId=${graphId}`,
        limit && param`limit=${limit}`,
      )}`,
    ),
  search: (q: string, tenantId?: string) =>
    get<{ knowledge: KnowledgeHit[]; questions: { distance: number; questionId: string; correct?: number }[] }>(
      path`/admin/vector/search${joinQuery(param`q=${q}`, tenantId && param`tenantId=${tenantId}`)}`,
    ),
  similar: (text: string, tenantId?: string, limit?: number) =>
    getList<SimilarAnswer>(
      path`/admin/vector/similar${joinQuery(
        param`text=${text}`,
        tenantId && param`tenantId=${tenantId}`,
        limit && param`limit=${limit}`,
      )}`,
    ),
  /** The question behind a hit; an empty list once it is deleted. */
  questionsWithId: (questionId: string) =>
    getList<FullQuestion>(path`/content/questions${joinQuery(param`_id=${questionId}`)}`),
  // Starts from a pupil and not from a text, and needs a tenant, which the text searches above
  // leave optional.
  similarStudents: (studentId: string, tenantId: string, limit?: number) =>
    getList<SimilarStudent>(
      path`/admin/vector/similar-students${joinQuery(
        param`studentId=${studentId}`,
        param`tenantId=${tenantId}`,
        limit && param`limit=${limit}`,
      )}`,
    ),
}
