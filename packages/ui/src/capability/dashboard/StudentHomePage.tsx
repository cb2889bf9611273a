/*
 * Loads the pupil's day from seven sources and lays it out as one page. The plan alone decides
 * whether the page appears; the other loads may be slow or fail, and their sections then receive
 * null or an empty list. Plan and study times together give the undone tasks, which feed the plan
 * tile, the suggested next step and the task list. The date from useToday is a dependency of the
 * loads that ask for a particular day, so these run again when it changes.
 */
import { ButtonLink } from '#kit/controls/Button.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { RetryNotice } from '#kit/data/RetryNotice.tsx'
import { EmptyState, LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { type AsyncData, useAsyncData } from '#kit/data/useAsyncData.ts'
import { useToday } from '#kit/data/useToday.ts'
import { behaviorApi } from '#service/api/behaviorApi.ts'
import { examPapersApi } from '#service/api/examPapersApi.ts'
import { plansApi } from '#service/api/plansApi.ts'
import { textbookSyncApi } from '#service/api/textbookSyncApi.ts'
import { tutorSessionsApi } from '#service/api/tutorSessionsApi.ts'
import { useAuth } from '#service/session.tsx'
import { loadEffectOrNull, StudyTrendSection } from '../LoadReveal.tsx'
import { ErrorTimelineCard } from '../timeline/ErrorTimelineCard.tsx'
import { AbilityGrowthPanel } from './AbilityGrowthPanel.tsx'
import { formatDateLine, greetingAt } from './figures.ts'
import { MaterialAlerts, StageCard, TodayListCard } from './NextStepCards.tsx'
import { nextStageOf, textbookPercentOf, undoneTasksOf } from './nextSteps.ts'
import { StudyStatBoard, TodayStudyStrip } from './TodayFigures.tsx'

/** How the pupil's day is going, and what to do next. */
export function StudentHomePage() {
  const { studentId } = useAuth()
  // The key makes React build a new Dashboard when the pupil changes, so no component state of one
  // pupil is carried over to another.
  if (studentId) return <Dashboard key={studentId} studentId={studentId} />
  return (
    <EmptyState
      title="尚未关联学生档案"
      description="请先在「设置」中创建学生档案，或由家长端邀请绑定。"
      action={
        <ButtonLink tone="primary" to="/settings">
          去创建
        </ButtonLink>
      }
    />
  )
}

/** A figure that is being asked for again, or could not be, is not shown as today's. */
const freshOf = <T,>({ loading, error, data }: AsyncData<T>): T | null => (loading || error ? null : (data ?? null))

function Dashboard({ studentId }: { studentId: string }) {
  const { studentProfile: profile } = useAuth()
  const today = useToday()
  const plan = useAsyncData(() => plansApi.get(studentId, today), [studentId, today])
  const sessions = useAsyncData(() => tutorSessionsApi.active(studentId), [studentId])
  const subjectTime = useAsyncData(() => behaviorApi.subjectTime(studentId, today, today), [studentId, today])
  const week = useAsyncData(() => behaviorApi.dailyStudy(studentId, 7), [studentId])
  const papers = useAsyncData(() => examPapersApi.list(studentId, 60), [studentId])
  const sync = useAsyncData(() => textbookSyncApi.view(studentId), [studentId])
  const summary = useAsyncData(() => behaviorApi.dailySummary(studentId, today), [studentId, today])

  // These returns must stay below the hooks, because React requires the same hooks in the same
  // order on each render.
  if (plan.loading) return <LoadingState />
  if (plan.error) return <LoadErrorState message={plan.error} onRetry={plan.reload} />

  const tasks = plan.data?.tasks ?? []
  const studied = freshOf(subjectTime)
  // A subject that is told twice counts once, as told last.
  const times = [...new Map(studied?.subjects?.map((time) => [time.subject, time])).values()]
  // Unread study times arrive as an empty list, so no time is credited to any task. The tile below
  // reckons the done tasks as total minus undone, which holds only while undone is a part of
  // tasks.
  const undone = undoneTasksOf(tasks, times, profile, today)
  const [daily, textbook, paperList] = [freshOf(summary), freshOf(sync), freshOf(papers) ?? []]
  // Taken without freshOf, since the state of this load is passed on separately: the strip gets
  // the failure, the trend section both loading and error.
  const days = week.data?.days ?? null
  // Papers and sessions that could not be read count as none, so the suggestion moves on to the
  // next source instead of waiting.
  const stage = nextStageOf({ papers: paperList, sessions: freshOf(sessions) ?? [], undone, textbook, today })
  // Also decides whether the trend section is rendered at all.
  const animated = loadEffectOrNull(profile?.loadEffect) !== null
  // The first failed load in this order lends the notice its retry. Papers are not among them
  // because MaterialAlerts has a retry button of its own.
  const unread = [subjectTime, week, sync, summary].find(({ error }) => error)

  return (
    <div className="page">
      <PageHead title={greetingAt(new Date().getHours()) + (profile?.name ? `，${profile.name}` : '')}>
        <span className="muted">{formatDateLine(today)}</span>
      </PageHead>
      {unread && (
        <RetryNotice tone="warn" onRetry={unread.reload}>
          有些数据暂时没读到
        </RetryNotice>
      )}
      <TodayStudyStrip
        seconds={studied && times.reduce((sum, time) => sum + time.activeStudySeconds, 0)}
        goalMinutes={tasks.reduce((sum, task) => sum + (task.durationMinutes || 0), 0)}
        days={days}
        daysFailed={week.error !== null}
        animated={animated}
      />
      <StudyStatBoard
        daily={daily}
        plan={{ done: tasks.length - undone.length, total: tasks.length }}
        textbook={textbook && { percent: textbookPercentOf(textbook) }}
        animated={animated}
      />
      <ErrorTimelineCard studentId={studentId} defaultOpen />
      <AbilityGrowthPanel daily={daily} animated={animated} />
      {animated && <StudyTrendSection days={days} loading={week.loading} error={week.error} />}
      {stage && <StageCard stage={stage} />}
      <MaterialAlerts papers={paperList} failed={papers.error !== null} onRetry={papers.reload} />
      <TodayListCard plan={plan.data} undone={undone} />
    </div>
  )
}
