import type { PetBodyGeometry } from '../data/bodies.ts'
import { n1 } from './markup.ts'

/** A gear style that designers drew and published. */
export interface GearStyle {
  slot: string
  key: string
  svgSource: string
  /** the point of the source that is set on the slot's place */
  anchor?: { x?: unknown; y?: unknown } | null
  scale?: number
  /** "host" follows the wearer's size, "fixed" keeps the given scale */
  fit?: string
}

/** Where a published piece is set, whatever the wearer. Outfits follow the body instead. */
export const ACCESSORY_ANCHORS: Record<string, { x: number; y: number }> = {
  hat: { x: 60, y: 48 },
  glasses: { x: 60, y: 55 },
  collar: { x: 60, y: 68 },
  scarf: { x: 60, y: 84 },
}

const coordinate = (value: unknown) => (typeof value === 'number' && Number.isFinite(value) ? value : 0)

/** The transform that sets a published piece on a body; `scale` is its final one, as fitted to the wearer. */
export function catalogGearTransform({ slot, anchor }: GearStyle, body: PetBodyGeometry, scale: number) {
  const y = Object.hasOwn(ACCESSORY_ANCHORS, slot) ? ACCESSORY_ANCHORS[slot]!.y : body.cy + 2
  const [ax, ay] = [coordinate(anchor?.x), coordinate(anchor?.y)]
  return `translate(60 ${n1(y)}) scale(${n1(scale)}) translate(${n1(-ax)} ${n1(-ay)})`
}
