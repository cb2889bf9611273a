/*
 * Shows the self-check and the adaptive probe for a single level together in one card. `onClose`
 * is split off for the card's own button and the remaining props go whole to the self-check,
 * whereas the probe is handed just the pupil, the level and the same `onDone`.
 */
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { reveal } from '#kit/controls/reveal.ts'
import { VOCAB_LEVEL_LABELS } from '../levels.ts'
import { AdaptiveProbePanel } from './AdaptiveProbePanel.tsx'
import styles from './probes.module.css'
import { SelfCheckPanel, type SelfCheckPanelProps } from './SelfCheckPanel.tsx'

/** The two ways to measure one level. Keyed by the level, so that both begin afresh for another. */
export function CheckPanel({ onClose, ...check }: SelfCheckPanelProps & { onClose: () => void }) {
  return (
    <Card
      ref={reveal}
      title={`词汇量体检 · ${VOCAB_LEVEL_LABELS[check.level]}`}
      note="自陈体检给基线,自适应体检给精确估计;两者都会回写总量估计。"
      actions={
        <Button tone="quiet" small onClick={onClose}>
          收起
        </Button>
      }
    >
      <div className={styles.panels}>
        <SelfCheckPanel {...check} />
        <AdaptiveProbePanel studentId={check.studentId} level={check.level} onDone={check.onDone} />
      </div>
    </Card>
  )
}
