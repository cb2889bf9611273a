import type { RootWord, TreeLeaf, TreeNode, TreeSceneData } from '#service/api/englishTreeApi.ts'
import { buildTreeGridIndex } from './model/grid.ts'

/** A straight segment from one point to another. */
export function node(id: string, kind: string, [x, y]: number[], [ex, ey]: number[], more: Partial<TreeNode> = {}) {
  const r0 = more.r0 ?? 10
  const box = [Math.min(x!, ex!) - r0, Math.min(y!, ey!) - r0, Math.max(x!, ex!) + r0, Math.max(y!, ey!) + r0]
  return {
    id,
    kind,
    x: x!,
    y: y!,
    end: [ex!, ey!],
    box,
    stage: 'all',
    r0,
    r1: r0 / 2,
    angle: (Math.atan2(ey! - y!, ex! - x!) * 180) / Math.PI,
    length: Math.hypot(ex! - x!, ey! - y!),
    ...more,
  } as TreeNode
}

export const leaf = (leafKey: string, leafId: string, [x, y]: number[], more: Partial<TreeLeaf> = {}): TreeLeaf => ({
  leafKey,
  leafId,
  kind: 'element',
  x: x!,
  y: y!,
  base: [x!, y!],
  dx: 0,
  dy: 0,
  angle: 90,
  label: leafKey,
  ...more,
})

export const word = (w: string, [x, y]: number[], more: Partial<RootWord> = {}): RootWord => ({
  w,
  x: x!,
  y: y!,
  c: 'people',
  s: 'family',
  ...more,
})

export const scene = (nodes: TreeNode[], more: Partial<TreeSceneData> = {}): TreeSceneData => ({
  nodes,
  leaves: [],
  rays: [],
  suns: [],
  cells: buildTreeGridIndex(nodes),
  ...more,
})
