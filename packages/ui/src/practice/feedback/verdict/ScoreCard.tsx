/*
 * Shows the score, where it came from, the reason and the key points, each marked as hit or
 * missed. A missed point also tells its reason if it has one, and the closing line counts the
 * hits, such as 2 / 3.
 */
import { Chip } from '#kit/controls/Chip.tsx'
import { formatPercent } from '#kit/format.ts'
import { withNoCopy } from '#kit/text/noCopy.tsx'
import type { AttemptResult } from '#service/api/attemptsApi.ts'
import { scoringModeLabels } from '../../card/QuestionCard.tsx'
import styles from './ScoreCard.module.css'
import { SCORE_SOURCE_NOTES } from './verdictTexts.ts'

/** How a partly right answer came to its score. */
export function ScoreCard({ result }: { result: AttemptResult }) {
  const { correctnessScore, correctnessKeyPoints: points = [], correctnessScoreSource: source, scoringScope } = result
  // Tested by type, so that a score of 0 still gets its card.
  if (typeof correctnessScore !== 'number') return null
  // A score without key points is shown for 'objective_partial' alone; with any other scope the
  // card stays away.
  if (points.length === 0 && scoringScope !== 'objective_partial') return null
  // A missing source, or one without a text, simply leaves the note out.
  const sourceNote = source && SCORE_SOURCE_NOTES[source]
  return (
    <section className="card">
      <header className="row">
        <h2>本题得分</h2>
        <b className={styles.score}>{formatPercent(correctnessScore)}</b>
        {scoringScope && <Chip>{scoringModeLabels[scoringScope]}</Chip>}
      </header>
      {sourceNote && <p className="small">{sourceNote}</p>}
      {result.correctnessReason && <p>给分理由:{result.correctnessReason}</p>}
      {points.length > 0 && (
        <>
          <ul className={withNoCopy(styles.points)}>
            {points.map(({ text, hit, reason }, index) => (
              <li key={index} data-hit={hit ? '1' : '0'}>
                <span>{hit ? '✓' : '✕'}</span>
                <div>
                  {text}
                  {!hit && reason && <p className="small">{reason}</p>}
                </div>
              </li>
            ))}
          </ul>
          <p className="small">
            已命中 {points.filter(({ hit }) => hit).length} / {points.length} 个关键点。
          </p>
        </>
      )}
    </section>
  )
}
