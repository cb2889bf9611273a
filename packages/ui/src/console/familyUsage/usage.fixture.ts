import type { FamilyUsageReport, FamilyUsageRow } from '#service/api/familiesAdminApi.ts'

const NO_USE = {
  activeStudents: 0,
  attempts: 0,
  correctRate: null,
  studySeconds: 0,
  avgFocusScore: null,
  creditsConsumed: 0,
  beansEarned: 0,
}
const summary = { ...NO_USE, activeFamilies: 0, newFamilies: 0, correct: 0, beansSpent: 0, readingPassages: 0 }
const range = { from: '2026-03-02', to: '2026-03-08' }

export const usageRow = (name: string, more: Partial<FamilyUsageRow> = {}): FamilyUsageRow => ({
  tenantId: name,
  name,
  memberCount: 2,
  disabledAccounts: 0,
  studentAccounts: 1,
  ...NO_USE,
  ...more,
})

/** More answers were right than in the week before, but a smaller share of them. */
export const usageReport = (families: FamilyUsageRow[] = []): FamilyUsageReport => ({
  range,
  prevRange: range,
  trendRange: range,
  trendLength: 12,
  families,
  summary: { ...summary, attempts: 100, correct: 60, correctRate: 60 },
  prevSummary: { ...summary, attempts: 10, correct: 8, correctRate: 80 },
  series: [{ ...summary, ...range, key: '2026-W10' }],
  platform: { familyCount: families.length, excludedTenantCount: 0, systemTenantCount: 0, disabledTenantCount: 0 },
})
