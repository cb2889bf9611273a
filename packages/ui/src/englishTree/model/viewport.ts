/** The world point in the middle of the view and the screen pixels to a world unit. */
export interface TreeViewport {
  cx: number
  cy: number
  scale: number
}

export interface ViewSize {
  vw: number
  vh: number
}

export interface ScreenPoint {
  x: number
  y: number
}

export interface FitBox {
  minX: number
  minY: number
  maxX: number
  maxY: number
}

/** The part of the world that a view shows. */
export interface WorldWindow {
  wLeft: number
  wRight: number
  wBottom: number
  wTop: number
}

/** A scale to divide by. */
export const usableScale = (scale: number) => (Number.isFinite(scale) && scale > 0 ? scale : 1)

export function worldToScreen(point: readonly number[], { cx, cy, scale }: TreeViewport, size: ViewSize): ScreenPoint {
  const s = usableScale(scale)
  return { x: (point[0] - cx) * s + size.vw / 2, y: size.vh / 2 - (point[1] - cy) * s }
}

export function screenToWorld({ x, y }: ScreenPoint, { cx, cy, scale }: TreeViewport, size: ViewSize): ScreenPoint {
  const s = usableScale(scale)
  return { x: cx + (x - size.vw / 2) / s, y: cy - (y - size.vh / 2) / s }
}

export function worldWindow({ cx, cy, scale }: TreeViewport, { vw, vh }: ViewSize): WorldWindow {
  const s = usableScale(scale)
  const halfWidth = vw / (2 * s)
  const halfHeight = vh / (2 * s)
  return { wLeft: cx - halfWidth, wRight: cx + halfWidth, wBottom: cy - halfHeight, wTop: cy + halfHeight }
}

/** The whole tree fills 95 % of the tighter side. */
export const fitScaleOf = (box: FitBox, { vw, vh }: ViewSize): number =>
  Math.max(0.0001, 0.95 * Math.min(vw / Math.max(1, box.maxX - box.minX), vh / Math.max(1, box.maxY - box.minY)))

export const fitViewport = (box: FitBox, size: ViewSize): TreeViewport => ({
  cx: (box.minX + box.maxX) / 2,
  cy: (box.minY + box.maxY) / 2,
  scale: fitScaleOf(box, size),
})

/** The level of detail that a zoom asks for, 0 to 3. */
export function lodForZoom(scale: number, fitScale: number): number {
  const ratio = scale / fitScale
  if (!Number.isFinite(ratio) || fitScale <= 0 || ratio <= 1) return 0
  if (ratio <= 2.5) return 1
  return ratio <= 6 ? 2 : 3
}
