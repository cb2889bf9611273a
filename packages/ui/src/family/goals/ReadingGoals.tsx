/*
 * Mounts a fresh goals panel for each child, because the child's id is its key.
 */
import { ChildView } from '#kit/data/ChildView.tsx'
import { ReadingGoalsPanel } from './ReadingGoalsPanel.tsx'

export function ReadingGoals() {
  return <ChildView>{(kid) => <ReadingGoalsPanel key={kid._id} studentId={kid._id} kidName={kid.name} />}</ChildView>
}
