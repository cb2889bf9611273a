import type { ReactNode } from 'react'
import { Chip } from '#kit/controls/Chip.tsx'
import { formatOneDecimal, formatPercent, formatRatio, formatSignedDelta } from '#kit/format.ts'
import { withNoCopy } from '#kit/text/noCopy.tsx'
import { RichHtml } from '#kit/text/RichHtml.tsx'
import { AiGeneratedBadge } from '#kit/widgets/AiGeneratedBadge.tsx'
import type { AttemptDetail, ErrorAnalysis, TheoremDelta, TheoremDimensions } from '#service/api/attemptsApi.ts'
import { reasoningLevelLabels, soloGapText } from '../../feedback-tone.tsx'
import { THEOREM_DIMENSION_LABELS } from '../../theoremDimensions.ts'
import { labelOf, REASONING_QUALITY_LABELS } from '../attemptTexts.ts'
import { Block } from '../RecordRow.tsx'
import styles from './detail.module.css'

const quality = (level?: string, score?: number) =>
  `${labelOf(REASONING_QUALITY_LABELS, level)}(${formatPercent(score)})`

export function AiVerdict({ analysis }: { analysis: NonNullable<AttemptDetail['aiAnalysis']> }) {
  const { correctnessScore, reasoningLevel, reasoningScore, verificationEval, solo, errorAnalysis } = analysis
  return (
    <Block title="AI 评判 " aside={<AiGeneratedBadge />}>
      <p className={styles.facts}>
        <span>正确性 {formatPercent(correctnessScore ?? 0)}</span>
        {reasoningLevel && <span>推理: {quality(reasoningLevel, reasoningScore)}</span>}
        {verificationEval && <span>验算: {quality(verificationEval.level, verificationEval.score)}</span>}
        {solo && (
          <span>
            结构: {labelOf(reasoningLevelLabels, solo.level)} · {soloGapText(solo)}
          </span>
        )}
      </p>
      {errorAnalysis?.hasError && <ErrorLine {...errorAnalysis} />}
      <RichHtml html={analysis.recommendation} noSelect />
    </Block>
  )
}

function ErrorLine({ arbitrated, primaryErrorType, errorType, errorTypes, confidence, detail }: ErrorAnalysis) {
  const main = arbitrated?.to || primaryErrorType || errorType || '未知'
  const further = [...new Set(errorTypes)].filter((type) => type !== main).slice(0, 2)
  return (
    <p className={styles.error}>
      错误分析: <b>{main}</b>
      {typeof confidence === 'number' && ` (置信 ${formatRatio(confidence)})`}
      {further.map((type) => (
        <Chip key={type}>{type}</Chip>
      ))}
      {arbitrated && <Chip tone="ok">✓ 已更正(原判:{arbitrated.from})</Chip>}
      {detail && <span className={withNoCopy()}> — {detail}</span>}
    </p>
  )
}

const toneOf = (delta: number) => (delta < 0 ? 'bad' : 'ok')
const nameOr = (name: string | undefined, id: string) => name || id.slice(-8)
const fromTo = (before: number, after: number, unit = '') =>
  `${formatOneDecimal(before)}${unit} → ${formatOneDecimal(after)}${unit}`

function Changes({ label, children }: { label: string; children: ReactNode[] | undefined }) {
  if (!children?.length) return null
  return (
    <p className="row">
      <span className="muted">{label}</span>
      {children}
    </p>
  )
}

export function ScoreChanges({ attempt }: { attempt: AttemptDetail }) {
  const { scoreImpact, aiAnalysis, relatedDeltas, theoremDeltas } = attempt
  if (!scoreImpact) return null
  const { oldMasteryScore, newMasteryScore, masteryDelta } = scoreImpact
  return (
    <Block title="分值变化">
      <Changes label="知识点掌握度:">
        <b>{fromTo(oldMasteryScore, newMasteryScore, '%')}</b>
        <Chip tone={toneOf(masteryDelta)}>{`${masteryDelta >= 0 ? '+' : ''}${formatOneDecimal(masteryDelta)}`}</Chip>
      </Changes>
      <Changes label="能力维度:">
        {aiAnalysis?.capabilityDeltas?.map(({ dimension, delta, basis }, index) => (
          <Chip key={index} tone={toneOf(delta)} title={basis}>
            {dimension} {formatSignedDelta(delta)}
          </Chip>
        ))}
      </Changes>
      <Changes label="关联知识点:">
        {relatedDeltas?.map(({ knowledgeNodeId: id, name, delta, oldScore, newScore }) => (
          <Chip
            key={id}
            className={styles.wraps}
            tone={toneOf(delta)}
            title={`掌握度 ${fromTo(oldScore, newScore, '%')}`}
          >
            {nameOr(name, id)} {formatSignedDelta(delta)}
          </Chip>
        ))}
      </Changes>
      <Changes label="公式定理:">
        {theoremDeltas?.map((theorem) => (
          <TheoremChange key={theorem.theoremId} {...theorem} />
        ))}
      </Changes>
    </Block>
  )
}

const DIMENSIONS = Object.entries(THEOREM_DIMENSION_LABELS) as [keyof TheoremDimensions, string][]

function TheoremChange({ theoremId, theoremName, overallOld, overallNew, dimsOld, dimsNew }: TheoremDelta) {
  return (
    <Chip className={styles.wraps} title={`综合 ${fromTo(overallOld, overallNew)}`}>
      <b>{nameOr(theoremName, theoremId)}</b>
      {DIMENSIONS.map(([key, label]) => {
        const delta = dimsNew[key] - dimsOld[key]
        return (
          <span key={key} className={styles[toneOf(delta)]} title={`${label} ${fromTo(dimsOld[key], dimsNew[key])}`}>
            {label}
            {formatSignedDelta(delta)}
          </span>
        )
      })}
    </Chip>
  )
}

export function Misconceptions({ hits }: { hits: AttemptDetail['misconceptionHits'] }) {
  if (hits.length === 0) return null
  return (
    <Block title="易错点命中">
      <p className="row">
        {hits.map(({ name, hit, basis }, index) => (
          <Chip key={index} className={styles.wraps} tone={hit ? 'warn' : 'ok'} title={basis}>
            {hit ? `✓ 命中 ${name}` : `✗ 未命中 ${name}`}
          </Chip>
        ))}
      </p>
    </Block>
  )
}
