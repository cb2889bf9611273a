/*
 * Turns a grade, or a failure to get one, into what the grade page shows: rows of scores, card
 * wording and an error message with or without a retry. The functions work from their input and
 * the tables here, and keep no state.
 */
import type { WritingGrade } from '#service/api/writingApi.ts'
import { GRADE_DIMENSIONS } from '../grades.ts'
import { classifyFailure } from '../retry.ts'

/**
 * Passed to `classifyFailure` as the codes that rule out a retry; an explicit `retryable` on the
 * failure still wins, as the page's test shows.
 */
export const NON_RETRYABLE_GRADE_CODES = [
  'SUGAR_NOT_ENOUGH',
  'BUDGET_EXCEEDED',
  'ARTICLE_NOT_ENDED',
  'ENDING_MISSING',
  'ARTICLE_TOO_SHORT',
  'GRADE_TEMPLATE_MISSING',
  'FORBIDDEN',
  'UNAUTHORIZED',
  '1001',
  '3001',
]

export type RegradeState =
  | { kind: 'idle' | 'confirm' | 'busy' }
  | { kind: 'done'; message: string }
  | { kind: 'error'; message: string; retryable: boolean }

export function classifyGradeFailure(error: unknown): { message: string; retryable: boolean } {
  const { message, retryable } = classifyFailure(error, '这次没评成，也没拿到原因。', NON_RETRYABLE_GRADE_CODES)
  return { message, retryable }
}

/** A grade grows stale without being given anew. */
export const isSameGrade = (...grades: [WritingGrade, WritingGrade | null]): boolean => {
  // JSON.stringify drops keys set to undefined, so `stale` plays no part. The result depends on
  // key order, and a null grade becomes {}, which differs from a real one.
  const [one, other] = grades.map((grade) => JSON.stringify({ ...grade, stale: undefined }))
  return one === other
}

/** Names and order are the present scale's; the maxima are the grade's own. */
export const dimensionRows = ({ dims }: Pick<WritingGrade, 'dims'>) =>
  GRADE_DIMENSIONS.map(({ key, name, max }) => {
    const given = dims?.find((dim) => dim.key === key)
    // `??` keeps a score of 0. A dimension that the grade lacks gets 0 and the present maximum.
    return { name, score: given?.score ?? 0, max: given?.max ?? max }
  })

const TWO_TIERS = {
  weaknesses: { title: '强烈建议修改', note: '不改会影响读懂或评分，动笔前先改。' },
  noWeaknesses: '没挑出必须改的地方，下面只有可选的建议优化。',
  suggestions: { title: '建议优化', note: '不改也能读，改了更好，可自行取舍。' },
}

/**
 * With `noWeaknesses` undefined, `EvidenceList` falls back on its own sentence.
 */
const ONE_TIER = {
  weaknesses: { title: '明显的问题' },
  noWeaknesses: undefined,
  suggestions: { title: '怎么改（下一次动笔前看）' },
}

/**
 * A grade without a scheme, or with an unknown one, gets the one-tier wording.
 */
export const feedbackWording = ({ feedbackScheme }: WritingGrade) =>
  feedbackScheme === 'two-tier-v1' ? TWO_TIERS : ONE_TIER
