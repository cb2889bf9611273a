/*
 * Draws the dial as stacked SVG layers and turns clicks and keys into the opening of a dimension
 * or a skill. The ring's motion and the skill dots live in useDialSpin, which gets the element and
 * the dot specs and returns the refs, pointer handlers and hit tests used here. A click goes first
 * to the dots and then to the segments. The arrow keys move the index, which the parent holds, and
 * nudge the ring.
 */
import { type KeyboardEvent, type MouseEvent, memo, type ReactNode, type RefObject, useMemo } from 'react'
import { playSound } from '#kit/sound/playSound.ts'
import type { SkillMark } from '#service/api/skillsApi.ts'
import type { DimensionView } from '../dimensionView.ts'
import { DialSegments } from './DialSegments.tsx'
import { DialTicks } from './DialTicks.tsx'
import { CENTRE, segmentAt } from './dialShapes.ts'
import { skillDotSpecs } from './skillDotSpecs.ts'
import { useDialSpin } from './useDialSpin.ts'
import './dial.css'

/** The band of the segments that takes clicks: a little wider than what is drawn. */
const CLICK_INNER = 304
/**
 * Both limits lie 8 units outside the score ring, which runs from 312 to 410.
 */
const CLICK_OUTER = 418

export interface ScreenPoint {
  x: number
  y: number
}

interface CapabilityDialProps {
  ref: RefObject<HTMLDivElement | null>
  views: readonly DimensionView[]
  /** The dimension whose insight is open. */
  openId: string | null
  /** The dimension that the arrow keys are at. */
  index: number
  setIndex: (index: number) => void
  marks: readonly SkillMark[] | null | undefined
  /** The scores grow from the inside. */
  isPlaying: boolean
  /**
   * The anchor is in client coordinates, or null when the keyboard opened the dimension.
   */
  onOpenDimension: (dimensionId: string, anchor: ScreenPoint | null) => void
  onOpenSkill: (skillId: string, name: string) => void
  /** The pupil, in the middle. */
  children: ReactNode
}

export const CapabilityDial = memo(function CapabilityDial(props: CapabilityDialProps) {
  const { ref, views, openId, index, setIndex, marks, isPlaying, onOpenDimension, onOpenSkill, children } = props
  const count = views.length
  // Memoised so that the spin gets the same list until the marks or the views change.
  const specs = useMemo(() => skillDotSpecs(marks, views), [marks, views])
  const spin = useDialSpin(ref, count, specs)
  // The parent's index may lie past the end when there are fewer views than before. At least one
  // view is required, as the slider's text reads from it.
  const current = Math.min(index, count - 1)
  const view = views[current]

  const openDimension = (dimensionId: string, anchor: ScreenPoint | null) => {
    playSound('open')
    onOpenDimension(dimensionId, anchor)
  }
  const onClick = (event: MouseEvent) => {
    const point = spin.takeTap(event)
    if (!point) return
    // The dots have to be asked before the band test: they orbit at 449, beyond CLICK_OUTER, so
    // that test would return first.
    const dot = spin.dotAt(point)
    if (dot) {
      playSound('open')
      return onOpenSkill(dot.key, dot.name)
    }
    const dx = point.x - CENTRE
    const dy = point.y - CENTRE
    const distance = Math.hypot(dx, dy)
    if (distance < CLICK_INNER || distance > CLICK_OUTER) return
    // Swapping the arguments and negating dy measures clockwise from the top. A point straight to
    // the right gives 90, which is segment 2 of 11; one straight to the left gives -90, which
    // segmentAt wraps to 270, segment 8.
    const segment = segmentAt((Math.atan2(dx, -dy) * 180) / Math.PI, count)
    openDimension(views[segment].dimensionId, { x: event.clientX, y: event.clientY })
  }
  const onKeyDown = (event: KeyboardEvent) => {
    if (event.key === 'Enter' || event.key === ' ') {
      // Keeps the space bar from scrolling the page; the arrow keys below need the same.
      event.preventDefault()
      openDimension(view.dimensionId, null)
    } else if (event.key === 'ArrowLeft' || event.key === 'ArrowRight') {
      event.preventDefault()
      const direction = event.key === 'ArrowRight' ? 1 : -1
      // Adding count keeps the remainder from going negative: left from 0 of 11 gives 10.
      setIndex((current + direction + count) % count)
      spin.nudge(direction)
      playSound('detent')
    }
  }

  return (
    <div
      ref={ref}
      className="pt-dial"
      role="slider"
      tabIndex={0}
      aria-label="选择能力维度"
      aria-valuemin={1}
      aria-valuemax={count}
      aria-valuenow={current + 1}
      aria-valuetext={`${view.idx} ${view.name}`}
      onClick={onClick}
      onKeyDown={onKeyDown}
      {...spin.pointerHandlers}
    >
      <DialLayer>
        <DialTicks count={count} ring={spin.ring} />
      </DialLayer>
      <DialLayer>
        <DialSegments views={views} openId={openId} isPlaying={isPlaying} />
      </DialLayer>
      <DialLayer>
        <g className="pt-skilldots" ref={spin.dotGroup} />
      </DialLayer>
      <div className="pt-core">{children}</div>
    </div>
  )
})

/** Each on a layer of its own, so that what turns never repaints what stands still. */
const DialLayer = ({ children }: { children: ReactNode }) => (
  <svg className="pt-dial-layer" viewBox="0 0 1000 1000" aria-hidden>
    {children}
  </svg>
)
