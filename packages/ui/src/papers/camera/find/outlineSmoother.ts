/*
 * Turns a stream of detections into calm changes of one outline. The returned function takes one
 * offer per detection and calls `show` only when the outline changes. Its counters of misses and
 * jumps live in the closure, so every run needs a smoother of its own.
 */
import { mapQuad, maxCornerShift, type QuadDetection } from './quad.ts'

const FOLLOW = 0.55

/** Keeps the outline on the screen calm: it follows small moves softly, and believes a jump or a loss only when repeated. */
export function createOutlineSmoother(show: (outline: QuadDetection | null) => void) {
  let shown: QuadDetection | null = null
  let misses = 0
  let jumps = 0
  const change = (outline: QuadDetection | null) => {
    if (shown === outline) return
    shown = outline
    show(outline)
  }

  return (offer: QuadDetection | null) => {
    if (!offer) {
      // A miss between two jumps breaks the row, so they don't add up.
      jumps = 0
      misses++
      if (misses >= 3) change(null)
      return
    }
    misses = 0
    if (!shown) return change(offer)
    if (isJump(shown, offer)) {
      jumps++
      // The second jump is taken whole, without being compared to the first.
      if (jumps < 2) return
      jumps = 0
      return change(offer)
    }
    jumps = 0
    change(blend(shown, offer))
  }
}

const isJump = (shown: QuadDetection, offer: QuadDetection) =>
  shown.fullFrame !== offer.fullFrame ||
  shown.clipped !== offer.clipped ||
  maxCornerShift(shown.quad, offer.quad) > 0.12

function blend(shown: QuadDetection, offer: QuadDetection): QuadDetection {
  const quad = mapQuad(shown.quad, ({ x, y }, index) => ({
    x: (1 - FOLLOW) * x + FOLLOW * offer.quad[index].x,
    y: (1 - FOLLOW) * y + FOLLOW * offer.quad[index].y,
  }))
  return { ...offer, quad, ...(offer.refined && { anchored: offer.anchored ?? 0 }) }
}
