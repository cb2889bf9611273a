// The library of passages for reading sentence by sentence. Operators change a passage's `status` in place.
import type { ReadingPassage } from '#api/readingApi.ts'
import type { Question } from '#seed/questions/written.ts'
import { PASSAGES } from '#seed/reading/library.ts'
import type { Passage } from '#seed/reading/shape.ts'
import { UNFINISHED_PASSAGE } from '#seed/reading/unfinished.ts'
import { notFound } from '#server/errors.ts'
import { newContent, revisedContent } from '#server/steps.ts'
import { slice } from '#server/store.ts'
import { sumOf } from '#server/sums.ts'

export const allPassages = slice(
  'readingPassages',
  10,
  (): Passage[] => structuredClone([...PASSAGES, UNFINISHED_PASSAGE]),
  {
    3: revisedContent('status'),
    4: revisedContent('status'),
    5: newContent,
    6: newContent,
    7: revisedContent('status'),
    8: revisedContent('status'),
    9: revisedContent('status'),
    10: revisedContent('status'),
  },
)

/** What pupils are offered. */
export const openPassages = (): Passage[] => allPassages().filter(({ status }) => status === 'active')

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
  const charCount = sumOf(sentences, ({ text }) => [...text].length)
  return { id, title, author, genre, subject, stage, gradeRange, sentenceCount: sentences.length, charCount }
}

/** Modern Chinese is explained; everything else is translated. */
export const isTranslated = ({ genre }: Passage): boolean => genre !== '现代文'

export const trainingKeyOf = (passage: Passage): string =>
  passage.subject === '英语' ? 'reading-en' : isTranslated(passage) ? 'reading-classic' : 'reading-modern'

export const sentenceId = (passageId: string, index: number): string => `${passageId}_${index}`

/** A sentence as its reader was asked about it. */
export function questionOfSentence(id: string): Question | undefined {
  const place = id.lastIndexOf('_')
  const passage = allPassages().find((each) => each.id === id.slice(0, place))
  const sentence = passage?.sentences.find(({ index }) => String(index) === id.slice(place + 1))
  const asked = passage?.questions.find(({ sentenceIndex }) => sentenceIndex === sentence?.index)
  if (!passage || !sentence || !asked) return
  return {
    _id: id,
    passageId: passage.id,
    subject: passage.subject,
    type: 'essay',
    content: sentence.text,
    answer: asked.reference,
    keyPoints: [],
    analysis: asked.answer ? `${asked.question}${asked.answer}` : '',
    difficulty: 0,
    knowledgePointIds: [],
  }
}
