import { FEEDBACK_SUBMIT_COST_MAX } from '#domain/limits.ts'
import type { FeedbackPolicy } from '#service/api/creditsApi.ts'

const isAmount = (value: number) => Number.isFinite(value) && value >= 0

/** The first reason not to save these figures. */
export function policyRefusal({ submitCost, rewardMin, rewardMax }: FeedbackPolicy): string | null {
  if (!isAmount(submitCost)) return '提交扣费必须是不小于 0 的数字'
  if (submitCost > FEEDBACK_SUBMIT_COST_MAX)
    return `提交扣费不能超过 ${FEEDBACK_SUBMIT_COST_MAX}(防止一次把家庭余额扣爆)`
  if (!isAmount(rewardMin) || !isAmount(rewardMax)) return '奖励区间必须是不小于 0 的数字'
  return rewardMax < rewardMin ? '奖励上限不能小于奖励下限' : null
}
