import { useEffect, useMemo } from 'react'
import { createStore, type Store, useStore } from '#service/store.ts'
import type { Merged, ProgressMap, ProgressMeta, PupilId, Restored, Sent, SyncState } from './progressCopy.ts'

/** How one training keeps its progress. */
export interface ProgressKeeping<Entry> {
  load: (studentId: PupilId) => ProgressMap<Entry>
  loadMeta: (studentId: PupilId) => ProgressMeta | null
  store: (studentId: PupilId, map: ProgressMap<Entry>) => boolean
  merge: (local: ProgressMap<Entry>, remote: ProgressMap<Entry>) => Merged<Entry>
  restore: (studentId: PupilId) => Promise<Restored<Entry>>
  send: (studentId: PupilId, map: ProgressMap<Entry>) => Promise<Sent>
}

interface Shown<Entry> {
  progress: ProgressMap<Entry>
  meta: ProgressMeta | null
  sync: SyncState
  /** How many entries the cloud has brought back; unlike the count of `sync` it outlasts a failed save. */
  restored: number
}

export interface ProgressVisit<Entry> {
  studentId: PupilId
  shown: Store<Shown<Entry>>
  /** The map on the device at this moment, which another window may have changed. */
  read: () => ProgressMap<Entry>
  restore: (isWanted?: () => boolean) => Promise<void>
  /** Stores and shows the map at once, then sends it. Never fails. */
  save: (map: ProgressMap<Entry>) => Promise<Sent>
}

/** One pupil's progress for as long as a page is open. */
export function openProgressVisit<Entry>(keeping: ProgressKeeping<Entry>, studentId: PupilId): ProgressVisit<Entry> {
  const shown = createStore<Shown<Entry>>({
    progress: keeping.load(studentId),
    meta: keeping.loadMeta(studentId),
    sync: { kind: studentId ? 'loading' : 'denied' },
    restored: 0,
  })
  const show = (change: Partial<Shown<Entry>>) => shown.set((before) => ({ ...before, ...change }))
  let isMerged = false
  let fetching: Promise<Restored<Entry>> | null = null
  /** What the device refused to store lasts for the visit. */
  let unstored: ProgressMap<Entry> | null = null

  const read = () => unstored ?? keeping.load(studentId)

  function store(progress: ProgressMap<Entry>) {
    unstored = keeping.store(studentId, progress) ? null : progress
    show({ progress, meta: keeping.loadMeta(studentId) })
  }

  async function restore(isWanted = () => true) {
    if (!studentId) return
    fetching ??= keeping.restore(studentId)
    const { status, remote, lastSaved } = await fetching
    fetching = null
    if (isMerged || !isWanted()) return
    if (status !== 'ok') return show({ sync: { kind: status } })
    const { merged, fromRemote } = keeping.merge(read(), remote)
    const restored = fromRemote.length
    isMerged = true
    // Also with nothing restored: the next save starts from the device's map and must not undo what the merge added.
    if (restored > 0 || JSON.stringify(merged) !== JSON.stringify(read())) store(merged)
    show({ progress: merged, restored, sync: { kind: 'ok', restored, lastSaved } })
  }

  async function save(map: ProgressMap<Entry>): Promise<Sent> {
    store(map)
    // The whole map is sent: before the cloud's copy is part of it, it would replace that copy by less.
    if (!isMerged) await restore()
    const { sync } = shown.get()
    if (!isMerged) return { ok: false, reason: sync.kind === 'denied' ? 'denied' : 'offline' }
    const sent = await keeping.send(studentId, read())
    const restored = sync.kind === 'ok' ? sync.restored : 0
    show({ sync: sent.ok ? { kind: 'ok', restored, lastSaved: sent.lastSaved } : { kind: sent.reason } })
    return sent
  }

  return { studentId, shown, read, restore, save }
}

/** Shows the device's progress at once and merges the cloud's copy into it when that arrives. */
export function useProgressVisit<Entry>(keeping: ProgressKeeping<Entry>, studentId: PupilId) {
  const visit = useMemo(() => openProgressVisit(keeping, studentId), [keeping, studentId])
  useEffect(() => {
    let isOpen = true
    visit.restore(() => isOpen)
    return () => {
      isOpen = false
    }
  }, [visit])
  return { visit, ...useStore(visit.shown) }
}
