import { entryOf } from '#domain/lookup.ts'
import type { Point, TreeNode, TreeSceneData } from '#service/api/englishTreeApi.ts'
import { degreesOf, nodeCurve, segmentEnd } from '../model/curve.ts'
import { nearestSegmentAt } from '../model/hit.ts'
import { curveAnchorParam } from '../model/reanchor.ts'
import { clampEditScale } from '../model/transform.ts'
import { type ScreenPoint, screenToWorld, type TreeViewport, type ViewSize, worldToScreen } from '../model/viewport.ts'
import { IDENTITY_EDIT, type TreeEdit, type TreeEdits } from './treeEdits.ts'

const ANCHOR_REACH_PX = 13
/** Where several segments start close together, the one that is lit wins. */
const HIGHLIGHT_ADVANTAGE_PX = 4
const SHORTEST_GRAB_PX = 8

/** The tree as it is on screen. Segments with an entry in `parents` can be edited. */
export interface EditScene {
  data: TreeSceneData
  parents: ReadonlyMap<string, string>
  vp: TreeViewport
  size: ViewSize
}

export function editableSegmentAt({ data, parents, vp, size }: EditScene, point: ScreenPoint): TreeNode | null {
  const node = nearestSegmentAt(data, point, vp, size)
  return node && parents.has(node.id) ? node : null
}

export function pickEditAnchor(scene: EditScene, point: ScreenPoint, highlighted: string | null): TreeNode | null {
  let found: TreeNode | null = null
  let least = Number.POSITIVE_INFINITY
  for (const node of scene.data.nodes) {
    if (!scene.parents.has(node.id)) continue
    const { x, y } = worldToScreen([node.x, node.y], scene.vp, scene.size)
    const distance = Math.hypot(x - point.x, y - point.y) - (node.id === highlighted ? HIGHLIGHT_ADVANTAGE_PX : 0)
    if (distance > ANCHOR_REACH_PX || distance >= least) continue
    least = distance
    found = node
  }
  return found
}

export const nearestCurveParam = (node: TreeNode, target: Point): number =>
  curveAnchorParam(nodeCurve(node), target, 96, 40)

/** The edit that makes the point grabbed at `grab`, seen from the segment's start, follow a drag by `delta`. */
export function rotateScaleEdit(base: TreeEdit, grab: Point, delta: Point): TreeEdit {
  const moved: Point = [grab[0] + delta[0], grab[1] + delta[1]]
  const [before, after] = [Math.hypot(...grab), Math.hypot(...moved)]
  if (before < 1e-6 || after < 1e-6) return base
  return { ...base, r: base.r + degreesOf(...moved) - degreesOf(...grab), s: clampEditScale((base.s * after) / before) }
}

interface EditDrag {
  id: string
  /** The start slides along the parent; otherwise the segment is turned and scaled. */
  slides: boolean
  base: TreeEdit
  /** The segment's edit once the pointer has gone so many pixels from the press. */
  editAfter: (dx: number, dy: number) => TreeEdit
}

/** The drag that a press begins, if it meets a segment. `edits` are those in effect, so that nothing jumps. */
export function startEditDrag(
  scene: EditScene,
  point: ScreenPoint,
  edits: TreeEdits,
  highlighted: string | null,
): EditDrag | null {
  const anchored = pickEditAnchor(scene, point, highlighted)
  const node = anchored ?? editableSegmentAt(scene, point)
  if (!node) return null
  const { id } = node
  const { scale } = scene.vp
  const base = entryOf(edits, id) ?? IDENTITY_EDIT
  const { x, y } = screenToWorld(point, scene.vp, scene.size)
  if (anchored) {
    const parent = scene.data.nodes.find((other) => other.id === scene.parents.get(id))
    const editAfter = (dx: number, dy: number) =>
      parent ? { ...base, u: nearestCurveParam(parent, [x + dx / scale, y - dy / scale]) } : base
    return { id, slides: true, base, editAfter }
  }
  const [toX, toY] = Math.hypot(x - node.x, y - node.y) * scale < SHORTEST_GRAB_PX ? segmentEnd(node) : [x, y]
  const grab: Point = [toX - node.x, toY - node.y]
  return { id, slides: false, base, editAfter: (dx, dy) => rotateScaleEdit(base, grab, [dx / scale, -dy / scale]) }
}
