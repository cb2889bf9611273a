/*
 * Works out the numbers, short texts and addresses that the shelf and volume pages show. These are
 * pure functions of the loaded data: they keep no state and leave the lists they are given
 * unchanged.
 */
import { classicsChapterRoute } from '#domain/books.ts'
import { grouped } from '#kit/format.ts'
import type { ClassicsChapterInfo, ClassicsShelfBook } from '#service/api/classicsApi.ts'

/**
 * An empty whole gives 0 and not NaN. The result has no upper limit, 30 of 10 being 300, so
 * callers that need one apply it themselves.
 */
export const percentOf = (part: number, whole: number): number => (whole > 0 ? Math.round((part / whole) * 100) : 0)

const total = <T>(list: readonly T[], count: (entry: T) => number | undefined) =>
  list.reduce((sum, entry) => sum + (count(entry) ?? 0), 0)

export function shelfFigures(books: readonly ClassicsShelfBook[]) {
  const open = books.filter((book) => book.readable)
  // The first open volume with progress wins, in shelf order, then the first open one. With none
  // open this is undefined, and the others are the full list.
  const primary = open.find((book) => book.progress) ?? open.at(0)
  return {
    open,
    primary,
    others: books.filter((book) => book !== primary),
    chapters: total(open, (book) => book.availableChapters),
    sentences: total(open, (book) => book.sentenceCount),
  }
}

/**
 * A count of 0 available chapters also falls back to the full number, which ?? would not do.
 */
const openChapters = (book: ClassicsShelfBook) => book.availableChapters || book.chapters

export const volumeLine = (book: ClassicsShelfBook): string =>
  `${book.year} · ${openChapters(book)} 章${book.sentenceCount > 0 ? ` · ${grouped(book.sentenceCount)} 句` : ''}`

/** The chapter that is being read does not count yet. */
export const volumePercent = (book: ClassicsShelfBook): number =>
  book.progress ? Math.min(100, percentOf(book.progress.chapterIndex - 1, Math.max(1, openChapters(book)))) : 0

export function bookFigures(chapters: readonly ClassicsChapterInfo[]) {
  const references = total(chapters, (chapter) => chapter.translatedCount)
  const sentences = total(chapters, (chapter) => chapter.sentenceCount)
  const mine = total(chapters, (chapter) => chapter.myTranslationCount)
  // A chapter with even one reference translation counts as covered.
  const lacking = chapters.filter((chapter) => !chapter.translatedCount).length
  return {
    references,
    sentences,
    mine,
    coverage: percentOf(references, sentences),
    myShare: Math.min(100, percentOf(mine, sentences)),
    lacking,
    covered: chapters.length - lacking,
  }
}

export const chapterAddress = (bookId: string, chapter: number, sentence = 1): string =>
  `${classicsChapterRoute(bookId, chapter)}?${sentence > 1 ? `at=${sentence}&` : ''}mode=translate`
