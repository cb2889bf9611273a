/*
 * Shows one of three partner lists (applications, withdrawals or commissions) under a status
 * filter. The page calls `loadList` and hands the result back to `ListCard`, which turns it into
 * rows through `rowsOf`. The data carries the tab it was loaded for, and that tag decides both the
 * row component and whether the data may be shown at all.
 */
import type { ReactNode } from 'react'
import { Card } from '#kit/controls/Card.tsx'
import type { AsyncData } from '#kit/data/useAsyncData.ts'
import { partnerAdminApi } from '#service/api/partnerAdminApi.ts'
import { ReadError, SkeletonBox } from '../shared/ConsoleFrame.tsx'
import { FilterBar, FilterSelect } from '../shared/FilterBar.tsx'
import { Records } from '../shared/Records.tsx'
import { EARNING_STATUSES, PROFILE_STATUSES, WITHDRAWAL_STATUSES } from './partnerTexts.ts'
import { EarningRow, ProfileRow, WithdrawalRow } from './rows.tsx'
import type { Reviews } from './useReviews.ts'

/**
 * The keys are the tab names, from which `ListTab` is derived. `unit` follows the row count
 * directly, hence its leading space.
 */
const LISTS = {
  profiles: { statuses: PROFILE_STATUSES, empty: '该状态下暂无合伙人申请', unit: ' 条' },
  withdrawals: { statuses: WITHDRAWAL_STATUSES, empty: '该状态下暂无提现申请', unit: ' 条' },
  earnings: {
    statuses: EARNING_STATUSES,
    empty: '该状态下暂无佣金记录',
    unit: ' 条 · 扣回后该笔佣金不再计入可提现余额',
  },
}

type ListTab = keyof typeof LISTS

/**
 * An undefined status asks for no particular one. Each branch returns its own literal `tab`, which
 * lets `rowsOf` infer the row type from it; merging the branches would lose that link.
 */
export async function loadList(tab: ListTab, status: string | undefined) {
  if (tab === 'profiles') return { tab, items: (await partnerAdminApi.profiles(status, 200)).items ?? [] }
  if (tab === 'withdrawals') return { tab, items: (await partnerAdminApi.withdrawals(status, 200)).items ?? [] }
  return { tab, items: (await partnerAdminApi.earnings(status, 200)).items ?? [] }
}

type List = Awaited<ReturnType<typeof loadList>>

function rowsOf({ tab, items }: List, reviews: Reviews): ReactNode[] {
  if (tab === 'profiles') return items.map((row) => <ProfileRow key={row.id} row={row} reviews={reviews} />)
  if (tab === 'withdrawals') return items.map((row) => <WithdrawalRow key={row.id} row={row} reviews={reviews} />)
  return items.map((row) => <EarningRow key={row.id} row={row} reviews={reviews} />)
}

interface ListCardProps {
  tab: ListTab
  list: AsyncData<List | null>
  /**
   * An empty status stands for all of them, as in the first option of the select.
   */
  filter: readonly [status: string, setStatus: (status: string) => void]
  reviews: Reviews
}

export function ListCard({ tab, list, filter: [status, setStatus], reviews }: ListCardProps) {
  const { statuses, empty, unit } = LISTS[tab]
  // Right after a change of tab the data may still be the previous tab's; null then leads to the
  // skeleton or the error. An empty list is still an array, so it reaches `Records` and its empty
  // text.
  const rows = list.data?.tab === tab ? rowsOf(list.data, reviews) : null
  const options = Object.entries(statuses).map(([value, { label }]) => ({ value, label }))
  return (
    <Card>
      <FilterBar>
        <FilterSelect
          bare
          caption="状态"
          options={[{ value: '', label: '全部状态' }, ...options]}
          value={status}
          onChange={setStatus}
        />
        {rows && <span className="small">{`共 ${rows.length}${unit}`}</span>}
      </FilterBar>
      {rows ? (
        <Records empty={empty}>{rows}</Records>
      ) : list.loading ? (
        <SkeletonBox />
      ) : (
        // The page's notice is gone in a moment, and the card would stay blank.
        <ReadError of={list} />
      )}
    </Card>
  )
}
