// Progress that lives on the device, of which the backend keeps a copy for other devices.
import { todayKey } from '#domain/dateKeys.ts'
import { isPlainObject } from '#domain/values.ts'
import { webStorage } from '#service/store.ts'

export type PupilId = string | null | undefined
export type ProgressMap<Entry> = Readonly<Record<string, Entry>>

export interface ProgressMeta {
  lastSaved: string
  count: number
}

type SyncFailure = 'denied' | 'offline'
export type SyncState = { kind: 'loading' | SyncFailure } | { kind: 'ok'; restored: number; lastSaved: string | null }

export interface Restored<Entry> {
  status: 'ok' | SyncFailure
  remote: ProgressMap<Entry>
  lastSaved: string | null
}

export type Sent = { ok: true; lastSaved: string | null } | { ok: false; reason: SyncFailure }

export interface Merged<Entry> {
  merged: ProgressMap<Entry>
  /** The ids to which the remote side added something. */
  fromRemote: string[]
}

export const ownerOf = (studentId: PupilId): string => studentId?.trim() || 'anon'

export function readProgressMeta(key: string): ProgressMeta | null {
  const stored = webStorage.getJson(`${key}:meta`)
  if (!isPlainObject(stored) || typeof stored.lastSaved !== 'string' || typeof stored.count !== 'number') return null
  return { lastSaved: stored.lastSaved, count: Math.max(0, Math.floor(stored.count)) }
}

/** False when the device didn't take the map. */
export function writeProgress(key: string, map: ProgressMap<unknown>): boolean {
  const isWritten = webStorage.setJson(key, map)
  webStorage.setJson(`${key}:meta`, { lastSaved: todayKey(), count: Object.keys(map).length })
  return isWritten
}

type Answer = { entries?: unknown; lastSaved?: unknown } | null

const lastSavedOf = (answer: Answer) => (typeof answer?.lastSaved === 'string' ? answer.lastSaved : null)
const reasonOf = (failure: unknown): SyncFailure =>
  isPlainObject(failure) && (failure.status === 401 || failure.status === 403) ? 'denied' : 'offline'

/** Never fails. */
export async function fetchCopy<Entry>(
  api: { snapshot: (studentId: string) => Promise<Answer> },
  studentId: PupilId,
  sanitize: (entries: unknown) => ProgressMap<Entry>,
  withoutPupil: SyncFailure,
): Promise<Restored<Entry>> {
  if (!studentId || studentId === 'anon') return { status: withoutPupil, remote: {}, lastSaved: null }
  try {
    const answer = await api.snapshot(studentId)
    return { status: 'ok', remote: sanitize(answer?.entries), lastSaved: lastSavedOf(answer) }
  } catch (failure) {
    return { status: reasonOf(failure), remote: {}, lastSaved: null }
  }
}

/** Never fails. */
export async function sendCopy<Entry>(
  api: { save: (studentId: string, map: ProgressMap<Entry>) => Promise<Answer> },
  studentId: PupilId,
  map: ProgressMap<Entry>,
): Promise<Sent> {
  if (!studentId || studentId === 'anon') return { ok: false, reason: 'denied' }
  try {
    return { ok: true, lastSaved: lastSavedOf(await api.save(studentId, map)) }
  } catch (failure) {
    return { ok: false, reason: reasonOf(failure) }
  }
}

export function syncCaption(sync: SyncState, savedLocally?: string | null): string {
  const lastSaved = (sync.kind === 'ok' && sync.lastSaved) || savedLocally
  if (sync.kind === 'ok')
    return lastSaved ? `已同步云端 · 上次保存 ${lastSaved} · 换设备可恢复` : '已同步云端 · 换设备可恢复'
  return lastSaved
    ? `进度记在本机 · 上次保存 ${lastSaved} · 清浏览器数据会永久丢失`
    : '进度记在本机（还没保存过） · 清浏览器数据会永久丢失'
}
