export interface Point {
  x: number
  y: number
}

/** Top-left, top-right, bottom-right, bottom-left: clockwise on the screen. */
export type Quad = readonly [Point, Point, Point, Point]

/** A sheet of paper in a picture, in fractions of the picture's width and height. */
export interface QuadDetection {
  quad: Quad
  /** The paper fills the whole picture; the quad is then `FULL_FRAME`. */
  fullFrame: boolean
  /** Part of the paper lies outside the picture. */
  clipped: boolean
  /** The quad was fitted to edges in the picture, `anchored` of which were found. */
  refined?: boolean
  anchored?: number
  byModel?: boolean
  fromStill?: boolean
}

/** The least area of a sheet, as a share of the picture. */
export const MIN_QUAD_AREA = 0.1

const INSET = 0.006
const FULL_FRAME: Quad = [
  { x: INSET, y: INSET },
  { x: 1 - INSET, y: INSET },
  { x: 1 - INSET, y: 1 - INSET },
  { x: INSET, y: 1 - INSET },
]
export const fullFrameDetection = (): QuadDetection => ({ quad: FULL_FRAME, fullFrame: true, clipped: false })

export const mapQuad = (quad: Quad, change: (corner: Point, index: number) => Point): Quad => [
  change(quad[0], 0),
  change(quad[1], 1),
  change(quad[2], 2),
  change(quad[3], 3),
]

export const distance = (a: Point, b: Point) => Math.hypot(b.x - a.x, b.y - a.y)

const signedArea = (quad: Quad) =>
  quad.reduce((sum, corner, index) => {
    const next = quad[(index + 1) % 4]
    return sum + corner.x * next.y - next.x * corner.y
  }, 0) / 2

export const quadArea = (quad: Quad) => Math.abs(signedArea(quad))

export const hasFiniteCorners = (quad: Quad) => quad.every(({ x, y }) => Number.isFinite(x) && Number.isFinite(y))

/** The angle between the rays from `corner` to `a` and to `b`, in degrees up to 180. */
export function cornerAngle(corner: Point, a: Point, b: Point): number {
  const ax = a.x - corner.x
  const ay = a.y - corner.y
  const bx = b.x - corner.x
  const by = b.y - corner.y
  return (Math.abs(Math.atan2(ax * by - ay * bx, ax * bx + ay * by)) * 180) / Math.PI
}

/** Puts four corners into the order of a quad; null when no sheet of paper looks like that. */
export function orderQuad(points: readonly Point[]): Quad | null {
  const down = points.toSorted((a, b) => a.x + a.y - (b.x + b.y))
  const right = points.toSorted((a, b) => b.x - b.y - (a.x - a.y))
  const quad: Quad = [down[0], right[0], down[3], right[3]]
  if (!(signedArea(quad) > 0)) return null
  const isPaper = quad.every((corner, index) => {
    const angle = cornerAngle(corner, quad[(index + 3) % 4], quad[(index + 1) % 4])
    // A right angle drawn in fractions may miss its bound by a rounding error.
    return angle >= 50 - 1e-9 && angle <= 135 + 1e-9
  })
  return isPaper ? quad : null
}

/** How far the corner that moved most lies from where it was. */
export const maxCornerShift = (a: Quad, b: Quad) => Math.max(...a.map((corner, index) => distance(corner, b[index])))

const BORDER = 0.012
/** How many corners lie at the picture's border, where the paper probably goes on. */
export const cornersAtBorder = (quad: Quad) =>
  quad.filter(({ x, y }) => x <= BORDER || x >= 1 - BORDER || y <= BORDER || y >= 1 - BORDER).length

interface QuadSides {
  top: number
  right: number
  bottom: number
  left: number
}

export const quadSides = ([topLeft, topRight, bottomRight, bottomLeft]: Quad): QuadSides => ({
  top: distance(topLeft, topRight),
  right: distance(topRight, bottomRight),
  bottom: distance(bottomRight, bottomLeft),
  left: distance(bottomLeft, topLeft),
})
