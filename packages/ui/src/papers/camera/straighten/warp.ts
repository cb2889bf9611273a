import type { Quad } from '../find/quad.ts'
import { computeHomography, type Homography } from './homography.ts'
import type { Rect, Size } from './straighten.ts'
import { guideCut } from './straighten.ts'

/** Pulls a quad of the captured picture onto an upright page. Null when its pixels can't be read. */
export function warpPerspective(
  capture: HTMLCanvasElement,
  quad: Quad,
  { w, h }: Size,
  pixels?: ImageData | null,
): HTMLCanvasElement | null {
  const known = pixels?.width === capture.width && pixels.height === capture.height
  const source = known ? pixels : readPixels(capture)
  const upright: Quad = [
    { x: 0, y: 0 },
    { x: w, y: 0 },
    { x: w, y: h },
    { x: 0, y: h },
  ]
  const map = computeHomography(upright, quad)
  if (!source || !map || !(w > 0 && h > 0)) return null
  const page = opaqueCanvas({ w, h })
  if (!page) return null
  const straight = page.context.createImageData(w, h)
  warpPixels(source, straight, map)
  page.context.putImageData(straight, 0, 0)
  return page.canvas
}

type Pixels = Pick<ImageData, 'data' | 'width' | 'height'>

/** Fills the target with what the map finds in the source. What lies nowhere stays black. */
export function warpPixels(source: Pixels, target: Pixels, [h0, h1, h2, h3, h4, h5, h6, h7]: Homography): void {
  // Taken out once: asking an image for them at every pixel takes longer than the pixel itself.
  const { data: from, width: fromWidth, height: fromHeight } = source
  const { data: to, width, height } = target
  for (let row = 0, at = 0; row < height; row++) {
    const y = row + 0.5
    for (let column = 0; column < width; column++, at += 4) {
      const x = column + 0.5
      const q = h6 * x + h7 * y + 1
      if (Math.abs(q) < 1e-9) continue
      const sourceX = (h0 * x + h1 * y + h2) / q
      const sourceY = (h3 * x + h4 * y + h5) / q
      sampleBilinear(from, fromWidth, fromHeight, sourceX, sourceY, to, at)
    }
  }
}

/** Writes the four channels at a point of the picture, mixed from the pixels around it. */
export function sampleBilinear(
  data: Uint8ClampedArray,
  width: number,
  height: number,
  x: number,
  y: number,
  target: Uint8ClampedArray,
  at: number,
): void {
  const sampleX = Math.min(width - 1, Math.max(0, x - 0.5))
  const sampleY = Math.min(height - 1, Math.max(0, y - 0.5))
  const column = Math.trunc(sampleX)
  const row = Math.trunc(sampleY)
  const right = sampleX - column
  const down = sampleY - row
  const topLeft = (row * width + column) * 4
  const topRight = column < width - 1 ? topLeft + 4 : topLeft
  const below = row < height - 1 ? width * 4 : 0
  for (let channel = 0; channel < 4; channel++) {
    const a = data[topLeft + channel]
    const b = data[topRight + channel]
    const c = data[topLeft + below + channel]
    const d = data[topRight + below + channel]
    const top = a + (b - a) * right
    target[at + channel] = top + (c + (d - c) * right - top) * down
  }
}

/** The part of the capture inside the guide frame, or the capture itself. */
export function cropToGuideFrame(
  capture: HTMLCanvasElement,
  guide: Rect | null,
  video: Rect | null,
): HTMLCanvasElement {
  const cut = guideCut({ w: capture.width, h: capture.height }, guide, video)
  const page = cut && opaqueCanvas(cut)
  if (!page) return capture
  page.context.drawImage(capture, cut.x, cut.y, cut.w, cut.h, 0, 0, cut.w, cut.h)
  return page.canvas
}

/** Draws the camera's picture turned by a multiple of 90 degrees, so that it fills the whole surface. */
export function drawVideoRotated(
  context: CanvasRenderingContext2D,
  { w, h }: Size,
  video: CanvasImageSource,
  degrees: number,
): void {
  const isSideways = degrees % 180 !== 0
  const drawn = isSideways ? { w: h, h: w } : { w, h }
  context.save()
  context.translate(w / 2, h / 2)
  context.rotate((degrees * Math.PI) / 180)
  context.drawImage(video, -drawn.w / 2, -drawn.h / 2, drawn.w, drawn.h)
  context.restore()
}

/** Null when the picture can't be read. */
export function readPixels(canvas: HTMLCanvasElement): ImageData | null {
  try {
    return (
      canvas.getContext('2d', { willReadFrequently: true })?.getImageData(0, 0, canvas.width, canvas.height) ?? null
    )
  } catch {
    return null
  }
}

function opaqueCanvas({ w, h }: Size) {
  const canvas = document.createElement('canvas')
  canvas.width = w
  canvas.height = h
  // Its pixels come from the processor and go back there to be encoded, so the graphics card stays out of it.
  const context = canvas.getContext('2d', { alpha: false, willReadFrequently: true })
  return context && { canvas, context }
}
