import type { DesignerPetShopItem, DesignerPetShopItemRecord } from '#service/api/designerPetApi.ts'
import { SHOP_ITEM_ID_PATTERN } from '../../petContentRules.ts'
import { blankError, idError, typedNumber } from '../kit/checks.ts'

export const PET_ITEM_TYPE_LABELS = {
  pet_food: '食物',
  pet_supply: '用品',
  pet_outfit: '服装',
  pet_accessory: '配饰',
  pet_species: '品种',
  pet_house: '小屋',
  pet_furniture: '家具',
}

/** Numbers and payload stay as they were typed. */
export type ItemDraft = Pick<DesignerPetShopItemRecord, 'itemId' | 'name' | 'icon' | 'desc' | 'status'> &
  Record<'price' | 'sortOrder' | 'payload', string> & { isNew: boolean }

const asJson = (value: unknown) => JSON.stringify(value ?? {}, null, 2)

export const NEW_ITEM: ItemDraft = {
  itemId: 'i_pet_',
  name: '',
  icon: '🐾',
  desc: '',
  price: '0',
  sortOrder: '0',
  status: 'on',
  payload: asJson({ speciesId: 'sp_xuezi' }),
  isNew: true,
}

export const itemDraftOf = (item: DesignerPetShopItemRecord): ItemDraft => ({
  itemId: item.itemId,
  name: item.name,
  icon: item.icon ?? '',
  desc: item.desc,
  price: String(item.price),
  sortOrder: String(item.sortOrder ?? 0),
  status: item.status,
  payload: asJson(item.payload),
  isNew: false,
})

export function itemErrors({ isNew, itemId, name, price }: ItemDraft, items: readonly { itemId: string }[]) {
  const takenIds = items.map((item) => item.itemId)
  const beans = Number(price) || 0
  return {
    id: isNew ? idError(itemId, SHOP_ITEM_ID_PATTERN, 'itemId 须形如 i_xxx(小写字母/数字/下划线)', takenIds) : null,
    name: blankError(name, '名称不能为空'),
    price: Number.isFinite(beans) && beans >= 0 ? null : '价格须 ≥ 0',
  }
}

/** Null when the payload is no JSON. */
export function itemBody({
  name,
  icon,
  desc,
  price,
  sortOrder,
  status,
  payload,
}: ItemDraft): DesignerPetShopItem | null {
  const numbers = { price: typedNumber(price), sortOrder: typedNumber(sortOrder) }
  try {
    return { name: name.trim(), icon, desc, ...numbers, status, payload: JSON.parse(payload || '{}') }
  } catch {
    return null
  }
}
