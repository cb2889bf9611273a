/*
 * Decides when each part of the tree opens and how far it shows at a given growth. Planning works
 * on the full-grown scene: it measures where things sit on their carriers and gives branches,
 * twigs and lateral roots a position from 0 to 1. That part doesn't depend on the growth, so its
 * result can be kept. Afterwards a position and a growth are turned into a share of the segment,
 * without looking at the scene again.
 */
import { groupBy, listUnder } from '#domain/lists.ts'
import { compareText } from '#domain/texts.ts'
import type { RootWord, TreeNode, TreeSceneData } from '#service/api/englishTreeApi.ts'
import { type Curve, isPoint, nodeCurve } from './curve.ts'
import { smoothstep } from './numbers.ts'
import { curveAnchorParam } from './reanchor.ts'

export type ParentOf = (id: string) => string | null | undefined

/**
 * Powers below 1 lift the growth, the smaller one more: 0.5 becomes about 0.68 for secondary
 * branches and 0.55 for twigs, so branches run ahead of twigs.
 */
export const SECONDARY_GROWTH_EXPONENT = 0.55
export const TWIG_GROWTH_EXPONENT = 0.85
/**
 * Something shows once its carrier has reached 85% of the way to it.
 */
export const ANCHOR_REVEAL_FACTOR = 0.85

/** These show at every growth value. */
export const SKELETON_KINDS: ReadonlySet<string> = new Set(['primary', 'root'])

const BRANCH_ROOT_ID = /:b\d+$/
const WHOLE_ROOT_ID = /:[br]\d+$/
const LATERAL_ROOT_PREFIX = 'nd:all:lateral-root:'
const STAGE_ORDER = ['primary', 'junior', 'senior']

/** How much of a part shows at growth `g`, when parts open one after the other by their position 0..1. */
export function revealAt(g: number, position: number, base = 0.02, span = 0.6): number {
  // With the defaults, position 0.5 starts at 0.32 and is complete at 0.70; position 1 starts at
  // 0.62 and is complete just at 1.
  const start = base + position * span
  return g <= start ? 0 : smoothstep((g - start) / 0.38)
}

/** Positions 0..1 in the order: the heaviest of every group, then the second of every group, and so on. */
export function interleavedPositions<Item>(
  items: readonly Item[],
  idOf: (item: Item) => string,
  groupOf: (item: Item) => string | null | undefined,
  weightOf: (item: Item) => number,
): Map<string, number> {
  const ranked = [...groupBy(items, (item) => groupOf(item) ?? '')].flatMap(([group, members]) =>
    members
      .map((item) => ({ id: idOf(item), weight: weightOf(item) }))
      .sort((a, b) => b.weight - a.weight || compareText(a.id, b.id))
      .map(({ id }, rank) => ({ id, group, rank })),
  )
  // Ties fall back to group and id, so the order doesn't hang on how the items were listed.
  ranked.sort((a, b) => a.rank - b.rank || compareText(a.group, b.group) || compareText(a.id, b.id))
  // Five items get 0, 0.25, 0.5, 0.75 and 1. A single one gets 0, as the divisor is at least 1.
  return new Map(ranked.map(({ id }, k) => [id, k / Math.max(1, ranked.length - 1)]))
}

/** The root that a word sits on. */
export const rootIdOfWord = ({ c, s, b }: RootWord): string =>
  `${LATERAL_ROOT_PREFIX}${c}:${s}${Number.isFinite(b) ? `:b${b}` : ''}`

/**
 * `b` isn't part of the key, so words alike in `c`, `s` and `w` share one anchor.
 */
export const rootWordKey = ({ c, s, w }: RootWord): string => `${c}|${s}|${w}`

/**
 * The first five parts of an id: `nd:all:lateral-root:people:family:b2` belongs to
 * `nd:all:lateral-root:people:family`.
 */
const rootSystemOf = (id: string) => id.split(':').slice(0, 5).join(':')

/** What the cut needs to know of a scene, whatever the growth. */
export interface GrowthPlan {
  children: Map<string, TreeNode[]>
  /** Where things sit along what carries them, 0..1. */
  nodeAnchors: Map<string, number>
  leafAnchors: Map<string, number>
  wordAnchors: Map<string, number>
  /** Branch root to the first place on it that holds a word. */
  wordFloors: Map<string, number>
  /** When each branch, twig and lateral root opens, 0..1. */
  positions: Map<string, number>
}

