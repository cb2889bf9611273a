// A pet drawn as a tree of parts, each about its own pivot.
import type { CSSProperties, ReactNode } from 'react'
import type { PetPartName } from '../data/partOrders.ts'
import { hasClosedEyes } from '../paint/eyes.ts'
import { type PainterSvgNode, painterNodeToElement, parsePainterSvg } from '../paint/painterSvg.ts'
import { isNeckwearNode } from '../paint/wearing.ts'
import type { PetPaintRequest } from '../species/xuezi.ts'
import { type WornGear, wearOnDrawing } from '../svg/designerPet.ts'
import type { ParsedRig, RigNode } from '../svg/rigSvg.ts'
import { svgNodeToElement, svgProps, svgTreeToElements } from '../svg/svgTree.ts'
import { WithinPicture } from '../svg/WithinPicture.tsx'
import type { BuiltinPetRig, BuiltinRigNode } from './builtinRigs.ts'
import { type Point, RIG_DEFAULT_ROOT_PIVOT, RIG_ROOT_CLASS, RIG_UNROOTED_PARTS } from './parts.ts'

interface FigurePart {
  part: PetPartName
  pivot?: Point
  drawing: readonly ReactNode[]
  children?: readonly FigurePart[]
  /** groups around the drawing and the children, outermost first */
  frames?: readonly Record<string, string>[]
  /** moves with its parent only */
  isStill?: boolean
  /** an arm that is held up: it waves outwards and back */
  isRaised?: boolean
}

export interface Figure {
  defs: readonly ReactNode[]
  parts: readonly FigurePart[]
  rootPivot?: Point
  /** drawn by designers, who may draw anything */
  isForeign?: boolean
}

/** The parts from the top of the figure down to one of them. */
function pathTo(wanted: PetPartName, parts: readonly FigurePart[]): readonly FigurePart[] {
  for (const part of parts) {
    if (part.part === wanted) return [part]
    const below = pathTo(wanted, part.children ?? [])
    if (below.length > 0) return [part, ...below]
  }
  return []
}

/**
 * Lets a part move as if it were the child of another one, and keeps its place in the painting order: ears lie behind
 * the head that carries them.
 */
const ridingOn = (carrier: PetPartName, parts: readonly FigurePart[], rider: FigurePart) =>
  pathTo(carrier, parts).reduceRight<FigurePart>(
    (child, { part, pivot }) => ({ part, pivot, drawing: [], children: [child] }),
    rider,
  )

/** Of a path; what a painter mirrors to the right side has none of its own. */
const isLeft = ({ attrs }: PainterSvgNode) => Number.parseFloat(attrs.d?.slice(1) ?? '') < 60

const ON_HEAD: readonly PetPartName[] = ['earL', 'earR', 'hair', 'muzzle']

export function builtinFigure(
  { nodes, rootPivot, raisedArm, build }: BuiltinPetRig,
  request: PetPaintRequest,
  pieces: readonly ReactNode[],
): Figure {
  const painted = build(request)
  const elements = (drawn: readonly PainterSvgNode[], key: string) =>
    drawn.map((node, i) => painterNodeToElement(node, `${key}.${i}`, pieces))
  const partOf = ({ part, pivot, children }: BuiltinRigNode): FigurePart => ({
    part,
    pivot,
    drawing: elements(parsePainterSvg(painted.parts[part] ?? ''), part),
    children: children?.map(partOf),
    isRaised: part === raisedArm,
    isStill: part === 'eyes' && hasClosedEyes(request.mood ?? 'calm'),
  })
  const parts = nodes.map(partOf)
  const orderOf = (name: PetPartName) => parts.findIndex(({ part }) => part === name)
  const hasHead = orderOf('head') >= 0
  /** Two halves of a part that lies on two others. */
  const split = (
    rider: FigurePart,
    isFirst: (node: PainterSvgNode) => boolean,
    first: PetPartName,
    second: PetPartName,
  ) => {
    const drawn = parsePainterSvg(painted.parts[rider.part] ?? '')
    const half = (name: string, isWanted: (node: PainterSvgNode) => boolean) => ({
      ...rider,
      drawing: elements(drawn.filter(isWanted), name),
    })
    return [
      ridingOn(first, parts, half('first', isFirst)),
      ridingOn(
        second,
        parts,
        half('second', (node) => !isFirst(node)),
      ),
    ]
  }
  const placed = parts.flatMap((part, i) => {
    if (part.part === 'outfit') return ridingOn('body', parts, part)
    if (part.part === 'claw' && i > orderOf('footR')) return split(part, isLeft, 'footL', 'footR')
    if (!hasHead) return part
    if (part.part === 'acc') return split(part, isNeckwearNode, 'body', 'head')
    return ON_HEAD.includes(part.part) ? ridingOn('head', parts, part) : part
  })
  return { defs: elements(parsePainterSvg(painted.defs), 'd'), parts: placed, rootPivot }
}

