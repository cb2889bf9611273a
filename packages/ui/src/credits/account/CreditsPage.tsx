import { lazy, Suspense } from 'react'
import { LoadingState } from '#kit/data/StateBoxes.tsx'

// This file comes with the main code; ledger, payment dialog and encoder don't.
const CreditsView = lazy(async () => ({ default: (await import('./CreditsView.tsx')).CreditsView }))

export function CreditsPage() {
  return (
    <div className="page">
      <Suspense fallback={<LoadingState />}>
        <CreditsView />
      </Suspense>
    </div>
  )
}
