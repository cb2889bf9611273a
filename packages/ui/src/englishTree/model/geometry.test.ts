/*
 * Checks the tree's geometry, from curves and grid cells to touches, transforms and the viewport,
 * with numbers small enough to work out by hand. The straight segment of length 100 along the x
 * axis serves as the base of the curve cases and as the fallback in the box transform.
 */
import { describe, expect, test } from 'vitest'
import { leaf, node, scene } from '../scene.fixture.ts'
import { buildTreeGridIndex, visibleNodes } from './grid.ts'
import { nearestSegmentAt } from './hit.ts'
import { leafCentre, leafHalfLength } from './leaves.ts'
import { arcLengthTo, branchPointAt, nearestPointOnSegment, rectsOverlap, segmentLength } from './segments.ts'
import { applyTransform, composeTransforms, IDENTITY_TRANSFORM, transformBox, transformRotation } from './transform.ts'
import { fitViewport, lodForZoom, screenToWorld, worldToScreen, worldWindow } from './viewport.ts'

const straight = node('a', 'twig', [0, 0], [100, 0])

describe('segments', () => {
  test.each([
    ['a straight line', {}, 0.5, [50, 0]],
    ['one control point', { ctrl: [[50, 100]] }, 0.5, [50, 50]],
    [
      'two control points',
      {
        ctrl: [
          [0, 100],
          [100, 100],
        ],
      },
      0.5,
      [50, 75],
    ],
    ['no end point', { end: undefined, angle: 90, length: 40 }, 1, [0, 40]],
    ['a parameter beyond the end', {}, 2, [100, 0]],
    ['no number as parameter', {}, Number.NaN, [0, 0]],
  ])('follows %s', (_, shape, t, [x, y]) => {
    // At 0.5 a quadratic takes half of its control point, so a y of 100 gives 50. A cubic takes
    // three eighths of each, so two of them give 37.5 + 37.5 = 75.
    const point = branchPointAt({ ...straight, ...shape } as typeof straight, t)
    expect(point[0]).toBeCloseTo(x!)
    expect(point[1]).toBeCloseTo(y!)
  })

  test('measures lengths and finds the nearest place', () => {
    expect(segmentLength(straight)).toBeCloseTo(100)
    expect(arcLengthTo(straight, 0.25)).toBeCloseTo(25)
    const near = nearestPointOnSegment(straight, 30, 12)
    expect(near.d).toBeCloseTo(12)
    expect(branchPointAt(straight, near.t)[0]).toBeCloseTo(30)
  })
})

test('the grid lists a segment in every cell that its box touches, borders and negative cells included', () => {
  // `a` reaches from -0.5 to exactly 256, which puts it in two rows and two columns; `none` has
  // only three numbers and must appear in no cell.
  const boxes = { a: [0, -0.5, 256, 10], b: [600, 0, 610, 10], none: [1, 2, 3] }
  const nodes = Object.entries(boxes).map(([id, box]) => node(id, 'twig', [0, 0], [1, 1], { box }))
  const cells = buildTreeGridIndex(nodes, 0)
  expect(cells).toEqual({ '0:-1': ['a'], '0:0': ['a'], '1:-1': ['a'], '1:0': ['a'], '2:0': ['b'] })
  const seen = (wLeft: number, wRight: number) =>
    visibleNodes({ nodes, cells }, { wLeft, wRight, wBottom: 0, wTop: 5 }).map(({ id }) => id)
  // The window from 300 to 320 misses the box of `a`, which ends at 256, yet `a` is expected: the
  // answer goes by cells and may hold more than is in view. In the wide window `a` lies in several
  // cells but comes once.
  expect([seen(300, 320), seen(310, 330), seen(-300, 900), seen(2000, 2100)]).toEqual([['a'], ['a'], ['a', 'b'], []])
})

