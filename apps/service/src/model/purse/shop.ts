import type { Outcome, SavingsGoal, ShopItem } from '#api/walletApi.ts'
import { entryOf } from '#domain/lookup.ts'
import { isEnglishTreeSeedItem } from '#domain/shopItems.ts'
import { bookCredits } from '#model/family/credits.ts'
import { accountOf, findPupil } from '#model/family/pupils.ts'
import { switches } from '#model/family/switches.ts'
import { skillBonusOf } from '#model/practice/skills.ts'
import { avatarFrameIdOf, creditPackAmount, isEquippable, isSavingsGoalType } from '#page/shop/shopItem.ts'
import { badRequest } from '#server/errors.ts'
import { perPupil } from '#server/store.ts'
import { bookBeans, payBeans } from './beans.ts'
import { isPromised } from './gifts.ts'
import { addItem, findItem, findStock, itemOf, owns, ownsForGood, shopItems, stockOf, takeItem } from './inventory.ts'
import { isWithdrawn } from './petContent.ts'
import { isPetEnabled } from './pets.ts'

export const refused = (reason: string): Outcome => ({ ok: false, reason })
const NOT_ON_SALE = refused('这件商品已经下架了')
const OWNED = refused('你已经有这件商品了')
const PROMISED = refused('你有一份同样的奖品还没领，不用花糖豆：在「商城」上方点「领取」就好')
const NO_GOAL = refused('还没有设置存钱罐目标')

/** What is on sale. There is no seed while nobody has a place for the tree, and nothing that designers have withdrawn. */
export const shelf = (): ShopItem[] =>
  shopItems()
    .filter((item) => item.status !== 'off' && !isWithdrawn(item))
    .filter((item) => switches().englishTree || !isEnglishTreeSeedItem(item))
    .sort((one, other) => (one.sortOrder ?? 0) - (other.sortOrder ?? 0))

/** The shelf at the prices that the pupil's equipped skills make, without goods for pets that are switched off. */
export function shelfOf(studentId: string): ShopItem[] {
  const { shopDiscountRatio } = skillBonusOf(studentId)
  return shelf()
    .filter(({ type }) => isPetEnabled(studentId) || !type.startsWith('pet_'))
    .map((item) => ({ ...item, price: Math.round(item.price * (1 - shopDiscountRatio)) }))
}

const onSale = (studentId: string, itemId?: string) => shelfOf(studentId).find((item) => item.itemId === itemId)

const EFFECT_FIELDS = { menu_effect: 'menuEffect', filter_effect: 'filterEffect', load_effect: 'loadEffect' } as const

/** One item of a type is worn at a time, and the profile shows it. */
export function equip(studentId: string, itemId: string, equipped: boolean): void {
  const [row, item] = [findStock(studentId, itemId), findItem(itemId)]
  if (!row || !item || !isEquippable(item)) throw badRequest('背包里没有这件可以装备的物品')
  if (!equipped && !row.equipped) return
  for (const other of stockOf(studentId)) if (findItem(other.itemId)?.type === item.type) other.equipped = false
  row.equipped = equipped

  const [pupil, account] = [findPupil(studentId), accountOf(studentId)]
  const effectField = entryOf(EFFECT_FIELDS, item.type)
  if (effectField) pupil[effectField] = equipped ? item.payload?.effectId : ''
  if (item.type === 'avatar_frame') pupil.avatarFrame = (equipped && avatarFrameIdOf(item)) || ''
  if (!account) return
  if (item.type === 'skin') account.skin = equipped ? item.payload?.skinId : 'default'
  if (item.type === 'avatar' && (equipped || account.avatar === item.icon)) account.avatar = equipped ? item.icon : ''
}

/** Nobody pays more than was agreed to. */
export function purchase(studentId: string, itemId?: string, agreed = Number.POSITIVE_INFINITY): Outcome {
  const item = onSale(studentId, itemId)
  if (!item) return NOT_ON_SALE
  if (isEnglishTreeSeedItem(item) && findPupil(studentId).englishTreeUnlocked) return refused('英语树已经种下了')
  if (ownsForGood(studentId, item)) return OWNED
  if (isPromised(studentId, item)) return PROMISED
  if (item.price > agreed) return refused(`价格刚刚变成了 ${item.price} 糖豆，这次没有买，也没有扣糖豆`)
  const scene = item.type === 'donation' ? 'donation' : 'shop'
  const paid = payBeans(studentId, item.price, scene, { refId: item.itemId, note: item.name })
  if (!paid.ok) return paid
  addItem(studentId, item)
  if (entryOf(EFFECT_FIELDS, item.type)) equip(studentId, item.itemId, true)
  return { ok: true }
}

export function consume(studentId: string, itemId: string) {
  const [pupil, row] = [findPupil(studentId), findStock(studentId, itemId)]
  const item = row && itemOf(row)
  if (!item) return refused('背包里没有这件物品')
  const credits = creditPackAmount(item) ?? undefined
  if (credits)
    bookCredits({ tenantId: pupil.tenantId, studentId, type: 'reward', scene: 'credit_pack', amount: credits })
  else if (!isEnglishTreeSeedItem(item)) return refused('这件物品不能直接使用')
  else if (pupil.englishTreeUnlocked) return refused('英语树已经种下了')
  else pupil.englishTreeUnlocked = true
  takeItem(studentId, itemId)
  return { ok: true, name: item.name, credits }
}

export const jarOf = perPupil('savings', 1, (): { savings: SavingsGoal | null } => ({ savings: null }))

/** Empties the jar, gives back what is not `spent`, and tells how much that was. */
function emptyJar(studentId: string, spent = 0): number {
  const jar = jarOf(studentId)
  const refunded = (jar.savings?.saved ?? 0) - spent
  bookBeans(studentId, 'refund', refunded, 'savings')
  jar.savings = null
  return refunded
}

export function setGoal(studentId: string, itemId?: string) {
  const item = onSale(studentId, itemId)
  if (!item) return NOT_ON_SALE
  if (!isSavingsGoalType(item)) return refused('只有皮肤、头像和头像框可以设为目标')
  if (owns(studentId, item)) return OWNED
  if (isPromised(studentId, item)) return PROMISED
  if (jarOf(studentId).savings?.targetItemId === itemId) return { ok: true, unchanged: true }
  const refunded = emptyJar(studentId)
  jarOf(studentId).savings = { targetItemId: item.itemId, targetPrice: item.price, saved: 0 }
  return { ok: true, refunded }
}

export function deposit(studentId: string, amount = 0): Outcome {
  const { savings } = jarOf(studentId)
  if (!savings) return NO_GOAL
  if (!Number.isInteger(amount) || amount < 1) return refused('至少存入 1 颗糖豆')
  const paid = payBeans(studentId, amount, 'savings', { refId: savings.targetItemId })
  if (paid.ok) savings.saved += amount
  return paid
}

export function redeem(studentId: string): Outcome {
  const { savings } = jarOf(studentId)
  if (!savings) return NO_GOAL
  const item = findItem(savings.targetItemId)
  if (!item) return NOT_ON_SALE
  if (owns(studentId, item)) return refused('你已经有这件商品了，放弃目标可以退回糖豆')
  if (isPromised(studentId, item)) return PROMISED
  if (savings.saved < savings.targetPrice) return refused('还没有攒够')
  emptyJar(studentId, savings.targetPrice)
  addItem(studentId, item)
  return { ok: true }
}

export function giveUpGoal(studentId: string): Outcome {
  if (!jarOf(studentId).savings) return NO_GOAL
  emptyJar(studentId)
  return { ok: true }
}
