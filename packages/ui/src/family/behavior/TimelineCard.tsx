import { useState } from 'react'
import { daysInMonth, monthKeyOf } from '#domain/dateKeys.ts'
import { Card } from '#kit/controls/Card.tsx'
import { inPlainWords } from '#kit/data/errorText.ts'
import { RetryNotice } from '#kit/data/RetryNotice.tsx'
import { EmptyState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { type AsyncData, useAsyncData } from '#kit/data/useAsyncData.ts'
import { usePoll } from '#kit/data/usePoll.ts'
import { DayPicker, previousDayKey } from '#kit/widgets/DayPicker.tsx'
import { type BehaviourSegment, behaviorApi } from '#service/api/behaviorApi.ts'
import styles from './BehaviorMonitorPage.module.css'
import { BehaviorTimeline } from './BehaviorTimeline.tsx'
import { REFRESH_MS } from './behaviorRules.ts'

interface TimelineCardProps {
  studentId: string
  today: string
  day: string
  onDay: (day: string) => void
}

export function TimelineCard({ studentId, today, day, onDay }: TimelineCardProps) {
  const [month, setMonth] = useState(monthKeyOf(day))
  const timeline = useAsyncData(() => behaviorApi.timeline(studentId, day), [studentId, day])
  const activeDays = useAsyncData(
    () => behaviorApi.activeDays(studentId, `${month}-01`, `${month}-${daysInMonth(month)}`),
    [studentId, month],
  )
  usePoll(timeline.reload, REFRESH_MS)
  usePoll(activeDays.reload, REFRESH_MS)

  const choose = (chosen: string) => {
    onDay(chosen)
    if (chosen !== day) setMonth(monthKeyOf(chosen))
  }

  return (
    <Card
      title={day === today ? '时间轴（今日）' : day === previousDayKey(today) ? '时间轴（昨日）' : `时间轴（${day}）`}
      note="活跃段 / 中断段 / 失焦段"
      actions={
        <DayPicker
          value={day}
          onChange={choose}
          month={month}
          onMonth={setMonth}
          activeDays={new Map((activeDays.data ?? []).map(({ date, count }) => [date, count]))}
          loading={activeDays.loading}
          dotLabel="有圆点的日期有学习行为"
        />
      }
    >
      <div className={styles.chart}>
        <DayBody timeline={timeline} day={day} isToday={day === today} />
      </div>
    </Card>
  )
}

function DayBody({
  timeline,
  day,
  isToday,
}: {
  timeline: AsyncData<BehaviourSegment[] | null>
  day: string
  isToday: boolean
}) {
  if (timeline.loading) return <LoadingState />
  if (timeline.error) {
    return (
      <RetryNotice tone="bad" onRetry={timeline.reload}>
        加载失败：{inPlainWords(timeline.error)}
      </RetryNotice>
    )
  }
  if (timeline.data?.length) return <BehaviorTimeline segments={timeline.data} />
  return isToday ? (
    <EmptyState
      title="今日暂无行为记录"
      description="产生学习行为（打开题目、作答、切换窗口）后，这里会画出当天的时间轴。"
    />
  ) : (
    <EmptyState
      title={`${day} 暂无行为记录`}
      description="这一天没有采集到学习行为，可换个日期（有圆点的日期有记录）或切回今日。"
    />
  )
}
