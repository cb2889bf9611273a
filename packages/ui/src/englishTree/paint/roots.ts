import { groupBy } from '#domain/lists.ts'
import type { TreeNode } from '#service/api/englishTreeApi.ts'
import { isPoint, segmentEnd } from '../model/curve.ts'
import { ROOT_KINDS, THICK_ROOT_KINDS, TREE_KIND_COLOURS } from '../model/kinds.ts'
import { remember } from '../model/remember.ts'
import { boundsOf } from '../model/transform.ts'
import type { WorldWindow } from '../model/viewport.ts'
import { BODY_GLOW_PASSES, type Context, HIGHLIGHT_GOLD, type PassInputs, traceSegment } from './frame.ts'
import { grassBandHeight } from './ground.ts'
import { rootStrokePx } from './strokes.ts'
import { fillTaperedSegment } from './taperedSegment.ts'

/** Roots fade with depth: down to this height, this alpha. */
const ROOT_DEPTH_ALPHA = [
  [-260, 0.92],
  [-820, 0.76],
  [-1900, 0.58],
] as const

export const rootAlphaAt = (y: number): number => ROOT_DEPTH_ALPHA.find(([depth]) => depth <= y)?.[1] ?? 0.58

interface Ends {
  /** 1 where another root goes on, else the loose end pinches to a point. */
  tipFactor: number
  /** Nothing leads into the root. */
  roundHead: boolean
  /** Radius of the main root that continues this one: a root cut by the growth is thicker there, and would look sawn off. */
  next?: number
}

const endsOfScene = new WeakMap<readonly TreeNode[], Map<TreeNode, Ends>>()

function findEnds(nodes: readonly TreeNode[]): Map<TreeNode, Ends> {
  const startOf = ({ x, y }: TreeNode) => [x, y]
  // Numbers, not texts: while a branch is dragged this runs in every frame.
  const ROW = 32_768
  const spotOf = (point: number[]) => Math.round(point[0]) + ROW * Math.round(point[1])
  const around = [-ROW, 0, ROW].flatMap((row) => [row - 1, row, row + 1])
  const spots = (pointOf: (node: TreeNode) => number[]) =>
    new Set(nodes.filter(({ id }) => id).map((node) => spotOf(pointOf(node))))
  const starts = spots(startOf)
  const ends = spots(segmentEnd)
  const near = (point: number[], places: Set<number>) => {
    const spot = spotOf(point)
    return around.some((step) => places.has(spot + step))
  }
  const mains = nodes.filter(({ kind }) => kind === 'root')
  const nextOf = (node: TreeNode) => {
    const [x, y] = segmentEnd(node)
    return mains.find((other) => other !== node && Math.hypot(other.x - x, other.y - y) < 1)?.r0
  }
  return new Map(
    nodes.map((node) => [
      node,
      {
        tipFactor: near(segmentEnd(node), starts) ? 1 : 0.12,
        roundHead: !near(startOf(node), ends),
        next: node.kind === 'root' ? nextOf(node) : undefined,
      },
    ]),
  )
}

function segmentInClip(node: TreeNode, { wLeft, wRight, wBottom, wTop }: WorldWindow, margin: number): boolean {
  const [left, bottom, right, top] = (
    node.box?.length >= 4
      ? node.box
      : boundsOf([[node.x, node.y], segmentEnd(node), ...(node.ctrl ?? []).filter(isPoint)])
  ) as [number, number, number, number]
  return left <= wRight + margin && right >= wLeft - margin && bottom <= wTop + margin && top >= wBottom - margin
}

interface RootInputs extends PassInputs {
  nodes: readonly TreeNode[]
  /** Of what is in view. */
  ids: ReadonlySet<string>
  selectedIds?: ReadonlySet<string> | null
}

/** Draws the roots below the grass band. */
export function paintRoots(ctx: Context, { nodes, ids, selectedIds, scale, ...window }: RootInputs): number {
  const clip = { ...window, wTop: Math.min(-grassBandHeight(scale), window.wTop) }
  const width = clip.wRight - clip.wLeft
  if (!(width > 0) || clip.wTop <= clip.wBottom) return 0
  const inView = (node: TreeNode) => ids.has(node.id) && segmentInClip(node, clip, 16 / scale)
  const roots = nodes.filter((node) => ROOT_KINDS.has(node.kind) && inView(node))
  if (roots.length === 0) return 0
  const thick = roots.filter(({ kind }) => THICK_ROOT_KINDS.has(kind))
  const thin = roots.filter(({ kind }) => !THICK_ROOT_KINDS.has(kind))
  const ends = remember(endsOfScene, nodes, () => findEnds(nodes))
  const fill = (node: TreeNode, factor: number) => {
    const { tipFactor, roundHead, next } = ends.get(node)!
    const px = (radius: number) => rootStrokePx(radius, scale)
    const pinch = next ? Math.min(1, px(next) / px(node.r1 || 0.62 * node.r0)) : tipFactor
    fillTaperedSegment(ctx, node, scale, factor, rootStrokePx, pinch, roundHead, roundHead ? 0 : 0.55)
  }

  ctx.save()
  ctx.beginPath()
  ctx.rect(clip.wLeft, clip.wBottom, width, clip.wTop - clip.wBottom)
  ctx.clip()
  if (selectedIds?.size) {
    const selected = thick.filter(({ id }) => selectedIds.has(id))
    ctx.fillStyle = HIGHLIGHT_GOLD
    for (const [factor, alpha] of BODY_GLOW_PASSES) {
      ctx.globalAlpha = alpha
      for (const node of selected) fill(node, factor)
    }
  }
  for (const node of thick) {
    ctx.globalAlpha = rootAlphaAt(node.y)
    ctx.fillStyle = TREE_KIND_COLOURS[node.kind]!
    fill(node, 1)
  }
  ctx.strokeStyle = TREE_KIND_COLOURS.rootlet
  const strokes = thin.map((node) => ({ node, width: rootStrokePx(node.r0, scale), alpha: rootAlphaAt(node.y) }))
  for (const alike of groupBy(strokes, ({ width, alpha }) => 100 * width + alpha).values()) {
    const { width, alpha } = alike[0]
    ctx.beginPath()
    for (const { node } of alike) traceSegment(ctx, node)
    ctx.globalAlpha = alpha
    ctx.lineWidth = width / scale
    ctx.stroke()
  }
  ctx.globalAlpha = 1
  ctx.restore()
  return roots.length
}
