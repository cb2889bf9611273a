/*
 * Puts a pupil's record into the short Chinese texts of the picker.
 */
import { chinaDateKey } from '#domain/dateKeys.ts'
import { entryOf } from '#domain/lookup.ts'
import { addDaysToKey } from '#domain/periods.ts'
import { SCHOOL_STAGE_LABELS } from '#domain/school.ts'
import type { AdminStudentEntry } from '#service/api/studentsAdminApi.ts'

export function lastAttemptText({ lastAttemptAt }: AdminStudentEntry, now = Date.now()): string {
  if (!lastAttemptAt) return '从未作答'
  // Both moments become calendar days in China before they are compared, so the operator's own
  // time zone has no effect and "yesterday" means the day before, not the last 24 hours.
  const [day, today] = [chinaDateKey(new Date(lastAttemptAt)), chinaDateKey(now)]
  if (day === today) return '今天有作答'
  return day === addDaysToKey(today, -1) ? '昨天有作答' : `最近作答 ${day}`
}

export const schoolingText = ({ stage, grade }: AdminStudentEntry): string =>
  `${entryOf(SCHOOL_STAGE_LABELS, stage) ?? stage ?? ''}${grade ? ` ${grade} 年级` : ''}`

/**
 * The masked phone number appears only along with a parent's name. The last attempt always gives a
 * text, so the line is never empty.
 */
export function backgroundText(entry: AdminStudentEntry): string {
  const { familyName, parentName, parentPhoneMasked } = entry
  return [
    familyName && `家庭:${familyName}`,
    parentName && `家长:${parentName}${parentPhoneMasked ? `(${parentPhoneMasked})` : ''}`,
    lastAttemptText(entry),
  ]
    .filter(Boolean)
    .join(' · ')
}
