// Where the cards of the two rings lie, in pixels of the stage.
import { clamp } from '#domain/numbers.ts'
import { GRAMMAR_FEATURES, SENTENCE_VERBS } from '#english/grammarFeatures.ts'

export interface Point {
  x: number
  y: number
}

export interface RingLayout {
  /** Sides of an outer card and of an inner cell. */
  so: number
  si: number
  /** How many outer cards and inner cells there are. */
  K: number
  N: number
  /** Their centres. */
  ring: Point[]
  cells: Point[]
  /** The room left for the hub. */
  inner: { w: number; h: number }
}

const { round, min, max, PI } = Math

/** A rounded rectangle on which the centres of cards of the given side lie. */
function trackOf(W: number, H: number, inset: number, side: number) {
  const radius = round(0.9 * side)
  const across = max(1, W - 2 * inset) - 2 * radius
  const down = max(1, H - 2 * inset) - 2 * radius
  return { inset, radius, across, down, length: 2 * across + 2 * down + 2 * PI * radius }
}

type Track = ReturnType<typeof trackOf>

/** Clockwise from the left end of the top side; each side is a straight line and then a quarter circle. */
function pointAt({ inset, radius, across, down }: Track, distance: number): Point {
  const near = inset + radius
  const corners = [
    [near + across, near],
    [near + across, near + down],
    [near, near + down],
    [near, near],
  ]
  const quarter = (PI * radius) / 2
  const straightOf = (side: number) => (side % 2 ? down : across)
  let side = 0
  let left = distance
  while (side < 3 && left > straightOf(side) + quarter) left -= straightOf(side++) + quarter

  const pastStraight = left - straightOf(side)
  const heading = (side * PI) / 2 + max(0, pastStraight) / radius
  const back = min(0, pastStraight)
  const [x, y] = corners[side]
  return {
    x: x + radius * Math.sin(heading) + back * Math.cos(heading),
    y: y - radius * Math.cos(heading) + back * Math.sin(heading),
  }
}

/** Evenly spaced, but for the little that brings one into the middle of each corner: two that met there would overlap. */
function pointsOn(track: Track, count: number): Point[] {
  const { across, down, radius, length } = track
  const quarter = (PI * radius) / 2
  let from = -quarter / 2
  let placed = 0
  return [across, down, across, down].flatMap((straight) => {
    const start = from
    const side = straight + quarter
    from += side
    const own = round((count * (from + quarter / 2)) / length) - placed
    placed += own
    return Array.from({ length: own }, (_, at) => pointAt(track, (start + (at * side) / own + length) % length))
  })
}

/** Null until the stage has a size. */
export function sentenceRingLayout(W: number, H: number): RingLayout | null {
  if (!(W > 0 && H > 0)) return null
  const narrow = W < 460
  const outerTrack = (side: number) => trackOf(W, H, max(6, round(0.13 * side)) + side / 2, side)
  const fitting = (side: number) => round(outerTrack(side).length / (1.16 * side + 4))

  const wanted = max(narrow ? 38 : 44, min(W, H) * (narrow ? 0.1 : 0.115))
  let so = round(min(72, wanted, max(34, round((H - 170) / 5))))
  while (so > (narrow ? 38 : 46) && fitting(so) < GRAMMAR_FEATURES.length) so -= 2
  const outer = outerTrack(so)
  const K = clamp(fitting(so), 12, GRAMMAR_FEATURES.length)

  const si = round(clamp(0.72 * so, narrow ? 28 : 30, 52))
  const inner = trackOf(W, H, outer.inset + so / 2 + max(6, round(0.15 * so)) + si / 2, si)
  const N = clamp(round(inner.length / (1.32 * si)), 10, SENTENCE_VERBS.length)

  const hubInset = inner.inset + si + max(8, round(0.14 * so))
  const hub = { w: max(60, round(W - 2 * hubInset)), h: max(60, round(H - 2 * hubInset)) }
  return { so, si, K, N, ring: pointsOn(outer, K), cells: pointsOn(inner, N), inner: hub }
}
