import { behaviorApi } from '#service/api/behaviorApi.ts'
import { plansApi } from '#service/api/plansApi.ts'

// The plan page and the practice page share these answers. Each carries its day, so that a page can tell whose it holds.

export const dayPlanKey = (studentId: string, date: string): string => `plans:${studentId}:day:${date}`

export const loadDayPlan = async (studentId: string, date: string) => ({
  date,
  plan: await plansApi.get(studentId, date),
})

export const studiedTimeKey = (studentId: string, date: string): string => `plans:${studentId}:studied:${date}`

export const loadStudiedTime = async (studentId: string, date: string) => ({
  date,
  subjects: (await behaviorApi.subjectTime(studentId, date, date)).subjects,
})
