import { entryOf } from '#domain/lookup.ts'
import type { TreeNode, TreeSceneData } from '#service/api/englishTreeApi.ts'
import { visibleNodes } from '../model/grid.ts'
import { ROOT_SEGMENT_ID } from '../model/kinds.ts'
import { remember } from '../model/remember.ts'
import { type Rect, rectsOverlap, segmentLength, segmentPointAt, segmentTangentAt } from '../model/segments.ts'
import { worldToScreen, worldWindow } from '../model/viewport.ts'
import { type Context, inWindow, type ViewInputs } from './frame.ts'
import { foldAngle, isCjkChar, labelFont, textMeasure, VERTICAL_FROM_DEG } from './labelText.ts'

type KindTable<Value> = Readonly<Partial<Record<string, Value>>>

export const TREE_LABEL_FONT_PX: KindTable<number> = { trunk: 17, root: 16, primary: 15, secondary: 13, twig: 12 }
/** The least level of detail at which a kind is named. */
export const TREE_LABEL_MIN_LOD: KindTable<number> = { trunk: 0, root: 0, primary: 0, secondary: 1, twig: 2 }
const LABEL_RANK: KindTable<number> = { trunk: 0, root: 1, primary: 1, secondary: 2, twig: 3 }
const LABEL_INK_COLOURS: KindTable<string> = {
  trunk: '#3f2f1c',
  root: '#3f2f1c',
  primary: '#4a3822',
  secondary: '#5c472c',
  twig: '#6b5435',
}
const OTHER_INK = '#5c472c'
const BUD_INK = '#9a8a6c'

interface Candidate {
  n: TreeNode
  rank: number
  /** Length of the segment on screen. */
  segPx: number
  sx: number
  sy: number
  halfW: number
  halfH: number
  font: string
  px: number
  text: string
  /** Thickness of the plate. */
  plate: number
  vertical: boolean
  chars: string[]
  /** Direction of the stacked characters on screen. */
  ux: number
  uy: number
  /** Turn of a text in one piece, and half the length of its plate. */
  rot: number
  lenHalf: number
}

type LabelView = Omit<ViewInputs, 'dpr'> & { lod: number }

interface Surroundings {
  /** Gets the place of every name drawn. */
  taken?: Rect[]
  /** Places of the leaves' names, which are written over the canvas. */
  leafNames?: readonly Rect[]
}

/** Where a branch may have its name when its own place is covered. */
const OTHER_PLACES = [0.4, 0.6, 0.3, 0.7, 0.2, 0.8]
/** The main roots crowd below the trunk and part further down. */
const OTHER_ROOT_PLACES = Array.from({ length: 17 }, (_, step) => 1 - step / 20)

/** Main roots are named at staggered depths, so that neighbours don't collide. */
export function rootLabelPositions(nodes: readonly TreeNode[]): Map<string, number> {
  const roots = nodes
    .filter(({ kind, label, id }) => kind === 'root' && label && !ROOT_SEGMENT_ID.test(id))
    .sort((a, b) => a.angle - b.angle)
  if (roots.length === 1) return new Map([[roots[0].id, 0.5]])
  return new Map(
    roots.map(({ id }, place) => {
      const [low, high] = place % 2 === 0 ? [0.62, 0.66] : [0.42, 0.5]
      const ofParity = Math.ceil((roots.length - (place % 2)) / 2)
      return [id, low + ((high - low) * Math.floor(place / 2)) / Math.max(1, ofParity - 1)]
    }),
  )
}

function candidateFor(ctx: Context, n: TreeNode, t: number, view: LabelView): Candidate | null {
  const px = entryOf(TREE_LABEL_FONT_PX, n.kind) ?? 0
  const text = n.label?.trim()
  if (!text || px === 0 || view.lod < (entryOf(TREE_LABEL_MIN_LOD, n.kind) ?? Number.POSITIVE_INFINITY)) return null
  const [x, y] = segmentPointAt(n, t)
  if (!inWindow(worldWindow(view, view), x, y)) return null
  const screen = worldToScreen([x, y], view, view)
  const [tx, ty] = segmentTangentAt(n, t)
  const deg = foldAngle((Math.atan2(-ty, tx) * 180) / Math.PI)
  const rot = (deg * Math.PI) / 180
  const chars = [...text]
  const vertical = Math.abs(deg) >= VERTICAL_FROM_DEG && chars.every(isCjkChar)
  const font = labelFont(600, px)
  const plate = px + 6
  const ux = Math.cos(rot)
  const uy = Math.sin(rot)
  const lenHalf = vertical ? ((chars.length - 1) * (px + 1)) / 2 : textMeasure(ctx, 600, px)(text) / 2 + 6
  const segPx = segmentLength(n) * view.scale
  // A name longer than its branch would hide it.
  if (2 * lenHalf > segPx) return null
  return {
    n,
    px,
    text,
    font,
    plate,
    vertical,
    chars,
    ux,
    uy,
    rot,
    lenHalf,
    segPx,
    rank: LABEL_RANK[n.kind] ?? 3,
    sx: screen.x,
    sy: screen.y,
    halfW: Math.abs(ux) * lenHalf + (vertical ? plate / 2 : (Math.abs(uy) * plate) / 2),
    halfH: Math.abs(uy) * lenHalf + (vertical ? (px + 1) / 2 : (Math.abs(ux) * plate) / 2),
  }
}

