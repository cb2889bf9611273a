/*
 * Makes a smaller scene out of a full-grown one for a growth between 0.15 and 1. What doesn't
 * depend on the growth, such as where each part sits on its carrier, is planned once per scene and
 * parent lookup and then reused. The cut walks from the trunk outwards, shortens each segment and
 * moves its children onto the shortened curve. Leaves and root words follow their carriers
 * afterwards, so the segments must be grown first. The scene passed in is left as it is.
 */
import { clamp } from '#domain/numbers.ts'
import type { Point, RootWord, TreeLeaf, TreeNode, TreeSceneData } from '#service/api/englishTreeApi.ts'
import { bezierPoint, type Curve, isPoint, nodeCurve } from './curve.ts'
import { buildTreeGridIndex } from './grid.ts'
import {
  ANCHOR_REVEAL_FACTOR,
  baseRevealOf,
  type GrowthPlan,
  type ParentOf,
  planGrowth,
  rootIdOfWord,
  rootWordKey,
  SKELETON_KINDS,
} from './growthReveal.ts'
import { round2, smoothstep } from './numbers.ts'
import { reanchorNode } from './reanchor.ts'
import { remember } from './remember.ts'

export const GROWTH_MIN = 0.15

/** A reveal that is not worth drawing. */
const HIDDEN = 0.001

export interface GrowthCutStats {
  /**
   * The clamped growth, not the value that was asked for.
   */
  growth: number
  /** Nothing was cut. */
  full: boolean
  nodes: number
  branches: number
  roots: number
  leaves: number
  rootWords: number
  nodesFull: number
  branchesFull: number
  rootsFull: number
  leavesFull: number
  rootWordsFull: number
}

export function clampGrowth(value: unknown): number {
  // `Number(null)` and `Number('')` are both 0, which would be clamped to a seedling; a missing
  // value has to mean fully grown.
  const growth = value === null || value === undefined || value === '' ? 1 : Number(value)
  return Number.isFinite(growth) ? clamp(growth, GROWTH_MIN, 1) : 1
}

/** The trunk's radius at its end over that at its start: a young trunk is a pole, an old one tapers. */
export const trunkTaper = (growth: number): number => 0.82 - (0.2 * (growth - GROWTH_MIN)) / (1 - GROWTH_MIN)

function countScene(data: TreeSceneData | null) {
  const ofKinds = (...kinds: string[]) => data?.nodes.filter(({ kind }) => kinds.includes(kind)).length ?? 0
  return {
    nodes: data?.nodes.length ?? 0,
    branches: ofKinds('primary', 'secondary', 'twig'),
    roots: ofKinds('root', 'lateral-root'),
    leaves: data?.leaves.length ?? 0,
    rootWords: data?.rootWords?.length ?? 0,
  }
}

/**
 * `full` compares the scenes by identity, so a cut scene counts as cut even if no part was
 * dropped.
 */
function statsOf(growth: number, cut: TreeSceneData | null, full: TreeSceneData | null): GrowthCutStats {
  const whole = countScene(full)
  return {
    growth,
    full: cut === full,
    ...countScene(cut),
    nodesFull: whole.nodes,
    branchesFull: whole.branches,
    rootsFull: whole.roots,
    leavesFull: whole.leaves,
    rootWordsFull: whole.rootWords,
  }
}

/**
 * Keyed by the objects themselves: a caller that passes a new `parentOf` function each time gets a
 * new plan each time, and a scene changed in place would keep its old one.
 */
const plans = new WeakMap<TreeSceneData, WeakMap<ParentOf, GrowthPlan>>()

const planOf = (data: TreeSceneData, parentOf: ParentOf): GrowthPlan =>
  remember(
    remember(plans, data, () => new WeakMap()),
    parentOf,
    () => planGrowth(data, parentOf),
  )

/** The scene of the tree when it has grown only so far; the same scene when it is fully grown. */
export function cutTreeScene(
  data: TreeSceneData | null | undefined,
  growth: unknown,
  parentOf: ParentOf,
  cell?: number | null,
): { data: TreeSceneData | null; stats: GrowthCutStats } {
  if (!data) return { data: null, stats: statsOf(1, null, null) }
  const g = clampGrowth(growth)
  if (g >= 1) return { data, stats: statsOf(g, data, data) }
  const plan = planOf(data, parentOf)
  const grown = growSegments(data.nodes, g, plan)
  // `grown` is in the order of the walk; going through `data.nodes` again keeps the scene's own
  // order.
  const nodes = data.nodes.flatMap(({ id }) => grown.get(id)?.node ?? [])
  const cut: TreeSceneData = {
    ...data,
    nodes,
    leaves: data.leaves.flatMap((leaf) => leafOn(grown.get(leaf.leafId), leaf, plan) ?? []),
    cells: buildTreeGridIndex(nodes, cell),
  }
  if (data.rootWords?.length) {
    cut.rootWords = data.rootWords.flatMap((word) => wordOn(grown.get(rootIdOfWord(word)), word, plan) ?? [])
  }
  return { data: cut, stats: statsOf(g, cut, data) }
}

