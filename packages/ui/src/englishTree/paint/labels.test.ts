import { describe, expect, test } from 'vitest'
import type { Rect } from '../model/segments.ts'
import { leaf, node, scene, word } from '../scene.fixture.ts'
import { paintBranchLabels, rootLabelPositions } from './branchLabels.ts'
import { candyAnchor, candyColours, candyRatio, candySidePx, candyTitle, candyVisible } from './candies.ts'
import { leafLabelLayout, legibleNames } from './leafLabel.ts'
import { recorder } from './recorder.fixture.ts'
import { paintRootWordLabels, radicalInverseSequence, type WrittenWord, writtenAt } from './rootWordLabels.ts'

const view = { cx: 0, cy: 0, scale: 1, vw: 800, vh: 600 }

describe('names of branches', () => {
  const named = (id: string, kind: string, y: number, length: number) =>
    node(id, kind, [0, y], [length, y], { label: id })
  const texts = (nodes: ReturnType<typeof named>[], lod = 3) => {
    const { ctx, of } = recorder()
    paintBranchLabels(ctx, scene(nodes), 0, 0, 1, 800, 600, 1, lod)
    return of('fillText').map(({ text }) => text)
  }

  test('appear with the level of detail, stalks never', () => {
    const kinds = ['trunk', 'primary', 'secondary', 'twig', 'petiole', 'lateral-root']
    const nodes = kinds.map((kind, k) => named(kind, kind, 200 - 60 * k, 100))
    expect([0, 1, 2, 3].map((lod) => texts(nodes, lod).length)).toEqual([2, 3, 4, 4])
  })

  test('give way to the more important and then to the longer branch', () => {
    const nodes = [named('short', 'twig', 100, 200), named('long', 'twig', 101, 210), named('low', 'twig', -100, 200)]
    expect(texts(nodes)).toEqual(['long', 'low'])
    expect(texts([...nodes, named('main', 'secondary', 99, 190)])).toEqual(['main', 'low'])
  })

  const blade = (label: string, x: number, halfPx = 30) => ({
    leaf: leaf(label, 'n', [0, 0], { label, angle: 0 }),
    halfPx,
    x,
    y: 300,
  })

  test('are left out on leaves that lie under the name of another', () => {
    const leaves = [blade('识别', 400), blade('运用', 420), blade('综合', 460)]
    expect([...legibleNames(leaves).keys()]).toEqual(['综合', '运用'])
  })

  test('move along the branch from under the name of a leaf', () => {
    const branch = node('n', 'twig', [-200, 0], [200, 0], { label: '主语' })
    const placeUnder = (halfPx: number) => {
      const { ctx, of } = recorder()
      const leafNames = [...legibleNames([blade('冠词', 400, halfPx)]).values()].flat()
      paintBranchLabels(ctx, scene([branch]), 0, 0, 1, 800, 600, 1, 3, null, null, { leafNames })
      return of('translate').map(({ args }) => Math.round(args[0]))
    }
    expect([2, 30].map(placeUnder)).toEqual([[400], [360]])
  })

  test('stand upright on steep branches when they are Chinese', () => {
    const steep = (label: string) => node('n', 'twig', [0, 0], [5, 200], { label })
    expect(texts([steep('主语从句')])).toEqual(['主', '语', '从', '句'])
    expect(texts([steep('be 动词')])).toEqual(['be 动词'])
  })

  test('of main roots that run close together make room for each other', () => {
    const roots = [0, 1, 2].map((k) => node(`r${k}`, 'root', [0, 0], [10 * k, -280], { angle: k, label: `根${k}` }))
    expect(texts(roots, 0)).toHaveLength(3)
  })

  test('of main roots sit at staggered depths', () => {
    const roots = [5, 1, 3, 2, 4].map((k) => node(`r${k}`, 'root', [0, 0], [0, 0], { angle: -180 + k, label: 'r' }))
    const more = node('r1:s2', 'root', [0, 0], [0, 0], { label: 'r' })
    const places = [...rootLabelPositions([...roots, more])].map(([id, at]) => [id, Number(at.toFixed(2))])
    expect(places).toEqual([
      ['r1', 0.62],
      ['r2', 0.42],
      ['r3', 0.64],
      ['r4', 0.5],
      ['r5', 0.66],
    ])
    expect([...rootLabelPositions([roots[0]]).values()]).toEqual([0.5])
  })
})

