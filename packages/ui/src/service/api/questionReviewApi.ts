/*
 * Loads the key points of a question and has a pupil's marked passage and remark judged against
 * it. The verdict comes either in one answer or through the streaming function from `streams.ts`.
 */
import { judgeReviewStream } from '../streams.ts'
import { get, post } from './http.ts'
import { path } from './path.ts'
import type { KeyPoint } from './practiceApi.ts'

export type ReviewCoverage = 'full' | 'partial' | 'none'

export type ReviewJudgeResult = {
  coverage: ReviewCoverage
  coverageScore: number
  coveredKeyIndices: number[]
  /** Offsets into the question's stem. */
  markedRanges: { start: number; end: number }[]
  markedTexts: string[]
  reason: string
  guidance: string
}

export type ReviewMark = { selectionText: string; startOffset: number; endOffset: number; text: string }

export const questionReviewApi = {
  keyPoints: (questionId: string) => get<{ keyPoints: KeyPoint[] }>(path`/questions/${questionId}/key-points`),
  // Any field of the verdict may be missing, so give the lists and the score fallbacks before use.
  judge: (questionId: string, review: ReviewMark) =>
    post<Partial<ReviewJudgeResult>>(path`/questions/${questionId}/review/judge`, review),
  judgeStream: judgeReviewStream,
}
