// @vitest-environment jsdom
import { afterEach, expect, test } from 'vitest'
import type { TreeNode } from '#service/api/englishTreeApi.ts'
import { parentLinks, subtreeIds } from '../model/family.ts'
import { leaf, node, scene, word } from '../scene.fixture.ts'
import { rotateScaleEdit, startEditDrag } from './editDrag.ts'
import { layoutBounds, mergeTreeEdits } from './mergeTreeEdits.ts'
import {
  defaultLayoutOf,
  editsFileName,
  loadTreeEdits,
  parseTreeEditsFile,
  sanitizeTreeEdits,
  saveTreeEdits,
  TREE_EDITS_FILE_KIND,
} from './treeEdits.ts'

afterEach(() => localStorage.clear())

const ROOT = 'nd:all:lateral-root:people:family:b1'
const nodes: TreeNode[] = [
  node('trunk', 'trunk', [0, 0], [0, 400]),
  node('branch', 'primary', [0, 200], [200, 200], { parent: 'trunk' }),
  node('twig', 'twig', [200, 200], [300, 200], { parent: 'branch' }),
  node(ROOT, 'lateral-root', [0, 0], [0, -100], { parent: 'trunk' }),
]
const data = scene(nodes, {
  leaves: [leaf('l', 'twig', [300, 200], { dx: 10, angle: 0, stem: 10 })],
  rays: [{ leafKey: 'l', sunId: 's', from: [900, 900], to: [300, 200] }],
  suns: [{ id: 's', name: '阅读', x: 900, y: 900, r: 50 }],
  rootWords: [word('named', [0, -50], { b: 1 }), word('near', [5, -80])],
})
const whole = (value: unknown) =>
  JSON.parse(JSON.stringify(value, (_, part) => (typeof part === 'number' ? Math.round(part) : part)))
const file = (more: object) => JSON.stringify({ kind: TREE_EDITS_FILE_KIND, version: 1, edits: {}, ...more })

test.each([
  ['', '不是合法 JSON'],
  ['[]', '文件内容不是对象'],
  [file({ kind: 'other', version: 2 }), '不是英语树编辑布局文件'],
  [file({ version: '1', edits: null }), '版本不支持（需要 1）'],
  [file({ edits: [] }), '缺少 edits'],
])('the file %s is refused for its first fault', (text, error) => {
  expect(parseTreeEditsFile(text)).toEqual({ ok: false, error })
})

test('entries are converted, held to their ranges or dropped', () => {
  const raw = { a: { r: '15', s: '9', u: 3 }, b: { r: 400, s: 0, u: 'x' }, c: { r: 1 }, d: [1], gone: { r: 1, s: 1 } }
  expect(sanitizeTreeEdits(raw, new Set('abcd'))).toEqual({ a: { r: 15, s: 2.4, u: 1 }, b: { r: 400, s: 0.35 } })
  expect([editsFileName('v3/../β'), editsFileName('')]).toEqual([
    'english-tree-edits-v3_..__.json',
    'english-tree-edits-scene.json',
  ])
})

test('stored edits and a default layout count only for their own tree version', () => {
  const edits = { twig: { r: 5, s: 1 } }
  expect(saveTreeEdits(edits, { stage: 'junior', treeVersion: '' })).toBe(false)
  saveTreeEdits(edits, { stage: 'junior', treeVersion: 'v1' })
  expect([loadTreeEdits('v1'), loadTreeEdits('v2')]).toEqual([edits, {}])
  const layoutFor = (treeVersion: string) =>
    defaultLayoutOf({
      enabled: true,
      data: { ...data, treeVersion: 'v1' },
      defaultLayout: { layoutId: 'a', treeVersion, edits },
    })
  expect([layoutFor('v1'), layoutFor('v2')]).toEqual([{ layoutId: 'a', edits }, null])
})

test("an edit comes before its parent's, and carries leaves, rays and root words", () => {
  const merged = mergeTreeEdits(data, nodes, {
    branch: { r: 90, s: 2 },
    twig: { r: -90, s: 1, u: 0.5 },
    [ROOT]: { r: 90, s: 1 },
  })
  expect(whole(merged)).toMatchObject({
    nodes: [
      { end: [0, 400] },
      { x: 0, y: 200, end: [0, 600], length: 400 },
      { x: 0, y: 400, end: [200, 400], angle: 0 },
      {},
    ],
    leaves: [{ base: [200, 400], dx: 20, dy: 0, stem: 20 }],
    rays: [{ from: [900, 900], to: [200, 400] }],
    rootWords: [
      { x: 50, y: 0 },
      { x: 80, y: 5 },
    ],
  })
  expect(merged.cells['0:2']).toEqual(['branch'])
  expect(mergeTreeEdits(data, nodes, {})).toBe(data)
  expect(layoutBounds(data)).toEqual({ minX: -10, minY: -110, maxX: 950, maxY: 950 })
})

test('parent links that run in a circle end', () => {
  const circle = nodes.map((entry) => (entry.id === 'branch' ? { ...entry, parent: 'twig' } : entry))
  expect(whole(mergeTreeEdits(data, circle, { twig: { r: 0, s: 2 } }).nodes[2].end)).toEqual([400, 200])
  expect(subtreeIds('branch', parentLinks(circle))).toEqual(new Set(['branch', 'twig']))
})

test('a drag slides a start along the parent, turns a segment about it, and leaves the trunk to the pan', () => {
  const onScreen = { data, parents: parentLinks(nodes), vp: { cx: 0, cy: 0, scale: 1 }, size: { vw: 0, vh: 0 } }
  const dragAt = (x: number, y: number) => startEditDrag(onScreen, { x, y: -y }, { branch: { r: 10, s: 1 } }, null)
  expect(dragAt(5, 200)!.editAfter(30, -100)).toEqual({ r: 10, s: 1, u: expect.closeTo(0.75, 4) })
  expect(dragAt(100, 200)!.editAfter(-100, -200)).toEqual({ r: 100, s: 2 })
  expect(dragAt(0, 350)).toBeNull()
  expect(rotateScaleEdit({ r: 7, s: 2, u: 1 }, [100, 0], [-100, 0])).toEqual({ r: 7, s: 2, u: 1 })
})
