/*
 * Shows a dialog when the service layer reports that credits ran out. The component fills
 * creditsGateListener with its handler on mount; an accepted notice becomes the state from which
 * the dialog is drawn, and closing clears it. The role decides the hint and whether a way to the
 * credits page is offered.
 */
import { useEffect, useRef, useState } from 'react'
import { useNavigate } from 'react-router'
import { Button } from '#kit/controls/Button.tsx'
import { Modal } from '#kit/dialogs/Modal.tsx'
import { formatAmount } from '#kit/format.ts'
import { type CreditsGateNotice, creditsGateListener } from '#service/apiError.ts'
import { useAuth } from '#service/session.tsx'
import styles from './gates.module.css'

/** Requests that run side by side fail together; they are one shortage. */
const SAME_SHORTAGE = 300

/** Tells everybody that the family's credits ran out, and parents where to fill them up. */
export function CreditsGate() {
  const { isParent, isAdmin } = useAuth()
  const navigate = useNavigate()
  const [shortage, setShortage] = useState<CreditsGateNotice | null>(null)
  // Negative infinity lets the first notice through, however early it comes.
  const acceptedAt = useRef(Number.NEGATIVE_INFINITY)

  useEffect(
    () =>
      creditsGateListener.fill((notice) => {
        const now = performance.now()
        // A dropped notice does not move the mark: after one accepted at 0 ms, one at 100 ms is
        // dropped and one at 400 ms replaces the text.
        if (now - acceptedAt.current < SAME_SHORTAGE) return
        acceptedAt.current = now
        setShortage(notice)
      }),
    [],
  )
  if (!shortage) return null

  const close = () => setShortage(null)
  const recharge = () => {
    // Navigating does not clear the shortage, so without this the dialog would stay over the
    // credits page.
    close()
    navigate('/parent/credits')
  }
  const { balance, message } = shortage
  return (
    <Modal label="积分不足" role="alertdialog" onMask={close} onEscape={close} data-vl-credits-gate="1">
      <h2>积分不足,已暂停</h2>
      <div className="modal-body">
        <p>{message}</p>
        <p>
          当前余额:<b className={styles.short}>{Number.isFinite(balance) ? formatAmount(balance) : '为负'}</b>
        </p>
        <p className="muted">
          {isParent || isAdmin
            ? '充值后余额转正,即可继续学习(已学内容与作答记录不受影响)。'
            : '请家长在「家长端 · 积分」页充值;充值后余额转正,即可继续学习(已学内容不受影响)。'}
        </p>
      </div>
      <footer className="modal-foot">
        <Button tone={isParent ? 'plain' : 'primary'} onClick={close}>
          知道了
        </Button>
        {isParent && (
          <Button tone="primary" onClick={recharge}>
            去充值
          </Button>
        )}
      </footer>
    </Modal>
  )
}
