import type { TreeNode, TreeSceneData } from '#service/api/englishTreeApi.ts'
import { boundsOf } from './transform.ts'
import type { WorldWindow } from './viewport.ts'

/** World units to a side of a grid cell. */
export const TREE_GRID_CELL = 256

const usableCell = (cell: number | null | undefined) => (Number.isFinite(cell) && cell! > 0 ? cell! : TREE_GRID_CELL)

export function buildTreeGridIndex(nodes: readonly TreeNode[], cell?: number | null): Record<string, string[]> {
  const side = usableCell(cell)
  const cells: Record<string, string[]> = {}
  const cellOf = (edge: number) => Math.floor(edge / side)
  for (const { id, box } of nodes) {
    if (!box || box.length < 4) continue
    const bottom = cellOf(box[1])
    const right = cellOf(box[2])
    const top = cellOf(box[3])
    for (let col = cellOf(box[0]); col <= right; col++) {
      for (let row = bottom; row <= top; row++) {
        const key = `${col}:${row}`
        cells[key] ??= []
        cells[key].push(id)
      }
    }
  }
  return cells
}

interface Seen {
  places: Map<string, number>
  /** Round all segments: beyond it there is nothing to look for. */
  bounds: readonly [number, number, number, number]
  cells: string
  nodes: TreeNode[]
}

/** What was found last in a scene: a pan mostly stays within the same cells. */
const lastSeen = new WeakMap<readonly TreeNode[], Seen>()

/** The segments whose cells meet the window, in the scene's order, so that a pan never changes what lies on top. */
export function visibleNodes(
  { nodes, cells }: Pick<TreeSceneData, 'nodes' | 'cells'>,
  window: WorldWindow,
  cell?: number | null,
): readonly TreeNode[] {
  const side = usableCell(cell)
  const before = lastSeen.get(nodes)
  const bounds = before?.bounds ?? boundsOf(nodes.flatMap(({ box }) => (box?.length >= 4 ? [box, box.slice(2)] : [])))
  const [left, bottom, right, top] = [
    Math.max(window.wLeft, bounds[0]),
    Math.max(window.wBottom, bounds[1]),
    Math.min(window.wRight, bounds[2]),
    Math.min(window.wTop, bounds[3]),
  ].map((edge) => Math.floor(edge / side))
  const range = [side, left, bottom, right, top].join()
  if (before?.cells === range) return before.nodes
  const places = before?.places ?? new Map(nodes.map(({ id }, place) => [id, place]))
  const found = new Set<number>()
  for (let col = left; col <= right; col++) {
    for (let row = bottom; row <= top; row++) {
      for (const id of cells[`${col}:${row}`] ?? []) {
        const place = places.get(id)
        if (place !== undefined) found.add(place)
      }
    }
  }
  const seen = [...found].sort((a, b) => a - b).map((place) => nodes[place])
  lastSeen.set(nodes, { places, bounds, cells: range, nodes: seen })
  return seen
}
