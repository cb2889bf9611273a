// What a pupil's pet wears, read from the shop items that the pupil owns.
import { ACCESSORY_STYLES, type AccessorySlot, PET_OUTFIT_KEYS } from './paint/accessories.ts'
import { DEFAULT_OUTFIT_TONE } from './paint/colour.ts'
import { gearStyleFor } from './petCatalog.ts'

/** The fields of a shop item that tell which gear it is. */
interface GearItem {
  itemId?: string
  payload?: Record<string, unknown> | null
}

interface PetWardrobe {
  accessories: { slot: AccessorySlot; key: string }[]
  outfit: string | null
  tone: string | null
}

/** Whether designers have published a style of that key: then it may be worn although it isn't built in. */
const isPublished = (slot: string, key: string) => gearStyleFor(slot, key).kind === 'library'

/** Items whose payload lacks the fields. */
export const SHOP_GEAR_DEFAULTS: Record<string, { slot: AccessorySlot; key: string }> = {
  i_petacc_hat: { slot: 'hat', key: 'beanie' },
  i_petacc_glasses: { slot: 'glasses', key: 'round' },
  i_petacc_scarf: { slot: 'scarf', key: 'stripe' },
}

export const SHOP_OUTFIT_DEFAULTS: Record<string, string> = {
  i_petoutfit_scholar: 'scholar',
  i_petoutfit_explorer: 'explorer',
  i_petoutfit_star: 'star',
}

const ownEntry = <T>(table: Record<string, T>, key: string | undefined) =>
  key !== undefined && Object.hasOwn(table, key) ? table[key] : undefined

const isSlot = (slot: string): slot is AccessorySlot => Object.hasOwn(ACCESSORY_STYLES, slot)

export function gearFromShopItem(item: GearItem | null | undefined) {
  if (!item) return null
  const known = ownEntry(SHOP_GEAR_DEFAULTS, item.itemId)
  const slot = String(item.payload?.slot || known?.slot || '')
  if (!isSlot(slot)) return null
  const styles: readonly string[] = ACCESSORY_STYLES[slot]
  const key = String(item.payload?.gearKey || known?.key || styles[0])
  return { slot, key: styles.includes(key) || isPublished(slot, key) ? key : styles[0] }
}

export function outfitFromShopItem(item: GearItem | null | undefined) {
  if (!item) return null
  const key = String(item.payload?.outfitKey || ownEntry(SHOP_OUTFIT_DEFAULTS, item.itemId) || '')
  return PET_OUTFIT_KEYS.some((outfit) => outfit === key) || (key && isPublished('outfit', key)) ? key : null
}

/** The gear of a pet's equipped items, as its picture takes it. */
export function gearFromInventory(
  pet: { accessories?: readonly string[] | null; outfit?: string | null },
  items: ReadonlyMap<string, GearItem>,
): PetWardrobe {
  const outfitItem = pet.outfit ? items.get(pet.outfit) : undefined
  return {
    accessories: (pet.accessories ?? []).flatMap((id) => gearFromShopItem(items.get(id)) ?? []),
    outfit: outfitFromShopItem(outfitItem),
    tone: pet.outfit ? String(outfitItem?.payload?.tone || DEFAULT_OUTFIT_TONE) : null,
  }
}
