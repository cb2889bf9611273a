import { randomUUID } from 'node:crypto'
import type { ClaimedGift, GiftRecord, ShopItem } from '#api/walletApi.ts'
import { sendMessage } from '#model/family/messages.ts'
import { accountOf } from '#model/family/pupils.ts'
import { PRACTISED_PUPIL } from '#seed/people.ts'
import { type Dated, dated, now, timeAgo } from '#server/days.ts'
import { slice } from '#server/store.ts'
import { addItem, isSingle } from './inventory.ts'

/** A prize from the operators. */
export type Gift = GiftRecord & Dated & { studentId: string; claimedAt?: string; revokedAt?: string }

type NewGift = Omit<GiftRecord, 'giftId' | 'status'> & {
  /** What the message says without a note, which pages show as a teacher's words. */
  reason?: string
  at?: string
}

export const allGifts = slice('gifts', 1, (): Gift[] => [
  announced(PRACTISED_PUPIL, {
    itemId: 'i_credit_pack_50',
    qty: 1,
    note: '这一周每天都坚持练习，真不容易。',
    snapshot: { name: '积分小礼包', icon: '🧧', type: 'consumable', payload: { effect: 'credit_pack', credits: 50 } },
    at: timeAgo(1, '20:10'),
  }),
])

/** A donation is nothing to keep. */
export const isPrize = (item?: ShopItem): item is ShopItem => item !== undefined && item.type !== 'donation'

export const giftsOf = (studentId: string): Gift[] => allGifts().filter((gift) => gift.studentId === studentId)

const broughtBy = ({ itemId, payload }: Pick<ShopItem, 'itemId' | 'payload'>) => payload?.speciesId ?? itemId

/** Whether a prize that isn't claimed yet brings it, and another one would be worth nothing. */
export const isPromised = (studentId: string, item: ShopItem): boolean =>
  isSingle(item) &&
  giftsOf(studentId).some(
    ({ status, itemId, snapshot: { payload } }) =>
      status === 'pending' && broughtBy({ itemId, payload }) === broughtBy(item),
  )

export const findGift = (giftId?: string): Gift | undefined => allGifts().find((gift) => gift.giftId === giftId)

/** Gives the prize, and tells the pupil in a message from which it can be claimed. */
export function grantGift(studentId: string, fields: NewGift): Gift {
  const gift = announced(studentId, fields)
  allGifts().push(gift)
  return gift
}

function announced(studentId: string, { at, reason = '', ...fields }: NewGift): Gift {
  const gift: Gift = { giftId: randomUUID(), studentId, status: 'pending', ...fields, ...dated(at) }
  const { name, icon, type: itemType, payload } = gift.snapshot
  const creditPack = payload?.effect === 'credit_pack' ? payload.credits : undefined
  const account = accountOf(studentId)
  if (!account) return gift
  sendMessage(account.userId, {
    type: 'item_reward',
    title: '你收到了一份奖品',
    content: gift.note ?? reason,
    link: itemType === 'pet_species' ? '/' : '/inventory',
    attachment: { kind: 'item', giftId: gift.giftId, name, icon, qty: gift.qty, itemType, creditPack },
    at,
  })
  return gift
}

export function claimGift(studentId: string, giftId: string): ClaimedGift {
  const gift = findGift(giftId)
  if (gift?.studentId !== studentId) return { ok: false, reason: '没有找到这份奖品' }
  if (gift.status === 'revoked') return { ok: false, reason: '这份奖品已被撤回' }
  const already = gift.status === 'claimed'
  if (!already) addItem(studentId, { ...gift.snapshot, itemId: gift.itemId }, gift.qty)
  gift.status = 'claimed'
  gift.claimedAt ??= now()
  const { name, type, payload } = gift.snapshot
  return { ok: true, already, name, petSpeciesId: type === 'pet_species' ? payload?.speciesId : undefined }
}
