import type { ErrorLogRecord } from '#service/api/errorLogsApi.ts'

export type ErrorLogEntry = ErrorLogRecord

export const ERROR_LOG_KIND_LABELS: Readonly<Partial<Record<string, string>>> = {
  http_exception: 'HTTP 异常',
  unhandled: '未捕获异常',
}

export const REQUEST_METHODS = ['GET', 'POST', 'PUT', 'PATCH', 'DELETE']

export const statusTone = (status: number) => (status >= 500 ? 'bad' : status >= 400 ? 'warn' : 'plain')
