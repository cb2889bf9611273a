import { formatAmount } from '#kit/format.ts'
import type { GrantedReward, RewardGrant, RewardGrantResult } from '#service/api/feedbackApi.ts'
import { formatMinuteTime } from '../shared/times.ts'

interface RewardRange {
  min: number
  max: number
}

/** What is typed into the two fields of a record. */
export interface RewardTexts {
  amount: string
  beans: string
}

/** How an inbox speaks of its rewards. */
export interface RewardWording {
  amountText: (amount: number) => string
  receiver: string
}

export const FEEDBACK_WORDING: RewardWording = { amountText: formatAmount, receiver: '发起人' }
export const REPORT_WORDING: RewardWording = { amountText: String, receiver: '学生' }

/** The grant to send, or why there is none. */
export function readGrant(texts: RewardTexts, { min, max }: RewardRange): RewardGrant | string {
  const [amount, beans] = [Number(texts.amount), Number(texts.beans)]
  if (!Number.isFinite(amount) || amount <= 0) return '请先填写奖励积分'
  if (amount < min || amount > max) return `奖励积分须在 ${min} ~ ${max} 之间(可在「反馈激励配置」调整区间)`
  return Number.isFinite(beans) && beans > 0 ? { amount, sugarBeans: Math.floor(beans) } : { amount }
}

export function grantNotice(result: RewardGrantResult, { amountText, receiver }: RewardWording): string {
  const { amount, sugarBeansGranted, balance, notified, notifyFailed } = result
  const beans = sugarBeansGranted ? ` + ${sugarBeansGranted} 糖豆` : ''
  const granted = `已发放 ${amountText(amount)} 积分${beans},该家庭当前余额 ${amountText(balance)}`
  if (typeof notified !== 'number') return granted
  if (notifyFailed || notified === 0) return `${granted};⚠️ 站内通知未送达`
  return `${granted};已通知 ${notified} 人(${receiver}${notified > 1 ? '及绑定家长' : ''})`
}

export function rewardBadge({ amount, sugarBeans, grantedAt }: GrantedReward, { amountText }: RewardWording): string {
  const beans = sugarBeans ? ` + ${sugarBeans} 🍬` : ''
  return `🎁 已奖励 ${amountText(amount)} 积分${beans}${grantedAt ? ` · ${formatMinuteTime(grantedAt)}` : ''}`
}
