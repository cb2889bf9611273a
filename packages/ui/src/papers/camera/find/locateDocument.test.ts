/*
 * Checks which source wins when a still is searched: the model, the outline shown before, or
 * growth from the picture alone. Each case goes through `locate`, which overlays its options on
 * one painted page and runs the fake clock until the search is done. The painted sheet's own
 * corners serve as the truth.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { DocAligner } from './docAligner.ts'
import { locateDocumentInStill } from './locateDocument.ts'
import { paintPhoto, SCENES } from './paintedPhotos.fixture.ts'
import { mapQuad, maxCornerShift, type Quad } from './quad.ts'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

const sheet: Quad = SCENES.page.pages[0]
const photo = paintPhoto(SCENES.page, 640, 480)
const still = { rgba: photo.data, w: photo.width, h: photo.height }
const moved = (by: number) => mapQuad(sheet, ({ x, y }) => ({ x: x + by, y }))
const answering = (quad: Quad | null, conf = 0.9): DocAligner => ({
  lastMs: 0,
  detect: vi.fn(async () => quad && { quad, conf }),
  dispose: async () => {},
})

async function locate(options: { seed?: Quad; model?: DocAligner; rgba?: Uint8ClampedArray }) {
  const found = locateDocumentInStill({ ...still, ...options })
  // The search is not awaited before this, since its pauses end only when the fake clock moves.
  await vi.runAllTimersAsync()
  return found
}

test.each<[string, { seed?: Quad; model?: DocAligner }, string]>([
  ['by itself', {}, 'growth'],
  ['beside the outline that was shown', { seed: moved(0.02) }, 'seed'],
  ['by the model', { model: answering(moved(0.01)), seed: moved(0.02) }, 'model'],
  ['without a model that is unsure', { model: answering(moved(0.01), 0.59) }, 'growth'],
])('the page is found %s', async (_, options, source) => {
  const found = await locate(options)
  expect(found).toMatchObject({ source })
  // The limit is below the seed's offset of 0.02, so that case passes only if the seed was pulled
  // towards the sheet.
  expect(maxCornerShift(found!.quad, sheet)).toBeLessThan(0.015)
})

test.each([
  [0.05, 'model'],
  [0.15, 'seed'],
])('without edges to go by, a model’s page %f from the shown one gives way to it: %s', async (shift, source) => {
  // An even grey gives nothing to refine against, so the distance to the seed decides: 0.05 is
  // within the 0.1 allowed, 0.15 is not.
  const rgba = new Uint8ClampedArray(still.rgba.length).fill(90)
  const found = await locate({ model: answering(moved(shift)), seed: sheet, rgba })
  expect(found).toEqual({ quad: source === 'seed' ? sheet : moved(shift), anchored: 0, source })
})

test('a model without an answer is asked twice, and one that hangs is not waited for', async () => {
  const silent = answering(null)
  expect(await locate({ model: silent })).toMatchObject({ source: 'growth' })
  expect(silent.detect).toHaveBeenCalledTimes(2)
  // This promise never settles; each of the two attempts is given up after 700 ms.
  const hanging = { ...silent, detect: () => new Promise<null>(() => {}) }
  expect(await locate({ model: hanging })).toMatchObject({ source: 'growth' })
})

test('a still without a page, or with broken data, has no answer', async () => {
  // 8 bytes don't match 640 * 480 * 4, so the search ends before any pixel is read.
  expect(await locate({ rgba: new Uint8ClampedArray(8) })).toBeNull()
  expect(await locate({ rgba: paintPhoto(SCENES.outside, 640, 480).data })).toBeNull()
})