interface Grown {
  node: TreeNode
  curve: Curve
  /** The share of the whole curve that is drawn, and that which counts for what hangs on it. */
  drawn: number
  /**
   * For the skeleton both are equal. Elsewhere `base` leaves out the general shortening of a young
   * tree, so a leaf isn't hidden merely because its whole branch is drawn short.
   */
  base: number
}

/** Walks the tree from the trunk outwards; every segment starts where its shortened parent now passes. */
function growSegments(nodes: readonly TreeNode[], g: number, plan: GrowthPlan): Map<string, Grown> {
  const grown = new Map<string, Grown>()
  const trunk = nodes.find(({ kind }) => kind === 'trunk')
  if (!trunk) return grown
  // Rises from 0.42 to 1 at growth 0.8: at 0.4 it is 0.71, so a fully revealed twig is drawn at
  // 71% of its length.
  const factor = 0.42 + 0.58 * Math.min(1, g / 0.8)
  const width = g ** 0.375
  const skeleton = 0.55 + 0.45 * g
  const queue = [{ node: trunk, start: [trunk.x, trunk.y] as Point, drawn: 1, base: 1 }]
  // The loop runs on into what is pushed during it, so a parent's curve is ready before its
  // children need a start.
  for (const { node: whole, start, drawn, base } of queue) {
    // A segment already grown is skipped, which also ends the walk if parents form a circle.
    if (drawn <= HIDDEN || grown.has(whole.id)) continue
    const node = reanchorNode(whole, start, drawn, width)
    const curve = nodeCurve(node)
    grown.set(whole.id, { node, curve, drawn, base })
    for (const child of plan.children.get(whole.id) ?? []) {
      const anchor = plan.nodeAnchors.get(child.id) ?? 0
      const isSkeleton = SKELETON_KINDS.has(child.kind)
      const isFree = child.kind === 'lateral-root'
      // Branches and twigs wait until their parent reaches them; main limbs and lateral roots
      // slide to its present end instead.
      if (!isSkeleton && !isFree && anchor > drawn + 1e-6) continue
      let reveal = isSkeleton ? skeleton : baseRevealOf(child, g, plan)
      if (reveal <= 0) continue
      if (!isSkeleton && !isFree) {
        // A child unfolds while its parent grows past it. With the anchor at 0.5 and the parent
        // drawn to 0.59, 0.09 / 0.18 gives the halfway point. Near the tip the span shrinks to 1 -
        // anchor, so that a complete parent still gives a full child.
        reveal *= smoothstep((drawn - anchor) / clamp(1 - anchor, 0.001, 0.18))
      }
      const floor = plan.wordFloors.get(child.id)
      if (floor !== undefined) reveal = Math.max(reveal, floor * ANCHOR_REVEAL_FACTOR)
      if (reveal <= HIDDEN) continue
      // The shortened curve has its own 0..1, hence the division: anchor 0.3 on a parent drawn to
      // 0.6 lies at 0.5.
      queue.push({
        node: child,
        start: bezierPoint(curve, Math.min(anchor / drawn, 1)),
        drawn: isSkeleton ? reveal : Math.min(1, reveal * factor),
        base: reveal,
      })
    }
  }
  const stem = grown.get(trunk.id)!
  stem.node = { ...stem.node, r1: round2(stem.node.r0 * trunkTaper(g)) }
  return grown
}

/** The new place of something that sits at `anchor` along a segment; nothing when it didn't grow that far yet. */
function placeOn({ curve, base }: Grown, anchor: number): Point | null {
  // At base 0.5 an anchor of 0.55 passes (0.4675) and is held at the tip, while 0.6 (0.51) is
  // still hidden.
  if (anchor * ANCHOR_REVEAL_FACTOR > base + 1e-6) return null
  return bezierPoint(curve, base > 0 ? Math.min(anchor / base, 1) : 0)
}

function leafOn(carrier: Grown | undefined, leaf: TreeLeaf, { leafAnchors }: GrowthPlan): TreeLeaf | null {
  const base = carrier && placeOn(carrier, leafAnchors.get(leaf.leafKey) ?? 0)
  if (!base) return null
  // The leaf keeps its offset from its foot: a foot at 10 and a leaf at 12 stay 2 apart wherever
  // the foot moves.
  const [x, y] = isPoint(leaf.base) ? leaf.base : [leaf.x, leaf.y]
  return { ...leaf, base, x: base[0] + leaf.x - x, y: base[1] + leaf.y - y }
}

function wordOn(carrier: Grown | undefined, word: RootWord, { wordAnchors }: GrowthPlan): RootWord | null {
  const place = carrier && placeOn(carrier, wordAnchors.get(rootWordKey(word)) ?? 0)
  return place ? { ...word, x: round2(place[0]), y: round2(place[1]) } : null
}
