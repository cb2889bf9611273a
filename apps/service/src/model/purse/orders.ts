import { randomInt, randomUUID } from 'node:crypto'
import type { AdminPaymentOrder } from '#api/paymentsAdminApi.ts'
import type { PaymentOrder } from '#api/paymentsApi.ts'
import type { FirstTopupPetOffer } from '#api/promotionsApi.ts'
import { isRunning, paymentSettings, promotionRate } from '#model/family/billing.ts'
import { bookCredits } from '#model/family/credits.ts'
import { sendMessage } from '#model/family/messages.ts'
import { rewardInviter } from '#model/family/partners.ts'
import { people } from '#model/family/people.ts'
import { pupils } from '#model/family/pupils.ts'
import { switches } from '#model/family/switches.ts'
import { promoBonusCredits } from '#page/credits/amounts.ts'
import { dayOf, now } from '#server/days.ts'
import { badRequest, notFound } from '#server/errors.ts'
import { slice } from '#server/store.ts'
import { rounded } from '#server/sums.ts'
import { grantGift } from './gifts.ts'
import { adoptedSpeciesOf } from './inventory.ts'
import { allSpecies } from './petContent.ts'

/** `payKey` is the secret in the address of its pay page. `credits` is without what the promotion adds. */
export type Order = PaymentOrder &
  AdminPaymentOrder & {
    tenantId: string
    payKey: string
    createdAt: string
    expireAt: string
    /** Of a closed order that had been paid, so that the money can still go back. */
    wasPaid?: boolean
    paidAt?: string
    /** The first-recharge pet that was promised when the order was paid, until it is given. */
    pet?: { speciesId?: string; name: string }
  }

const storedOrders = slice('orders', 1, (): Order[] => [])

/** Oldest first. No timer runs: an order whose time is up expires when somebody next looks. */
export function allOrders(): Order[] {
  for (const order of storedOrders()) {
    if (order.status !== 'pending' || order.expireAt > now()) continue
    order.status = 'expired'
  }
  return storedOrders()
}

export const ordersOf = (tenantId: string): Order[] => allOrders().filter((order) => order.tenantId === tenantId)

export function findOrder(fits: (order: Order) => boolean): Order {
  const order = allOrders().find(fits)
  if (!order) throw notFound('订单')
  return order
}

/** Seeds give the time, and their orders knew no promotion. */
export function placeOrder(tenantId: string, packageId: string, channel: string, at?: string): Order {
  const { packages, orderExpireMinutes } = paymentSettings()
  const pack = packages.find(({ id, enabled }) => id === packageId && enabled !== false)
  if (!pack) throw badRequest('该套餐已下架')
  const createdAt = at ?? now()
  const promoCredits = at ? 0 : promoBonusCredits(pack.credits, promotionRate())
  const order: Order = {
    orderNo: `VL${dayOf(createdAt).replaceAll('-', '')}${randomInt(1e9, 1e10)}`,
    payKey: randomUUID(),
    tenantId,
    status: 'pending',
    channel,
    tradeType: 'page',
    amountYuan: pack.priceYuan,
    credits: pack.credits,
    packageLabel: pack.label,
    promoApplied: promoCredits > 0,
    promoCredits,
    createdAt,
    expireAt: new Date(Date.parse(createdAt) + orderExpireMinutes * 60_000).toISOString(),
  }
  storedOrders().push(order)
  return order
}

const childrenOf = (tenantId: string) => pupils().filter((pupil) => pupil.tenantId === tenantId)

/** On offer to a family until its first order is credited, unless all its children have that pet. */
function firstTopupPetFor(tenantId: string, at = now()): FirstTopupPetOffer | undefined {
  const offer = paymentSettings().promotion.firstTopupPet
  if (!offer) return undefined
  const name = allSpecies().find(({ speciesId }) => speciesId === offer.speciesId)?.name ?? ''
  const isFirst = !ordersOf(tenantId).some(({ status }) => status === 'credited')
  const children = childrenOf(tenantId)
  const isNew = !children.length || children.some(({ _id }) => !adoptedSpeciesOf(_id).includes(offer.speciesId ?? ''))
  const active = offer.enabled && isRunning(offer, Date.parse(at)) && isFirst && isNew
  return { active, name, minYuan: offer.minYuan, endAt: offer.endAt }
}

/** What the family is told of it: nothing while nobody has pets. */
export const promisedPetFor = (tenantId: string) => (switches().pets ? firstTopupPetFor(tenantId) : undefined)

/** The time of the payment decides on the pet, however much later the order is credited. */
function notePayment(order: Order, at: string): void {
  if (order.paidAt) return
  order.paidAt = at
  const offer = firstTopupPetFor(order.tenantId, at)
  const { speciesId } = paymentSettings().promotion.firstTopupPet ?? {}
  if (offer?.active && order.amountYuan >= offer.minYuan) order.pet = { speciesId, name: offer.name }
}