export function planGrowth(data: TreeSceneData, parentOf: ParentOf): GrowthPlan {
  // All curves come first, since a node may be listed before its parent.
  const curves = new Map<string, Curve>(data.nodes.map((node) => [node.id, nodeCurve(node)]))
  const words = data.rootWords ?? []
  const children = new Map<string, TreeNode[]>()
  const nodeAnchors = new Map<string, number>()
  for (const node of data.nodes) {
    const parent = parentOf(node.id)
    // Without a parent a node is never reached by the walk from the trunk, so it needs no anchor.
    if (!parent) continue
    listUnder(children, parent, node)
    const curve = curves.get(parent)
    if (curve) nodeAnchors.set(node.id, curveAnchorParam(curve, [node.x, node.y]))
  }
  const leafAnchors = new Map<string, number>()
  for (const { leafKey, leafId, base, x, y } of data.leaves) {
    const curve = curves.get(leafId)
    if (curve) leafAnchors.set(leafKey, curveAnchorParam(curve, isPoint(base) ? base : [x, y]))
  }
  const wordAnchors = new Map<string, number>()
  const wordFloors = new Map<string, number>()
  for (const word of words) {
    const root = rootIdOfWord(word)
    // A given `u` takes precedence over measuring the word's place on the curve.
    const u = Number.isFinite(word.u) ? word.u! : null
    const curve = curves.get(root)
    if (curve) wordAnchors.set(rootWordKey(word), u ?? curveAnchorParam(curve, [word.x, word.y]))
    // The smallest `u` on the root wins: 0.7 and 0.3 give 0.3. A word without `u` counts as
    // halfway.
    if (Number.isFinite(word.b)) wordFloors.set(root, Math.min(wordFloors.get(root) ?? 1, u ?? 0.5))
  }
  const positions = openingPositions(data.nodes, words, parentOf, children, nodeAnchors)
  return { children, nodeAnchors, leafAnchors, wordAnchors, wordFloors, positions }
}

function openingPositions(
  nodes: readonly TreeNode[],
  words: readonly RootWord[],
  parentOf: ParentOf,
  children: GrowthPlan['children'],
  anchors: GrowthPlan['nodeAnchors'],
): Map<string, number> {
  const ofKind = (kind: string) => nodes.filter((node) => node.kind === kind)
  const branches = (kind: string) =>
    interleavedPositions(
      ofKind(kind),
      ({ id }) => id,
      ({ id }) => parentOf(id),
      ({ r0 }) => r0,
    )
  const laterals = ofKind('lateral-root')
  const order = rootOrder(nodes, children, anchors)
  const lateralPositions = interleavedPositions(
    laterals,
    ({ id }) => id,
    ({ id }) => rootSystemOf(id),
    ({ id }) => -(order.get(id) ?? 0),
  )
  const own = branchRootPositions(laterals, words, anchors)
  const least = new Map<string, number>()
  // The earliest position of any word-carrying root at or below this one, infinity if there is
  // none.
  const leastBelow = (id: string): number => {
    const known = least.get(id)
    if (known !== undefined) return known
    // Noted before going down, so that roots in a circle find a value here instead of recursing
    // forever.
    least.set(id, own.get(id) ?? Number.POSITIVE_INFINITY)
    const below = (children.get(id) ?? [])
      .filter(({ kind }) => kind === 'lateral-root')
      .map((child) => leastBelow(child.id))
    least.set(id, Math.min(least.get(id)!, ...below))
    return least.get(id)!
  }
  for (const { id } of laterals) {
    // A root with a position of its own keeps it. Others open no later than what hangs on them:
    // one at 0.6 that carries a branch at 0.25 moves to 0.25, or the branch would have nothing to
    // grow from.
    lateralPositions.set(id, own.get(id) ?? Math.min(lateralPositions.get(id)!, leastBelow(id)))
  }
  return new Map([...branches('secondary'), ...branches('twig'), ...lateralPositions])
}

