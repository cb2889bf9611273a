// What a pupil has shown of the word list, and the estimates that follow from it.
import type { LevelEstimate, SelfCheckBaseline, VocabLevel } from '#api/vocabularyApi.ts'
import { clamp } from '#domain/numbers.ts'
import { tokenizeEnglishWords } from '#domain/words.ts'
import { hasHistory } from '#model/family/pupils.ts'
import { attemptsOf } from '#model/practice/attempts.ts'
import { findQuestion } from '#model/practice/questions.ts'
import { PRACTISED_PUPIL } from '#seed/people.ts'
import { VOCAB_LEVELS, WORD_LIST, type Word } from '#seed/wordList.ts'
import { now, timeAgo } from '#server/days.ts'
import { dice } from '#server/random.ts'
import { perPupil } from '#server/store.ts'
import { countOf, rounded, sumOf } from '#server/sums.ts'
import { inDays, type Reviewed, review, unreviewed } from './reviews.ts'
import { type BankWord, findEntry, findWord, isTaught, taughtWords } from './wordBank.ts'

export const MASTERED_SCORE = 70
const WRONG_AGAIN_MS = 10 * 60_000

const SHARES_MET = { primary: 0.7, junior: 0.45, senior: 0.08 }
const USUAL_SCORES = { primary: [64, 99], junior: [56, 94], senior: [52, 78] }
/** Word, score, days overdue. */
const OVERDUE = [
  ['dictionary', 58, 4],
  ['describe', 41, 3],
  ['temperature', 47, 2],
  ['environment', 36, 2],
  ['improve', 66, 1],
  ['journey', 62, 1],
  ['century', 68, 0],
  ['predict', 52, 0],
] as const

/** `lookedUp`: the pupil asked for it while reading. */
type Scheduled = Reviewed & { lookedUp?: true }

function practisedWords(): Record<string, Scheduled> {
  const { chance, whole } = dice(43)
  const records: Record<string, Reviewed> = {}
  for (const { word, level } of WORD_LIST) {
    if (!chance(SHARES_MET[level])) continue
    const [low, high] = USUAL_SCORES[level]
    const masteryScore = whole(low, high)
    const streak = Math.floor((masteryScore - 40) / 12)
    const missed = Number(masteryScore < MASTERED_SCORE)
    records[word] = { masteryScore, streak, reviewCount: streak + missed, nextReviewAt: inDays(whole(2, 30)) }
  }
  for (const [word, masteryScore, days] of OVERDUE) {
    records[word] = { masteryScore, streak: 0, reviewCount: 2, nextReviewAt: inDays(-days) }
  }
  return records
}

/** The practised pupil's had a review too many, as if each had been missed once. */
function withoutOneReview(old: Record<string, Record<string, Scheduled>>) {
  for (const record of Object.values(old[PRACTISED_PUPIL] ?? {})) {
    if (record.masteryScore >= MASTERED_SCORE && record.reviewCount === record.streak + 1) record.reviewCount--
  }
  return old
}

const recordsOf = perPupil('words', 2, (studentId) => (hasHistory(studentId) ? practisedWords() : {}), {
  2: withoutOneReview,
})

/** All that is known of the pupil's words, be they switched off by now. */
export const portraitsOf = (studentId: string): (BankWord & Scheduled)[] =>
  Object.entries(recordsOf(studentId)).flatMap(([word, record]) => {
    const entry = findEntry(word)
    return entry ? [{ ...entry, ...record }] : []
  })

/** The words in the pupil's schedule. One that was never reviewed is no evidence yet. */
export const wordsOf = (studentId: string): (Word & Scheduled)[] => portraitsOf(studentId).filter(isTaught)

export const measuredWordsOf = (studentId: string, level?: VocabLevel) =>
  wordsOf(studentId).filter((word) => word.reviewCount > 0 && (!level || word.level === level))

/** Takes a word of the list into the schedule, due at once; one that is there stays as it is. */
export function scheduleWord(studentId: string, name: string): Scheduled | undefined {
  const entry = findWord(name)
  if (!entry) return undefined
  recordsOf(studentId)[entry.word] ??= unreviewed()
  return recordsOf(studentId)[entry.word]
}

/** Nothing for a word that the list lacks. */
export function reviewWord(studentId: string, name: string, isCorrect: boolean) {
  const record = scheduleWord(studentId, name)
  return record && review(studentId, record, isCorrect, new Date(Date.now() + WRONG_AGAIN_MS).toISOString())
}

/** The words of the schedule and those that stood in the English questions answered. */
export function seenWordsOf(studentId: string): Word[] {
  const questionIds = new Set(attemptsOf(studentId, {}, '英语').map(({ questionId }) => questionId))
  const stems = [...questionIds].map((id) => findQuestion(id)?.content).join(' ')
  const met = [...Object.keys(recordsOf(studentId)), ...tokenizeEnglishWords(stems).map(({ word }) => word)]
  return [...new Set(met.flatMap((word) => findWord(word) ?? []))]
}

