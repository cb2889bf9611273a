import type { AttemptDetail, AttemptHistoryItem } from './attemptsApi.ts'
import { get } from './http.ts'
import { encode, joinQuery, listParams } from './query.ts'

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

const attempts = (studentId: string) => `/admin/students/${encode(studentId)}/attempts`

/** Any pupil's answers, as operators see them. */
export const studentsAdminApi = {
  search: ({ keyword, limit = 30 }: { keyword?: string; limit?: number } = {}) =>
    get<{ items: AdminStudentEntry[]; total: number }>(
      `/admin/students?${listParams({ keyword, limit: String(limit) })}`,
    ),
  attempts: (studentId: string, date?: string) =>
    get<AttemptHistoryItem[]>(`${attempts(studentId)}${joinQuery(date && `date=${encode(date)}`)}`),
  attemptActiveDays: (studentId: string, from: string, to: string) =>
    get<{ date: string; count: number }[]>(`${attempts(studentId)}/active-days?from=${encode(from)}&to=${encode(to)}`),
  attemptDetail: (studentId: string, attemptId: string) =>
    get<AttemptDetail>(`${attempts(studentId)}/${encode(attemptId)}`),
}
