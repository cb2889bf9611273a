import { type RefObject, useEffect, useEffectEvent } from 'react'

/** Calls back when the pointer is pressed anywhere else, for as long as `active`. */
export function useOutsidePress(area: RefObject<Element | null>, onPress: () => void, active: boolean): void {
  const press = useEffectEvent((event: PointerEvent) => {
    if (event.target instanceof Node && !area.current?.contains(event.target)) onPress()
  })
  useEffect(() => {
    if (!active) return
    const listener = (event: PointerEvent) => press(event)
    document.addEventListener('pointerdown', listener, true)
    return () => document.removeEventListener('pointerdown', listener, true)
  }, [active])
}
