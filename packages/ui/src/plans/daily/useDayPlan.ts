import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useTogether } from '#kit/data/useTogether.ts'
import { readingApi } from '#service/api/readingApi.ts'
import { dayPlanKey, loadDayPlan, loadStudiedTime, studiedTimeKey } from '../dayPlan.ts'

/** What is known shows at once, but done marks must be fresh. */
const ANEW = { askAnew: true }

/** A day's plan with what was studied that day, and the goals of the special trainings. */
export function useDayPlan(id: string, date: string) {
  const day = useAsyncData(() => loadDayPlan(id, date), [id, date], dayPlanKey(id, date), ANEW)
  const studied = useAsyncData(() => loadStudiedTime(id, date), [id, date], studiedTimeKey(id, date), ANEW)
  const goals = useAsyncData(() => readingApi.goalPlans(id), [id], `plans:${id}:goals`, ANEW)
  // They stand above the plan: were they late, its buttons would move away from under the pointer.
  const hasGoals = useTogether(goals.initialLoading)
  return {
    day,
    loading: day.loading || !hasGoals,
    times: studied.current?.subjects ?? [],
    goals: goals.current ?? [],
  }
}