export function designerFigure(rig: ParsedRig, source: string, worn: WornGear, idPrefix: string): Figure {
  const partOf = ({ part, pivot, content, children }: RigNode): FigurePart => {
    const [only] = content
    const group = children && only?.kind === 'element' ? only : undefined
    return {
      part,
      pivot,
      drawing: (group?.kids ?? content).map((node, i) => svgNodeToElement(node, `n${i}`, idPrefix)),
      children: children?.map(partOf),
      frames: group && [svgProps(group.attrs, idPrefix)],
    }
  }
  const inherited = Object.keys(rig.inherited).length > 0 ? [svgProps(rig.inherited, idPrefix)] : []
  const parts = rig.nodes.map(partOf).map((part) => ({ ...part, frames: [...inherited, ...(part.frames ?? [])] }))
  const gear = wearOnDrawing(source, worn)
  return {
    defs: svgTreeToElements(rig.defsNodes, idPrefix),
    parts: gear
      ? [
          ...parts,
          ridingOn('body', parts, { part: 'outfit', drawing: gear.outfit }),
          ridingOn('body', parts, { part: 'acc', drawing: gear.neckwear }),
          ridingOn('head', parts, { part: 'acc', drawing: gear.headwear }),
        ]
      : parts,
    rootPivot: rig.rootPivot,
    isForeign: true,
  }
}

const about = ([x, y]: Point) => ({ '--po': `${x}px ${y}px` }) as CSSProperties

/** Loops move the outer layer, answers and moods the inner one, so that both add up. */
const layers = (content: ReactNode) => (
  <g className="vl-l">
    <g className="vl-o">{content}</g>
  </g>
)

/** When a part's movements run as in a mirror. */
const MIRRORS: Partial<Record<PetPartName, string>> = { earL: 'always', armL: 'open', armR: 'tucked' }

function partGroup(figurePart: FigurePart, key: number): ReactNode {
  const { part, pivot = [60, 60], drawing, children = [], frames = [], isStill, isRaised } = figurePart
  const kids = children.map(partGroup).filter(Boolean)
  if (drawing.length + kids.length === 0) return null
  const framed = (depth: number): ReactNode =>
    depth < frames.length ? <g {...frames[depth]}>{framed(depth + 1)}</g> : [...drawing, ...kids]
  return (
    <g
      key={key}
      className="vl-part"
      data-part={part}
      data-mirror={isRaised ? 'always' : MIRRORS[part]}
      style={about(pivot)}
    >
      {isStill ? framed(0) : layers(framed(0))}
    </g>
  )
}

export function RigFigure({ figure }: { figure: Figure }) {
  const { defs, parts, rootPivot = RIG_DEFAULT_ROOT_PIVOT, isForeign } = figure
  const isGround = ({ part }: FigurePart) => RIG_UNROOTED_PARTS.includes(part)
  const drawing = (
    <>
      <defs>{defs}</defs>
      {parts.filter(isGround).map(partGroup)}
      <g className={RIG_ROOT_CLASS} style={about(rootPivot)}>
        {layers(parts.filter((part) => !isGround(part)).map(partGroup))}
      </g>
    </>
  )
  return isForeign ? <WithinPicture>{drawing}</WithinPicture> : drawing
}
