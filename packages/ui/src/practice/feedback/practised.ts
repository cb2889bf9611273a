import { buildRequirementSessionUrl } from '#kit/sessionLinks.ts'
import type { SessionProgress } from '#service/api/tutorSessionsApi.ts'
import type { QuestionCardValue } from '../attempt.ts'
import type { FeedbackNavigationState } from '../feedbackNavigation.ts'

/** The practice that led to a verdict, as every part of the page reads it. */
export interface Practised
  extends Pick<
    FeedbackNavigationState,
    'question' | 'reviewAttempts' | 'requirementContext' | 'sessionFrom' | 'sessionId' | 'returnTo'
  > {
  work: QuestionCardValue
  studentId?: string
  /** Known after a plain submission only. */
  progress?: SessionProgress | null
  /** Empty when the practice belonged to no single node. */
  nodeId: string
  nodeName: string
}

export function practisedOf(state: FeedbackNavigationState, studentId?: string | null): Practised {
  const { question, answer, reasoning, verification = '', progress } = state
  return {
    question,
    work: { answer, reasoning, verification },
    studentId: studentId ?? undefined,
    progress,
    nodeId: progress?.nodeId || question.knowledgePointIds?.[0] || '',
    nodeName: progress?.nodeName ?? '',
    sessionId: state.sessionId,
    reviewAttempts: state.reviewAttempts,
    requirementContext: state.requirementContext,
    sessionFrom: state.sessionFrom,
    returnTo: state.returnTo?.trim(),
  }
}

/** Where learning goes on after this question. */
export function continueTarget(practised: Practised): string {
  const { returnTo, requirementContext, sessionFrom, nodeId, nodeName } = practised
  if (returnTo) return returnTo
  const scopeUrl = buildRequirementSessionUrl(requirementContext, { from: sessionFrom })
  if (scopeUrl) return scopeUrl
  return nodeId ? `/session?node=${encodeURIComponent(nodeId)}&name=${encodeURIComponent(nodeName)}` : '/session'
}
