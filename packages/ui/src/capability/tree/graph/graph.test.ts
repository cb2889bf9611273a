/*
 * Checks the graph drawing from raw data to pointer input as plain calculations, with no page or
 * canvas. Graphs from the fixture go through the layout, and the tests compare coordinates, ring
 * labels and link counts. The view and hit tests share one area of 1000 by 560 pixels, on which
 * the whole board of 1120 units is drawn at half a pixel a unit. The gesture test keeps the view
 * in a variable, since the recogniser reads it back at the next press.
 */
import { expect, test, vi } from 'vitest'
import type { KnowledgeGraph } from '#service/api/knowledgeGraphApi.ts'
import { graphOf, spreadPlainly } from './graph.fixture.ts'
import { graphGestures } from './graphGestures.ts'
import { fitNodeLabel } from './labels.ts'
import { GRAPH_STAGE_ARC_LENGTH, hashToUnit, layoutKnowledgeGraph, type PlacedNode } from './layoutKnowledgeGraph.ts'
import { initialView, moveView, nodeAt, type ViewBox, viewTransform, WHOLE_BOARD, zoomPercent } from './viewBox.ts'

test('skipping distant pairs changes no coordinate', () => {
  const crowded = graphOf(220, ['小学'])
  const layout = layoutKnowledgeGraph(crowded)
  // Compares exact fractions, so even a changed order of additions inside the spreading makes this
  // fail.
  expect(layout).toEqual(layoutKnowledgeGraph(crowded, spreadPlainly))
  // Guards the line above: if spreading moved nothing, the two layouts would be equal whatever the
  // pairs.
  expect(layout.pts).not.toEqual(layoutKnowledgeGraph(crowded, () => {}).pts)
}, 30_000)

test('the hash and the length of an arm are the known ones', () => {
  expect(hashToUnit('a') * 2 ** 32).toBe(0xe40c292c)
  expect(GRAPH_STAGE_ARC_LENGTH).toBeCloseTo(5292.6, 0)
})

test('each stage starts its own arm, a fifth one too', () => {
  const { pts, ring } = layoutKnowledgeGraph(graphOf(5, ['竞赛', '大学', '高中', '初中', '小学']))
  // Turns each position into an eighth of a turn. Stages 0 to 3 start at 0, 2, 4 and 6; stage 4
  // starts half a quarter further than stage 0, at 1.
  const eighths = [...pts.values()].map(
    ({ x, y }) => (Math.round(Math.atan2(y - 560, x - 560) / (Math.PI / 4)) + 8) % 8,
  )
  expect(eighths).toEqual([0, 2, 4, 6, 1])
  // The jitter of the radius is 10 * (hash - 0.5), hence at most 5 either way.
  for (const { x, y } of pts.values()) expect(Math.abs(Math.hypot(x - 560, y - 560) - 150)).toBeLessThanOrEqual(5)
  // The five module labels come first. An unknown stage sorts last, wherever it stood in the data.
  expect(ring.slice(5).map(({ name }) => name)).toEqual(['小学', '初中', '高中', '大学', '竞赛'])
  // Ten labels sit at -72, -36 and 0 degrees and so on; only the first of these is more above the
  // centre than beside it.
  expect(ring.slice(0, 3).map(({ anchor }) => anchor)).toEqual(['middle', 'start', 'start'])
})

test('leaves without a module and misconceptions are not placed; only links to the former still count', () => {
  const graph = graphOf(1)
  graph.edges = graph.edges.filter(({ relationType }) => relationType === 'parent')
  // "stray" hangs directly on a stage, "round" and "about" are each other's parent, and "nested"
  // reaches its module through another leaf.
  const parents = { stray: '小学', round: 'about', about: 'round', slip: 'm0', nested: 'n0' }
  for (const [id, target] of Object.entries(parents)) {
    graph.nodes.push({ id, name: id, type: id === 'slip' ? 'misconception' : 'theorem_formula' })
    graph.edges.push(
      { source: id, target, relationType: 'parent' },
      { source: id, target: 'n0', relationType: 'related' },
    )
  }
  const { pts, edges } = layoutKnowledgeGraph(graph)
  expect([...pts.keys()]).toEqual(['n0', 'nested'])
  // Links from stray, round, about and nested count; the one from the misconception doesn't.
  expect(pts.get('n0')?.deg).toBe(4)
  expect(edges).toMatchObject([{ source: 'nested', target: 'n0' }])
})

