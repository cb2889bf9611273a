import { type RefObject, useState } from 'react'
import { prefersReducedMotion } from '#kit/motion.ts'
import type { PracticeQuestion } from '#service/api/practiceApi.ts'
import type { QuestionCardValue } from '../attempt.ts'
import { moveToStep, questionSteps, type StepKey, startOfSteps, stepKeys } from './steps.ts'

interface Steps {
  question: PracticeQuestion
  value: QuestionCardValue
  markCount: number
  readOnly: boolean
  /** Holds the steps' panels. */
  card: RefObject<HTMLElement | null>
}

/** Brings the panel of a step into view, below the stem where that floats. */
export function scrollToStep(card: ParentNode | null, step: StepKey): Element | null {
  const panel = card?.querySelector(`[data-step="${step}"]`) ?? null
  panel?.scrollIntoView({ behavior: prefersReducedMotion() ? 'auto' : 'smooth', block: 'start' })
  return panel
}

/** Where the pupil is on the way through the question. */
export function useSteps({ question, value, markCount, readOnly, card }: Steps) {
  const [progress, setProgress] = useState(() => startOfSteps(question))
  const steps = questionSteps(question, value, markCount, readOnly ? {} : progress)
  const go = (target: StepKey) => setProgress((now) => moveToStep(stepKeys(question), now, target))

  return {
    steps,
    active: progress.active,
    go,
    /** Goes to a step and brings its panel into view. */
    show(target: StepKey) {
      go(target)
      requestAnimationFrame(() => scrollToStep(card.current, target))
    },
    /** A step with its number, for its panel. */
    panel(key: StepKey) {
      const index = steps.findIndex((step) => step.key === key)
      return index < 0 ? null : { step: steps[index], number: index + 1 }
    },
  }
}
