/*
 * Locates a sheet of paper in a small picture by flood fill. The index from startPixel is a seed
 * for growRegion, and the Region grown from it is what regionExtent reduces to corners and border
 * shares. Pixels are addressed as y * w + x throughout.
 */
import type { Quad } from './quad.ts'
import type { Region } from './quadShape.ts'
import type { WorkImage } from './workImage.ts'

/** The brightest spot near the middle, where the pupil holds the paper. */
export function startPixel({ luma, w, h }: WorkImage): number {
  const middleX = Math.round(w / 2)
  const middleY = Math.round(h / 2)
  let start = middleY * w + middleX
  let brightest = -1
  // Staying 2 pixels off the border keeps the 5 by 5 sum below inside the picture. With a side
  // under 5 pixels the loops don't run and the middle pixel is returned.
  for (let y = Math.max(2, middleY - 5); y <= Math.min(h - 3, middleY + 5); y++) {
    for (let x = Math.max(2, middleX - 5); x <= Math.min(w - 3, middleX + 5); x++) {
      let sum = 0
      for (let row = y - 2; row <= y + 2; row++) {
        for (let column = x - 2; column <= x + 2; column++) sum += luma[row * w + column]
      }
      if (sum > brightest) {
        brightest = sum
        start = y * w + x
      }
    }
  }
  return start
}

/** Everything that can be reached from the start over slowly changing brightness and colour. */
export function growRegion({ luma, chroma, w, h }: WorkImage, start: number): Region {
  const mask = new Uint8Array(w * h)
  const stack = new Int32Array(w * h)
  const startLuma = luma[start]
  const startChroma = chroma?.[start] ?? 0
  let depth = 0
  let count = 0

  const join = (from: number, to: number) => {
    const grey = luma[to]
    // The limit of 7 stops at sharp edges, while 60 stops a slow drift: from a start of 200, a
    // shadow fading in steps of 5 is followed down to 140 and no further.
    if (mask[to] || Math.abs(grey - luma[from]) > 7 || Math.abs(grey - startLuma) > 60) return
    if (chroma) {
      const colour = chroma[to]
      if (Math.abs(colour - chroma[from]) > 8 || Math.abs(colour - startChroma) > 20) return
    }
    // Marking on push, not on pop, lets a pixel enter the stack once at most, so w * h entries
    // suffice.
    mask[to] = 1
    stack[depth++] = to
  }

  mask[start] = 1
  stack[depth++] = start
  while (depth > 0) {
    const at = stack[--depth]
    const x = at % w
    count++
    if (x > 0) join(at, at - 1)
    if (x < w - 1) join(at, at + 1)
    if (at >= w) join(at, at - w)
    if (at < w * (h - 1)) join(at, at + w)
  }
  return { mask, count, w, h }
}

/** The region's outermost pixels towards the four corners, in pixels, and how much of each border band it covers. */
export function regionExtent({ mask, w, h }: Region): { corners: Quad; borderShares: number[] } {
  // A 200 by 100 picture gets bands 3 pixels wide.
  const band = Math.max(2, Math.round(0.03 * Math.min(w, h)))
  const topLeft = { x: 0, y: 0, reach: Infinity }
  const topRight = { x: 0, y: 0, reach: -Infinity }
  const bottomRight = { x: 0, y: 0, reach: -Infinity }
  const bottomLeft = { x: 0, y: 0, reach: Infinity }
  let top = 0
  let right = 0
  let bottom = 0
  let left = 0
  for (let y = 0; y < h; y++) {
    for (let x = 0; x < w; x++) {
      if (!mask[y * w + x]) continue
      // The sum x + y is least towards the top left and greatest towards the bottom right; x - y
      // does the same for the other diagonal. An empty mask leaves all corners at 0, 0.
      if (x + y < topLeft.reach) Object.assign(topLeft, { x, y, reach: x + y })
      if (x - y > topRight.reach) Object.assign(topRight, { x, y, reach: x - y })
      if (x + y > bottomRight.reach) Object.assign(bottomRight, { x, y, reach: x + y })
      if (x - y < bottomLeft.reach) Object.assign(bottomLeft, { x, y, reach: x - y })
      if (y < band) top++
      if (x >= w - band) right++
      if (y >= h - band) bottom++
      if (x < band) left++
    }
  }
  return {
    corners: [topLeft, topRight, bottomRight, bottomLeft],
    borderShares: [top / (band * w), right / (band * h), bottom / (band * w), left / (band * h)],
  }
}
