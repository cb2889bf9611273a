import { useEffect, useRef } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { useSeconds } from '../useSeconds.ts'
import styles from './AnalysisWait.module.css'
import { WaitProgress } from './WaitProgress.tsx'

const SLOW_SECONDS = 10

interface AnalysisWaitProps {
  analysis: { model: string; maxWaitMs: number }
  onSkip: () => void
}

/** Shown while an answer is being judged; a long wait can be skipped. */
export function AnalysisWait({ analysis, onSkip }: AnalysisWaitProps) {
  const seconds = useSeconds()
  const slow = seconds >= SLOW_SECONDS
  const panel = useRef<HTMLElement>(null)
  useEffect(() => {
    panel.current?.scrollIntoView({ block: 'nearest', behavior: 'smooth' })
  }, [slow])
  return (
    <section ref={panel} className={`card ${styles.wait}`}>
      <p className="row" role="status">
        <span className="spinner" aria-hidden />
        AI 正在分析你的答题思路...
      </p>
      <WaitProgress label="分析进度" busy="正在分析…" seconds={seconds} by={analysis} />
      {slow && (
        <Notice tone="warn" className={styles.slow}>
          <span>分析耗时较长(超过 10s),可跳过分析仅记录答案。</span>
          <Button small onClick={onSkip}>
            跳过分析,仅记录答案
          </Button>
        </Notice>
      )}
    </section>
  )
}
