import { expect, test } from 'vitest'
import type { CreditsAccount } from '#api/creditsApi.ts'
import type { NotificationPage } from '#api/notificationsApi.ts'
import type { PartnerSummary } from '#api/partnerAdminApi.ts'
import type { PartnerOverview } from '#api/partnerApi.ts'
import type { AdminPaymentOrder, PaymentsConfig } from '#api/paymentsAdminApi.ts'
import type { PaymentOrder } from '#api/paymentsApi.ts'
import type { PromotionAccount } from '#api/promotionsApi.ts'
import { pricing } from '#model/family/billing.ts'
import { allCreditLines } from '#model/family/credits.ts'
import { attemptsOf } from '#model/practice/attempts.ts'
import { drawAnew } from '#model/practice/drawnQuestions.ts'
import { findQuestion, questionSupply } from '#model/practice/questions.ts'
import { chargeWork } from '#model/purse/charges.ts'
import { recordAttempt } from '#model/work/answers/answering.ts'
import { sampleOf } from '#seed/questionBank.ts'
import { PATTERNS } from '#seed/questions/pattern.ts'
import { serviceForTests } from '#server/testing.ts'

const { service, operator, parent, nobody } = await serviceForTests()
const { inWorld } = service

const CONFIG = '/admin/payments/config'
const orders = async (status: string) =>
  (await operator.get<{ items: AdminPaymentOrder[] }>(`/admin/payments/orders?status=${status}`)).items
/** The address of the newest row of a list. */
const newest = async (list: string, status: string) => {
  const { items } = await operator.get<{ items: { id: string }[] }>(`/admin/partner/${list}?status=${status}`)
  return `/admin/partner/${list}/${items[0].id}`
}

test('all work follows the prices, which leave each sum as it is while nobody changes them', () =>
  inWorld(() => {
    const family = { _id: 's-xiaohe', tenantId: 't-family' }
    const sums = () =>
      (
        [
          ...(['answer_analysis', 'homework_photo', 'reading_feedback'] as const),
          ...(['classics_review', 'classical_recall', 'cn_phrase_review'] as const),
        ] as const
      ).map((scene) => chargeWork(family, scene))
    expect(sums()).toEqual([1.25, 2, 0.5, 0.5, 0.2, 0.2])
    pricing().coefficient = 60
    expect(sums()).toEqual([2.5, 4, 1, 1, 0.4, 0.4])
    pricing().coefficient = 30
  }))

test('a question that comes again is charged once, and only where it was never answered perfectly', () =>
  inWorld(() => {
    const lines = () => allCreditLines().flatMap(({ scene, amount }) => (scene === 'question_reuse' ? amount : []))
    const serve = (id: string, studentId = 's-xiaomiao') => questionSupply(studentId).serve(findQuestion(id))
    const miss = (questionId: string) => recordAttempt({ studentId: 's-xiaomiao', questionId, answer: '1' })
    serve('q-math-books')
    expect(lines()).toEqual([])
    miss('q-math-books')
    serve('q-math-books')
    // Free as long as operators ask nothing for it, and noted all the same.
    expect(lines()).toEqual([-0])
    pricing().questionReuseRate = 0.3
    serve('q-math-books')
    serve(attemptsOf('s-xiaohe').find(({ result }) => result.isPerfect)!.questionId, 's-xiaohe')
    expect(lines()).toEqual([-0])
    // New figures make a new question.
    const drawn = sampleOf(PATTERNS[0])
    serve(drawn._id)
    miss(drawn._id)
    questionSupply('s-xiaomiao').serve(drawAnew('s-xiaomiao', drawn, 0)!)
    expect(lines()).toEqual([-0])
    miss('q-physics-bridge')
    serve('q-physics-bridge')
    expect(lines()).toEqual([-0, -0.3])
  }))

test('a recharge that is sent again is booked once', async () => {
  const recharge = (clientRequestId: string) =>
    operator.post<{ balance: number }>('/credits/recharge/admin', { tenantId: 't-family', amount: 50, clientRequestId })
  const { balance } = await recharge('a')
  expect([await recharge('a'), await recharge('b')]).toEqual([{ balance }, { balance: balance + 50 }])
})

