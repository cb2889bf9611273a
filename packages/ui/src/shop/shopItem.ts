// How every page names an item, and what can be told from its payload.
import { entryOf, isOneOf } from '#domain/lookup.ts'
import {
  findFilterEffect,
  findLoadEffect,
  findMenuEffect,
  isAvatarFrameId,
  shopItemTypeLabel,
} from '#domain/shopItems.ts'
import { SKIN_TOKENS } from '#kit/skins/skinTokens.ts'
import type { ShopItem } from '#service/api/walletApi.ts'

type Typed = Pick<ShopItem, 'type' | 'payload'>

export const PET_SWATCH_TYPES = ['pet_species', 'pet_outfit', 'pet_accessory'] as const
export const SAVINGS_GOAL_TYPES = ['skin', 'avatar', 'avatar_frame'] as const
export const EQUIPPABLE_ITEM_TYPES = [...SAVINGS_GOAL_TYPES, 'menu_effect', 'filter_effect', 'load_effect'] as const

export const isSavingsGoalType = ({ type }: Typed): boolean => isOneOf(SAVINGS_GOAL_TYPES, type)
export const isEquippable = ({ type }: Typed): boolean => isOneOf(EQUIPPABLE_ITEM_TYPES, type)
export const isPetWearable = ({ type }: Typed): boolean => type === 'pet_outfit' || type === 'pet_accessory'
export const isLevelUpFood = ({ type, payload }: Typed): boolean => type === 'pet_supply' && payload?.effect === 'care'

/** The built-in skin that the item stands for. */
export const skinOf = ({ type, payload }: Typed) =>
  type === 'skin' ? entryOf(SKIN_TOKENS, payload?.skinId) : undefined

const EFFECT_FINDERS = { menu_effect: findMenuEffect, filter_effect: findFilterEffect, load_effect: findLoadEffect }

const effectOf = ({ type, payload }: Typed) => entryOf(EFFECT_FINDERS, type)?.(payload?.effectId)

/** Built-in names win over the operators'. */
export const shopItemName = (item: ShopItem): string => (skinOf(item) ?? effectOf(item) ?? item).name

export const shopItemEmoji = (item: ShopItem): string => skinOf(item)?.emoji ?? ((effectOf(item) ?? item).icon || '📦')

export const itemTypeLabel = ({ type }: Typed): string => shopItemTypeLabel(type)

export function creditPackAmount({ type, payload }: Typed): number | null {
  if (type !== 'consumable' || payload?.effect !== 'credit_pack') return null
  const credits = Math.floor(Number(payload.credits ?? 0))
  return Number.isFinite(credits) && credits > 0 ? credits : null
}

export function avatarFrameIdOf({ type, payload, itemId }: ShopItem): string | null {
  if (type !== 'avatar_frame') return null
  return [payload?.frameId, itemId.replace(/^i_frame_/, '')].find(isAvatarFrameId) ?? null
}