/** Numbers every root system from its top downwards. */
function rootOrder(
  nodes: readonly TreeNode[],
  children: GrowthPlan['children'],
  anchors: GrowthPlan['nodeAnchors'],
): Map<string, number> {
  const parts = (id: string) => id.split(':').length
  const isTop = ({ id, kind }: TreeNode) =>
    (kind === 'root' && parts(id) <= 4) || (kind === 'lateral-root' && parts(id) === 5)
  const order = new Map<string, number>()
  for (const top of nodes.filter(isTop)) {
    // Numbers start again at 0 for each top. A root reached from two tops keeps the number from
    // the later one.
    let next = 0
    const seen = new Set<string>()
    const visit = (node: TreeNode) => {
      if (seen.has(node.id)) return
      seen.add(node.id)
      order.set(node.id, next++)
      // The filter makes a new array, so the sort below leaves the plan's lists of children in
      // their order.
      const below = (children.get(node.id) ?? []).filter(
        (child) => child.kind === 'lateral-root' || (child.kind === 'root' && !isTop(child)),
      )
      for (const child of below.sort((a, b) => byAnchor(anchors, a, b))) visit(child)
    }
    visit(top)
  }
  return order
}

/**
 * A node without an anchor sorts as if it sat at the start.
 */
const byAnchor = (anchors: GrowthPlan['nodeAnchors'], a: TreeNode, b: TreeNode) =>
  (anchors.get(a.id) ?? 0) - (anchors.get(b.id) ?? 0) || compareText(a.id, b.id)

/** The roots that carry words open by school stage, and within a stage spread over all root systems. */
function branchRootPositions(
  laterals: readonly TreeNode[],
  words: readonly RootWord[],
  anchors: GrowthPlan['nodeAnchors'],
): Map<string, number> {
  const stages = new Map<string, string>()
  // If the words on a root differ in stage, the last one decides.
  for (const word of words) if (Number.isFinite(word.b) && word.l) stages.set(rootIdOfWord(word), word.l)
  const stageRank = (id: string) => {
    const rank = STAGE_ORDER.indexOf(stages.get(id) ?? '')
    // A root with an unknown stage or none ranks behind all the listed ones.
    return rank < 0 ? STAGE_ORDER.length : rank
  }
  const roots = laterals.filter(({ id }) => BRANCH_ROOT_ID.test(id))
  const inOrder = [...groupBy(roots, ({ id }) => rootSystemOf(id))].flatMap(([system, members]) =>
    members
      .sort((a, b) => byAnchor(anchors, a, b))
      .map(({ id }, k) => ({ id, system, rank: stageRank(id), place: (k + 0.5) / members.length })),
  )
  // `place` is relative to the size of the system: two roots lie at 0.25 and 0.75, four at 0.125,
  // 0.375, 0.625 and 0.875. Sorting by it mixes small and large systems evenly.
  inOrder.sort(
    (a, b) => a.rank - b.rank || a.place - b.place || compareText(a.system, b.system) || compareText(a.id, b.id),
  )
  return new Map(inOrder.map(({ id }, k) => [id, (k + 0.5) / inOrder.length]))
}

/** How much of a segment shows by itself at growth `g`; nothing for kinds that always or never show. */
export function baseRevealOf({ id, kind }: TreeNode, g: number, { positions, wordFloors }: GrowthPlan): number {
  if (kind === 'petiole' || kind === 'rootlet') return 1
  const position = positions.get(id)
  // Main limbs and roots have no position either; the cut sets their share itself and doesn't ask
  // here.
  if (position === undefined) return 0
  if (kind === 'secondary') return revealAt(g ** SECONDARY_GROWTH_EXPONENT, position)
  if (kind === 'twig') return revealAt(g ** TWIG_GROWTH_EXPONENT, position)
  // Lateral roots start over nearly the whole range, from 0.06 for position 0 to 1 for position 1.
  const reveal = revealAt(g, position, 0.06, 0.94)
  if (reveal <= 0) return 0
  const floor = (wordFloors.get(id) ?? 0) * ANCHOR_REVEAL_FACTOR
  // Roots whose id ends in `:b` or `:r` and a number appear at full reveal as soon as they open;
  // others lengthen gradually, but at least far enough for their first word.
  return WHOLE_ROOT_ID.test(id) ? 1 : Math.min(1, Math.max(reveal, floor))
}
