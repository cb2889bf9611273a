/*
 * Finds what the pointer touches in the tree. An event is first turned into a point within its
 * element, and that point into world units, where it is compared with sample points along each
 * segment's curve.
 */
import type { TreeNode, TreeSceneData } from '#service/api/englishTreeApi.ts'
import { bezierPoint, nodeCurve } from './curve.ts'
import { ROOT_KINDS } from './kinds.ts'
import { type ScreenPoint, screenToWorld, type TreeViewport, usableScale, type ViewSize } from './viewport.ts'

/** The segment under a point of the screen; below the ground only roots can be touched. */
export function nearestSegmentAt(
  data: Pick<TreeSceneData, 'nodes'>,
  point: ScreenPoint,
  viewport: TreeViewport,
  size: ViewSize,
): TreeNode | null {
  const { x, y } = screenToWorld(point, viewport, size)
  // Ten screen units whatever the zoom: at scale 0.5 that is 20 world units.
  const reach = 10 / usableScale(viewport.scale)
  let found: TreeNode | null = null
  let least = Number.POSITIVE_INFINITY
  for (const node of data.nodes) {
    if (y < 0 && !ROOT_KINDS.has(node.kind)) continue
    const curve = nodeCurve(node)
    let distance = Number.POSITIVE_INFINITY
    for (let k = 1; k <= 8; k++) {
      const [px, py] = bezierPoint(curve, k / 8)
      distance = Math.min(distance, Math.hypot(px - x, py - y))
    }
    // Thick segments can be touched across their radius. On a tie the earlier node stays.
    if (distance <= Math.max(reach, node.r0) && distance < least) {
      least = distance
      found = node
    }
  }
  return found
}

/** Where the pointer is within the element that handles the event. */
export function pointerOffset(event: {
  clientX: number
  clientY: number
  currentTarget: EventTarget | null
}): ScreenPoint {
  // `currentTarget` is set only while the event is being handled, so this can't be called later.
  const { left, top } = (event.currentTarget as Element).getBoundingClientRect()
  return { x: event.clientX - left, y: event.clientY - top }
}
