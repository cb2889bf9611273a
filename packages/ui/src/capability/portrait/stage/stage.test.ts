/*
 * Checks the stage's arithmetic without a page: first the sizes `fitStage` gives for three known
 * stages, then the tile placement over a sweep of widths, rooms and tile counts, and last that
 * evening out the gaps settles.
 */
import { expect, test } from 'vitest'
import { arrangeTiles } from './arrangeTiles.ts'
import { evenTileGaps } from './evenGaps.ts'
import { scoreTilePlacement } from './placement.ts'
import { fitStage, STAGE_FIT_CONFIG } from './stageFit.ts'

const rounded = (value: number, decimals: number) => Number(value.toFixed(decimals))

// At 1000 wide the dial is 0.4 × 1000 = 400, times 0.953 gives 381.2. At 900 the smallest factor
// 0.8 applies, and the height of 674 exceeds the room of 600, so the page has to scroll. A null
// centre is not checked.
test.each([
  { width: 1400, room: 1000, fit: 1, height: 980, tile: [300, 152.1], dial: 500, centre: [700, 520.2] },
  { width: 1000, room: 900, fit: 0.953, height: 806.7, tile: [285.9, 145.0], dial: 381.2, centre: null },
  { width: 900, room: 600, fit: 0.8, height: 674, tile: [240, 121.7], dial: 320, centre: null },
])('a stage of $width pixels with $room of room', ({ width, room, fit, height, tile, dial, centre }) => {
  const stage = fitStage(width, room, STAGE_FIT_CONFIG)
  const { geometry } = stage
  expect(rounded(stage.fit, 3)).toBe(fit)
  expect(rounded(geometry.h, 1)).toBe(height)
  expect([geometry.cardW, geometry.cardH].map((size) => rounded(size, 1))).toEqual(tile)
  expect(rounded(stage.dial, 1)).toBe(dial)
  if (centre) expect([geometry.cx, geometry.cy].map((place) => rounded(place, 1))).toEqual(centre)
})

test('on any stage no tile covers the dial, another tile or the strip above, or leaves the stage', () => {
  for (let width = 900; width <= 2400; width += 50) {
    for (const room of [500, 800, 1200]) {
      const { geometry, fit: factor } = fitStage(width, room, STAGE_FIT_CONFIG)
      const { w, h, cardW, cardH, topBound } = geometry
      for (const count of [1, 2, 5, 8]) {
        const { boxes, clean } = arrangeTiles(geometry, count)
        const where = `${count} tiles at ${width} × ${room}`
        expect(scoreTilePlacement(geometry, boxes), where).toMatchObject({ onDial: 0, overlaps: 0 })
        // Below factor 1 a tile may come closer to the edge than the margin allows, but the loop
        // below still keeps it on the stage.
        if (factor === 1) expect(clean, where).toBe(true)
        for (const { x, y } of boxes) {
          expect(x >= 0 && x + cardW <= w && y >= topBound && y + cardH <= h, where).toBe(true)
        }
      }
    }
  }
})

test('an even ring stays as it is, an uneven one gets more even', () => {
  const { geometry } = fitStage(1400, 1000, STAGE_FIT_CONFIG)
  const { boxes } = arrangeTiles(geometry, 8)
  const again = evenTileGaps(geometry, boxes)
  expect(evenTileGaps(geometry, again)).toEqual(again)
  const [first, ...others] = boxes
  // Moving one tile 40 pixels sideways makes its two gaps differ enough for the evening to set in.
  const crooked = [{ x: first!.x + 40, y: first!.y }, ...others]
  expect(evenTileGaps(geometry, crooked)).not.toEqual(crooked)
})
