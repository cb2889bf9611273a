import { get, getList, post } from './http.ts'
import { path } from './path.ts'
import { given, listQuery } from './query.ts'

export type AiFailureRecord = {
  _id: string
  at: string
  source: 'llm' | 'biz'
  scene?: string | null
  code: string
  provider?: string
  model?: string
  remoteModel?: string
  httpStatus?: number
  resolved?: boolean
  resolvedAt?: string
  resolvedByRetry?: boolean
  durationMs?: number
  attempt?: number
  maxRetries?: number
  attempts?: number
  subject?: string
  kpName?: string
  difficulty?: number
  type?: string
  phase?: string
  draftNo?: number
  studentId?: string
  reason?: string
  errorCode?: string
  retryAfterSec?: number
  rateLimitRemaining?: number
  detail?: string
  contentSnippet?: string
  baseUrl?: string
  questionId?: string
  sessionId?: string
  templateId?: string
}

export type AiFailureSummary = {
  total: number
  unresolvedTotal: number
  todayTotal: number
  unresolvedToday: number
  bySource: { llm?: number; biz?: number }
  byCode: Record<string, number>
  byScene: Record<string, number>
  bySceneRecent?: Record<string, number>
}

export type AiFailureFilters = {
  source?: string
  scene?: string
  code?: string
  provider?: string
  model?: string
  subject?: string
  kp?: string
  unresolved?: string | boolean
  from?: string
  to?: string
  limit?: number
  offset?: number
}

/** How many records a request named and how many it changed. */
export type ResolveOutcome = { requested: number; updated: number }

export const aiFailuresApi = {
  list: (filters: AiFailureFilters = {}) => {
    const { source, scene, code, provider, model, subject, kp, unresolved, from, to, limit, offset } = filters
    return getList<AiFailureRecord>(
      path`/admin/ai-failures${listQuery({
        source,
        scene,
        code,
        provider,
        model,
        subject,
        kp,
        unresolved,
        from,
        to,
        limit: given(limit),
        offset: given(offset),
      })}`,
    )
  },
  summary: () => get<AiFailureSummary>(path`/admin/ai-failures/summary`),
  resolve: (ids: string[], resolved = true) =>
    post<ResolveOutcome>(path`/admin/ai-failures/resolve`, { ids, resolved }),
}
