import { bookCredits, creditLinesOf, REGISTER_BONUS } from '#model/family/credits.ts'
import { referrals } from '#model/family/partners.ts'
import { addPerson } from '#model/family/people.ts'
import { findPupil } from '#model/family/pupils.ts'
import { creditOrder, placeOrder } from '#model/purse/orders.ts'
import { chargePaper } from '#model/work/papers/paperCharges.ts'
import { papersOf } from '#model/work/papers/papers.ts'
import { PRACTISED_PUPIL } from '#seed/people.ts'
import { timeAgo } from '#server/days.ts'
import { slice } from '#server/store.ts'
import { history } from './history.ts'

const INVITED = [
  { tenantId: 't-invited-zhou', name: '周爸爸', phone: '13800000021', daysBack: 34, packageId: 'p50' },
  { tenantId: 't-invited-chen', name: '陈妈妈', phone: '13800000022', daysBack: 8, packageId: 'p10' },
]

/** The orders behind the family's recharges, what its papers cost, and the two families that it invited. */
export const billingHistory = slice('billingHistory', 1, () => {
  history()
  const { tenantId } = findPupil(PRACTISED_PUPIL)
  for (const { type, createdAt } of creditLinesOf(tenantId)) {
    if (type === 'recharge') placeOrder(tenantId, 'p50', 'alipay', createdAt).status = 'credited'
  }
  for (const paper of papersOf(PRACTISED_PUPIL)) {
    if (paper.status === 'done') chargePaper({ ...paper, paidFor: [] }, PRACTISED_PUPIL, paper.createdAt)
  }
  for (const { daysBack, packageId, ...parent } of INVITED) {
    const createdAt = timeAgo(daysBack, '20:30')
    addPerson({ ...parent, roles: ['parent'], account: parent.phone, createdAt })
    bookCredits({
      tenantId: parent.tenantId,
      type: 'reward',
      scene: 'register_bonus',
      amount: REGISTER_BONUS,
      at: createdAt,
    })
    referrals().push({ tenantId, refereeTenantId: parent.tenantId, refereeName: parent.name, createdAt })
    const paidAt = timeAgo(daysBack - 2, '21:00')
    creditOrder(placeOrder(parent.tenantId, packageId, 'wechat', paidAt), paidAt)
  }
  return {}
})
