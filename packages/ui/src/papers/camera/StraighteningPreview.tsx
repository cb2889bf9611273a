/*
 * Animates a still of the camera's picture so that the page in it moves from where it lay to its
 * upright place. A layout effect draws the frame on a canvas before the browser paints, then
 * changes only the CSS transform from frame to frame. Each step interpolates the four corners and
 * computes a homography to them. When the flight is over, or a time limit passes, onEnd tells the
 * caller.
 */
import { useLayoutEffect, useRef } from 'react'
import { prefersReducedMotion } from '#kit/motion.ts'
import { mapQuad, type Quad } from './find/quad.ts'
import { computeHomography } from './straighten/homography.ts'
import type { Rect, StraighteningPlan } from './straighten/straighten.ts'

export interface PreviewScene {
  plan: StraighteningPlan
  /** Where the camera's picture lies on the stage. */
  box: Rect
  frame: HTMLCanvasElement
  isLeaving: boolean
}

const DELAY_MS = 120
const MOVE_MS = 380
/**
 * Must stay above the 120 + 380 = 500 ms of a normal flight, or the timer would cut it short.
 */
const LIMIT_MS = 1400

/** The page's path from where it lies in the picture to the upright page. */
export function StraighteningPreview({ scene, onEnd }: { scene: PreviewScene; onEnd: () => void }) {
  const surface = useRef<HTMLCanvasElement>(null)
  const { plan, box, frame, isLeaving } = scene
  // A box that rounds to 0 still gets a canvas of one pixel.
  const width = Math.max(1, Math.round(box.w))
  const height = Math.max(1, Math.round(box.h))

  // biome-ignore lint/correctness/useExhaustiveDependencies: one flight a plan, whatever is drawn again meanwhile
  useLayoutEffect(() => {
    const canvas = surface.current
    const context = canvas?.getContext('2d')
    if (!canvas || !context) return onEnd()
    canvas.width = width
    canvas.height = height
    context.drawImage(frame, 0, 0, width, height)
    // Plan and box are in stage coordinates, the transform in those of the canvas: with the box at
    // x = 40, a corner at 150 becomes 110.
    const from = mapQuad(plan.stage, ({ x, y }) => ({ x: x - box.x, y: y - box.y }))
    const to = cornersOf({ ...plan.to, x: plan.to.x - box.x, y: plan.to.y - box.y })
    // With reduced motion the negative delay makes progress (0 + 380) / 380 = 1 in the first
    // frame, so the page jumps to its end.
    const delay = prefersReducedMotion() ? -MOVE_MS : DELAY_MS
    const start = performance.now()
    let request = 0
    const step = () => {
      // After 310 ms progress is (310 - 120) / 380 = 0.5, which the easing below turns into 1 -
      // 0.5³ = 0.875 of the way.
      const progress = Math.min(1, Math.max(0, (performance.now() - start - delay) / MOVE_MS))
      if (progress > 0) canvas.style.transform = transformBetween(from, to, 1 - (1 - progress) ** 3)
      if (progress < 1) request = requestAnimationFrame(step)
      else onEnd()
    }
    request = requestAnimationFrame(step)
    // A window in the background draws no frames.
    const limit = setTimeout(onEnd, LIMIT_MS)
    return () => {
      cancelAnimationFrame(request)
      clearTimeout(limit)
      canvas.width = 0
    }
  }, [plan])

  return (
    <canvas
      ref={surface}
      className="cam-shoot-warp"
      data-out={isLeaving ? '1' : undefined}
      style={{ clipPath: plan.clip }}
    />
  )
}

const cornersOf = ({ x, y, w, h }: Rect): Quad => [
  { x, y },
  { x: x + w, y },
  { x: x + w, y: y + h },
  { x, y: y + h },
]

/**
 * Starts from the original corners each time, so no rounding error builds up over the frames.
 * Without a homography the empty string removes the transform.
 */
function transformBetween(from: Quad, to: Quad, share: number): string {
  const reached = mapQuad(from, ({ x, y }, index) => ({
    x: x + (to[index].x - x) * share,
    y: y + (to[index].y - y) * share,
  }))
  const map = computeHomography(from, reached)
  if (!map) return ''
  const [a, b, c, d, e, f, g, h] = map
  // The matrix is written column by column.
  return `matrix3d(${[a, d, 0, g, b, e, 0, h, 0, 0, 1, 0, c, f, 0, 1].join(', ')})`
}
