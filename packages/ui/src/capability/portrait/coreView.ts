/*
 * Turns profile, report and study time into the short lines of text about the pupil, and works out
 * the font size of the name. The functions are pure and independent of one another, and missing
 * data ends in a fallback text.
 */
import { entryOf } from '#domain/lookup.ts'
import { SCHOOL_STAGE_LABELS } from '#domain/school.ts'
import { formatPercent } from '#kit/format.ts'
import type { ReportSummary } from '#service/api/reportsApi.ts'
import type { StudentProfile } from '#service/api/studentsApi.ts'
import { PORTRAIT_DAYS } from '#service/portrait.ts'

/** How long the pupil has studied in all: in whole minutes, but never less than today's, which are rounded. */
export function totalStudyView(totalSeconds: unknown, todaySeconds = 0): { text: string; isEmpty: boolean } {
  // The total comes in unchecked: a missing value, a string, NaN, zero or a negative number all
  // end in the dash.
  if (typeof totalSeconds !== 'number' || !(totalSeconds > 0)) return { text: '累计学了 —', isEmpty: true }
  // Today's time is rounded but durationOf cuts off. With 90 seconds today and in all, today reads
  // 2 minutes while the total would read 1; taking at least 120 seconds keeps them in step.
  const shownToday = 60 * Math.round(todaySeconds / 60)
  return { text: `累计学了 ${durationOf(Math.max(totalSeconds, shownToday))}`, isEmpty: false }
}

function durationOf(seconds: number): string {
  if (seconds < 60) return '不到 1 分钟'
  const minutes = Math.floor(seconds / 60)
  if (minutes < 60) return `${minutes} 分钟`
  const hours = Math.floor(minutes / 60)
  // From 100 hours on the odd minutes are dropped, as they are when there are none.
  return hours >= 100 || minutes % 60 === 0 ? `${hours} 小时` : `${hours} 小时 ${minutes % 60} 分`
}

export function caseLine(profile: Pick<StudentProfile, 'stage' | 'grade' | 'subjects'> | null): string {
  // A subject counts unless it is switched off explicitly, so a missing flag counts as enabled.
  const subjects = profile?.subjects?.filter(({ enabled }) => enabled !== false).length ?? 0
  const parts = [
    entryOf(SCHOOL_STAGE_LABELS, profile?.stage),
    profile?.grade && `${profile.grade}年级`,
    subjects > 0 && `${subjects} 科`,
  ]
  return parts.filter(Boolean).join(' · ') || '学习画像'
}

export function summaryLine(summary: Partial<ReportSummary> | null): string {
  const attempts = summary?.attempts === undefined || summary.attempts === null ? '' : ` ${summary.attempts} 题`
  const rate = summary?.correctRate ?? null
  return `近 ${PORTRAIT_DAYS} 天${attempts} · ${rate === null ? '暂无判分' : `正确 ${formatPercent(rate)}`}`
}

/** The longer the name the smaller it is written, so that it always fits into its box. */
export function nameSize(name: string, flow: boolean): string {
  // Counts code points, so a character outside the basic plane is one. Names of one character are
  // sized like two, and five give 13.3 / 5 = 2.66em.
  return `${Math.min(6.6, (flow ? 11.08 : 13.3) / Math.max(2, [...name].length)).toFixed(2)}em`
}
