// A word's record: how it is read from what may be anything, and how those of two devices become one.
import { entryOf } from '#domain/lookup.ts'
import { clamp } from '#domain/numbers.ts'
import { isPlainObject } from '#domain/values.ts'
import type { Merged, ProgressMap } from '#kit/data/progressCopy.ts'
import type { ClassicalWordEntry } from '#service/api/classicalWordsApi.ts'
import { type ClassicalWord, findClassicalWord } from './catalogue.ts'
import { cleanDateKey, laterDateKey } from './days.ts'

export type ClassicalProgress = ProgressMap<ClassicalWordEntry>

export const MAX_REVIEW_LEVEL = 4
export const MAX_WRONG = 9999

export const clampReviewLevel = (level: unknown): number => clamp(Math.floor(Number(level)) || 0, 0, MAX_REVIEW_LEVEL)

export const union = (...lists: number[][]): number[] => [...new Set(lists.flat())].sort((a, b) => a - b)

const asNumber = (value: unknown) => (typeof value === 'string' && value.trim() ? Number(value) : value)

function readFields(raw: Record<string, unknown>, usageCount: number): ClassicalWordEntry {
  const isIndex = (value: unknown): value is number =>
    typeof value === 'number' && Number.isInteger(value) && value >= 0 && value < usageCount
  const indices = (list: unknown) => (Array.isArray(list) ? union(list.map(asNumber).filter(isIndex)) : [])
  const passed = indices(raw.passed)
  const amongPassed = (list: unknown) => indices(list).filter((index) => passed.includes(index))
  const dueOn = cleanDateKey(raw.dueOn)
  return {
    passed,
    wrong: Number.isFinite(raw.wrong) ? clamp(Math.floor(Number(raw.wrong)), 0, MAX_WRONG) : 0,
    at: cleanDateKey(raw.at),
    lockedOn: cleanDateKey(raw.lockedOn),
    dueOn,
    level: dueOn ? clampReviewLevel(raw.level) : 0,
    reviewPassed: dueOn ? amongPassed(raw.reviewPassed) : [],
    recalled: amongPassed(raw.recalled),
  }
}

export function sanitizeWordEntry(raw: unknown, word: ClassicalWord | null): ClassicalWordEntry | null {
  if (!word || !isPlainObject(raw)) return null
  const entry = readFields(raw, word.usages.length)
  return entry.passed.length || entry.wrong || entry.at || entry.lockedOn || entry.dueOn ? entry : null
}

export function sanitizeClassicalProgress(value: unknown): ClassicalProgress {
  const map: Record<string, ClassicalWordEntry> = {}
  for (const [id, raw] of Object.entries(isPlainObject(value) ? value : {})) {
    const word = findClassicalWord(id)
    const entry = sanitizeWordEntry(raw, word)
    if (word && entry) map[word.id] = entry
  }
  return map
}

export const readWordEntry = (map: ClassicalProgress, wordId: string): ClassicalWordEntry =>
  readFields(entryOf(map, wordId.trim()) ?? {}, Number.POSITIVE_INFINITY)

function mergeEntries(local: ClassicalWordEntry, remote: ClassicalWordEntry): ClassicalWordEntry {
  const isSameRound = local.dueOn === remote.dueOn
  const leader = remote.dueOn > local.dueOn ? remote : local
  return {
    passed: union(local.passed, remote.passed),
    wrong: Math.max(local.wrong, remote.wrong),
    at: laterDateKey(local.at, remote.at),
    lockedOn: laterDateKey(local.lockedOn, remote.lockedOn),
    dueOn: leader.dueOn,
    level: isSameRound ? Math.max(local.level, remote.level) : leader.level,
    reviewPassed: isSameRound ? union(local.reviewPassed, remote.reviewPassed) : leader.reviewPassed,
    recalled: union(local.recalled, remote.recalled),
  }
}

export function mergeWordProgress(localMap: unknown, remoteMap: unknown): Merged<ClassicalWordEntry> {
  const [locals, remotes] = [sanitizeClassicalProgress(localMap), sanitizeClassicalProgress(remoteMap)]
  const merged: Record<string, ClassicalWordEntry> = {}
  const fromRemote: string[] = []
  for (const id of Object.keys({ ...locals, ...remotes })) {
    const [local, remote] = [readWordEntry(locals, id), readWordEntry(remotes, id)]
    merged[id] = mergeEntries(local, remote)
    if (merged[id].passed.length > local.passed.length || (!local.at && remote.at)) fromRemote.push(id)
  }
  return { merged, fromRemote }
}
