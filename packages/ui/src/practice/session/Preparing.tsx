import { Button } from '#kit/controls/Button.tsx'
import { hasSignInExpired } from '#service/signedIn.ts'
import { useSeconds } from '../useSeconds.ts'
import { StudyNoteCarousel } from './StudyNoteCarousel.tsx'
import styles from './SupplyState.module.css'
import type { ScopeSummary } from './useScopeSummary.ts'
import { WaitProgress } from './WaitProgress.tsx'

interface PreparingProps {
  topic: string
  by?: { model: string; maxWaitMs: number }
  scope: ScopeSummary | null
}

/** While the first question of a visit is being made. */
export function Preparing({ topic, by, scope }: PreparingProps) {
  const seconds = useSeconds()
  const studyNotes = (scope?.items ?? []).flatMap((item) => {
    const note = scope?.notes?.[item.reqId]
    return note ? [{ ...item, note }] : []
  })
  return (
    <section className={`card ${styles.state}`}>
      <span className={styles.rocket} aria-hidden>
        🚀
      </span>
      <p role="status">正在为「{topic || '当前主题'}」准备练习题目…</p>
      {studyNotes.length > 0 && <StudyNoteCarousel items={studyNotes} total={scope?.notesTotal} />}
      <WaitProgress label="出题进度" busy="正在准备…" seconds={seconds} by={by} />
    </section>
  )
}

export function SupplyFailed({ reason, onRetry }: { reason: string; onRetry: () => void }) {
  return (
    <section className={`card ${styles.state}`} role="alert">
      <h2>⚠️ 出题失败,请重试。</h2>
      {reason && <p className="muted">原因：{reason}</p>}
      {!hasSignInExpired() && (
        <Button tone="primary" onClick={onRetry}>
          重试出题
        </Button>
      )}
    </section>
  )
}
