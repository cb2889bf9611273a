import { useState } from 'react'
import { addDaysToKey } from '#domain/periods.ts'
import { Card } from '#kit/controls/Card.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { Segmented } from '#kit/controls/Segmented.tsx'
import { useActiveKid } from '#kit/data/pupil.ts'
import { EmptyState, LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { usePoll } from '#kit/data/usePoll.ts'
import { useChosenDay, useToday } from '#kit/data/useToday.ts'
import { formatClock } from '#kit/format.ts'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { behaviorApi } from '#service/api/behaviorApi.ts'
import { capabilityApi } from '#service/api/capabilityApi.ts'
import { notificationsApi } from '#service/api/notificationsApi.ts'
import { AlertsCard } from './AlertsCard.tsx'
import styles from './BehaviorMonitorPage.module.css'
import { BEHAVIOR_RANGES, REFRESH_MS, rangeOf } from './behaviorRules.ts'
import { LiveCard } from './LiveCard.tsx'
import { OverviewCard } from './OverviewCard.tsx'
import { type FocusConsent, PrivacyCard, useFocusConsent } from './PrivacyCard.tsx'
import { TimelineCard } from './TimelineCard.tsx'
import { TrendCard } from './TrendCard.tsx'

const RANGE_CHOICES = BEHAVIOR_RANGES.map(({ key, label }) => ({ value: key, label }))

export function BehaviorMonitorPage() {
  const { kid, loading, error, reload } = useActiveKid()
  const today = useToday()
  const [day, setDay] = useChosenDay()
  const consent = useFocusConsent()

  if (loading && !kid) return <LoadingState />
  if (error) return <LoadErrorState message={error} onRetry={reload} />
  return (
    <div className="page">
      {kid ? (
        // The key: nothing that was loaded for one child may stand under the name of another.
        <ChildMonitor key={kid._id} studentId={kid._id} today={today} day={day} onDay={setDay} consent={consent} />
      ) : (
        <Card>
          <EmptyState title="暂无可监控的孩子" description="请先在「孩子管理」中绑定学生档案。" />
        </Card>
      )}
    </div>
  )
}

interface ChildMonitorProps {
  studentId: string
  today: string
  day: string
  onDay: (day: string) => void
  consent: FocusConsent
}

function ChildMonitor({ studentId, today, day, onDay, consent }: ChildMonitorProps) {
  const [rangeKey, setRangeKey] = usePersistentState('behavior.rangeKey', '7d')
  const [refreshedAt, setRefreshedAt] = useState(Date.now)
  const range = rangeOf(rangeKey)
  const from = addDaysToKey(today, -range.daysBack)

  const stats = useAsyncData(
    () => behaviorApi.stats(studentId, from, today, range.granularity, range.summaryScope),
    [studentId, from, today, range],
  )
  const unread = useAsyncData(() => notificationsApi.list({ status: 'unread', type: 'behavior_alert', limit: 50 }), [])
  const tree = useAsyncData(() => capabilityApi.tree(studentId, 'dimension'), [studentId])
  usePoll(() => {
    setRefreshedAt(Date.now())
    for (const data of [stats, unread, tree]) data.reload()
  }, REFRESH_MS)

  const alerts = (unread.data?.items ?? []).filter(({ type }) => type === 'behavior_alert')
  const focus = tree.data?.dimensions?.find(({ name }) => name === '专注力')

  return (
    <>
      <PageHead
        title="行为监控"
        note={`实时学习状态 · ${range.label}行为概览与专注度 · 刷新于 ${formatClock(refreshedAt)}`}
      >
        <Segmented label="统计范围" options={RANGE_CHOICES} value={range.key} onChange={setRangeKey} />
      </PageHead>
      <LiveCard studentId={studentId} alertCount={alerts.length} />
      <OverviewCard range={range} from={from} today={today} stats={stats} />
      {alerts.length > 0 && <AlertsCard alerts={alerts} />}
      <TimelineCard studentId={studentId} today={today} day={day} onDay={onDay} />
      <div className={styles.pair}>
        <TrendCard range={range} stats={stats} focus={focus} />
        <PrivacyCard consent={consent} />
      </div>
    </>
  )
}
