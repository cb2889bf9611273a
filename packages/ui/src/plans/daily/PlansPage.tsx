import { Lock, RotateCcw } from 'lucide'
import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { ChipButton } from '#kit/controls/Chip.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { EmptyState, LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { useChosenDay, useToday } from '#kit/data/useToday.ts'
import { type PlanTask, plansApi } from '#service/api/plansApi.ts'
import { useAuth } from '#service/session.tsx'
import { scheduleSettingsFor, taskClockTimes } from '../scheduleView.ts'
import { planTierOfDate, subjectMinutesForTier } from '../subjectPlan.ts'
import { DayStepper, slashedDate } from './DayStepper.tsx'
import { dayRows, minutesText } from './dayRows.ts'
import { PlanCard } from './PlanCard.tsx'
import { RegenerateDialog } from './RegenerateDialog.tsx'
import { ResultsDialog } from './ResultsDialog.tsx'
import { TrainingGoalPlanCard } from './TrainingGoalPlanCard.tsx'
import { useDayPlan } from './useDayPlan.ts'
import { WhyTodayDialog } from './WhyTodayDialog.tsx'

export function PlansPage() {
  const { studentId } = useAuth()
  return studentId ? <DayPlanPage studentId={studentId} /> : <LoadErrorState message="请先关联学生档案" />
}

function DayPlanPage({ studentId }: { studentId: string }) {
  const { studentProfile } = useAuth()
  const today = useToday()
  const [date, setDate] = useChosenDay()
  /** Its plan tells what was studied, and stays. */
  const isOver = date < today
  const [asking, setAsking] = useState(false)
  const [whyTask, setWhyTask] = useState<PlanTask | null>(null)
  const [resultsSubject, setResultsSubject] = useState<string | null>(null)
  const { day, loading, times, goals } = useDayPlan(studentId, date)
  const action = useAction(date)
  const busy = action.busy()

  const regenerate = () =>
    action.run(() => plansApi.regenerate(studentId, date), {
      done: '计划已重新生成(保留手动锁定任务)',
      failed: '重排失败: ',
      onDone: day.reload,
      // The new plan may stand all the same.
      onLost: day.refresh,
      onSettled: () => setAsking(false),
    })

  const plan = day.current?.plan
  const tasks = plan?.tasks ?? []
  const lockedCount = tasks.filter(({ userLocked }) => userLocked).length
  const { start, breakMin } = scheduleSettingsFor(studentProfile, date)
  const minutes = subjectMinutesForTier(studentProfile, planTierOfDate(date))
  const clock = new Date()
  const rows = dayRows(tasks, taskClockTimes(tasks, studentProfile, date), times, {
    now: clock.getHours() * 60 + clock.getMinutes(),
    isToday: date === today,
  })
  const totalMinutes = tasks.reduce((sum, { durationMinutes }) => sum + (durationMinutes || 0), 0)

  return (
    <div className="page">
      <PageHead
        title="学习计划"
        note={
          tasks.length > 0
            ? `今天 ${tasks.length} 项任务 · 共 ${minutesText(totalMinutes)}`
            : '按教材进度与掌握情况自动生成的当日安排'
        }
      >
        <Button
          icon={RotateCcw}
          title="按最新教材进度与掌握情况重排今天的计划"
          busy={busy}
          disabled={!plan || isOver}
          onClick={() => setAsking(true)}
        >
          {busy ? '重排中...' : '自动调整'}
        </Button>
      </PageHead>

      <div className="row spread">
        <ViewSwitch />
        <DayStepper date={date} onChange={setDate} />
      </div>

      {loading ? (
        <LoadingState />
      ) : day.error ? (
        <LoadErrorState message={day.error} onRetry={day.reload} />
      ) : (
        <>
          {goals.map(({ period, plan: goal }) => (
            <TrainingGoalPlanCard key={period} plan={goal} />
          ))}
          <ActionNotice of={action} />

          {plan ? (
            <>
              <PlanCard
                plan={plan}
                rows={rows}
                lockedCount={lockedCount}
                hasSubjects={Object.values(minutes).some((each) => each > 0)}
                onWhy={setWhyTask}
                onResults={setResultsSubject}
              />
              {tasks.length > 0 && (
                <p className="small">
                  任务自 {start} 起排、任务间休息 {breakMin} 分钟;计划基于教材进度与掌握情况生成
                  {!isOver && ',可随时「自动调整」重排'}
                </p>
              )}
            </>
          ) : (
            <EmptyState
              title={`${slashedDate(date)} 暂无学习计划`}
              description={
                isOver
                  ? '这一天已经过去,不再安排计划。'
                  : '系统通常会在登录后按教材进度与掌握情况自动生成当天计划;也可以现在手动生成一份。'
              }
              action={
                !isOver && (
                  <Button tone="primary" disabled={busy} onClick={() => setAsking(true)}>
                    生成计划
                  </Button>
                )
              }
            />
          )}
        </>
      )}

      <RegenerateDialog
        open={asking}
        busy={busy}
        revision={plan?.revision ?? null}
        lockedCount={lockedCount}
        onConfirm={regenerate}
        onCancel={() => setAsking(false)}
      />
      {resultsSubject !== null && (
        <ResultsDialog
          studentId={studentId}
          date={date}
          subject={resultsSubject}
          onClose={() => setResultsSubject(null)}
        />
      )}
      <WhyTodayDialog task={whyTask} studentId={studentId} onClose={() => setWhyTask(null)} />
    </div>
  )
}

function ViewSwitch() {
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset would bring a frame and a legend
    <div className="row" role="group" aria-label="视图切换">
      <ChipButton on>日视图</ChipButton>
      <ChipButton on={false} disabled title="周汇总视图尚未开放">
        <Icon of={Lock} size={12} />
        周视图
      </ChipButton>
      <ChipButton on={false} disabled title="月汇总视图尚未开放">
        <Icon of={Lock} size={12} />
        月视图
      </ChipButton>
      <span className="small">周/月视图开发中</span>
    </div>
  )
}
