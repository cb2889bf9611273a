import { useMemo, useState } from 'react'
import { isOneOf } from '#domain/lookup.ts'
import { Card } from '#kit/controls/Card.tsx'
import { Checkbox } from '#kit/controls/Field.tsx'
import { type Column, Table } from '#kit/controls/Table.tsx'
import { formatAmount, formatDuration, formatInteger } from '#kit/format.ts'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import type { FamilyUsageReport, FamilyUsageRow } from '#service/api/familiesAdminApi.ts'
import { FilterBar, FilterInput } from '../shared/FilterBar.tsx'
import styles from './usage.module.css'
import {
  familyCountText,
  filterFamilies,
  formatFocusScore,
  formatLastActive,
  formatRatePercent,
  SORT_KEYS,
  type SortKey,
  sortFamilies,
} from './usageRules.ts'

const ROWS_AT_ONCE = 40

const COLUMNS: (Column<FamilyUsageRow> & { key?: SortKey; hint?: string })[] = [
  {
    title: '家庭',
    key: 'name',
    nowrap: true,
    cell: ({ name, memberCount, disabledAccounts }) => (
      <>
        {name}{' '}
        <span className="small">{`${memberCount} 人${disabledAccounts > 0 ? `(停用 ${disabledAccounts})` : ''}`}</span>
      </>
    ),
  },
  {
    title: '活跃学生 / 账号',
    key: 'activeStudents',
    hint: '左边 = 本期有作答的学生数;右边 = 该家庭启用中的学生账号数(停用账号不计)',
    right: true,
    cell: (row) => `${formatInteger(row.activeStudents)} / ${formatInteger(row.studentAccounts)}`,
  },
  { title: '答题', key: 'attempts', right: true, cell: (row) => formatInteger(row.attempts) },
  { title: '正确率', key: 'correctRate', right: true, cell: (row) => formatRatePercent(row.correctRate) },
  { title: '学习时长', key: 'studySeconds', right: true, cell: (row) => formatDuration(row.studySeconds) },
  { title: '平均专注', right: true, cell: (row) => formatFocusScore(row.avgFocusScore) },
  { title: '积分消耗', key: 'creditsConsumed', right: true, cell: (row) => formatAmount(row.creditsConsumed) },
  { title: '糖豆发放', key: 'beansEarned', right: true, cell: (row) => formatInteger(row.beansEarned) },
  {
    title: '最后活跃',
    right: true,
    nowrap: true,
    cell: (row) => <span className="muted">{formatLastActive(row.lastActiveAt)}</span>,
  },
]

export interface FamilyFilter {
  search: string
  usedOnly: boolean
}

interface FamilyTableProps {
  title: string
  report: FamilyUsageReport
  filter: FamilyFilter
  onFilter: (filter: FamilyFilter) => void
}

export function FamilyTable({ title, report: { families, platform }, filter, onFilter }: FamilyTableProps) {
  const [keptKey, setSortKey] = usePersistentState('admin.familyUsage.sortKey', 'attempts')
  const [direction, setDirection] = usePersistentState('admin.familyUsage.sortDir', 'desc')
  const sortKey = isOneOf(SORT_KEYS, keptKey) ? keptKey : 'attempts'
  const ascending = direction === 'asc'
  const sorted = useMemo(() => sortFamilies(families ?? [], sortKey, ascending), [families, sortKey, ascending])
  const rows = useMemo(() => filterFamilies(sorted, filter.search, filter.usedOnly), [sorted, filter])
  // Thousands of rows would hold up every key; further ones are drawn as the table's end comes near.
  const [drawn, setDrawn] = useState({ of: rows, count: ROWS_AT_ONCE })
  const count = drawn.of === rows ? drawn.count : ROWS_AT_ONCE

  const sortBy = (key: SortKey) => {
    setDirection((key === sortKey ? !ascending : key === 'name') ? 'asc' : 'desc')
    setSortKey(key)
  }
  const columns = COLUMNS.map(({ key, hint, ...column }) => ({
    ...column,
    title: key ? (
      <button
        type="button"
        className={styles.sorter}
        title={hint}
        aria-pressed={key === sortKey}
        onClick={() => sortBy(key)}
      >
        {column.title}
        {key === sortKey && (ascending ? ' ↑' : ' ↓')}
      </button>
    ) : (
      column.title
    ),
  }))
  const counts = familyCountText(platform) + (rows.length === sorted.length ? '' : ` · 筛出 ${rows.length} 个`)

  return (
    <Card title={title}>
      <FilterBar end={<span className="small">{counts}</span>}>
        <FilterInput
          placeholder="搜索家庭名"
          value={filter.search}
          onChange={(search) => onFilter({ ...filter, search })}
        />
        <Checkbox
          checked={filter.usedOnly}
          onChange={({ target }) => onFilter({ ...filter, usedOnly: target.checked })}
        >
          仅显示有使用的家庭
        </Checkbox>
      </FilterBar>
      <Table
        className={styles.families}
        columns={columns}
        rows={rows.slice(0, count)}
        rowKey={({ tenantId }) => tenantId}
        empty={(filter.search.trim() && '当前筛选条件下') + (filter.usedOnly ? '本期没有家庭产生使用记录' : '暂无家庭')}
      />
      {count < rows.length && <div ref={whenNear(() => setDrawn({ of: rows, count: count + ROWS_AT_ONCE }))} />}
    </Card>
  )
}

const whenNear = (act: () => void) => (mark: HTMLElement | null) => {
  if (!mark) return
  const watcher = new IntersectionObserver(([{ isIntersecting }]) => isIntersecting && act(), { rootMargin: '1200px' })
  watcher.observe(mark)
  return () => watcher.disconnect()
}
