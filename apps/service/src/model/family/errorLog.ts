import { randomUUID } from 'node:crypto'
import type { ErrorLogRecord } from '#api/errorLogsApi.ts'
import { now } from '#server/days.ts'
import { badRequest } from '#server/errors.ts'
import { slice } from '#server/store.ts'

const KEPT = 2000

/** Every refusal and failure of this service, oldest first. */
export const errorLog = slice('errorLog', 1, (): ErrorLogRecord[] => [])

export function logError(record: Omit<ErrorLogRecord, '_id' | 'ts'>): void {
  errorLog().push({ _id: randomUUID(), ts: now(), ...record })
  if (errorLog().length > KEPT) errorLog().shift()
}

export type Marking = { ids?: string[]; resolved?: boolean }

/** Of this log or of the AI's; a record that has the mark already is not counted. */
export function markResolved(log: { _id: string; resolved?: boolean }[], { ids = [], resolved = true }: Marking) {
  if (ids.length > 500) throw badRequest('一次最多操作 500 条')
  const changing = log.filter((record) => ids.includes(record._id) && Boolean(record.resolved) !== resolved)
  for (const record of changing) Object.assign(record, { resolved, resolvedAt: resolved ? now() : undefined })
  return { requested: ids.length, updated: changing.length }
}
