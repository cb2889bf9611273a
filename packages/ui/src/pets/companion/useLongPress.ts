import { type PointerEvent, useEffect, useRef } from 'react'

const LONG_PRESS_MS = 500
const PRESS_SLOP = 8

/** The handlers of a button that can be held down. */
export function useLongPress(onLongPress: () => void) {
  const press = useRef<{ x: number; y: number; timer: ReturnType<typeof setTimeout> }>(null)
  useEffect(() => () => clearTimeout(press.current?.timer), [])

  function cancel() {
    clearTimeout(press.current?.timer)
    press.current = null
  }

  return {
    onPointerDown({ currentTarget, pointerId, pointerType, button, clientX: x, clientY: y }: PointerEvent) {
      if (pointerType === 'mouse' && button !== 0) return
      cancel()
      const timer = setTimeout(() => {
        // What lies in the button lets go of the pointer.
        currentTarget.setPointerCapture?.(pointerId)
        onLongPress()
      }, LONG_PRESS_MS)
      press.current = { x, y, timer }
    },
    onPointerMove({ clientX, clientY }: PointerEvent) {
      if (press.current && Math.hypot(clientX - press.current.x, clientY - press.current.y) > PRESS_SLOP) cancel()
    },
    onPointerUp: cancel,
    onPointerCancel: cancel,
    // Pressed on the rim, where nothing captures the pointer, the release would go unheard.
    onPointerLeave: cancel,
  }
}
