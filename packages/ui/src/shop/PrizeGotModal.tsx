/*
 * Renders a received prize in a dialog that has no open flag of its own: `got` is the state, so
 * the caller has to clear it in `onClose`. An empty title or icon gets the same default as a
 * missing one.
 */
import { InfoModal } from '#kit/dialogs/InfoModal.tsx'
import styles from './PrizeGotModal.module.css'
import { type PrizeGot, prizeUseHint, withQuantity } from './prizeUseHint.ts'

/** Shows a prize that was just received; closed while `got` is null. */
export function PrizeGotModal({ got, onClose }: { got: PrizeGot | null; onClose: () => void }) {
  if (!got) return null
  return (
    <InfoModal open title={got.title || '🎁 恭喜获得'} onClose={onClose}>
      <div className={styles.prize}>
        <span className={styles.icon} aria-hidden>
          {got.icon || '🎁'}
        </span>
        <b className={styles.name}>{withQuantity(got.name, got.qty)}</b>
        <p className="muted">{prizeUseHint(got)}</p>
      </div>
    </InfoModal>
  )
}