/** Books the credits, the first-recharge pet and the inviter's reward, once. */
export function creditOrder(order: Order, at = now()): void {
  if (order.status === 'credited') return
  if (order.refundAmountYuan && refundableOf(order) === 0) throw badRequest('订单已全额退款,不能再入账')
  const { tenantId, credits, promoCredits = 0 } = order
  notePayment(order, at)
  // Of several that were paid before one was credited, only the first brings it.
  if (ordersOf(tenantId).some(({ status }) => status === 'credited')) order.pet = undefined
  order.status = 'credited'
  bookCredits({
    tenantId,
    type: 'recharge',
    scene: 'recharge',
    amount: credits + promoCredits,
    note: `订单 ${order.orderNo}`,
    at,
  })
  rewardInviter(order, at)
  if (!order.pet || givePet(order, at) || !switches().pets) return
  const content = '添加孩子以后，请在活动结束前打开「优惠活动」，它就会送到孩子的「消息」里。'
  tellParents(tenantId, { title: `宠物「${order.pet.name}」在等你的孩子`, content, link: '/parent/promo', at })
}

function tellParents(tenantId: string, message: { title: string; content: string; link?: string; at?: string }): void {
  for (const person of people()) {
    if (person.tenantId === tenantId && person.roles.includes('parent')) {
      sendMessage(person.userId, { type: 'system', ...message })
    }
  }
}

/** One for each child; false while there is none, or while nobody has pets. */
function givePet(order: Order, at?: string): boolean {
  const { tenantId, orderNo, pet } = order
  const children = childrenOf(tenantId)
  if (!pet || !switches().pets || !children.length) return false
  const { name, speciesId } = pet
  order.pet = undefined
  for (const { _id } of children) {
    const snapshot = { name, icon: '🎁', type: 'pet_species' as const, payload: { speciesId } }
    grantGift(_id, { itemId: `first-topup:${orderNo}`, qty: 1, reason: '家里第一次充值的礼物', snapshot, at })
  }
  const content = '每个孩子的「消息」里都有一份礼物，点「领取」，它就住进宠物图鉴。'
  tellParents(tenantId, { title: `宠物「${name}」已经送出`, content, at })
  return true
}

/** The pet that a family earned before it had a child or while pets were off, for as long as the campaign runs. */
export function giveWaitingPet(tenantId: string): void {
  const offer = paymentSettings().promotion.firstTopupPet
  const order = ordersOf(tenantId).find(({ status, pet }) => status === 'credited' && pet)
  if (order && offer?.enabled && isRunning(offer)) givePet(order)
}

/** The provider's word that the money has come; it counts only for an order that waits for it. */
export function payOrder(order: Order): void {
  if (order.status !== 'pending') return
  order.status = 'paid'
  notePayment(order, now())
  order.tradeNo = `T${randomInt(1e13, 1e14)}`
  if (paymentSettings().autoCredit) creditOrder(order)
}

/**
 * The parent's word that the money is sent. No provider tells of a payment by collection code, so for such an order it
 * holds until an operator has looked, and also when it comes just after the order's time was up or it was closed.
 */
export function reportPaid(order: Order): void {
  if (order.tradeType !== 'qrcode' || order.wasPaid || order.status === 'credited') return
  order.status = 'paid'
  // The word may come days later, but the code stood there only until then.
  notePayment(order, [now(), order.expireAt].sort()[0])
}

/** What has been paid and not yet given back. */
export const refundableOf = ({ status, wasPaid, amountYuan, refundAmountYuan = 0 }: Order): number =>
  status === 'paid' || status === 'credited' || wasPaid ? rounded(amountYuan - refundAmountYuan, 2) : 0

/** Only money goes back: credits and commission stay. Parents are told why, where a reason is given. */
export function refundOrder(order: Order, amountYuan: number, reason?: string): void {
  if (!(amountYuan > 0) || amountYuan !== rounded(amountYuan, 2)) throw badRequest('退款金额须为正数,最多两位小数')
  if (amountYuan > refundableOf(order)) throw badRequest(`超过可退余额 ¥${refundableOf(order).toFixed(2)}`)
  order.refundStatus = 'refunded'
  order.refundAmountYuan = rounded((order.refundAmountYuan ?? 0) + amountYuan, 2)
  if (!reason?.trim()) return
  const content = `订单 ${order.orderNo}，退款原因：${reason.trim()}`
  tellParents(order.tenantId, { title: `已退款 ¥${amountYuan.toFixed(2)}`, content, link: '/parent/credits' })
}
