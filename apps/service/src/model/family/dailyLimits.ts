import { STUDY_TIME_LIMIT } from '#domain/limits.ts'
import { onDay } from '#server/days.ts'
import { ServiceError } from '#server/errors.ts'
import { requireCredits } from './credits.ts'
import { findPupil, type Pupil } from './pupils.ts'
import { studySecondsOf } from './studyTime.ts'

export const timeLimitReached = (minutes: number) =>
  new ServiceError(403, STUDY_TIME_LIMIT, `每日学习时长已达上限（${minutes} 分钟），明天再来吧。`)

/** How many minutes a day may have. */
export const minutesAllowed = ({ dailyLimitEnabled, dailyLimitMinutes = 30 }: Pupil): number =>
  dailyLimitEnabled ? dailyLimitMinutes : Number.POSITIVE_INFINITY

/** For every new question and round: none once the day's study time has reached what a parent allows. */
export function requireTimeLeft(pupil: Pupil): void {
  const minutes = minutesAllowed(pupil)
  if (studySecondsOf(pupil._id, onDay()) >= minutes * 60) throw timeLimitReached(minutes)
}

/** For new questions whose answers a model will judge. */
export function requirePracticeAllowed(studentId: string): void {
  const pupil = findPupil(studentId)
  requireTimeLeft(pupil)
  requireCredits(pupil)
}
