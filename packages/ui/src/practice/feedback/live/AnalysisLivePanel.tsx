import { type IconNode, Lightbulb, Tag, Target } from 'lucide'
import { useEffect, useEffectEvent, useState } from 'react'
import { useLocation } from 'react-router'
import { Bar } from '#kit/controls/Bar.tsx'
import { Button, ButtonLink } from '#kit/controls/Button.tsx'
import { CHIP_TONES, Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Icon } from '#kit/controls/Icon.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { withNoCopy } from '#kit/text/noCopy.tsx'
import { AiGeneratedBadge } from '#kit/widgets/AiGeneratedBadge.tsx'
import type { AttemptResult, AttemptSubmission } from '#service/api/attemptsApi.ts'
import { hasSignInExpired } from '#service/signedIn.ts'
import type { SubResultKind } from '#service/streams.ts'
import styles from './AnalysisLivePanel.module.css'
import { ANALYSIS_FAILED, type Analysis, analysisRun, NOTHING_YET, sendAgain } from './analysisRuns.ts'
import {
  type StrandSummary,
  summariseCapability,
  summariseDomain,
  summariseJudge,
  summariseTeach,
} from './liveSummaries.ts'

const BARS: IconNode = [
  ['path', { d: 'M4 10v4' }],
  ['path', { d: 'M9 5v14' }],
  ['path', { d: 'M15 8v8' }],
  ['path', { d: 'M20 11v2' }],
]

const ANALYSIS_BLOCKS: { key: SubResultKind; label: string; hint: string; icon: IconNode }[] = [
  { key: 'judge', label: '思路诊断', hint: '正在判断答案与答题思路的掌握度…', icon: BARS },
  { key: 'domain', label: '内容要求项掌握度', hint: '正在按该内容要求项的原文与已做题目评估掌握度…', icon: Tag },
  { key: 'capability', label: '能力画像', hint: '正在计算能力维度增量…', icon: Target },
  { key: 'teach', label: '启发讲解', hint: '正在生成针对这道题的讲法…', icon: Lightbulb },
]

/** Time to see the last strand finish. */
const HAND_OVER_MS = 600

interface AnalysisLivePanelProps {
  attemptInput: AttemptSubmission
  /** Where the pupil learns on when the analysis has failed. */
  returnTo?: string
  onResult: (result: AttemptResult) => void
}

/** Has an answer analysed, shows each strand as it finishes, and hands the verdict over. */
export function AnalysisLivePanel({ attemptInput, returnTo = '/session', onResult }: AnalysisLivePanelProps) {
  const { key: entry } = useLocation()
  const analysis = useAnalysis(entry, attemptInput)
  useHandOver(analysis.result, onResult)
  const finished = ANALYSIS_BLOCKS.filter(({ key }) => isDone(key, analysis))
  const done = finished.length
  return (
    <>
      <div className={classes('card', styles.progress)}>
        <p className="row">
          {!analysis.error && <span className="spinner" aria-hidden />}
          <b>AI 正在并行分析你的答题</b>
          <span className="muted" role="status">
            已完成 {done} / {ANALYSIS_BLOCKS.length}
          </span>
          <AiGeneratedBadge />
        </p>
        <Bar label="分析进度" value={done} max={ANALYSIS_BLOCKS.length} />
        {analysis.error && (
          <>
            <Notice tone="bad">
              {analysis.error === ANALYSIS_FAILED ? ANALYSIS_FAILED : `${ANALYSIS_FAILED}: ${analysis.error}`}
            </Notice>
            <div className="row">
              {analysis.isUnsent && !hasSignInExpired() && (
                <Button tone="primary" onClick={() => sendAgain(entry, attemptInput)}>
                  重新提交
                </Button>
              )}
              <ButtonLink tone={analysis.isUnsent ? 'plain' : 'primary'} to={returnTo}>
                返回学习
              </ButtonLink>
            </div>
          </>
        )}
      </div>
      <div className={styles.blocks}>
        {/* After a failure nothing goes on. */}
        {(analysis.error ? finished : ANALYSIS_BLOCKS).map(({ key, label, hint, icon }) => {
          const isFinished = isDone(key, analysis)
          return (
            <section key={key} className={classes('card', styles.block, !isFinished && styles.running)}>
              <header className="row">
                <Icon of={icon} size={14} />
                <h3>{label}</h3>
                <span className={styles.state}>{isFinished ? '✓ 完成' : '分析中'}</span>
              </header>
              {isFinished ? <Summary of={summaryOf(key, analysis)} /> : <Skeleton hint={hint} />}
            </section>
          )
        })}
      </div>
    </>
  )
}

function useAnalysis(entry: string, submission: AttemptSubmission): Analysis {
  const [analysis, setAnalysis] = useState(NOTHING_YET)
  // A plain state rather than `useStore`: what arrives together is then drawn together.
  useEffect(() => {
    const run = analysisRun(entry, submission)
    setAnalysis(run.get())
    return run.subscribe(() => setAnalysis(run.get()))
  }, [entry, submission])
  return analysis
}

function useHandOver(result: AttemptResult | null, onResult: (result: AttemptResult) => void) {
  const handOver = useEffectEvent(onResult)
  useEffect(() => {
    if (!result) return
    const timer = setTimeout(() => handOver(result), HAND_OVER_MS)
    return () => clearTimeout(timer)
  }, [result])
}

const isDone = (key: SubResultKind, { parts, taught, result }: Analysis): boolean =>
  key in parts || (key === 'teach' && (taught || result !== null))

function summaryOf(key: SubResultKind, { parts, result }: Analysis): StrandSummary {
  switch (key) {
    case 'judge':
      return summariseJudge(parts.judge)
    case 'domain':
      return summariseDomain(parts.domain)
    case 'capability':
      return summariseCapability(parts.capability)
    case 'teach':
      return summariseTeach(parts.teach, result?.recommendation)
  }
}

function Summary({ of: { tags, note, tip } }: { of: StrandSummary }) {
  return (
    <div className={withNoCopy(styles.summary)}>
      {tags.length > 0 && (
        <div className="row">
          {tags.map(({ text, tone }, index) => (
            <Chip key={index} tone={CHIP_TONES[tone]}>
              {text}
            </Chip>
          ))}
        </div>
      )}
      {note && <p className={styles.note}>{note}</p>}
      {tip && <p className="small">{tip}</p>}
      {tags.length === 0 && !note && !tip && <p className="muted">已完成</p>}
    </div>
  )
}

function Skeleton({ hint }: { hint: string }) {
  return (
    <div className={withNoCopy(styles.summary)}>
      <div className={styles.skeleton} role="img" aria-label={hint}>
        <i className="skeleton" />
        <i className="skeleton" />
        <i className="skeleton" />
      </div>
      <p className="small" aria-hidden>
        {hint}
      </p>
    </div>
  )
}
