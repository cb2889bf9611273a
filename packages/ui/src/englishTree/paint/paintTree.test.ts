import { describe, expect, test } from 'vitest'
import type { TreeSceneData } from '#service/api/englishTreeApi.ts'
import { leaf, node, scene, word } from '../scene.fixture.ts'
import { budSize, petioleKnotSize } from './buds.ts'
import { midribLevel, veinPairCount } from './leafShape.ts'
import { paintTreeBranches, type TreeInputs } from './paintTree.ts'
import { recorder } from './recorder.fixture.ts'
import { rootWordDifficultyIndex } from './rootWordDots.ts'
import { branchStrokePx, petioleStrokePx, rootStrokePx } from './strokes.ts'

const tree = scene(
  [
    node('trunk', 'trunk', [0, 0], [0, 100], { r0: 90 }),
    node('branch', 'primary', [0, 80], [100, 100], { r0: 40 }),
    node('twig', 'twig', [80, 96], [80, 160]),
    node('root', 'root', [0, 0], [0, -300], { r0: 40 }),
  ],
  { leaves: [leaf('words', 'twig', [80, 160], { kind: 'word', words: Array(30).fill({ vocabId: 'v', word: 'w' }) })] },
)

function paint(inputs: Partial<TreeInputs> = {}, data: Partial<TreeSceneData> = {}) {
  const drawing = recorder()
  const view = { cx: 0, cy: 0, scale: 1, vw: 800, vh: 800, dpr: 1, lod: 0, leafStages: {} }
  const shapes = paintTreeBranches(drawing.ctx, { ...view, ...inputs, data: { ...tree, ...data } })
  return { ...drawing, shapes }
}

describe('levels of detail', () => {
  test('far away a tree has no twigs, but all its leaves', () => {
    const twigs = (lod: number) => paint({ lod }).of('stroke', { strokeStyle: '#9c8155' }).length
    const blades = (lod: number) => paint({ lod }).of('fill', { fillStyle: '#d9d2bd' }).length
    expect([0, 1].map(twigs)).toEqual([0, 1])
    expect([0, 1].map(blades)).toEqual([1, 1])
  })

  test('the glow of a selected branch has half its bands far away', () => {
    const bands = (lod: number) => {
      const gold = ['#ffd77a', '#ffd056', '#feca40', '#fcc22f', '#f5b725', '#eeac1f', '#e5a01a', '#dd9a2e']
      const { of } = paint({ lod, selectedIds: new Set(['branch']) })
      return gold.filter((strokeStyle) => of('stroke', { strokeStyle }).length > 0).length
    }
    expect([bands(1), bands(2)]).toEqual([4, 8])
  })

  test('close by a leaf shows a dot for each of its words, 21 at most', () => {
    const dots = (lod: number) =>
      paint({ lod }).shapes - paint({ lod }, { leaves: [leaf('words', 'twig', [80, 160], { kind: 'word' })] }).shapes
    expect([dots(2), dots(3)]).toEqual([0, 21])
  })
})

test('a leaf has the colour of its stage, whatever stage arrives', () => {
  const greens = ['#d9d2bd', '#c9d9a8', '#a6c77c', '#79ad55', '#4b8b36']
  const colour = (stage: number) => {
    const { of } = paint({ leafStages: { words: stage } })
    return greens.filter((fillStyle) => of('fill', { fillStyle }).length > 0).join()
  }
  expect([0, 4, 7, -1].map(colour)).toEqual(['#d9d2bd', '#4b8b36', '#4b8b36', '#d9d2bd'])
})

