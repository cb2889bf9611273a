/*
 * Loads today's plan and the time studied today separately, each keyed by pupil and day, and
 * combines them for one subject on each render. The studied time is polled while a subject is
 * known, and the returned reload concerns it alone, not the plan.
 */
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { usePoll } from '#kit/data/usePoll.ts'
import { useToday } from '#kit/data/useToday.ts'
import { dayPlanKey, loadDayPlan, loadStudiedTime, studiedTimeKey } from '#plans/dayPlan.ts'
import { plannedMinutesOf, studiedSecondsOf } from '#plans/planTasks.ts'
import type { PlanTask } from '#service/api/plansApi.ts'
import type { StudyTime } from './studyTime.ts'

const REFRESH_MS = 30_000

/** Today's study time in one subject against today's plan; the subject may become known later, or never. */
export function useStudyTime(studentId: string, subject: string | null) {
  const today = useToday()
  const plan = useAsyncData(() => loadDayPlan(studentId, today), [studentId, today], dayPlanKey(studentId, today))
  const studied = useAsyncData(
    () => loadStudiedTime(studentId, today),
    [studentId, today],
    studiedTimeKey(studentId, today),
    // The answer just given has added to it.
    { askAnew: true },
  )
  usePoll(studied.refresh, subject ? REFRESH_MS : null)

  const planTasks: PlanTask[] = plan.data?.plan?.tasks ?? []
  // Until the data arrives empty lists stand in, so a known subject gives a time at once; null
  // means that there is no subject.
  const time: StudyTime | null = subject
    ? {
        subject,
        plannedMinutes: plannedMinutesOf(planTasks, subject),
        studiedSeconds: studiedSecondsOf(studied.data?.subjects ?? [], subject),
      }
    : null
  return { time, planTasks, reload: studied.reload }
}
