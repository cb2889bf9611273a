/*
 * Checks the growth cut against two trees: a small hand-made scene whose numbers can be worked out
 * on paper, and the full tree from the seeding code. The small scene pins exact values such as
 * shortened ends, widths, counts and the order in which roots open. The grown tree is tested for
 * rules instead: parts stay attached to what carries them, and more growth shows more of them. The
 * parent lookup is handed in separately from the scene, so single tests can swap it for one that
 * knows no parents or runs in a circle.
 */
import { describe, expect, test } from 'vitest'
import type { TreeNode, TreeSceneData } from '#service/api/englishTreeApi.ts'
import { growTree } from '../../../../../apps/service/src/seed/englishTree/growTree.ts'
import { leaf, node, scene, word } from '../scene.fixture.ts'
import { clampGrowth, cutTreeScene } from './growthCut.ts'
import { interleavedPositions } from './growthReveal.ts'
import { nearestPointOnSegment } from './segments.ts'

/**
 * The trunk has no entry, so its lookup gives undefined and it is nobody's child.
 */
const parents: Record<string, string> = {
  primary: 'trunk',
  low: 'primary',
  high: 'primary',
  root: 'trunk',
  'nd:all:lateral-root:people:family': 'root',
  'nd:all:lateral-root:people:family:b1': 'nd:all:lateral-root:people:family',
  'nd:all:lateral-root:people:family:b2': 'nd:all:lateral-root:people:family',
}
const parentOf = (id: string) => parents[id]
const lateral = 'nd:all:lateral-root:people:family'

/**
 * `high` and `low` stand before their parent `primary`, so the cut can't count on parents coming
 * first. The radii matter too: `low` with 9 opens ahead of `high` with 8.
 */
const small = scene(
  [
    node('trunk', 'trunk', [0, 0], [0, 100], { r0: 40, r1: 20 }),
    node('high', 'secondary', [90, 50], [90, 90], { r0: 8 }),
    node('low', 'secondary', [10, 50], [10, 90], { r0: 9 }),
    node('primary', 'primary', [0, 50], [100, 50], { r0: 20 }),
    node('root', 'root', [0, 0], [0, -100]),
    node(lateral, 'lateral-root', [0, -90], [100, -90]),
    node(`${lateral}:b1`, 'lateral-root', [50, -90], [50, -190]),
    node(`${lateral}:b2`, 'lateral-root', [20, -90], [20, -190]),
  ],
  {
    leaves: [leaf('near', 'low', [12, 54], { base: [10, 54] }), leaf('far', 'low', [10, 90])],
    rootWords: [
      word('easy', [50, -140], { b: 1, u: 0.5, l: 'primary' }),
      word('hard', [20, -140], { b: 2, u: 0.5, l: 'senior' }),
    ],
  },
)
const ids = (data: TreeSceneData | null) => data?.nodes.map(({ id }) => id)

test.each([
  [null, 1],
  ['', 1],
  ['abc', 1],
  ['0.5', 0.5],
  [0, 0.15],
  [3, 1],
])('takes %j as growth %d', (value, growth) => {
  expect(clampGrowth(value)).toBe(growth)
})

