import { roundTo6 } from '#kit/format.ts'
import type { CreditsAccount } from '#service/api/creditsApi.ts'
import type { CreditPackage, PaymentConfig, PaymentOrder, PaymentPromotion } from '#service/api/paymentsApi.ts'
import { formatCredits } from '../amounts.ts'

export const VISIBLE_PAY_CHANNELS = ['alipay', 'wechat']

const FEW_QUESTIONS = 100

export const shownChannels = (config: PaymentConfig | null) =>
  (config?.channels ?? []).filter(({ id, enabled }) => enabled && VISIBLE_PAY_CHANNELS.includes(id))

export const shownPackages = (config: PaymentConfig | null) =>
  (config?.packages ?? []).filter(({ enabled }) => enabled !== false)

export const channelNameOf = (config: PaymentConfig | null, channelId: string): string =>
  config?.channels?.find(({ id }) => id === channelId)?.name ?? '支付'

export const packageName = ({ label, credits }: CreditPackage): string => label || `${formatCredits(credits)} 积分`

export interface Picked {
  packageId?: string
  channelId?: string
}

/** What an order would be placed for: only ever something that the page shows. */
export function choiceOf(config: PaymentConfig | null, { packageId, channelId }: Picked) {
  const [packages, channels] = [shownPackages(config), shownChannels(config)]
  return {
    pack: packages.find(({ id }) => id === packageId) ?? packages.find((one) => one.recommended) ?? packages.at(0),
    channel: channels.find(({ id }) => id === channelId) ?? channels.at(0),
  }
}

export function packageForOrder(config: PaymentConfig | null, order: PaymentOrder): CreditPackage | undefined {
  const packages = config?.packages ?? []
  return (
    packages.find(({ priceYuan }) => priceYuan === order.amountYuan) ??
    packages.find(({ credits }) => credits === order.credits)
  )
}

export const pendingFirst = (orders: readonly PaymentOrder[]): PaymentOrder[] => [
  ...orders.filter(({ status }) => status === 'pending'),
  ...orders.filter(({ status }) => status !== 'pending'),
]

/** 0 unless the limited promotion runs at this moment. */
export function livePromotionRate(promotion: PaymentPromotion | undefined, now: number): number {
  const hasEnded = Date.parse(promotion?.endAt ?? '') <= now
  return promotion?.limitedActive && !hasEnded ? Math.max(0, promotion.extraPct ?? 0) : 0
}

interface Estimate {
  text: string
  chip?: { label: string; tone: 'ok' | 'warn' | 'bad' }
}

export function balanceEstimate({ balance, perQuestionAvg }: CreditsAccount): Estimate {
  if (balance < 0) return { text: '余额已透支,请及时充值后继续使用', chip: { label: '余额不足', tone: 'bad' } }
  if (!perQuestionAvg || perQuestionAvg < 0) return { text: '暂无消耗记录,开始答题后这里会给出可用估算' }
  const questions = Math.floor(roundTo6(balance / perQuestionAvg))
  return {
    text: `按历史做题均值计算,约可做 ${questions} 道题`,
    chip: questions < FEW_QUESTIONS ? { label: '余额偏低', tone: 'warn' } : { label: '余额充足', tone: 'ok' },
  }
}
