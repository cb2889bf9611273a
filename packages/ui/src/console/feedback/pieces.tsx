import { Fragment, type ReactNode } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { type Choice, Segmented } from '#kit/controls/Segmented.tsx'
import { EmptyState } from '#kit/data/StateBoxes.tsx'
import { isOlderThanWeek, WeekFold } from '#kit/widgets/WeekFold.tsx'
import { SkeletonBox } from '../shared/ConsoleFrame.tsx'
import { formatMinuteTime } from '../shared/times.ts'
import type { Inbox } from './useInbox.ts'

export const STATUS_FILTERS: Choice<string>[] = [
  { value: '', label: '全部' },
  { value: 'open', label: '待处理' },
  { value: 'handled', label: '已处理' },
]

export const countOpen = (records: { status: string }[]): number =>
  records.filter(({ status }) => status === 'open').length

interface StatusFilterProps {
  inbox: Inbox
  options: Choice<string>[]
  value: string
  onChange: (status: string) => void
}

export function StatusFilter({ inbox, options, value, onChange }: StatusFilterProps) {
  const choose = (status: string) => {
    inbox.action.tell(null)
    onChange(status)
  }
  return (
    <div className="row spread">
      <Segmented label="处理状态" options={options} value={value} onChange={choose} />
      <Button small onClick={inbox.refresh}>
        刷新
      </Button>
    </div>
  )
}

interface RecordListProps<Entry> {
  inbox: Inbox<Entry>
  empty: string
  children: (record: Entry) => ReactNode
}

/** The last week's records, and the older ones folded away. */
export function RecordList<Entry extends { _id: string; createdAt: string }>(props: RecordListProps<Entry>) {
  const { inbox, empty, children } = props
  if (inbox.loading) return <SkeletonBox />
  // A list that never arrived is not an empty one.
  if (!inbox.loaded) return null
  if (inbox.records.length === 0) {
    return (
      <Card>
        <EmptyState title={empty} />
      </Card>
    )
  }
  const older = inbox.records.filter(({ createdAt }) => isOlderThanWeek(createdAt))
  const cardsOf = (records: Entry[]) =>
    records.map((record) => <Fragment key={record._id}>{children(record)}</Fragment>)
  return (
    <>
      {cardsOf(inbox.records.filter((record) => !older.includes(record)))}
      <WeekFold count={older.length}>{cardsOf(older)}</WeekFold>
    </>
  )
}

export function StatusChip({ status, handledAt }: { status: string; handledAt?: string }) {
  if (status === 'open') return <Chip tone="warn">待处理</Chip>
  return <Chip tone="ok">{handledAt ? `已处理 ${formatMinuteTime(handledAt)}` : '已处理'}</Chip>
}

export function MarkHandledButton({ inbox, id }: { inbox: Inbox; id: string }) {
  const busy = inbox.action.busy(id)
  return (
    <Button small disabled={busy} onClick={firstClick(() => inbox.markHandled(id))}>
      {busy ? '处理中...' : '标记已处理 ✓'}
    </Button>
  )
}
