// What the two English trainings leave behind that are no answers to questions; oldest first.
import type { ClassicsActivity } from '#api/classicsApi.ts'
import type { SentenceActivity } from '#api/sentenceApi.ts'
import type { Dated } from '#server/days.ts'
import { slice } from '#server/store.ts'

type Kept = Dated & { studentId: string }

/** One sentence on one day. */
export type Translation = Kept & Omit<ClassicsActivity['items'][number], 'lastAt'>

/** `paid` are the beans collected after this step. */
type WrittenSentence = Kept & Omit<SentenceActivity['items'][number], 'at'> & { paid?: number }

export const allTranslations = slice('translations', 1, (): Translation[] => [])
export const allWrittenSentences = slice('writtenSentences', 1, (): WrittenSentence[] => [])
