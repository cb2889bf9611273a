import {
  PET_GIFT_BEANS_MAX,
  PET_GIFT_ID_PATTERN,
  PET_GIFT_ID_PREFIX,
  PET_GIFT_KIND_LABELS,
  PET_GIFT_NAME_MAX,
  PET_GIFT_QTY_MAX,
  PET_GIFT_WEIGHT_MAX,
} from '#pets/petState.ts'
import type { AdminPetGift, petAdminApi } from '#service/api/petAdminApi.ts'
import type { ShopItem } from '#service/api/walletApi.ts'

export const GIFT_ICON = '🎁'

/** The editor's copy of a gift. The fields of the other kind are kept, but neither tested nor sent. */
export interface PetGiftDraft {
  giftId: string
  name: string
  icon: string
  kind: AdminPetGift['kind']
  beans: string
  itemId: string
  qty: string
  weight: string
  status: AdminPetGift['status']
  sortOrder: string
}

/** What the editor last filled in by itself; null where the operator has typed since, or nothing was filled in. */
export interface GiftAutoFill {
  name: string | null
  icon: string | null
}

export const NO_AUTO_FILL: GiftAutoFill = { name: null, icon: null }

export const blankGiftDraft = (giftId = PET_GIFT_ID_PREFIX): PetGiftDraft => ({
  giftId,
  name: '',
  icon: GIFT_ICON,
  kind: 'beans',
  beans: '20',
  itemId: '',
  qty: '1',
  weight: '10',
  status: 'active',
  sortOrder: '0',
})

export const giftToDraft = (gift: AdminPetGift & { beans?: number; itemId?: string; qty?: number }): PetGiftDraft => ({
  giftId: gift.giftId,
  name: gift.name,
  icon: gift.icon || GIFT_ICON,
  kind: gift.kind,
  beans: String(gift.beans ?? ''),
  itemId: gift.itemId ?? '',
  qty: String(gift.qty ?? 1),
  weight: String(gift.weight ?? 1),
  status: gift.status,
  sortOrder: String(gift.sortOrder ?? 0),
})

export function nextGiftId(ids: readonly string[]): string {
  const numbers = ids.map((id) => Number(/^pg_gift(\d+)$/.exec(id)?.[1] ?? 0))
  return `pg_gift${Math.max(0, ...numbers) + 1}`
}

/** An item is the content of one gift at most. */
export function giftItemChoices(items: readonly ShopItem[], usedItemIds: readonly string[], currentItemId: string) {
  const used = new Set(usedItemIds.filter(Boolean))
  const choices = items.filter(({ itemId }) => itemId === currentItemId || !used.has(itemId))
  return { choices, hidden: items.length - choices.length }
}

/** Name and icon follow the content for as long as the operator hasn't typed their own. */
export function applyGiftPatch(
  before: PetGiftDraft,
  patch: Partial<PetGiftDraft>,
  items: readonly ShopItem[],
  filled: GiftAutoFill,
): { draft: PetGiftDraft; auto: GiftAutoFill } {
  const draft = { ...before, ...patch }
  const auto = { name: 'name' in patch ? null : filled.name, icon: 'icon' in patch ? null : filled.icon }
  if (!('kind' in patch || 'itemId' in patch)) return { draft, auto }

  const item = draft.kind === 'item' ? items.find(({ itemId }) => itemId === draft.itemId) : undefined
  const name = draft.kind === 'beans' ? PET_GIFT_KIND_LABELS.beans : item?.name.trim()
  const isNameFree = auto.name === null ? !before.name.trim() : before.name === auto.name
  const isIconFree = auto.icon === null ? ['', GIFT_ICON].includes(before.icon.trim()) : before.icon === auto.icon
  if (name && isNameFree) draft.name = auto.name = name.slice(0, PET_GIFT_NAME_MAX)
  if (item?.icon && isIconFree) draft.icon = auto.icon = item.icon
  return { draft, auto }
}

const isUpTo = (text: string, max: number) => Number(text) >= 1 && Number(text) <= max

export function giftDraftProblem({ giftId, name, weight, kind, beans, itemId, qty }: PetGiftDraft): string | null {
  if (!PET_GIFT_ID_PATTERN.test(giftId))
    return `礼物 ID 须为 ${PET_GIFT_ID_PREFIX} 前缀 + 小写字母/数字/下划线（如 pg_candy）`
  if (!name.trim()) return '礼物名称不能为空'
  if (name.trim().length > PET_GIFT_NAME_MAX) return `礼物名称不能超过 ${PET_GIFT_NAME_MAX} 字`
  if (!isUpTo(weight, PET_GIFT_WEIGHT_MAX)) return `权重须为 1–${PET_GIFT_WEIGHT_MAX} 的整数`
  if (kind === 'beans') return isUpTo(beans, PET_GIFT_BEANS_MAX) ? null : `糖豆数量须为 1–${PET_GIFT_BEANS_MAX} 的整数`
  if (!itemId) return '商品礼物必须选择一个商城商品'
  return isUpTo(qty, PET_GIFT_QTY_MAX) ? null : `数量须为 1–${PET_GIFT_QTY_MAX} 的整数`
}

export function giftDraftToBody(draft: PetGiftDraft): Parameters<typeof petAdminApi.upsertGift>[1] {
  const whole = (text: string) => Math.round(Number(text))
  return {
    name: draft.name.trim(),
    icon: draft.icon.trim() || GIFT_ICON,
    weight: whole(draft.weight),
    status: draft.status,
    sortOrder: Number(draft.sortOrder) || 0,
    ...(draft.kind === 'beans'
      ? { kind: 'beans', beans: whole(draft.beans) }
      : { kind: 'item', itemId: draft.itemId, qty: whole(draft.qty) }),
  }
}