test('an empty graph is a core under stars', () => {
  const layout = layoutKnowledgeGraph({ nodes: null, edges: null } as unknown as KnowledgeGraph)
  expect(layout).toMatchObject({ total: 0, edges: [], ring: [], coreName: '数学', stars: { length: 150 } })
})

test.each([
  ['勾股定理', '勾股', '勾股'],
  ['勾股定理', undefined, '勾股定理'],
  ['平行四边形的判定', undefined, '平行四边形…'],
  ['平行四边形的判定定理', '一组对边平行且相等', '一组对边平…'],
])('%s (%s) is labelled %s', (name, shortName, label) => {
  // At 72 units, three wide characters of 19 fit in full. Cutting reckons 11 each, the ellipsis
  // included: five and the ellipsis take 66, six would take 77.
  expect(fitNodeLabel(name, shortName, 72)).toBe(label)
})

const AREA = { width: 1000, height: 560 }
const MIDDLE = { x: 500, y: 280 }

test('a small area starts closer in, and zooming stays between the whole board and a third of it', () => {
  // The width is 1120 * 455 / 650 = 784, and 560 - 784 / 2 = 168 centres it.
  expect(initialView({ width: 900, height: 455 })).toEqual({ x: 168, y: 168, w: 784 })
  expect(zoomPercent(initialView({ width: 900, height: 455 }))).toBe(143)
  expect(moveView(WHOLE_BOARD, AREA, MIDDLE, MIDDLE, 1.18)).toEqual(WHOLE_BOARD)
  expect(zoomPercent(moveView(WHOLE_BOARD, AREA, MIDDLE, MIDDLE, 0.1))).toBe(300)
  expect(viewTransform({ x: 280, y: 0, w: 560 }, AREA)).toBe('translate3d(-500.00px, 0.00px, 0) scale(2.00000)')
})

test('the node under the pointer stays there while zooming, and the nearest one is hit', () => {
  const nodes = [
    { x: 766, y: 460, rr: 5 },
    { x: 760, y: 460, rr: 5 },
  ] as PlacedNode[]
  // Lies on board point (760, 460): 560 + 100 / 0.5 and 560 - 50 / 0.5. The second node is exactly
  // there, the first 3 pixels off.
  const pointer = { x: 600, y: 230 }
  expect(nodeAt(nodes, WHOLE_BOARD, AREA, pointer)).toBe(nodes[1])
  const closer = moveView(WHOLE_BOARD, AREA, pointer, pointer, 0.5)
  expect(nodeAt(nodes, closer, AREA, pointer)).toBe(nodes[1])
  // At one pixel a unit the node is 12 pixels away, and the reach of 12 excludes its own limit.
  expect(nodeAt(nodes, closer, AREA, { x: 588, y: 230 })).toBeNull()
})

test('a short press taps, a drag pans, and a second finger turns both into a pinch', () => {
  // At this width one pixel is one board unit, so drags can be read off the numbers.
  let view: ViewBox = { x: 280, y: 280, w: 560 }
  const tap = vi.fn()
  const show = (next: ViewBox) => {
    view = next
  }
  const gestures = graphGestures({ view: () => view, area: () => AREA, show, hover: () => {}, tap })
  const at = (x: number) => ({ x, y: 280 })
  const stroke = (from: number, to: number, isOnButton = false) => {
    gestures.press(1, at(from))
    gestures.move(1, at(to))
    gestures.release(1, at(to), isOnButton)
  }
  stroke(500, 505)
  stroke(500, 506)
  stroke(500, 500, true)
  expect(tap.mock.calls).toEqual([[at(505)]])
  // The tap's 5 pixels pan as well: 280 - 5 - 6 = 269.
  expect(view).toEqual({ x: 269, y: 280, w: 560 })

  gestures.press(1, at(450))
  gestures.press(2, at(550))
  gestures.move(2, at(575))
  // The fingers go from 100 to 125 pixels apart, so the width becomes 560 * 100 / 125.
  expect(view.w).toBe(448)
  gestures.release(2, at(575), false)
  const pinched = view
  gestures.move(1, at(452))
  gestures.release(1, at(452), false)
  // The finger left over from a pinch neither pans nor taps, though it moved only 2 pixels.
  expect(view).toBe(pinched)
  expect(tap).toHaveBeenCalledOnce()
})
