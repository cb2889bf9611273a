import { expect, onTestFinished, test, vi } from 'vitest'
import type { SentenceRound } from '#service/api/sentenceApi.ts'
import { previewRequirementRing, previewVerbRing, verbCellWindow, visibleRequirementCards } from './ringEntries.ts'
import { sentenceRingLayout } from './ringLayout.ts'
import { spinPlan, spinRequirementRing, spinVerbRing } from './spin.ts'

test.each([
  [800, 600, { so: 45, si: 32, K: 44, N: 48, inner: { w: 572, h: 372 } }],
  [600, 500, { so: 46, si: 33, K: 33, N: 35, inner: { w: 367, h: 267 } }],
])('a stage of %i by %i', (width, height, sizes) => {
  const layout = sentenceRingLayout(width, height)!
  expect(layout).toMatchObject(sizes)
  for (const points of [layout.ring, layout.cells]) {
    // Round a corner the straight way between neighbours is a little shorter than the track.
    const gaps = points.map(({ x, y }, at) => Math.hypot(x - points.at(at - 1)!.x, y - points.at(at - 1)!.y))
    expect(Math.min(...gaps) / Math.max(...gaps)).toBeGreaterThan(0.8)
  }
  for (const [points, side] of [
    [layout.ring, layout.so],
    [layout.cells, layout.si],
  ] as const) {
    const clear = points.map(({ x, y }, at) => {
      const before = points.at(at - 1)!
      return Math.max(Math.abs(x - before.x), Math.abs(y - before.y))
    })
    expect(Math.min(...clear)).toBeGreaterThanOrEqual(side)
  }
  const margin = 6 + layout.so / 2
  expect(Math.min(...layout.ring.map(({ y }) => y))).toBeCloseTo(margin)
  expect(Math.max(...layout.ring.map(({ x }) => x))).toBeCloseTo(width - margin)
})

test.each([
  [3, 5, 1, [0, 1, 2, 0, 1]],
  [48, 4, 1, [0, 1, 2, 3]],
  [48, 4, 20, [18, 19, 20, 21]],
  [48, 4, 47, [44, 45, 46, 47]],
  [0, 4, 0, []],
])('a ring of %i verbs on %i cells around %i', (length, cells, target, shown) => {
  expect(verbCellWindow(length, cells, target)).toEqual(shown)
})

test.each([
  [4, '', 'abcd'],
  [4, 'xy', 'abyx'],
  [4, 'dxy', 'ayxd'],
  [1, 'ax', 'a'],
  [0, 'x', 'abcdxy'],
])('%i cards with "%s" required', (count, required, shown) => {
  const ring = [...'abcdxy'].map((k) => ({ k }))
  expect(visibleRequirementCards(ring, count, [...required]).map(({ k }) => k)).toEqual([...shown])
})

test('a spin gathers speed, runs and brakes', () => {
  const { start, steps, delays } = spinPlan(16, 3)
  expect([start, steps]).toEqual([11, 24])
  expect(delays.map((ms) => Number(ms.toFixed(1)))).toEqual([
    ...[200, 165.6, 131.2, 96.8, 62.4],
    ...Array(12).fill(28),
    ...[33.6, 50.2, 78, 116.8, 166.8, 227.8, 300],
  ])
  expect(spinPlan(1, 5)).toMatchObject({ start: 0, stop: 0, steps: 9 })
})

test.each([
  ['runs', false],
  ['jumps on a slow machine', true],
])('the light %s to the place that shows the target', async (_, isLowEnd) => {
  vi.useFakeTimers()
  vi.stubGlobal('document', { documentElement: { hasAttribute: () => isLowEnd } })
  onTestFinished(() => void vi.useRealTimers().unstubAllGlobals())
  const reqRing = previewRequirementRing()
  const req = reqRing[43]
  const round = {
    verbRing: previewVerbRing(),
    verbIdx: 40,
    reqRing,
    req,
    requirements: [req],
  } as unknown as SentenceRound

  for (const [spin, place, moves] of [
    [spinVerbRing, 27, 51],
    [spinRequirementRing, 32, 48],
  ] as const) {
    const lit: number[] = []
    const board = {
      layout: () => sentenceRingLayout(600, 500),
      light: (at: number) => lit.push(at),
      isOpen: () => true,
    }
    await Promise.all([spin(board, round), vi.runAllTimersAsync()])
    expect([lit.at(-1), lit.length]).toEqual([place, isLowEnd ? 1 : 1 + moves])
  }
})
