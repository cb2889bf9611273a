import { lazy } from 'react'

// This file comes with the main code, which every pupil loads; the statistics themselves do not.
const FamilyUsage = lazy(async () => ({ default: (await import('./FamilyUsage.tsx')).FamilyUsage }))

export function FamilyUsageAdminPage() {
  return <FamilyUsage />
}
