import { FEEDBACK_POLICY_DEFAULTS } from '#domain/limits.ts'
import { creditsApi } from '#service/api/creditsApi.ts'
import { useAsyncData } from './useAsyncData.ts'

export type PolicyAmounts = Record<keyof typeof FEEDBACK_POLICY_DEFAULTS, number>

/** What a report to the operators costs and may earn. An amount that the backend doesn't name is the usual one. */
export function useFeedbackPolicy(): PolicyAmounts {
  const { data } = useAsyncData(() => creditsApi.feedbackPolicy())
  const amount = (name: keyof PolicyAmounts) => Number(data?.[name]) || FEEDBACK_POLICY_DEFAULTS[name]
  return { submitCost: amount('submitCost'), rewardMin: amount('rewardMin'), rewardMax: amount('rewardMax') }
}
