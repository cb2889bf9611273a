import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { capabilityApi } from '#service/api/capabilityApi.ts'
import { forgetQuery, prefetchQuery } from '#service/queryCache.ts'

const keyOf = (studentId: string) => `practice:${studentId}:tree`

/** The pupil's knowledge by subject, at hand from one question to the next. */
export const useSubjectTree = (studentId: string) =>
  useAsyncData(() => capabilityApi.tree(studentId), [studentId], keyOf(studentId))

/** The pupil's mastery has changed: the next question is made for the new one. */
export const forgetMastery = (studentId: string): void => forgetQuery(keyOf(studentId))

/** The same, with the new one at hand when the next question is asked for. */
export function renewMastery(studentId: string): void {
  forgetMastery(studentId)
  prefetchQuery(keyOf(studentId), () => capabilityApi.tree(studentId))
}
