import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { capabilityApi } from '#service/api/capabilityApi.ts'
import { cachedQuery, QUERY_TTL_MS } from '#service/queryCache.ts'

const keyOf = (studentId: string) => `practice:${studentId}:tree`

/** The pupil's knowledge by subject, at hand from one question to the next. */
export const useSubjectTree = (studentId: string) =>
  useAsyncData(() => capabilityApi.tree(studentId), [studentId], keyOf(studentId))

/** An answer has changed the tree: the next question is made for the new mastery. */
export function renewSubjectTree(studentId: string): void {
  cachedQuery(keyOf(studentId), () => capabilityApi.tree(studentId), QUERY_TTL_MS, { force: true }).catch(() => {})
}
