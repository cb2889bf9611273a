/*
 * Turns pointer movement into scrolling and tells a drag from a click. Its state sits in refs, so
 * moving causes no render.
 */
import { type MouseEvent, type PointerEvent, useRef } from 'react'

const DRAG_PIXELS = 4

/** Handlers that let a scrolling element be dragged. The click that ends a drag is swallowed. */
export function usePan(enabled: boolean) {
  const press = useRef<{ x: number; y: number; left: number; top: number }>(null)
  const dragged = useRef(false)
  const release = () => {
    press.current = null
  }
  return {
    onPointerDown({ clientX, clientY, currentTarget: view }: PointerEvent) {
      // Cleared at each press, so a drag that ended without a click can't swallow a later one.
      dragged.current = false
      if (enabled) press.current = { x: clientX, y: clientY, left: view.scrollLeft, top: view.scrollTop }
    },
    onPointerMove({ clientX, clientY, currentTarget: view }: PointerEvent) {
      if (!press.current) return
      const { x, y, left, top } = press.current
      if (Math.abs(clientX - x) + Math.abs(clientY - y) > DRAG_PIXELS) dragged.current = true
      // Measured from the press rather than from the last move, so rounding of the scroll position
      // doesn't add up.
      view.scrollLeft = left - (clientX - x)
      view.scrollTop = top - (clientY - y)
    },
    onPointerUp: release,
    onPointerLeave: release,
    onPointerCancel: release,
    // Runs in the capture phase, before the handlers of the elements inside.
    onClickCapture(event: MouseEvent) {
      if (dragged.current) event.stopPropagation()
      dragged.current = false
    },
  }
}
