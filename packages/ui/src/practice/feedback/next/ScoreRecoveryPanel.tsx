import { ArrowUp } from 'lucide'
import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import { formatOneDecimal } from '#kit/format.ts'
import { useUnsaved } from '#kit/unsaved/unsaved.ts'
import type { ScoreRecoveryResult } from '#service/api/attemptsApi.ts'
import styles from './next.module.css'
import { ScoreRecoveryDialog } from './ScoreRecoveryDialog.tsx'
import { recoveryCap } from './scoreRecovery.ts'

interface ScoreRecoveryPanelProps {
  attemptId: string
  masteryDelta: number
  evidenceScore: number
  /** Obtained earlier on this page. */
  recovered: ScoreRecoveryResult | null
  onRecovered: (result: ScoreRecoveryResult) => void
}

/** Lets a pupil win back part of what a wrong answer cost, by saying what was missing. */
export function ScoreRecoveryPanel(props: ScoreRecoveryPanelProps) {
  const { attemptId, masteryDelta, evidenceScore, recovered, onRecovered } = props
  const [isOpen, setOpen] = useState(false)
  const [text, setText] = useState('')
  useUnsaved({
    record: `recovery.${attemptId}`,
    dirty: !recovered && text.trim() !== '',
    draft: text,
    restore: setText,
  })
  const caps = { mastery: recoveryCap(masteryDelta), evidence: recoveryCap(evidenceScore, 2) }
  return (
    <section className={styles.recovery}>
      <Icon of={ArrowUp} />
      <div>
        <h3>追回得分</h3>
        {recovered ? (
          <p>{recoveredLine(recovered)}</p>
        ) : (
          <>
            <p>本题扣掉的掌握度与证据分可以追回:写下你对自己知识结构的分析,AI 会对照本次学习建议的关键点评估覆盖度。</p>
            <p className="small">
              本次可追回上限:掌握度 +{caps.mastery} · 证据分 +{caps.evidence}(本题扣分的 50%)
            </p>
          </>
        )}
      </div>
      {!recovered && (
        <Button tone="primary" onClick={() => setOpen(true)}>
          我要追回得分
        </Button>
      )}
      {isOpen && (
        <ScoreRecoveryDialog
          attemptId={attemptId}
          caps={caps}
          text={text}
          onText={setText}
          onRecovered={onRecovered}
          onClose={() => setOpen(false)}
        />
      )}
    </section>
  )
}

function recoveredLine({ mastery, metacognitionPoints, sugarBeans }: ScoreRecoveryResult): string {
  const [from, to, gain] = [mastery.old, mastery.new, mastery.recovered].map(formatOneDecimal)
  const points = metacognitionPoints > 0 ? ` · 元认知 +${metacognitionPoints} 点` : ''
  return `已追回:掌握度 ${from}% → ${to}%( +${gain})${points} · 糖豆 +${sugarBeans}`
}
