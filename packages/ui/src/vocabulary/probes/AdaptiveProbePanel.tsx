import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { formatNumber, formatPercent } from '#kit/format.ts'
import { ignoreHeldEnter } from '#kit/forms/keyboard.ts'
import { type AdaptiveProbeStep, type VocabLevel, vocabularyApi } from '#service/api/vocabularyApi.ts'
import { VOCAB_LEVEL_LABELS } from '../levels.ts'
import { isProbeFinished, PROBE_MAX_ITEMS, PROBE_MIN_ITEMS, PROBE_TARGET_SE } from './probeRules.ts'
import styles from './probes.module.css'

interface AdaptiveProbePanelProps {
  studentId: string
  level: VocabLevel
  onDone?: () => void
}

/** A precise estimate from few words: the backend picks each by the answers so far. */
export function AdaptiveProbePanel({ studentId, level, onDone }: AdaptiveProbePanelProps) {
  const [step, setStep] = useState<AdaptiveProbeStep | null>(null)
  const [minItems, setMinItems] = useState(PROBE_MIN_ITEMS)
  const action = useAction()
  const title = `自适应体检 · ${VOCAB_LEVEL_LABELS[level]}`
  const state = step?.state
  const item = step && !isProbeFinished(step, minItems) ? step.item : null

  const start = () =>
    action.run(() => vocabularyApi.adaptiveStart(studentId, level), {
      reads: true,
      fallback: '启动失败',
      onDone: (first) => {
        setStep(first)
        setMinItems(first.minItems ?? PROBE_MIN_ITEMS)
      },
    })

  function answer(isCorrect: boolean) {
    if (!state || !item) return
    const { theta, se, asked, answered } = state
    const body = { level, vocabId: item.vocabId, isCorrect, theta, se, asked, round: answered }
    action.run(() => vocabularyApi.adaptiveAnswer(studentId, body), {
      fallback: '提交失败',
      onDone: (next) => {
        setStep(next)
        if (isProbeFinished(next, minItems)) onDone?.()
      },
    })
  }

  return (
    <section className={styles.panel} aria-label={title}>
      <header className="row spread">
        <h3>{title}</h3>
        {state && (
          <span className="small">
            {state.answered} 题 · θ {formatNumber(state.theta, 2)} · SE {formatNumber(state.se, 2)}
          </span>
        )}
      </header>
      {!state && (
        <>
          <p className="muted">
            少题量精确估计:系统按你的水平动态挑词,标准误达标即结束(约 {PROBE_MIN_ITEMS}~{PROBE_MAX_ITEMS} 题)。
          </p>
          <ActionNotice of={action} />
          <Button tone="soft" busy={action.busy()} onClick={start}>
            {action.busy() ? '启动中...' : '开始自适应体检'}
          </Button>
        </>
      )}
      {item && (
        <div className={styles.asking}>
          <b className={styles.large} lang="en" aria-live="polite">
            {item.word}
          </b>
          <p className="muted">难度 {item.difficulty} / 5 —— 你是否认识这个词?</p>
          <ActionNotice of={action} />
          {/* Not `disabled`: the button would lose the focus after every word. One press answers one word. */}
          <div className="row">
            {[true, false].map((isKnown) => (
              <Button
                key={`${isKnown}`}
                tone={isKnown ? 'primary' : 'plain'}
                aria-disabled={action.busy()}
                onKeyDown={ignoreHeldEnter}
                onClick={firstClick(() => answer(isKnown))}
              >
                {isKnown ? '认识' : '不认识'}
              </Button>
            ))}
          </div>
        </div>
      )}
      {state && !item && (
        <>
          <p className="row muted">
            <b className={styles.large}>{formatPercent(state.theta)}</b>学段词库掌握率估计
          </p>
          <p className="small">
            {`共 ${state.answered} 题 · 标准误 SE ${formatNumber(state.se, 3, false)}(阈值 ${PROBE_TARGET_SE})· 95% 区间约 ±${formatNumber(1.96 * state.se * 100, 1, false)} 个百分点`}
          </p>
          <Button small onClick={start}>
            重新体检
          </Button>
        </>
      )}
    </section>
  )
}
