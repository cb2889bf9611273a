import type { ResolveOutcome } from '#service/api/aiFailuresApi.ts'
import type { ErrorLogRecord } from '#service/api/errorLogsApi.ts'

export type ErrorLogEntry = ErrorLogRecord

export const ERROR_LOG_KIND_LABELS: Readonly<Partial<Record<string, string>>> = {
  http_exception: 'HTTP 异常',
  unhandled: '未捕获异常',
}

export const REQUEST_METHODS = ['GET', 'POST', 'PUT', 'PATCH', 'DELETE']

/** The most that the backend marks at once. */
export const MARK_LIMIT = 500

export function markedNotice(resolved: boolean, { requested, updated }: ResolveOutcome): string {
  if (!resolved) return `已取消 ${updated} 条的已解决标记`
  const unchanged = requested - updated
  return `已标记 ${updated} 条为已解决${unchanged > 0 ? `(${unchanged} 条本就是该状态)` : ''}`
}

export const statusTone = (status: number) => (status >= 500 ? 'bad' : status >= 400 ? 'warn' : 'plain')
