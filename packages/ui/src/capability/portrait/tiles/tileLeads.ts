/*
 * Works out, per tile, how a count moved between a recent window of days and the equally long
 * window before it. Dated records are sorted into the two windows by their age in days, while
 * wrong answers arrive already summed by week and are added up instead. Both ways supply a counter
 * to the same comparison, which tries the windows from short to long and yields null when none
 * holds anything.
 */
import { DAY_MS } from '#domain/dateKeys.ts'
import type { StudyDay } from '#service/api/behaviorApi.ts'
import type { ExamPaper } from '#service/api/examPapersApi.ts'
import type { ReadingProgress } from '#service/api/readingApi.ts'
import type { AttributionTrend } from '#service/api/reportsApi.ts'
import type { WritingStatsItem } from '#service/api/writingApi.ts'
import { dayOf, type TileKey, toCount } from './portraitTiles.ts'

export const TREND_WINDOW_LABELS = { 7: '近 7 天', 30: '近 30 天', 365: '近 1 年' } as const

type TrendWindow = keyof typeof TREND_WINDOW_LABELS

/** How a tile's figure moved against the time before. */
export interface TileLead {
  key: TileKey
  window: TrendWindow
  axis: string
  /** Up is better, also where fewer is better. */
  dir: 'up' | 'down' | 'flat'
  value: string
  unit: string
  note: string
}

const MANY_COMPOSITIONS = 20

/** Whether a time lies in the last days, in as many days before them, or in neither. */
export function windowSlot(today: string, time: string | null | undefined, window: number): 'cur' | 'prev' | null {
  const day = dayOf(time)
  // An unreadable time makes this NaN. Rounding absorbs a difference that isn't a whole number of
  // days.
  const days = Math.round((Date.parse(today) - Date.parse(day ?? '')) / DAY_MS)
  // Written as a negation so that NaN is rejected together with future days. With a window of 7,
  // ages 0 to 6 are current, 7 to 13 previous, and 14 or more belong to neither.
  if (!(days >= 0) || days >= 2 * window) return null
  return days < window ? 'cur' : 'prev'
}

type Counter = (window: TrendWindow) => { cur: number; prev: number }

/** Compares the first window in which anything happened with the one before it. */
export function compareWindows(
  key: TileKey,
  windows: readonly TrendWindow[],
  counter: Counter,
  { unit, lowerIsBetter = false }: { unit: string; lowerIsBetter?: boolean },
): TileLead | null {
  for (const window of windows) {
    const { cur, prev } = counter(window)
    // An empty pair says nothing, so the next longer window gets its turn. A fall to zero still
    // counts as movement.
    if (cur === 0 && prev === 0) continue
    const change = cur - prev
    // Direction and sign part ways here: mistakes going from 8 to 3 give the value "-5" but the
    // direction "up".
    const gain = lowerIsBetter ? -change : change
    return {
      key,
      window,
      axis: TREND_WINDOW_LABELS[window],
      dir: gain > 0 ? 'up' : gain < 0 ? 'down' : 'flat',
      value: change > 0 ? `+${change}` : String(change),
      unit,
      note: `${prev} ${unit} → ${cur} ${unit}`,
    }
  }
  return null
}

const countTimes =
  (today: string, times: readonly (string | null | undefined)[]): Counter =>
  (window) => {
    const slots = times.map((time) => windowSlot(today, time, window))
    return { cur: slots.filter((slot) => slot === 'cur').length, prev: slots.filter((slot) => slot === 'prev').length }
  }

interface LeadSources {
  today: string
  trend: AttributionTrend | null
  papers: readonly ExamPaper[] | null
  compositions: readonly WritingStatsItem[] | null | undefined
  days: readonly StudyDay[] | null | undefined
  passages: readonly ReadingProgress[] | null
}

type TileLeads = Partial<Record<TileKey, TileLead | null>>

export function tileLeads({ today, trend, papers, compositions, days, passages }: LeadSources): TileLeads {
  const timed = (times: readonly (string | undefined)[]) => countTimes(today, times)
  // Days without study time may be listed too; counting them would inflate the number of days
  // studied.
  const studied = (days ?? []).filter(({ date, seconds }) => typeof date === 'string' && seconds > 0)
  // From 20 compositions on, only the 7-day window is tried, so a quiet fortnight then gives no
  // lead at all.
  const writingWindows = (compositions?.length ?? 0) >= MANY_COMPOSITIONS ? ([7] as const) : ([7, 30] as const)
  return {
    cause: trend?.ready ? causeLead(trend) : null,
    hand: compareWindows('hand', [7], timed((papers ?? []).map(({ createdAt }) => createdAt)), { unit: '份' }),
    writing: compareWindows('writing', writingWindows, timed((compositions ?? []).map(({ lastAt }) => lastAt)), {
      unit: '篇',
    }),
    frequency: compareWindows('frequency', [7], timed(studied.map(({ date }) => date)), { unit: '天' }),
    reading: compareWindows('reading', [7, 30, 365], timed((passages ?? []).map((entry) => entry.lastPracticedAt)), {
      unit: '篇',
    }),
  }
}

/** Wrong answers come by the week: one week against the one before, or four against four. */
function causeLead({ points }: AttributionTrend): TileLead | null {
  // Index 0 is the most recent week. Points whose index falls outside the eight slots are ignored.
  const weeks = Array.from({ length: 8 }, () => 0)
  for (const { weekIndex, wrong } of points ?? []) {
    if (weekIndex in weeks) weeks[weekIndex] += toCount(wrong)
  }
  const sum = (from: number, to: number) => weeks.slice(from, to).reduce((all, wrong) => all + wrong, 0)
  // The 30-day window is made of four whole weeks. With 2, 1 and 9 mistakes in weeks 2, 3 and 4,
  // the weekly pair is empty, so 3 is compared with 9 and the value is "-6".
  return compareWindows(
    'cause',
    [7, 30],
    (window) => (window === 7 ? { cur: weeks[0], prev: weeks[1] } : { cur: sum(0, 4), prev: sum(4, 8) }),
    { unit: '道', lowerIsBetter: true },
  )
}
