// Which square of the board is shown in an area of some CSS pixels.
import { clamp } from '#domain/numbers.ts'
import { GRAPH_BOARD_SIZE, GRAPH_CENTER, type Point } from './board.ts'
import type { PlacedNode } from './layoutKnowledgeGraph.ts'

/** The picture is painted this many times larger than shown, and so stays sharp at every zoom. */
export const GRAPH_MAX_ZOOM = 3

export interface ViewBox extends Point {
  w: number
}

export interface Size {
  width: number
  height: number
}

export const WHOLE_BOARD: ViewBox = { x: 0, y: 0, w: GRAPH_BOARD_SIZE }

const shorterSide = ({ width, height }: Size) => Math.min(width, height)
const allowedWidth = (w: number) => clamp(w, GRAPH_BOARD_SIZE / GRAPH_MAX_ZOOM, GRAPH_BOARD_SIZE)

export const zoomPercent = ({ w }: ViewBox): number => Math.round((GRAPH_BOARD_SIZE / w) * 100)

/** A small area starts closer in. */
export function initialView(area: Size): ViewBox {
  if (shorterSide(area) >= 600) return WHOLE_BOARD
  const w = allowedWidth((GRAPH_BOARD_SIZE * shorterSide(area)) / 650)
  return { x: GRAPH_CENTER - w / 2, y: GRAPH_CENTER - w / 2, w }
}

export function viewTransform({ x, y, w }: ViewBox, area: Size): string {
  const side = shorterSide(area)
  const scale = GRAPH_BOARD_SIZE / w
  const shift = (length: number, start: number) =>
    (length / 2 - ((start + w / 2) * side) / w - ((length - side) / 2) * scale).toFixed(2)
  return `translate3d(${shift(area.width, x)}px, ${shift(area.height, y)}px, 0) scale(${scale.toFixed(5)})`
}

function boardPoint({ x, y, w }: ViewBox, area: Size, at: Point): Point {
  const scale = shorterSide(area) / w
  return { x: x + w / 2 + (at.x - area.width / 2) / scale, y: y + w / 2 + (at.y - area.height / 2) / scale }
}

/** Pan, zoom and pinch in one: what lay under `from` comes to lie under `to`, in a view `factor` times as wide. */
export function moveView(view: ViewBox, area: Size, from: Point, to: Point, factor = 1): ViewBox {
  const w = allowedWidth(view.w * factor)
  const held = boardPoint(view, area, from)
  const offset = boardPoint({ x: 0, y: 0, w }, area, to)
  const last = GRAPH_BOARD_SIZE - w
  return { x: clamp(held.x - offset.x, 0, last), y: clamp(held.y - offset.y, 0, last), w }
}

/** The nearest node within a finger's reach of the point; of two as near, the earlier. */
export function nodeAt(nodes: Iterable<PlacedNode>, view: ViewBox, area: Size, at: Point): PlacedNode | null {
  const { x, y } = boardPoint(view, area, at)
  const scale = shorterSide(area) / view.w
  let found: PlacedNode | null = null
  let nearest = Math.max(12, 10 * scale)
  for (const node of nodes) {
    const pixels = Math.hypot(node.x - x, node.y - y) * scale
    if (pixels >= nearest || pixels >= Math.max(14, node.rr * scale + 6)) continue
    found = node
    nearest = pixels
  }
  return found
}

/** Where the board lies on a painting of that size: centred, as large as fits. */
export function boardOn(backing: Size) {
  const unit = shorterSide(backing) / GRAPH_BOARD_SIZE
  return {
    unit,
    toX: (x: number) => (x - GRAPH_CENTER) * unit + backing.width / 2,
    toY: (y: number) => (y - GRAPH_CENTER) * unit + backing.height / 2,
  }
}
