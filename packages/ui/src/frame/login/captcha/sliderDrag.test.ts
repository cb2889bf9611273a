/*
 * Tests the drag with times passed in by hand, so no real clock is involved.
 */
import { expect, test } from 'vitest'
import { puzzleOf, SliderDrag } from './sliderDrag.ts'

/**
 * The sizes left out become 320 by 160 with a piece of 48, which makes 272 the largest offset.
 */
const puzzle = puzzleOf({ challengeId: 'c', bg: '', piece: '', pieceY: 40 })

test('the piece moves in pixels of the picture and stays inside it', () => {
  const drag = new SliderDrag(puzzle, 100, 0)
  // The track is half as wide as the picture, so 80 pixels of travel count as 160; 900 and -100
  // are cut to 272 and 0.
  const offsets = [180, 1000, 0].map((x) => {
    drag.follow(x, 160, 0)
    return drag.offset
  })
  expect(offsets).toEqual([160, 272, 0])
})

test('the trail holds the start, a sample every 16 ms at most, and the end', () => {
  const drag = new SliderDrag(puzzle, 0, 1000)
  // Moves at 20 and 40 ms are recorded. The one at 45 only sets the offset to 22.5, which the end
  // point rounds to 23.
  for (let t = 5; t <= 45; t += 5) drag.follow(t / 2, 320, 1000 + t)
  expect(drag.release(1050.7)).toEqual({
    challengeId: 'c',
    x: 22.5,
    trail: [
      { x: 0, t: 0 },
      { x: 10, t: 20 },
      { x: 20, t: 40 },
      { x: 23, t: 50 },
    ],
  })
  expect(new SliderDrag(puzzle, 0, 0).release(30).trail).toHaveLength(2)
})
