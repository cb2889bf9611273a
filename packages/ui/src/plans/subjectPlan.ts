import { twoDigits } from '#domain/numbers.ts'
import { isNumber } from '#domain/values.ts'
import type { StudentProfile } from '#service/api/studentsApi.ts'

/** Which of its two settings a day follows: weekends have their own, public holidays don't count. */
export type PlanTier = 'weekday' | 'holiday'

export const PLAN_TIERS = ['weekday', 'holiday'] as const satisfies PlanTier[]
export const PLAN_TIER_LABELS: Readonly<Record<PlanTier, string>> = { weekday: '工作日', holiday: '节假日' }

// Whole minutes.
export const MAX_SUBJECT_MINUTES = 120
export const SUBJECT_MINUTES_STEP = 5
export const TOTAL_MINUTES_STEP = 15
export const DEFAULT_WEEKDAY_SUBJECT_MINUTES = 30
export const DEFAULT_HOLIDAY_SUBJECT_MINUTES = 60
export const DEFAULT_BREAK_MINUTES = 10
export const MAX_BREAK_MINUTES = 60

const DEFAULT_START = '09:00'
const DAY_MINUTES = 1440

/** The part of a pupil's profile that the plan is reckoned from. */
export type PlanProfile = Partial<
  Pick<
    StudentProfile,
    | 'subjects'
    | 'weekdayMinutes'
    | 'holidayMinutes'
    | 'weekdayStartTime'
    | 'holidayStartTime'
    | 'dailyStartTime'
    | 'taskBreakMinutes'
  >
>

type Optional<T> = T | null | undefined
type Minutes = Record<string, number>

const clamp = (value: number, most: number) => Math.min(most, Math.max(0, Math.round(value)))
const toNumber = (value: unknown): number => (Number.isFinite(Number(value)) ? Number(value) : 0)

export function planTierOfDate(dateKey?: unknown): PlanTier {
  const [day] = /^\d{4}-\d{2}-\d{2}/.exec(String(dateKey ?? '')) ?? []
  const date = new Date(`${day}T00:00:00Z`)
  // Some engines read 30 February as a day of March.
  if (!day || Number.isNaN(date.getTime()) || date.toISOString().slice(0, 10) !== day) return 'weekday'
  return date.getUTCDay() % 6 === 0 ? 'holiday' : 'weekday'
}

export const clampSubjectMinutes = (value: unknown): number => clamp(toNumber(value), MAX_SUBJECT_MINUTES)

export const breakMinutesOf = (value: unknown): number =>
  isNumber(value) ? clamp(value, MAX_BREAK_MINUTES) : DEFAULT_BREAK_MINUTES

export function tierBaseTotal(profile: Optional<PlanProfile>, tier: PlanTier): number {
  const total = profile?.[`${tier}Minutes`]
  if (isNumber(total)) return Math.max(0, Math.round(total))
  return tier === 'holiday' ? DEFAULT_HOLIDAY_SUBJECT_MINUTES : DEFAULT_WEEKDAY_SUBJECT_MINUTES
}

export function subjectMinutesForTier(profile: Optional<PlanProfile>, tier: PlanTier): Minutes {
  const key = `${tier}Minutes` as const
  const enabled = (profile?.subjects ?? []).filter((entry) => entry.enabled !== false)
  if (enabled.some((entry) => isNumber(entry[key]))) {
    return Object.fromEntries(enabled.map((entry) => [entry.subject, clampSubjectMinutes(entry[key])]))
  }
  // Profiles from before minutes were kept for each subject hold a total and weights.
  return allocateSubjectMinutes(
    tierBaseTotal(profile, tier),
    enabled.map(({ subject }) => subject),
    Object.fromEntries(enabled.map(({ subject, weight }) => [subject, weight])),
  )
}

