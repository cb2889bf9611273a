import { costOfTokens } from '#model/family/billing.ts'
import { charge, type NewCreditLine } from '#model/family/credits.ts'
import type { Pupil } from '#model/family/pupils.ts'
import { skillBonusOf } from '#model/practice/skills.ts'
import { rounded } from '#server/sums.ts'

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

/** Charges a model's work at its usual length. */
export function chargeWork(
  { _id }: Pick<Pupil, '_id'>,
  scene: keyof typeof TOKENS_OF_WORK,
  more: Pick<NewCreditLine, 'questionId' | 'at'> = {},
): number {
  const [promptTokens, completionTokens] = TOKENS_OF_WORK[scene]
  return charge(_id, costOfWork(_id, promptTokens, completionTokens), {
    scene,
    promptTokens,
    completionTokens,
    ...more,
  })
}
