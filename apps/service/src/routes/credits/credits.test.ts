import { expect, test } from 'vitest'
import type { CheckInResult, CreditsAccount } from '#api/creditsApi.ts'
import type { PartnerOverview } from '#api/partnerApi.ts'
import type { PaymentOrder } from '#api/paymentsApi.ts'
import { paymentSettings } from '#model/family/billing.ts'
import { allMessages } from '#model/family/messages.ts'
import { addPupil } from '#model/family/pupils.ts'
import { switches } from '#model/family/switches.ts'
import { claimGift, giftsOf } from '#model/purse/gifts.ts'
import { adoptedSpeciesOf } from '#model/purse/inventory.ts'
import { creditOrder, giveWaitingPet, payOrder, placeOrder, promisedPetFor } from '#model/purse/orders.ts'
import { serviceForTests } from '#server/testing.ts'

const { service, parent, nobody, signedIn } = await serviceForTests()

const balance = async () => (await parent.get<CreditsAccount>('/credits/account')).balance
const order = () => parent.post<PaymentOrder>('/payments/orders', { packageId: 'p10', channel: 'alipay', payCaps: [] })
const pay = ({ payUrl }: PaymentOrder) => fetch(payUrl!, { method: 'POST' })

test('an order is credited once, a cancelled one never, and a paid one is not cancelled', async () => {
  const before = await balance()
  const [paid, cancelled] = [await order(), await order()]
  await parent.post(`/payments/orders/${cancelled.orderNo}/cancel`)
  for (const one of [paid, paid, cancelled]) await pay(one)
  await nobody.put(`/_control/payments/orders/${paid.orderNo}`, { status: 'credited' })
  expect(await balance()).toBeCloseTo(before + 120)
  await expect(parent.post(`/payments/orders/${paid.orderNo}/cancel`)).rejects.toThrow('400')
  await expect(signedIn('admin').get(`/payments/orders/${paid.orderNo}`)).rejects.toThrow('404')
})

test('a family checks in once a day', async () => {
  const first = await parent.post<CheckInResult>('/credits/check-in')
  expect(await parent.post('/credits/check-in')).toEqual({ ...first, alreadyCheckedIn: true })
})

test('only the first recharge brings the pet, which is neither promised nor given while pets are switched off', () =>
  service.inWorld(() => {
    const isPromised = [false, true].map((pets) => {
      switches().pets = pets
      return promisedPetFor('t-newcomer')?.active
    })
    expect(isPromised).toEqual([undefined, true])
    switches().pets = false
    for (const _ of [1, 2]) creditOrder(placeOrder('t-newcomer', 'p50', 'wechat'))
    giveWaitingPet('t-newcomer')
    expect([giftsOf('s-xiaomiao'), allMessages().filter(({ title }) => title.includes('团兔'))]).toEqual([[], []])
    switches().pets = true
    for (const _ of [1, 2]) giveWaitingPet('t-newcomer')
    expect(giftsOf('s-xiaomiao').map(({ snapshot }) => snapshot.name)).toEqual(['团兔'])
  }))

test('the pet of the first recharge is promised unless all children have it, and comes to those who lack it', () =>
  service.inWorld(() => {
    const tenantId = 't-early'
    const join = (name: string) => addPupil({ tenantId, name, stage: 'primary', grade: 4 })._id
    const first = join('小冬')
    adoptedSpeciesOf(first).push('sp_tuantu')
    expect(promisedPetFor(tenantId)?.active).toBe(false)
    const second = join('小雪')
    expect(promisedPetFor(tenantId)?.active).toBe(true)
    creditOrder(placeOrder(tenantId, 'p50', 'wechat'))
    for (const id of [first, second]) claimGift(id, giftsOf(id)[0].giftId)
    expect([first, second].map(adoptedSpeciesOf)).toEqual([['sp_tuantu'], ['sp_tuantu']])
  }))

test('the pet that an order had earned when it was paid comes after the campaign, and waits for a first child', () =>
  service.inWorld(() => {
    const [tenantId, campaign] = ['t-new-family', paymentSettings().promotion.firstTopupPet!]
    const giftNames = (studentId: string) => giftsOf(studentId).map(({ snapshot }) => snapshot.name)
    const { endAt } = campaign
    paymentSettings().autoCredit = false
    const order = placeOrder(tenantId, 'p50', 'wechat')
    payOrder(order)
    campaign.endAt = new Date().toISOString()
    creditOrder(order)
    const child = addPupil({ tenantId, name: '小新', stage: 'primary', grade: 3 })
    giveWaitingPet(tenantId)
    expect(giftNames(child._id)).toEqual([])
    campaign.endAt = endAt
    for (const _ of [1, 2]) giveWaitingPet(tenantId)
    expect(giftNames(child._id)).toEqual(['团兔'])

    // Paid before the campaign, credited while it runs.
    const early = placeOrder('t-early', 'p50', 'wechat')
    Object.assign(early, { paidAt: '2020-01-01T00:00:00.000Z', status: 'paid' })
    creditOrder(early)
    expect(early.pet).toBeUndefined()
    paymentSettings().autoCredit = true
  }))

test('commission begins with the approval, replaces the share reward, and is withdrawn once', async () => {
  const invitedBuys = () =>
    nobody.post('/_control/payments/purchases', { tenantId: 't-invited-zhou', packageId: 'p300' })
  const applicant = { realName: '林青', phone: '13800000001', payoutChannel: 'alipay', payoutAccount: '13800000001' }
  await parent.post('/partner/apply', { ...applicant, agreementAccepted: true, agreementVersion: '1.4' })
  const before = await balance()
  await invitedBuys()
  await nobody.put('/_control/partner/t-family', { status: 'approved' })
  await invitedBuys()
  expect(await balance()).toBeCloseTo(before + 300)

  await expect(parent.post('/partner/withdrawals', { amountYuan: 45.01 })).rejects.toThrow('超过可提现金额')
  await parent.post('/partner/withdrawals', { amountYuan: 20 })
  await expect(parent.post('/partner/withdrawals', { amountYuan: 20 })).rejects.toThrow('本周提现次数已用完')
  expect((await parent.get<PartnerOverview>('/partner/overview')).stats).toMatchObject({
    availableYuan: 25,
    lockedYuan: 20,
  })
})
