import type { CreditsPricing, creditsApi, ImagePricing } from '#api/creditsApi.ts'
import { imagePricing, pricing } from '#model/family/billing.ts'
import { allCreditLines, bookCredits, creditBalanceOf } from '#model/family/credits.ts'
import { people } from '#model/family/people.ts'
import { answer } from '#server/answer.ts'
import { badRequest, notFound } from '#server/errors.ts'
import { groupsOf } from '#server/sums.ts'

/** Prices that are left out keep their values. */
function merge(stored: object, prices: object = {}): void {
  if (!Object.values(prices).every((price) => Number.isFinite(price) && price >= 0)) throw badRequest('价格须为非负数')
  Object.assign(stored, prices)
}

answer.operator<typeof creditsApi.setPricing, CreditsPricing>(
  'PUT /credits/pricing',
  {
    inputPricePerMillion: 'number',
    outputPricePerMillion: 'number',
    coefficient: 'number',
    questionReuseRate: 'number',
    tokenDisplayFactor: 'number',
  },
  ({ body }) => merge(pricing(), body),
)

answer<typeof creditsApi.imagePricing>('GET /credits/image-pricing', imagePricing)

answer.operator<typeof creditsApi.setImagePricing, { pricing: ImagePricing }>(
  'PUT /credits/image-pricing',
  { pricing: { '*': 'number' } },
  ({ body }) => merge(imagePricing(), body.pricing),
)

const parents = () => people().filter(({ roles, disabled }) => roles.includes('parent') && !disabled)

answer.operator<typeof creditsApi.listTenants>('GET /credits/tenants', () =>
  groupsOf(parents(), ({ tenantId }) => tenantId).map(([tenantId, [{ name }]]) => ({ tenantId, name })),
)

answer.operator<typeof creditsApi.adminRecharge, Parameters<typeof creditsApi.adminRecharge>[0]>(
  'POST /credits/recharge/admin',
  { amount: 'number' },
  ({ body: { tenantId, amount, note, clientRequestId } }) => {
    if (!parents().some((parent) => parent.tenantId === tenantId)) throw notFound('家长账户')
    if (!Number.isFinite(amount) || amount <= 0) throw badRequest('充值金额须为正数')
    const isBooked = clientRequestId && allCreditLines().some((line) => line.clientRequestId === clientRequestId)
    if (!isBooked) bookCredits({ tenantId, type: 'recharge', scene: 'recharge', amount, note, clientRequestId })
    return { balance: creditBalanceOf(tenantId) }
  },
)
