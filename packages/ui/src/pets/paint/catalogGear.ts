import { DEFAULT_HEAD_ELLIPSE, type PetBodyGeometry } from '../data/bodies.ts'
import { gearScale } from '../svg/gearFit.ts'
import { parseSvgTree, type SvgNode, svgContents } from '../svg/svgTree.ts'
import { validatePetSvg } from '../svg/validatePetSvg.ts'
import { n1 } from './markup.ts'

/** A gear style that designers drew and published. */
export interface GearStyle {
  slot: string
  key: string
  name?: string
  svgSource: string
  /** the point of the source that is set on the slot's place */
  anchor?: { x?: unknown; y?: unknown } | null
  scale?: number
  /** "host" follows the wearer's size, "fixed" keeps the given scale */
  fit?: string
}

/** Where a published piece is set on a pet of the reference build. */
export const ACCESSORY_ANCHORS: Record<string, { x: number; y: number }> = {
  hat: { x: 60, y: 48 },
  glasses: { x: 60, y: 55 },
  collar: { x: 60, y: 68 },
  scarf: { x: 60, y: 84 },
}

/** What a slot's gear follows: the crown, the eyes, the neck, the chest, the top of the clothes. */
function landmark(slot: string, { cy, ry, head, neck, chest, hb }: PetBodyGeometry, eyeY?: number) {
  switch (slot) {
    case 'hat':
      return head ? head.cy - head.r : cy - ry
    case 'glasses':
      return eyeY ?? head?.cy ?? cy - 18
    case 'collar':
      return neck?.y ?? cy - 0.16 * ry
    case 'scarf':
      return chest?.y ?? cy + 0.22 * ry
    default:
      return hb?.top ?? cy + 2
  }
}

const coordinate = (value: unknown) => (typeof value === 'number' && Number.isFinite(value) ? value : 0)

function catalogGearTransform({ slot, anchor, scale, fit }: GearStyle, body: PetBodyGeometry, eyeY?: number) {
  const place = landmark(slot, body, eyeY)
  const reference = Object.hasOwn(ACCESSORY_ANCHORS, slot) ? ACCESSORY_ANCHORS[slot] : undefined
  const y = reference ? reference.y + place - landmark(slot, DEFAULT_HEAD_ELLIPSE) : place
  const [ax, ay] = [coordinate(anchor?.x), coordinate(anchor?.y)]
  return `translate(60 ${n1(y)}) scale(${n1(gearScale(slot, body, scale, fit))}) translate(${n1(-ax)} ${n1(-ay)})`
}

/** A published piece set on a body: a group with its drawing, empty when that doesn't pass the check. */
export function placeCatalogGear(style: GearStyle, body: PetBodyGeometry, eyeY?: number): SvgNode {
  const checked = validatePetSvg(style.svgSource)
  const nodes = checked.ok ? parseSvgTree(checked.svg) : []
  return {
    kind: 'element',
    tag: 'g',
    attrs: { transform: catalogGearTransform(style, body, eyeY) },
    kids: nodes.flatMap((node) => (node.kind === 'element' && node.tag === 'svg' ? svgContents(node) : [node])),
  }
}
