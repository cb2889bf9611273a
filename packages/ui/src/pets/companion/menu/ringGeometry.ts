// Where the quick menu's buttons stand around the pet. Angles are degrees on the screen: 0 points right, 90 down.
import { clamp } from '#domain/numbers.ts'

export interface Point {
  x: number
  y: number
}

export const QUICK_MENU_ARC_START = 164
export const QUICK_MENU_ARC_END = 280
const ARC = QUICK_MENU_ARC_END - QUICK_MENU_ARC_START
/** These centre the arc on down, up, right and left. */
const SIDE_ROTATIONS = [-132, 48, -222, -42]
const NARROW = 768
const FEW_ITEMS = 6
const EDGE_GAP = 8
const LABEL_DISTANCE = 46
const LABEL_MARGIN = 52
const DEAD_ZONE = 32
const HIT_WITHIN = 30

export const degToRad = (degrees: number): number => (degrees * Math.PI) / 180

/** From 0 to 180, however many turns lie between the two. */
export function angleDistance(a: number, b: number): number {
  const apart = Math.abs(a - b) % 360
  return Math.min(apart, 360 - apart)
}

/** Turns the arc away from the nearest corner. */
export function quickMenuRotation({ x, y }: Point, width: number, height: number): number {
  const isTop = y < height / 2
  if (x < width / 2) return isTop ? 180 : 96
  return isTop ? -84 : 0
}

export const quickMenuItemSize = (width: number, count: number): number =>
  width > NARROW ? 48 : count > FEW_ITEMS ? 38 : 44

export const quickMenuMinRadius = (width: number, count: number): number =>
  count > FEW_ITEMS ? Math.ceil((count * quickMenuItemSize(width, count) * 1.02) / degToRad(ARC)) : 0

export function rayRoomToEdge(angle: number, anchor: Point, width: number, height: number, margin: number): number {
  const room = (step: number, from: number, length: number) =>
    Math.abs(step) <= 1e-6 ? Number.POSITIVE_INFINITY : ((step > 0 ? length - margin : margin) - from) / step
  return Math.min(room(Math.cos(degToRad(angle)), anchor.x, width), room(Math.sin(degToRad(angle)), anchor.y, height))
}

export function quickMenuRadius(angles: number[], anchor: Point, width: number, height: number, half: number): number {
  const wanted = Math.max(width > NARROW ? 122 : 108, 1.1 * quickMenuMinRadius(width, angles.length))
  const room = Math.min(...angles.map((angle) => rayRoomToEdge(angle, anchor, width, height, half)))
  return Math.min(wanted, Math.max(2 * half, room - 2))
}

export function layOutRing<Item>(items: readonly Item[], anchor: Point, width: number, height: number) {
  const size = quickMenuItemSize(width, items.length)
  const arcAt = (rotation: number) => {
    const angles = items.map((_, at) => QUICK_MENU_ARC_START + rotation + (ARC * at) / Math.max(1, items.length - 1))
    return { angles, radius: quickMenuRadius(angles, anchor, width, height, size / 2) }
  }
  let best = arcAt(quickMenuRotation(anchor, width, height))
  for (const rotation of SIDE_ROTATIONS) {
    if (best.radius >= quickMenuMinRadius(width, items.length)) break
    const other = arcAt(rotation)
    if (other.radius > best.radius) best = other
  }
  const inset = size / 2 + EDGE_GAP
  const entries = items.map((item, at) => {
    const angle = best.angles[at]
    const [cos, sin] = [Math.cos(degToRad(angle)), Math.sin(degToRad(angle))]
    const x = clamp(anchor.x + cos * best.radius, inset, width - inset)
    const y = clamp(anchor.y + sin * best.radius, inset, height - inset)
    const labelX = clamp(x + LABEL_DISTANCE * cos, LABEL_MARGIN, width - LABEL_MARGIN)
    return { ...item, angle, x, y, dx: anchor.x - x, dy: anchor.y - y, labelX, labelY: y + LABEL_DISTANCE * sin }
  })
  return { size, radius: best.radius, entries }
}

/** The entry in whose direction a held pointer lies. */
export function hitEntry<Entry extends { angle: number }>(entries: readonly Entry[], anchor: Point, pointer: Point) {
  const [dx, dy] = [pointer.x - anchor.x, pointer.y - anchor.y]
  if (Math.hypot(dx, dy) < DEAD_ZONE) return undefined
  const distances = entries.map(({ angle }) => angleDistance(angle, (Math.atan2(dy, dx) * 180) / Math.PI))
  const least = Math.min(...distances)
  return least <= HIT_WITHIN ? entries[distances.indexOf(least)] : undefined
}
