// A theorem's record: read leniently from the device, strictly from the cloud, and merged whole.
import { todayKey } from '#domain/dateKeys.ts'
import { entryOf } from '#domain/lookup.ts'
import { clamp } from '#domain/numbers.ts'
import { THEOREM_REVIEW_LADDER_DAYS } from '#domain/theorems.ts'
import { isPlainObject } from '#domain/values.ts'
import type { Merged, ProgressMap } from '#kit/data/progressCopy.ts'
import type { TheoremProgressEntry } from '#service/api/theoremProgressApi.ts'

export type TheoremProgress = ProgressMap<TheoremProgressEntry>

const THEOREM_ID = /^[a-z0-9]+(-[a-z0-9]+)*$/
const STEP_KEY = /^[a-z][a-z0-9]{0,31}$/
const MOST_STEPS = 12
const MOST_ENTRIES = 400

const isDateKey = (value: unknown): value is string => typeof value === 'string' && /^\d{4}-\d{2}-\d{2}$/.test(value)
const countOf = (value: unknown) => (typeof value === 'number' && value >= 0 ? Math.floor(value) : undefined)
const textsOf = (list: unknown): string[] =>
  Array.isArray(list) ? list.filter((each) => typeof each === 'string') : []
const masteryOf = (value: unknown) => [1, 2, 3, 4].find((level) => level === value)
const membersOf = (value: unknown) => Object.entries(isPlainObject(value) ? value : {})

export function readLocalEntries(stored: unknown): TheoremProgress {
  const read = ({
    steps,
    mastery,
    updatedAt,
    reviewAt,
    reviews,
    ladder,
  }: Record<string, unknown>): TheoremProgressEntry => ({
    mastery: masteryOf(mastery),
    steps: textsOf(steps),
    updatedAt: typeof updatedAt === 'string' ? updatedAt : todayKey(),
    reviewAt: typeof reviewAt === 'string' ? reviewAt : undefined,
    reviews: countOf(reviews) ?? 0,
    ladder: countOf(ladder),
  })
  return Object.fromEntries(membersOf(stored).flatMap(([id, raw]) => (isPlainObject(raw) ? [[id, read(raw)]] : [])))
}

export function sanitizeTheoremEntry(value: unknown): TheoremProgressEntry | null {
  if (!isPlainObject(value) || !isDateKey(value.updatedAt)) return null
  const { mastery, updatedAt, reviewAt, reviews, ladder } = value
  const steps = textsOf(value.steps).filter((key) => STEP_KEY.test(key))
  return {
    mastery: masteryOf(mastery),
    steps: [...new Set(steps.slice(0, MOST_STEPS))],
    updatedAt,
    reviewAt: isDateKey(reviewAt) ? reviewAt : undefined,
    reviews: countOf(reviews) ?? 0,
    ladder: Number.isFinite(ladder)
      ? clamp(Math.floor(Number(ladder)), 0, THEOREM_REVIEW_LADDER_DAYS.length)
      : undefined,
  }
}

export function readCloudEntries(entries: unknown): TheoremProgress {
  const sound = membersOf(entries).flatMap(([id, raw]) => {
    const entry = THEOREM_ID.test(id) && sanitizeTheoremEntry(raw)
    return entry ? [[id, entry] as const] : []
  })
  sound.sort(([, one], [, other]) => other.updatedAt.localeCompare(one.updatedAt))
  return Object.fromEntries(sound.slice(0, MOST_ENTRIES))
}

/** The later one is greater, then the one with more reviews, then the one that claims less mastery. */
export function compareTheoremEntries(a: TheoremProgressEntry, b: TheoremProgressEntry): number {
  if (a.updatedAt !== b.updatedAt) return a.updatedAt > b.updatedAt ? 1 : -1
  return Math.sign((countOf(a.reviews) ?? 0) - (countOf(b.reviews) ?? 0) || (b.mastery ?? 0) - (a.mastery ?? 0))
}

export function mergeTheoremProgress(local: TheoremProgress, remote: TheoremProgress): Merged<TheoremProgressEntry> {
  const ahead = Object.entries(remote).filter(([id, entry]) => {
    const own = entryOf(local, id)
    return THEOREM_ID.test(id) && (!own || compareTheoremEntries(entry, own) > 0)
  })
  return { merged: { ...local, ...Object.fromEntries(ahead) }, fromRemote: ahead.map(([id]) => id) }
}
