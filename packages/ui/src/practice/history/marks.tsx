/*
 * Marks for one past attempt: a dot whose colour, icon and label all come from the same verdict,
 * and a chip that appears only when the answer has a `passageId`.
 */
import { Check, Minus, X } from 'lucide'
import { Chip } from '#kit/controls/Chip.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import type { AttemptHistoryItem } from '#service/api/attemptsApi.ts'
import { correctnessLabel, correctnessTone } from '../feedback-tone.tsx'
import styles from './history.module.css'

const SIGNS = { ok: Check, near: Minus, partial: Minus, wrong: X, unknown: null }

export function AttemptStatusDot(verdict: Pick<AttemptHistoryItem, 'isCorrect' | 'correctnessScore'>) {
  const tone = correctnessTone(verdict)
  const label = correctnessLabel(verdict)
  const sign = SIGNS[tone]
  // `role="img"` lets the span carry `aria-label`, so the verdict can be heard as well; for
  // `unknown` the sign is null and only tone and label remain.
  return (
    <span className={styles.dot} data-tone={tone} role="img" aria-label={label} title={label}>
      {sign && <Icon of={sign} size="70%" stroke={3.5} />}
    </span>
  )
}

/** Marks an answer that was one sentence of a close reading. */
export function ReadingTag({ of }: { of: Pick<AttemptHistoryItem, 'passageId' | 'sentenceIndex'> }) {
  if (!of.passageId) return null
  return (
    <Chip tone="violet" title="逐句精读:题干即原文,本题无审题环节">
      逐句精读{typeof of.sentenceIndex === 'number' && ` 第 ${of.sentenceIndex} 句`}
    </Chip>
  )
}
