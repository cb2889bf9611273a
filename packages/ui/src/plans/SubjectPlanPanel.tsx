import type { StudentProfile } from '#service/api/studentsApi.ts'
import { PlanEditor } from './timePlan/PlanEditor.tsx'
import { PlanSummary } from './timePlan/PlanSummary.tsx'

interface SubjectPlanPanelProps {
  profile: StudentProfile
  /** For the pupil, whose parent sets the plan. */
  readOnly?: boolean
  /** The stored profile has changed. */
  onSaved?: () => void
  onClose?: () => void
}

/** Which subjects are studied on a day, for how long and from when. */
export function SubjectPlanPanel({ profile, readOnly = false, onSaved, onClose }: SubjectPlanPanelProps) {
  if (readOnly) return <PlanSummary profile={profile} />
  // Another pupil gets a form of its own, so that late answers can't reach it.
  return <PlanEditor key={profile._id} profile={profile} onSaved={onSaved} onClose={onClose} />
}
