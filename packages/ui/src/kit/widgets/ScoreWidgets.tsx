/*
 * Small displays for a score: its level in words, its change as a signed number, and its
 * confidence as dots with a label for screen readers.
 */
import { classes } from '../controls/classes.ts'
import { formatRatio, formatSignedDelta } from '../format.ts'

const LEVEL_LABELS = new Map([
  ['excellent', '优秀'],
  ['good', '良好'],
  ['pass', '合格'],
])

/**
 * A level that is missing or not in the map gets the last wording.
 */
export const scoreLevelLabel = (level?: string | null) => LEVEL_LABELS.get(level ?? '') ?? '待提升'

/** How far a score moved. */
export function FloatDelta({ delta }: { delta: number }) {
  return <span className={classes('float-delta', delta >= 0 ? 'up' : 'down')}>{formatSignedDelta(delta)}</span>
}

/** How sure a score is, in three dots. */
export function ConfidenceDots({ value }: { value: number }) {
  // NaN passes through `min` and `max`; without `|| 0` neither kind of dot would be drawn.
  const full = Math.min(3, Math.max(0, Math.round(3 * value))) || 0
  return (
    <span className="confidence-dots" role="img" aria-label={`置信度 ${formatRatio(value)}`}>
      {'●'.repeat(full) + '○'.repeat(3 - full)}
    </span>
  )
}
