import type { CollocationToCollect } from '#api/collocationsApi.ts'
import { hasHistory } from '#model/family/pupils.ts'
import { COLLOCATION_CATALOG } from '#seed/collocations.ts'
import { now, timeAgo } from '#server/days.ts'
import { perPupil } from '#server/store.ts'
import { inDays, type Reviewed, unreviewed } from './reviews.ts'

export type Collected = CollocationToCollect & Reviewed & { addedAt: string }

/** Phrase, source, days since it was collected, score, reviews, days until it is due. */
const COLLECTED = [
  ['be good at sth', 'manual', 48, 93, 6, 21],
  ['get up', 'question', 41, 90, 5, 12],
  ['in front of sth', 'reader', 33, 82, 4, 6],
  ['look after', 'analysis', 27, 76, 3, 4],
  ['be interested in sth', 'question', 20, 71, 3, 2],
  ['give up', 'scan', 14, 58, 2, -2],
  ['take care of sb', 'manual', 9, 51, 1, -1],
  ['as soon as possible', 'reader', 5, 38, 2, 1],
  ['look forward to sth', 'question', 1, 30, 0, 0],
] as const

/** Oldest first. */
export const collocationBookOf = perPupil('collocationBook', 2, (studentId): Collected[] =>
  (hasHistory(studentId) ? COLLECTED : []).map(([phrase, sourceKind, daysBack, masteryScore, reviewCount, dueIn]) => ({
    phrase,
    sourceKind,
    masteryScore,
    reviewCount,
    streak: masteryScore > 50 ? reviewCount : 0,
    addedAt: timeAgo(daysBack),
    nextReviewAt: inDays(dueIn),
  })),
)

export const findCollected = (studentId: string, phrase: string): Collected | undefined =>
  collocationBookOf(studentId).find((entry) => entry.phrase === phrase)

/** A new entry is due at once. */
export function collectPhrase(studentId: string, { phrase, sourceKind, sourceRef, viewed }: CollocationToCollect) {
  const duplicate = Boolean(findCollected(studentId, phrase))
  if (!duplicate)
    collocationBookOf(studentId).push({ phrase, sourceKind, sourceRef, viewed, addedAt: now(), ...unreviewed() })
  return { phrase, duplicate }
}

/** What the catalogue knows of a phrase. */
export function factsOf(phrase: string): { senses: string[]; examLevels: string[] } {
  const { senses = [], examLevels = [] } = COLLOCATION_CATALOG.find((entry) => entry.phrase === phrase) ?? {}
  return { senses, examLevels }
}