test('prices are merged and a recharge reaches the family; a parent may do neither', async () => {
  await operator.put('/credits/pricing', { outputPricePerMillion: 0 })
  expect(await parent.get('/credits/pricing')).toMatchObject({ inputPricePerMillion: 2, outputPricePerMillion: 0 })
  const { balance } = await parent.get<CreditsAccount>('/credits/account')
  const recharge = { tenantId: 't-family', amount: 0.5 }
  await operator.post('/credits/recharge/admin', recharge)
  await expect(parent.post('/credits/recharge/admin', recharge)).rejects.toThrow('403')
  await expect(parent.put('/credits/pricing', { coefficient: 0 })).rejects.toThrow('403')
  expect((await parent.get<CreditsAccount>('/credits/account')).balance).toBeCloseTo(balance + 0.5)
})

test('a save keeps what it leaves out, gives no secret back, and is refused whole without the addresses', async () => {
  const before = await operator.get<PaymentsConfig>(CONFIG)
  const withKey = (privateKey: string) => ({ channels: { alipay: { mode: 'real', privateKey } } })
  await expect(operator.put(CONFIG, { ...withKey('pem'), creditsPerYuan: 1 })).rejects.toThrow('400')
  expect(await operator.get(CONFIG)).toEqual(before)

  await operator.put(CONFIG, { ...withKey('pem'), notifyBaseUrl: 'https://a.example', returnUrl: 'https://b.example' })
  expect(await operator.put(CONFIG, withKey(''))).toMatchObject({ ...before, ...withKey('__UNCHANGED__') })
})

test('an order is credited once, and refunded no further than it was paid', async () => {
  const [{ orderNo }] = await orders('pending')
  const act = (verb: string, body = {}) => operator.post<object>(`/admin/payments/orders/${orderNo}/${verb}`, body)
  await expect(act('refund', { amountYuan: 1 })).rejects.toThrow('400')
  const first = await act('confirm')
  expect(first).toMatchObject({ channelChecked: false, channelError: '支付宝网关未响应' })
  expect(await act('confirm')).toMatchObject({ alreadyCredited: true, balance: Reflect.get(first, 'balance') })
  await expect(act('close')).rejects.toThrow('400')
  await act('refund', { amountYuan: 30.1 })
  await expect(act('refund', { amountYuan: 19.91 })).rejects.toThrow('超过可退余额 ¥19.90')
  expect((await orders('credited'))[0]).toMatchObject({ orderNo, refundAmountYuan: 30.1, refundableYuan: 19.9 })
})

test("a payment by collection code holds by the parent's word, and closing it leaves the money refundable", async () => {
  const { channels } = await operator.get<PaymentsConfig>(CONFIG)
  const alipay = { ...channels.alipay, mode: 'mock', qrcodeUrl: '/payee.png' }
  await operator.put(CONFIG, { channels: { ...channels, alipay } })
  const order = () => parent.post<PaymentOrder>('/payments/orders', { packageId: 'p50', channel: 'alipay' })
  const ask = async ({ orderNo }: PaymentOrder, query = '') =>
    (await parent.get<PaymentOrder>(`/payments/orders/${orderNo}${query}`)).status
  const act = (verb: string, { orderNo }: PaymentOrder) => operator.post(`/admin/payments/orders/${orderNo}/${verb}`)
  const passTime = ({ orderNo }: PaymentOrder) =>
    nobody.put(`/_control/payments/orders/${orderNo}`, { expireAt: '2020-01-01T00:00:00.000Z' })

  const [credited, closed, unpaid] = [await order(), await order(), await order()]
  expect([await ask(credited), await ask(credited, '?manual=1')]).toEqual(['pending', 'paid'])
  for (const one of [credited, closed, unpaid]) await passTime(one)
  // Paid in the last seconds, told just after them.
  expect([await ask(closed), await ask(closed, '?manual=1')]).toEqual(['expired', 'paid'])
  expect([await ask(credited), await ask(unpaid)]).toEqual(['paid', 'expired'])
  expect((await orders('paid')).find(({ orderNo }) => orderNo === credited.orderNo)).toMatchObject({ credits: 600 })
  expect(await act('confirm', credited)).toMatchObject({ alreadyCredited: false, channelChecked: false })

  await act('close', closed)
  expect((await orders('closed')).map(({ refundableYuan }) => refundableYuan)).toEqual([50, 0])
  await act('refund', closed)
  expect(await ask(closed, '?manual=1')).toBe('closed')
  const paying = await order()
  await act('close', paying)
  expect(await ask(paying, '?manual=1')).toBe('paid')
  await expect(act('confirm', closed)).rejects.toThrow('400')
})