describe('a cut tree', () => {
  // A growth of 1.3 is clamped to 1, and `toBe` demands the very same object, not an equal copy.
  test('is the scene itself when fully grown', () => {
    const { data, stats } = cutTreeScene(small, 1.3, parentOf)
    expect(data).toBe(small)
    expect(stats).toMatchObject({
      full: true,
      nodes: 8,
      branches: 3,
      roots: 4,
      leaves: 2,
      rootWords: 2,
      rootWordsFull: 2,
    })
    expect(cutTreeScene(null, 0.5, parentOf)).toMatchObject({
      data: null,
      stats: { full: true, growth: 1, nodesFull: 0 },
    })
  })

  test('shows a seedling as its whole trunk, part of the skeleton and what sits low on it', () => {
    const { data, stats } = cutTreeScene(small, 0, parentOf)
    // `high` is missing because it sits at 0.9 of `primary`, which at growth 0.15 is drawn to 0.55
    // + 0.45 * 0.15 = 0.6175. `low` sits at 0.1 and stays.
    expect(ids(data)).toEqual(['trunk', 'low', 'primary', 'root', lateral])
    const part = Object.fromEntries(data!.nodes.map((segment) => [segment.id, segment])) as Record<string, TreeNode>
    const width = 0.15 ** 0.375
    expect(part.trunk!.end).toEqual([0, 100])
    expect(part.trunk!.r0).toBeCloseTo(40 * width, 1)
    expect(part.trunk!.r1! / part.trunk!.r0).toBeCloseTo(0.82, 2)
    expect(part.primary!.end![0]).toBeCloseTo(61.75)
    // Its place lies beyond the cut root, so the lateral root moved up to the root's end.
    expect(part[lateral].y).toBeCloseTo(-61.75, 1)
    expect(stats).toMatchObject({ full: false, growth: 0.15, nodes: 5, nodesFull: 8, leavesFull: 2 })
  })

  test('opens the roots of the youngest pupils first', () => {
    // The two branch roots get positions 0.25 and 0.75, so they start to open at 0.06 + 0.94 *
    // 0.25 = 0.295 and at 0.765. Growth 0.2 lies before both, 0.4 between them and 0.9 after both.
    const words = (growth: number) => cutTreeScene(small, growth, parentOf).data!.rootWords!.map(({ w }) => w)
    expect([words(0.2), words(0.4), words(0.9)]).toEqual([[], ['easy'], ['easy', 'hard']])
  })

  test('moves leaves with the branch that carries them', () => {
    const { data } = cutTreeScene(small, 0.5, parentOf)
    const near = data!.leaves.find(({ leafKey }) => leafKey === 'near')!
    const low = data!.nodes.find(({ id }) => id === 'low')!
    expect(nearestPointOnSegment(low, ...near.base!).d).toBeLessThan(0.01)
    expect(near.x - near.base![0]).toBeCloseTo(2)
  })

  test('holds only the trunk without parents, nothing without a trunk, and ends when parents go in a circle', () => {
    expect(ids(cutTreeScene(small, 0.5, () => null).data)).toEqual(['trunk'])
    expect(ids(cutTreeScene(scene(small.nodes.slice(1)), 0.5, parentOf).data)).toEqual([])
    // The lateral root and its branch `b1` become each other's parent, which the recursive steps
    // of the planning must survive.
    const circle = (id: string) => (id === 'trunk' ? 'low' : id === lateral ? `${lateral}:b1` : parents[id])
    expect(ids(cutTreeScene(small, 0.9, circle).data)).toContain('low')
  })

  test('stays joined together at every growth', () => {
    const tree = growTree()
    const above = new Map(tree.nodes.map(({ id, parent }) => [id, parent]))
    const data = scene(tree.nodes as TreeNode[], tree as unknown as TreeSceneData)
    const seen: number[][] = []
    for (const growth of [0.15, 0.4, 0.8, 0.99]) {
      const { data: cut, stats } = cutTreeScene(data, growth, (id) => above.get(id))
      const known = new Map(cut!.nodes.map((segment) => [segment.id, segment]))
      // A start may lie up to 3 units off its parent; a segment whose parent was cut away counts
      // as loose as well.
      const loose = cut!.nodes.filter(({ id, x, y }) => {
        const parent = known.get(above.get(id) ?? '')
        return id !== 'nd:all:trunk' && !(parent && nearestPointOnSegment(parent, x, y).d < 3)
      })
      const fallen = cut!.leaves.filter(({ leafId, base }) => nearestPointOnSegment(known.get(leafId)!, ...base!).d > 1)
      expect([loose, fallen]).toEqual([[], []])
      seen.push([stats.branches, stats.leaves, stats.roots, stats.rootWords])
    }
    // `slice(1)` shifts the index by one, so `seen[k]` holds the counts of the next smaller
    // growth.
    for (const [k, counts] of seen.slice(1).entries()) {
      expect(counts.every((count, of) => count > seen[k][of])).toBe(true)
    }
  })
})

test('the heaviest of every group opens first, then the second of every group', () => {
  const items = ['a1', 'a2', 'a3', 'b1', 'b2'].map((id) => ({ id, weight: Number(id[1]) }))
  const positions = interleavedPositions(
    items,
    ({ id }) => id,
    ({ id }) => id[0],
    ({ weight }) => weight,
  )
  expect([...positions].sort((a, b) => a[1] - b[1]).map(([id]) => id)).toEqual(['a3', 'b2', 'a2', 'b1', 'a1'])
})
