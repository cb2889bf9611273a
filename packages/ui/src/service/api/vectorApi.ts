import { get, post } from './http.ts'
import { encode, joinQuery } from './query.ts'

export type VectorStatus = {
  switchOn: boolean
  enabled: boolean
  model: string
  dim: number
  collections: Record<string, number>
}

export type KnowledgeHit = { distance: number; nodeId: string; name?: string; nodeType?: string; text?: string }

export type SimilarAnswer = {
  distance: number
  questionId: string
  correct?: number
  knowledgeNodeId?: string
  studentId?: string
}

export type SimilarStudent = { distance: number; studentId: string; stage?: string; grade?: number }

export const vectorApi = {
  status: () => get<VectorStatus>('/admin/vector/status'),
  getSemanticSwitch: () => get<{ enabled: boolean }>('/admin/vector/switch'),
  setSemanticSwitch: (enabled: boolean) => post<{ enabled: boolean }>('/admin/vector/switch', { enabled }),
  recall: (text: string, graphId?: string, limit?: number) =>
    get<KnowledgeHit[]>(
      `/admin/vector/recall${joinQuery(
        `text=${encode(text)}`,
        graphId && `graphId=${encode(graphId)}`,
        limit && `limit=${limit}`,
      )}`,
    ),
  search: (q: string, tenantId?: string) =>
    get<{ knowledge: KnowledgeHit[]; questions: { distance: number; questionId: string; correct?: number }[] }>(
      `/admin/vector/search${joinQuery(`q=${encode(q)}`, tenantId && `tenantId=${encode(tenantId)}`)}`,
    ),
  similar: (text: string, tenantId?: string, limit?: number) =>
    get<SimilarAnswer[]>(
      `/admin/vector/similar${joinQuery(
        `text=${encode(text)}`,
        tenantId && `tenantId=${encode(tenantId)}`,
        limit && `limit=${limit}`,
      )}`,
    ),
  similarStudents: (studentId: string, tenantId: string, limit?: number) =>
    get<SimilarStudent[]>(
      `/admin/vector/similar-students${joinQuery(
        `studentId=${encode(studentId)}`,
        `tenantId=${encode(tenantId)}`,
        limit && `limit=${limit}`,
      )}`,
    ),
}