describe('root words', () => {
  interface LabelOptions {
    scale?: number
    forced?: Set<string>
    imagery?: Set<string>
    taken?: Rect[]
    written?: WrittenWord[]
  }
  const labels = (words: ReturnType<typeof word>[], more: LabelOptions = {}) => {
    const { ctx, of } = recorder()
    const { scale = 1, forced, imagery, ...others } = more
    const data = scene([], { rootWords: words })
    const count = paintRootWordLabels(ctx, data, 0, 0, scale, 800, 600, 1, forced, imagery, others)
    expect(of('fillText')).toHaveLength(count)
    return of('fillText').map(({ text, args, fillStyle }) => ({ text, y: args[2], fillStyle }))
  }
  const row = Array.from({ length: 9 }, (_, k) => word(`w${k}`, [-400 + 90 * k, -100]))

  test('are spread along their root when few may show', () => {
    expect(radicalInverseSequence(5)).toEqual([0.5, 0.25, 0.75, 0.125, 0.625])
    expect(labels(row).length).toBe(9)
    const far = row.map((one) => ({ ...one, x: one.x * 8, y: -800 }))
    expect(labels(far, { scale: 0.125 }).map(({ text }) => text)).toEqual(['w7', 'w3', 'w1', 'w5'])
  })

  test('that were searched for or have a picture come first', () => {
    const close = ['other', 'plain', 'found'].map((w, k) => word(w, [5 * k, -100]))
    const found = { forced: new Set(['found']), imagery: new Set(['found']) }
    expect(labels(close, found)).toMatchObject([{ text: '◈ found', fillStyle: 'rgba(138,88,8,0.99)' }])
    expect(labels(close, { imagery: found.imagery })).toMatchObject([
      { text: '◈ found', fillStyle: 'rgba(12,74,92,0.99)' },
    ])
    expect(labels(close)).toMatchObject([{ text: 'plain' }])
    const both = { forced: new Set(['found', 'other']), imagery: new Set(['other', 'plain']) }
    expect(labels(close, both)).toMatchObject([{ text: 'found' }])
  })

  test('answer for the place where they are written, though the dot of another is nearer', () => {
    const written: WrittenWord[] = []
    // The second dot lies under the name of the first.
    labels([word('egg', [0, -100]), word('cake', [0, -82])], { imagery: new Set(['egg']), written })
    expect(writtenAt(written, { x: 402, y: 378 })).toBe('egg')
    expect(writtenAt(written, { x: 402, y: 420 })).toBeUndefined()
  })

  test('stay below the ground and clear of the names of roots', () => {
    const [high] = labels([word('high', [0, -1])])
    expect(high!.y).toBeGreaterThan(300)
    const covering = { taken: [[380, 290, 50, 40]] as [Rect] }
    expect(labels([word('high', [0, -1])], { ...covering, imagery: new Set(['high']) })).toEqual([])
    expect(labels([word('high', [0, -1])], { ...covering, forced: new Set(['high']) })).toHaveLength(1)
  })
})

test.each([
  ['主语', 80, 30, { px: 18, vertical: true, show: true, deg: -80, tilt: 10 }],
  ['主语', 170, 30, { vertical: false, show: true, deg: 10, tilt: 10 }],
  ['grammarelement s', 0, 20, { px: 0, show: false }],
  ['', 0, 90, { show: false }],
])('the name "%s" on a leaf at %d degrees', (label, angle, half, layout) => {
  expect(leafLabelLayout(leaf('l', 'a', [0, 0], { label, angle, elementText: 'text' }), half)).toMatchObject(layout)
})

test('candies', () => {
  expect([candyRatio(120, 0), candyRatio(700, 500), candyRatio(Number.NaN, 5)]).toEqual([0, 1, 0])
  expect([candyVisible(0, true), candyVisible(0, false), candyVisible(1, false)]).toEqual([true, false, true])
  expect([candySidePx(0.1, true), candySidePx(2, false)]).toEqual([26, 20.8])
  expect([0.74, 0.75].map((ratio) => candyColours(ratio, false).bean)).toEqual(['#c9c95a', '#e8c24a'])
  expect(candyAnchor(node('t', 'twig', [0, 0], [0, 50]), view, view)).toEqual({ x: 400, y: 250, ux: 0, uy: -1 })
  expect(candyTitle('', 4, 120, 500, false)).toBe('本枝 · 每答对一题 +4 · 120/500')
  expect(candyTitle('冠词', 4, 500, 500, true)).toBe('冠词 · 每答对一题 +4 · 已成熟（500/500），点一下领 1 颗糖豆')
})
