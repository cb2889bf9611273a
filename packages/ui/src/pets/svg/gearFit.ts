// How large a published piece of gear is drawn on the pet that wears it.
import { DEFAULT_HEAD_ELLIPSE, ellipseHalfWidth, type PetBodyGeometry } from '../data/bodies.ts'

/** In the order in which the designers' editor lists them. */
export const GEAR_SLOTS = ['outfit', 'hat', 'glasses', 'scarf', 'collar'] as const
export const GEAR_KEY_PATTERN = /^[a-z0-9_]+$/

/** "host" follows the wearer's build, "fixed" keeps the designer's scale. */
export const GEAR_FIT_MODES = ['host', 'fixed'] as const
export type GearFitMode = (typeof GEAR_FIT_MODES)[number]

export const normalizeGearFit = (fit: unknown): GearFitMode => (fit === 'fixed' ? 'fixed' : 'host')

/** The build on which every piece has its designer's size. */
export const GEAR_FIT_REFERENCE_BODY = DEFAULT_HEAD_ELLIPSE

/** Raw anchors call the torso by its own name. */
type FittedBody = PetBodyGeometry & { torso?: PetBodyGeometry['hb'] }

/** Half the width of a body where a slot's gear sits. */
export function gearSlotWidth(slot: string, body: FittedBody) {
  const { cy, rx, ry, head, neck, chest, hb, torso } = body
  switch (slot) {
    case 'hat':
    case 'glasses':
      return head?.r ?? Math.min(rx, ry)
    case 'scarf':
      return chest?.wTop ?? 0.985 * ellipseHalfWidth(body, cy + 0.22 * ry - 5)
    case 'collar':
      return neck?.halfW ?? 0.97 * ellipseHalfWidth(body, cy - 0.16 * ry - 6)
    case 'outfit':
      return (hb ?? torso)?.wTop ?? 0.98 * ellipseHalfWidth(body, cy + 4)
    default:
      return 0
  }
}

const isPositive = (value: unknown): value is number => typeof value === 'number' && Number.isFinite(value) && value > 0

export function gearFitFactor(slot: string, body: FittedBody) {
  if (!Number.isFinite(body.cy) || !isPositive(body.rx) || !isPositive(body.ry)) return 1
  const ratio = gearSlotWidth(slot, body) / gearSlotWidth(slot, GEAR_FIT_REFERENCE_BODY)
  return isPositive(ratio) ? Math.min(2.5, Math.max(0.4, ratio)) : 1
}

export function gearScale(slot: string, body: FittedBody, scale?: unknown, fit?: unknown) {
  const own = isPositive(Number(scale)) ? Number(scale) : 1
  return normalizeGearFit(fit) === 'host' ? own * gearFitFactor(slot, body) : own
}
