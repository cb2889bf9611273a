import { CheckCheck } from 'lucide'
import { Unread } from '#family/Awaited.tsx'
import { Button } from '#kit/controls/Button.tsx'
import { ChipButton } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Icon } from '#kit/controls/Icon.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { EmptyState, LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { useTogether } from '#kit/data/useTogether.ts'
import { usePersistentState, useResetInvalidChoice } from '#kit/forms/persistentState.ts'
import type { NotificationSummary } from '#service/api/notificationsApi.ts'
import { MessageCard } from './MessageCard.tsx'
import styles from './MessagesPage.module.css'
import { DAY_BUCKETS, notificationDayBucket } from './messageTime.ts'
import { MESSAGE_LOOKS } from './messageTypes.ts'
import { useMessages } from './useMessages.ts'

const FILTERS = ['all', 'unread', ...Object.keys(MESSAGE_LOOKS)]

export function MessagesPage() {
  const [filter, setFilter] = usePersistentState('messages.filter', 'all')
  useResetInvalidChoice(filter, setFilter, FILTERS, 'all')
  const { list, messages, summary, ...inbox } = useMessages(filter)
  const counts = summary.current
  const { total = 0, unread = 0 } = counts ?? {}
  const isShown = useTogether(list.initialLoading || summary.initialLoading)

  if (list.initialLoading || !isShown) return <LoadingState />
  if (list.error) return <LoadErrorState message={list.error} onRetry={list.reload} />

  const groups = DAY_BUCKETS.map((name) => ({
    name,
    ofDay: messages.filter(({ createdAt }) => notificationDayBucket(createdAt) === name),
  })).filter(({ ofDay }) => ofDay.length > 0)

  return (
    <div className="page">
      <PageHead
        title="消息中心"
        note={counts && `共 ${total} 条${unread > 0 ? ` · ${unread} 条未读` : ' · 已全部读完'}`}
      >
        <Button icon={CheckCheck} busy={inbox.isMarkingAll} disabled={counts?.unread === 0} onClick={inbox.markAll}>
          {inbox.isMarkingAll ? '处理中...' : '全部已读'}
        </Button>
      </PageHead>
      {!counts && summary.error && <Unread what="消息条数" onRetry={summary.reload} />}
      {unread > 0 && filter !== 'unread' && (
        <button type="button" className={styles.unreadBar} onClick={() => setFilter('unread')}>
          <span>{unread} 条未读消息 · 建议从最近一条开始看</span>
          <b>只看未读</b>
        </button>
      )}
      <FilterChips filter={filter} counts={counts} onChange={setFilter} />

      {groups.map(({ name, ofDay }) => (
        <section key={name} className={styles.group} aria-label={name}>
          <header>
            <h2>{name}</h2>
            <hr />
            <span className="small">{ofDay.length} 条</span>
          </header>
          {ofDay.map((message) => (
            <MessageCard key={message._id} message={message} onOpen={inbox.open} onClaimed={inbox.recordClaim} />
          ))}
        </section>
      ))}
      {messages.length === 0 && list.loading && <LoadingState />}
      {messages.length === 0 && !list.loading && (
        <EmptyState
          title={filter === 'unread' ? '没有未读消息' : '暂无消息'}
          description="计划生成、报告完成、薄弱点提醒会出现在这里。"
        />
      )}
      {list.data?.hasMore && (
        <Button className={styles.more} busy={inbox.isLoadingMore} onClick={inbox.loadMore}>
          {inbox.isLoadingMore ? '加载中…' : `加载更多(已显示 ${messages.length} 条)`}
        </Button>
      )}
    </div>
  )
}

interface FilterChipsProps {
  filter: string
  counts: NotificationSummary | null
  onChange: (filter: string) => void
}

function FilterChips({ filter, counts, onChange }: FilterChipsProps) {
  const chips = [
    { value: 'all', label: '全部', icon: null, count: counts?.total },
    { value: 'unread', label: '未读', icon: null, count: counts?.unread },
    ...Object.entries(MESSAGE_LOOKS).map(([value, look]) => ({ value, ...look, count: counts?.byType?.[value] })),
  ]
  return (
    <fieldset className={classes('row', styles.filters)} aria-label="消息筛选">
      {chips.map(({ value, label, icon, count = 0 }) => (
        <ChipButton
          key={value}
          on={value === filter}
          className={icon && count === 0 && counts ? styles.dimmed : undefined}
          onClick={() => onChange(value)}
        >
          {icon && <Icon of={icon} size={14} />}
          {label} {counts && count}
        </ChipButton>
      ))}
    </fieldset>
  )
}
