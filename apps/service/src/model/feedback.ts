import type { FeedbackPolicy } from '#api/creditsApi.ts'
import type { FeedbackRecord } from '#api/feedbackApi.ts'
import { FEEDBACK_POLICY_DEFAULTS } from '#domain/limits.ts'
import { slice } from '#server/store.ts'

export const feedbackPolicy = slice(
  'feedbackPolicy',
  1,
  (): FeedbackPolicy => ({ ...FEEDBACK_POLICY_DEFAULTS, submitCost: 5 }),
)

/** Newest first. */
export const feedbackRecords = slice('feedback', 1, (): FeedbackRecord[] => [])
