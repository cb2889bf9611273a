/*
 * Follows a page from its outline to upright pixels: the perspective, the widened quad, the plan
 * with its trust rules, the cut used without an outline, and the warp itself. The geometry tests
 * use round numbers, and the painted photo checks that the steps fit together.
 */
import { expect, test } from 'vitest'
import { type PaintedScene, paintPhoto, quadOf, SCENES } from '../find/paintedPhotos.fixture.ts'
import type { QuadDetection } from '../find/quad.ts'
import { computeHomography } from './homography.ts'
import { expandQuad, guideCut, planStraightening } from './straighten.ts'
import { warpPixels } from './warp.ts'

const square = quadOf(0, 0, 100, 0, 100, 100, 0, 100)

test('points that stay where they are need no perspective, and points in a line have none', () => {
  // Adding 0 turns -0 into 0, which toEqual would otherwise tell apart.
  expect(computeHomography(square, square)!.map((value) => Math.round(value * 1e9) / 1e9 + 0)).toEqual([
    1, 0, 0, 0, 1, 0, 0, 0, 1,
  ])
  expect(computeHomography(quadOf(0, 0, 1, 1, 2, 2, 3, 3), square)).toBeNull()
})

test('a widened square moves its corners along the diagonals', () => {
  // The mean side of 100 times 0.02 moves each corner by 2 along its diagonal, hence 2 / √2 on
  // each axis.
  const step = 2 / Math.SQRT2
  const [topLeft, , bottomRight] = expandQuad(square, 0.02)
  expect([topLeft.x, topLeft.y, bottomRight.x, bottomRight.y]).toEqual(
    [-step, -step, 100 + step, 100 + step].map((value) => expect.closeTo(value, 9)),
  )
})

const video = { x: 20, y: 0, w: 800, h: 600 }
const guide = { x: 36, y: 64, w: 768, h: 500 }
const outline: QuadDetection = {
  quad: quadOf(0.2, 0.1, 0.6, 0.1, 0.6, 0.9, 0.2, 0.9),
  fullFrame: false,
  clipped: false,
}
const plan = (change: Partial<QuadDetection> = {}, capture = { w: 4000, h: 3000 }) =>
  planStraightening({ ...outline, ...change }, video, guide, capture, 0)

test('the page keeps its shape, at most 1920 pixels long, and lands in the middle of the guide frame', () => {
  const found = plan()!
  // The outline covers 0.4 of 4000 and 0.8 of 3000, about 1600 by 2400, and the limit of 1920
  // scales that by 0.8.
  expect(found.size).toEqual({ w: 1280, h: 1920 })
  expect(found.to.h).toBeCloseTo(500)
  expect(found.to.x + found.to.w / 2).toBeCloseTo(420)
  // Even an expansion of 0 moves the corners by one pixel, so 20% and 10% come out slightly lower,
  // and 60% and 90% slightly higher.
  expect(found.clip).toMatch(
    /^polygon\(19\.\d\d% 9\.\d\d%, 60\.\d\d% 9\.\d\d%, 60\.\d\d% 90\.\d\d%, 19\.\d\d% 90\.\d\d%\)$/,
  )
})

// A refined outline needs four anchored edges unless it comes from the still or the model.
test.each<[string, Partial<QuadDetection>, boolean]>([
  ['clipped', { clipped: true }, false],
  ['as large as the picture', { fullFrame: true }, false],
  ['fitted on three edges', { refined: true, anchored: 3 }, false],
  ['fitted on four edges', { refined: true, anchored: 4 }, true],
  ['fitted on three edges of the still', { refined: true, anchored: 3, fromStill: true }, true],
  ['the model’s', { refined: true, anchored: 0, byModel: true }, true],
])('an outline that is %s is trusted: %s', (_, change, isTrusted) => {
  expect(plan(change) !== null).toBe(isTrusted)
})

// The capture is twice the shown size, so x becomes (36 - 20) * 2 = 32. The second frame gives 800
// by 800, less than half the capture's area, and the third starts at -40.
test.each([
  ['the same share of the capture', { x: 36, y: 12, w: 768, h: 576 }, { x: 32, y: 24, w: 1536, h: 1152 }],
  ['nothing when it shows less than half', { x: 220, y: 100, w: 400, h: 400 }, null],
  ['nothing when it reaches outside', { x: 0, y: 12, w: 768, h: 576 }, null],
])('the guide frame cuts %s', (_, frame, cut) => {
  expect(guideCut({ w: 1600, h: 1200 }, frame, video)).toEqual(cut)
})

test('a page photographed from the side comes out upright', () => {
  const scene: PaintedScene = SCENES.slanted
  const photo = paintPhoto(scene, 1200, 900)
  const inPixels = scene.pages[0].map(({ x, y }) => [x * 1200, y * 900])
  const size = { width: 300, height: 400 }
  const upright = quadOf(0, 0, size.width, 0, size.width, size.height, 0, size.height)
  const page = { ...size, data: new Uint8ClampedArray(size.width * size.height * 4) }
  // The perspective runs from the upright page to the photo, so that each target pixel can look up
  // its source.
  warpPixels(photo, page, computeHomography(upright, quadOf(...inPixels.flat()))!)

  const flat = paintPhoto({ desk: [0, 0, 0], pages: [quadOf(0, 0, 1, 0, 1, 1, 0, 1)] }, size.width, size.height)
  // Compares single bytes, four to a pixel, and leaves room for blurred edges.
  const same = flat.data.filter((value, at) => Math.abs(value - page.data[at]) < 60).length
  expect(same / flat.data.length).toBeGreaterThan(0.95)
})

test('what lies at infinity stays black', () => {
  const white = { data: new Uint8ClampedArray(16).fill(255), width: 2, height: 2 }
  const target = { data: new Uint8ClampedArray(8), width: 2, height: 1 }
  // The line x = 0.5 is where this perspective ends.
  warpPixels(white, target, [1, 0, 0, 0, 1, 0, -2, 0, 1])
  // The first pixel's centre lies on that line and keeps its zeros, alpha included.
  expect([...target.data]).toEqual([0, 0, 0, 0, 255, 255, 255, 255])
})