interface LevelChecks {
  baseline?: SelfCheckBaseline
  /** The last adaptive probe that came to its end. */
  probe?: { asked: number; known: number }
  /** Oldest first; the last one is the level's estimate. */
  snapshots: (LevelEstimate & { updatedAt: string })[]
}

/** A share of known words with its standard error, as a Beta posterior gives them. */
export function shareKnown(known: number, asked: number) {
  const theta = (known + 1) / (asked + 2)
  return { theta: rounded(theta, 4), se: rounded(Math.sqrt((theta * (1 - theta)) / (asked + 3)), 4) }
}

export function probedCountOf({ baseline, probe }: Omit<LevelChecks, 'snapshots'>): number {
  return (baseline?.reliable ? baseline.askedReal : 0) + (probe?.asked ?? 0)
}

const masteredIn = (words: Reviewed[]): number => countOf(words, ({ masteryScore }) => masteryScore >= MASTERED_SCORE)

/** Cards come back until they are known, so that what they taught says nothing of other words: only first answers do. */
const wasKnown = ({ streak, reviewCount }: Reviewed): boolean => streak === reviewCount

function estimateOf(level: VocabLevel, measured: Reviewed[], checks: Omit<LevelChecks, 'snapshots'>, at: string) {
  const { baseline, probe } = checks
  const claimed = baseline?.reliable ? baseline.correctedRate * baseline.askedReal : 0
  const probeCount = probedCountOf(checks)
  const sampleSize = measured.length + probeCount
  const { theta, se } = shareKnown(countOf(measured, wasKnown) + claimed + (probe?.known ?? 0), sampleSize)
  const N = taughtWords(level).length
  // What was practised counts as itself.
  const wordsAt = (share: number) => masteredIn(measured) + Math.round(clamp(share, 0, 1) * (N - measured.length))
  const Nhat = wordsAt(theta)
  return {
    N,
    Nhat,
    proportion: Nhat / N,
    ciLower: wordsAt(theta - 1.96 * se),
    ciUpper: wordsAt(theta + 1.96 * se),
    ciMethod: 'beta',
    sampleSize,
    probeCount,
    measuredCount: measured.length,
    updatedAt: at,
  }
}

/** Every second week, when each word stood a little lower than today. */
function pastChecks(studentId: string, level: VocabLevel): LevelChecks {
  const steps = hasHistory(studentId) && level !== 'senior' ? [4, 3, 2, 1, 0] : []
  const snapshots = steps.map((back) => {
    const then = measuredWordsOf(studentId, level).map((word) => ({
      ...word,
      masteryScore: word.masteryScore - 3 * back,
    }))
    return estimateOf(level, then, {}, timeAgo(1 + 14 * back))
  })
  return { snapshots }
}

type Checks = Record<VocabLevel, LevelChecks>

export const checksOf = perPupil(
  'vocabularyChecks',
  2,
  (studentId): Checks => ({
    primary: pastChecks(studentId, 'primary'),
    junior: pastChecks(studentId, 'junior'),
    senior: pastChecks(studentId, 'senior'),
  }),
  {
    // An estimate that rested on nothing was none.
    2: (stored: Record<string, Checks>) => {
      for (const checks of Object.values(stored).flatMap((levels) => Object.values(levels))) {
        checks.snapshots = checks.snapshots.filter(({ sampleSize }) => sampleSize > 0)
      }
      return stored
    },
  },
)

/** Fewer answered words say too little of all others, unless the pupil asks for an estimate. */
const ENOUGH_WORDS = 30

/** What all that is known by now says of a level; nothing as long as that is too little. */
export function currentEstimateOf(studentId: string, level: VocabLevel) {
  const checks = checksOf(studentId)[level]
  const estimate = estimateOf(level, measuredWordsOf(studentId, level), checks, now())
  return estimate.sampleSize >= (checks.snapshots.length ? 1 : ENOUGH_WORDS) ? estimate : undefined
}

/** Keeps the level's estimate for its trend; without any evidence there is none. */
export function recomputeEstimate(studentId: string, level: VocabLevel): void {
  const checks = checksOf(studentId)[level]
  const estimate = estimateOf(level, measuredWordsOf(studentId, level), checks, now())
  if (estimate.sampleSize) checks.snapshots.push(estimate)
}

/** A level without an estimate adds only what has been shown to be mastered. */
export const estimatedTotalOf = (studentId: string): number =>
  sumOf(
    VOCAB_LEVELS,
    (level) => currentEstimateOf(studentId, level)?.Nhat ?? masteredIn(measuredWordsOf(studentId, level)),
  )
