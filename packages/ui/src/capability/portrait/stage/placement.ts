/*
 * Places tiles around the dial and judges placements. `placeTiles` sets each tile on its designed
 * ray at the distance scaled by `k`, then pushes overlapping tiles outwards pair by pair. It may
 * give up with overlaps left, so a caller has to pass the result to `scoreTilePlacement`, which
 * accepts boxes moved by other code as well. Both take their limits from `tileMetrics`. Points are
 * tile centres while placing, but top left corners once returned or scored.
 */
import { anchorOf, designRay, type StageGeometry } from './stageFit.ts'

export interface Point {
  x: number
  y: number
}

/**
 * Bounds the search, since pushing one pair apart can make another overlap.
 */
const MOVES_MAX = 200
/**
 * A push longer than this counts as impossible.
 */
const PUSH_MAX = 1200
const PUSH_STEP = 2
/** Conflicts below this many pixels can't be seen. */
const TOLERANCE = 0.5

export function tileMetrics({ w, h, cardW: cw, cardH: ch, topBound }: StageGeometry) {
  // Margins grow with the stage: at a width of 1000 the edge is 6, the gap to the dial 12 and the
  // gap between tiles 18.
  const edge = 0.006 * w
  return {
    cw,
    ch,
    edge,
    /** Between a tile and the dial, and between two tiles. */
    minGap: 0.012 * w,
    cardGap: 0.018 * w,
    topEdge: Math.max(edge, topBound + 0.01 * w),
    maxX: Math.max(edge, w - edge - cw),
    maxY: Math.max(edge, h - edge - ch),
  }
}

/** A tile's half extent along a direction. */
export const halfExtent = (ux: number, uy: number, { cardW, cardH }: StageGeometry) =>
  (Math.abs(ux) * cardW) / 2 + (Math.abs(uy) * cardH) / 2

/** A tile on its ray from the dial's centre; `x` and `y` are its own centre. */
interface Tile extends Point {
  ux: number
  uy: number
  distance: number
  /**
   * The farthest distance that `moveOut` may give this tile.
   */
  greatest: number
}

/** Puts every tile on its own ray from the dial's centre and moves tiles outwards until none overlap. */
export function placeTiles(geometry: StageGeometry, count: number, k: number): Point[] {
  const { w, h, cx, cy, r } = geometry
  const { cw, ch, edge, minGap, cardGap, topEdge } = tileMetrics(geometry)
  const put = (tile: Tile, distance: number): Tile => {
    tile.distance = distance
    tile.x = cx + tile.ux * distance
    tile.y = cy + tile.uy * distance
    return tile
  }
  const tiles = Array.from({ length: count }, (_, index) => {
    const { ux, uy, distance } = designRay(anchorOf(index, count), w)
    // The smallest centre distance that clears the dial. On a level ray the half extent is half
    // the tile's width, on an upright one half its height.
    const least = r + minGap + halfExtent(ux, uy, geometry)
    // Distance along the ray until the tile meets the edge it is heading for. Going left, both
    // numbers are negative: -550 / -0.5 gives 1100. A ray almost parallel to the edge never meets
    // it.
    const along = (direction: number, forward: number, backward: number) => {
      if (Math.abs(direction) < 1e-6) return Number.POSITIVE_INFINITY
      return (direction > 0 ? forward : backward) / direction
    }
    const sideways = along(ux, w - edge - cw / 2 - cx, edge + cw / 2 - cx)
    const upright = along(uy, h - edge - ch / 2 - cy, topEdge + ch / 2 - cy)
    // Clearing the dial wins over staying on the stage; a tile without room for both sticks out
    // and is scored as outside.
    const greatest = Math.max(least, Math.min(sideways, upright))
    const tile = { ux, uy, greatest, distance: 0, x: 0, y: 0 }
    return put(tile, Math.min(greatest, Math.max(least, distance * k)))
  })
  // A full gap along one axis is enough.
  const apart = (a: Tile, b: Tile) => Math.abs(a.x - b.x) >= cw + cardGap || Math.abs(a.y - b.y) >= ch + cardGap
  const overlapping = (a: Tile, b: Tile) => !apart(a, b)
  /** The smallest whole step outwards after which the two are apart. */
  const pushFrom = (tile: Tile, other: Tile): number => {
    const push = Math.min(
      wayOut(tile.x - other.x, tile.ux, cw + cardGap),
      wayOut(tile.y - other.y, tile.uy, ch + cardGap),
    )
    // A push of 5.3 becomes 6. Infinity stays infinite and fails the comparison.
    const steps = Math.ceil(push / PUSH_STEP) * PUSH_STEP
    return steps <= PUSH_MAX ? steps : Number.POSITIVE_INFINITY
  }
  const moveOut = (tile: Tile, push: number): boolean => {
    // A tile within half a pixel of its limit counts as stuck, so the other one of the pair gets
    // its turn.
    if (push === Number.POSITIVE_INFINITY || tile.greatest - tile.distance <= TOLERANCE) return false
    put(tile, Math.min(tile.greatest, tile.distance + push))
    return true
  }
  for (let move = 0; move < MOVES_MAX; move += 1) {
    const pair = firstPair(tiles, overlapping)
    if (!pair) break
    const [first, second] = pair
    const firstPush = pushFrom(first, second)
    const secondPush = pushFrom(second, first)
    // The tile with the shorter way goes first, the earlier one on a tie. A push cut short by the
    // limit leaves the pair overlapping, and a later round takes it up again.
    const moved =
      secondPush < firstPush
        ? moveOut(second, secondPush) || moveOut(first, firstPush)
        : moveOut(first, firstPush) || moveOut(second, secondPush)
    if (!moved) break
  }
  return tiles.map(({ x, y }) => ({ x: x - cw / 2, y: y - ch / 2 }))
}

