import { isOneOf } from '#domain/lookup.ts'
import { SHOP_ITEM_TYPES, shopItemTypeLabel } from '#domain/shopItems.ts'
import type { currencyAdminApi, ShopItemForm, ShopPreset } from '#service/api/currencyAdminApi.ts'
import type { ShopItem } from '#service/api/walletApi.ts'
import { creditPackAmount } from '#shop/shopItem.ts'

export const isOnSale = ({ status }: ShopItem): boolean => status === 'on'

export const presetToShopItem = ({ listed: _, ...fields }: ShopPreset): ShopItem => ({
  ...fields,
  scope: 'global',
  status: 'off',
})

/** The known types in their order, then the others as they come. */
export function groupByType<Entry extends { type: string }>(all: readonly Entry[]) {
  return [...new Set([...SHOP_ITEM_TYPES, ...all.map(({ type }) => type)])]
    .map((type) => ({ type, label: shopItemTypeLabel(type), entries: all.filter((entry) => entry.type === type) }))
    .filter(({ entries }) => entries.length > 0)
}

export type UnlistedItem = ShopItem & { isPreset: boolean }

/** What pupils can't buy but could. Vouchers are only ever given, so they are left out. */
export function unlistedItems(items: readonly ShopItem[], presets: readonly ShopPreset[]): UnlistedItem[] {
  const stocked = new Set(items.map(({ itemId }) => itemId))
  return [
    ...presets
      .filter(({ listed, itemId }) => !listed && !stocked.has(itemId))
      .map((preset) => ({ ...presetToShopItem(preset), isPreset: true })),
    ...items
      .filter((item) => !isOnSale(item) && creditPackAmount(item) === null)
      .map((item) => ({ ...item, isPreset: false })),
  ]
}

export function stockText(items: readonly ShopItem[], unlisted: readonly UnlistedItem[]): string {
  const stock = `在库 ${items.length} 件 · 在售 ${items.filter(isOnSale).length} 件`
  if (unlisted.length === 0) return stock
  const presets = unlisted.filter(({ isPreset }) => isPreset).length
  return `${stock} · 未上架 ${unlisted.length} 件（未入库 ${presets} · 已下架 ${unlisted.length - presets}）`
}

export const publishedText = (name: string, action?: string): string =>
  action === 'unchanged'
    ? `「${name}」已经在货架上了`
    : `已上架「${name}」${action === 'listed' ? '（原来是下架状态）' : ''}，学生端商城立刻可见`

export function packsText(answer: Awaited<ReturnType<typeof currencyAdminApi.seedPacks>>): string {
  const packs = answer.packs ?? []
  const made = answer.created > 0 ? `已生成 ${answer.created} 件` : '3 件已刷新'
  const list = packs.map(
    ({ name, credits, fromPackage }) => `${name.replace(/^赠送/, '')} ${credits}${fromPackage ? '' : '(兜底值⚠️)'}`,
  )
  const warning = packs.every(({ fromPackage }) => fromPackage) ? '' : '；⚠️ 有档位在「支付配置」里找不到，已用兜底面额'
  return `${made}积分包道具（按当前充值套餐档位）：${list.join(' · ')}${warning}`
}

export const NEW_ITEM = { type: 'consumable', name: '', price: 0, icon: '🎁', payload: '{}' }

/** Null when the payload is no JSON. */
export function newItemBody(form: typeof NEW_ITEM): ShopItemForm | null {
  const ownedOnly = isOneOf(['skin', 'avatar', 'avatar_frame'], form.type)
  const limit = ownedOnly && { perStudentLimit: 1 }
  try {
    return { ...form, payload: JSON.parse(form.payload), scope: 'global', ownedOnly, ...limit, status: 'on' }
  } catch {
    return null
  }
}
