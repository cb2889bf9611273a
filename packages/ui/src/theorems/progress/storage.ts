import {
  fetchCopy,
  ownerOf,
  type ProgressMeta,
  type PupilId,
  readProgressMeta,
  type Sent,
  type SyncState,
  sendCopy,
  writeProgress,
} from '#kit/data/progressCopy.ts'
import { openProgressVisit, type ProgressKeeping, type ProgressVisit } from '#kit/data/progressVisit.ts'
import { type TheoremProgressEntry, theoremProgressApi } from '#service/api/theoremProgressApi.ts'
import { webStorage } from '#service/store.ts'
import { mergeTheoremProgress, readCloudEntries, readLocalEntries, type TheoremProgress } from './entries.ts'

export type TheoremSyncState = SyncState
export type TheoremProgressMeta = ProgressMeta
export type TheoremVisit = ProgressVisit<TheoremProgressEntry>

export const theoremProgressKey = (studentId: PupilId): string => `vellora:thm:v1:${ownerOf(studentId)}`

export const loadTheoremProgress = (studentId: PupilId): TheoremProgress =>
  readLocalEntries(webStorage.getJson(theoremProgressKey(studentId)))

export const loadTheoremProgressMeta = (studentId: PupilId): TheoremProgressMeta | null =>
  readProgressMeta(theoremProgressKey(studentId))

export const storeTheoremProgress = (studentId: PupilId, map: TheoremProgress): boolean =>
  writeProgress(theoremProgressKey(studentId), map)

export const restoreTheoremProgress = (studentId: PupilId) =>
  fetchCopy(theoremProgressApi, studentId, readCloudEntries, 'offline')

export const THEOREM_KEEPING: ProgressKeeping<TheoremProgressEntry> = {
  load: loadTheoremProgress,
  loadMeta: loadTheoremProgressMeta,
  store: storeTheoremProgress,
  merge: mergeTheoremProgress,
  restore: restoreTheoremProgress,
  send: (studentId, map) => sendCopy(theoremProgressApi, studentId, map),
}

export const openTheoremVisit = (studentId: PupilId): TheoremVisit => openProgressVisit(THEOREM_KEEPING, studentId)

/** The page gives its own visit, which then shows the entry. */
export const saveTheoremEntry = (
  studentId: PupilId,
  theoremId: string,
  entry: TheoremProgressEntry,
  visit = openTheoremVisit(studentId),
): Promise<Sent> => visit.save({ ...visit.read(), [theoremId]: entry })
