import { act, screen } from '@testing-library/react'
import { CLASSICS_BOOKS } from '#domain/books.ts'
import type { ClassicsChapter, ClassicsReview, ClassicsSentence } from '#service/api/classicsApi.ts'
import { CONNECTION_RESTORED_EVENT } from '#service/identity.ts'

export const [BOOK] = CLASSICS_BOOKS

const TEXTS = ['Toto barked.', '"Run," she said.', 'The wind howled.', 'She slept.']

/** Four sentences; `changes` by their number. */
export const chapterWith = (changes: Record<number, Partial<ClassicsSentence>> = {}): ClassicsChapter => ({
  chapter: { index: 1, titleEn: 'The Cyclone', sentenceCount: 4, translatedCount: 4 },
  paragraphs: [
    TEXTS.map((en, at) => ({ index: at + 1, paragraphIndex: 1, en, zh: `参考${at + 1}`, ...changes[at + 1] })),
  ],
})

export const reviewOf = (accuracy: number, more: Partial<ClassicsReview> = {}) => ({
  ok: true as const,
  review: {
    accuracy,
    verdict: 'fair' as const,
    issues: [],
    attempts: 1,
    referenceUnlocked: accuracy >= 80,
    retriesLeft: accuracy >= 80 ? 0 : 1,
    ...more,
  },
})

export const editor = () => screen.getByRole<HTMLTextAreaElement>('textbox', { name: '我的译文' })
export const shownSentence = () => Number(document.querySelector('.cl-current-no')?.textContent)
export const reconnect = () => act(async () => void window.dispatchEvent(new Event(CONNECTION_RESTORED_EVENT)))
