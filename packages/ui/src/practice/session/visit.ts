import type { PlanTask } from '#service/api/plansApi.ts'
import type { RequirementScope } from '#service/api/practiceApi.ts'
import type { AttemptRecorder } from '../attemptRecorder.ts'
import type { FeedbackNavigationState } from '../feedbackNavigation.ts'
import type { KnowledgePoint } from './knowledgePoint.ts'
import type { Assignment } from './openAnswers.ts'
import type { SessionQuery } from './sessionQuery.ts'
import type { VisitSession } from './useTutorSession.ts'

/** What the parts of the page know of the visit they belong to. */
export interface Visit {
  studentId: string
  query: SessionQuery
  /** Null in a visit for a scope, and while the point isn't known. */
  point: KnowledgePoint | null
  assignment: Assignment
  session: VisitSession
  recorder: AttemptRecorder
  planTasks: PlanTask[]
  tell: (text: string, kind?: 'info' | 'error') => void
}

/** Where a visit made for a paper or a theorem leads back to. */
export function returnPathOf({ anchor }: SessionQuery, { remediation }: Assignment): string | null {
  if (anchor?.kind === 'theorem') return `/training/theorems?id=${encodeURIComponent(anchor.theoremId)}`
  if (anchor?.kind !== 'remediation') return null
  return remediation?.paperId ? `/exam-papers?paper=${encodeURIComponent(remediation.paperId)}` : '/exam-papers'
}

/** What the feedback page needs to lead on from here. */
export function feedbackContext({ studentId, query, assignment }: Visit): Partial<FeedbackNavigationState> {
  const { anchor, name, from } = query
  const returnTo = returnPathOf(query, assignment)
  return {
    studentId,
    ...(anchor?.kind === 'scope' && { requirementContext: { scope: anchor.scope, label: name } }),
    ...(from && { sessionFrom: from }),
    ...(returnTo && { returnTo }),
  }
}

/** The name that a visit goes by when its address brings none. */
export const defaultTopic = ({ name }: SessionQuery): string => name || '分数加减法'

/** What the tutor session of the visit is about. */
export function sessionSubject({ query, assignment }: Visit): { topic: string; scope: RequirementScope | null } {
  const { anchor } = query
  if (anchor?.kind === 'remediation') {
    return { topic: assignment.remediation?.topic || '错题重练', scope: assignment.remediation?.scope ?? null }
  }
  return { topic: defaultTopic(query), scope: anchor?.kind === 'scope' ? anchor.scope : null }
}
