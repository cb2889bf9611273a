import { normalizeWord as normalizeNoteWord } from '#domain/words.ts'
import { STUDY_PAGE_WORDS } from '#generated/wordImagery.words.ts'

export { normalizeNoteWord }

export const hasStudyPage = (word: string | null | undefined): boolean => STUDY_PAGE_WORDS.has(normalizeNoteWord(word))
