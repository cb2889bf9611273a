import type { MistakeFeedEntry } from '#api/mistakeFeedApi.ts'
import type { Person } from '#model/family/people.ts'
import { hasHistory } from '#model/family/pupils.ts'
import { mistakesOf } from '#model/practice/attempts.ts'
import { contributedDrafts } from '#seed/filedMistakes.ts'
import { perPupil } from '#server/store.ts'
import { paperMistakesOf } from '../papers/paperFigures.ts'

/** The mistake book's entries from photos, filed when these are marked. */
export const filedMistakesOf = perPupil('filedMistakes', 2, (): MistakeFeedEntry[] => [])

/** What was offered to the question bank out of the pupil's photos. */
export const questionDraftsOf = perPupil('questionDrafts', 2, (id) => (hasHistory(id) ? contributedDrafts() : []))

/** Of all three sources, newest first, as this reader may see them. */
export const mistakeBookOf = (studentId: string, reader: Person): MistakeFeedEntry[] =>
  [...mistakesOf(studentId), ...paperMistakesOf(studentId, reader), ...filedMistakesOf(studentId)].sort((one, other) =>
    other.occurredAt.localeCompare(one.occurredAt),
  )