test('an order that was refunded in full is not credited', async () => {
  const { orderNo, amountYuan } = (await orders('paid'))[0]
  await operator.post(`/admin/payments/orders/${orderNo}/refund`, { amountYuan })
  await expect(operator.post(`/admin/payments/orders/${orderNo}/confirm`)).rejects.toThrow('已全额退款')
})

test('a rejection frees the amount and the week, a suspended partner still withdraws, a reversal is final', async () => {
  const overview = () => parent.get<PartnerOverview>('/partner/overview')
  const withdraw = () => parent.post('/partner/withdrawals', { amountYuan: 45 })
  const sharesFor = async () => (await parent.get<PromotionAccount>('/promotions/account')).shareEnabled
  const sharesBefore = await sharesFor()
  await parent.post('/partner/apply', { realName: '林青', agreementAccepted: true, agreementVersion: '1.4' })
  const profile = `${await newest('profiles', 'pending')}/review`
  await operator.post(profile, { action: 'approve' })
  // Commission takes the place of the credits.
  expect([sharesBefore, await sharesFor()]).toEqual([true, false])
  await nobody.post('/_control/payments/purchases', { tenantId: 't-invited-zhou', packageId: 'p300' })
  await operator.post(profile, { action: 'suspend', reason: '核实中' })

  await withdraw()
  const withdrawal = `${await newest('withdrawals', 'pending')}/review`
  await expect(operator.post(withdrawal, { action: 'paid', payoutRef: 'P1' })).rejects.toThrow('409')
  await operator.post(withdrawal, { action: 'reject', reason: '户名不符' })
  expect(await overview()).toMatchObject({ weekly: { used: 0 }, stats: { availableYuan: 45 } })

  const reversed = async () => (await operator.get<PartnerSummary>('/admin/partner/summary')).reversedCommissionYuan
  const before = await reversed()
  const earning = `${await newest('earnings', 'settled')}/reverse`
  await operator.post(earning, { reason: '退款' })
  await expect(operator.post(earning, { reason: '退款' })).rejects.toThrow('409')
  expect(await reversed()).toBe(before + 45)
  await expect(withdraw()).rejects.toThrow('超过可提现金额')
})

test('what is no longer earned is neither approved nor paid out', async () => {
  const buy = (packageId: string) =>
    nobody.post('/_control/payments/purchases', { tenantId: 't-invited-zhou', packageId })
  const review = async (status: string, body: object) =>
    operator.post(`${await newest('withdrawals', status)}/review`, body)
  const requests = async () => (await parent.get<PartnerOverview>('/partner/overview')).stats
  await operator.post(`${await newest('profiles', 'suspended')}/review`, { action: 'resume' })
  await buy('p300')
  await parent.post('/partner/withdrawals', { amountYuan: 45 })
  await review('pending', { action: 'approve' })
  await operator.post(`${await newest('earnings', 'settled')}/reverse`, { reason: '退款' })

  await expect(review('pending', { action: 'approve' })).rejects.toThrow('有效佣金只够再提现 ¥0.00')
  expect(await requests()).toMatchObject({ lockedYuan: 45, withdrawnYuan: 0 })
  await buy('p300')
  await review('pending', { action: 'approve' })
  await review('approved', { action: 'paid', payoutRef: 'P2' })
  expect(await requests()).toMatchObject({ lockedYuan: 0, withdrawnYuan: 45, availableYuan: 0 })
})

test('parents read why money came back', async () => {
  const { orderNo } = (await orders('credited')).find(({ confirmedByAdmin }) => confirmedByAdmin)!
  const refund = (reason?: string) =>
    operator.post(`/admin/payments/orders/${orderNo}/refund`, { amountYuan: 1, reason })
  await refund()
  await refund('重复付款')
  const { items } = await parent.get<NotificationPage>('/notifications')
  const told = items.flatMap(({ title, content }) => (title.includes('退款') ? [[title, content]] : []))
  expect(told).toEqual([['已退款 ¥1.00', `订单 ${orderNo}，退款原因：重复付款`]])
})

test('no promotion is told of while parents can buy nothing', async () => {
  const isOffered = async () => (await parent.get<PromotionAccount>('/promotions/account')).limitedActive
  expect(await isOffered()).toBe(true)
  await operator.put(CONFIG, { enabled: false })
  expect(await isOffered()).toBe(false)
})
