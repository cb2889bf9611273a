import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { readingApi } from '#service/api/readingApi.ts'
import { dayPlanKey, loadDayPlan, loadStudiedTime, studiedTimeKey } from '../dayPlan.ts'

/** A day's plan with what was studied that day, and the goals of the special trainings. */
export function useDayPlan(studentId: string, date: string) {
  // Each answer carries its day: until the next day's answers are there, those of the day before still stand.
  const day = useAsyncData(() => loadDayPlan(studentId, date), [studentId, date], dayPlanKey(studentId, date))
  const studied = useAsyncData(
    () => loadStudiedTime(studentId, date),
    [studentId, date],
    studiedTimeKey(studentId, date),
  )
  const goals = useAsyncData(() => readingApi.goalPlans(studentId), [studentId], `plans:${studentId}:goals`)
  return {
    loading: day.loading || (!day.error && day.data?.date !== date),
    error: day.error,
    plan: day.data?.plan ?? null,
    times: (studied.data?.date === date && studied.data.subjects) || [],
    goals: goals.data ?? [],
    reload: day.reload,
  }
}
