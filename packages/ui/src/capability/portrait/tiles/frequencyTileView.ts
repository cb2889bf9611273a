/*
 * Turns the list of study days into bars, an average, a peak and a streak. Unusable entries are
 * dropped, the rest sorted by date, and the last PORTRAIT_DAYS of them kept; everything after
 * works on that one ordered list.
 */
import { clamp } from '#domain/numbers.ts'
import type { StudyDay } from '#service/api/behaviorApi.ts'
import { PORTRAIT_DAYS } from '#service/portrait.ts'
import { studyDayOf } from '../todayView.ts'
import { type BackView, byText, emptyBack, sumOf } from './portraitTiles.ts'

/**
 * Per cent of the track, so that a short day stays visible: one minute beside a peak of two hours
 * would round to 1 and is raised to 6.
 */
const LOWEST_BAR = 6

interface FrequencyData extends BackView {
  mode: 'data'
  active: number
  days: { date: string; height: number; active: boolean; today: boolean }[]
  averageLine: string
  peakLine: string
}

export type FrequencyView = FrequencyData | (ReturnType<typeof emptyBack> & { hint: string })

export function frequencyTileView(list: readonly StudyDay[] | null | undefined, today: string): FrequencyView {
  const days = (list ?? [])
    .flatMap((day) => studyDayOf(day) ?? [])
    .sort((a, b) => byText(a.date, b.date))
    .slice(-PORTRAIT_DAYS)
  const active = days.filter(({ seconds }) => seconds > 0).length
  // Leaving here guarantees below that the list isn't empty and that the peak is above 0, which
  // the reduce and both divisions rely on.
  if (active === 0) return { ...emptyBack('去学习'), hint: '每天的学习时长会自动记下来，学一天画一格' }

  const total = sumOf(days, ({ seconds }) => seconds)
  // On a tie the earlier day stays the peak.
  const peak = days.reduce((best, day) => (day.seconds > best.seconds ? day : best))
  const streak = streakOf(days)
  const hours = total / 3600
  // The average is spread over all listed days, including those without study: 3 hours over 6
  // listed days are 30 minutes a day, however many were active.
  return {
    mode: 'data',
    active,
    days: days.map(({ date, seconds }) => ({
      date,
      height: seconds > 0 ? clamp(Math.round((seconds / peak.seconds) * 100), LOWEST_BAR, 100) : 0,
      active: seconds > 0,
      today: date === today,
    })),
    averageLine: `日均 ${durationText(total / days.length)}`,
    peakLine: `最长 ${durationText(peak.seconds)}`,
    figs: [
      { value: active, label: '天有学习' },
      { value: streak || '—', label: '连续' },
      { value: hours >= 0.05 ? hours.toFixed(1) : '0', label: '小时' },
    ],
    keyLine: `最勤 ${peak.date.slice(5)} · ${durationText(peak.seconds)}`,
    exit: '去学习',
  }
}

/** Days in a row up to the last one, which may still be without study. */
function streakOf(days: readonly StudyDay[]): number {
  // For 600, 0, 900, 1200, 0 seconds the last day is skipped and the count runs back over 1200 and
  // 900, giving 2. Stepping past the first day reads undefined, which counts as 0 and ends the
  // loop.
  let place = days.length - 1
  if (days[place]?.seconds === 0) place -= 1
  let streak = 0
  while ((days[place - streak]?.seconds ?? 0) > 0) streak += 1
  return streak
}

function durationText(seconds: number): string {
  // Written as a negation so that NaN ends here too.
  if (!(seconds > 0)) return '0 分钟'
  const minutes = Math.round(seconds / 60)
  return minutes === 0 ? '不足 1 分钟' : `${minutes} 分钟`
}
