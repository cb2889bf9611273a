import { get, post } from './http.ts'
import { path } from './path.ts'
import { listParams, listQuery } from './query.ts'

export type FamilyAdminEntry = {
  _id: string
  name: string
  createdAt: string
  allDisabled: boolean
  hasAdmin: boolean
  ownerUserId?: string
  ownerIsAdmin?: boolean
  ownerName?: string
  ownerPhoneMasked?: string
  parentCount: number
  studentCount: number
  profileCount: number
  memberCount: number
}

/** Rates are percentages. */
export type FamilyUsageSummary = {
  activeFamilies: number
  activeStudents: number
  newFamilies: number
  attempts: number
  correct: number
  correctRate: number | null
  studySeconds: number
  avgFocusScore: number | null
  creditsConsumed: number
  beansEarned: number
  beansSpent: number
  readingPassages: number
}

type DayRange = { from: string; to: string }

export type FamilyUsagePoint = DayRange &
  Pick<
    FamilyUsageSummary,
    | 'activeFamilies'
    | 'activeStudents'
    | 'attempts'
    | 'correctRate'
    | 'studySeconds'
    | 'creditsConsumed'
    | 'beansEarned'
    | 'readingPassages'
  > & { key: string }

export type FamilyUsageRow = Pick<
  FamilyUsageSummary,
  'activeStudents' | 'attempts' | 'correctRate' | 'studySeconds' | 'avgFocusScore' | 'creditsConsumed' | 'beansEarned'
> & {
  tenantId: string
  name: string
  memberCount: number
  disabledAccounts: number
  studentAccounts: number
  lastActiveAt?: string
}

export type FamilyUsageReport = {
  range: DayRange
  prevRange: DayRange
  /** The day asked for lay in the future. */
  anchorClamped?: boolean
  summary: FamilyUsageSummary
  prevSummary: FamilyUsageSummary
  trendLength: number
  trendRange: DayRange
  series: FamilyUsagePoint[]
  families: FamilyUsageRow[]
  platform: {
    familyCount: number
    excludedTenantCount: number
    systemTenantCount: number
    disabledTenantCount: number
  }
}

const family = (familyId: string) => path`/admin/families/${familyId}`

export const familiesAdminApi = {
  list: ({ keyword, offset, limit = 50 }: { keyword?: string; offset?: number; limit?: number } = {}) =>
    get<{ items: FamilyAdminEntry[]; total: number }>(
      path`/admin/families?${listParams({ keyword, offset, limit: String(limit) })}`,
    ),
  /** Soft keeps the data and refuses the sign-in; hard deletes who the family is. */
  deactivate: (familyId: string, mode: 'soft' | 'hard') =>
    post<{ affected: { users: number; links: number; students: number; profileLogs: number } }>(
      path`${family(familyId)}/deactivate`,
      { mode },
    ),
  setAdmin: (familyId: string, enabled: boolean) =>
    post<{ ownerName?: string; changed: boolean; adminCount: number }>(path`${family(familyId)}/admin`, { enabled }),
  usage: ({ period, anchor, trend }: { period?: string; anchor?: string; trend?: number } = {}) =>
    get<FamilyUsageReport>(path`/admin/families/usage${listQuery({ period, anchor, trend })}`),
}
