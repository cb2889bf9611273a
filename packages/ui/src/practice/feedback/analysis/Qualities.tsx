import type { ReactNode } from 'react'
import { formatPercent } from '#kit/format.ts'
import { withNoCopy } from '#kit/text/noCopy.tsx'
import type { AttemptResult, VerificationEval } from '#service/api/attemptsApi.ts'
import { reasoningLevelDescriptions, reasoningLevelLabels, soloGapText } from '../../feedback-tone.tsx'
import { SKIPPED_ATTEMPT } from '../../feedbackNavigation.ts'
import { reasoningTitle } from '../verdict/verdictTexts.ts'
import styles from './AnalysisCard.module.css'

const VERIFICATION_LEVEL_TITLES: Record<VerificationEval['level'], string> = {
  clear: '验算清晰',
  partial: '验算基本正确',
  error: '验算有误',
  blank: '未验算',
}

/** How good the reasoning and the check were, and how far the thinking reached. */
export function Qualities({ result }: { result: AttemptResult }) {
  const { attemptId, reasoningLevel, reasoningScore, verificationEval: check, solo } = result
  return (
    <dl className={styles.qualities}>
      {attemptId !== SKIPPED_ATTEMPT && reasoningLevel && (
        <Quality
          label="思路质量 · 讲得对不对"
          value={`${reasoningTitle(reasoningLevel)} (${formatPercent(reasoningScore)})`}
        />
      )}
      {check && (
        <Quality
          label="验算质量"
          value={`${VERIFICATION_LEVEL_TITLES[check.level] ?? check.level} (${formatPercent(check.score)})`}
        >
          {check.note && <p className={withNoCopy()}>{check.note}</p>}
          {check.how && (
            <p className={withNoCopy(styles.how)}>
              <b>应当这样验算：</b>
              {check.how}
            </p>
          )}
        </Quality>
      )}
      {solo && (
        <Quality
          label="思路结构 · 想到哪一层"
          value={`${reasoningLevelLabels[solo.level] ?? solo.level} · ${soloGapText(solo)}`}
        >
          {reasoningLevelDescriptions[solo.level] && <p>{reasoningLevelDescriptions[solo.level]}</p>}
          {solo.note && <p className={withNoCopy('small')}>本题依据:{solo.note}</p>}
        </Quality>
      )}
    </dl>
  )
}

function Quality({ label, value, children }: { label: string; value: string; children?: ReactNode }) {
  return (
    <div>
      <dt>{label}</dt>
      <dd>
        <b>{value}</b>
        {children}
      </dd>
    </div>
  )
}
