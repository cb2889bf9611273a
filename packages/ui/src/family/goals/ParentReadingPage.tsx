import { lazy } from 'react'

// This file comes with the main code; the goals are loaded when they are wanted, while the page before stays.
const ReadingGoals = lazy(async () => ({ default: (await import('./ReadingGoals.tsx')).ReadingGoals }))

export function ParentReadingPage() {
  return <ReadingGoals />
}
