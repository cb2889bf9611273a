import type { MistakeFeedEntry } from '#api/mistakeFeedApi.ts'
import { contributedDrafts, filedMistakes } from '#seed/filedMistakes.ts'
import { perPupil } from '#server/store.ts'
import { mistakesOf } from './attempts.ts'
import { hasHistory } from './pupils.ts'

/** The mistake book's entries from photos and papers, filed when these are marked. */
export const filedMistakesOf = perPupil('filedMistakes', 1, (id) => (hasHistory(id) ? filedMistakes() : []))

/** What was offered to the question bank out of the pupil's photos. */
export const questionDraftsOf = perPupil('questionDrafts', 1, (id) => (hasHistory(id) ? contributedDrafts() : []))

/** Of all three sources, newest first. */
export const mistakeBookOf = (studentId: string): MistakeFeedEntry[] =>
  [...mistakesOf(studentId), ...filedMistakesOf(studentId)].sort((one, other) =>
    other.occurredAt.localeCompare(one.occurredAt),
  )
