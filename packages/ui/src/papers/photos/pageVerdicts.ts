import { ApiError } from '#service/apiError.ts'

/** What the service thinks of one photo of a rejected upload. */
export interface PageVerdict {
  /** In the uploaded batch, from 0. */
  index: number
  ok: boolean
  /** The photo may be used all the same. */
  canForce: boolean
  hint?: string
}

export const isPreprocessRejection = (error: unknown): error is ApiError =>
  error instanceof ApiError && error.code === 'EXAM_PREPROCESS_REJECTED'

export function rejectedPagesOf(error: unknown): PageVerdict[] | null {
  const pages = error instanceof ApiError && error.details?.pages
  return Array.isArray(pages) ? pages : null
}

/** Absent rather than empty, so that a request built from it carries no such field. */
export function forceablePageIndices(verdicts: readonly PageVerdict[] | null | undefined): number[] | undefined {
  const indices = (verdicts ?? []).filter(({ ok, canForce }) => !ok && canForce).map(({ index }) => index)
  return indices.length > 0 ? indices : undefined
}
