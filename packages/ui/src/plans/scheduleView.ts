import { todayKey } from '#domain/dateKeys.ts'
import type { PlanTask } from '#service/api/plansApi.ts'
import {
  breakMinutesOf,
  buildTaskSchedule,
  formatPlanClock,
  type PlanProfile,
  type PlanTier,
  planStartTime,
  planTierOfDate,
} from './subjectPlan.ts'

interface ScheduleSettings {
  tier: PlanTier
  start: string
  breakMin: number
}

export function scheduleSettingsFor(profile: PlanProfile | null | undefined, dateKey = todayKey()): ScheduleSettings {
  const tier = planTierOfDate(dateKey)
  return { tier, start: planStartTime(profile, tier), breakMin: breakMinutesOf(profile?.taskBreakMinutes) }
}

export interface TaskClock {
  start: string
  end: string
  startMin: number
  endMin: number
}

/** When each task runs: as the plan says, or else one after the other from the pupil's own start time. */
export function taskClockTimes(
  tasks: readonly Pick<PlanTask, 'durationMinutes' | 'startMinute' | 'endMinute'>[],
  profile: PlanProfile | null | undefined,
  dateKey?: string,
): TaskClock[] {
  const { start, breakMin } = scheduleSettingsFor(profile, dateKey)
  const durations = tasks.map(({ durationMinutes }) => durationMinutes)
  return buildTaskSchedule(durations, start, breakMin).map((derived, index) => {
    const { startMinute, endMinute } = tasks[index]
    const startMin = Number.isFinite(startMinute) ? startMinute! : derived.startMinute
    const endMin = Number.isFinite(endMinute) ? endMinute! : derived.endMinute
    return { start: formatPlanClock(startMin), end: formatPlanClock(endMin), startMin, endMin }
  })
}
