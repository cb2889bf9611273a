/*
 * Draws one school level: the estimated number of known words, the mastery bands and a button to
 * have the estimate made. Whether the entry has an estimate decides the chip in the head, the
 * figures and the footer. The caller supplies the wording and the extra parts that differ by
 * viewer and does the recomputing; the card just shows that it is under way.
 */
import type { ReactNode } from 'react'
import { Bar } from '#kit/controls/Bar.tsx'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { reveal } from '#kit/controls/reveal.ts'
import { formatPercent } from '#kit/format.ts'
import type { LevelEstimate, VocabLevelReport } from '#service/api/vocabularyApi.ts'
import { levelLabel } from '../levels.ts'
import { MasteryBands } from '../reportPieces.tsx'
import styles from './estimate.module.css'

/**
 * isRecomputing covers the time while the figures are worked out, isRenewed the time after it.
 */
export interface LevelProps {
  entry: VocabLevelReport
  isRecomputing: boolean
  /** Its estimate was just asked for anew: the reloaded page comes back at this card, not at its top. */
  isRenewed: boolean
  onRecompute: () => void
}

interface LevelCardProps extends LevelProps {
  /** Stands in the place of a missing estimate. */
  unestimated: string
  /** Follows the interval and the sample size. */
  basis: (estimate: LevelEstimate) => string
  /**
   * Stands in the footer before the recompute button, while children follow the mastery bands.
   */
  action?: ReactNode
  children?: ReactNode
}

/** What pupil and parent both see of a school level. */
export function LevelCard({ entry, isRecomputing, isRenewed, onRecompute, unestimated, ...rest }: LevelCardProps) {
  const { basis, action, children } = rest
  // Without an estimate the head shows the measured count in place of the coverage.
  const { estimate, measuredCount } = entry
  const label = levelLabel(entry.level)
  // The label while idle: a level without an estimate offers a first one, any other a new one.
  const recomputeText = estimate ? '重新统计' : '估算总量'
  // Just the renewed card gets the ref. If it still has no estimate, the text says that the
  // evidence is too thin, so the reader sees that the request was answered and not ignored. A
  // proportion of 0.456 fills the bar to 46.
  return (
    <Card
      ref={isRenewed ? reveal : undefined}
      className={styles.level}
      aria-label={label}
      title={label}
      actions={
        estimate ? <Chip tone="on">覆盖 {formatPercent(estimate.proportion)}</Chip> : <Chip>已测 {measuredCount}</Chip>
      }
    >
      <div className={styles.figures}>
        <div className={styles.size}>
          {estimate ? (
            <>
              <p className="muted">
                <b>{estimate.Nhat}</b> / {estimate.N} 词
              </p>
              <Bar label={`${label}覆盖率`} value={Math.round(estimate.proportion * 100)} />
            </>
          ) : (
            <p className="small">{isRenewed ? '还没有足够的作答或体检证据,暂时估算不了。' : unestimated}</p>
          )}
        </div>
        <MasteryBands of={entry} />
        {children}
      </div>
      <footer>
        <p className="small">
          {estimate
            ? `95% 置信区间 [${estimate.ciLower}, ${estimate.ciUpper}] · 抽样 ${estimate.sampleSize} 词${basis(estimate)}`
            : '未评估的学段不参与总量估计'}
        </p>
        <div className="row">
          {action}
          <Button small busy={isRecomputing} onClick={onRecompute}>
            {isRecomputing ? '统计中...' : recomputeText}
          </Button>
        </div>
      </footer>
    </Card>
  )
}
