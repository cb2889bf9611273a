import { clamp } from '#domain/numbers.ts'
import type { TreeLeaf } from '#service/api/englishTreeApi.ts'
import { TREE_KIND_COLOURS } from '../model/kinds.ts'
import { leafDirection, leafHalfLength, leafOrigin } from '../model/leaves.ts'
import { type Context, HIGHLIGHT_GOLD, type PassInputs, traceDisc } from './frame.ts'
import { type LeafPlacement, midribLevel, paintLeafVeins, traceLeafOutline } from './leafShape.ts'

const WORD_LEAF_STAGE_COLOURS = ['#d9d2bd', '#c9d9a8', '#a6c77c', '#79ad55', '#4b8b36']
const SENTENCE_LEAF_STAGE_COLOURS = ['#d7d0e6', '#c3b6dd', '#a495cc', '#8573b5', '#65539a']
const ELEMENT_COLOUR = '#7aa84f'
const TEMPLATE_COLOUR = '#b9c79c'
const WORD_DOT_COLOUR = '#4b6b34'
const MAX_WORD_DOTS = 21

/** How much a selected leaf's glow outgrows it, and its alpha. */
const LEAF_GLOW_PASSES = [
  [0.08, 0.21],
  [0.16, 0.116],
  [0.28, 0.05],
] as const

interface LeafInputs extends PassInputs {
  leaves: readonly TreeLeaf[]
  lod: number
  leafStages: Readonly<Record<string, number>>
  selectedLeaves?: ReadonlySet<string> | null
}

interface PlacedLeaf extends LeafPlacement {
  leaf: TreeLeaf
  halfPx: number
}

function placeLeaves({ leaves, wLeft, wRight, wBottom, wTop, scale }: LeafInputs): PlacedLeaf[] {
  const halves = { element: leafHalfLength('element', scale), other: leafHalfLength('word', scale) }
  const placed: PlacedLeaf[] = []
  for (const leaf of leaves) {
    const half = leaf.kind === 'element' ? halves.element : halves.other
    const [bx, by] = leafOrigin(leaf)
    const [ux, uy] = leafDirection(leaf)
    const tipX = bx + ux * 2 * half
    const tipY = by + uy * 2 * half
    if (Math.max(bx, tipX) + half < wLeft || Math.min(bx, tipX) - half > wRight) continue
    if (Math.max(by, tipY) + half < wBottom || Math.min(by, tipY) - half > wTop) continue
    placed.push({ leaf, half, bx, by, ux, uy, halfPx: half * scale })
  }
  return placed
}

function leafColour({ kind, leafKey, isTemplate }: TreeLeaf, leafStages: LeafInputs['leafStages']): string {
  if (kind === 'element') return isTemplate ? TEMPLATE_COLOUR : ELEMENT_COLOUR
  const colours = kind === 'sentence' ? SENTENCE_LEAF_STAGE_COLOURS : WORD_LEAF_STAGE_COLOURS
  return colours[clamp(Math.trunc(leafStages[leafKey] || 0), 0, 4)]
}

const isElement = ({ leaf }: PlacedLeaf) => leaf.kind === 'element'

export function paintLeaves(ctx: Context, inputs: LeafInputs): number {
  const { scale, lod, leafStages, selectedLeaves } = inputs
  const placed = placeLeaves(inputs)
  const selected = selectedLeaves?.size ? placed.filter(({ leaf }) => selectedLeaves.has(leaf.leafKey)) : []
  let shapes = placed.length
  if (lod >= 1) shapes += paintStalks(ctx, placed, scale)
  if (lod >= 2) shapes += paintLeafGlow(ctx, selected, scale)
  paintBlades(ctx, placed, leafStages, lod >= 1 ? clamp(1.1 * scale, 0.6, 1.4) / scale : 0)
  if (lod >= 1) shapes += paintSelectedOutlines(ctx, selected, scale)
  if (lod >= 2) shapes += paintMidribs(ctx, placed, scale)
  if (lod >= 3) shapes += paintVeins(ctx, placed, scale) + paintWordDots(ctx, placed, scale)
  return shapes
}

function outline(ctx: Context, { bx, by, ux, uy, half }: LeafPlacement): void {
  traceLeafOutline(ctx, bx, by, ux, uy, 2 * half, half)
}

function strokePath(ctx: Context, style: string, width: number, trace: () => number): number {
  ctx.beginPath()
  const count = trace()
  if (count === 0) return 0
  ctx.strokeStyle = style
  ctx.lineWidth = width
  ctx.stroke()
  return count
}

/** The stalks of element leaves, which have no segments of their own. */
function paintStalks(ctx: Context, placed: readonly PlacedLeaf[], scale: number): number {
  return strokePath(ctx, TREE_KIND_COLOURS.petiole, clamp(0.85 * scale, 0.6, 2.2) / scale, () => {
    let count = 0
    for (const { leaf, halfPx, bx, by, ux, uy } of placed) {
      if (leaf.kind !== 'element' || halfPx < 10 || !(leaf.stem! > 0)) continue
      ctx.moveTo(bx - ux * leaf.stem!, by - uy * leaf.stem!)
      ctx.lineTo(bx, by)
      count++
    }
    return count
  })
}

