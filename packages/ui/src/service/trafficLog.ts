import { maskSecrets } from './maskSecrets.ts'

const MAX_RECORDS = 60
const MAX_BODY = 4000

export interface ApiTrafficRecord {
  kind: 'request' | 'response'
  method: string
  path: string
  status?: number
  body?: string
  /** Counts from 1 in each load of the page. */
  seq: number
  /** Local time of day. */
  at: string
}

type Listener = (records: readonly ApiTrafficRecord[]) => void

/** The last exchanges with the backend, newest last; in memory only. */
export let apiTrafficLog: readonly ApiTrafficRecord[] = []
let seq = 0
const listeners = new Set<Listener>()

function replaceLog(records: readonly ApiTrafficRecord[]): void {
  apiTrafficLog = records
  for (const listener of [...listeners]) listener(records)
}

export function recordApiTraffic({ body, ...record }: Omit<ApiTrafficRecord, 'seq' | 'at'>): void {
  seq += 1
  const shown = body && maskSecrets(body, MAX_BODY)
  replaceLog([
    ...apiTrafficLog.slice(1 - MAX_RECORDS),
    { ...record, ...(shown && { body: shown }), seq, at: new Date().toLocaleTimeString() },
  ])
}

/** Calls the listener at once and on every change; returns the function that ends this. */
export function subscribeApiTraffic(listener: Listener): () => void {
  listeners.add(listener)
  listener(apiTrafficLog)
  return () => {
    listeners.delete(listener)
  }
}

export function clearApiTraffic(): void {
  replaceLog([])
}