const boxOf = ({ sx, sy, halfW, halfH }: Candidate): Rect => [sx - halfW, sy - halfH, 2 * halfW, 2 * halfH]

/** The branch with its name where nothing covers it. */
function clearOf(ctx: Context, first: Candidate, view: LabelView, covering: readonly Rect[] = []): Candidate | null {
  const isClear = (candidate: Candidate) => !covering.some((other) => rectsOverlap(other, boxOf(candidate)))
  if (isClear(first)) return first
  for (const t of first.n.kind === 'root' ? OTHER_ROOT_PLACES : OTHER_PLACES) {
    const candidate = candidateFor(ctx, first.n, t, view)
    if (candidate && isClear(candidate)) return candidate
  }
  return null
}

const rootPositions = new WeakMap<readonly TreeNode[], Map<string, number>>()

/** Names trunk, roots and branches over the painted tree; a name that would cover another is left out. */
export function paintBranchLabels(
  ctx: Context,
  data: TreeSceneData,
  cx: number,
  cy: number,
  scale: number,
  vw: number,
  vh: number,
  dpr: number,
  lod: number,
  cell?: number | null,
  selectedId?: string | null,
  { taken: placed = [], leafNames }: Surroundings = {},
): number {
  const view = { data, cx, cy, scale, vw, vh, lod }
  ctx.setTransform(dpr, 0, 0, dpr, 0, 0)
  const positions = remember(rootPositions, data.nodes, () => rootLabelPositions(data.nodes))
  const candidates = visibleNodes(data, worldWindow(view, view), cell)
    .flatMap((node) => {
      const first = candidateFor(ctx, node, positions.get(node.id) ?? 0.5, view)
      return (first && clearOf(ctx, first, view, leafNames)) ?? []
    })
    .sort((a, b) => a.rank - b.rank || b.segPx - a.segPx)
  const before = placed.length
  ctx.textAlign = 'center'
  ctx.textBaseline = 'middle'
  for (const first of candidates) {
    // Without its name a root tells nothing.
    const candidate = first.n.kind === 'root' ? clearOf(ctx, first, view, placed) : first
    if (!candidate) continue
    const [left, top, width, height] = boxOf(candidate)
    if (left > vw || left < -width || top > vh || top < -height) continue
    if (placed.some((other) => rectsOverlap(other, [left, top, width, height]))) continue
    placed.push([left - 3, top - 3, width + 6, height + 6])
    drawLabel(ctx, candidate, candidate.n.id === selectedId)
  }
  return placed.length - before
}

function drawLabel(ctx: Context, label: Candidate, selected: boolean): void {
  const { n, sx, sy, font, px, plate, text, chars, ux, uy } = label
  const paper = selected
    ? 'rgba(255,246,214,0.97)'
    : n.kind === 'root'
      ? 'rgba(240,232,214,0.96)'
      : 'rgba(251,249,244,0.92)'
  const ink = n.bud ? BUD_INK : (entryOf(LABEL_INK_COLOURS, n.kind) ?? OTHER_INK)
  const drawPlate = (x: number, y: number, width: number, height: number, radius: number) => {
    ctx.beginPath()
    ctx.roundRect(x - width / 2, y - height / 2, width, height, radius)
    ctx.fillStyle = paper
    ctx.fill()
    if (!selected) return
    ctx.beginPath()
    ctx.roundRect(x - width / 2 + 0.5, y - height / 2 + 0.5, width - 1, height - 1, radius)
    ctx.strokeStyle = '#a2543f'
    ctx.lineWidth = 1
    ctx.stroke()
  }
  ctx.font = font
  if (!label.vertical) {
    ctx.save()
    ctx.translate(sx, sy)
    ctx.rotate(label.rot)
    drawPlate(0, 0, 2 * label.lenHalf, plate, 5)
    ctx.fillStyle = ink
    ctx.fillText(text, 0, 0.5)
    ctx.restore()
    return
  }
  const step = (px + 1) * (uy < 0 ? -1 : 1)
  chars.forEach((char, k) => {
    const along = (k - (chars.length - 1) / 2) * step
    const x = sx + ux * along
    const y = sy + uy * along
    drawPlate(x, y, plate, px + 1, 0)
    ctx.fillStyle = ink
    ctx.fillText(char, x, y + 0.5)
  })
}
