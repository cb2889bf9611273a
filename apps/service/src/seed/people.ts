/*
 * Holds the people of the seeded world: the accounts they log in with and the profiles of the
 * pupils. An account's `studentId` leads to the profile with that `_id`, and the two must name the
 * same `tenantId`. Profiles are put together from shared constants when the module loads, with
 * later entries overriding earlier ones. The pupil 's-dahe' has a profile in the family but no
 * account.
 */
import type { StudentProfile } from '#api/studentsApi.ts'
import { schoolSubjects } from './schooling.ts'

/** The pupil who has practised for three months. */
export const PRACTISED_PUPIL = 's-xiaohe'

/** A family, a pupil who has only just begun, a designer and an operator. */
export const ACCOUNTS = [
  {
    userId: 'u-pupil',
    tenantId: 't-family',
    role: 'student',
    account: 'xiaohe',
    password: 'xiaohe123',
    name: '林小禾',
    studentId: 's-xiaohe',
  },
  {
    userId: 'u-parent',
    tenantId: 't-family',
    role: 'parent',
    account: 'parent',
    password: 'parent123',
    name: '林妈妈',
    phone: '13800000001',
  },
  {
    userId: 'u-newcomer',
    tenantId: 't-newcomer',
    role: 'student',
    account: 'xiaomiao',
    password: 'xiaomiao123',
    name: '苏小苗',
    studentId: 's-xiaomiao',
  },
  {
    userId: 'u-designer',
    tenantId: 't-studio',
    role: 'designer',
    account: 'designer',
    password: 'designer123',
    name: '苏画',
  },
  { userId: 'u-operator', tenantId: 't-office', role: 'admin', account: 'admin', password: 'admin123', name: '运营' },
] as const

const everyPupil = { academicSystem: 'six_three', province: 'zhejiang', petEnabled: true } as const

/**
 * Stage and grade are written twice, once for the profile and once to look up the subjects, and
 * must be changed together.
 */
const eighthGrader = {
  ...everyPupil,
  stage: 'junior',
  grade: 8,
  textbookMode: 'auto',
  subjects: schoolSubjects({ stage: 'junior', grade: 8 }),
} as const

/**
 * Kept apart so that the same object feeds both the profile and schoolSubjects, and the two cannot
 * drift apart.
 */
const freshman = { stage: 'university', grade: 1 } as const

/** On a weekday and on a holiday. */
const MINUTES: Partial<Record<string, [number, number]>> = {
  语文: [15, 20],
  数学: [30, 50],
  英语: [15, 20],
  物理: [0, 15],
  历史: [0, 15],
}

export const PROFILES: (StudentProfile & { tenantId: string })[] = [
  {
    _id: 's-xiaohe',
    tenantId: 't-family',
    name: '林小禾',
    ...eighthGrader,
    subjects: eighthGrader.subjects.map((entry) => {
      // A subject missing from MINUTES gets no time on either kind of day. The table adds up to 15
      // + 30 + 15 = 60 on weekdays and 20 + 50 + 20 + 15 + 15 = 120 on holidays, the totals set
      // just below, so alter them together.
      const [weekdayMinutes, holidayMinutes] = MINUTES[entry.subject] ?? [0, 0]
      // Copies the entry instead of writing to it, because 's-xiaomiao' uses the same subject list
      // without minutes.
      return { ...entry, weekdayMinutes, holidayMinutes }
    }),
    weekdayMinutes: 60,
    holidayMinutes: 120,
    weekdayStartTime: '18:30',
    holidayStartTime: '09:00',
    taskBreakMinutes: 5,
  },
  { _id: 's-xiaomiao', tenantId: 't-newcomer', name: '苏小苗', ...eighthGrader },
  {
    _id: 's-dahe',
    tenantId: 't-family',
    name: '林大禾',
    ...everyPupil,
    ...freshman,
    subjects: schoolSubjects(freshman),
  },
]