describe('touching a segment', () => {
  const data = scene([node('branch', 'twig', [0, 50], [80, 50], { r0: 2 }), node('root', 'root', [0, -50], [80, -50])])
  const size = { vw: 200, vh: 200 }
  const touch = (x: number, y: number, scale = 1) => {
    const view = { cx: 0, cy: 0, scale }
    // Touches are given in world units and mapped to the screen first, so a change of scale
    // changes their distance in pixels.
    return nearestSegmentAt(data, worldToScreen([x, y], view, size), view, size)?.id
  }

  test('reaches ten pixels, or as far as the segment is thick', () => {
    // At scale 1 a y of 59 is 9 pixels from the branch and 61 is 11. At scale 2 the same 9 units
    // are 18 pixels and miss.
    expect([touch(40, 59), touch(40, 61), touch(40, 59, 2), touch(40, -60)]).toEqual([
      'branch',
      undefined,
      undefined,
      'root',
    ])
  })

  test('finds only roots below the ground', () => {
    data.nodes.push(node('buried', 'twig', [0, -48], [80, -48]))
    // The twig is 1 unit away and the root 3, yet the root is found. The pushed node stays in
    // `data` for later tests of this block.
    expect(touch(40, -47)).toBe('root')
  })
})

test('leaves keep a least size on screen', () => {
  // At scale 0.1 a word's 56 would be 5.6 pixels, so it is raised to 80, which makes 8. Scale 0
  // gives the plain 56.
  expect([
    leafHalfLength('element', 1),
    leafHalfLength('word', 1),
    leafHalfLength('word', 0.1),
    leafHalfLength('word', 0),
  ]).toEqual([22, 56, 80, 56])
  // From the leaf's place plus `dx`, 15 and 10, the centre lies 22 further along 90 degrees.
  // Rounding hides the tiny rest that a cosine of 90 degrees leaves.
  const [x, y] = leafCentre(leaf('l', 'a', [10, 10], { dx: 5, angle: 90 }), 22)
  expect([x, y].map(Math.round)).toEqual([15, 32])
})

test('transforms compose from the inside outwards', () => {
  const turn = { a: 0, b: 1, c: -1, d: 0, e: 0, f: 0 }
  const move = { ...IDENTITY_TRANSFORM, e: 10 }
  // The second argument acts first: the turn takes [1, 0] to [0, 1], then the move adds 10. The
  // other order would give [0, 11].
  expect(applyTransform(composeTransforms(move, turn), 1, 0)).toEqual([10, 1])
  expect(transformRotation(turn)).toBe(90)
  expect(transformBox(turn, [0, 0, 2, 1], straight)).toEqual([-1, 0, 0, 2])
  // A box with NaN is replaced by the segment's own extent, 0 to 100, before the move.
  expect(transformBox(move, [0, 0, Number.NaN, 1], straight)).toEqual([10, 0, 110, 0])
})

test('rectangles that share only an edge do not overlap', () => {
  // The last two numbers are width and height, so the second rectangle begins at 10, just where
  // the first ends.
  expect(rectsOverlap([0, 0, 10, 10], [10, 0, 5, 5])).toBe(false)
  expect(rectsOverlap([0, 0, 10, 10], [9, 9, 5, 5])).toBe(true)
})

test('the view maps to the world and back', () => {
  const size = { vw: 400, vh: 200 }
  const view = fitViewport({ minX: -100, maxX: 300, minY: 0, maxY: 100 }, size)
  // The width decides, as 400 / 400 = 1 is less than 200 / 100 = 2; 0.95 of it leaves a margin.
  expect(view).toEqual({ cx: 100, cy: 50, scale: 0.95 })
  const { wLeft, wTop } = worldWindow(view, size)
  expect(worldToScreen([wLeft, wTop], view, size)).toEqual({ x: 0, y: 0 })
  expect(screenToWorld({ x: 200, y: 100 }, view, size)).toEqual({ x: 100, y: 50 })
  // Each step includes its upper bound: 2.5 is still 1 and 6 still 2. NaN, like a second argument
  // of 0 below, gives the lowest level.
  expect([1, 1.1, 2.5, 6, 6.1, Number.NaN].map((zoom) => lodForZoom(zoom, 1))).toEqual([0, 1, 1, 2, 3, 0])
  expect(lodForZoom(1, 0)).toBe(0)
})
