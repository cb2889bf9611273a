/*
 * Lists the outcome of a review in two parts: the key points as found or missed, then the attempts
 * with what was judged of them. The parts meet in one set of covered indices, gathered from all
 * attempts and looked up by each point's own `index`, not by its place in the list. Without key
 * points only the attempts are listed.
 */
import { renderMathText } from '#kit/text/renderTex.ts'
import type { ReviewAttempt } from '#service/api/attemptsApi.ts'
import type { ShownKeyPoint } from '../../keyPoints.ts'
import { coverageLabel } from '../reviewMarks.ts'
import styles from './ReviewResults.module.css'

interface ReviewResultsProps {
  attempts: readonly ReviewAttempt[]
  points: readonly ShownKeyPoint[]
}

/** After the verdict: what there was to find in the stem, and what each mark was worth. */
export function ReviewResults({ attempts, points }: ReviewResultsProps) {
  // Without attempts nothing is drawn, not even the key points that were missed.
  if (attempts.length === 0) return null
  // Attempts covering [0, 2] and [2] give the set {0, 2}, so the point with index 1 shows as
  // missed. An attempt without a judgement adds nothing.
  const found = new Set(attempts.flatMap((attempt) => attempt.judge?.coveredKeyIndices ?? []))
  return (
    <section className={styles.results}>
      <h2>📋 审题结果({attempts.length})</h2>
      {points.length > 0 && (
        <div>
          <h3>🔍 本题关键信息(正确答案,共 {points.length} 条):</h3>
          <ul className={styles.list}>
            {points.map(({ item, index }) => (
              <li key={index}>
                <b className={found.has(index) ? styles.full : styles.partial}>
                  {found.has(index) ? '✓ 命中' : '○ 漏标'}
                </b>{' '}
                「{renderMathText(item.text)}」{item.expectation && ` — ${item.expectation}`}
              </li>
            ))}
          </ul>
        </div>
      )}
      <ul className={styles.list}>
        {attempts.map((attempt, index) => (
          <li key={index}>
            「{renderMathText(attempt.selectionText)}」{' '}
            <b className={attempt.judge ? styles[attempt.judge.coverage] : 'muted'}>{coverageLabel(attempt.judge)}</b>
            {attempt.text && <p>{attempt.text}</p>}
            {attempt.judge?.reason && <p className={styles.reason}>{attempt.judge.reason}</p>}
          </li>
        ))}
      </ul>
    </section>
  )
}
