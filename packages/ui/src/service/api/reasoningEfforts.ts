/** How hard a model is asked to think. */
export const REASONING_EFFORTS = ['low', 'high', 'max'] as const

type ReasoningEffort = (typeof REASONING_EFFORTS)[number]

export const REASONING_EFFORT_LABELS: Readonly<Record<ReasoningEffort, string>> = {
  low: '低(最快,日常)',
  high: '高(均衡,默认)',
  max: '极致(最慢,复杂难题)',
}
