import type { ErrorLogRecord, errorLogsApi } from '#api/errorLogsApi.ts'
import { errorLog, type Marking, markResolved } from '#model/family/errorLog.ts'
import { answer } from '#server/answer.ts'
import { beijingMinute, dayOf, today } from '#server/days.ts'

/** The filters come without a zone, and mean Beijing time; in this form they compare as texts, minute by minute. */
answer<typeof errorLogsApi.list>('GET /admin/error-logs', ({ query }) => {
  const { from, to, status, kind, path, method, resolved, limit = 50, offset = 0 } = query
  return errorLog()
    .filter(
      (record) =>
        (!from || beijingMinute(record.ts) >= from) &&
        (!to || beijingMinute(record.ts) <= to) &&
        (!status || String(record.status) === status) &&
        (!kind || record.kind === kind) &&
        (!path || record.path.includes(path)) &&
        (!method || record.method === method) &&
        (!resolved || String(record.resolved === true) === resolved),
    )
    .reverse()
    .slice(Number(offset), Number(offset) + Number(limit))
})

answer<typeof errorLogsApi.summary>('GET /admin/error-logs/summary', () => {
  const unresolved = errorLog().filter(({ resolved }) => !resolved)
  const ofToday = (records: ErrorLogRecord[]) => records.filter(({ ts }) => dayOf(ts) === today()).length
  return {
    total: errorLog().length,
    todayTotal: ofToday(errorLog()),
    unresolvedTotal: unresolved.length,
    unresolvedToday: ofToday(unresolved),
  }
})

answer<typeof errorLogsApi.resolve, Marking>('POST /admin/error-logs/resolve', { ids: ['text'] }, ({ body }) =>
  markResolved(errorLog(), body),
)
