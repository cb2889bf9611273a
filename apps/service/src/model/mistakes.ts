import type { MistakeFeedEntry } from '#api/mistakeFeedApi.ts'
import { contributedDrafts } from '#seed/filedMistakes.ts'
import { perPupil } from '#server/store.ts'
import { mistakesOf } from './attempts.ts'
import { paperMistakesOf } from './paperFigures.ts'
import type { Person } from './people.ts'
import { hasHistory } from './pupils.ts'

/** The mistake book's entries from photos, filed when these are marked. */
export const filedMistakesOf = perPupil('filedMistakes', 2, (): MistakeFeedEntry[] => [])

/** What was offered to the question bank out of the pupil's photos. */
export const questionDraftsOf = perPupil('questionDrafts', 2, (id) => (hasHistory(id) ? contributedDrafts() : []))

/** Of all three sources, newest first, as this reader may see them. */
export const mistakeBookOf = (studentId: string, reader: Person): MistakeFeedEntry[] =>
  [...mistakesOf(studentId), ...paperMistakesOf(studentId, reader), ...filedMistakesOf(studentId)].sort((one, other) =>
    other.occurredAt.localeCompare(one.occurredAt),
  )
