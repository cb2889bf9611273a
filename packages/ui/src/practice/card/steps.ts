import type { PracticeQuestion } from '#service/api/practiceApi.ts'
import type { QuestionCardValue } from '../attempt.ts'

export type StepKey = 'review' | 'reasoning' | 'answer' | 'verification'

export interface Step {
  key: StepKey
  label: string
  done: boolean
  /** Passed over for a later step and still not done. */
  missed: boolean
  active: boolean
  /** How far it is, for the active step. */
  state: string
}

interface StepProgress {
  active: StepKey
  /** Steps that were passed over, done since or not. */
  missed: readonly StepKey[]
}

const LABELS: Record<StepKey, string> = {
  review: '审题',
  reasoning: '答题思路',
  answer: '填写答案',
  verification: '验算',
}

const hasReviewStep = (question: PracticeQuestion): boolean => !question.passageId

export const hasVerification = ({ subject, type }: PracticeQuestion): boolean =>
  subject === '数学' && (type === 'fill' || type === 'essay')

const isWritten = (text: string): boolean => text.trim() !== ''

export function stepKeys(question: PracticeQuestion): StepKey[] {
  return [
    ...(hasReviewStep(question) ? (['review'] as const) : []),
    'reasoning',
    'answer',
    ...(hasVerification(question) ? (['verification'] as const) : []),
  ]
}

export const startOfSteps = (question: PracticeQuestion): StepProgress => ({
  active: hasReviewStep(question) ? 'review' : 'reasoning',
  missed: [],
})

export function questionSteps(
  question: PracticeQuestion,
  value: QuestionCardValue,
  markCount: number,
  { active, missed }: Partial<StepProgress>,
): Step[] {
  const facts: Record<StepKey, Pick<Step, 'done' | 'state'>> = {
    review: { done: markCount > 0, state: `已标注 ${markCount} 处` },
    reasoning: { done: isWritten(value.reasoning), state: `${value.reasoning.length} 字` },
    answer: { done: isWritten(value.answer), state: isWritten(value.answer) ? '已填写' : '' },
    verification: { done: isWritten(value.verification), state: '' },
  }
  return stepKeys(question).map((key) => {
    const { done, state } = facts[key]
    return {
      key,
      label: LABELS[key],
      done,
      missed: !done && Boolean(missed?.includes(key)),
      active: key === active,
      state,
    }
  })
}

/** Goes to a step: the steps before it count as passed over, and it no longer does. */
export function moveToStep(order: readonly StepKey[], progress: StepProgress, target: StepKey): StepProgress {
  const before = order.slice(0, order.indexOf(target)).filter((key) => key !== 'verification')
  const missed = [...new Set([...progress.missed, ...before])].filter((key) => key !== target)
  const same = progress.active === target && missed.length === progress.missed.length
  return same ? progress : { active: target, missed }
}
