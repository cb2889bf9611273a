// What is remembered of a card that its page isn't told. It lies under the pupil's id, and goes with card or pupil.
import { createHash } from 'node:crypto'
import { perPupil } from '#server/store.ts'
import { allWritingCards, type WritingCard } from './writing.ts'

interface CardNotes {
  minutes: number
  isShared: boolean
  /** Of each paragraph how many sentences have earned beans. */
  awarded: Record<string, number>
}

type ByCard<T> = Record<string, T>

/** Texts that only have to be known again are kept as digests: names and addresses may stand in them. */
const digest = (...texts: string[]): string =>
  createHash('sha256').update(JSON.stringify(texts)).digest('base64url').slice(0, 22)

/** Once filed by card alone; what cards that are gone have left behind goes. */
const filedByPupil =
  <Old, T>(change: (old: Old, studentId: string) => T) =>
  (stored: ByCard<Old>) => {
    const filed: Record<string, ByCard<T>> = {}
    for (const { studentId, workspaceId } of allWritingCards()) {
      const old = stored[workspaceId]
      if (old) filed[studentId] = { ...filed[studentId], [workspaceId]: change(old, studentId) }
    }
    return filed
  }

/** Outlasts the cards: a text that is brought again earns nothing more. */
const rewardedSentences = perPupil('rewardedSentences', 1, (): string[] => [])

const allNotes = perPupil('articleNotes', 2, (): ByCard<CardNotes> => ({}), {
  2: filedByPupil(({ awarded, ...notes }: CardNotes & { awarded: Record<string, string[]> }, studentId) => {
    rewardedSentences(studentId).push(...Object.values(awarded).flat().map(sentenceDigest))
    const counts = Object.entries(awarded).map(([paragraph, sentences]) => [paragraph, sentences.length])
    return { ...notes, awarded: Object.fromEntries(counts) }
  }),
})

export function notesOf({ studentId, workspaceId }: WritingCard): CardNotes {
  allNotes(studentId)[workspaceId] ??= { minutes: 0, isShared: false, awarded: {} }
  return allNotes(studentId)[workspaceId]!
}

const sentenceDigest = (sentence: string) => digest(sentence.replace(/\s/g, ''))

export const wasRewarded = (studentId: string, sentence: string): boolean =>
  rewardedSentences(studentId).includes(sentenceDigest(sentence))

export const keepRewarded = (studentId: string, sentences: string[]): void => {
  rewardedSentences(studentId).push(...sentences.map(sentenceDigest))
}

const paidFixes = perPupil('paidWritingFixes', 2, (): ByCard<string[]> => ({}), {
  2: filedByPupil((passages: string[]) =>
    passages.map((passage) => {
      const [text, quote] = JSON.parse(passage) as [string, string]
      return passageDigest(text, quote)
    }),
  ),
})

/** A passage is known by the sentence around it: the pupil may have written on in the paragraph. */
function passageDigest(text: string, quote: string): string {
  const start = text.indexOf(quote)
  const [before] = /[^。！？…\n]*$/.exec(text.slice(0, start))!
  const [after] = /^[^。！？…\n]*/.exec(text.slice(start + quote.length))!
  return digest(before.trimStart(), quote, /[。！？…]$/.test(quote) ? '' : after)
}

export const isFixPaid = ({ studentId, workspaceId }: WritingCard, text: string, quote: string): boolean =>
  Boolean(paidFixes(studentId)[workspaceId]?.includes(passageDigest(text, quote)))

export function keepPaidFix({ studentId, workspaceId }: WritingCard, text: string, quote: string): void {
  const paid = paidFixes(studentId)
  paid[workspaceId] = [...(paid[workspaceId] ?? []), passageDigest(text, quote)]
}

export function deleteCard(card: WritingCard): void {
  allWritingCards().splice(allWritingCards().indexOf(card), 1)
  delete allNotes(card.studentId)[card.workspaceId]
  delete paidFixes(card.studentId)[card.workspaceId]
}
