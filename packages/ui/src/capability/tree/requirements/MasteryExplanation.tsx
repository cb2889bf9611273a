/*
 * Explains where a mastery score comes from, in a dialog that opens from a clause. The dialog
 * falls back to a short line when the score has no detail. With detail, the source decides the
 * form: a band shows its fraction and its exam modes as chips, while any other source shows a
 * starting value, the change since then and the evidence behind it.
 */
import { Chip } from '#kit/controls/Chip.tsx'
import { Dialog } from '#kit/dialogs/Dialog.tsx'
import { formatNumber, formatRatio } from '#kit/format.ts'
import type { MasteryDetail } from '#service/api/textbookSyncApi.ts'
import { stripBold } from './clauses.ts'
import styles from './requirements.module.css'

/**
 * Handed up by a clause row, which has already checked that the score is a number; the detail may
 * still be missing.
 */
export interface ExplainedMastery {
  label: string
  score: number
  detail?: MasteryDetail
}

export function MasteryDialog({ label, score, detail, onClose }: ExplainedMastery & { onClose: () => void }) {
  return (
    <Dialog open label="掌握度计算过程" title={`掌握度 ${score}%`} note={label} width={520} onClose={onClose}>
      {detail ? <MasteryExplanation detail={detail} score={score} /> : <p className="muted">暂无计算过程。</p>}
    </Dialog>
  )
}

/** The backend's own figures side by side; the score is never computed here. */
export function MasteryExplanation({ detail, score }: { detail: MasteryDetail; score: number }) {
  // The three figures are printed as they came, so 1 of 3 with a score of 35 reads 35%, not 33%.
  // In the chips a perfect mode outranks an attempted one, and an untouched mode stays plain.
  if (detail.source === 'band') {
    return (
      <>
        <p>掌握度 ＝ 当前档（k={detail.k}）最近一次完美的考查方式 ÷ 当前档全部考查方式 × 100</p>
        <p className={styles.equation}>
          完美 <b>{detail.numerator}</b> 个 ÷ 本档考查方式共 <b>{detail.denominator}</b> 个 × 100 ≈ <b>{score}%</b>
        </p>
        <ul className={styles.modes}>
          {detail.elements?.map(({ modeId, elementText, perfect, attempted }) => (
            <li key={modeId}>
              <Chip tone={perfect ? 'ok' : attempted ? 'warn' : 'plain'}>{stripBold(elementText)}</Chip>
            </li>
          ))}
        </ul>
      </>
    )
  }
  // Absent counts read as 0. With no initial value the whole score therefore appears as change.
  const { initial = 0, evidenceCount = 0, combo = 0, confidence, recentE, gaps } = detail
  // Rounding to hundredths clears floating point noise: 62.3 − 50 is 12.299999999999997 and
  // becomes 12.3. A plus is added for gains and for zero.
  const delta = Math.round((score - initial) * 100) / 100
  return (
    <>
      <p>
        这个数由<b>掌握度演进</b>算出 —— 该学习项<b>尚未启用当前档考查跟踪</b>，故不是「当前档完美率」。
      </p>
      <p className={styles.equation}>
        初始 <b>{initial}</b> ＋ 历次作答变化 <b>{`${delta >= 0 ? '+' : ''}${formatNumber(delta, 2)}`}</b> ＝{' '}
        <b>{score}</b>
      </p>
      <p className="small">
        已作答证据 {evidenceCount} 次 · 连对动量 {combo} · 置信度 {formatRatio(confidence)}
      </p>
      {recentE && recentE.length > 0 && <p className="small">最近证据分（新→旧）：{recentE.join(' / ')}</p>}
      {gaps && gaps.length > 0 && (
        <section>
          <h3>还需要练什么</h3>
          <ul className={styles.bullets}>
            {gaps.map((gap, at) => (
              <li key={at}>{stripBold(gap)}</li>
            ))}
          </ul>
        </section>
      )}
    </>
  )
}
