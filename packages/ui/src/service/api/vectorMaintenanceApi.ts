/*
 * Rebuilds the vector index as a whole or writes a single part of it anew, and answers with
 * counts. A request can succeed while some entries did not, so look at `failed` and not just at
 * whether the call resolved.
 */
import { post } from './http.ts'
import { param, path } from './path.ts'
import { joinQuery } from './query.ts'

export type IndexWrite = { written: number; total: number; failed: number }

export type IndexRebuild = {
  collections: { question_emb: number; knowledge_emb: number; student_emb: number }
  knowledge: IndexWrite
  questions: IndexWrite
  students: IndexWrite
  linksRemoved: number
  links: { created: number; scanned: number; skipped: number }
}

/** All of it is refused while the semantic switch is off. */
export const vectorMaintenanceApi = {
  rebuild: () => post<IndexRebuild>(path`/admin/vector/rebuild`),
  reembedQuestions: () =>
    post<IndexWrite & { excluded?: number; purged?: number }>(path`/admin/vector/reembed-questions`),
  // Without a tenant no `tenantId` part is built, so the request names none.
  backfillStudents: (tenantId?: string) =>
    post<IndexWrite>(path`/admin/vector/backfill-students${joinQuery(tenantId && param`tenantId=${tenantId}`)}`),
}
