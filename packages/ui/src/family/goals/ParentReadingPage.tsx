import { lazy, Suspense } from 'react'
import { ChildView } from '#kit/data/ChildView.tsx'
import { LoadingState } from '#kit/data/StateBoxes.tsx'

// This file comes with the main code; the panel is loaded when it is wanted.
const ReadingGoalsPanel = lazy(async () => ({ default: (await import('./ReadingGoalsPanel.tsx')).ReadingGoalsPanel }))

export function ParentReadingPage() {
  return (
    <Suspense fallback={<LoadingState />}>
      <ChildView>{(kid) => <ReadingGoalsPanel key={kid._id} studentId={kid._id} kidName={kid.name} />}</ChildView>
    </Suspense>
  )
}
