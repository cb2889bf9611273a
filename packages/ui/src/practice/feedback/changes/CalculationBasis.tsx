import { Chip } from '#kit/controls/Chip.tsx'
import { formatOneDecimal, formatRatio, formatSignedDelta } from '#kit/format.ts'
import { ConfidenceDots } from '#kit/widgets/ScoreWidgets.tsx'
import type { AttemptResult, TheoremDelta, TheoremDimensions } from '#service/api/attemptsApi.ts'
import { THEOREM_DIMENSION_LABELS } from '../../theoremDimensions.ts'
import { Fold } from '../Fold.tsx'
import { DISPLAY_CONFIDENCE_BASE, displayConfidence } from './changeTexts.ts'
import styles from './WhatChanged.module.css'

const toneOf = (delta: number) => (delta >= 0 ? 'ok' : 'bad')
/** A record without a name still has to be told from the others. */
const nameOf = (name: string | undefined, id: string) => name || id.slice(-8)

/** For those who want to know it exactly. */
export function CalculationBasis({ result }: { result: AttemptResult }) {
  const { relatedDeltas = [], theoremDeltas = [] } = result
  const estimate = displayConfidence(result.evidenceScore)
  return (
    <Fold title="计算依据" subtitle="关联知识点 / 公式定理 / 置信度的完整口径">
      <dl className={styles.rows}>
        {relatedDeltas.length > 0 && (
          <div>
            <dt>关联知识点</dt>
            <dd className="row">
              {relatedDeltas.map(({ knowledgeNodeId, name, oldScore, newScore, delta }) => (
                <Chip
                  key={knowledgeNodeId}
                  tone={toneOf(delta)}
                  title={`掌握度 ${formatOneDecimal(oldScore)}% → ${formatOneDecimal(newScore)}%`}
                >
                  {nameOf(name, knowledgeNodeId)} {formatSignedDelta(delta)}
                </Chip>
              ))}
              <span className="small">(关联知识点小幅联动)</span>
            </dd>
          </div>
        )}
        {theoremDeltas.length > 0 && (
          <div>
            <dt>公式定理</dt>
            <dd className={styles.theorems}>
              {theoremDeltas.map((change) => (
                <TheoremLine key={change.theoremId} change={change} />
              ))}
              <span className="small">(题标注定理/公式,答对/错各维 ±5)</span>
            </dd>
          </div>
        )}
        <div>
          <dt>置信度</dt>
          <dd className="row">
            <ConfidenceDots value={DISPLAY_CONFIDENCE_BASE} />→<ConfidenceDots value={estimate} />
            <span className="small">
              {formatRatio(DISPLAY_CONFIDENCE_BASE)} → {formatRatio(estimate)}(展示层估算,每证据 ±0.05)
            </span>
          </dd>
        </div>
      </dl>
    </Fold>
  )
}

function TheoremLine({ change }: { change: TheoremDelta }) {
  const { theoremId, theoremName, overallOld, overallNew, dimsOld, dimsNew } = change
  return (
    <p className="row">
      <b>{nameOf(theoremName, theoremId)}</b>
      <span className="small">
        综合 {formatOneDecimal(overallOld)}→{formatOneDecimal(overallNew)}
      </span>
      {(Object.entries(THEOREM_DIMENSION_LABELS) as [keyof TheoremDimensions, string][]).map(([dimension, label]) => {
        const delta = dimsNew[dimension] - dimsOld[dimension]
        return (
          <Chip key={dimension} tone={toneOf(delta)} title={`${label} ${dimsOld[dimension]} → ${dimsNew[dimension]}`}>
            {label} {formatSignedDelta(delta)}
          </Chip>
        )
      })}
    </p>
  )
}