/** How far to go along an axis, at this speed, until the offset is as large as wanted. */
function wayOut(offset: number, speed: number, wanted: number): number {
  if (Math.abs(offset) >= wanted) return 0
  // With an offset of 100 and 318 wanted, speed 0.5 needs 436. Speed -0.5 needs 836, because the
  // tile must first pass the other one.
  return speed === 0 ? Number.POSITIVE_INFINITY : (Math.sign(speed) * wanted - offset) / speed
}

function firstPair<T>(items: readonly T[], test: (a: T, b: T) => boolean): [T, T] | null {
  for (let first = 0; first < items.length; first += 1) {
    for (let second = first + 1; second < items.length; second += 1) {
      if (test(items[first], items[second])) return [items[first], items[second]]
    }
  }
  return null
}

/** Counts what is wrong with a placement. */
export function scoreTilePlacement(geometry: StageGeometry, boxes: readonly Point[]) {
  const { w, cx, cy, r } = geometry
  const { cw, ch, edge, topEdge, maxX, maxY } = tileMetrics(geometry)
  // Clamping the dial's centre to the tile gives the tile's closest point; if the tile covers the
  // centre, the distance is 0.
  const nearest = (value: number, from: number, size: number) => Math.min(from + size, Math.max(from, value))
  let onDial = 0
  let outside = 0
  let overlaps = 0
  let farthest = 0
  for (const [index, { x, y }] of boxes.entries()) {
    // Tested against the bare radius, without the gap used when placing, so tiles moved closer
    // later still pass.
    if (Math.hypot(nearest(cx, x, cw) - cx, nearest(cy, y, ch) - cy) < r - TOLERANCE) onDial += 1
    if (x < edge - TOLERANCE || y < topEdge - TOLERANCE || x > maxX + TOLERANCE || y > maxY + TOLERANCE) outside += 1
    // Only later boxes are compared, which counts each pair once.
    for (const other of boxes.slice(index + 1)) {
      if (cw - Math.abs(x - other.x) > TOLERANCE && ch - Math.abs(y - other.y) > TOLERANCE) overlaps += 1
    }
    farthest = Math.max(farthest, Math.hypot(x + cw / 2 - cx, y + ch / 2 - cy))
  }
  return { onDial, outside, overlaps, clean: onDial + outside + overlaps === 0, shift: farthest / w }
}
