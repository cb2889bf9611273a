/*
 * Turns pointer presses on a dial into a spin and tells a tap from the end of a drag. The hook
 * keeps one Spin, which joins the motion, the tick ring and the skill dots; layout effects attach
 * the two drawn groups to it. The pointer handlers feed angles to the motion and call kick, which
 * starts a frame loop that runs until neither the ring nor the dots move. A press is recorded on
 * pointer down, judged on pointer up and used up by takeTap on the click that follows.
 */
import { type MouseEvent, type PointerEvent, type RefObject, useEffect, useLayoutEffect, useRef, useState } from 'react'
import { prefersReducedMotion } from '#kit/motion.ts'
import { playSound } from '#kit/sound/playSound.ts'
import { DialMotion, framesBetween } from './dialMotion.ts'
import { CENTRE, type DialPoint } from './dialShapes.ts'
import type { SkillDotSpec } from './skillDotSpecs.ts'
import { createSkillDots, type SkillDots } from './skillDots.ts'
import { createTickRing } from './tickRing.ts'

/** A press that moved farther or lasted longer is no tap. */
const TAP_DISTANCE = 6
const TAP_MS = 700

interface Tap {
  x: number
  y: number
  time: number
  pointer: number
  /**
   * Stays false until the release has shown that the press was short and still, so a press without
   * its release never counts as a tap.
   */
  ok: boolean
}

/**
 * Lets the pupil spin the dial. What moves is written straight into the drawing: no frame renders a component, and no
 * frame is asked for while everything rests.
 */
export function useDialSpin(dial: RefObject<HTMLElement | null>, count: number, specs: readonly SkillDotSpec[]) {
  const ring = useRef<SVGGElement>(null)
  const dotGroup = useRef<SVGGElement>(null)
  // The initialiser runs when the component mounts, so the angle and the running loop outlive
  // renders and changes of count or specs.
  const [spin] = useState(() => new Spin())

  // A layout effect runs before the browser paints, so the ring is first seen at the current
  // angle. A new count builds a new painter.
  useLayoutEffect(() => (ring.current ? spin.attachRing(ring.current, count) : undefined), [spin, count])
  useLayoutEffect(() => (dotGroup.current ? spin.attachDots(dotGroup.current, specs) : undefined), [spin, specs])
  useEffect(() => () => spin.stop(), [spin])

  const tap = useRef<Tap | null>(null)
  return {
    ring,
    dotGroup,
    nudge: (direction: 1 | -1) => spin.nudge(direction),
    dotAt: ({ x, y }: DialPoint) => spin.dots?.hitTest(x, y) ?? null,
    /** Where a click that is no end of a spin lies in the dial's frame; each press counts once. */
    takeTap: (event: MouseEvent): DialPoint | null => {
      // Read before the press is cleared, so a second click without a new press finds null and
      // yields no point.
      const isTap = tap.current?.ok
      tap.current = null
      return isTap ? framePoint(dial, event) : null
    },
    pointerHandlers: {
      onPointerDown: (event: PointerEvent<HTMLElement>) => {
        if (event.button !== 0) return
        tap.current = { x: event.clientX, y: event.clientY, time: event.timeStamp, pointer: event.pointerId, ok: false }
        try {
          event.currentTarget.setPointerCapture(event.pointerId)
        } catch {
          // The dial turns all the same, as long as the pointer stays on it.
        }
        spin.motion.press(event.pointerId, pointerAngle(dial, event), event.timeStamp)
        spin.kick()
      },
      onPointerMove: (event: PointerEvent) => {
        // Hover moves stop here, before the dial's box is measured.
        if (spin.motion.mode !== 'drag') return
        if (spin.motion.move(event.pointerId, pointerAngle(dial, event), event.timeStamp)) spin.kick()
      },
      onPointerUp: (event: PointerEvent) => {
        if (spin.motion.release(event.pointerId)) spin.kick()
        const press = tap.current
        // The release of another pointer must not judge this press.
        if (press?.pointer !== event.pointerId) return
        const moved = Math.hypot(event.clientX - press.x, event.clientY - press.y)
        press.ok = moved <= TAP_DISTANCE && event.timeStamp - press.time <= TAP_MS
      },
      onPointerCancel: () => {
        tap.current = null
        if (spin.motion.cancel()) spin.kick()
      },
      // The tap is left alone, unlike on a cancel: capture is also lost after an ordinary release,
      // and the click still to come needs the tap.
      onLostPointerCapture: () => {
        if (spin.motion.cancel()) spin.kick()
      },
    },
  }
}

/** The moving parts of one dial and the loop that moves them. */
class Spin {
  dots: SkillDots | null = null
  readonly motion = new DialMotion({
    isQuiet: prefersReducedMotion(),
    onDetent: () => playSound('detent'),
    onUnwind: (degrees) => this.dots?.shift(-degrees),
  })
  private paintRing: ((angle: number) => void) | null = null
  private frame = 0
  private lastTime: number | null = null

  attachRing(group: SVGGElement, count: number): void {
    this.paintRing = createTickRing(group, count)
    this.paintRing(this.motion.angle)
  }

  attachDots(group: SVGGElement, specs: readonly SkillDotSpec[]): () => void {
    const dots = createSkillDots(group, specs)
    this.dots = dots
    dots.settle(this.motion.angle)
    return () => dots.destroy()
  }

  nudge(direction: 1 | -1): void {
    this.motion.nudge(direction)
    this.kick()
  }

  kick(): void {
    // Frame ids are never 0, so 0 means that no frame is pending, and repeated kicks can't start a
    // second loop.
    this.frame ||= requestAnimationFrame(this.step)
  }

  stop(): void {
    cancelAnimationFrame(this.frame)
    this.frame = 0
    this.lastTime = null
  }

  private readonly step = (time: number) => {
    // The first frame after a rest has no earlier time to measure from, so it counts as 0.4 of a
    // frame.
    const frames = this.lastTime === null ? 0.4 : framesBetween(time, this.lastTime)
    const isTurning = this.motion.step(frames)
    this.paintRing?.(this.motion.angle)
    // Runs even when the ring has stopped, because the dots may still be catching up with it.
    const isTrailing = this.dots?.step(frames, this.motion.angle) ?? false
    const goesOn = isTurning || isTrailing
    // Forgetting the time at rest keeps the pause from being counted as one huge step at the next
    // kick.
    this.lastTime = goesOn ? time : null
    this.frame = goesOn ? requestAnimationFrame(this.step) : 0
  }
}

function centreOf(dial: RefObject<HTMLElement | null>) {
  // Without an element the empty rectangle gives width 0, which framePoint answers with null.
  const { left, top, width, height } = dial.current?.getBoundingClientRect() ?? new DOMRect()
  return { x: left + width / 2, y: top + height / 2, width }
}

/** Degrees, growing clockwise. */
function pointerAngle(dial: RefObject<HTMLElement | null>, { clientX, clientY }: PointerEvent): number {
  const { x, y } = centreOf(dial)
  // Screen y grows downwards, which makes the angle clockwise: right of the centre is 0, straight
  // below it 90, straight above it -90.
  return (Math.atan2(clientY - y, clientX - x) * 180) / Math.PI
}

function framePoint(dial: RefObject<HTMLElement | null>, { clientX, clientY }: MouseEvent): DialPoint | null {
  const { x, y, width } = centreOf(dial)
  if (width === 0) return null
  const scale = (2 * CENTRE) / width
  return { x: CENTRE + (clientX - x) * scale, y: CENTRE + (clientY - y) * scale }
}
