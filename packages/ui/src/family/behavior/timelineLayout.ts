import type { BehaviourSegment } from '#service/api/behaviorApi.ts'

const HOUR = 3_600_000
const LABEL_GAP = 14
const UNMEASURED_LABEL = 36
const THINNEST_PERCENT = 0.3

/** The stretch of time that the bar shows, in milliseconds. */
export interface TimeScale {
  origin: number
  span: number
}

export function scaleOf(segments: readonly BehaviourSegment[]): TimeScale {
  const origin = Math.min(...segments.map(({ start }) => Date.parse(start)))
  return { origin, span: Math.max(1, ...segments.map(({ end }) => Date.parse(end) - origin)) }
}

export const shareAt = (time: number, { origin, span }: TimeScale): number => (time - origin) / span

export function segmentPlace({ start, end }: BehaviourSegment, scale: TimeScale) {
  const [from, to] = [start, end].map((time) => 100 * shareAt(Date.parse(time), scale))
  return { left: `${from}%`, width: `${Math.max(THINNEST_PERCENT, to - from)}%` }
}

function tickStep(span: number): number {
  if (span <= 3 * HOUR) return HOUR / 2
  if (span <= 8 * HOUR) return 2 * HOUR
  if (span <= 14 * HOUR) return 3 * HOUR
  return span <= 24 * HOUR ? 4 * HOUR : 6 * HOUR
}

/** Both ends, and the round times between them. */
export function ticksOf({ origin, span }: TimeScale): number[] {
  const step = tickStep(span)
  const ticks = [origin]
  for (let tick = (Math.floor(origin / step) + 1) * step; tick < origin + span; tick += step) ticks.push(tick)
  return [...ticks, origin + span]
}

export interface Label {
  /** Where its time lies on the bar, in pixels. */
  ideal: number
  width: number
}

/** In pixels: the label's left edge, and its tick. */
export interface LabelPlace {
  left: number
  tick: number
}

/** Labels keep their distance by giving way to the right; without room for all, the most crowded is left out (null). */
export function placeLabels(labels: readonly Label[], barWidth: number): (LabelPlace | null)[] {
  let right = Number.NEGATIVE_INFINITY
  const places = labels.map(({ ideal, width: measured }, at) => {
    const width = measured || UNMEASURED_LABEL
    const anchor = at === 0 ? 0 : at === labels.length - 1 ? width : width / 2
    const left = Math.max(ideal - anchor, right + LABEL_GAP)
    right = left + width
    return { left, tick: left + anchor }
  })
  if (labels.length <= 2 || Math.round(right) <= Math.round(barWidth)) return places

  const rooms = labels
    .slice(1, -1)
    .map(({ ideal }, at) => Math.min(ideal - labels[at].ideal, labels[at + 2].ideal - ideal))
  const crowded = rooms.indexOf(Math.min(...rooms)) + 1
  return placeLabels(labels.toSpliced(crowded, 1), barWidth).toSpliced(crowded, 0, null)
}
