/*
 * Runs the aligner with the real WebAssembly runtime and a tiny model that reacts to coloured
 * marks, so the whole way from pixels to corners is covered without the large model. Separate
 * tests feed heatmaps straight to their reader and check how the shared loader behaves when the
 * model is missing.
 */
import { createRequire } from 'node:module'
import { dirname } from 'node:path'
import { pathToFileURL } from 'node:url'
import * as runtime from 'onnxruntime-web'
import { afterEach, expect, test, vi } from 'vitest'
import { colourCornerModel } from './colourCornerModel.fixture.ts'
import { createDocAligner, loadSharedDocAligner } from './docAligner.ts'
import { readHeatmaps } from './heatmaps.ts'

// Compiling the runtime takes seconds on a busy machine.
vi.setConfig({ testTimeout: 30_000 })
// The other tests load their model through the real fetch, so a stub must not outlive its test.
afterEach(() => void vi.unstubAllGlobals())

const wasm = createRequire(import.meta.url).resolve('onnxruntime-web/ort-wasm-simd-threaded.wasm')
const wasmPath = `${pathToFileURL(dirname(wasm))}/`
/**
 * The model travels as a data URL, so it passes through the same fetch as a served file.
 */
const load = (model: Uint8Array) =>
  createDocAligner({ runtime, wasmPath, url: `data:;base64,${Buffer.from(model).toString('base64')}` })

const WIDTH = 640
const HEIGHT = 360
/** A grey picture with a coloured mark on each corner of a sheet. */
function markedPicture(corners: [x: number, y: number, colour: number[]][]): Uint8ClampedArray {
  const rgba = new Uint8ClampedArray(WIDTH * HEIGHT * 4).fill(120)
  for (const [left, top, colour] of corners) {
    for (let y = top - 15; y < top + 15; y++) {
      // Sets three of the four bytes of a pixel and leaves alpha at 120. A mark at x = 100 covers
      // the columns 85 to 114.
      for (let x = left - 15; x < left + 15; x++) rgba.set(colour, (y * WIDTH + x) * 4)
    }
  }
  return rgba
}
const marks: [number, number, number[]][] = [
  [100, 60, [255, 0, 0]],
  [520, 50, [0, 255, 0]],
  [560, 310, [0, 0, 255]],
  [80, 300, [255, 255, 0]],
]

test('a model’s heatmaps become corners of the picture, one call at a time', async () => {
  const aligner = (await load(colourCornerModel()))!
  const picture = markedPicture(marks)
  // Left without await on purpose: detect sets its running flag before it first waits, so the next
  // call meets it and gets null at once.
  const running = aligner.detect(picture, WIDTH, HEIGHT)
  expect(await aligner.detect(picture, WIDTH, HEIGHT)).toBeNull()
  expect(aligner.lastMs).toBe(0)
  const found = (await running)!
  expect(aligner.lastMs).toBeGreaterThan(0)
  expect(found.conf).toBeGreaterThan(0.9)
  for (const [index, [x, y]] of marks.entries()) {
    expect(Math.hypot(found.quad[index].x * WIDTH - x, found.quad[index].y * HEIGHT - y)).toBeLessThan(6)
  }
  // Without the red mark no top-left corner is seen, and three corners make no quad.
  expect(await aligner.detect(markedPicture(marks.slice(1)), WIDTH, HEIGHT)).toBeNull()
  await aligner.dispose()
  expect(await aligner.detect(picture, WIDTH, HEIGHT)).toBeNull()
})

test('a model of another shape finds nothing, and what is no model isn’t loaded', async () => {
  // Loading succeeds, because the number of heatmaps is only judged once a picture is run.
  const aligner = await load(colourCornerModel(3))
  expect(await aligner!.detect(markedPicture(marks), WIDTH, HEIGHT)).toBeNull()
  expect(await load(new TextEncoder().encode('<!doctype html>'))).toBeNull()
})

test.each([
  [0.3, 0.3],
  [0.29, undefined],
  [1.4, 1],
])('with a weakest peak of %f the certainty is %s', (weakest, conf) => {
  const heat = new Float32Array(16).fill(0)
  // Map k has its peak in its own cell k, so map 2 puts the weakest one at 2 × 4 + 2 = 10. The
  // certainty follows that peak and is capped at 1.
  for (const map of [0, 1, 2, 3]) heat[map * 4 + map] = map === 2 ? weakest : 1.5
  expect(readHeatmaps(heat, [1, 4, 2, 2], { w: 100, h: 100 })?.conf).toEqual(conf && expect.closeTo(conf, 5))
})

test('a missing model is asked for again by the next caller, not by those who wait', async () => {
  const fetch = vi.fn(async () => new Response(null, { status: 404 }))
  vi.stubGlobal('fetch', fetch)
  // Both calls get the same promise and thus one request. Its failure clears the shared promise,
  // so the later call sends a second.
  expect(await Promise.all([loadSharedDocAligner(), loadSharedDocAligner()])).toEqual([null, null])
  expect(fetch).toHaveBeenCalledTimes(1)
  await loadSharedDocAligner()
  expect(fetch).toHaveBeenCalledTimes(2)
})
