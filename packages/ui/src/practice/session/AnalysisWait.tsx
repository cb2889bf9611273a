import { useEffect, useRef } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { useSeconds } from '../useSeconds.ts'
import styles from './AnalysisWait.module.css'
import { WaitProgress } from './WaitProgress.tsx'

const SLOW_SECONDS = 10

interface AnalysisWaitProps {
  analysis: { model: string; maxWaitMs: number }
  /** Nothing is analysed yet: it is looked up whether the answer arrived the first time it was sent. */
  isChecking: boolean
  onSkip: () => void
}

/** Shown while an answer is being judged; a long wait can be skipped. */
export function AnalysisWait({ analysis, isChecking, onSkip }: AnalysisWaitProps) {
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
        {isChecking ? '上次提交没有收到答复，正在确认那次有没有记录下来…' : 'AI 正在分析你的答题思路...'}
      </p>
      {isChecking ? (
        <p className="small">最多要等 45 秒。如果没有记录，会接着提交这次的答案。</p>
      ) : (
        <WaitProgress label="分析进度" busy="正在分析…" seconds={seconds} by={analysis} />
      )}
      {slow && (
        <Notice tone="warn" className={styles.slow}>
          <span>
            {isChecking ? '不必在这里等：确认和提交会自己完成。' : '分析耗时较长(超过 10s),可跳过分析仅记录答案。'}
          </span>
          <Button small onClick={onSkip}>
            跳过分析,仅记录答案
          </Button>
        </Notice>
      )}
    </section>
  )
}
