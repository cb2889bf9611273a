import type { ReactNode } from 'react'
import { Button } from '../controls/Button.tsx'
import { Modal } from './Modal.tsx'

interface InfoModalProps {
  open: boolean
  title: string
  confirmText?: string
  onClose: () => void
  children?: ReactNode
}

/** Tells something that the user should have seen. */
export function InfoModal({ open, title, confirmText = '知道了', onClose, children }: InfoModalProps) {
  if (!open) return null
  return (
    <Modal label={title} onMask={onClose}>
      <h2>{title}</h2>
      <div className="modal-body">{children}</div>
      <footer className="modal-foot">
        <Button tone="primary" autoFocus onClick={onClose}>
          {confirmText}
        </Button>
      </footer>
    </Modal>
  )
}
