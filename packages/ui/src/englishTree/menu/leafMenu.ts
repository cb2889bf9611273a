import { clamp } from '#domain/numbers.ts'
import { round2 } from '../model/numbers.ts'
import type { ScreenPoint } from '../model/viewport.ts'

export const LEAF_MENU_ITEMS = [
  { id: 'practice', label: '练习', locked: false },
  { id: 'learn', label: '学习', locked: true },
  { id: 'view', label: '查看', locked: true },
] as const

/** Outer radius, inner radius and the size of the labels. */
export const LEAF_MENU_SIZE = { R: 132, r: 68, word: 18 }
export const LEAF_MENU_SIZE_COMPACT = { R: 104, r: 54, word: 15 }

/** Where the ring opens for a press: there, or as near as keeps it inside the window. */
export function placeLeafMenu({ x, y }: ScreenPoint, width: number, height: number) {
  const size = width > 768 ? LEAF_MENU_SIZE : LEAF_MENU_SIZE_COMPACT
  const margin = size.R + 10
  const inside = (place: number, room: number) => clamp(place, margin, Math.max(margin, room - margin))
  return { cx: inside(x, width), cy: inside(y, height), ...size }
}

export function polar(radius: number, degrees: number): [number, number] {
  const angle = (degrees * Math.PI) / 180
  return [round2(radius * Math.cos(angle)), round2(radius * Math.sin(angle))]
}

export function ringSectorPath(R: number, r: number, start: number, end: number): string {
  const large = end - start > 180 ? 1 : 0
  const arc = (radius: number, sweep: number, to: number) =>
    `A${round2(radius)},${round2(radius)} 0 ${large} ${sweep} ${polar(radius, to).join()}`
  return `M${polar(R, start).join()}${arc(R, 1, end)}L${polar(r, end).join()}${arc(r, 0, start)}Z`
}

const withinTurn = (degrees: number) => ((degrees % 360) + 360) % 360

/** A label leans with the ring, but only so far, and never stands on its head. */
export function leafMenuLabelTilt(angle: number): number {
  const tangent = withinTurn(angle + 90)
  const upright = tangent > 90 && tangent < 270 ? tangent + 180 : tangent
  return clamp(withinTurn(upright + 180) - 180, -34, 34)
}
