import type { RequirementContext, SessionFrom } from '#kit/sessionLinks.ts'
import type { AttemptResult, AttemptSubmission, ReviewAttempt } from '#service/api/attemptsApi.ts'
import type { PracticeQuestion } from '#service/api/practiceApi.ts'
import type { SessionProgress } from '#service/api/tutorSessionsApi.ts'

/** Stands for the verdict when the pupil didn't wait for one. */
export const SKIPPED_ATTEMPT = 'skipped'

/** What the practice page hands to `/feedback`: a submission to stream, a verdict, or a skipped analysis. */
export interface FeedbackNavigationState {
  /** Whose answer it is: the window's history outlasts a sign-out. */
  studentId?: string
  streamInput?: AttemptSubmission
  streaming?: true
  result?: AttemptResult
  question: PracticeQuestion
  answer: string
  reasoning: string
  verification: string
  sessionId?: string | null
  requirementContext?: RequirementContext
  sessionFrom?: SessionFrom
  returnTo?: string
  /** The tutor session's progress, as the service told it. */
  progress?: SessionProgress | null
  reviewAttempts?: ReviewAttempt[]
}
