import { findDelimited } from '#kit/text/mathText.ts'
import type { ReviewAttempt } from '#service/api/attemptsApi.ts'
import type { KeyPoint } from '#service/api/practiceApi.ts'
import type { ReviewJudgeResult } from '#service/api/questionReviewApi.ts'

/** A stretch of the stem that a judged mark highlights. */
export interface ReviewRange {
  start: number
  end: number
  /** What the pupil is told about it: the verdict, the marked clause and the note. */
  label: string
  clause: string
  note: string
}

const COVERAGE_LABELS = { full: '✓ 完全覆盖', partial: '○ 部分覆盖', none: '✗ 未覆盖' } as const

export const coverageLabel = (judge: ReviewJudgeResult | null): string =>
  (judge && COVERAGE_LABELS[judge.coverage]) || '未评判'

/** Where the judged marks show in the stem, ordered by start. */
export function reviewRanges(
  attempts: readonly ReviewAttempt[],
  content: string,
  keyPoints: readonly KeyPoint[] | undefined,
): ReviewRange[] {
  const formulas = findDelimited(content)
  /** Half a formula could not be drawn. */
  const whole = ({ start, end }: Span): Span => ({
    start: formulas.find((formula) => formula.start < start && start < formula.end)?.start ?? start,
    end: formulas.find((formula) => formula.start < end && end < formula.end)?.end ?? end,
  })
  return attempts
    .flatMap((attempt) => {
      const about = { label: coverageLabel(attempt.judge), clause: attempt.selectionText, note: attempt.text }
      return rangesOf(attempt, content, keyPoints ?? []).map((range) => ({ ...whole(range), ...about }))
    })
    .sort((a, b) => a.start - b.start)
}

type Span = Pick<ReviewRange, 'start' | 'end'>

function rangesOf({ judge, startOffset, endOffset }: ReviewAttempt, content: string, keyPoints: readonly KeyPoint[]) {
  if (!judge || judge.coverage === 'none') return []
  const marked = (judge.markedRanges ?? []).filter(
    ({ start, end }) => start >= 0 && end > start && end <= content.length,
  )
  if (marked.length) return marked
  const named = (judge.coveredKeyIndices ?? []).flatMap((index) => occurrences(content, keyPoints[index]?.text))
  if (named.length) return named
  const own: Span = { start: startOffset, end: endOffset }
  return typeof own.start === 'number' && typeof own.end === 'number' && own.end > own.start ? [own] : []
}

function occurrences(content: string, text: string | undefined): Span[] {
  const found: Span[] = []
  if (!text) return found
  for (let at = content.indexOf(text); at >= 0; at = content.indexOf(text, at + text.length)) {
    found.push({ start: at, end: at + text.length })
  }
  return found
}

/** A stretch of a clause as it is drawn; without a range it is plain text. */
interface StemPiece extends Span {
  range?: ReviewRange
}

/** Divides the span of a clause at the highlighted ranges, so that every character is drawn once. */
export function cutAtRanges({ start, end }: Span, ranges: readonly ReviewRange[]): StemPiece[] {
  const pieces: StemPiece[] = []
  let at = start
  for (const range of ranges) {
    const from = Math.max(range.start, at)
    const to = Math.min(range.end, end)
    if (to <= from) continue
    if (from > at) pieces.push({ start: at, end: from })
    pieces.push({ start: from, end: to, range })
    at = to
  }
  if (at < end) pieces.push({ start: at, end })
  return pieces
}

const normalizeForKeyPointMatch = (text: unknown): string =>
  typeof text === 'string' ? text.replace(/[\s，。、；：「」（）【】《》？！'"()[\]{}!.,;:]/g, '') : ''

const MIN_COMMON_RUN = 4
const MIN_COMMON_SHARE = 0.6

/** The key point that a marked clause is about, or null when the clause is no key information. */
export function findKeyPoint(clause: string, keyPoints: readonly KeyPoint[] | undefined): KeyPoint | null {
  const marked = normalizeForKeyPointMatch(clause)
  if (!marked) return null
  const isAbout = (point: KeyPoint) => {
    const text = normalizeForKeyPointMatch(point?.text)
    if (!text) return false
    if (text.includes(marked) || marked.includes(text)) return true
    const common = longestCommonRun(marked, text)
    return common >= MIN_COMMON_RUN && common / Math.min(marked.length, text.length) >= MIN_COMMON_SHARE
  }
  return keyPoints?.find(isAbout) ?? null
}

/** Length of the longest stretch that two texts share. */
function longestCommonRun(a: string, b: string): number {
  let longest = 0
  let previous: number[] = []
  for (let i = 0; i < a.length; i += 1) {
    const row: number[] = []
    for (let j = 0; j < b.length; j += 1) {
      if (a[i] !== b[j]) continue
      row[j] = (previous[j - 1] ?? 0) + 1
      longest = Math.max(longest, row[j])
    }
    previous = row
  }
  return longest
}

const VERDICT_START = '{"coverage":'

/** The explanation without the machine-readable verdict that ends it, however much of that has arrived. */
export function stripCoverageJson(text: string): string {
  const whole = text.search(/\{\s*"coverage"\s*:/)
  const from = whole >= 0 ? whole : text.lastIndexOf('{')
  const isVerdict = from >= 0 && (whole >= 0 || VERDICT_START.startsWith(text.slice(from).replace(/\s+/g, '')))
  return isVerdict ? text.slice(0, from).trimEnd() : text
}
