import type { creditsApi } from '#api/creditsApi.ts'
import { feedbackPolicy } from '#model/feedback.ts'
import { answer } from '#server/answer.ts'

answer<typeof creditsApi.feedbackPolicy>('GET /credits/feedback-policy', feedbackPolicy)

answer.operator<typeof creditsApi.setFeedbackPolicy>('PUT /credits/feedback-policy', ({ body }) =>
  Object.assign(feedbackPolicy(), body),
)
