/*
 * Lists failed requests for an administrator, counts them and marks them as resolved. The ids for
 * `resolve` are the `_id` values of listed records. Neither the list nor the summary is kept here,
 * so both have to be fetched again after marking.
 */
import type { ResolveOutcome } from './aiFailuresApi.ts'
import { get, getList, post } from './http.ts'
import { path } from './path.ts'
import { given, listQuery } from './query.ts'

export type ErrorLogRecord = {
  _id: string
  ts: string
  status: number
  code?: string
  kind: 'http_exception' | 'unhandled' | (string & {})
  method: string
  path: string
  source?: string
  message: string
  requestId?: string
  tenantId?: string
  stack?: string
  resolved?: boolean
  resolvedAt?: string
}

export type ErrorLogSummary = { total: number; todayTotal: number; unresolvedTotal: number; unresolvedToday: number }

export type ErrorLogFilters = {
  from?: string
  to?: string
  status?: string | number
  kind?: string
  path?: string
  method?: string
  resolved?: string | boolean
  limit?: number
  offset?: number
}

export const errorLogsApi = {
  // The filter `path` is renamed on the way in, because under its own name it would hide the
  // imported `path` tag that builds the address.
  list: ({ from, to, status, kind, path: failedPath, method, resolved, limit, offset }: ErrorLogFilters = {}) =>
    getList<ErrorLogRecord>(
      path`/admin/error-logs${listQuery({
        from,
        to,
        status,
        kind,
        path: failedPath,
        method,
        resolved,
        limit: given(limit),
        offset: given(offset),
      })}`,
    ),
  summary: () => get<ErrorLogSummary>(path`/admin/error-logs/summary`),
  // Passing false for `resolved` sends the opposite mark for the same ids.
  resolve: (ids: string[], resolved = true) => post<ResolveOutcome>(path`/admin/error-logs/resolve`, { ids, resolved }),
}
