// The shop's items, and prizes made of them.
import { randomUUID } from 'node:crypto'
import type { currencyAdminApi as api, ShopItemForm } from '#api/currencyAdminApi.ts'
import type { ShopItem } from '#api/walletApi.ts'
import { paymentSettings } from '#model/family/billing.ts'
import { accountOf, pupils } from '#model/family/pupils.ts'
import { allGifts, findGift, grantGift, isPrize, isPromised } from '#model/purse/gifts.ts'
import { findItem, ownsForGood, shopItems } from '#model/purse/inventory.ts'
import { refused } from '#model/purse/shop.ts'
import { checkItem, isHeld } from '#model/purse/usefulGoods.ts'
import { seedShopItems } from '#seed/shopItems.ts'
import { answer } from '#server/answer.ts'
import { now } from '#server/days.ts'
import { badRequest, notFound } from '#server/errors.ts'
import { upsert } from '#server/upsert.ts'

function requireItem(itemId?: string): ShopItem {
  const item = findItem(itemId)
  if (!item) throw notFound('商品')
  return item
}

function store(item: ShopItem): void {
  checkItem(item)
  upsert(shopItems(), item, ({ itemId }) => itemId === item.itemId)
}

answer<typeof api.shopItems>('GET /admin/currency/shop/items', shopItems)

answer<typeof api.shopPresets>('GET /admin/currency/shop/presets', () =>
  seedShopItems().map(({ status, scope, ...preset }) => ({ ...preset, listed: Boolean(findItem(preset.itemId)) })),
)

const FIELDS = {
  name: 'text',
  price: 'number',
  payload: { credits: 'number', satiety: 'number', cleanliness: 'number', intimacy: 'number' },
  perStudentLimit: 'number',
} as const

answer<typeof api.createItem, ShopItemForm>(
  'POST /admin/currency/shop/items',
  { ...FIELDS, 'type!': 'text' },
  ({ body }) => {
    store({ ...body, itemId: `i_${randomUUID().slice(0, 8)}`, sortOrder: shopItems().length })
  },
)

answer<typeof api.updateItem, Partial<ShopItemForm>>(
  'PUT /admin/currency/shop/items/:itemId',
  { ...FIELDS, type: 'text' },
  ({ params, body }) => store({ ...requireItem(params.itemId), ...body, itemId: params.itemId }),
)

answer<typeof api.deleteItem>('DELETE /admin/currency/shop/items/:itemId', ({ params }) => {
  const item = requireItem(params.itemId)
  // What pupils have got they keep, with its name and its use, and what they save for they get.
  if (isHeld(item)) item.status = 'off'
  else shopItems().splice(shopItems().indexOf(item), 1)
})

answer<typeof api.publishPreset, { itemId?: string }>('POST /admin/currency/shop/items/publish', ({ body }) => {
  const stocked = findItem(body.itemId)
  const item = stocked ?? seedShopItems().find(({ itemId }) => itemId === body.itemId)
  if (!item) throw notFound('预设货品')
  store({ ...item, status: 'on' })
  return { action: !stocked ? 'created' : stocked.status === 'on' ? 'unchanged' : 'listed' }
})

/** Should a voucher ever be put on sale. */
const BEANS_PER_CREDIT = 10

const VOUCHERS = [
  { packageId: 'p10', name: '赠送体验包', fallback: 100 },
  { packageId: 'p50', name: '赠送常用包', fallback: 500 },
  { packageId: 'p100', name: '赠送进阶包', fallback: 1000 },
]

answer<typeof api.seedPacks>('POST /admin/currency/shop/items/seed-packs', () => {
  const before = shopItems().length
  const packs = VOUCHERS.map(({ packageId, name, fallback }) => {
    const offered = paymentSettings().packages.find(({ id }) => id === packageId)
    const credits = offered?.credits ?? fallback
    const itemId = `i_voucher_${packageId}`
    const fresh = {
      itemId,
      name,
      type: 'consumable',
      icon: '🎟️',
      price: credits * BEANS_PER_CREDIT,
      sortOrder: before,
      status: 'off' as const,
    }
    store({ ...fresh, ...findItem(itemId), payload: { effect: 'credit_pack', credits } })
    return { name, credits, fromPackage: Boolean(offered) }
  })
  return { created: shopItems().length - before, packs }
})

answer<typeof api.giftItems>('GET /admin/currency/gift/items', () => shopItems().filter(isPrize))

/** Prizes come by message, which nobody reads whose account is gone or disabled. */
function canReceive(studentId: string): boolean {
  const account = accountOf(studentId)
  return account !== undefined && !account.disabled
}

answer<typeof api.giftStudents>('GET /admin/currency/gift/students', ({ query: { q = '', limit } }) =>
  pupils()
    .filter(({ _id, name }) => canReceive(_id) && name.toLowerCase().includes(q.toLowerCase()))
    .slice(0, Number(limit) || 200)
    .map(({ _id: studentId, name, stage, grade }) => ({ studentId, name, stage, grade })),
)

/** Nothing for a pupil who has been deleted. */
const nameOf = (studentId: string) => pupils().find(({ _id }) => _id === studentId)?.name

function reasonToSkip(studentId: string, item: ShopItem): string | undefined {
  if (!canReceive(studentId)) return '没有可用的登录账号'
  if (ownsForGood(studentId, item)) return '已拥有该物品'
  return isPromised(studentId, item) ? '已有一份待领取' : undefined
}

answer<typeof api.grantGift, Parameters<typeof api.grantGift>[0]>(
  'POST /admin/currency/gift',
  { studentIds: ['text'], qty: 'number' },
  ({ body }) => {
    const item = requireItem(body.itemId)
    const { itemId, name, icon, type, payload } = item
    const qty = item.ownedOnly ? 1 : body.qty
    if (!isPrize(item)) throw badRequest('捐赠类不能当奖品')
    if (!Number.isInteger(qty) || qty < 1 || qty > 99) throw badRequest('数量须为 1–99 的整数')
    const chosen = [...new Set(body.studentIds)]
    const skipped = chosen.flatMap((studentId) => {
      const reason = reasonToSkip(studentId, item)
      if (!reason) grantGift(studentId, { itemId, qty, note: body.note, snapshot: { name, icon, type, payload } })
      return reason ? [{ name: nameOf(studentId) ?? '已删除的学生', reason }] : []
    })
    return { sent: chosen.length - skipped.length, skipped }
  },
)

answer<typeof api.gifts>('GET /admin/currency/gift', ({ query }) =>
  allGifts()
    .filter((gift) =>
      (['status', 'studentId', 'itemId'] as const).every((key) => !query[key] || gift[key] === query[key]),
    )
    .toReversed()
    .slice(0, Number(query.limit) || 100)
    .map((gift) => ({ ...gift, studentName: nameOf(gift.studentId) })),
)

answer<typeof api.revokeGift>('POST /admin/currency/gift/:giftId/revoke', ({ params }) => {
  const gift = findGift(params.giftId)
  if (!gift) throw notFound('奖品')
  if (gift.status !== 'pending')
    return refused(gift.status === 'claimed' ? '学生已经领取，无法撤回' : '这份奖品已经撤回了')
  Object.assign(gift, { status: 'revoked', revokedAt: now() })
  return { ok: true }
})
