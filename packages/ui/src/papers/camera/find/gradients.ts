/** How fast the brightness changes across each pixel; a sharp step of k grey levels has the magnitude k. */
export interface Gradients {
  /**
   * Positive where the picture gets brighter to the right; `gy` is positive where it gets brighter
   * downwards. All three planes are stored row by row, so pixel (x, y) is at y * w + x.
   */
  gx: Float32Array
  gy: Float32Array
  mag: Float32Array
  w: number
  h: number
}

/**
 * The sum without the largest and the smallest leaves the middle one: 10, 200, 12 gives 222 - 200
 * - 10 = 12.
 */
const median = (a: number, b: number, c: number) => a + b + c - Math.max(a, b, c) - Math.min(a, b, c)

/** Takes single noisy pixels and thin strokes away, and leaves edges where they are. */
export function medianSmooth3(plane: Uint8ClampedArray, w: number, h: number): Uint8ClampedArray {
  const rows = new Uint8ClampedArray(w * h)
  for (let y = 0; y < h; y++) {
    const start = y * w
    const end = start + w - 1
    for (let at = start; at <= end; at++) {
      const here = plane[at]
      // At the border the pixel takes the place of its missing neighbour, which makes it the
      // median and leaves it unchanged.
      rows[at] = median(at > start ? plane[at - 1] : here, here, at < end ? plane[at + 1] : here)
    }
  }
  const smooth = new Uint8ClampedArray(w * h)
  const lastRow = (h - 1) * w
  for (let at = 0; at < smooth.length; at++) {
    const here = rows[at]
    smooth[at] = median(at >= w ? rows[at - w] : here, here, at < lastRow ? rows[at + w] : here)
  }
  return smooth
}

export function sobelGradients(plane: Uint8ClampedArray, w: number, h: number): Gradients {
  const gx = new Float32Array(w * h)
  const gy = new Float32Array(w * h)
  const mag = new Float32Array(w * h)
  for (let y = 1; y < h - 1; y++) {
    // The outermost pixels lack neighbours and keep a gradient of 0.
    for (let at = y * w + 1, end = at + w - 2; at < end; at++) {
      const aboveLeft = plane[at - w - 1]
      const aboveRight = plane[at - w + 1]
      const belowLeft = plane[at + w - 1]
      const belowRight = plane[at + w + 1]
      // The weights 1, 2, 1 add up to 4, so a sharp step from 50 to 90 gives 40.
      const across = (aboveRight + 2 * plane[at + 1] + belowRight - (aboveLeft + 2 * plane[at - 1] + belowLeft)) / 4
      const along = (belowLeft + 2 * plane[at + w] + belowRight - (aboveLeft + 2 * plane[at - w] + aboveRight)) / 4
      gx[at] = across
      gy[at] = along
      mag[at] = Math.sqrt(across * across + along * along)
    }
  }
  return { gx, gy, mag, w, h }
}
