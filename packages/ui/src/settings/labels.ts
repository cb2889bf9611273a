/*
 * Turns roles, ids and student profiles into the short texts shown in the settings. Values without
 * a label are shown as they are, and missing roles or ids become a dash.
 */
import { entryOf } from '#domain/lookup.ts'
import { gradeLabel, SCHOOL_STAGE_LABELS } from '#domain/school.ts'
import type { StudentProfile } from '#service/api/studentsApi.ts'

export const UNIVERSITY_YEAR_LABELS: Partial<Record<number, string>> = { 1: '大一', 2: '大二', 3: '大三', 4: '大四' }

export const ROLE_LABELS = { parent: '家长', student: '学生', admin: '管理员' }

export const rolesText = (roles: readonly string[] | null | undefined): string =>
  (roles ?? []).map((role) => entryOf(ROLE_LABELS, role) ?? role).join(' / ') || '—'

export function shortenId(id: string | null | undefined): string {
  const text = id?.trim() || '—'
  // 17 characters already become 8 + … + 6, so '0123456789abcdefg' reads '01234567…bcdefg'.
  return text.length > 16 ? `${text.slice(0, 8)}…${text.slice(-6)}` : text
}

export function profileLine(profile: Pick<StudentProfile, 'stage' | 'grade' | 'academicSystem' | 'subjects'>): string {
  const { stage, grade, academicSystem, subjects } = profile
  const year =
    stage === 'university'
      ? (UNIVERSITY_YEAR_LABELS[grade] ?? `${grade}年级`)
      : gradeLabel(academicSystem ?? 'six_three', grade)
  // A subject without the flag counts as enabled; only an explicit false leaves it out.
  const count = (subjects ?? []).filter(({ enabled }) => enabled !== false).length
  return `${entryOf(SCHOOL_STAGE_LABELS, stage) ?? stage} · ${year} · 已启用 ${count} 个学科`
}
