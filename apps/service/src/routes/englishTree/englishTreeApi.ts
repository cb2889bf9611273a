import type { englishTreeApi } from '#api/englishTreeApi.ts'
import { switches } from '#model/family/switches.ts'
import { englishTree } from '#model/work/english/englishTree.ts'
import { answer } from '#server/answer.ts'
import { memory } from '#server/store.ts'

/** Side of a grid cell in world units. */
const CELL = 256

/** Grid cell "column:row" to the ids of the segments that touch it. */
function gridOf(nodes: readonly { id: string; box: number[] }[]): Record<string, string[]> {
  const cells: Record<string, string[]> = {}
  for (const { id, box } of nodes) {
    const [left, bottom, right, top] = box.map((edge) => Math.floor(edge / CELL)) as [number, number, number, number]
    for (let col = left; col <= right; col++) {
      for (let row = bottom; row <= top; row++) {
        cells[`${col}:${row}`] ??= []
        cells[`${col}:${row}`].push(id)
      }
    }
  }
  return cells
}

function describeTree() {
  const { nodes, leaves, twigs, ...more } = englishTree()
  const ys = nodes.flatMap(({ y, end }) => [y, end[1]])
  const maxX = Math.max(...nodes.flatMap(({ x, end }) => [Math.abs(x), Math.abs(end[0])])) + 60
  const minX = -maxX
  const [minY, maxY] = [Math.min(...ys) - 60, Math.max(...ys) + 60]
  const bounds = { stage: 'junior', minX, minY, maxX, maxY, widthWorld: maxX - minX, heightWorld: maxY - minY }
  const bbox = { stages: [bounds] }
  const treeVersion = 'v3.18.0'
  const wordLeaves = leaves.filter((leaf) => 'words' in leaf)
  const bare = nodes.map(({ parent, ...node }) => node)
  return {
    snapshot: {
      enabled: true,
      trees: [{ stage: 'junior', nodes }],
      leaves: wordLeaves,
      counts: {
        slots: wordLeaves.reduce((sum, leaf) => sum + leaf.words!.length, 0),
        primitives: nodes.length + leaves.length,
      },
      sourceHash: 'a3f19c07',
      bbox,
    },
    scene: {
      enabled: true,
      treeVersion,
      sceneHash: 'a3f19c07',
      cell: CELL,
      bbox,
      data: { nodes: bare, leaves, ...more, cells: gridOf(nodes), treeVersion },
    },
  }
}

const tree = memory(describeTree)

answer.open<typeof englishTreeApi.snapshot>('GET /english-tree/snapshot', () =>
  switches().englishTree ? tree().snapshot : { enabled: false, trees: [], leaves: [] },
)
answer.open<typeof englishTreeApi.scene>('GET /english-tree/scene', () =>
  switches().englishTree ? tree().scene : { enabled: false },
)
