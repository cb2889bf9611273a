import type { ReactNode } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Modal } from '#kit/dialogs/Modal.tsx'
import styles from './recognition.module.css'

interface QuestionModalProps {
  label: string
  title: string
  note: string
  width: number
  escapes: boolean
  onClose: () => void
  children: ReactNode
}

/** A dialog to read in: its name differs from its title, and the keyboard can scroll it though it holds no control. */
export function QuestionModal({ label, title, note, width, escapes, onClose, children }: QuestionModalProps) {
  return (
    <Modal label={label} width={width} onMask={onClose} onEscape={escapes ? onClose : undefined}>
      <header className="modal-head">
        <div>
          <h2>{title}</h2>
          <p className="small">{note}</p>
        </div>
        <Button tone="quiet" small onClick={onClose}>
          关闭
        </Button>
      </header>
      {/* biome-ignore lint/a11y/noNoninteractiveTabindex: what scrolls has to take the focus */}
      <div className={classes('modal-body', styles.body)} tabIndex={0}>
        {children}
      </div>
    </Modal>
  )
}

export function Section({ title, className, children }: { title: string; className?: string; children: ReactNode }) {
  return (
    <section className={classes(styles.section, className)}>
      <h3>{title}</h3>
      {children}
    </section>
  )
}
