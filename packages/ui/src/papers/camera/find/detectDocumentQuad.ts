import { edgeSupport, fitQuadToEdges } from './edgeFit.ts'
import { medianSmooth3, sobelGradients } from './gradients.ts'
import { growRegion, regionExtent, startPixel } from './paperRegion.ts'
import {
  fullFrameDetection,
  hasFiniteCorners,
  MIN_QUAD_AREA,
  mapQuad,
  maxCornerShift,
  orderQuad,
  type Point,
  type Quad,
  type QuadDetection,
  quadArea,
} from './quad.ts'
import { quadShape, type Region, shapeAcceptable, shareOutside } from './quadShape.ts'
import type { WorkImage } from './workImage.ts'

const MIN_SIDE = 32

/**
 * Finds the sheet of paper in a picture by growing it from the brightest spot near the middle. Where the shape that comes
 * out is doubtful, its outline is moved onto the picture's edges.
 */
export function detectDocumentQuad(image: WorkImage): QuadDetection | null
export function detectDocumentQuad(luma: Uint8ClampedArray, w: number, h: number): QuadDetection | null
export function detectDocumentQuad(picture: WorkImage | Uint8ClampedArray, width = 0, height = 0) {
  const image = 'luma' in picture ? picture : { luma: picture, w: width, h: height }
  const { luma, w, h } = image
  if (!isReadable(image) || contrast(luma) < 12) return null

  const chroma = image.chroma?.length === w * h ? medianSmooth3(image.chroma, w, h) : undefined
  const smooth = { luma: medianSmooth3(luma, w, h), chroma, w, h }
  const region = growRegion(smooth, startPixel(image))
  const share = region.count / (w * h)
  if (share < MIN_QUAD_AREA) return null

  const { corners, borderShares } = regionExtent(region)
  const fillsFrame = () => (share < 0.88 ? null : fullFrameDetection())
  if (borderShares.every((covered) => covered >= 0.95)) return fillsFrame()
  const near = Math.max(3, Math.round(0.02 * Math.min(w, h)))
  const reaches = (margin: number) => (corner: Point) =>
    corner.x <= margin || corner.x >= w - 1 - margin || corner.y <= margin || corner.y >= h - 1 - margin
  const clipped = corners.some(reaches(0))
  if (!clipped && corners.every(reaches(near))) return fillsFrame()

  const outline = settleOutline(smooth, region, corners, clipped)
  const quad = outline && toFractions(outline.quad, w, h)
  return quad && { ...outline, quad, fullFrame: false }
}

/** Takes the region's corners as they are when shape and edges speak for them, else fits them to the edges. */
function settleOutline({ luma, w, h }: WorkImage, region: Region, corners: Quad, clipped: boolean) {
  const gradients = sobelGradients(luma, w, h)
  const isPaper = shapeAcceptable(quadShape(corners, region), clipped)
  const supported = corners.filter((corner, index) => edgeSupport(gradients, corner, corners[(index + 1) % 4]) >= 0.6)
  // With a hand on a corner the outline would cut off a strip of the page that is plainly there.
  const asFound = clipped || shareOutside(region, corners) <= 0.03 ? { quad: corners, clipped } : null
  if (isPaper && supported.length >= (clipped ? 2 : 3)) return asFound

  const fit = fitQuadToEdges(gradients, corners)
  const before = quadArea(corners)
  const after = fit ? quadArea(fit.quad) : 0
  const isSound =
    fit &&
    after >= Math.max(0.5 * before, MIN_QUAD_AREA * w * h) &&
    after <= 1.08 * before &&
    shapeAcceptable(quadShape(fit.quad, region), true)
  if (!isSound) return isPaper && !clipped ? asFound : null
  const runsOut = fit.quad.some(({ x, y }) => x <= 0.5 || x >= w - 0.5 || y <= 0.5 || y >= h - 0.5)
  return { quad: fit.quad, clipped: runsOut, refined: true, anchored: fit.anchored }
}

/** Moves a quad that came from elsewhere onto the strong edges beside it; null when that would move it far. */
export function refineDocumentQuad(image: WorkImage, quad: Quad): { quad: Quad; anchored: number } | null {
  const { luma, w, h } = image
  if (!isReadable(image) || !hasFiniteCorners(quad)) return null
  const given = mapQuad(quad, ({ x, y }) => ({ x: x * w, y: y * h }))
  const before = quadArea(given)
  if (before <= 0) return null

  const fit = fitQuadToEdges(sobelGradients(medianSmooth3(luma, w, h), w, h), given, {
    angleDeg: 7,
    inRatio: 0.25,
    inMaxPx: Math.max(6, Math.round(0.1 * Math.min(w, h))),
  })
  if (!fit || !shapeAcceptable(quadShape(fit.quad), true)) return null
  const after = quadArea(fit.quad)
  if (after < 0.6 * before || after > 1.25 * before) return null
  const refined = toFractions(fit.quad, w, h)
  if (!refined || maxCornerShift(orderQuad(quad) ?? quad, refined) > 0.05) return null
  return { quad: refined, anchored: fit.anchored }
}

const isReadable = ({ luma, w, h }: WorkImage) => w >= MIN_SIDE && h >= MIN_SIDE && luma.length === w * h

function toFractions(quad: Quad, w: number, h: number): Quad | null {
  const within = (value: number) => Math.min(1, Math.max(0, value))
  const fractions = mapQuad(quad, ({ x, y }) => ({ x: within(x / w), y: within(y / h) }))
  return quadArea(fractions) < MIN_QUAD_AREA ? null : orderQuad(fractions)
}

/** The grey levels between the darkest and the brightest twentieth of the picture. */
function contrast(luma: Uint8ClampedArray): number {
  const counts = new Uint32Array(256)
  for (const grey of luma) counts[grey]++
  const percentile = (share: number) => {
    const wanted = Math.round(luma.length * share)
    let running = 0
    const level = counts.findIndex((count) => {
      running += count
      return running >= wanted
    })
    return level < 0 ? 255 : level
  }
  return percentile(0.95) - percentile(0.05)
}
