import { randomUUID } from 'node:crypto'
import type { PartnerProfileRow, PartnerWithdrawalRow } from '#api/partnerAdminApi.ts'
import { isoWeekKeyOf } from '#domain/periods.ts'
import { endOfDayIn } from '#model/family/billing.ts'
import { bookCredits, REGISTER_BONUS } from '#model/family/credits.ts'
import { partnerBooks, partnerSettings, referrals } from '#model/family/partners.ts'
import { addPerson } from '#model/family/people.ts'
import { creditOrder, type Order, placeOrder, refundOrder } from '#model/purse/orders.ts'
import { dayAgo, timeAgo } from '#server/days.ts'
import { slice } from '#server/store.ts'
import { billingHistory } from './billing.ts'

const HE = { tenantId: 't-partner-hejing', name: '何静', phone: '13800000031' }
const TANG = { tenantId: 't-partner-tangwei', name: '唐伟', phone: '13800000032' }
const LUO = { tenantId: 't-partner-luomin', name: '罗敏', phone: '13800000033' }
const FENG = { tenantId: 't-partner-fengtao', name: '冯涛', phone: '13800000034' }

type Parent = typeof HE

const payeeOf = ({ tenantId, name, phone }: Parent) => ({
  tenantId,
  realName: name,
  phone,
  payoutChannel: 'alipay',
  payoutAccount: phone,
  payoutAccountName: name,
})

function apply(parent: Parent, daysBack: number, outcome: Partial<PartnerProfileRow>): void {
  const createdAt = timeAgo(daysBack, '21:10')
  partnerBooks().profiles.push({
    id: randomUUID(),
    ...payeeOf(parent),
    status: 'pending',
    createdAt,
    agreementVersion: partnerSettings().agreementVersion,
    agreementAcceptedAt: createdAt,
    ...(outcome.status && { reviewedAt: timeAgo(daysBack - 1, '10:05'), reviewedBy: '运营' }),
    ...outcome,
  })
}

function withdraw(amountYuan: number, daysBack: number, outcome: Partial<PartnerWithdrawalRow> = {}): void {
  partnerBooks().withdrawals.push({
    id: randomUUID(),
    ...payeeOf(HE),
    amountYuan,
    status: 'pending',
    createdAt: timeAgo(daysBack, '12:40'),
    weekKey: isoWeekKeyOf(dayAgo(daysBack)),
    ...outcome,
  })
}

const order = ({ tenantId }: Parent, packageId: string, channel: string, daysBack: number, state?: Partial<Order>) =>
  Object.assign(placeOrder(tenantId, packageId, channel, timeAgo(daysBack, '20:15')), state)

function buy(parent: Parent, packageId: string, daysBack: number): Order {
  const bought = order(parent, packageId, 'alipay', daysBack, { tradeNo: `T882104573190${daysBack + 10}` })
  creditOrder(bought, bought.createdAt)
  return bought
}

/** A partner, the families that she invited, and something of every kind for an operator to review. */
slice('partnerHistory', 1, () => {
  billingHistory()
  for (const parent of [HE, TANG, LUO, FENG]) {
    const { tenantId, name, phone } = parent
    const createdAt = timeAgo(parent === HE ? 60 : 45, '19:00')
    addPerson({ ...parent, roles: ['parent'], account: phone, createdAt })
    bookCredits({ tenantId, type: 'reward', scene: 'register_bonus', amount: REGISTER_BONUS, at: createdAt })
    if (parent !== HE)
      referrals().push({ tenantId: HE.tenantId, refereeTenantId: tenantId, refereeName: name, createdAt })
  }
  apply(HE, 50, { status: 'approved', note: '班级家委会成员,常在年级家长群里分享学习方法' })
  apply(FENG, 9, { status: 'rejected', payoutAccountName: '冯小涛', rejectReason: '收款账户户名与实名不一致' })
  apply(TANG, 2, { payoutChannel: 'wechat', note: '经营一家社区书店' })

  buy(TANG, 'p300', 41)
  buy(LUO, 'p300', 26)
  refundOrder(buy(FENG, 'p100', 18), 100)
  const reversal = { status: 'reversed', reversedAt: timeAgo(17, '09:30'), reverseReason: '订单已全额退款' }
  Object.assign(partnerBooks().earnings.at(-1)!, reversal)
  buy(TANG, 'p300', 13)
  buy(LUO, 'p100', 5)

  withdraw(45, 33, { status: 'paid', paidAt: timeAgo(31, '15:20'), payoutRef: 'P20045518830271' })
  withdraw(45, 21, { status: 'rejected', rejectReason: '存在异常订单待核实' })
  withdraw(45, 10, { status: 'approved' })
  withdraw(30, 2)

  order(HE, 'p50', 'wechat', 7, { status: 'expired' })
  order(FENG, 'p10', 'alipay', 4, { status: 'closed', note: '管理端关闭' })
  order(HE, 'p100', 'wechat', 2, { status: 'paid', paidAt: timeAgo(2), tradeNo: 'T42000261873045' })
  // It waits for a month, so that a trial finds an unpaid order on any day.
  order(LUO, 'p50', 'alipay', 1, {
    expireAt: endOfDayIn(30),
    lastChannelError: '支付宝网关未响应',
    lastChannelErrorAt: timeAgo(1, '20:21'),
  })
  return {}
})
