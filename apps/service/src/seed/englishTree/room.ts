import type { Point } from './segments.ts'

export type Between = (low: number, high: number) => number

const CELL = 40
/** More room than this is as good as any. */
const ENOUGH = 240

/** The places that are taken, to put new things where there is most room. */
export class Room {
  private readonly cells = new Map<number, Point[]>()

  private key(col: number, row: number) {
    return col * 10_000 + row
  }

  take(points: readonly Point[]) {
    for (const point of points) {
      const key = this.key(Math.floor(point[0] / CELL), Math.floor(point[1] / CELL))
      const cell = this.cells.get(key)
      if (cell) cell.push(point)
      else this.cells.set(key, [point])
    }
  }

  /** The distance to the nearest taken place, as far as it lies between two bounds. */
  private around([x, y]: Point, least: number, most: number): number {
    let square = most * most
    const [col, row] = [Math.floor(x / CELL), Math.floor(y / CELL)]
    for (let ring = 0; (ring - 1) * CELL < Math.sqrt(square); ring++) {
      for (let c = col - ring; c <= col + ring; c++) {
        const step = Math.abs(c - col) === ring ? 1 : 2 * ring
        for (let r = row - ring; r <= row + ring; r += step) {
          for (const [ox, oy] of this.cells.get(this.key(c, r)) ?? []) {
            square = Math.min(square, (ox - x) ** 2 + (oy - y) ** 2)
          }
        }
      }
      if (square <= least * least) return 0
    }
    return Math.sqrt(square)
  }

  /** The roomiest of several tries; one that costs something needs that much more room. */
  best<Shape>(tries: number, make: () => Shape, pointsOf: (shape: Shape) => Point[], costOf = (_: Shape) => 0): Shape {
    let found = make()
    let most = Number.NEGATIVE_INFINITY
    for (let k = 0; k < tries; k++) {
      const shape = k === 0 ? found : make()
      const cost = costOf(shape)
      let room = ENOUGH
      for (const point of pointsOf(shape)) {
        if (room - cost <= most) break
        room = this.around(point, Math.max(0, most + cost), room)
      }
      if (room - cost > most) {
        most = room - cost
        found = shape
      }
    }
    return found
  }
}
