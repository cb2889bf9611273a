import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { node, word } from '../scene.fixture.ts'
import { FlowLoop } from './flowLoop.ts'
import { recorder } from './recorder.fixture.ts'
import { advanceWalker, buildSegmentGraph, type Walker } from './segmentGraph.ts'
import { particleCapacity, TreeFlow } from './treeFlow.ts'

const nodes = [
  node('root', 'root', [0, 0], [0, -200], { r0: 30 }),
  node('lateral', 'lateral-root', [0, -100], [100, -100], { r0: 10 }),
  node('trunk', 'trunk', [0, 0], [0, 200], { r0: 60 }),
  node('left', 'primary', [0, 100], [-100, 100], { r0: 30 }),
  node('top', 'primary', [0, 180], [100, 180], { r0: 30 }),
  node('apart', 'twig', [400, 400], [500, 400], { r0: 20 }),
]

test('segments are linked to the thicker one that they start on', () => {
  const graph = buildSegmentGraph(nodes)
  expect(graph.map(({ node: { id }, parent }) => [id, parent?.node.id])).toEqual([
    ['root', 'trunk'],
    ['lateral', 'root'],
    ['trunk', undefined],
    ['left', 'trunk'],
    ['top', 'trunk'],
    ['apart', undefined],
  ])
  expect(graph[2].kids.map(({ segment }) => segment.node.id)).toEqual(['root', 'left', 'top'])
})

test('a particle rises from a root into the crown, turns into a branch and stays at its tip', () => {
  const graph = buildSegmentGraph(nodes)
  const way = (random: number) => {
    const walker: Walker = { seg: graph[1], t: 0.9, stalled: false }
    const seen: string[] = []
    for (let step = 0; step < 60; step++) {
      advanceWalker(walker, 10, () => random)
      if (seen.at(-1) !== walker.seg!.node.id) seen.push(walker.seg!.node.id)
    }
    expect(walker).toMatchObject({ stalled: true, t: 1 })
    return seen
  }
  expect(way(0)).toEqual(['lateral', 'root', 'trunk', 'left'])
  expect(way(0.9)).toEqual(['lateral', 'root', 'trunk', 'top'])
})

describe('the frames of the particles', () => {
  const here = { size: { vw: 800, vh: 600 }, vp: { cx: 0, cy: 0, scale: 1 }, nodes, words: [word('w', [90, -100])] }
  const away = { ...here, vp: { cx: 9000, cy: 0, scale: 1 } }
  let frames: FrameRequestCallback[] = []
  let now = 0
  const run = (count: number) => {
    for (let k = 0; k < count; k++) {
      now += 20
      for (const frame of frames.splice(0)) frame(now)
    }
  }
  const start = () => {
    const flow = new TreeFlow(40, () => 0.3)
    return { flow, loop: new FlowLoop(recorder().ctx, flow, () => {}) }
  }
  beforeEach(() => {
    vi.useFakeTimers()
    frames = []
    vi.stubGlobal('requestAnimationFrame', (frame: FrameRequestCallback) => frames.push(frame))
    vi.stubGlobal('cancelAnimationFrame', () => frames.splice(0))
  })
  afterEach(() => {
    vi.useRealTimers()
    vi.unstubAllGlobals()
  })

  test('are not asked for while nothing is in view', () => {
    const { loop } = start()
    loop.show(away)
    vi.advanceTimersByTime(60_000)
    expect([frames.length, vi.getTimerCount()]).toEqual([0, 0])
    loop.show(here)
    expect(frames).toHaveLength(1)
  })

  test('stop while the page is hidden and go on with the same particles', () => {
    const { flow, loop } = start()
    loop.show(here)
    for (let k = 0; k < 20; k++) {
      run(10)
      vi.advanceTimersByTime(60)
    }
    const { length } = flow.particles
    expect(length).toBeGreaterThan(10)
    loop.setVisible(false)
    vi.advanceTimersByTime(60_000)
    expect([frames.length, flow.particles.length]).toEqual([0, length])
    const life = flow.particles[0].life
    loop.setVisible(true)
    run(1)
    expect(flow.particles[0].life).toBeCloseTo(life + 16.7)
  })

  test('never hold more particles than the device may show', () => {
    const { flow, loop } = start()
    loop.show(here)
    for (let k = 0; k < 400; k++) {
      run(1)
      vi.advanceTimersByTime(60)
      expect(flow.particles.length).toBeLessThanOrEqual(40)
    }
    expect([particleCapacity('Linux; android 14'), particleCapacity('X11; Linux')]).toEqual([40, 120])
  })
})