function paintLeafGlow(ctx: Context, selected: readonly PlacedLeaf[], scale: number): number {
  const glowing = selected.filter(({ halfPx }) => halfPx >= 7)
  if (glowing.length === 0) return 0
  ctx.fillStyle = HIGHLIGHT_GOLD
  for (const [growth, alpha] of LEAF_GLOW_PASSES) {
    ctx.beginPath()
    for (const { bx, by, ux, uy, half, halfPx } of glowing) {
      const grow = clamp(halfPx * growth, 0.8, 16) / scale
      traceLeafOutline(ctx, bx - ux * grow, by - uy * grow, ux, uy, 2 * (half + grow), half + grow)
    }
    ctx.globalAlpha = alpha
    ctx.fill()
  }
  ctx.globalAlpha = 1
  return glowing.length * LEAF_GLOW_PASSES.length
}

/** Every blade lies over those before it, so it is filled by itself, edge and all. */
function paintBlades(
  ctx: Context,
  placed: readonly PlacedLeaf[],
  leafStages: LeafInputs['leafStages'],
  edgeWidth: number,
): void {
  ctx.strokeStyle = 'rgba(74,106,45,0.55)'
  ctx.lineWidth = edgeWidth
  let colour = ''
  for (const blade of placed) {
    const own = leafColour(blade.leaf, leafStages)
    if (own !== colour) ctx.fillStyle = colour = own
    ctx.beginPath()
    outline(ctx, blade)
    ctx.fill()
    if (edgeWidth > 0 && isElement(blade)) ctx.stroke()
  }
}

function paintSelectedOutlines(ctx: Context, selected: readonly PlacedLeaf[], scale: number): number {
  const width = clamp(scale, 0.8, 1.6) / scale
  let count = 0
  for (const [large, style] of [
    [true, 'rgba(214,152,34,0.46)'],
    [false, 'rgba(214,152,34,0.18)'],
  ] as const) {
    count += strokePath(ctx, style, width, () => {
      const alike = selected.filter(({ halfPx }) => halfPx >= 7 === large)
      for (const blade of alike) outline(ctx, blade)
      return alike.length
    })
  }
  return count
}

function paintMidribs(ctx: Context, placed: readonly PlacedLeaf[], scale: number): number {
  const ribbed = placed.filter(({ halfPx }) => midribLevel(halfPx) > 0)
  const ribs = (blades: readonly PlacedLeaf[], from: number, to: number) => () => {
    for (const { bx, by, ux, uy, half } of blades) {
      ctx.moveTo(bx + ux * 2 * half * from, by + uy * 2 * half * from)
      ctx.lineTo(bx + ux * 2 * half * to, by + uy * 2 * half * to)
    }
    return blades.length
  }
  const others = ribbed.filter((blade) => !isElement(blade))
  return (
    strokePath(ctx, 'rgba(60,80,40,0.5)', clamp(1.4 * scale, 0.8, 2.2) / scale, ribs(others, 0.1, 0.88)) +
    strokePath(ctx, 'rgba(60,80,40,0.42)', clamp(scale, 0.6, 1.3) / scale, ribs(ribbed.filter(isElement), 0.12, 0.86))
  )
}

function paintVeins(ctx: Context, placed: readonly PlacedLeaf[], scale: number): number {
  const veins = (blades: readonly PlacedLeaf[]) => () =>
    blades.reduce((count, blade) => count + paintLeafVeins(ctx, blade, scale), 0)
  const others = placed.filter((blade) => !isElement(blade))
  const elements = placed.filter((blade) => isElement(blade) && midribLevel(blade.halfPx) > 0)
  return (
    strokePath(ctx, 'rgba(60,80,40,0.34)', clamp(1.1 * scale, 0.6, 1.6) / scale, veins(others)) +
    strokePath(ctx, 'rgba(60,80,40,0.30)', clamp(0.9 * scale, 0.6, 1.1) / scale, veins(elements))
  )
}

/** A ring of dots on a word leaf, one for each of its words. */
function paintWordDots(ctx: Context, placed: readonly PlacedLeaf[], scale: number): number {
  const radius = clamp((scale / 0.4) * 2.4, 1.6, 3.2)
  let count = 0
  ctx.beginPath()
  for (const { leaf, bx, by, ux, uy, half } of placed) {
    if (leaf.kind !== 'word') continue
    const dots = Math.min(MAX_WORD_DOTS, leaf.words?.length ?? 0)
    for (let k = 0; k < dots; k++) {
      const turn = (2 * Math.PI * k) / dots
      const along = half + Math.cos(turn) * 0.5 * half
      const across = Math.sin(turn) * 0.26 * half
      traceDisc(ctx, bx + ux * along - uy * across, by + uy * along + ux * across, radius)
    }
    count += dots
  }
  ctx.fillStyle = WORD_DOT_COLOUR
  ctx.fill()
  return count
}
