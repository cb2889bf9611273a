// What operators steer of the families' credits: prices, packages, promotions, and how ledgers read.
import type { CreditsPricing, ImagePricing, LedgerDisplaySettings } from '#api/creditsApi.ts'
import type { PaymentsConfig } from '#api/paymentsAdminApi.ts'
import { dayAgo, timeAgo } from '#server/days.ts'
import { slice } from '#server/store.ts'

export const CHECK_IN_REWARD = 5

export const pricing = slice(
  'pricing',
  2,
  (): Required<CreditsPricing> => ({
    inputPricePerMillion: 2,
    outputPricePerMillion: 8,
    coefficient: 30,
    questionReuseRate: 0,
    tokenDisplayFactor: 1,
  }),
  {
    // Nothing was charged by the rate of 0.2 with which worlds began; one that operators have set stays.
    2: (old: Required<CreditsPricing>) => ({
      ...old,
      questionReuseRate: old.questionReuseRate === 0.2 ? 0 : old.questionReuseRate,
    }),
  },
)

export const imagePricing = slice(
  'imagePricing',
  1,
  (): ImagePricing => ({ 'qwen-image-2.0-pro-2026-06-22': 0.5, 'deepseek-v4-flash': 0 }),
)

export const ledgerDisplay = slice(
  'ledgerDisplay',
  1,
  (): Required<LedgerDisplaySettings> => ({ hiddenScenes: [], sceneLabels: {}, subLabels: {} }),
)

export const endOfDayIn = (days: number): string => new Date(`${dayAgo(-days)}T23:59:00+08:00`).toISOString()

export const paymentSettings = slice(
  'paymentSettings',
  2,
  (): PaymentsConfig => ({
    enabled: true,
    autoCredit: true,
    creditsPerYuan: 10,
    orderExpireMinutes: 15,
    channels: {
      alipay: { enabled: true, mode: 'mock', appPay: 'prefer', embedQr: true },
      wechat: { enabled: true, mode: 'mock' },
    },
    packages: [
      { id: 'p10', label: '体验包', priceYuan: 10, credits: 100 },
      { id: 'p50', label: '常用包', priceYuan: 50, credits: 500, recommended: true },
      { id: 'p100', label: '进阶包', priceYuan: 100, credits: 1050, bonus: 50 },
      { id: 'p300', label: '学期包', priceYuan: 300, credits: 3300, bonus: 300 },
    ],
    promotion: {
      limitedEnabled: true,
      extraPct: 0.2,
      startAt: timeAgo(1, '00:00'),
      endAt: endOfDayIn(6),
      shareEnabled: true,
      shareRewardPct: 0.1,
      firstTopupPet: {
        enabled: true,
        speciesId: 'sp_tuantu',
        minYuan: 50,
        startAt: timeAgo(1, '00:00'),
        endAt: endOfDayIn(30),
      },
    },
  }),
)

/** An end that is left out is open. */
export const isRunning = ({ startAt = '', endAt = '' }: { startAt?: string; endAt?: string }, at = Date.now()) =>
  !(Date.parse(startAt) > at) && !(Date.parse(endAt) <= at)

/** The share that the limited promotion adds to a package; 0 when none runs. */
export function promotionRate(): number {
  const { promotion } = paymentSettings()
  return promotion.limitedEnabled && isRunning(promotion) ? promotion.extraPct : 0
}

/** What a model call costs at today's prices. */
export function costOfTokens(promptTokens: number, completionTokens: number): number {
  const { inputPricePerMillion, outputPricePerMillion, coefficient } = pricing()
  const yuan = (promptTokens * inputPricePerMillion + completionTokens * outputPricePerMillion) / 1e6
  return Math.round(yuan * coefficient * 100) / 100
}
