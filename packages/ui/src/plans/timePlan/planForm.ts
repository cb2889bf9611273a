import type { StudentProfile } from '#service/api/studentsApi.ts'
import {
  allocateSubjectMinutes,
  breakMinutesOf,
  DEFAULT_HOLIDAY_SUBJECT_MINUTES,
  DEFAULT_WEEKDAY_SUBJECT_MINUTES,
  MAX_SUBJECT_MINUTES,
  PLAN_TIERS,
  type PlanTier,
  planStartTimes,
  SUBJECT_MINUTES_STEP,
  subjectMinutesForTier,
  sumOfMinutes,
} from '../subjectPlan.ts'

type Minutes = Record<string, number>

/** The time plan as it is being edited. */
export interface PlanForm {
  /** All subjects in the profile's order. */
  enabled: Record<string, boolean>
  minutes: Record<PlanTier, Minutes>
  starts: Record<PlanTier, string>
  breakMinutes: number
}

const FIRST_MINUTES: Record<PlanTier, number> = {
  weekday: DEFAULT_WEEKDAY_SUBJECT_MINUTES,
  holiday: DEFAULT_HOLIDAY_SUBJECT_MINUTES,
}

export const otherTier = (tier: PlanTier): PlanTier => (tier === 'weekday' ? 'holiday' : 'weekday')

export const planFormOf = (profile: StudentProfile): PlanForm => ({
  enabled: Object.fromEntries((profile.subjects ?? []).map(({ subject, enabled }) => [subject, enabled !== false])),
  minutes: {
    weekday: subjectMinutesForTier(profile, 'weekday'),
    holiday: subjectMinutesForTier(profile, 'holiday'),
  },
  starts: planStartTimes(profile),
  breakMinutes: breakMinutesOf(profile.taskBreakMinutes),
})

export const subjectsOf = ({ enabled }: PlanForm, wanted = true): string[] =>
  Object.keys(enabled).filter((subject) => enabled[subject] === wanted)

export const totalOf = (form: PlanForm, tier: PlanTier): number => sumOfMinutes(form.minutes[tier], subjectsOf(form))
export const largestTotalOf = (form: PlanForm): number => subjectsOf(form).length * MAX_SUBJECT_MINUTES

export const withMinutes = (form: PlanForm, tier: PlanTier, minutes: Minutes): PlanForm => ({
  ...form,
  minutes: { ...form.minutes, [tier]: { ...form.minutes[tier], ...minutes } },
})

/** All subjects grow or shrink by the same ratio, that of `weights`. */
export function withTotal(form: PlanForm, tier: PlanTier, total: number, weights: Minutes): PlanForm {
  const most = largestTotalOf(form)
  const shares = allocateSubjectMinutes(Math.min(total, most), subjectsOf(form), weights, MAX_SUBJECT_MINUTES)
  return withMinutes(form, tier, shares)
}

/** A suggestion is made for the stored plan: its subjects share, in its ratio, the time that they have in the form. */
export function withSuggestion(form: PlanForm, tier: PlanTier, suggested: Minutes): PlanForm {
  const known = subjectsOf(form).filter((subject) => subject in suggested)
  const total = sumOfMinutes(form.minutes[tier], known)
  return withMinutes(form, tier, allocateSubjectMinutes(total, known, suggested, MAX_SUBJECT_MINUTES))
}

/** A subject that joins gets as much time as the others have on average. */
export function withSubject(form: PlanForm, subject: string, enabled: boolean): PlanForm {
  const others = subjectsOf(form).filter((name) => name !== subject)
  const firstMinutes = (tier: PlanTier) =>
    others.length === 0
      ? FIRST_MINUTES[tier]
      : Math.max(SUBJECT_MINUTES_STEP, Math.round(sumOfMinutes(form.minutes[tier], others) / others.length))
  return PLAN_TIERS.reduce((next, tier) => withMinutes(next, tier, { [subject]: enabled ? firstMinutes(tier) : 0 }), {
    ...form,
    enabled: { ...form.enabled, [subject]: enabled },
  })
}

export const withTierCopied = (form: PlanForm, from: PlanTier): PlanForm => ({
  ...form,
  minutes: { ...form.minutes, [otherTier(from)]: { ...form.minutes[from] } },
  starts: { ...form.starts, [otherTier(from)]: form.starts[from] },
})

/** What is written to the profile; both tiers always go together. */
export const profileFieldsOf = (form: PlanForm, profile: StudentProfile): Partial<StudentProfile> => ({
  subjects: (profile.subjects ?? []).map(({ subject, weight = 0 }) => ({
    subject,
    enabled: form.enabled[subject],
    weight,
    weekdayMinutes: form.minutes.weekday[subject] ?? 0,
    holidayMinutes: form.minutes.holiday[subject] ?? 0,
  })),
  weekdayStartTime: form.starts.weekday,
  holidayStartTime: form.starts.holiday,
  taskBreakMinutes: form.breakMinutes,
})
