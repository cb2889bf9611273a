import { attemptsApi } from '#service/api/attemptsApi.ts'
import { studentsAdminApi } from '#service/api/studentsAdminApi.ts'

export type HistoryMode = 'user' | 'admin'

type AttemptSource = Pick<typeof studentsAdminApi, 'attempts' | 'attemptActiveDays' | 'attemptDetail'>

/** The same three reads, by a family's own sign-in or by an operator's. */
export const ATTEMPT_SOURCES: Record<HistoryMode, AttemptSource> = {
  user: {
    attempts: (studentId, day) => attemptsApi.history(studentId, day),
    attemptActiveDays: (studentId, from, to) => attemptsApi.activeDays(studentId, from, to),
    attemptDetail: (studentId, attemptId) => attemptsApi.detail(attemptId, studentId),
  },
  admin: studentsAdminApi,
}
