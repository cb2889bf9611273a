import type { ReactNode } from 'react'
import { Chip } from '#kit/controls/Chip.tsx'
import { formatPercent } from '#kit/format.ts'
import type { AttemptResult, ScoreRecoveryResult } from '#service/api/attemptsApi.ts'
import type { PracticeQuestion } from '#service/api/practiceApi.ts'
import type { CorrectnessTone } from '../../feedback-tone.tsx'
import { ScoreRecoveryPanel } from '../next/ScoreRecoveryPanel.tsx'
import { CalculationBasis } from './CalculationBasis.tsx'
import { capabilityBasis, signed } from './changeTexts.ts'
import { MasteryRows } from './MasteryRows.tsx'
import styles from './WhatChanged.module.css'

interface WhatChangedProps {
  result: AttemptResult
  question: PracticeQuestion
  tone: CorrectnessTone
  recovered: ScoreRecoveryResult | null
  onRecovered: (result: ScoreRecoveryResult) => void
}

/** What the answer changed in the picture that the program has of the pupil. */
export function WhatChanged({ result, question, tone, recovered, onRecovered }: WhatChangedProps) {
  const { evidenceScore, reviewEval, capabilityDeltas = [] } = result
  const canRecover =
    !result.requirementMastery &&
    result.isCorrect === false &&
    result.evidenceStatus === 'applied' &&
    result.masteryDelta < 0
  return (
    <section className="card">
      <h2>{tone === 'wrong' ? '这次答错影响了什么' : '这次作答影响了什么'}</h2>
      <dl className={styles.rows}>
        <MasteryRows result={result} />
        <ChangeRow name="能力树变化">
          {capabilityDeltas.length > 0 ? (
            <>
              {capabilityDeltas.map((change, index) => (
                <Chip
                  key={index}
                  tone={change.delta >= 0 ? 'ok' : 'bad'}
                  title={capabilityBasis(change, question.difficulty)}
                >
                  {change.dimension} {signed(change.delta)}
                </Chip>
              ))}
              <span className="small">(AI 分析答题过程信息,系统规则约束调整)</span>
            </>
          ) : (
            <span className="muted">
              {result.evidenceStatus === 'applied' ? '本次作答未产生能力维度变化' : '本次不计入能力树(见上方状态行)'}
            </span>
          )}
        </ChangeRow>
        <ChangeRow name="证据分">
          <b>{signed(evidenceScore)}</b>
          <span className="small">来源: {result.degraded ? '规则评分' : 'AI 分析'}</span>
        </ChangeRow>
        {reviewEval && (
          <ChangeRow name="审题调节">
            <b>×{evidenceScore > 0 ? reviewEval.hPositive : reviewEval.hNegative}</b>
            <span className="small">
              审题表现: {REVIEW_LEVELS[reviewEval.reviewLevel] ?? '未审题'}
              {reviewEval.reviewLevel === 'not_reviewed'
                ? '(正证据 ×0.7、负证据 ×1.3)'
                : `(s_review ${formatPercent(reviewEval.sReview)})`}
            </span>
          </ChangeRow>
        )}
      </dl>
      <CalculationBasis result={result} />
      {canRecover && (
        <ScoreRecoveryPanel
          attemptId={result.attemptId}
          masteryDelta={result.masteryDelta}
          evidenceScore={evidenceScore}
          recovered={recovered}
          onRecovered={onRecovered}
        />
      )}
    </section>
  )
}

const REVIEW_LEVELS: Record<string, string> = { excellent: '优秀', partial: '部分', weak: '偏差' }

function ChangeRow({ name, title, children }: { name: ReactNode; title?: string; children: ReactNode }) {
  return (
    <div>
      <dt title={title}>{name}</dt>
      <dd className="row">{children}</dd>
    </div>
  )
}
