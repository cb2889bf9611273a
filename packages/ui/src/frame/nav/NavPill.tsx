/*
 * Measures where the active entry stands in its track and springs one decorative element to that
 * place. The component does the measuring, after a change of route, effect or collapse and
 * whenever a box resizes; a `Glide` kept in a ref holds the animation state and writes straight to
 * the element's style, so a glide causes no renders. Each measurement goes to `aim`, which either
 * places the pill at once or starts `run`; `run` asks `stepPill` for the next state and `draw`
 * stores and shows it.
 */
import { useEffect, useLayoutEffect, useRef } from 'react'
import { useLocation } from 'react-router'
import { prefersReducedMotion } from '#kit/motion.ts'
import { type PillMotion, type PillTarget, pillTransform, resting, stepPill } from './pillSpring.ts'

/** The glass pill that glides behind the active entry. Stands directly in the track. */
export function NavPill({ effect, collapsed }: { effect?: string; collapsed: boolean }) {
  const { pathname } = useLocation()
  const element = useRef<HTMLDivElement>(null)
  const glide = useRef<Glide>(null)

  // Kept apart from the layout effect, whose cleanup runs on each change of path: a glide under
  // way goes on from its present place and speed instead of being cut off there.
  useEffect(() => () => glide.current?.stop(), [])
  useLayoutEffect(() => {
    const pill = element.current
    const track = pill?.parentElement
    if (!pill || !track) return
    glide.current ??= new Glide(pill)
    const measure = () => glide.current?.aim(activeBox(track))
    measure()
    const observer = new ResizeObserver(measure)
    // The entries are observed too, because one that changes its height moves those below it even
    // where the track keeps its size.
    for (const box of [track, ...track.querySelectorAll('.nav-item')]) observer.observe(box)
    window.addEventListener('resize', measure)
    return () => {
      observer.disconnect()
      window.removeEventListener('resize', measure)
    }
  }, [effect, pathname, collapsed])

  if (!effect) return null
  return (
    <div ref={element} className="nav-pill" data-effect={effect} aria-hidden>
      <span className="nav-pill-sheen" />
    </div>
  )
}

function activeBox(track: Element): PillTarget | null {
  const entry = track.querySelector('.nav-item.active')?.getBoundingClientRect()
  // Relative to the track, so the place doesn't depend on how far the page is scrolled. The pill
  // is inset by 2 px above and below: an entry 40 px high whose top lies 42 px under the track's
  // gives y 44 and h 36.
  return entry ? { y: entry.top - track.getBoundingClientRect().top + 2, h: entry.height - 4 } : null
}

/** Moves the pill outside React, frame by frame. */
class Glide {
  private target: PillTarget | null = null
  /** Null while the pill stands nowhere; its next place is then taken without motion. */
  private motion: PillMotion | null = null
  private frame = 0

  constructor(private readonly pill: HTMLElement) {}

  aim(target: PillTarget | null): void {
    // Observers often report a box that hasn't moved; less than half a pixel leaves the present
    // glide alone. The comparison is with the last accepted target, so small shifts add up until
    // they count.
    if (target && this.target && Math.abs(target.y - this.target.y) < 0.5 && Math.abs(target.h - this.target.h) < 0.5) {
      return
    }
    this.stop()
    this.target = target
    this.pill.style.opacity = target ? '1' : '0'
    if (!target) {
      this.motion = null
    } else if (!this.motion || prefersReducedMotion()) {
      this.draw(resting(target))
    } else {
      this.run(performance.now())
    }
  }

  stop(): void {
    cancelAnimationFrame(this.frame)
  }

  private run(before: number): void {
    this.frame = requestAnimationFrame((now) => {
      // `aim(null)` clears both, and the loop must not go on without them.
      if (!this.motion || !this.target) return
      // A frame's timestamp can lie before the `performance.now()` that `aim` took, so a step of
      // zero or negative time is skipped.
      if (now > before) this.draw(stepPill(this.motion, this.target, (now - before) / 1000))
      const { y, h, vy } = this.motion
      // The comparison is exact: the loop ends only once `stepPill` returns the target's own
      // numbers and a speed of 0.
      if (y !== this.target.y || h !== this.target.h || vy !== 0) this.run(now)
    })
  }

  private draw(motion: PillMotion): void {
    this.motion = motion
    this.pill.style.height = `${motion.h.toFixed(2)}px`
    this.pill.style.transform = pillTransform(motion)
  }
}
