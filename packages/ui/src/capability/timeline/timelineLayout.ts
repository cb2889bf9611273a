import { DAY_MS } from '#domain/dateKeys.ts'
import { shortDateLabel } from '#domain/examPapers.ts'
import { clamp } from '#domain/numbers.ts'
import { addDaysToKey, utcMidnight } from '#domain/periods.ts'
import { compareText } from '#domain/texts.ts'
import type { ErrorTimeline, ErrorTimelinePoint, ErrorTimelineSeries } from '#service/api/reportsApi.ts'
import {
  CELL_RESULT_RANK,
  type CellResult,
  cellSizeClass,
  ERROR_CELL_KINDS,
  ERROR_SOURCE_KINDS,
  endMarkOf,
  type SourceCount,
  sourcesText,
} from './timelineMarks.ts'

export type TimelineWindow = ErrorTimeline['window']

const endDateOf = ({ endMark, lastOpportunityAt }: ErrorTimelineSeries) => endMark.atDate ?? lastOpportunityAt ?? ''

/** Causes that still occur stand above the axis, the quiet ones below; the latest first on both sides. */
export function splitSeriesBySide(series: readonly ErrorTimelineSeries[]) {
  const sorted = series.toSorted(
    (one, other) => compareText(endDateOf(other), endDateOf(one)) || compareText(one.seriesKey, other.seriesKey),
  )
  const up = sorted.filter((each) => endMarkOf(each).side === 'up')
  const down = sorted.filter((each) => endMarkOf(each).side === 'down')
  return { up, down, ordered: [...up, ...down] }
}

/** The limit holds for each side. */
export function limitSeriesRows(series: readonly ErrorTimelineSeries[], limit: number) {
  const sides = splitSeriesBySide(series)
  const [up, down] = [sides.up, sides.down].map((side) => side.slice(0, Math.max(0, Math.trunc(limit))))
  return { rows: [...up, ...down], hidden: series.length - up.length - down.length, up, down }
}

export const visibleSeriesLimit = (expanded: boolean, wide: boolean): number => (expanded || wide ? 6 : 3)

const isDay = (day: string) => !Number.isNaN(utcMidnight(day)) && addDaysToKey(day, 0) === day

export const timelineDayGap = (from: string, to: string): number =>
  Math.round((utcMidnight(to) - utcMidnight(from)) / DAY_MS) || 0

export const daysBetweenInclusive = (from: string, to: string): number =>
  isDay(from) && isDay(to) ? timelineDayGap(from, to) + 1 : 0

export function timelineXPercent(day: string, { startDate, endDate }: TimelineWindow): number {
  const last = daysBetweenInclusive(startDate, endDate) - 1
  if (last <= 0) return 0
  return Math.round((clamp(daysBetweenInclusive(startDate, day) - 1, 0, last) / last) * 10_000) / 100
}

export const tickDateLabel = (day: string): string => `${Number(day.slice(5, 7))}/${day.slice(8, 10)}`

const DAY_CELL_LABEL_TEMPLATE = '{day}：{parts}'

export const dayCellLabel = (day: string, sources: readonly SourceCount[]): string =>
  DAY_CELL_LABEL_TEMPLATE.replace('{day}', shortDateLabel(day)).replace('{parts}', () => sourcesText(sources))

export function timelineTicks(window: TimelineWindow, wide: boolean) {
  const { days, startDate, endDate } = window
  const step = days >= 180 ? 30 : days >= 112 ? 14 : 7
  const count = Math.ceil(Math.max(1, daysBetweenInclusive(startDate, endDate)) / step)
  const every = wide ? 1 : Math.ceil(count / 4)
  return Array.from({ length: Math.ceil(count / every) }, (_, index) => {
    const date = index ? addDaysToKey(startDate, index * every * step) : startDate
    return { date, label: tickDateLabel(date), xPercent: timelineXPercent(date, window) }
  })
}

function sourcesOf(points: readonly ErrorTimelinePoint[]): SourceCount[] {
  return [...new Set(points.map(({ sourceKind }) => sourceKind))]
    .sort((one, other) => ERROR_SOURCE_KINDS.indexOf(one) - ERROR_SOURCE_KINDS.indexOf(other))
    .map((sourceKind) => ({ sourceKind, count: points.filter((point) => point.sourceKind === sourceKind).length }))
}

/** One point for each day of a lane; neighbouring days are nudged apart. */
export function dayPointsOf(points: readonly ErrorTimelinePoint[], window: TimelineWindow) {
  const days = [...new Set(points.map(({ atDate }) => atDate))].sort()
  let nudge: 'up' | 'down' | null = null
  return days.map((day, index) => {
    const ofDay = points.filter(({ atDate }) => atDate === day)
    const result = ofDay.reduce<CellResult>(
      (best, point) => (CELL_RESULT_RANK[point.result] > CELL_RESULT_RANK[best] ? point.result : best),
      'unavailable',
    )
    const count = ofDay.reduce((sum, { hitsInEvent }) => sum + Math.max(0, Math.round(hitsInEvent) || 0), 0)
    const isClose = index > 0 && timelineDayGap(days[index - 1], day) <= 1
    nudge = isClose ? (nudge === 'up' ? 'down' : 'up') : null
    return {
      day,
      result,
      nudge,
      xPercent: timelineXPercent(day, window),
      isEvidence: ERROR_CELL_KINDS[result].isEvidence,
      sizeClass: cellSizeClass(count),
      label: dayCellLabel(day, sourcesOf(ofDay)),
    }
  })
}
