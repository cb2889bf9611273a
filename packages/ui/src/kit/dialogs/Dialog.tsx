import { X } from 'lucide'
import type { CSSProperties, ReactNode } from 'react'
import { Icon } from '../controls/Icon.tsx'
import { Modal } from './Modal.tsx'

interface DialogProps {
  open: boolean
  title: string
  /** Its name for assistive technology, where that isn't the title. */
  label?: string
  /** A muted line under the title. */
  note?: ReactNode
  /** Buttons, at the right edge below the content. */
  footer?: ReactNode
  width?: CSSProperties['width']
  /** Only its buttons close it: for forms, where a stray click or key would lose what was typed. */
  firm?: boolean
  /** False where a click beside it closes it, but Escape doesn't. */
  escapes?: boolean
  onClose: () => void
  className?: string
  children?: ReactNode
}

/** A dialog of a page's own: title, close button, content that scrolls, buttons. */
export function Dialog(props: DialogProps) {
  const { open, title, note, footer, width, firm, escapes = true, onClose, className, children } = props
  if (!open) return null
  const dismiss = firm ? undefined : onClose
  return (
    <Modal
      label={props.label ?? title}
      width={width}
      onMask={dismiss}
      onEscape={escapes ? dismiss : undefined}
      className={className}
    >
      <header className="modal-head">
        <div>
          <h2>{title}</h2>
          {note && <p className="small">{note}</p>}
        </div>
        <button type="button" className="btn btn-quiet btn-icon" aria-label="关闭" onClick={onClose}>
          <Icon of={X} />
        </button>
      </header>
      <div className="modal-body">{children}</div>
      {footer && <footer className="modal-foot">{footer}</footer>}
    </Modal>
  )
}
