// The page's one road to the exam modes: a shard is loaded when a screen asks for one of its requirements.
import { useSyncExternalStore } from 'react'
import type { ExamModeGroup } from '#domain/examModes.ts'
import { EXAM_MODE_SHARD_COUNT, REQ_SHARD } from '#generated/examModes.shards.ts'

const MAX_ATTEMPTS = 3

const shardModules = import.meta.glob<{ GROUPS?: ExamModeGroup[] }>('../../data/generated/examModes.shard-*.js')

export const EXAM_MODE_SHARD_LOADERS = Array.from(
  { length: EXAM_MODE_SHARD_COUNT },
  (_, shard) => shardModules[`../../data/generated/examModes.shard-${String(shard).padStart(3, '0')}.js`],
)

const slots = EXAM_MODE_SHARD_LOADERS.map((): readonly ExamModeGroup[] | undefined => undefined)
const attempts = EXAM_MODE_SHARD_LOADERS.map(() => 0)
const inFlight = new Map<number, Promise<void>>()
const listeners = new Set<() => void>()
let version = 0

export function examModeShardOf(reqId: string): number | null {
  const shard = REQ_SHARD[reqId]
  return typeof shard === 'number' ? shard : null
}

/** An id without a shard has nothing to wait for. */
export function isExamModeLoaded(reqId: string): boolean {
  const shard = examModeShardOf(reqId)
  return shard === null || slots[shard] !== undefined
}

function isExamModeSettled(reqId: string): boolean {
  const shard = examModeShardOf(reqId)
  return shard === null || (attempts[shard] > 0 && !inFlight.has(shard))
}

/** Never rejects. A shard that failed is tried again only by a later call. */
export function loadExamModeShard(shard: number): Promise<void> {
  const running = inFlight.get(shard)
  if (running) return running
  if (slots[shard] || attempts[shard] >= MAX_ATTEMPTS) return Promise.resolve()

  const attempt = ++attempts[shard]
  const load = EXAM_MODE_SHARD_LOADERS[shard]()
    .then(({ GROUPS }) => {
      slots[shard] = GROUPS ?? []
    })
    .catch((error: unknown) => {
      console.error(`[examModes] 分片 ${shard} 加载失败（第 ${attempt} 次，上限 ${MAX_ATTEMPTS}）`, error)
    })
    .then(() => {
      inFlight.delete(shard)
      version += 1
      for (const listener of [...listeners]) listener()
    })
  inFlight.set(shard, load)
  return load
}

/** Resolves once every shard that the ids need has loaded or failed. */
export async function ensureExamModes(reqIds: readonly string[]): Promise<void> {
  const shards = new Set(reqIds.flatMap((reqId) => examModeShardOf(reqId) ?? []))
  await Promise.all([...shards].map(loadExamModeShard))
}

/** The groups are the shards' own and must not be changed. */
export function forEachExamModeGroup(visit: (group: ExamModeGroup) => void): void {
  for (const groups of slots) for (const group of groups ?? []) visit(group)
}

/** Rises with every finished attempt, so that an index over the groups knows when to rebuild. */
export const examModesVersion = (): number => version

export function subscribeExamModes(listener: () => void): () => void {
  listeners.add(listener)
  return () => listeners.delete(listener)
}

/** Whether the exam modes of all the ids are there. It loads nothing itself. */
export const useExamModesReady = (reqIds: readonly string[]): boolean =>
  useSyncExternalStore(subscribeExamModes, () => reqIds.every(isExamModeLoaded))

/** Whether waiting is over: each needed shard is loaded, or its latest attempt has failed. */
export const useExamModesSettled = (reqIds: readonly string[]): boolean =>
  useSyncExternalStore(subscribeExamModes, () => reqIds.every(isExamModeSettled))
