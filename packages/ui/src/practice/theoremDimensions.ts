import type { TheoremDimensions } from '#service/api/attemptsApi.ts'

/** What a pupil's hold on a theorem is made of, in the order in which it is shown. */
export const THEOREM_DIMENSION_LABELS: Readonly<Record<keyof TheoremDimensions, string>> = {
  recognition: '识别',
  conditionCheck: '条件判断',
  application: '应用',
  coherence: '连贯推理',
}
