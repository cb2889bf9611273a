import type { InventoryRow, ShopItem } from '#api/walletApi.ts'
import { isEnglishTreeSeedItem } from '#domain/shopItems.ts'
import { findPupil, hasHistory } from '#model/family/pupils.ts'
import { creditPackAmount } from '#page/shop/shopItem.ts'
import { PRACTISED_PUPIL } from '#seed/people.ts'
import { FIRST_PETS, FIRST_STOCK, seedShopItems, WELCOME_STOCK } from '#seed/shopItems.ts'
import { perPupil, slice } from '#server/store.ts'

export type Stock = Omit<InventoryRow, 'item'> & {
  /** What each voucher for credits pays, the next one first: it keeps what it was given with. */
  credits?: number[]
}

/** Every item, on sale or not. */
export const shopItems = slice('shopItems', 1, seedShopItems)

export const findItem = (itemId?: string): ShopItem | undefined => shopItems().find((item) => item.itemId === itemId)

export const stockOf = perPupil('stock', 1, (studentId): Stock[] =>
  Object.entries(hasHistory(studentId) ? FIRST_STOCK : WELCOME_STOCK).map(([itemId, qty]) => ({
    itemId,
    qty,
    equipped: false,
  })),
)

/** The species that a pupil has, in the order in which they came: a living pet never enters the backpack. */
export const adoptedSpeciesOf = perPupil(
  'adoptedSpecies',
  2,
  (studentId): string[] => (hasHistory(studentId) ? [...FIRST_PETS] : []),
  {
    // The practised pupil's first pets were missing, and could have been sold to her again.
    2: ({ [PRACTISED_PUPIL]: hers, ...others }: Record<string, string[]>) =>
      hers ? { ...others, [PRACTISED_PUPIL]: [...new Set([...FIRST_PETS, ...hers])] } : others,
  },
)

export const findStock = (studentId: string, itemId?: string): Stock | undefined =>
  stockOf(studentId).find((row) => row.itemId === itemId)

/** The item as it lies in the backpack. */
export function itemOf({ itemId, credits: [credits] = [] }: Stock): ShopItem | null {
  const item = findItem(itemId) ?? null
  return item && credits ? { ...item, payload: { ...item.payload, credits } } : item
}

export const inventoryOf = (studentId: string): InventoryRow[] =>
  stockOf(studentId).map((stock) => {
    const { credits, ...row } = stock
    return { ...row, item: itemOf(stock) }
  })

type Goods = Pick<ShopItem, 'itemId' | 'type' | 'payload'>

export const owns = (studentId: string, { itemId, type, payload }: Goods): boolean =>
  type === 'pet_species'
    ? adoptedSpeciesOf(studentId).includes(payload?.speciesId ?? '')
    : Boolean(findStock(studentId, itemId))

/** Whether one is all that a pupil can have. */
export const isSingle = ({ ownedOnly, type }: ShopItem): boolean => ownedOnly === true || type === 'pet_species'

/** Whether the pupil has it and can't have another one. A seed that was planted is there for good. */
export const ownsForGood = (studentId: string, item: ShopItem): boolean =>
  (isEnglishTreeSeedItem(item) && findPupil(studentId).englishTreeUnlocked === true) ||
  (isSingle(item) && owns(studentId, item))

export function addItem(studentId: string, goods: Goods, qty = 1): void {
  const { itemId, type, payload } = goods
  if (type === 'pet_species') {
    if (payload?.speciesId && !owns(studentId, goods)) adoptedSpeciesOf(studentId).push(payload.speciesId)
    return
  }
  const amount = creditPackAmount(goods)
  const credits = amount === null ? undefined : Array<number>(qty).fill(amount)
  const row = findStock(studentId, itemId)
  if (!row) stockOf(studentId).push({ itemId, qty, equipped: false, credits })
  else {
    row.qty += qty
    if (credits) row.credits = [...(row.credits ?? []), ...credits]
  }
}

/** Uses one up; false when there is none. The last one takes its row with it. */
export function takeItem(studentId: string, itemId: string): boolean {
  const row = findStock(studentId, itemId)
  if (!row) return false
  row.credits?.shift()
  if (--row.qty === 0) stockOf(studentId).splice(stockOf(studentId).indexOf(row), 1)
  return true
}
