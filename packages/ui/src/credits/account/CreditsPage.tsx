import { lazy } from 'react'

// This file comes with the main code; ledger, payment dialog and encoder don't. The page before stays until they are there.
const CreditsView = lazy(async () => ({ default: (await import('./CreditsView.tsx')).CreditsView }))

export function CreditsPage() {
  return (
    <div className="page">
      <CreditsView />
    </div>
  )
}
