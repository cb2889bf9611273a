/*
 * Runs the page finder on painted photos whose sheet corners are known, and measures how far the
 * found corners lie from them. The scenes cover pages that must be found, pages that may be missed
 * but not cut wrongly, and pictures that fill or leave the frame. Further tests check the
 * refinement of a given outline and the ordering of four loose points into a quad.
 */
import { expect, test } from 'vitest'
import { isStraightenable } from '../straighten/straighten.ts'
import { detectDocumentQuad, refineDocumentQuad } from './detectDocumentQuad.ts'
import { type PaintedScene, paintPhoto, quadOf, SCENES } from './paintedPhotos.fixture.ts'
import { mapQuad, maxCornerShift, orderQuad, type Point, type Quad, quadSides } from './quad.ts'
import { shrinkToWorkImage, type WorkImage } from './workImage.ts'

const WIDTH = 800
const HEIGHT = 600
const photograph = (scene: PaintedScene, edge = 560) =>
  shrinkToWorkImage(paintPhoto(scene, WIDTH, HEIGHT).data, WIDTH, HEIGHT, edge)

/** The largest corner error as a share of the sheet's longer side, both in pixels. */
function cornerError(found: Quad, sheet: Quad): number {
  // Fractions are scaled to pixels first, because 0.01 is 8 pixels across but only 6 down.
  const inPixels = (quad: Quad) => mapQuad(quad, ({ x, y }) => ({ x: x * WIDTH, y: y * HEIGHT }))
  const pixels = inPixels(sheet)
  return maxCornerShift(inPixels(found), pixels) / Math.max(...Object.values(quadSides(pixels)))
}

test.each(['page', 'slanted', 'blackDesk', 'shadow'] as const)(
  'the corners of the photo “%s” are found within 1 percent',
  (name) => {
    const found = detectDocumentQuad(photograph(SCENES[name]))
    expect(found).toMatchObject({ fullFrame: false, clipped: false })
    // The match above fails on null, so the quad is there to be read.
    expect(cornerError(found!.quad, SCENES[name].pages[0])).toBeLessThan(0.01)
    // The live picture is smaller; its outline follows the paper all the same.
    const live = detectDocumentQuad(photograph(SCENES[name], 240))
    expect(cornerError(live!.quad, SCENES[name].pages[0])).toBeLessThan(0.02)
  },
)

test.each(['lightDesk', 'secondPage', 'hand', 'outside', 'noPage'] as const)(
  'the photo “%s” gives no wrong outline that the page would be cut along',
  (name) => {
    const scene: PaintedScene = SCENES[name]
    for (const edge of [240, 560]) {
      const found = detectDocumentQuad(photograph(scene, edge))
      // The last page painted is the one to be found. A scene without pages gives undefined here,
      // and then every outline counts as wrong.
      const sheet = scene.pages.at(-1)
      // Finding nothing passes, and so does an outline within 2 percent. A wrong one passes only
      // if isStraightenable turns it down, since then nothing is cut along it.
      const isWrong = found && !(sheet && cornerError(found.quad, sheet) < 0.02)
      expect(isWrong ? isStraightenable(found) : false).toBe(false)
    }
  },
)

test('a page that fills the picture is told from one that runs out of it', () => {
  // The falling light spreads the grey levels; a picture with a contrast below 12 is refused
  // before any region is grown.
  const blankPage: PaintedScene = { desk: [236, 236, 230], pages: [], light: (x) => 1 - 0.2 * x }
  const whole = detectDocumentQuad(photograph(blankPage, 240))
  expect(whole).toMatchObject({ fullFrame: true, clipped: false, quad: [{ x: 0.006, y: 0.006 }, {}, {}, {}] })
  expect(detectDocumentQuad(photograph(SCENES.outside, 240))).toMatchObject({ fullFrame: false, clipped: true })
})

// The grey picture has a contrast of 0, a side of 31 is below the minimum of 32, and 64 values
// don't fill 64 × 64 = 4096 pixels.
test.each<[string, WorkImage]>([
  ['evenly grey', { luma: new Uint8ClampedArray(64 * 64).fill(120), w: 64, h: 64 }],
  ['too small', { luma: new Uint8ClampedArray(31 * 64), w: 31, h: 64 }],
  ['shorter than it says', { luma: new Uint8ClampedArray(64), w: 64, h: 64 }],
])('a picture that is %s has no page', (_, image) => {
  expect(detectDocumentQuad(image.luma, image.w, image.h)).toBeNull()
})

test('an outline beside the paper is pulled onto its edges, one far from them is refused', () => {
  const image = photograph(SCENES.page)
  const sheet = SCENES.page.pages[0]
  // Corners 0 and 2 move 9.6 pixels to the right, 1 and 3 move 12 to the left, and all move 7.2
  // down, so the outline is bent as well as shifted.
  const beside = mapQuad(sheet, ({ x, y }, index) => ({ x: x + (index % 2 ? -0.015 : 0.012), y: y + 0.012 }))
  const refined = refineDocumentQuad(image, beside)
  expect(refined!.anchored).toBe(4)
  expect(cornerError(refined!.quad, sheet)).toBeLessThan(0.01)

  // Shrunk to 0.8 about the middle, the outline keeps 0.64 of its area. Even a fit that reached
  // the sheet would grow it by 1 / 0.64 = 1.56, more than the allowed 1.25.
  const far = mapQuad(sheet, ({ x, y }) => ({ x: 0.5 + (x - 0.5) * 0.8, y: 0.5 + (y - 0.5) * 0.8 }))
  expect(refineDocumentQuad(image, far)).toBeNull()
  expect(
    refineDocumentQuad(
      image,
      mapQuad(sheet, ({ x }) => ({ x, y: Number.NaN })),
    ),
  ).toBeNull()
})

/** A quad whose top-left and bottom-right corners have the given angle. */
function rhombus(degrees: number): Point[] {
  // Half the angle in radians: degrees / 2 × π / 180. The sides all have length 1, and 90 degrees
  // gives a square.
  const half = (degrees * Math.PI) / 360
  const along = Math.cos(half) / Math.SQRT2
  const aside = Math.sin(half) / Math.SQRT2
  const topLeft = { x: 0.1, y: 0.1 }
  const right = { x: topLeft.x + along + aside, y: topLeft.y + along - aside }
  const left = { x: topLeft.x + along - aside, y: topLeft.y + along + aside }
  // Begins with the left corner, so orderQuad has to find the top-left one itself.
  return [left, { x: topLeft.x + 2 * along, y: topLeft.y + 2 * along }, topLeft, right]
}

// A rhombus of 50 degrees has 130 at its other two corners, and 40 goes with 140, so each limit is
// tried from both ends.
test.each([
  [40, false],
  [50, true],
  [90, true],
  [130, true],
  [140, false],
])('corners of %i degrees make a sheet of paper: %s', (degrees, isPaper) => {
  const points = rhombus(degrees)
  const [left, bottomRight, topLeft, right] = points
  expect(orderQuad(points)).toEqual(isPaper ? [topLeft, right, bottomRight, left] : null)
})

test('two equal corners make no sheet', () => {
  // Repeating the third corner leaves a side of length 0.
  const [a, b, c] = quadOf(0, 0, 1, 0, 1, 1, 0, 1)
  expect(orderQuad([a, b, c, c])).toBeNull()
})
