// What can be touched on the stage, and where it lies on screen.
import { entryOf } from '#domain/lookup.ts'
import type { EnglishTreeCandy, RootWord, TreeLeaf, TreeNode } from '#service/api/englishTreeApi.ts'
import { leafCentre, leafHalfLength } from '../model/leaves.ts'
import { type ScreenPoint, type TreeViewport, type ViewSize, worldToScreen } from '../model/viewport.ts'
import { candyAnchor, candyColours, candyRatio, candySidePx, candyTitle, candyVisible } from '../paint/candies.ts'

export const ROOT_WORD_HIT_RADIUS = 18
const MOST_LEAF_BUTTONS = 40

export const isOnStage = ({ x, y }: ScreenPoint, { vw, vh }: ViewSize, margin: number): boolean =>
  x >= -margin && x <= vw + margin && y >= -margin && y <= vh + margin

export function rootWordAtPoint(
  words: readonly RootWord[] | undefined,
  point: ScreenPoint,
  vp: TreeViewport,
  size: ViewSize,
): RootWord | null {
  let found: RootWord | null = null
  let least = Number.POSITIVE_INFINITY
  for (const word of words ?? []) {
    const at = worldToScreen([word.x, word.y], vp, size)
    const square = (at.x - point.x) ** 2 + (at.y - point.y) ** 2
    if (square > ROOT_WORD_HIT_RADIUS ** 2 || square >= least) continue
    if (!word.w || !isOnStage(at, size, ROOT_WORD_HIT_RADIUS)) continue
    least = square
    found = word
  }
  return found
}

export interface LeafTarget extends ScreenPoint {
  leaf: TreeLeaf
  halfPx: number
}

/** The leaves that get a button: those with words first, and the nearest to the middle. */
export function leafTargets(leaves: readonly TreeLeaf[], vp: TreeViewport, size: ViewSize, lod: number): LeafTarget[] {
  const inView = leaves.flatMap((leaf, place) => {
    const isElement = leaf.kind === 'element'
    if (isElement && lod === 0) return []
    const half = leafHalfLength(leaf.kind, vp.scale)
    const { x, y } = worldToScreen(leafCentre(leaf, half), vp, size)
    if (!isOnStage({ x, y }, size, 20)) return []
    const square = (x - size.vw / 2) ** 2 + (y - size.vh / 2) ** 2
    return { leaf, x, y, halfPx: half * vp.scale, square, rank: Number(isElement), place }
  })
  const chosen = inView.sort((a, b) => a.rank - b.rank || a.square - b.square).slice(0, MOST_LEAF_BUTTONS)
  // In an order that a pan doesn't change, so that no button is moved in the document; word leaves lie on top.
  return chosen.sort((a, b) => b.rank - a.rank || a.place - b.place)
}

export interface CandySupply {
  candies: Readonly<Record<string, EnglishTreeCandy>>
  threshold: number
  /** When given, a twig without leaves bears no candy. */
  leafCounts?: Readonly<Record<string, number>> | null
}

const bears = ({ leafCounts }: CandySupply, twigId: string) => !leafCounts || (entryOf(leafCounts, twigId) ?? 0) > 0

export function countCandies(supply: CandySupply): { ripe: number; twigs: number } {
  const borne = (ids: string[]) => ids.filter((id) => bears(supply, id))
  return {
    ripe: borne(Object.keys(supply.candies)).filter((id) => supply.candies[id].mature === true).length,
    twigs: borne(Object.keys(supply.leafCounts ?? supply.candies)).length,
  }
}

export function candyTargets(
  nodes: readonly TreeNode[],
  supply: CandySupply,
  vp: TreeViewport,
  size: ViewSize,
  lod: number,
) {
  return nodes.flatMap((twig) => {
    const candy = twig.kind === 'twig' && entryOf(supply.candies, twig.id)
    if (!candy || !bears(supply, twig.id) || !candyVisible(lod, candy.mature)) return []
    const tip = candyAnchor(twig, vp, size)
    if (!isOnStage(tip, size, 40)) return []
    const { label, progress, mature } = candy
    const ratio = candyRatio(progress, supply.threshold)
    const diameter = candySidePx(ratio, mature)
    const reach = diameter / 2 + 4
    const leafCount = supply.leafCounts?.[twig.id] ?? candy.leafCount ?? 0
    return {
      twigId: twig.id,
      x: tip.x + tip.ux * reach,
      y: tip.y + tip.uy * reach,
      ratio,
      diameter,
      mature,
      ...candyColours(ratio, mature),
      title: candyTitle(label, leafCount, progress, supply.threshold, mature),
    }
  })
}

export type CandyTarget = ReturnType<typeof candyTargets>[number]
