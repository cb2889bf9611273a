// Photographing a page: pixel routines, the live loop, a photo from the shutter to its thumbnail, and a pick of 20 photos.
// The browser needs --enable-precise-memory-info and --js-flags=--expose-gc to tell how much memory is in use.
import { createElement } from 'react'
import { createRoot } from 'react-dom/client'
import { pause } from '#kit/pause.ts'
import { CameraShoot } from '#papers/CameraShoot.tsx'
import { detectDocumentQuad } from '#papers/camera/find/detectDocumentQuad.ts'
import { type PaintedPhoto, paintPhoto, SCENES } from '#papers/camera/find/paintedPhotos.fixture.ts'
import { mapQuad } from '#papers/camera/find/quad.ts'
import { shrinkToWorkImage, workImageOf } from '#papers/camera/find/workImage.ts'
import { warpPerspective } from '#papers/camera/straighten/warp.ts'
import { compressPhotoFile } from '#papers/photoPreparation.ts'
import { snapInkBoxes } from '#papers/snapInkBoxes.ts'
import { type Result, within } from './shared/measuring.ts'

/**
 * Gives the times in rising order, not in the order of the runs. The work must be synchronous,
 * since a promise isn't awaited.
 */
function times(count: number, work: () => unknown): number[] {
  return Array.from({ length: count }, () => {
    const start = performance.now()
    work()
    return performance.now() - start
  }).sort((a, b) => a - b)
}
/**
 * The counts used here are odd, so this is the true middle: place 20 of 41 runs.
 */
const median = (count: number, work: () => unknown) => times(count, work)[count >> 1]

interface MeasuringBrowser {
  gc?: () => void
  performance: { memory?: { usedJSHeapSize: number } }
}

/** Megabytes of living objects. Without the switches above the browser tells an old, rounded figure. */
async function heap(): Promise<number> {
  const { gc, performance: clock } = globalThis as typeof globalThis & MeasuringBrowser
  // A missing switch gives NaN, and so does every growth reckoned from it.
  if (!gc || !clock.memory) return Number.NaN
  // One collection may leave objects that pending work still holds. The pauses let that work
  // finish before the next round.
  for (let round = 0; round < 3; round++) {
    gc()
    await pause(50)
  }
  return clock.memory.usedJSHeapSize / 1024 / 1024
}

function canvasOf({ data, width, height }: PaintedPhoto): HTMLCanvasElement {
  const canvas = document.createElement('canvas')
  canvas.width = width
  canvas.height = height
  canvas.getContext('2d', { willReadFrequently: true })!.putImageData(new ImageData(data, width, height), 0, 0)
  return canvas
}

export async function run(): Promise<Result[]> {
  const photo = paintPhoto(SCENES.page, 1920, 1440)
  // The parts run one after another, so that none of them disturbs the times or the heap of the
  // next.
  return [...pixelRoutines(photo), ...(await liveLoop()), await shutter(photo), ...(await pickOfTwenty())]
}

function pixelRoutines(photo: PaintedPhoto): Result[] {
  const { data, width, height } = photo
  const detect = (edge: number) => {
    // The shrinking is done once and stays out of the measured time.
    const image = shrinkToWorkImage(data, width, height, edge)
    return median(41, () => detectDocumentQuad(image))
  }
  const canvas = canvasOf(photo)
  const pixels = new ImageData(data, width, height)
  // The scene gives its corners as fractions of the picture; here they become pixels, so that x =
  // 0.5 lies at 960 of 1920.
  const corners = mapQuad(SCENES.page.pages[0], ({ x, y }) => ({ x: x * width, y: y * height }))

  const page = { w: 707, h: 1000 }
  const gray = workImageOf(paintPhoto(SCENES.page, page.w, page.h).data, page.w, page.h).luma
  // Four columns and 50 rows. The rows are 1.6 apart but 4 high, so neighbouring boxes overlap and
  // compete for the same ink.
  const boxes = Array.from({ length: 200 }, (_, index) => ({
    left: 20 + 15 * (index % 4),
    top: 10 + 1.6 * Math.floor(index / 4),
    width: 14,
    height: 4,
  }))
  return [
    within('page found at 240 pixels, median', detect(240), 8, 'ms'),
    within('page found at 560 pixels, median', detect(560), 40, 'ms'),
    within(
      'page warped to 1820 x 1350',
      median(9, () => warpPerspective(canvas, corners, { w: 1820, h: 1350 }, pixels)),
      200,
      'ms',
    ),
    within(
      '200 boxes snapped to the ink',
      median(21, () => snapInkBoxes(gray, page.w, page.h, boxes)),
      30,
      'ms',
    ),
  ]
}

