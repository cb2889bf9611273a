import {
  type KeyboardEvent,
  type PointerEvent,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react'
import { prefersReducedMotion } from '#kit/motion.ts'
import { type Drag, dragAfterMove, dragEndsOpen, rubberBandHeight } from './sheetDrag.ts'

export const SHEET_EASING = 'cubic-bezier(.22,1,.36,1)'
const OVERSHOOT_EASING = 'cubic-bezier(.34,1.06,.4,1)'
const SLIDE_MS = 240
const CLICK_AFTER_DRAG_MS = 350

/** `peeking`: the content of a closed card is there for a drag. */
const AT_REST = { entering: false, dragging: false, live: false, peeking: false }

/** A sheet that slides open by click, key or finger. Its height is written on the element, so a drag renders nothing. */
export function useTimelineSheet(open: boolean, setOpen: (open: boolean) => void) {
  const sheet = useRef<HTMLDivElement>(null)
  const [phase, setPhase] = useState(AT_REST)
  const animation = useRef<Animation>(null)
  const listeners = useRef<AbortController>(null)
  const opensByToggle = useRef(false)
  const ignoresClickUntil = useRef(0)

  const mark = (change: Partial<typeof AT_REST>) => setPhase((before) => ({ ...before, ...change }))
  const height = () => sheet.current?.getBoundingClientRect().height ?? 0
  const fullHeight = () => sheet.current?.firstElementChild?.getBoundingClientRect().height ?? 0
  const setHeight = (value: number | 'auto') =>
    sheet.current?.style.setProperty('height', value === 'auto' ? value : `${value}px`)

  /** Leaves the sheet where it is. */
  function halt() {
    if (!animation.current) return
    setHeight(height())
    animation.current.cancel()
    animation.current = null
  }

  function slideTo(target: number, easing: string, arrive: () => void) {
    halt()
    const from = height()
    if (!sheet.current || from === target || prefersReducedMotion()) return arrive()
    const frames = { height: [`${from}px`, `${target}px`] }
    animation.current = sheet.current.animate(frames, { duration: SLIDE_MS, easing, fill: 'forwards' })
    animation.current.onfinish = () => {
      halt()
      arrive()
    }
  }

  function slideOpen(easing: string) {
    mark({ entering: true })
    slideTo(fullHeight(), easing, () => {
      setHeight('auto')
      mark({ entering: false, peeking: false })
      setOpen(true)
    })
  }

  function close() {
    setHeight(0)
    setPhase(AT_REST)
    setOpen(false)
  }

  function toggle() {
    if (open) return slideTo(0, SHEET_EASING, close)
    opensByToggle.current = true
    setOpen(true)
  }

  const onOpened = useEffectEvent(() => {
    if (opensByToggle.current) slideOpen(SHEET_EASING)
    else setHeight('auto')
    opensByToggle.current = false
  })
  useLayoutEffect(() => {
    if (open) onOpened()
  }, [open])

  useEffect(
    () => () => {
      animation.current?.cancel()
      listeners.current?.abort()
    },
    [],
  )

  function endDrag({ hasMoved, velocity }: Drag, isCancelled: boolean) {
    listeners.current?.abort()
    mark({ dragging: false })
    if (!hasMoved) {
      if (!open) return close()
      // No click follows that would take a halted sheet further.
      if (isCancelled) setHeight('auto')
      return mark({ live: false, entering: false })
    }
    ignoresClickUntil.current = performance.now() + CLICK_AFTER_DRAG_MS
    if (dragEndsOpen(velocity, height(), fullHeight())) slideOpen(OVERSHOOT_EASING)
    else if (open) slideTo(0, SHEET_EASING, close)
    else close()
  }

  /** A finger on the bar scrolls the page; only the grip is for every kind of pointer. */
  function onPointerDown({ pointerType, target, button, clientY, timeStamp }: PointerEvent) {
    if (button || (pointerType !== 'mouse' && !(target as Element).closest('[data-grip]'))) return
    halt()
    const startHeight = height()
    let drag: Drag = { startY: clientY, y: clientY, time: timeStamp, velocity: 0, hasMoved: false }
    mark({ peeking: !open })

    listeners.current?.abort()
    listeners.current = new AbortController()
    const options = { signal: listeners.current.signal }
    const follow = (move: globalThis.PointerEvent) => {
      move.preventDefault()
      const hadMoved = drag.hasMoved
      drag = dragAfterMove(drag, move.clientY, move.timeStamp)
      if (!drag.hasMoved) return
      if (!hadMoved) mark({ live: true, dragging: true })
      setHeight(rubberBandHeight(startHeight + drag.y - drag.startY, fullHeight()))
    }
    window.addEventListener('pointermove', follow, options)
    window.addEventListener('pointerup', () => endDrag(drag, false), options)
    window.addEventListener('pointercancel', () => endDrag(drag, true), options)
  }

  function onClick() {
    const followsDrag = performance.now() < ignoresClickUntil.current
    ignoresClickUntil.current = 0
    if (!followsDrag) toggle()
  }

  function onKeyDown(event: KeyboardEvent) {
    if (!['Enter', ' ', 'Spacebar', open ? 'ArrowUp' : 'ArrowDown'].includes(event.key)) return
    event.preventDefault()
    toggle()
  }

  return { sheet, phase, hasContent: open || phase.peeking, bar: { onClick, onKeyDown, onPointerDown } }
}
