import { listUnder } from '#domain/lists.ts'
import type { TreeNode } from '#service/api/englishTreeApi.ts'
import { nodeCurve } from '../model/curve.ts'
import { ROOT_KINDS, TREE_KIND_LABELS } from '../model/kinds.ts'
import { remember } from '../model/remember.ts'
import { nearestPointOnSegment, segmentLength, segmentTangentAt } from '../model/segments.ts'
import { boundsOf } from '../model/transform.ts'

/** A segment as the particles walk it. */
export interface GraphSegment {
  node: TreeNode
  root: boolean
  /** -1 where particles move towards the start, up to the parent; 1 where they move to the end. */
  dir: -1 | 1
  /** World units. */
  len: number
  parent: GraphSegment | null
  /** Where on the parent this one starts, 0..1. */
  attachT: number
  /** The segments that start on this one, in order along it. */
  kids: { segment: GraphSegment; at: number }[]
}

export interface Walker {
  seg: GraphSegment | null
  t: number
  /** It reached a dead end and stays there. */
  stalled: boolean
}

/** A start may lie so far beside the segment that carries it, in world units. */
const TOUCHING = 4

const contains = ([left, bottom, right, top]: readonly number[], x: number, y: number, margin: number) =>
  x >= left! - margin && x <= right! + margin && y >= bottom! - margin && y <= top! + margin

const cellOf = (edge: number) => Math.floor(edge / 128)
const placeKey = (col: number, row: number) => col + 100_000 * row

/** The segments that pass near each place, the thickest first. */
function carriersByPlace(graph: readonly GraphSegment[]): Map<number, GraphSegment[]> {
  const places = new Map<number, GraphSegment[]>()
  for (const segment of [...graph].sort((a, b) => b.node.r0 - a.node.r0)) {
    const { p0, p1, p1b, p2 } = nodeCurve(segment.node)
    const [left, bottom, right, top] = boundsOf([p0, p1, p1b ?? p2, p2], TOUCHING).map(cellOf) as number[]
    for (let col = left!; col <= right!; col++) {
      for (let row = bottom!; row <= top!; row++) listUnder(places, placeKey(col, row), segment)
    }
  }
  return places
}

const graphs = new WeakMap<readonly TreeNode[], GraphSegment[]>()

/** Links every segment to the thicker one that it starts on; once for a list of segments. */
export const buildSegmentGraph = (nodes: readonly TreeNode[]): GraphSegment[] =>
  remember(graphs, nodes, () => linkSegments(nodes))

function linkSegments(nodes: readonly TreeNode[]): GraphSegment[] {
  const graph = nodes
    .filter(({ kind }) => Object.hasOwn(TREE_KIND_LABELS, kind))
    .map((node): GraphSegment => {
      const root = ROOT_KINDS.has(node.kind)
      return { node, root, dir: root ? -1 : 1, len: segmentLength(node), parent: null, attachT: 0, kids: [] }
    })
  const carriers = carriersByPlace(graph)
  for (const segment of graph) {
    const { x, y, r0 } = segment.node
    let least = Number.POSITIVE_INFINITY
    for (const thicker of carriers.get(placeKey(cellOf(x), cellOf(y))) ?? []) {
      if (!(thicker.node.r0 > r0) || least <= 0.5) break
      if (thicker.node.r0 > 5 * r0) continue
      if (thicker.node.box?.length >= 4 && !contains(thicker.node.box, x, y, 8)) continue
      const { d, t } = nearestPointOnSegment(thicker.node, x, y)
      if (d >= least) continue
      least = d
      if (d <= TOUCHING) {
        segment.parent = thicker
        segment.attachT = t
      }
    }
    segment.parent?.kids.push({ segment, at: segment.attachT })
  }
  for (const { kids } of graph) kids.sort((a, b) => a.at - b.at)
  return graph
}

/** Moves a walker by a distance in world units: up the roots, then out along the branches. */
export function advanceWalker(walker: Walker, distance: number, random: () => number): void {
  const { seg, t: from, stalled } = walker
  if (!seg || stalled) return
  const [tx, ty] = segmentTangentAt(seg.node, from)
  const to = from + (seg.dir * distance) / Math.max(1e-4, Math.hypot(tx, ty))
  const enter = (next: GraphSegment | null | undefined, at: number, deadEnd: number) => {
    if (next) walker.seg = next
    else walker.stalled = true
    walker.t = next ? at : deadEnd
  }
  if (seg.dir < 0) {
    if (to < 0) enter(seg.parent, seg.attachT, 0)
    else walker.t = to
    return
  }
  const branches = seg.kids.filter((kid) => !kid.segment.root)
  const passed = branches.find(({ at }) => at > from && at <= to)
  if (passed && random() < 0.55) enter(passed.segment, 0, 1)
  else if (to > 1) enter(branches.at(-1)?.segment, 0, 1)
  else walker.t = to
}
