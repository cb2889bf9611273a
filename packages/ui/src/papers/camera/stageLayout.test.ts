/*
 * Checks the stage geometry with plain numbers: quarter turns, the guide frame and the capture
 * size.
 */
import { expect, test } from 'vitest'
import { captureSize, guideFrame, uprightTurns, videoRectangle } from './stageLayout.ts'

const landscape = { w: 1920, h: 1440 }
const desk = { w: 1200, h: 700 }
const phone = { w: 390, h: 560 }

// Angles snap to quarter turns first: 268 becomes 270 and gives 3, and -180 becomes 180 and gives
// 1. On the desk both shapes are landscape, so the angle is ignored.
test.each([
  ['a landscape picture on a landscape stage', desk, 90, 0],
  ['a landscape picture on a phone', phone, 0, 1],
  ['a phone turned the other way', phone, 268, 3],
  ['a phone upside down', phone, -180, 1],
])('%s', (_, stage, angle, turns) => {
  expect(uprightTurns(landscape, stage, angle)).toBe(turns)
})

test.each([
  ['on a desk', desk, 0],
  ['turned on a phone', phone, 1],
  ['in a very flat window', { w: 900, h: 180 }, 0],
])('the guide frame lies inside the picture, clear of the bar: %s', (_, stage, turns) => {
  const picture = videoRectangle(landscape, stage, turns)
  const frame = guideFrame(picture, stage, 72)
  // The bar of 72 plus the edge of 8.
  expect(frame.y).toBeGreaterThanOrEqual(80)
  // The edge of 8 less one pixel for rounding.
  expect(frame.y + frame.h).toBeLessThanOrEqual(Math.min(stage.h - 7, picture.y + picture.h + 1))
  expect(frame.x).toBeGreaterThanOrEqual(picture.x)
  expect(frame.w / frame.h).toBeCloseTo(picture.w / picture.h, 1)
})

// Scaling 4000 by 1000 to 1920 would leave a short side of 480, below the 800 required.
test.each([
  [{ w: 4000, h: 3000 }, 0, { w: 1920, h: 1440 }],
  [{ w: 4000, h: 3000 }, 3, { w: 1440, h: 1920 }],
  [{ w: 640, h: 480 }, 0, { w: 640, h: 480 }],
  // Scaled down, its lines would be too small to read.
  [{ w: 4000, h: 1000 }, 0, { w: 4000, h: 1000 }],
])('a picture of %j turned %i times is taken at %j', (video, turns, size) => {
  expect(captureSize(video, turns)).toEqual(size)
})
