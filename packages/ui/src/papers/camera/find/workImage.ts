/** A small copy of a picture, as the corner detection reads it. */
export interface WorkImage {
  /** Clamped arrays round every value to the nearest whole one, as the detection's thresholds expect. */
  luma: Uint8ClampedArray
  /** The largest minus the smallest of red, green and blue: tells paper from skin and wood of the same brightness. */
  chroma?: Uint8ClampedArray
  w: number
  h: number
}

/** The picture at its own size, from 4 bytes a pixel. */
export function workImageOf(rgba: Uint8ClampedArray, w: number, h: number): Required<WorkImage> {
  const luma = new Uint8ClampedArray(w * h)
  const chroma = new Uint8ClampedArray(w * h)
  for (let pixel = 0, at = 0; pixel < luma.length; pixel++, at += 4) {
    const red = rgba[at]
    const green = rgba[at + 1]
    const blue = rgba[at + 2]
    luma[pixel] = (299 * red + 587 * green + 114 * blue) / 1000
    chroma[pixel] = Math.max(red, green, blue) - Math.min(red, green, blue)
  }
  return { luma, chroma, w, h }
}

/** The picture with its longer side brought down to `edge`; every pixel is the average of the ones it stands for. */
export function shrinkToWorkImage(rgba: Uint8ClampedArray, width: number, height: number, edge: number): WorkImage {
  const scale = Math.min(1, edge / Math.max(width, height))
  const w = Math.max(1, Math.round(width * scale))
  const h = Math.max(1, Math.round(height * scale))
  const luma = new Uint8ClampedArray(w * h)
  const chroma = new Uint8ClampedArray(w * h)
  const columns = spans(width, w)
  const rows = spans(height, h)
  for (let y = 0; y < h; y++) {
    const top = rows[2 * y]
    const bottom = rows[2 * y + 1]
    for (let x = 0; x < w; x++) {
      const left = columns[2 * x]
      const right = columns[2 * x + 1]
      let red = 0
      let green = 0
      let blue = 0
      for (let row = top; row < bottom; row++) {
        for (let at = (row * width + left) * 4, end = (row * width + right) * 4; at < end; at += 4) {
          red += rgba[at]
          green += rgba[at + 1]
          blue += rgba[at + 2]
        }
      }
      const count = (bottom - top) * (right - left)
      luma[y * w + x] = (299 * red + 587 * green + 114 * blue) / (1000 * count)
      chroma[y * w + x] = (Math.max(red, green, blue) - Math.min(red, green, blue)) / count
    }
  }
  return { luma, chroma, w, h }
}

/** For each of `count` pixels the source pixels it covers: first, and the one after the last. */
function spans(length: number, count: number): Int32Array {
  const factor = length / count
  const found = new Int32Array(count * 2)
  for (let index = 0; index < count; index++) {
    const from = Math.floor(index * factor)
    found[2 * index] = from
    found[2 * index + 1] = Math.min(length, Math.max(from + 1, Math.ceil((index + 1) * factor)))
  }
  return found
}
