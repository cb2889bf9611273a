import { groupBy } from '#domain/lists.ts'
import { entryOf } from '#domain/lookup.ts'
import type { TreeNode } from '#service/api/englishTreeApi.ts'
import { visibleNodes } from '../model/grid.ts'
import { FAR_KINDS, OTHER_KIND_COLOUR, ROOT_KINDS, TREE_KIND_COLOURS } from '../model/kinds.ts'
import { remember } from '../model/remember.ts'
import { usableScale, worldWindow } from '../model/viewport.ts'
import { paintBuds, paintKnots } from './buds.ts'
import { type Context, traceSegment, type ViewInputs } from './frame.ts'
import { paintFruits } from './fruits.ts'
import { paintGround } from './ground.ts'
import { paintLeaves } from './leaves.ts'
import { paintRootCollar } from './rootCollar.ts'
import { paintRoots } from './roots.ts'
import { paintRootWordDots } from './rootWordDots.ts'
import { paintSelectionGlow } from './selectionGlow.ts'
import { segmentStrokePx } from './strokes.ts'
import { paintSuns } from './suns.ts'
import { fillTaperedSegment } from './taperedSegment.ts'

const PAPER = '#fbf9f4'

export interface TreeInputs extends ViewInputs {
  /** Level of detail, 0 to 3. */
  lod: number
  leafStages: Readonly<Record<string, number>>
  activeSunId?: string | null
  selectedIds?: ReadonlySet<string> | null
  selectedLeaves?: ReadonlySet<string> | null
  highlightWords?: ReadonlySet<string> | null
  imageryWords?: ReadonlySet<string> | null
  fruits?: Readonly<Record<string, string>> | null
}

const idsInView = new WeakMap<readonly TreeNode[], Set<string>>()

/** Draws one frame of the tree, without its labels, and answers the number of shapes in it. */
export function paintTreeBranches(ctx: Context, inputs: TreeInputs): number {
  const { data, cx, cy, vw, vh, dpr, lod, cell, selectedIds } = inputs
  const scale = usableScale(inputs.scale)
  const window = worldWindow({ cx, cy, scale }, { vw, vh })
  ctx.setTransform(dpr, 0, 0, dpr, 0, 0)
  ctx.clearRect(0, 0, vw, vh)
  ctx.fillStyle = PAPER
  ctx.fillRect(0, 0, vw, vh)
  ctx.setTransform(dpr * scale, 0, 0, -dpr * scale, dpr * (vw / 2 - cx * scale), dpr * (vh / 2 + cy * scale))
  ctx.lineCap = 'round'
  ctx.lineJoin = 'round'

  const visible = visibleNodes(data, window, cell)
  const crown = visible.filter(({ kind }) => !ROOT_KINDS.has(kind) && (lod >= 1 || FAR_KINDS.has(kind)))
  const selected = selectedIds?.size ? crown.filter(({ id }) => selectedIds.has(id)) : []
  const pass = { ...inputs, ...data, ...window, scale }
  let shapes = selected.length > 0 ? paintSelectionGlow(ctx, selected, scale, lod) : 0
  paintBranches(ctx, crown, scale)
  let trunkTipPx = 0
  ctx.fillStyle = TREE_KIND_COLOURS.trunk
  for (const trunk of crown.filter(({ kind }) => kind === 'trunk')) trunkTipPx = fillTaperedSegment(ctx, trunk, scale)
  shapes += crown.length
  shapes += paintBuds(ctx, crown, scale, trunkTipPx)
  if (lod >= 1) shapes += paintKnots(ctx, crown, scale)
  shapes += paintSuns(ctx, pass)
  shapes += paintLeaves(ctx, pass)
  shapes += paintFruits(ctx, pass)
  shapes += paintGround(ctx, pass)
  shapes += paintRoots(ctx, { ...pass, ids: remember(idsInView, visible, () => new Set(visible.map(({ id }) => id))) })
  shapes += paintRootCollar(ctx, visible, scale)
  shapes += paintRootWordDots(ctx, {
    ...pass,
    words: data.rootWords,
    highlight: inputs.highlightWords,
    imagery: inputs.imageryWords,
  })
  return shapes
}

/** Branches of one kind and width are one path; thin ones first, so that they spring from under thick ones and the trunk. */
function paintBranches(ctx: Context, crown: readonly TreeNode[], scale: number): void {
  const strokes = crown
    .filter(({ kind }) => kind !== 'trunk')
    .map((node) => ({ node, kind: node.kind, width: segmentStrokePx(node, scale) }))
  const groups = [...groupBy(strokes, ({ kind, width }) => `${kind}|${width}`).values()]
  for (const alike of groups.sort(([a], [b]) => a!.width - b!.width)) {
    const { kind, width } = alike[0]
    ctx.beginPath()
    for (const { node } of alike) traceSegment(ctx, node)
    ctx.strokeStyle = entryOf(TREE_KIND_COLOURS, kind) ?? OTHER_KIND_COLOUR
    ctx.lineWidth = width / scale
    ctx.stroke()
  }
}
