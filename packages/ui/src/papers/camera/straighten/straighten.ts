import { distance, mapQuad, type Point, type Quad, type QuadDetection, quadSides } from '../find/quad.ts'

export interface Rect {
  x: number
  y: number
  w: number
  h: number
}

export interface Size {
  w: number
  h: number
}

/** How a photographed page is pulled upright. */
export interface StraighteningPlan {
  /** The page's outline, slightly widened, on the screen and in the captured picture. */
  stage: Quad
  canvas: Quad
  /** The upright page in pixels. */
  size: Size
  /** Where the page lands on the screen. */
  to: Rect
  /** The outline as a clip path of the shown picture. */
  clip: string
}

/** The longer side of a saved page. */
const MAX_PAGE_EDGE = 1920

const hasArea = (size: Size | null): size is Size => !!size && size.w > 0 && size.h > 0

/** Whether an outline is certain enough to pull the page straight along it. */
export function isStraightenable({
  clipped,
  fullFrame,
  refined,
  anchored,
  byModel,
  fromStill,
}: QuadDetection): boolean {
  return !clipped && !fullFrame && (!refined || anchored === 4 || !!byModel || !!fromStill)
}

/** Moves every corner away from the middle by a share of the mean side, so that no letter at the border is lost. */
export function expandQuad(quad: Quad, share = 0.02): Quad {
  const { top, right, bottom, left } = quadSides(quad)
  const reach = Math.max(1, ((top + right + bottom + left) / 4) * share)
  const middle: Point = { x: 0, y: 0 }
  for (const { x, y } of quad) {
    middle.x += x / 4
    middle.y += y / 4
  }
  return mapQuad(quad, (corner) => {
    const away = distance(middle, corner)
    if (away < 1e-6) return corner
    const factor = 1 + reach / away
    return { x: middle.x + (corner.x - middle.x) * factor, y: middle.y + (corner.y - middle.y) * factor }
  })
}

/** Null when the outline isn't to be trusted; the photo is then cut to the guide frame. */
export function planStraightening(
  outline: QuadDetection | null,
  video: Rect | null,
  guide: Rect | null,
  capture: Size,
  expansion: number,
): StraighteningPlan | null {
  if (!outline || !isStraightenable(outline)) return null
  if (!hasArea(video) || !hasArea(guide) || !hasArea(capture)) return null
  const place = ({ x, y, w, h }: Rect) =>
    expandQuad(
      mapQuad(outline.quad, (corner) => ({ x: x + corner.x * w, y: y + corner.y * h })),
      expansion,
    )
  const stage = place(video)
  const canvas = place({ x: 0, y: 0, ...capture })
  const size = uprightSize(canvas)
  const to = fitInside(guide, size.w / size.h)
  if (!hasArea(to)) return null
  const clip = stage.map(({ x, y }) => `${percent(x - video.x, video.w)} ${percent(y - video.y, video.h)}`).join(', ')
  return { stage, canvas, size, to, clip: `polygon(${clip})` }
}

const percent = (part: number, whole: number) => `${((part / whole) * 100).toFixed(2)}%`

function uprightSize(quad: Quad): Size {
  const { top, right, bottom, left } = quadSides(quad)
  const w = (top + bottom) / 2
  const h = (left + right) / 2
  const scale = Math.min(1, MAX_PAGE_EDGE / Math.max(w, h))
  return { w: Math.max(1, Math.round(w * scale)), h: Math.max(1, Math.round(h * scale)) }
}

/** The largest rectangle of a shape inside a frame, in its middle. */
export function fitInside(frame: Rect, ratio: number): Rect {
  const w = Math.min(frame.w, frame.h * ratio)
  const h = w / ratio
  return { x: frame.x + (frame.w - w) / 2, y: frame.y + (frame.h - h) / 2, w, h }
}

/** The part of a captured picture that the guide frame shows; null when that would lose too much of it. */
export function guideCut(capture: Size, guide: Rect | null, video: Rect | null): Rect | null {
  if (!hasArea(capture) || !hasArea(guide) || !hasArea(video)) return null
  const scaleX = capture.w / video.w
  const scaleY = capture.h / video.h
  const cut = {
    x: Math.round((guide.x - video.x) * scaleX),
    y: Math.round((guide.y - video.y) * scaleY),
    w: Math.round(guide.w * scaleX),
    h: Math.round(guide.h * scaleY),
  }
  const isInside = cut.x >= 0 && cut.y >= 0 && cut.x + cut.w <= capture.w + 1 && cut.y + cut.h <= capture.h + 1
  const isLarge = cut.w >= 64 && cut.h >= 64 && cut.w * cut.h >= (capture.w * capture.h) / 2
  return isInside && isLarge ? cut : null
}
