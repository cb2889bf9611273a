export type Point = [number, number]

/** A piece of trunk, branch, stalk or root as the tree's answers carry it. */
export interface Segment {
  id: string
  parent: string | null
  kind: string
  x: number
  y: number
  end: Point
  ctrl: [Point, Point]
  angle: number
  length: number
  r0: number
  r1: number
  /** Left, bottom, right and top. */
  box: number[]
  stage: string
  label?: string
  ref?: string
  leafs?: number
}

export type Look = Pick<Segment, 'id' | 'parent' | 'kind' | 'r0' | 'r1'> & Partial<Segment>

export const add = ([x, y]: Point, [ux, uy]: Point, by: number): Point => [x + ux * by, y + uy * by]

export function unit([x, y]: Point): Point {
  const length = Math.hypot(x, y) || 1
  return [x / length, y / length]
}

export const turned = ([x, y]: Point, by: number): Point => [
  x * Math.cos(by) - y * Math.sin(by),
  x * Math.sin(by) + y * Math.cos(by),
]

export const tenth = (value: number) => Math.round(value * 10) / 10
export const rounded = ([x, y]: Point): Point => [tenth(x), tenth(y)]
export const degrees = ([x, y]: Point) => tenth((Math.atan2(y, x) * 180) / Math.PI)

/** Asked for a hundred thousand places while the tree grows, so it makes no more than the point. */
export function pointAt({ x, y, ctrl: [a, b], end }: Segment, t: number): Point {
  const s = 1 - t
  const first = s ** 3
  const second = 3 * s * s * t
  const third = 3 * s * t * t
  const last = t ** 3
  return [
    first * x + second * a[0] + third * b[0] + last * end[0],
    first * y + second * a[1] + third * b[1] + last * end[1],
  ]
}

export function directionAt(segment: Segment, t: number): Point {
  const [ax, ay] = pointAt(segment, Math.max(0, t - 0.02))
  const [bx, by] = pointAt(segment, Math.min(1, t + 0.02))
  return unit([bx - ax, by - ay])
}

export function segmentOf(from: Point, [a, b]: [Point, Point], to: Point, look: Look): Segment {
  const [start, first, second, end] = [from, a, b, to].map(rounded) as [Point, Point, Point, Point]
  const xs = [start, first, second, end].map(([x]) => x)
  const ys = [start, first, second, end].map(([, y]) => y)
  const { r0 } = look
  return {
    stage: 'all',
    ...look,
    x: start[0],
    y: start[1],
    ctrl: [first, second],
    end,
    angle: degrees([end[0] - start[0], end[1] - start[1]]),
    length: tenth(Math.hypot(end[0] - start[0], end[1] - start[1])),
    box: [Math.min(...xs) - r0, Math.min(...ys) - r0, Math.max(...xs) + r0, Math.max(...ys) + r0].map(tenth),
  }
}

/**
 * A side shoot: it leaves its parent along the parent's way, bends by `turn` to its own and, with `lift`, ends drawn
 * up to the light (above 0) or down into the soil.
 */
export function sprout(parent: Segment, at: number, turn: number, length: number, lift: number, look: Look): Segment {
  const start = pointAt(parent, at)
  const along = directionAt(parent, at)
  const [wayX, wayY] = turned(along, turn)
  const way = unit([wayX, wayY + lift])
  const end = add(start, way, length)
  const leave = unit([along[0] + way[0], along[1] + way[1]])
  const arrive = unit([way[0], way[1] + lift])
  return segmentOf(start, [add(start, leave, length * 0.34), add(end, arrive, -length * 0.3)], end, look)
}

/** The k-th of `count` places spread evenly over a range. */
export const evenly = (k: number, count: number, from: number, to: number) =>
  count > 1 ? from + ((to - from) * k) / (count - 1) : (from + to) / 2

/** Points along a segment up to its end; `from` leaves out the part beside its parent. */
export const along = (segment: Segment, from: number, count: number) =>
  Array.from({ length: count }, (_, k) => pointAt(segment, evenly(k, count, from, 1)))
