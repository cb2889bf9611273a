import { classes } from '#kit/controls/classes.ts'
import { formulasTyped } from '#kit/text/withoutTex.ts'
import type { ReviewAttempt } from '#service/api/attemptsApi.ts'
import styles from './ReviewChips.module.css'
import type { ReviewTip } from './useReview.ts'

const MAX_CHARS = 10

function chipText({ selectionText, text }: ReviewAttempt): string {
  // So short a text has no room for half a drawn formula.
  const about = formulasTyped(selectionText || text).trim()
  if (!about) return '标注'
  return about.length > MAX_CHARS ? `${about.slice(0, MAX_CHARS)}…` : about
}

interface ReviewChipsProps {
  attempts: readonly ReviewAttempt[]
  tip: ReviewTip | null
  /** The pupil wants to say more about a marked clause. */
  onPick: (attempt: ReviewAttempt) => void
}

/** The marks made so far, under the stem, and what came of the last one. */
export function ReviewChips({ attempts, tip, onPick }: ReviewChipsProps) {
  if (attempts.length === 0 && !tip) return null
  return (
    <div className={styles.chips} data-over-stem>
      {attempts.length > 0 && <span className="small">已在题干标注</span>}
      {attempts.map((attempt, index) => {
        const coverage = attempt.judge?.coverage
        const tone = coverage === 'full' ? 'ok' : coverage && 'warn'
        return (
          <button
            key={index}
            type="button"
            className={classes('chip', styles.chip, tone)}
            onClick={() => onPick(attempt)}
          >
            {chipText(attempt)}
            {coverage && (coverage === 'full' ? ' ✓' : ' −')}
          </button>
        )
      })}
      {/* The tip takes the hint's place, so that nothing below moves when it goes. */}
      {tip ? (
        <span className={classes(styles.tip, tip.ok && styles.ok)} role="status">
          {tip.text}
        </span>
      ) : (
        <span className="small">点标注可改 · 审题表现计入答题质量</span>
      )}
    </div>
  )
}
