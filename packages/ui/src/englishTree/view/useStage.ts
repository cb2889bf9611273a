import {
  type MouseEvent,
  type PointerEvent,
  type RefObject,
  type TouchEvent,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
} from 'react'
import { flushSync } from 'react-dom'
import { pointerOffset } from '../model/hit.ts'
import type { ViewSize } from '../model/viewport.ts'
import { type PressState, type Spot, type Stage, StageGestures } from './stageGestures.ts'
import { StrayPresses } from './strayPresses.ts'

const ASSUMED_SIZE: ViewSize = { vw: 960, vh: 600 }
const SECONDARY_BUTTON = 2

export function useStageSize(stage: RefObject<HTMLElement | null>): { size: ViewSize; isMeasured: boolean } {
  const [size, setSize] = useState<ViewSize | null>(null)
  useLayoutEffect(() => {
    const element = stage.current!
    const measure = () => {
      const { clientWidth: vw, clientHeight: vh } = element
      setSize((before) =>
        !vw || !vh || (vw === before?.vw && vh === before.vh) ? (before ?? ASSUMED_SIZE) : { vw, vh },
      )
    }
    measure()
    const watcher = new ResizeObserver(measure)
    watcher.observe(element)
    return () => watcher.disconnect()
  }, [stage])
  return { size: size ?? ASSUMED_SIZE, isMeasured: size !== null }
}

export const closestTo = (element: EventTarget | null, selector: string): HTMLElement | null =>
  element instanceof Element ? element.closest<HTMLElement>(selector) : null

const spotOf = ({ clientX, clientY }: { clientX: number; clientY: number }, currentTarget: Element): Spot => ({
  at: pointerOffset({ clientX, clientY, currentTarget }),
  client: { x: clientX, y: clientY },
})

/** Binds the gestures to the stage's element; `handlers` are that element's. */
export function useStageGestures(element: RefObject<HTMLElement | null>, stage: Omit<Stage, 'showPress' | 'inFrame'>) {
  const [press, showPress] = useState<PressState | null>(null)
  const latest = useRef(stage)
  latest.current = stage
  const [gestures] = useState(() => new StageGestures(() => ({ ...latest.current, showPress, inFrame: flushSync })))
  const [presses] = useState(() => new StrayPresses())

  useEffect(() => {
    const onWheel = (event: WheelEvent) => {
      event.preventDefault()
      gestures.wheel(event.deltaY, pointerOffset(event))
    }
    const surface = element.current!
    const isOnStage = ({ target }: Event) =>
      closestTo(target, '.etree-stage') === surface && !closestTo(target, '[data-etree-nodrag]')
    const onPress = (event: globalThis.PointerEvent) =>
      presses.press({ x: event.clientX, y: event.clientY }, event.timeStamp, isOnStage(event))
    const onContextMenu = (event: globalThis.MouseEvent) => {
      if (!isOnStage(event)) return
      if (gestures.secondaryClick(spotOf(event, surface), event.target)) event.preventDefault()
    }
    // On the window, since the guard against copying stops the event before it reaches any element.
    window.addEventListener('contextmenu', onContextMenu, true)
    window.addEventListener('pointerdown', onPress, true)
    // React's own wheel listener is passive, and can't keep the page from scrolling.
    surface.addEventListener('wheel', onWheel, { passive: false })
    return () => {
      window.removeEventListener('contextmenu', onContextMenu, true)
      window.removeEventListener('pointerdown', onPress, true)
      surface.removeEventListener('wheel', onWheel)
      gestures.stop()
    }
  }, [element, gestures, presses])

  return {
    press,
    forgetPress: (seq: number) => showPress((shown) => (shown?.seq === seq ? null : shown)),
    /** A click of the keyboard's has no press before it. */
    counts: ({ detail, timeStamp }: MouseEvent) => !(presses.isStray && detail > 0) && gestures.takesClick(timeStamp),
    handlers: {
      onPointerDown(event: PointerEvent) {
        // The secondary button only asks for the menu, which some systems do after its release: that is no tap.
        if (event.button === SECONDARY_BUTTON || closestTo(event.target, '[data-etree-nodrag]')) return
        if (presses.isStray) return
        event.currentTarget.setPointerCapture?.(event.pointerId)
        gestures.down(event.pointerId, spotOf(event, event.currentTarget), event.isPrimary, event.target)
      },
      onPointerMove: (event: PointerEvent) => gestures.move(event.pointerId, spotOf(event, event.currentTarget)),
      onPointerUp: (event: PointerEvent) => gestures.up(event.pointerId),
      onTouchEnd(event: TouchEvent) {
        // The click that would follow a tap lands on whatever the tap has opened under the finger.
        const isSpent = !gestures.takesClick(event.timeStamp) && !closestTo(event.target, '[data-etree-nodrag]')
        if (isSpent && event.cancelable) event.preventDefault()
      },
      onPointerCancel: (event: PointerEvent) => gestures.up(event.pointerId, true),
    },
  }
}
