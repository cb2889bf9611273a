// What the page reads out of a pet's record and the pupil's inventory. All figures are the backend's.
import { clamp } from '#domain/numbers.ts'
import type { PetAttribute, PetPerkEffects, PetRecord } from '#service/api/petApi.ts'
import type { PetGiftList } from '#service/api/petGiftsApi.ts'
import type { InventoryRow, ShopItem } from '#service/api/walletApi.ts'
import { roundTo4 } from './actions/vocabulary.ts'
import { PET_MAX_LEVEL, petLevelProgress } from './petLevel.ts'

export const PET_ATTRIBUTE_LABELS: Readonly<Record<PetAttribute, string>> = {
  wisdom: '智慧',
  express: '表达',
  practice: '实践',
  vitality: '活力',
  inspire: '灵感',
}
/** In the order in which they are shown. */
export const PET_ATTRIBUTES = Object.keys(PET_ATTRIBUTE_LABELS) as readonly PetAttribute[]
export const PET_ATTRIBUTE_MAX = 100

export const PET_ATTRIBUTE_RULES = {
  autoCareMinAttr: 40,
  intimacyBonusMax: 0.25,
  expChanceBonusMax: 0.15,
  toneLivelyMinAttr: 40,
  toneChattyMinAttr: 70,
} as const

export const PET_GIFT_THRESHOLD_DEFAULT = 100
export const PET_GIFT_ID_PREFIX = 'pg_'
export const PET_GIFT_ID_PATTERN = /^pg_[a-z0-9_]+$/
export const PET_GIFT_NAME_MAX = 20
export const PET_GIFT_BEANS_MAX = 10_000
export const PET_GIFT_QTY_MAX = 10
export const PET_GIFT_WEIGHT_MAX = 1000
export const PET_GIFT_KIND_LABELS = { beans: '糖豆', item: '商城商品' } as const

export const petGiftThreshold = (list: PetGiftList | null | undefined) => list?.threshold || PET_GIFT_THRESHOLD_DEFAULT

type Attributes = Partial<Record<PetAttribute, unknown>> | null | undefined

export function petAttributeValue(attributes: Attributes, key: PetAttribute) {
  const value = Number(attributes?.[key])
  return Number.isFinite(value) ? clamp(value, 0, PET_ATTRIBUTE_MAX) : 0
}

/** For a record that comes without its `effects`. */
export function derivePetPerkEffects(attributes: Attributes): PetPerkEffects {
  const of = (key: PetAttribute) => petAttributeValue(attributes, key)
  const { autoCareMinAttr, intimacyBonusMax, expChanceBonusMax, toneLivelyMinAttr, toneChattyMinAttr } =
    PET_ATTRIBUTE_RULES
  return {
    autoFeed: of('vitality') >= autoCareMinAttr,
    autoClean: of('practice') >= autoCareMinAttr,
    intimacyScale: roundTo4(1 + (intimacyBonusMax * of('inspire')) / PET_ATTRIBUTE_MAX),
    expChanceAdd: roundTo4((expChanceBonusMax * of('wisdom')) / PET_ATTRIBUTE_MAX),
    tone: of('express') >= toneChattyMinAttr ? 'chatty' : of('express') >= toneLivelyMinAttr ? 'lively' : 'baseline',
  }
}

/** What the backend says holds over the curve. */
export function petLevelState(pet: Pick<PetRecord, 'level' | 'exp' | 'pendingLevels' | 'maxed'>) {
  const pending = pet.pendingLevels ?? petLevelProgress(pet.level, pet.exp).pending
  const maxed = pet.maxed ?? pet.level >= PET_MAX_LEVEL
  return { pending, maxed, canLevelUp: !maxed && pending > 0 }
}

export type OwnedRow = InventoryRow & { item: ShopItem }
export type ItemById = ReadonlyMap<string, ShopItem>
type Inventory = readonly InventoryRow[] | null | undefined

const withItems = (rows: Inventory) => (rows ?? []).filter((row): row is OwnedRow => Boolean(row.item))

export const itemsById = (rows: Inventory): ItemById => new Map(withItems(rows).map((row) => [row.itemId, row.item]))

export function groupPetInventory(rows: Inventory) {
  const owned = withItems(rows).filter(({ qty }) => qty > 0)
  const ofType = (type: string) => owned.filter(({ item }) => item.type === type)
  const supplies = (effect: string) => ofType('pet_supply').filter(({ item }) => item.payload?.effect === effect)
  return {
    food: ofType('pet_food'),
    cleaning: supplies('clean'),
    toys: supplies('play'),
    candies: supplies('care'),
    outfits: ofType('pet_outfit'),
    accessories: ofType('pet_accessory'),
    houses: ofType('pet_house'),
    furniture: ofType('pet_furniture'),
  }
}

export type PetInventory = ReturnType<typeof groupPetInventory>

/** Whether the backpack holds what an attribute's automatic care uses up; the other attributes need nothing. */
export function hasPerkStock(attribute: PetAttribute, { food, cleaning }: PetInventory) {
  if (attribute === 'vitality') return food.some(({ item }) => (item.payload?.satiety ?? 0) > 0)
  if (attribute === 'practice') return cleaning.some(({ item }) => (item.payload?.cleanliness ?? 0) > 0)
  return true
}
