// A pet under the pointer: it looks at it, likes being stroked, and can be pulled a little way. The styles are written
// straight to the elements, once a frame; React hears only of the start and the end of a drag.
import { type PointerEvent, type RefObject, useEffect, useRef, useState } from 'react'
import { clamp } from '#domain/numbers.ts'
import { prefersReducedMotion } from '#kit/motion.ts'
import { RIG_EASE_POP } from './motion.ts'

const DRAG_FROM_PX = 4
/**
 * Overlaps with the drag on purpose of the numbers: a press that strays 5px pulls the picture and
 * still counts as a tap.
 */
const TAP_UP_TO_PX = 6
const STROKE_GAP_MS = 620
/**
 * Outlasts the .5s transition in `letGo`, so that the spring isn't cut short.
 */
const SPRING_BACK_MS = 520

interface Spot {
  x: number
  y: number
}

const shift = (x: number, y: number) => `translate(${x.toFixed(2)}px, ${y.toFixed(2)}px)`
const turn = (degrees: number) => `rotate(${degrees.toFixed(2)}deg)`

/** From the pointer's place on the picture, -1 to 1 each way. */
const FOLLOWERS: Record<string, (spot: Spot) => string> = {
  eyes: ({ x, y }) => shift(1.7 * x, 1.2 * y),
  earL: ({ x }) => turn(8 * x),
  earR: ({ x }) => turn(8 * x),
  hair: ({ x, y }) => turn(10 * x + 3 * y),
  mouth: ({ x, y }) => shift(0.7 * x, 0.5 * y),
}

/**
 * Writes to the part itself, while the clips of the sheet run on the layers inside it, so looking
 * and moving add up. Without a spot the inline transform is taken away.
 */
function follow(svg: SVGSVGElement, spot: Spot | null) {
  for (const [part, transformOf] of Object.entries(FOLLOWERS)) {
    for (const group of svg.querySelectorAll<SVGGElement>(`[data-part="${part}"]`)) {
      group.style.transform = spot ? transformOf(spot) : ''
    }
  }
}

/**
 * For a size of 100 the picture goes at most 34px sideways and 23.8px up or down. The turn uses
 * the whole pull, 52px giving 2 degrees, and so goes on growing up to 9 after the shift has
 * stopped.
 */
function pulled(dx: number, dy: number, size: number) {
  const reach = 0.34 * size
  const [x, y] = [clamp(dx, -reach, reach), clamp(dy, -0.7 * reach, 0.7 * reach)]
  return `translate(${x.toFixed(1)}px, ${y.toFixed(1)}px) ${turn(clamp(dx / 26, -9, 9))}`
}

interface Touch {
  /**
   * The place where the press began, in client pixels, and the greatest distance from it so far.
   */
  press?: Spot & { id: number; moved: number }
  pointer?: Spot
  strokedAt?: number
  frame?: number
  springTimer?: ReturnType<typeof setTimeout>
}

interface RigPointerOptions {
  size: number
  /** both get the place in the pixels of the picture's box */
  onTap: (at: Spot) => void
  onStroke?: (at: Spot) => void
}

