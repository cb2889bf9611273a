import type { QuestReviewEval, QuestTestRecord } from '#service/api/questTestApi.ts'

export const shown = (value: string | number | boolean | null | undefined): string => String(value ?? '-')

export function reviewEvalText(review: QuestReviewEval | null | undefined): string {
  if (!review || typeof review !== 'object') return ''
  const { sReview, reviewLevel, hPositive, hNegative } = review
  return `sReview=${shown(sReview)} level=${shown(reviewLevel)} h=${shown(hPositive)}/${shown(hNegative)}`
}

export const stepTexts = (steps: Record<string, number> | null | undefined): string[] =>
  Object.entries(steps ?? {}).map(([step, ms]) => (ms < 0 ? `${step}: 失败` : `${step}: ${ms}ms`))

export const placeText = ({ subjectName, stageName, knowledgeNodeName }: QuestTestRecord): string =>
  [subjectName, stageName, knowledgeNodeName].map(shown).join(' / ')

export const shortId = (id: string): string => id.slice(-8)