/** Shares a total out by weight in whole minutes; what the capped subjects can't take is dropped. */
export function allocateSubjectMinutes(
  total: number,
  subjects: readonly string[],
  weights: Readonly<Record<string, unknown>> = {},
  cap = Number.POSITIVE_INFINITY,
): Minutes {
  const most = Math.max(0, Math.floor(cap))
  const weightOf = (subject: string) => Math.max(0, toNumber(weights[subject]))
  let amount = Math.max(0, Math.round(toNumber(total)))
  let open = [...subjects]

  /** Whole minutes and what is left of the division, exact for whole weights. */
  const sharesOfOpen = () => {
    const sum = open.reduce((all, subject) => all + weightOf(subject), 0)
    const divisor = sum || open.length
    return open.map((subject) => {
      const product = amount * (sum ? weightOf(subject) : 1)
      return { subject, whole: Math.floor(product / divisor), rest: product % divisor }
    })
  }
  const isOver = ({ whole, rest }: { whole: number; rest: number }) => whole > most || (whole === most && rest > 0)

  let shares = sharesOfOpen()
  for (let over = shares.filter(isOver); over.length > 0; over = shares.filter(isOver)) {
    const capped = new Set(over.map(({ subject }) => subject))
    open = open.filter((subject) => !capped.has(subject))
    amount = Math.max(0, amount - most * over.length)
    shares = sharesOfOpen()
  }

  const left = amount - shares.reduce((all, { whole }) => all + whole, 0)
  const luckyOnes = new Set([...shares].sort((a, b) => b.rest - a.rest).slice(0, left))
  const given = new Map(shares.map((share) => [share.subject, share.whole + (luckyOnes.has(share) ? 1 : 0)]))
  return Object.fromEntries(subjects.map((subject) => [subject, given.get(subject) ?? most]))
}

export const sumOfMinutes = (minutes: Minutes, subjects: readonly string[] = Object.keys(minutes)): number =>
  subjects.reduce((sum, subject) => sum + Math.max(0, minutes[subject] ?? 0), 0)

export function planTotalMinutes(profile: Optional<PlanProfile>, tier: PlanTier): number {
  return profile?.subjects?.length ? sumOfMinutes(subjectMinutesForTier(profile, tier)) : tierBaseTotal(profile, tier)
}

export const isValidClockTime = (value: unknown): value is string =>
  typeof value === 'string' && /^([01]\d|2[0-3]):[0-5]\d$/.test(value.trim())

export function planStartTime(profile: Optional<PlanProfile>, tier: PlanTier): string {
  const start = [profile?.[`${tier}StartTime`], profile?.dailyStartTime].find(isValidClockTime)
  return start?.trim() ?? DEFAULT_START
}

export const planStartTimes = (profile: Optional<PlanProfile>): Record<PlanTier, string> => ({
  weekday: planStartTime(profile, 'weekday'),
  holiday: planStartTime(profile, 'holiday'),
})

export function formatMinuteOfDay(minutes: number): string {
  const whole = Math.max(0, Math.round(minutes))
  return `${twoDigits(Math.floor((whole % DAY_MINUTES) / 60))}:${twoDigits(whole % 60)}`
}

export const formatPlanClock = (minutes: number): string =>
  (Math.round(minutes) >= DAY_MINUTES ? '次日 ' : '') + formatMinuteOfDay(minutes)

interface ScheduledTask {
  startMinute: number
  endMinute: number
  start: string
  end: string
}

export function buildTaskSchedule(
  durations: readonly unknown[],
  start: unknown,
  breakMinutes?: unknown,
): ScheduledTask[] {
  const [hours = 0, minutes = 0] = isValidClockTime(start) ? start.trim().split(':').map(Number) : []
  const pause = breakMinutesOf(breakMinutes)
  let cursor = hours * 60 + minutes
  return durations.map((duration) => {
    const startMinute = cursor
    const endMinute = startMinute + (isNumber(duration) ? Math.max(0, Math.round(duration)) : 0)
    cursor = endMinute + pause
    return { startMinute, endMinute, start: formatPlanClock(startMinute), end: formatPlanClock(endMinute) }
  })
}
