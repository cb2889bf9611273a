import {
  fetchCopy,
  ownerOf,
  type ProgressMeta,
  type PupilId,
  readProgressMeta,
  type SyncState,
  sendCopy,
  writeProgress,
} from '#kit/data/progressCopy.ts'
import type { ProgressKeeping } from '#kit/data/progressVisit.ts'
import { type ClassicalWordEntry, classicalWordsApi } from '#service/api/classicalWordsApi.ts'
import { webStorage } from '#service/store.ts'
import { type ClassicalProgress, mergeWordProgress, sanitizeClassicalProgress } from './entries.ts'

export { syncCaption } from '#kit/data/progressCopy.ts'
export type ClassicalSyncState = SyncState
export type ClassicalProgressMeta = ProgressMeta

export const classicalProgressKey = (studentId: PupilId): string => `vellora:cw:v1:${ownerOf(studentId)}`

export const loadClassicalProgress = (studentId: PupilId): ClassicalProgress =>
  sanitizeClassicalProgress(webStorage.getJson(classicalProgressKey(studentId)))

export const loadClassicalProgressMeta = (studentId: PupilId): ClassicalProgressMeta | null =>
  readProgressMeta(classicalProgressKey(studentId))

export const storeClassicalProgress = (studentId: PupilId, map: ClassicalProgress): boolean =>
  writeProgress(classicalProgressKey(studentId), map)

/** `merged` is the device's map, where one is given, with what the cloud adds to it. */
export async function restoreClassicalProgress(studentId: PupilId, local: ClassicalProgress = {}) {
  const answer = await fetchCopy(classicalWordsApi, studentId, sanitizeClassicalProgress, 'denied')
  return { ...answer, merged: mergeWordProgress(local, answer.remote).merged }
}

export const sendClassicalProgress = (studentId: PupilId, map: ClassicalProgress) =>
  sendCopy(classicalWordsApi, studentId, map)

export const CLASSICAL_KEEPING: ProgressKeeping<ClassicalWordEntry> = {
  load: loadClassicalProgress,
  loadMeta: loadClassicalProgressMeta,
  store: storeClassicalProgress,
  merge: mergeWordProgress,
  restore: restoreClassicalProgress,
  send: sendClassicalProgress,
}
