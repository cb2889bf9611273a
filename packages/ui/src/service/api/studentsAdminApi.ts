/*
 * Finds pupils for operators and reads their answers, with GET requests only. `search` gives the
 * `_id` that the three attempt calls take, and those reuse the item and detail shapes of the
 * attempts API.
 */
import type { AttemptDetail, AttemptHistoryItem } from './attemptsApi.ts'
import { get, getList } from './http.ts'
import { param, path } from './path.ts'
import { joinQuery, listParams } from './query.ts'

export type AdminStudentEntry = {
  _id: string
  name: string
  stage?: string
  grade?: number
  accountStatus?: 'disabled' | 'missing' | (string & {})
  familyName?: string
  parentName?: string
  parentPhoneMasked?: string
  lastAttemptAt?: string
}

const attempts = (studentId: string) => path`/admin/students/${studentId}/attempts`

/** Any pupil's answers, as operators see them. */
export const studentsAdminApi = {
  // The outer default lets `search()` run without an argument, and the inner one sets 30 entries.
  // `total` comes separately, so it can be compared with the number of items received.
  search: ({ keyword, limit = 30 }: { keyword?: string; limit?: number } = {}) =>
    get<{ items: AdminStudentEntry[]; total: number }>(
      path`/admin/students?${listParams({ keyword, limit: String(limit) })}`,
    ),
  attempts: (studentId: string, date?: string) =>
    getList<AttemptHistoryItem>(path`${attempts(studentId)}${joinQuery(date && param`date=${date}`)}`),
  // Gives a count for each date, enough to mark days in a calendar before `attempts` loads one of
  // them.
  attemptActiveDays: (studentId: string, from: string, to: string) =>
    getList<{ date: string; count: number }>(path`${attempts(studentId)}/active-days?from=${from}&to=${to}`),
  attemptDetail: (studentId: string, attemptId: string) =>
    get<AttemptDetail>(path`${attempts(studentId)}/${attemptId}`),
}
