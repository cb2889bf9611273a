/*
 * Checks how offered outlines become the outline on the screen, first through the smoother alone,
 * then through a whole tracker. Fake timers drive the tracker's 260 ms loop, so a test moves the
 * clock and then reads `shown`, which lists the reported changes in order. The aligner answers
 * through a promise, so the tests that wait for its answer use the async timer calls, which let
 * promises settle between ticks.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { detectDocumentQuad } from './detectDocumentQuad.ts'
import type { DocAligner } from './docAligner.ts'
import { DocumentTracker } from './documentTracker.ts'
import { createOutlineSmoother } from './outlineSmoother.ts'
import { paintPhoto, quadOf, SCENES } from './paintedPhotos.fixture.ts'
import { mapQuad, type Quad, type QuadDetection } from './quad.ts'
import { workImageOf } from './workImage.ts'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

const quad = quadOf(0.2, 0.2, 0.8, 0.2, 0.8, 0.8, 0.2, 0.8)
const at = (shift: number, change: Partial<QuadDetection> = {}): QuadDetection => ({
  quad: mapQuad(quad, ({ x, y }) => ({ x: x + shift, y })),
  fullFrame: false,
  clipped: false,
  ...change,
})
/**
 * Rounded to three decimals because blending leaves float noise: 0.45 * 0.2 + 0.55 * 0.3 has to
 * equal 0.255.
 */
const left = (outline: QuadDetection | null) => outline && Math.round(outline.quad[0].x * 1000) / 1000

test.each<[string, (QuadDetection | null)[], (number | null)[]]>([
  ['follows small moves softly', [at(0), at(0.1)], [0.2, 0.255]],
  ['ignores one jump and believes the second', [at(0), at(0.15), at(0.16)], [0.2, 0.2, 0.36]],
  ['forgets a jump that was none', [at(0), at(0.15), at(0), at(0.15)], [0.2, 0.2, 0.2, 0.2]],
  ['takes another kind of outline for a jump', [at(0), at(0.01, { clipped: true })], [0.2, 0.2]],
  ['goes after three misses', [at(0), null, null, at(0), null, null, null], [0.2, 0.2, 0.2, 0.2, 0.2, 0.2, null]],
])('the outline %s', (_, offers, expected) => {
  let shown: QuadDetection | null = null
  const offer = createOutlineSmoother((outline) => {
    shown = outline
  })
  expect(
    offers.map((detection) => {
      // The smoother stays silent while it keeps its outline, so `shown` then still holds the
      // earlier one.
      offer(detection)
      return left(shown)
    }),
  ).toEqual(expected)
})

const frameOf = (scene: keyof typeof SCENES) => paintPhoto(SCENES[scene], 240, 180)
const page = frameOf('page')
/**
 * Every byte is 90, so there is no edge that a quad could be refined against.
 */
const blank = { data: new Uint8ClampedArray(page.data.length).fill(90), width: 240, height: 180 }

function track(options: { isCapturing?: () => boolean } = {}) {
  const shown: (QuadDetection | null)[] = []
  const tracker = new DocumentTracker({ isCapturing: () => false, onChange: (next) => shown.push(next), ...options })
  return { tracker, shown }
}
const aligner = (answer: Quad | null, lastMs = 0): DocAligner => ({
  lastMs,
  detect: vi.fn(async () => answer && { quad: answer, conf: 0.9 }),
  dispose: async () => {},
})

test('the page is followed until the loop stops, which takes the outline away', () => {
  const { tracker, shown } = track()
  tracker.start(() => page)
  // The first tick runs inside `start`, so an outline is there before the clock moves.
  expect(shown).toHaveLength(1)
  // A turned picture starts the loop anew: the old outline belongs to the picture as it was.
  tracker.start(() => blank)
  expect(shown.at(-1)).toBeNull()
  tracker.stop()
  const readFrame = vi.fn(() => page)
  vi.advanceTimersByTime(1000)
  expect(readFrame).not.toHaveBeenCalled()
  expect(vi.getTimerCount()).toBe(0)
})

test('an evenly lit desk is no page', () => {
  // A row has 960 bytes, so the brightness climbs from 150 to about 180 across it.
  const desk = { ...blank, data: blank.data.map((_, at) => 150 + (at % (4 * 240)) / 32) }
  expect(detectDocumentQuad(workImageOf(desk.data, 240, 180))?.fullFrame).toBe(true)
  const { tracker, shown } = track()
  tracker.start(() => desk)
  vi.advanceTimersByTime(1000)
  // The full frame is offered as a miss, and going from no outline to none is not reported.
  expect(shown).toEqual([])
  tracker.stop()
})

test('nothing is read while a photo is being taken', () => {
  const readFrame = vi.fn(() => page)
  track({ isCapturing: () => true }).tracker.start(readFrame)
  vi.advanceTimersByTime(1000)
  expect(readFrame).not.toHaveBeenCalled()
})

test.each([
  [200, 700],
  [300, 1400],
])('an aligner that took %i ms is asked every %i ms', async (lastMs, interval) => {
  const model = aligner(quad, lastMs)
  const { tracker, shown } = track()
  tracker.setAligner(model)
  tracker.start(() => blank)
  // Calls happen on ticks only. With an interval of 700 the clock stands at 439, then at 961; the
  // second call falls on the tick at 780, the first one past 700.
  await vi.advanceTimersByTimeAsync(interval - 261)
  expect(model.detect).toHaveBeenCalledTimes(1)
  await vi.advanceTimersByTimeAsync(522)
  expect(model.detect).toHaveBeenCalledTimes(2)
  expect(shown.at(-1)).toMatchObject({ byModel: true, refined: true, anchored: 0, clipped: false })
  tracker.stop()
})

test('the page is looked for without the aligner once that has missed it twice', async () => {
  const { tracker, shown } = track()
  tracker.setAligner(aligner(null))
  tracker.start(() => page)
  await vi.advanceTimersByTimeAsync(700)
  expect(shown).toEqual([])
  // The second miss comes with the call at 780 ms, after that tick has checked for growth, so the
  // sheet is first grown at 1040 ms.
  await vi.advanceTimersByTimeAsync(400)
  expect(shown.at(-1)).toMatchObject({ clipped: false })
  tracker.setAligner(aligner(quadOf(0, 0, 1, 0, 1, 0.8, 0, 0.8)))
  // A full frame counts as a jump from the page shown, so it takes two answers: the calls at 1300
  // and 2080 ms.
  await vi.advanceTimersByTimeAsync(1800)
  expect(shown.at(-1)).toMatchObject({ fullFrame: true, byModel: true })
  tracker.stop()
})

test('an answer that comes after the loop stopped is dropped', async () => {
  const { tracker, shown } = track()
  tracker.setAligner(aligner(quad))
  tracker.start(() => page)
  // The answer is already asked for, but it can't be taken up before this synchronous code ends.
  tracker.stop()
  await vi.runAllTimersAsync()
  expect(shown).toEqual([])
  // The flag must be cleared for dropped answers too, or the aligner would not be asked again.
  expect(tracker.isAligning).toBe(false)
})
