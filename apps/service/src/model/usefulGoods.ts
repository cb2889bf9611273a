import type { ShopItem, ShopItemPayload } from '#api/walletApi.ts'
import { entryOf, isOneOf } from '#domain/lookup.ts'
import { AVATAR_FRAME_IDS, FILTER_EFFECTS, LOAD_EFFECTS, MENU_EFFECTS } from '#domain/shopItems.ts'
import { SKINS } from '#page/kit/skins/skins.ts'
import { badRequest } from '#server/errors.ts'
import { allSpecies } from './petContent.ts'

const idsOf = (records: readonly { id: string }[]) => records.map(({ id }) => id)

/** What an item of a type does nothing without, and the values that do something where they are known here. */
const PAYLOADS: Record<string, Partial<Record<keyof ShopItemPayload, () => readonly string[]>>> = {
  skin: { skinId: () => idsOf(SKINS) },
  avatar_frame: { frameId: () => AVATAR_FRAME_IDS },
  menu_effect: { effectId: () => idsOf(MENU_EFFECTS) },
  filter_effect: { effectId: () => idsOf(FILTER_EFFECTS) },
  load_effect: { effectId: () => idsOf(LOAD_EFFECTS) },
  consumable: { effect: () => ['credit_pack', 'english_tree_seed'] },
  pet_species: { speciesId: () => allSpecies().map(({ speciesId }) => speciesId) },
  pet_supply: { effect: () => ['clean', 'play', 'care'] },
  pet_accessory: { slot: () => [], gearKey: () => [] },
  pet_outfit: { outfitKey: () => [] },
  pet_house: { themeId: () => [] },
  pet_furniture: { furnitureId: () => [] },
}

/** Nobody may pay for what can't be used. */
export function checkUse({ type, payload, status }: Pick<ShopItem, 'type' | 'payload' | 'status'>): void {
  if (status === 'off') return
  for (const [key, valuesOf] of Object.entries(entryOf(PAYLOADS, type) ?? {})) {
    const [value, values] = [payload?.[key as keyof ShopItemPayload], valuesOf()]
    const choice = values.length ? `，可填 ${values.join('、')}` : ''
    if (!value) throw badRequest(`payload 缺少 ${key}${choice}`)
    if (choice && !isOneOf(values, value)) throw badRequest(`payload 的 ${key} 没有「${value}」${choice}`)
  }
  if (payload?.effect === 'credit_pack' && !(Number(payload.credits) >= 1)) throw badRequest('payload 缺少 credits')
}
