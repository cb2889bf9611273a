import { costOfTokens } from './billing.ts'
import { bookCredits, type NewCreditLine } from './credits.ts'
import type { Pupil } from './pupils.ts'
import { skillBonusOf } from './skills.ts'
import { rounded } from './sums.ts'

/** What a model reads and writes for a piece of work, in tokens. */
const TOKENS_OF_WORK = {
  answer_analysis: [9000, 2960],
  homework_photo: [14_000, 4830],
  reading_feedback: [3500, 1210],
  classics_review: [3500, 1210],
  classical_recall: [1500, 460],
  cn_phrase_review: [1500, 460],
} as const

/** What a model's work costs at today's prices, less what the pupil's equipped skills save. */
export function costOfWork(studentId: string, promptTokens: number, completionTokens: number): number {
  const { creditDiscountRatio } = skillBonusOf(studentId)
  return rounded(costOfTokens(promptTokens, completionTokens) * (1 - creditDiscountRatio), 2)
}

/** Charges the family for a model's work and gives the sum. */
export function chargeWork(
  { _id: studentId, tenantId }: Pick<Pupil, '_id' | 'tenantId'>,
  scene: keyof typeof TOKENS_OF_WORK,
  more: Pick<NewCreditLine, 'questionId' | 'at'> = {},
): number {
  const [promptTokens, completionTokens] = TOKENS_OF_WORK[scene]
  const cost = costOfWork(studentId, promptTokens, completionTokens)
  bookCredits({ tenantId, studentId, type: 'consume', scene, amount: -cost, promptTokens, completionTokens, ...more })
  return cost
}
