import type { ReactNode } from 'react'
import { Button } from '../controls/Button.tsx'
import { Modal } from './Modal.tsx'

interface ConfirmModalProps {
  open: boolean
  title: string
  confirmText?: string
  cancelText?: string
  /** The confirmed action is under way. */
  busy?: boolean
  onConfirm: () => void
  onCancel: () => void
  children?: ReactNode
}

/** Asks before something happens. Escape does nothing here: the question wants an answer. */
export function ConfirmModal({
  open,
  title,
  confirmText = '确认',
  cancelText = '取消',
  busy = false,
  onConfirm,
  onCancel,
  children,
}: ConfirmModalProps) {
  if (!open) return null
  return (
    <Modal label={title} onMask={onCancel}>
      <h2>{title}</h2>
      <div className="modal-body">{children}</div>
      <footer className="modal-foot">
        <Button disabled={busy} onClick={onCancel}>
          {cancelText}
        </Button>
        <Button tone="primary" busy={busy} onClick={onConfirm}>
          {busy ? '处理中...' : confirmText}
        </Button>
      </footer>
    </Modal>
  )
}
