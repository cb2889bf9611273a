import { expect, test } from 'vitest'
import type { DraftOutline, NarrativeNode } from '#service/api/writingApi.ts'
import { buildOutlineAnchors, computeOutlineProgress, type MarkStatus, outlineNoteLines } from './outline.ts'

const node = (id: string, event: string, more?: Partial<NarrativeNode>): NarrativeNode => ({
  id,
  event,
  chainRole: 'main',
  ...more,
})
const FIVE = buildOutlineAnchors({ narrative: { nodes: [...'ABCDE'].map((id) => node(id, '事')) } })
const outline = (scope: DraftOutline['scope'], marks: Record<string, MarkStatus>): DraftOutline => ({
  scope,
  marks: Object.entries(marks).map(([ref, status]) => ({ ref, status })),
})

test('a node without an id of its own is skipped but keeps its number; long labels are cut', () => {
  const nodes = [
    node('a', '甲', { role: 'turn' }),
    node('', '乙'),
    node('x', ' '),
    node('a', '丙'),
    node('b', '丁'.repeat(40), { detail: '详' }),
  ]
  const anchors = buildOutlineAnchors({ opening: { type: '留白' }, narrative: { nodes }, ending: { draft: '完' } })
  expect(anchors.map(({ label }) => label)).toEqual([
    '开头（留白）',
    '第 1 步【转折】：甲',
    `第 4 步（详写）：${'丁'.repeat(30)}…`,
    '结尾',
  ])
})

test('paragraphs keep their best status, the latest whole overrules them, and stale checks do not count', () => {
  const paragraphs = [
    { stale: false, outline: outline('paragraph', { A: 'done', B: 'partial' }) },
    { stale: false, outline: outline('paragraph', { A: 'partial' }) },
    { stale: true, outline: outline('overall', { E: 'done' }) },
  ]
  expect(computeOutlineProgress(paragraphs, FIVE)).toMatchObject({
    scope: 'paragraph',
    done: 1,
    partial: 1,
    atIndex: 1,
  })
  const wholes = [
    { stale: false, at: '2026-03-02', outline: outline('overall', { A: 'none' }) },
    { stale: false, at: '2026-03-01', outline: outline('overall', { D: 'done' }) },
  ]
  expect(computeOutlineProgress([...wholes, ...paragraphs], FIVE)).toMatchObject({
    scope: 'overall',
    done: 0,
    partial: 1,
    atIndex: 1,
  })
})

test.each([
  [outline('paragraph', { B: 'done', Z: 'partial' }), ['这一段对应：第 2 步 · 写到了，Z · 写了一半']],
  [outline('overall', { A: 'none', C: 'partial' }), ['整篇写到 第 3 步（共 5 个位置）', '还差：第 1 步']],
  [
    outline('overall', { A: 'none', B: 'none', C: 'none', D: 'none', E: 'none' }),
    ['整篇还没写到构思里的任何一步（共 5 个位置）', '还差：第 1 步、第 2 步、第 3 步 等 5 处'],
  ],
])('the lines of outline %#', (given, lines) => expect(outlineNoteLines(given, FIVE)).toEqual(lines))
