import { clamp } from '#domain/numbers.ts'
import { type ScreenPoint, screenToWorld, type TreeViewport, type ViewSize } from '../model/viewport.ts'

/** The fingers and the view at the moment when the second finger touched. */
export interface PinchStart extends TreeViewport {
  dist: number
  midX: number
  midY: number
}

const withinLimits = (scale: number, fitScale: number) => clamp(scale, 0.5 * fitScale, 80 * fitScale)

/** The view of a scale in which a point of the world lies at a point of the screen. */
const showing = (world: ScreenPoint, at: ScreenPoint, scale: number, { vw, vh }: ViewSize): TreeViewport => ({
  cx: world.x - (at.x - vw / 2) / scale,
  cy: world.y + (at.y - vh / 2) / scale,
  scale,
})

/** The same view when a limit allows no more. */
export function zoomed(vp: TreeViewport, factor: number, at: ScreenPoint, size: ViewSize, fitScale: number) {
  const scale = withinLimits(vp.scale * factor, fitScale)
  return scale === vp.scale ? vp : showing(screenToWorld(at, vp, size), at, scale, size)
}

export const panned = ({ cx, cy, scale }: TreeViewport, dx: number, dy: number): TreeViewport => ({
  cx: cx - dx / scale,
  cy: cy + dy / scale,
  scale,
})

export function pinched(start: PinchStart, dist: number, mid: ScreenPoint, size: ViewSize, fitScale: number) {
  const scale = withinLimits((start.scale * dist) / (start.dist || 1), fitScale)
  return showing(screenToWorld({ x: start.midX, y: start.midY }, start, size), mid, scale, size)
}

/** Keeps the zoom relative to the whole tree when the stage grows or shrinks. */
export function resized(vp: TreeViewport, oldFit: number, newFit: number): TreeViewport {
  const ratio = newFit / oldFit
  return Math.abs(ratio - 1) >= 0.002 ? { ...vp, scale: withinLimits(vp.scale * ratio, newFit) } : vp
}

/** The view at the share `t` of a flight's time; it slows down towards the end. */
export function flown(from: TreeViewport, to: TreeViewport, t: number): TreeViewport {
  const eased = 1 - (1 - t) ** 3
  const between = (key: keyof TreeViewport) => from[key] + (to[key] - from[key]) * eased
  return { cx: between('cx'), cy: between('cy'), scale: between('scale') }
}

/** Whether a point of the world lies well inside the view. */
export const isWellInside = ({ x, y }: ScreenPoint, { cx, cy, scale }: TreeViewport, { vw, vh }: ViewSize): boolean =>
  Math.abs(x - cx) < (0.86 * vw) / (2 * scale) && Math.abs(y - cy) < (0.86 * vh) / (2 * scale)
