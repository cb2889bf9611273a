// The library of passages for reading sentence by sentence. Operators change a passage's `status` in place.
import type { ReadingPassage } from '#api/readingApi.ts'
import { CLASSICAL_PASSAGES } from '#seed/reading/classical.ts'
import { ENGLISH_PASSAGES } from '#seed/reading/english.ts'
import { MODERN_PASSAGES } from '#seed/reading/modern.ts'
import type { Passage } from '#seed/reading/shape.ts'
import { UNFINISHED_PASSAGE } from '#seed/reading/unfinished.ts'
import { notFound } from '#server/errors.ts'
import { revisedContent } from '#server/steps.ts'
import { slice } from '#server/store.ts'
import { sumOf } from './sums.ts'

/**
 * The clone keeps the seed constants as they were: a status changed in place would otherwise reach
 * the imported passages themselves.
 */
export const allPassages = slice(
  'readingPassages',
  4,
  (): Passage[] =>
    structuredClone([...MODERN_PASSAGES, ...CLASSICAL_PASSAGES, ...ENGLISH_PASSAGES, UNFINISHED_PASSAGE]),
  { 4: revisedContent('status') },
)

/** What pupils are offered. */
export const openPassages = (): Passage[] => allPassages().filter(({ status }) => status === 'active')

/**
 * By default this also finds passages that are not active; a caller that must stay within what
 * pupils are offered hands in `openPassages()` as `among`. An id that is undefined or unknown ends
 * in the not-found error.
 */
export function requirePassage(id: string | undefined, among = allPassages()): Passage {
  const passage = among.find((each) => each.id === id)
  if (!passage) throw notFound('选文')
  return passage
}

export function passageView({
  id,
  title,
  author,
  genre,
  subject,
  stage,
  gradeRange,
  sentences,
}: Passage): ReadingPassage {
  // Spreading counts code points rather than UTF-16 units, so a rare character such as 𠮷 counts
  // once although its `length` is 2. Punctuation counts as well.
  const charCount = sumOf(sentences, ({ text }) => [...text].length)
  return { id, title, author, genre, subject, stage, gradeRange, sentenceCount: sentences.length, charCount }
}

/** Modern Chinese is explained; everything else is translated. */
export const isTranslated = ({ genre }: Passage): boolean => genre !== '现代文'

/**
 * The subject is asked first, because an English passage whose genre is not 现代文 would also pass
 * `isTranslated` and land in 'reading-classic'.
 */
export const trainingKeyOf = (passage: Passage): string =>
  passage.subject === '英语' ? 'reading-en' : isTranslated(passage) ? 'reading-classic' : 'reading-modern'
