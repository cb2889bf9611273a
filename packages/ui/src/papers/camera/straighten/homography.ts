import type { Quad } from '../find/quad.ts'

/** h0 to h8, row by row: maps (x, y) to ((h0·x + h1·y + h2) / q, (h3·x + h4·y + h5) / q) with q = h6·x + h7·y + h8. */
export type Homography = readonly [number, number, number, number, number, number, number, number, 1]

/** The perspective that takes the four points of `from` to those of `to`; null when there is none. */
export function computeHomography(from: Quad, to: Quad): Homography | null {
  const rows: number[][] = []
  for (const [index, { x, y }] of from.entries()) {
    const target = to[index]
    rows.push([x, y, 1, 0, 0, 0, -x * target.x, -y * target.x, target.x])
    rows.push([0, 0, 0, x, y, 1, -x * target.y, -y * target.y, target.y])
  }
  const solved = solve(rows)
  return solved && ([...solved, 1] as unknown as Homography)
}

/** Gaussian elimination; the last number of each row is its right side. */
function solve(rows: number[][]): number[] | null {
  const size = rows.length
  for (let column = 0; column < size; column++) {
    let pivot = column
    for (let row = column + 1; row < size; row++) {
      if (Math.abs(rows[row][column]) > Math.abs(rows[pivot][column])) pivot = row
    }
    const top = rows[pivot]
    if (!(Math.abs(top[column]) >= 1e-12)) return null
    rows[pivot] = rows[column]
    rows[column] = top
    for (const row of rows.slice(column + 1)) {
      const factor = row[column] / top[column]
      if (factor === 0) continue
      for (let at = column; at <= size; at++) row[at] -= factor * top[at]
    }
  }
  const solution = new Array<number>(size).fill(0)
  for (let index = size - 1; index >= 0; index--) {
    const row = rows[index]
    let rest = row[size]
    for (let at = index + 1; at < size; at++) rest -= row[at] * solution[at]
    solution[index] = rest / row[index]
  }
  return solution.every(Number.isFinite) ? solution : null
}
