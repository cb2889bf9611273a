// What an answer does to a word's record. Each gives a new map, or the same one when nothing applies.
import type { ClassicalWordEntry } from '#service/api/classicalWordsApi.ts'
import { type ClassicalWord, findClassicalWord } from './catalogue.ts'
import { cleanDateKey, dateKeyPlusDays, laterDateKey } from './days.ts'
import { type ClassicalProgress, clampReviewLevel, MAX_WRONG, readWordEntry, union } from './entries.ts'
import { effectiveDueOn, isFullyPassed, isReviewDue, reviewRemaining } from './wordState.ts'

export const REVIEW_LADDER_DAYS: readonly number[] = [1, 2, 4, 7, 15]
const BEANS_A_USAGE = 10
const LARGEST_FACTOR = 2

export const litRewardBeans = (usageCount: number): number => BEANS_A_USAGE * Math.max(0, Math.round(usageCount) || 0)

export function reviewIntervalDays(level: number, factor = 1): number {
  const stretch = Number.isFinite(factor) && factor > 1 ? Math.min(factor, LARGEST_FACTOR) : 1
  return Math.round(REVIEW_LADDER_DAYS[clampReviewLevel(level)] * stretch)
}

function findUsage(wordId: string, usageIndex: number) {
  const word = findClassicalWord(wordId)
  const usage = word?.usages[Math.trunc(Number(usageIndex))]
  return word && usage ? { word, index: usage.i } : null
}

function afterRightAnswer(
  word: ClassicalWord,
  before: ClassicalWordEntry,
  index: number,
  today: string,
  factor: number,
): ClassicalWordEntry {
  const day = cleanDateKey(today) || before.at
  const entry = {
    ...before,
    passed: union(before.passed, [index]),
    at: day,
    lockedOn: laterDateKey(before.lockedOn, day),
  }
  if (!isReviewDue(word, before, day)) {
    const needsReview = isFullyPassed(word, entry) && entry.wrong > 0
    return { ...entry, dueOn: entry.dueOn || (needsReview ? dateKeyPlusDays(day, reviewIntervalDays(0)) : '') }
  }
  // A round is only kept beside a date, so a due day that was merely implied is written down.
  const inRound = { ...entry, dueOn: effectiveDueOn(word, before), reviewPassed: union(entry.reviewPassed, [index]) }
  if (reviewRemaining(word, inRound).length > 0) return inRound
  const level = clampReviewLevel(entry.level + 1)
  return { ...entry, level, dueOn: dateKeyPlusDays(day, reviewIntervalDays(level, factor)), reviewPassed: [] }
}

export function recordRightAnswer(
  map: ClassicalProgress,
  wordId: string,
  usageIndex: number,
  today: string,
  factor = 1,
): ClassicalProgress {
  const found = findUsage(wordId, usageIndex)
  if (!found) return map
  const { word, index } = found
  return { ...map, [word.id]: afterRightAnswer(word, readWordEntry(map, word.id), index, today, factor) }
}

export function recordWrongAnswer(map: ClassicalProgress, wordId: string, today: string): ClassicalProgress {
  const word = findClassicalWord(wordId)
  if (!word) return map
  const before = readWordEntry(map, word.id)
  const day = cleanDateKey(today)
  const entry = {
    ...before,
    wrong: Math.min(MAX_WRONG, before.wrong + 1),
    at: day || before.at,
    lockedOn: laterDateKey(before.lockedOn, day),
    ...(isFullyPassed(word, before)
      ? { dueOn: dateKeyPlusDays(day, reviewIntervalDays(0)) || before.dueOn, level: 0 }
      : { reviewPassed: [] }),
  }
  return { ...map, [word.id]: entry }
}

export function recordRecallPass(
  map: ClassicalProgress,
  wordId: string,
  usageIndex: number,
  today: string,
): ClassicalProgress {
  const found = findUsage(wordId, usageIndex)
  if (!found) return map
  const { word, index } = found
  const before = readWordEntry(map, word.id)
  const lockedOn = laterDateKey(before.lockedOn, today)
  if (!before.passed.includes(index) || (before.recalled.includes(index) && lockedOn === before.lockedOn)) return map
  return { ...map, [word.id]: { ...before, recalled: union(before.recalled, [index]), lockedOn } }
}
