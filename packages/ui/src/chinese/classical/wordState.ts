/*
 * Works out how far a pupil has got with a classical word from the catalogue and the stored entry,
 * and keeps no state of its own. The small helpers compare the catalogue's usage indices with the
 * lists in the entry. The due date builds on them, and lighting a word, opening a usage and
 * picking the next word build on both. The current day is passed in, so callers must use one day
 * for calls whose results belong together.
 */
import type { ClassicalWordEntry } from '#service/api/classicalWordsApi.ts'
import { CLASSICAL_WORDS, type ClassicalWord, type ClassicalWordUsage, USAGE_COUNT } from './catalogue.ts'
import { dateKeyPlusDays } from './days.ts'
import { type ClassicalProgress, sanitizeClassicalProgress } from './entries.ts'

export type EntryOrNone = ClassicalWordEntry | null | undefined

/**
 * Starts from the word's own usages, so an index the catalogue lacks, or one listed twice, doesn't
 * distort a count. With usages 0, 1, 2 and indices [1, 1, 7], usages 0 and 2 remain and countIn
 * gives 1.
 */
const usagesNotIn = (word: ClassicalWord, indices: number[] = []) => word.usages.filter(({ i }) => !indices.includes(i))
const countIn = (word: ClassicalWord, indices?: number[]) => word.usages.length - usagesNotIn(word, indices).length
/**
 * The length check keeps a word without usages from counting as covered merely because nothing is
 * left over.
 */
const covers = (word: ClassicalWord, indices?: number[]) =>
  word.usages.length > 0 && usagesNotIn(word, indices).length === 0

export const passedCount = (word: ClassicalWord, entry: EntryOrNone): number => countIn(word, entry?.passed)
export const recalledCount = (word: ClassicalWord, entry: EntryOrNone): number => countIn(word, entry?.recalled)
export const isFullyPassed = (word: ClassicalWord, entry: EntryOrNone): boolean => covers(word, entry?.passed)
export const isWordPurple = (word: ClassicalWord, entry: EntryOrNone): boolean => covers(word, entry?.recalled)
export const isUsageRecalled = (entry: EntryOrNone, index: number): boolean => entry?.recalled.includes(index) ?? false
export const isLockedToday = (entry: EntryOrNone, day: string): boolean => entry?.lockedOn === day

export const reviewRemaining = (word: ClassicalWord, entry: EntryOrNone): ClassicalWordUsage[] =>
  usagesNotIn(word, entry?.reviewPassed)

/** A word that became whole only through a merge has wrong answers but no date of its own. */
export function effectiveDueOn(word: ClassicalWord, entry: EntryOrNone): string {
  if (!entry || entry.dueOn) return entry?.dueOn ?? ''
  // Without a stored date, a fully passed word with wrong answers falls due one day after `at`;
  // one passed without mistakes gets no review.
  return entry.wrong > 0 && isFullyPassed(word, entry) ? dateKeyPlusDays(entry.at, 1) : ''
}

export function isReviewDue(word: ClassicalWord, entry: EntryOrNone, day: string): boolean {
  const dueOn = effectiveDueOn(word, entry)
  // Compares day keys as text, which matches date order only while both have the same zero-padded,
  // year-first form.
  return dueOn !== '' && dueOn <= day
}

export const isWordLit = (word: ClassicalWord, entry: EntryOrNone, day: string): boolean =>
  isFullyPassed(word, entry) && !isReviewDue(word, entry, day)

/** The pupil doesn't choose: a word opens on what is next to be done. */
export function usageToOpen(word: ClassicalWord, entry: EntryOrNone, day: string): number | null {
  // A lit word looks for its first usage not yet recalled, any other for the first not yet passed;
  // a due review overrides both.
  const learned = isWordLit(word, entry, day) ? entry?.recalled : entry?.passed
  const done = isReviewDue(word, entry, day) ? entry?.reviewPassed : learned
  // With nothing left to do the first usage opens again; null is left for a word without usages.
  return (usagesNotIn(word, done)[0] ?? word.usages[0])?.i ?? null
}

/** Reviews come before new words; the search goes on after `afterId` and round to it. */
export function nextWordToPractise(map: ClassicalProgress, today: string, afterId?: string): ClassicalWord | null {
  const entries = sanitizeClassicalProgress(map)
  // A missing or unknown id gives -1 + 1 = 0, so the search begins at the front. A known id puts
  // its own word last in the round.
  const start = CLASSICAL_WORDS.findIndex(({ id }) => id === afterId) + 1
  const open = [...CLASSICAL_WORDS.slice(start), ...CLASSICAL_WORDS.slice(0, start)].filter(
    ({ id }) => !isLockedToday(entries[id], today),
  )
  return (
    open.find((word) => isReviewDue(word, entries[word.id], today)) ??
    open.find((word) => !isFullyPassed(word, entries[word.id])) ??
    null
  )
}

export function classicalProgressStats(map: ClassicalProgress, today: string) {
  const entries = sanitizeClassicalProgress(map)
  // Number turns true into 1, so one sum serves both predicates, which count words, and
  // passedCount, which adds up usages.
  const sum = (amount: (word: ClassicalWord, entry: EntryOrNone, day: string) => number | boolean) =>
    CLASSICAL_WORDS.reduce((total, word) => total + Number(amount(word, entries[word.id], today)), 0)
  return {
    lit: sum(isWordLit),
    started: sum((word, entry) => passedCount(word, entry) > 0),
    passed: sum(passedCount),
    total: USAGE_COUNT,
    purple: sum(isWordPurple),
    due: sum(isReviewDue),
    locked: sum((_word, entry) => isLockedToday(entry, today)),
  }
}