test('suns of sentence leaves stay unseen, and an active sun hides the rays of the others', () => {
  const sun = (id: string) => ({ id, name: id, x: 0, y: 200, r: 20 })
  const ray = (sunId: string, leafKey = 'words') => ({ sunId, leafKey, from: [0, 200], to: [80, 160] }) as const
  const data = {
    suns: [sun('a'), sun('b'), sun('hidden')],
    rays: [ray('a'), ray('b'), ray('hidden', 'sentence')].map((one) => ({
      ...one,
      from: [...one.from],
      to: [...one.to],
    })),
    leaves: [leaf('sentence', 'twig', [900, 900], { kind: 'sentence', sunIds: ['hidden'] })],
  } as unknown as Partial<TreeSceneData>
  const plain = paint({ lod: 2 }, { leaves: data.leaves }).shapes
  expect(paint({ lod: 2 }, data).shapes - plain).toBe(4)
  expect(paint({ lod: 2, activeSunId: 'a' }, data).shapes - plain).toBe(3)
  const radii = paint({ activeSunId: 'hidden' }, data)
    .of('arc')
    .map(({ args }) => args[2])
  expect(radii).toEqual([20, 20])
})

describe('the ground', () => {
  const soil = (cy: number) => paint({ cy, vh: 200 }, { nodes: [], cells: {}, leaves: [] })
  test('lies under the tree only where it is in view', () => {
    expect(soil(200).shapes).toBe(0)
    expect(soil(-500).shapes).toBe(1)
    expect(soil(0).shapes).toBeGreaterThan(20)
  })

  test('covers roots down to the lower edge of the grass', () => {
    expect(paint({ cy: 100 }).of('clip')).toHaveLength(1)
    expect(paint({ cy: 390 }).of('clip')).toHaveLength(0)
    expect(paint().of('rect')[0]?.args).toEqual([-400, -400, 800, 366])
  })
})

test('the trunk reaches its roots through the grass that covers both', () => {
  const { calls } = paint()
  const last = calls.slice(calls.findLastIndex(({ op }) => op === 'restore'))
  const heights = last.filter(({ op }) => /To$/.test(op)).map(({ args }) => args.at(-1)!)
  expect(Math.max(...heights)).toBeGreaterThan(0)
  expect(Math.min(...heights)).toBeLessThan(-34)
})

describe('root words', () => {
  test.each([
    [{ d: 3.6 }, 3],
    [{ d: 0, l: 'senior' }, 4],
    [{ d: 6, l: 'junior' }, 2],
    [{ l: 'primary' }, 0],
  ])('%j is of difficulty index %i', (more, index) => {
    expect(rootWordDifficultyIndex(word('w', [0, 0], more))).toBe(index)
  })

  test('lie below the grass, and at most 600 glow', () => {
    const rootWords = Array.from({ length: 700 }, (_, k) => word(`w${k}`, [0, -5], { d: 1, f: 0.1 }))
    const { of, shapes } = paint({ highlightWords: new Set(rootWords.map(({ w }) => w)) }, { rootWords })
    expect(shapes - paint().shapes).toBe(700)
    expect(of('fill', { fillStyle: 'rgba(212,176,104,0.82)' })).toHaveLength(1)
    const discs = of('arc').filter(({ args }) => args[1] === -45)
    expect(discs).toHaveLength(700 + 4 * 600)
  })
})

test('fruits hang below their branch, red ones apart from green ones', () => {
  const { of } = paint({ fruits: { branch: 'red', twig: 'ripe', gone: 'red' } })
  expect(of('fill', { fillStyle: 'rgba(190,72,58,0.96)' })).toHaveLength(1)
  expect(of('fill', { fillStyle: 'rgba(128,166,84,0.96)' })).toHaveLength(1)
  const [x, y, radius] = of('arc').at(-1)!.args
  expect([x, y, radius].map((value) => Math.round(value!))).toEqual([67, 79, 9])
})

test('sizes in pixels', () => {
  expect([0, 9, 10.4, 1e6].map((r0) => branchStrokePx(r0, 1))).toEqual([0.6, 1.5, 1.5, 26])
  expect([petioleStrokePx(6, 1), petioleStrokePx(600, 1)]).toEqual([2.5, 6])
  expect([0.2, 0.45].map((scale) => rootStrokePx(1, scale))).toEqual([1.2, 3])
  expect([budSize(0), budSize(Number.NaN), petioleKnotSize(1.1)]).toEqual([null, null, null])
  expect([11, 12, 17, 20, 500].map(midribLevel)).toEqual([0, 1, 2, 2, 2])
  expect([16, 20, 500, Number.NaN, -9].map(veinPairCount)).toEqual([0, 1, 8, 0, 0])
})