export function useRigPointer(picture: RefObject<SVGSVGElement | null>, { size, onTap, onStroke }: RigPointerOptions) {
  const [isDragged, setDragged] = useState(false)
  // One object for all renders: the handlers change it without causing a new one.
  const touch = useRef<Touch>({}).current
  useEffect(
    () => () => {
      if (touch.frame !== undefined) cancelAnimationFrame(touch.frame)
      // Were the effect to run again on the same object, an old number here would keep
      // `onPointerMove` from asking for another frame.
      touch.frame = undefined
      clearTimeout(touch.springTimer)
    },
    [touch],
  )

  function draw() {
    // Comes before the early return, so that the next move can ask for a frame in any case.
    touch.frame = undefined
    const svg = picture.current
    const { press, pointer } = touch
    if (!svg || !pointer) return
    const { left, top, width, height } = svg.getBoundingClientRect()
    if (press && press.moved > DRAG_FROM_PX)
      svg.style.transform = pulled(pointer.x - press.x, pointer.y - press.y, size)
    // 150 of 200 pixels gives 0.5. A captured pointer may be far outside, hence the clamp.
    const across = (offset: number, length: number) => clamp((offset / length) * 2 - 1, -1, 1)
    if (width && height) follow(svg, { x: across(pointer.x - left, width), y: across(pointer.y - top, height) })
  }

  /** Measured on the wrapper, which stays put while the picture is pulled; the page may have scaled both. */
  function spotOf({ currentTarget, clientX, clientY }: PointerEvent<SVGSVGElement>): Spot {
    const { left, top, width } = currentTarget.parentElement!.getBoundingClientRect()
    // A size of 120 shown 240 wide gives 0.5, so 60 client pixels become 30.
    const scale = width ? size / width : 1
    return { x: (clientX - left) * scale, y: (clientY - top) * scale }
  }

  function onPointerDown({ currentTarget: svg, clientX, clientY, pointerId }: PointerEvent<SVGSVGElement>) {
    if (prefersReducedMotion()) return
    touch.press = { x: clientX, y: clientY, id: pointerId, moved: 0 }
    svg.setPointerCapture?.(pointerId)
    // The timer of an earlier spring would otherwise remove the transition set below in the middle
    // of a press.
    clearTimeout(touch.springTimer)
    svg.style.transition = 'none'
  }

  function onPointerMove(event: PointerEvent<SVGSVGElement>) {
    const { press } = touch
    if (prefersReducedMotion() || (press && press.id !== event.pointerId)) return
    touch.pointer = { x: event.clientX, y: event.clientY }
    // Further moves before the frame only replace `pointer`; `draw` reads the latest.
    touch.frame ??= requestAnimationFrame(draw)
    if (press) {
      const wasDragged = press.moved > DRAG_FROM_PX
      // Never shrinks: a pointer that goes 10px out and comes back has still been dragged, and
      // makes no tap.
      press.moved = Math.max(press.moved, Math.hypot(event.clientX - press.x, event.clientY - press.y))
      if (!wasDragged && press.moved > DRAG_FROM_PX) setDragged(true)
    } else if (onStroke && performance.now() - (touch.strokedAt ?? -STROKE_GAP_MS) >= STROKE_GAP_MS) {
      // The first stroke needs no wait, as a missing time counts as one whole gap ago.
      touch.strokedAt = performance.now()
      onStroke(spotOf(event))
    }
  }

  function letGo({ currentTarget: { style }, pointerId }: PointerEvent<SVGSVGElement>) {
    const { press } = touch
    // Ignores other fingers, and the leave that follows a release, so a press springs back once.
    if (!press || press.id !== pointerId) return undefined
    touch.press = undefined
    setDragged(false)
    style.transition = `transform .5s ${RIG_EASE_POP}`
    // Names the same functions as `pulled`, so that shift and turn each spring back by themselves.
    style.transform = 'translate(0px, 0px) rotate(0deg)'
    touch.springTimer = setTimeout(() => style.removeProperty('transition'), SPRING_BACK_MS)
    return press
  }

  function release(event: PointerEvent<SVGSVGElement>) {
    const press = letGo(event)
    if (press && press.moved <= TAP_UP_TO_PX) onTap(spotOf(event))
  }

  /** A press keeps the pointer here, unless something around the picture has taken it over. */
  function onPointerLeave(event: PointerEvent<SVGSVGElement>) {
    letGo(event)
    // A frame that is still waiting then draws nothing, and can't turn the eyes back to a pointer
    // that has gone.
    touch.pointer = undefined
    follow(event.currentTarget, null)
  }

  // The handlers belong on the element that `picture` holds, and it needs a parent, which `spotOf`
  // measures.
  return {
    isDragged,
    handlers: { onPointerDown, onPointerMove, onPointerUp: release, onPointerCancel: release, onPointerLeave },
  }
}
