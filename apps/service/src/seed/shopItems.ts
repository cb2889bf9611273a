/*
 * Builds the list of goods that the shop is seeded with. The catalogues of skins, frames and
 * effects, together with a few items written out here, are shaped into one common form when the
 * module loads, and seedShopItems joins them, adds the shared defaults and numbers the result. A
 * call returns new item objects, but the payloads built here are shared between calls, so a caller
 * must not change them in place. The stocks at the end map item ids to quantities.
 */
import type { ShopItem } from '#api/walletApi.ts'
import {
  AVATAR_FRAME_IDS,
  AVATAR_FRAMES_BY_ID,
  FILTER_EFFECTS,
  type InterfaceEffect,
  LOAD_EFFECTS,
  MENU_EFFECTS,
} from '#domain/shopItems.ts'
import { SKINS } from '#page/kit/skins/skins.ts'
import { PET_SHOP_PRESETS } from '#page/pets/petGoods.ts'

/** What is used up can be bought again and again; everything else once. */
const USED_UP = ['consumable', 'donation', 'pet_food', 'pet_supply']

/**
 * The default skin is dropped before the places are counted, so it uses up no price step. Three
 * skins share a price: places 0 to 2 cost 120, 3 to 5 cost 160, and place 7 costs 120 + 40 * 2 =
 * 200. A skin put in the middle of SKINS therefore moves the prices of those behind it.
 */
const skins = SKINS.filter(({ id }) => id !== 'default').map(({ id, name, emoji, desc }, place) => ({
  itemId: `i_skin_${id}`,
  type: 'skin',
  name,
  icon: emoji,
  desc,
  price: 120 + 40 * Math.floor(place / 3),
  payload: { skinId: id },
}))

const avatars = [
  ['panda', '熊猫', '🐼', '慢慢来，也能走很远'],
  ['owl', '猫头鹰', '🦉', '看得仔细，想得明白'],
  ['rocket', '小火箭', '🚀', '今天也要往前冲一点'],
].map(([id, name, icon, desc]) => ({ itemId: `i_avatar_${id}`, type: 'avatar', name, icon, desc, price: 60 }))

/**
 * Prices rise with the order of AVATAR_FRAME_IDS: 40, 60, 80 and so on. A frame without an
 * animation gets no description.
 */
const frames = AVATAR_FRAME_IDS.map((frameId, place) => ({
  itemId: `i_frame_${frameId}`,
  type: 'avatar_frame',
  name: `${AVATAR_FRAMES_BY_ID[frameId].name}头像框`,
  icon: '🖼️',
  desc: AVATAR_FRAMES_BY_ID[frameId].anim ? '会动的头像框' : undefined,
  price: 40 + 20 * place,
  payload: { frameId },
}))

/**
 * Takes id out before spreading the rest, so that it survives only inside itemId and payload. All
 * effect types share the prefix i_effect_, so an id must be unique across the three lists, not
 * just within its own.
 */
const effects = (type: string, list: readonly InterfaceEffect[]) =>
  list.map(({ id, ...effect }) => ({ ...effect, itemId: `i_effect_${id}`, type, payload: { effectId: id } }))

const others: ShopItem[] = [
  {
    itemId: 'i_credit_pack_50',
    type: 'consumable',
    name: '积分小礼包',
    icon: '🧧',
    desc: '使用后，家里的积分账户多 50 积分',
    price: 500,
    payload: { effect: 'credit_pack', credits: 50 },
  },
  { itemId: 'i_donation', type: 'donation', name: '爱心卡', icon: '💌', desc: '留作纪念的一份心意', price: 50 },
  {
    itemId: 'i_english_tree_seed',
    type: 'english_tree_seed',
    name: '英语树种子',
    icon: '🌱',
    desc: '种下一棵树，学会的单词都会长成叶子',
    price: 300,
  },
]

/**
 * The item is spread after the defaults, so its own status, scope or ownedOnly wins; sortOrder
 * comes last and so is the position in the joined list whatever the item says. For example,
 * i_donation gets ownedOnly false because its type is in USED_UP, while i_english_tree_seed gets
 * true.
 */
export const seedShopItems = (): ShopItem[] =>
  [
    ...skins,
    ...avatars,
    ...frames,
    ...others,
    ...effects('menu_effect', MENU_EFFECTS),
    ...effects('filter_effect', FILTER_EFFECTS),
    ...effects('load_effect', LOAD_EFFECTS),
    ...structuredClone(PET_SHOP_PRESETS),
  ].map((item, place) => ({
    status: 'on',
    scope: 'global',
    ownedOnly: !USED_UP.includes(item.type),
    ...item,
    sortOrder: place,
  }))

/** Enough for a pet's first three days: it wants to eat, bathe and play from the start, and beans take a while to earn. */
export const WELCOME_STOCK = { i_petfood_apple: 9, i_petsup_soap: 5, i_petsup_ball: 3 }

/** What the practised pupil has in her backpack. */
export const FIRST_STOCK = {
  i_petfood_apple: 3,
  i_petsup_soap: 2,
  i_petsup_ball: 2,
  i_petsup_vitamin: 2,
  i_petoutfit_scholar: 1,
  i_petacc_hat: 1,
  i_house_forest: 1,
  i_furn_plant: 1,
  i_skin_forest: 1,
}

/** The species of her pets. */
export const FIRST_PETS = ['sp_xuezi', 'sp_xingmi'] as const