/** As many pictures as the camera's loop looks at in two minutes, of a page that moves. */
async function liveLoop(): Promise<Result[]> {
  // Painted beforehand, so that painting doesn't count. From one picture to the next the page
  // moves right by a hundredth of the width, up to 0.07, and then the round begins again.
  const frames = Array.from({ length: 8 }, (_, step) => {
    const moved = mapQuad(SCENES.page.pages[0], ({ x, y }) => ({ x: x + step / 100, y }))
    return paintPhoto({ ...SCENES.page, pages: [moved] }, 240, 180)
  })
  let tick = 0
  const look = () => {
    const { data, width, height } = frames[tick++ % frames.length]
    // Unlike in the pixel routines, making the work image is part of the measured time here.
    detectDocumentQuad(workImageOf(data, width, height))
  }
  // Warms the code up, so that what it sets up on its first runs counts neither as slowness nor as
  // growth.
  times(60, look)
  const before = await heap()
  // What the machine does beside it may hold up the odd one.
  const slow = times(460, look)[455]
  const growth = (await heap()) - before
  return [
    within('a slow look at the live picture, 99 of 100', slow, 50, 'ms'),
    within('heap grown in two minutes', growth, 2, 'MB'),
  ]
}

/** Opens the sheet on a camera that shows the photo, and presses the shutter. */
async function shutter(photo: PaintedPhoto): Promise<Result> {
  const canvas = canvasOf(photo)
  // A captured canvas gives a new picture only when something is painted on it. Painting one pixel
  // every 50 ms keeps the stream going, with the photo as good as unchanged.
  const film = setInterval(() => canvas.getContext('2d')!.fillRect(0, 0, 1, 1), 50)
  const { mediaDevices } = navigator
  const open = mediaDevices.getUserMedia
  // Must be replaced before the sheet is rendered, since the sheet may ask for the camera on
  // mounting.
  mediaDevices.getUserMedia = async () => canvas.captureStream()
  const root = createRoot(document.body.appendChild(document.createElement('div')))
  root.render(createElement(CameraShoot, { remaining: 1, onClose() {}, onShoot() {} }))
  const appeared = async (selector: string) => {
    // Looks every 5 ms, so a measured time may be late by about that much. After 20 seconds it
    // throws, and the bench doesn't hang on a sheet that never gets ready.
    for (const end = performance.now() + 20_000; performance.now() < end; await pause(5)) {
      const found = document.querySelector<HTMLElement>(selector)
      if (found) return found
    }
    throw new Error(`${selector} didn't appear`)
  }
  try {
    // Waits for the sheet to reach this state first, so that starting the camera isn't part of the
    // time from shutter to thumbnail.
    await appeared('[data-state="fit"]')
    const start = performance.now()
    document.querySelector<HTMLElement>('.cam-shoot-shutter')!.click()
    await appeared('.cam-shoot-shots img')
    return within('shutter to thumbnail', performance.now() - start, 1500, 'ms')
  } finally {
    // Runs after a timeout as well, so that later parts find neither the repainting timer nor the
    // replaced camera.
    root.unmount()
    clearInterval(film)
    mediaDevices.getUserMedia = open
  }
}

/** Twenty photos of 12 megapixels, one after the other as the pickers do it. */
async function pickOfTwenty(): Promise<Result[]> {
  const large = canvasOf(paintPhoto(SCENES.page, 4000, 3000))
  const blob = await new Promise<Blob | null>((resolve) => large.toBlob(resolve, 'image/jpeg', 0.92))
  // Lets go of the canvas's pixels, 4000 × 3000 × 4 bytes or 48 MB, before the heap is first read.
  large.width = 0
  const files = Array.from({ length: 20 }, (_, index) => new File([blob!], `${index}.jpg`, { type: 'image/jpeg' }))
  let addresses = 0
  const { createObjectURL, revokeObjectURL } = URL
  // Counts the addresses that are out: one more when made, one fewer when revoked. Two made and
  // one revoked leave 1, which is over the budget of 0.
  URL.createObjectURL = (source) => {
    addresses++
    return createObjectURL(source)
  }
  URL.revokeObjectURL = (address) => {
    addresses--
    revokeObjectURL(address)
  }
  try {
    const before = await heap()
    // One at a time, and no result is kept, so what the heap has gained afterwards was held on to
    // elsewhere.
    for (const file of files) await compressPhotoFile(file)
    const growth = (await heap()) - before
    return [
      within('heap after 20 photos of 12 megapixels', growth, 30, 'MB'),
      within('object addresses left', addresses, 0, 'addresses'),
    ]
  } finally {
    Object.assign(URL, { createObjectURL, revokeObjectURL })
  }
}
