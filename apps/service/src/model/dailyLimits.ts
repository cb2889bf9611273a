import { ServiceError } from '#server/errors.ts'
import { creditLinesOf } from './credits.ts'
import { onDay } from './days.ts'
import { findPupil, type Pupil } from './pupils.ts'
import { studySecondsOf } from './studyTime.ts'
import { sumOf } from './sums.ts'

export const timeLimitReached = (minutes: number) =>
  new ServiceError(403, 'STUDY_TIME_LIMIT', `每日学习时长已达上限（${minutes} 分钟），明天再来吧。`)

export const spendLimitReached = (credits: number) =>
  new ServiceError(403, 'STUDY_SPEND_LIMIT', `今日学习消费已达上限（${credits} 积分），明天再来吧。`)

/** How many minutes a day may have. */
export const minutesAllowed = ({ dailyLimitEnabled, dailyLimitMinutes = 30 }: Pupil): number =>
  dailyLimitEnabled ? dailyLimitMinutes : Number.POSITIVE_INFINITY

/** No new question once the day's study time or spending has reached what the parent allows. */
export function requirePracticeAllowed(studentId: string): void {
  const pupil = findPupil(studentId)
  const { dailySpendLimitCredits: credits = 100 } = pupil
  const minutes = minutesAllowed(pupil)
  if (studySecondsOf(studentId, onDay()) >= minutes * 60) throw timeLimitReached(minutes)
  if (!pupil.dailySpendLimitEnabled) return
  const spent = sumOf(creditLinesOf(pupil.tenantId, onDay()), (line) =>
    line.studentId === studentId && line.type === 'consume' ? -line.amount : 0,
  )
  if (spent >= credits) throw spendLimitReached(credits)
}
