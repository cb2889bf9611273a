// Finds the moving parts in a designer's drawing.
import type { PetPartName } from '../data/partOrders.ts'
import { type Point, RIG_PART_NAME_SET } from '../rig/parts.ts'
import { shapeNumbers } from './anchors.ts'
import { inheritedAttrs, parseSvgTree, type SvgNode } from './svgTree.ts'
import { validatePetSvg } from './validatePetSvg.ts'
import { ANCHOR_PREFIX, RIG_PART_PREFIX, RIG_PIVOT_PREFIX } from './vocabulary.ts'

export const RIG_ROOT_PIVOT_ID = `${RIG_PIVOT_PREFIX}root`
export const RIG_VIEWBOX = '0 0 120 120'
export const RIG_CACHE_LIMIT = 64

export interface RigNode {
  part: PetPartName
  /** the point about which it turns */
  pivot?: Point
  content: SvgNode[]
  /** parts that move with this one */
  children?: RigNode[]
}

export interface ParsedRig {
  /** in painting order */
  nodes: RigNode[]
  /** every part once, parents first */
  parts: PetPartName[]
  rootPivot?: Point
  defsNodes: SvgNode[]
  /** what the svg element hands down to the whole drawing */
  inherited: Record<string, string>
}

export const normalizeViewBox = (text: string | undefined) => (text ?? '').replace(/[\s,]+/g, ' ').trim()

export function rigPartOfId(id: string | undefined) {
  const name = id?.startsWith(RIG_PART_PREFIX) ? id.slice(RIG_PART_PREFIX.length) : ''
  return RIG_PART_NAME_SET.has(name) ? (name as PetPartName) : null
}

/** Anchors and pivots, which are never drawn. */
export const isRigMarker = (node: SvgNode) =>
  node.kind === 'element' && [ANCHOR_PREFIX, RIG_PIVOT_PREFIX].some((prefix) => node.attrs.id?.startsWith(prefix))

export function attrsWithoutId(node: SvgNode) {
  const { id: _, ...others }: Record<string, string> = node.kind === 'text' ? {} : node.attrs
  return others
}

/** The point that a shape marks: the centre of a circle, ellipse or rect, the start of a line. */
export function shapeAnchorPoint(node: SvgNode): Point | undefined {
  if (node.kind === 'text') return undefined
  if (node.tag === 'circle' || node.tag === 'ellipse') {
    const oval = shapeNumbers(node, 'cx', 'cy')
    return oval && [oval.cx, oval.cy]
  }
  if (node.tag === 'line') {
    const line = shapeNumbers(node, 'x1', 'y1')
    return line && [line.x1, line.y1]
  }
  const rect = node.tag === 'rect' ? shapeNumbers(node, 'x', 'y', 'width', 'height') : undefined
  return rect && [rect.x + rect.width / 2, rect.y + rect.height / 2]
}

/** The marked points of all parts, wherever in the drawing they stand. */
export function collectRigPivots(nodes: readonly SvgNode[], pivots: Map<string, Point>) {
  for (const node of nodes) {
    if (node.kind === 'text') continue
    const { id = '' } = node.attrs
    const point = id.startsWith(RIG_PIVOT_PREFIX) ? shapeAnchorPoint(node) : undefined
    if (point) pivots.set(id.slice(RIG_PIVOT_PREFIX.length), point)
    collectRigPivots(node.kids, pivots)
  }
}

/**
 * The parts among sibling nodes, the drawing that belongs to none of them, and how many parts were declared. At the top
 * level that drawing becomes body parts, each at its place in the painting order.
 */
export function collectRigParts(
  nodes: readonly SvgNode[],
  pivots: ReadonlyMap<string, Point>,
  defs: SvgNode[],
  isTop: boolean,
) {
  const parts: RigNode[] = []
  let loose: SvgNode[] = []
  let declared = 0
  const flush = () => {
    if (loose.length > 0) parts.push({ part: 'body', content: loose })
    loose = []
  }
  for (const node of nodes) {
    if (isRigMarker(node)) continue
    const part = node.kind === 'element' ? rigPartOfId(node.attrs.id) : null
    if (node.kind === 'element' && node.tag === 'defs') {
      for (const kid of node.kids) defs.push(kid)
    } else if (node.kind === 'text' || !part) loose.push(node)
    else {
      if (isTop) flush()
      declared += 1
      const pivot = pivots.get(part)
      const inner = node.tag === 'g' ? collectRigParts(node.kids, pivots, defs, false) : null
      parts.push({
        part,
        ...(pivot && { pivot }),
        content: [{ ...node, attrs: attrsWithoutId(node), kids: inner ? inner.direct : node.kids }],
        ...(inner && inner.parts.length > 0 && { children: inner.parts }),
      })
    }
  }
  if (isTop) flush()
  return { parts, direct: loose, declared }
}

/** A checked source's svg element, with whatever stands behind it. */
function readDrawing(source: unknown) {
  const checked = typeof source === 'string' ? validatePetSvg(source) : null
  const top = checked?.ok ? parseSvgTree(checked.svg) : []
  const first = top.findIndex(({ kind }) => kind === 'element')
  const svg = top[first]
  return svg?.kind === 'element' && svg.tag === 'svg' ? { svg, behind: top.slice(first + 1) } : null
}

/** The normalised viewBox of a source's svg element; null when the source is none that could be drawn. */
export const svgViewBox = (source: unknown) => normalizeViewBox(readDrawing(source)?.svg.attrs.viewBox) || null

interface PartTree {
  part: PetPartName
  children?: readonly PartTree[]
}

/** The names of all parts, each followed by those that move with it. */
export const flattenRigParts = (nodes: readonly PartTree[]): PetPartName[] =>
  nodes.flatMap(({ part, children }) => [part, ...flattenRigParts(children ?? [])])

function buildRig(source: string): ParsedRig | null {
  const drawing = readDrawing(source)
  if (!drawing || normalizeViewBox(drawing.svg.attrs.viewBox) !== RIG_VIEWBOX) return null
  const pivots = new Map<string, Point>()
  collectRigPivots(drawing.svg.kids, pivots)
  const defsNodes: SvgNode[] = []
  const { parts, declared } = collectRigParts([...drawing.svg.kids, ...drawing.behind], pivots, defsNodes, true)
  if (declared === 0) return null
  const rootPivot = pivots.get('root')
  return {
    nodes: parts,
    parts: [...new Set(flattenRigParts(parts))],
    ...(rootPivot && { rootPivot }),
    defsNodes,
    inherited: inheritedAttrs(drawing.svg),
  }
}

const cache = new Map<string, ParsedRig | null>()

/** A designer's drawing as moving parts; null when it declares none, and then it is shown as a still picture. */
export function parseRigSvg(source: unknown): ParsedRig | null {
  if (typeof source !== 'string' || !source.trim()) return null
  const known = cache.get(source)
  if (known !== undefined) return known
  const rig = buildRig(source)
  if (cache.size >= RIG_CACHE_LIMIT) cache.delete(cache.keys().next().value!)
  cache.set(source, rig)
  return rig
}

export const hasRig = (source: unknown) => parseRigSvg(source) !== null
