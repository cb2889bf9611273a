import { behaviorApi } from '#service/api/behaviorApi.ts'
import { studentsApi } from '#service/api/studentsApi.ts'
import { useAuth } from '#service/session.tsx'
import { useAsyncData } from './useAsyncData.ts'

export const TIME_IS_UP = '每日学习时长已达上限，明天再来吧。'

/**
 * Whether a pupil's study time has reached what a parent allows a day, for trainings that the page runs by itself; others
 * hear it from the backend. It is asked anew for each `round`. Nobody is held up by a question without an answer.
 */
export function useTimeIsUp(round: unknown): boolean {
  const { isStudent } = useAuth()
  const isUp = useAsyncData(async () => {
    const [pupil] = (isStudent && (await studentsApi.me())) || []
    if (!pupil?.dailyLimitEnabled) return false
    const { days } = await behaviorApi.dailyStudy(pupil._id, 1)
    return (days.at(-1)?.seconds ?? 0) >= (pupil.dailyLimitMinutes ?? 30) * 60
  }, [isStudent, round])
  return isUp.data === true
}
