import { isDeepStrictEqual } from 'node:util'
import type { ShopItem, ShopItemPayload } from '#api/walletApi.ts'
import { entryOf, isOneOf } from '#domain/lookup.ts'
import { AVATAR_FRAME_IDS, FILTER_EFFECTS, LOAD_EFFECTS, MENU_EFFECTS } from '#domain/shopItems.ts'
import { pupils } from '#model/family/pupils.ts'
import { SKINS } from '#page/kit/skins/skins.ts'
import { GEAR_SLOTS } from '#page/pets/svg/gearFit.ts'
import { badRequest } from '#server/errors.ts'
import { allGifts } from './gifts.ts'
import { findItem, owns } from './inventory.ts'
import { allSpecies, contentOf, FURNITURE, GEAR, THEMES } from './petContent.ts'
import { jarOf } from './shop.ts'

const idsOf = (records: readonly { id: string }[]) => records.map(({ id }) => id)

const keysIn = (slot?: string) => contentOf(GEAR).flatMap((style) => (style.slot === slot ? style.key : []))

/** What an item of a type does nothing without, and the values that do something. */
const PAYLOADS: Record<
  string,
  Partial<Record<keyof ShopItemPayload, (payload: ShopItemPayload) => readonly string[]>>
> = {
  skin: { skinId: () => idsOf(SKINS) },
  avatar_frame: { frameId: () => AVATAR_FRAME_IDS },
  menu_effect: { effectId: () => idsOf(MENU_EFFECTS) },
  filter_effect: { effectId: () => idsOf(FILTER_EFFECTS) },
  load_effect: { effectId: () => idsOf(LOAD_EFFECTS) },
  consumable: { effect: () => ['credit_pack', 'english_tree_seed'] },
  pet_species: { speciesId: () => allSpecies().map(({ speciesId }) => speciesId) },
  pet_supply: { effect: () => ['clean', 'play', 'care'] },
  pet_accessory: { slot: () => GEAR_SLOTS.filter((slot) => slot !== 'outfit'), gearKey: ({ slot }) => keysIn(slot) },
  pet_outfit: { outfitKey: () => keysIn('outfit') },
  pet_house: { themeId: () => contentOf(THEMES).map(({ themeId }) => themeId) },
  pet_furniture: { furnitureId: () => contentOf(FURNITURE).map(({ furnitureId }) => furnitureId) },
}

/** Whether pupils have the item, are promised it or save for it. */
export const isHeld = (item: ShopItem): boolean =>
  allGifts().some(({ itemId, status }) => itemId === item.itemId && status === 'pending') ||
  pupils().some(({ _id }) => owns(_id, item) || jarOf(_id).savings?.targetItemId === item.itemId)

/** Nobody may pay for what can't be used, and what somebody has stays what it is. */
export function checkItem({ itemId, name, price, type, payload = {}, status }: ShopItem): void {
  if (!name?.trim()) throw badRequest('商品名称不能为空')
  if (!Number.isInteger(price) || price < 0) throw badRequest('价格需为非负整数')
  const before = findItem(itemId)
  if (before && before.type !== type && isHeld(before)) throw badRequest('已有学生拥有这件商品，不能换成别的类型')
  // What is wrong already can still be taken off sale.
  if (status === 'off' && isDeepStrictEqual(payload, before?.payload)) return
  for (const key of ['satiety', 'cleanliness', 'intimacy'] as const)
    if (payload[key] !== undefined && !(payload[key] > 0)) throw badRequest(`payload 的 ${key} 要大于 0`)
  if (status === 'off') return
  for (const [key, valuesOf] of Object.entries(entryOf(PAYLOADS, type) ?? {})) {
    const [value, values] = [payload[key as keyof ShopItemPayload], valuesOf(payload)]
    const choice = `，可填 ${values.join('、')}`
    if (!value) throw badRequest(`payload 缺少 ${key}${choice}`)
    if (!isOneOf(values, value)) throw badRequest(`payload 的 ${key} 没有「${value}」${choice}`)
  }
  if (payload.effect === 'credit_pack' && !(Number(payload.credits) >= 1)) throw badRequest('payload 缺少 credits')
}
