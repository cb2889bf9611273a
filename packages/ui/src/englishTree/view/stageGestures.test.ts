// @vitest-environment jsdom
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { type Stage, StageGestures } from './stageGestures.ts'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

const spot = (x: number, y = 0) => ({ at: { x, y }, client: { x, y } })
const wait = (ms: number) => vi.advanceTimersByTime(ms)

/** A stage with a leaf wherever x is below 100, which notes what is done to it. */
function onStage(editor: Stage['editor'] = null) {
  const done: string[] = []
  const phases: string[] = []
  const gestures = new StageGestures(() => ({
    view: {
      current: () => ({ cx: 0, cy: 0, scale: 1 }),
      panBy: (dx) => done.push(`pan ${dx}`),
      zoomAt: (factor) => done.push(`zoom ${factor.toFixed(4)}`),
      pinchAt: (start, dist) => done.push(`pinch ${start.dist} ${dist}`),
      saveNow: () => done.push('save'),
    },
    editor,
    menuTargetAt: ({ at }) => (at.x < 100 ? { key: 'leaf', open: () => done.push('menu') } : null),
    tap: () => done.push('tap') > 0,
    showPress: ({ phase }) => phases.push(phase),
    inFrame: (update) => update(),
  }))
  return { gestures, done, phases, down: (id: number, x: number) => gestures.down(id, spot(x), id === 1, null) }
}

test.each([
  ['a quick press is a tap', 0, 499, ['tap', 'save'], 'cancel'],
  ['a held press opens the menu, and neither pans on nor taps', 0, 500, ['menu', 'save'], 'done'],
  ['a trembling finger still holds', 8, 500, ['pan 8', 'menu', 'save'], 'done'],
  ['a finger that wanders off pans', 9, 500, ['pan 9', 'save'], 'cancel'],
])('%s', (_, distance, ms, expected, phase) => {
  const { gestures, done, phases, down } = onStage()
  down(1, 0)
  gestures.move(1, spot(distance))
  wait(ms)
  if (phase === 'done') gestures.move(1, spot(60))
  gestures.up(1)
  expect([done, phases]).toEqual([expected, ['charge', phase]])
  expect(gestures.takesClick(performance.now())).toBe(false)
  wait(700)
  expect(gestures.takesClick(performance.now())).toBe(true)
})

test('moves and wheel steps of one frame are one update; a cancelled press taps nothing', () => {
  const { gestures, done, down } = onStage()
  down(1, 200)
  for (const x of [210, 220, 230]) gestures.move(1, spot(x))
  for (const delta of [-1, -1, -1, 1]) gestures.wheel(delta, { x: 0, y: 0 })
  wait(16)
  gestures.up(1)
  down(1, 200)
  gestures.up(1, true)
  expect(done).toEqual(['pan 30', 'zoom 1.2544', 'save', 'save'])
})

test('a second finger ends the long press and pinches; the finger that stays does not pan', () => {
  const { gestures, done, down } = onStage()
  down(1, 0)
  down(2, 50)
  gestures.move(2, spot(150))
  gestures.up(2)
  gestures.move(1, spot(40))
  wait(600)
  gestures.up(1)
  expect(done).toEqual(['pinch 50 150', 'save'])
})

test("a secondary click opens the menu at once, but after a long press only keeps the platform's away", () => {
  const { gestures, done, down } = onStage()
  expect([gestures.secondaryClick(spot(200), null), gestures.secondaryClick(spot(0), null)]).toEqual([false, true])
  down(1, 0)
  wait(500 + 799)
  expect(gestures.secondaryClick(spot(0), null)).toBe(true)
  expect(done).toEqual(['menu', 'menu'])
})

test('an edit drag takes the press for itself, and ends at the last position', () => {
  const drag = { move: vi.fn(), end: vi.fn() }
  const { gestures, done, down } = onStage({ grab: () => drag, hover: () => {} })
  down(1, 10)
  wait(600)
  gestures.move(1, spot(20))
  gestures.move(1, spot(30, 5))
  gestures.up(1)
  expect([drag.move.mock.calls, drag.end.mock.calls.length, done]).toEqual([[[20, 5]], 1, ['save']])
})
