import type { Point, Quad } from './quad.ts'

/** The side of the square picture that the corner model reads. */
export const MODEL_INPUT_SIDE = 256
/** The least value of a heatmap at a corner and around it. */
export const HEATMAP_PEAK_MIN = 0.3

interface Letterbox {
  side: number
  left: number
  top: number
}

/** Where a picture lies in the square that holds it whole. */
const letterboxOf = (w: number, h: number): Letterbox => {
  const side = Math.max(w, h)
  return { side, left: Math.floor((side - w) / 2), top: Math.floor((side - h) / 2) }
}

/** Scales a picture into the model's square: planes of blue, green and red from 0 to 1, its border repeated outwards. */
export function fillModelInput(input: Float32Array, rgba: Uint8ClampedArray, w: number, h: number): void {
  const { side, left, top } = letterboxOf(w, h)
  const scale = side / MODEL_INPUT_SIDE
  const plane = MODEL_INPUT_SIDE * MODEL_INPUT_SIDE
  for (let row = 0; row < MODEL_INPUT_SIDE; row++) {
    const y = Math.min(h - 1, Math.max(0, (row + 0.5) * scale - 0.5 - top))
    const above = Math.floor(y)
    const below = Math.min(h - 1, above + 1)
    const down = y - above
    for (let column = 0; column < MODEL_INPUT_SIDE; column++) {
      const x = Math.min(w - 1, Math.max(0, (column + 0.5) * scale - 0.5 - left))
      const before = Math.floor(x)
      const after = Math.min(w - 1, before + 1)
      const right = x - before
      const at = row * MODEL_INPUT_SIDE + column
      for (let channel = 0; channel < 3; channel++) {
        const upper = mix(rgba[(above * w + before) * 4 + channel], rgba[(above * w + after) * 4 + channel], right)
        const lower = mix(rgba[(below * w + before) * 4 + channel], rgba[(below * w + after) * 4 + channel], right)
        input[(2 - channel) * plane + at] = mix(upper, lower, down) / 255
      }
    }
  }
}

const mix = (from: number, to: number, share: number) => from + (to - from) * share

/** Reads the corners, in fractions of the picture, from one heatmap a corner; null when one of them isn't to be seen. */
export function readHeatmaps(
  values: Float32Array,
  dims: readonly number[],
  picture: { w: number; h: number },
): { quad: Quad; conf: number } | null {
  const [, maps, rows = 0, columns = 0] = dims
  if (dims.length !== 4 || maps !== 4 || rows < 2 || columns < 2) return null
  const { side, left, top } = letterboxOf(picture.w, picture.h)
  const within = (value: number) => Math.min(1, Math.max(0, value))
  const corners: Point[] = []
  let conf = 1
  for (let map = 0; map < 4; map++) {
    const heat = values.subarray(map * rows * columns, (map + 1) * rows * columns)
    const peak = heat.reduce((best, value, at) => (value > heat[best] ? at : best), 0)
    if (!(heat[peak] >= HEATMAP_PEAK_MIN)) return null
    conf = Math.min(conf, heat[peak])
    const centre = heatmapBlobCentre(heat, columns, rows, peak)
    corners.push({
      x: within((((centre.x + 0.5) * side) / columns - left) / picture.w),
      y: within((((centre.y + 0.5) * side) / rows - top) / picture.h),
    })
  }
  return { quad: corners as unknown as Quad, conf }
}

/** The middle of the warm spot around a peak. */
export function heatmapBlobCentre(heat: Float32Array, columns: number, rows: number, peak: number): Point {
  const seen = new Uint8Array(heat.length)
  const stack = [peak]
  seen[peak] = 1
  let count = 0
  let sumX = 0
  let sumY = 0
  const visit = (at: number) => {
    if (seen[at] || !(heat[at] >= HEATMAP_PEAK_MIN)) return
    seen[at] = 1
    stack.push(at)
  }
  for (let at = stack.pop(); at !== undefined; at = stack.pop()) {
    const x = at % columns
    const y = Math.floor(at / columns)
    count++
    sumX += x
    sumY += y
    if (x > 0) visit(at - 1)
    if (x < columns - 1) visit(at + 1)
    if (y > 0) visit(at - columns)
    if (y < rows - 1) visit(at + columns)
  }
  return { x: sumX / count, y: sumY / count }
}
