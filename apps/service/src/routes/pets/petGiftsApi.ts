import { randomUUID } from 'node:crypto'
import type { drawPetGift, listPetGifts } from '#api/petGiftsApi.ts'
import type { ShopItem } from '#api/walletApi.ts'
import { bookBeans } from '#model/purse/beans.ts'
import { isPrize, isPromised } from '#model/purse/gifts.ts'
import { addItem, findItem, ownsForGood } from '#model/purse/inventory.ts'
import { isWithdrawn } from '#model/purse/petContent.ts'
import { petConfig, petGiftDraws, petGifts, requirePet } from '#model/purse/pets.ts'
import { PET_GIFT_THRESHOLD_DEFAULT } from '#page/pets/petState.ts'
import { answer } from '#server/answer.ts'
import { now } from '#server/days.ts'
import { badRequest } from '#server/errors.ts'
import { dice } from '#server/random.ts'
import { sumOf } from '#server/sums.ts'

const canGet = (studentId: string, item?: ShopItem) =>
  isPrize(item) && !isWithdrawn(item) && !ownsForGood(studentId, item) && !isPromised(studentId, item)

const offer = (studentId: string) => ({
  enabled: petConfig().gift?.enabled !== false,
  threshold: petConfig().gift?.threshold || PET_GIFT_THRESHOLD_DEFAULT,
  gifts: petGifts()
    .filter((gift) => gift.status === 'active' && (gift.kind === 'beans' || canGet(studentId, findItem(gift.itemId))))
    .sort((one, other) => one.sortOrder - other.sortOrder),
})

answer<typeof listPetGifts>('GET /students/:id/pet/gifts', ({ pupil }) => offer(pupil._id))

answer<typeof drawPetGift>('POST /students/:id/pet/gift/draw', ({ pupil: { _id: studentId } }) => {
  const pet = requirePet(studentId)
  const { enabled, threshold, gifts } = offer(studentId)
  if (!enabled) throw badRequest('礼物还在准备中')
  if (gifts.length === 0) throw badRequest('礼物池还没配置')
  if (pet.intimacy < threshold) throw badRequest('亲密度还没攒满')
  const lot = dice(petGiftDraws().length).between(
    0,
    sumOf(gifts, ({ weight }) => weight),
  )
  const gift = gifts.find((_, at) => lot < sumOf(gifts.slice(0, at + 1), ({ weight }) => weight))!
  const { name, icon, weight } = gift
  const drawn = { giftIcon: icon, giftName: name, weightAtDraw: weight, intimacyBefore: Math.floor(pet.intimacy) }
  petGiftDraws().push({ _id: randomUUID(), createdAt: now(), studentId, ...drawn })
  pet.intimacy = 0
  if (gift.kind === 'beans') {
    bookBeans(studentId, 'gift', gift.beans, 'pet_gift')
    return { gift: { name, icon, beans: gift.beans }, target: 'beans' }
  }
  const item = findItem(gift.itemId)!
  addItem(studentId, item, gift.qty)
  return { gift: { name, icon, qty: gift.qty }, target: item.type === 'pet_species' ? 'pet' : 'inventory' }
})
