import { Bar } from '#kit/controls/Bar.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { withNoCopy } from '#kit/text/noCopy.tsx'
import { CountUp } from '#kit/widgets/CountUp.tsx'
import { FloatDelta } from '#kit/widgets/ScoreWidgets.tsx'
import type { AttemptResult } from '#service/api/attemptsApi.ts'
import { MASTERY_BAND_LABELS, masteryBand } from './masteryBand.ts'
import styles from './WhatChanged.module.css'

/** The mastery of what the question counted towards: items of the curriculum, or else its knowledge point. */
export function MasteryRows({ result }: { result: AttemptResult }) {
  const { requirementMastery: entries, newMasteryScore, masteryDelta } = result
  if (!entries) {
    return (
      <MasteryRow
        name="考点掌握度"
        oldScore={newMasteryScore - masteryDelta}
        newScore={newMasteryScore}
        delta={masteryDelta}
      />
    )
  }
  if (entries.length === 0) {
    return (
      <div>
        <dt>内容要求项掌握度</dt>
        <dd className="muted">本题没有计入内容要求项掌握度(证据挂起待挖掘,或练习模式不计分)。</dd>
      </div>
    )
  }
  return entries.map(({ shortName, ...entry }) => (
    <MasteryRow key={entry.reqId} name={`内容要求项掌握度${shortName ? `·${shortName}` : ''}`} {...entry} />
  ))
}

const BAR_TONES = { excellent: 'ok', good: 'primary', pass: 'warn', needs_improvement: 'bad' } as const
const BADGE_TONES = { excellent: 'ok', good: 'on', pass: 'warn', needs_improvement: 'bad' } as const

interface MasteryRowProps {
  name: string
  reqId?: string
  oldScore: number
  newScore: number
  delta: number
  gaps?: string[]
}

function MasteryRow({ name, reqId, oldScore, newScore, delta, gaps }: MasteryRowProps) {
  const band = masteryBand(newScore)
  return (
    <div data-fb-req-mastery={reqId}>
      <dt title={reqId}>{name}</dt>
      <dd className={styles.mastery}>
        <div className="row">
          <b>
            <CountUp value={oldScore} />% → <CountUp value={newScore} />%
          </b>
          <Chip tone={BADGE_TONES[band]}>{MASTERY_BAND_LABELS[band]}</Chip>
          <span className={styles.delta}>
            <FloatDelta delta={delta} />
          </span>
        </div>
        <Bar label={name} value={newScore} tone={BAR_TONES[band]} />
        {gaps && <Gaps of={gaps} reqId={reqId} />}
      </dd>
    </div>
  )
}

function Gaps({ of: gaps, reqId }: { of: string[]; reqId?: string }) {
  if (gaps.length === 0) {
    return (
      <p className="small" data-fb-req-gaps={reqId}>
        掌握度已满,这一项暂无需要补练的方向。
      </p>
    )
  }
  return (
    <div className={withNoCopy(styles.gaps)} data-fb-req-gaps={reqId}>
      <b>这一项还要练:</b>
      <ul>
        {gaps.map((gap, index) => (
          <li key={index}>{gap}</li>
        ))}
      </ul>
      <p className="small">已记入下一轮练习的出题方向,继续练这一项时会针对上面几点出题。</p>
    </div>
  )
}
