/*
 * Turns raw pointer events into calls that show a view, report hovering or report a tap. The map
 * of pressed pointers decides: none means hovering, one a pan, two a pinch. A press records the
 * view at that moment, and each later move is worked out from that record until a release ends it.
 */
import type { Point } from './board.ts'
import { moveView, type Size, type ViewBox } from './viewBox.ts'

interface Stage {
  view: () => ViewBox
  area: () => Size
  show: (view: ViewBox) => void
  hover: (at: Point) => void
  tap: (at: Point) => void
}

const TAP_SLACK = 6

const apart = (one: Point, other: Point) => Math.hypot(one.x - other.x, one.y - other.y)
const between = (one: Point, other: Point) => ({ x: (one.x + other.x) / 2, y: (one.y + other.y) / 2 })

/** Tells drags, pinches, taps and hovering apart. Points are relative to the drawing area. */
export function graphGestures(stage: Stage) {
  const pressed = new Map<number, Point>()
  // Moves start from this saved view, not the last one shown, so dragging past the board's edge
  // and back returns to the same place.
  let pan: { start: Point; view: ViewBox } | null = null
  let pinch: { middle: Point; distance: number; view: ViewBox } | null = null
  let tapStart: Point | null = null

  return {
    press(pointerId: number, at: Point) {
      pressed.set(pointerId, at)
      // A Map keeps its insertion order when a key is set again, so both fingers keep their roles
      // during a pinch.
      const [one, other] = pressed.values()
      if (pressed.size === 1) {
        tapStart = at
        pan = { start: at, view: stage.view() }
      } else if (pressed.size === 2) {
        tapStart = null
        pan = null
        pinch = { middle: between(one, other), distance: apart(one, other), view: stage.view() }
      }
    },
    move(pointerId: number, at: Point) {
      // A pointer that isn't pressed must not enter the map, or hovering would become a drag.
      if (pressed.has(pointerId)) pressed.set(pointerId, at)
      const [one, other] = pressed.values()
      if (pressed.size === 0) stage.hover(at)
      else if (pressed.size === 1 && pan) stage.show(moveView(pan.view, stage.area(), pan.start, one))
      else if (pressed.size === 2 && pinch) {
        // Fingers moving apart give a factor below 1, a narrower view. The 1 avoids dividing by
        // zero when they meet.
        const factor = pinch.distance / (apart(one, other) || 1)
        stage.show(moveView(pinch.view, stage.area(), pinch.middle, between(one, other), factor))
      }
    },
    release(pointerId: number, at: Point, isOnButton: boolean) {
      // Has to be read before the pointer is deleted. A second release of the same pointer finds
      // it gone and can't tap again.
      const wasAlone = pressed.size === 1 && pressed.has(pointerId)
      pressed.delete(pointerId)
      if (pressed.size < 2) pinch = null
      if (pressed.size === 0) pan = null
      if (wasAlone && tapStart && apart(tapStart, at) < TAP_SLACK && !isOnButton) stage.tap(at)
      tapStart = null
    },
  }
}
