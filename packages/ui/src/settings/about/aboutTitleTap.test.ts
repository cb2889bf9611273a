/*
 * Replays tap times 200 ms apart through the reducer: ten then a 1000 ms pause reveal, while nine
 * or 999 ms don't.
 */
import { expect, test } from 'vitest'
import { aboutTitleTap, NO_TAPS } from './aboutTitleTap.ts'

test.each([
  [10, 1000, true],
  [15, 4000, true],
  [9, 1000, false],
  [30, 999, false],
])('%i quick taps and one more after %i ms: %s', (quick, pause, revealed) => {
  const times = Array.from({ length: quick }, (_, tap) => 50_000 + tap * 200)
  expect([...times, times.at(-1)! + pause].reduce(aboutTitleTap, NO_TAPS).revealed).toBe(revealed)
})
