import { randomUUID } from 'node:crypto'
import type { ErrorLogRecord } from '#api/errorLogsApi.ts'
import { changed, slice } from '#server/store.ts'
import { now } from './days.ts'

const KEPT = 2000

/** Every refusal and failure of this service, oldest first. */
export const errorLog = slice('errorLog', 1, (): ErrorLogRecord[] => [])

export function logError(record: Omit<ErrorLogRecord, '_id' | 'ts'>): void {
  errorLog().push({ _id: randomUUID(), ts: now(), ...record })
  if (errorLog().length > KEPT) errorLog().shift()
  changed()
}
