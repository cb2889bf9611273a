import { entryOf } from '#domain/lookup.ts'
import type { Point, RootWord, TreeLeaf, TreeNode, TreeSceneData } from '#service/api/englishTreeApi.ts'
import { isPoint, segmentEnd } from '../model/curve.ts'
import { parentLinks } from '../model/family.ts'
import { buildTreeGridIndex, TREE_GRID_CELL } from '../model/grid.ts'
import { rootIdOfWord } from '../model/growthReveal.ts'
import { remember } from '../model/remember.ts'
import { branchPointAt, pointSegmentDistance } from '../model/segments.ts'
import {
  type Affine2D,
  applyTransform,
  boundsOf,
  composeTransforms,
  IDENTITY_TRANSFORM,
  transformBox,
  transformRotation,
  transformScale,
} from '../model/transform.ts'
import type { FitBox } from '../model/viewport.ts'
import type { TreeEdit, TreeEdits } from './treeEdits.ts'

const mapped = (t: Affine2D, [x, y]: Point): Point => applyTransform(t, x, y)

/** What one edit does by itself, before all that the parents' edits add. */
function ownTransform(node: TreeNode, { r, s, u }: TreeEdit, parent: TreeNode | undefined): Affine2D {
  const a = s * Math.cos((r * Math.PI) / 180)
  const b = s * Math.sin((r * Math.PI) / 180)
  const [x, y] = parent && Number.isFinite(u) ? branchPointAt(parent, u!) : [node.x, node.y]
  return { a, b, c: -b, d: a, e: x - a * node.x + b * node.y, f: y - b * node.x - a * node.y }
}

/** What no edit reaches gets `IDENTITY_TRANSFORM` itself, and can stay the object that it is. */
function transformsOf(nodes: readonly TreeNode[], parents: ReadonlyMap<string, string>, edits: TreeEdits) {
  const byId = new Map(nodes.map((node) => [node.id, node]))
  const known = new Map<string, Affine2D>()
  return function transformOf(id: string | undefined): Affine2D {
    const node = byId.get(id ?? '')
    if (!node) return IDENTITY_TRANSFORM
    return remember(known, node.id, () => {
      // Stands while the parents are asked, so that a circle of links ends here.
      known.set(node.id, IDENTITY_TRANSFORM)
      const parent = byId.get(parents.get(node.id) ?? '')
      const inherited = transformOf(parent?.id)
      const edit = entryOf(edits, node.id)
      return edit ? composeTransforms(inherited, ownTransform(node, edit, parent)) : inherited
    })
  }
}

function movedNode(node: TreeNode, t: Affine2D): TreeNode {
  if (t === IDENTITY_TRANSFORM) return node
  const [x, y] = applyTransform(t, node.x, node.y)
  return {
    ...node,
    x,
    y,
    end: mapped(t, segmentEnd(node)),
    ctrl: node.ctrl?.map((point) => mapped(t, point)),
    angle: node.angle + transformRotation(t),
    length: node.length * transformScale(t),
    box: transformBox(t, node.box, node),
  }
}

function movedLeaf(leaf: TreeLeaf, t: Affine2D): TreeLeaf {
  if (t === IDENTITY_TRANSFORM) return leaf
  const [x, y] = applyTransform(t, leaf.x, leaf.y)
  const [dx, dy] = applyTransform({ ...t, e: 0, f: 0 }, leaf.dx ?? 0, leaf.dy ?? 0)
  const base = leaf.base && mapped(t, leaf.base)
  const stem = leaf.stem && leaf.stem * transformScale(t)
  return { ...leaf, x, y, dx, dy, base, stem, angle: leaf.angle + transformRotation(t) }
}

function movedWord(word: RootWord, t: Affine2D): RootWord {
  if (t === IDENTITY_TRANSFORM) return word
  const [x, y] = applyTransform(t, word.x, word.y)
  return { ...word, x, y }
}

const owners = new WeakMap<TreeSceneData, (string | undefined)[]>()

/** The segment that carries each root word. Costly for words that don't name theirs, so it is kept with the scene. */
function rootWordOwners(data: TreeSceneData): (string | undefined)[] {
  return remember(owners, data, () => {
    const polygons = data.nodes.map((node): Point[] => [[node.x, node.y], ...(node.ctrl ?? []), segmentEnd(node)])
    return (data.rootWords ?? []).map((word) => {
      if (Number.isFinite(word.b)) return rootIdOfWord(word)
      let owner: string | undefined
      let least = Number.POSITIVE_INFINITY
      polygons.forEach((corners, at) => {
        for (let k = 1; k < corners.length; k++) {
          const from = corners[k - 1]
          const to = corners[k]
          const distance = pointSegmentDistance(word.x, word.y, from[0], from[1], to[0], to[1])
          if (distance >= least) continue
          least = distance
          owner = data.nodes[at].id
        }
      })
      return owner
    })
  })
}

/** The scene with its branches turned, scaled and slid; whatever hangs on a branch follows it. */
export function mergeTreeEdits(
  data: TreeSceneData,
  snapshotNodes: readonly TreeNode[],
  edits: TreeEdits,
  cell = TREE_GRID_CELL,
): TreeSceneData {
  if (Object.keys(edits).length === 0) return data
  const transformOf = transformsOf(data.nodes, parentLinks(snapshotNodes), edits)
  const nodes = data.nodes.map((node) => movedNode(node, transformOf(node.id)))
  const carriers = new Map(data.leaves.map(({ leafKey, leafId }) => [leafKey, leafId]))
  const wordOwners = rootWordOwners(data)
  return {
    ...data,
    nodes,
    leaves: data.leaves.map((leaf) => movedLeaf(leaf, transformOf(leaf.leafId))),
    rays: (data.rays ?? []).map((ray) => {
      const t = transformOf(carriers.get(ray.leafKey))
      return t === IDENTITY_TRANSFORM ? ray : { ...ray, ctrl: ray.ctrl && mapped(t, ray.ctrl), to: mapped(t, ray.to) }
    }),
    rootWords: data.rootWords?.map((word, at) => movedWord(word, transformOf(wordOwners[at]))),
    cells: buildTreeGridIndex(nodes, cell),
  }
}

/** The smallest box around everything of a scene. */
export function layoutBounds({ nodes, leaves, rays, rootWords, suns }: TreeSceneData): FitBox | null {
  const points = [
    ...nodes.flatMap(({ box, x, y, end }) => (box?.length === 4 ? [box.slice(0, 2), box.slice(2)] : [[x, y], end])),
    ...leaves.flatMap(({ x, y, base }) => [[x, y], base]),
    ...(rays ?? []).flatMap(({ from, ctrl, to }) => [from, ctrl, to]),
    ...(rootWords ?? []).map(({ x, y }) => [x, y]),
    ...(suns ?? []).flatMap(({ x, y, r }) => [-r || 0, r || 0].map((reach) => [x + reach, y + reach])),
  ].filter(isPoint)
  if (points.length === 0) return null
  const [minX, minY, maxX, maxY] = boundsOf(points)
  return { minX, minY, maxX, maxY }
}
