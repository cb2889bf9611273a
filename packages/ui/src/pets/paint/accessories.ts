import type { PetBodyGeometry } from '../data/bodies.ts'
import { outfitTone } from './colour.ts'
import { paintGlassesAccessory, paintHatAccessory } from './headwear.ts'
import { paintCollarAccessory, paintScarfAccessory } from './neckwear.ts'
import { paintOutfitAccessory } from './outfits.ts'

/** The built-in styles; the first of a slot is its default. */
export const ACCESSORY_STYLES = {
  hat: ['beanie', 'crown', 'grad'],
  glasses: ['round', 'shade', 'star'],
  scarf: ['stripe', 'bowtie', 'fluff'],
  collar: ['bell', 'tie', 'tag'],
} as const

export type AccessorySlot = keyof typeof ACCESSORY_STYLES

export const PET_OUTFIT_KEYS = ['scholar', 'explorer', 'star'] as const

/** Later pieces lie over earlier ones. */
export const ACCESSORY_DRAW_ORDER: readonly string[] = ['scarf', 'collar', 'glasses', 'hat']

/**
 * One piece of gear fitted to a body, as markup. A key that is not the slot's first or second style draws its third;
 * a slot outside the five draws nothing.
 */
export function paintAccessory(
  body: PetBodyGeometry,
  slot: string,
  key: string,
  eyeY?: number,
  tone?: string | null,
  eyeX?: number,
): string[] {
  switch (slot) {
    case 'hat':
      return paintHatAccessory(body, key)
    case 'glasses':
      return paintGlassesAccessory(body, key, eyeY, eyeX)
    case 'scarf':
      return paintScarfAccessory(body, key)
    case 'collar':
      return paintCollarAccessory(body, key)
    case 'outfit':
      return paintOutfitAccessory(body, key, outfitTone(tone))
    default:
      return []
  }
}
