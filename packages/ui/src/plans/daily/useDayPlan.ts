import { useAsyncData } from '#kit/useAsyncData.ts'
import { behaviorApi } from '#service/api/behaviorApi.ts'
import { plansApi } from '#service/api/plansApi.ts'
import { readingApi } from '#service/api/readingApi.ts'

/** A day's plan with what was studied that day, and the goals of the special trainings. */
export function useDayPlan(studentId: string, date: string) {
  // Each answer carries its day: until the next day's answers are there, those of the day before still stand.
  const day = useAsyncData(async () => ({ date, plan: await plansApi.get(studentId, date) }), [studentId, date])
  const studied = useAsyncData(
    async () => ({ date, subjects: (await behaviorApi.subjectTime(studentId, date, date)).subjects }),
    [studentId, date],
  )
  const goals = useAsyncData(() => readingApi.goalPlans(studentId), [studentId])
  return {
    loading: day.loading || (!day.error && day.data?.date !== date),
    error: day.error,
    plan: day.data?.plan ?? null,
    times: (studied.data?.date === date && studied.data.subjects) || [],
    goals: goals.data ?? [],
    reload: day.reload,
  }
}
