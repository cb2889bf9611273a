/*
 * Asks for a note on the marked clause in a confirm modal. The note is kept here: typing, the
 * symbol picker and dropped or clicked clauses all change it, and the parent sees it only when it
 * is handed over by `onSubmit` or `onCancel`. `hidden` closes the modal without unmounting this
 * component, which is why the state outlives the judging.
 */
import { useRef, useState } from 'react'
import { TextArea } from '#kit/controls/Field.tsx'
import { ConfirmModal } from '#kit/dialogs/ConfirmModal.tsx'
import { renderMathText } from '#kit/text/renderTex.ts'
import { SymbolPicker } from '#kit/text/SymbolPicker.tsx'
import { StemClauseChip, StemClauseStrip } from '../stem/StemClauseStrip.tsx'
import { useStemDropTarget } from '../useStemDropTarget.ts'
import styles from './MarkingDialog.module.css'

const MAX_NOTE = 400

interface MarkingDialogProps {
  /** Out of sight while the judging is shown, with the note kept. */
  hidden: boolean
  /**
   * Offered as a chip of its own above the strip, and goes into the note by the same `insert`.
   */
  clause: string
  clauses: readonly string[]
  subject?: string
  initialNote: string
  submitting: boolean
  /**
   * Shown as an alert under the textarea, with the note left as it was, so the pupil can submit
   * again.
   */
  problem?: string
  onSubmit: (note: string) => void
  onCancel: (note: string) => void
}

/** Asks what a marked clause says and why it matters. */
export function MarkingDialog(props: MarkingDialogProps) {
  const { hidden, clause, clauses, subject, initialNote, submitting, problem, onSubmit, onCancel } = props
  // `initialNote` counts on mount only. A later change of the prop doesn't reach the note, so a
  // different clause needs a fresh mount to begin with its own text.
  const [note, setNote] = useState(initialNote)
  const box = useRef<HTMLTextAreaElement>(null)
  // The textarea's `maxLength` limits what the user types or pastes but not a value set by code,
  // so the drop hook and the symbol picker are given the limit as well.
  const { insert, isOver, dropProps } = useStemDropTarget({ value: note, onChange: setNote, box, maxLength: MAX_NOTE })

  return (
    <ConfirmModal
      open={!hidden}
      title="审题标注"
      confirmText="提交标注"
      cancelText="取消"
      busy={submitting}
      onConfirm={() => onSubmit(note)}
      onCancel={() => onCancel(note)}
    >
      <div className={styles.body}>
        <div className={styles.clause}>
          <span className="small">你选中的题干文本:</span>
          <StemClauseChip clause={clause} onPick={insert}>
            「{renderMathText(clause)}」
          </StemClauseChip>
        </div>
        <StemClauseStrip clauses={clauses} onPick={insert} hint="题干短句 · 拖进下面的输入框，或点一下插入" />
        <div className={styles.label}>
          <label htmlFor="review-note">说说这里是什么关键信息、为什么(自由发挥,不限格式):</label>
          <SymbolPicker value={note} onChange={setNote} subject={subject} inputRef={box} maxLength={MAX_NOTE} />
        </div>
        <TextArea
          ref={box}
          id="review-note"
          autoFocus
          rows={4}
          className={isOver ? styles.over : undefined}
          maxLength={MAX_NOTE}
          value={note}
          placeholder="如:这个条件决定了数量关系,必须先用它求出另一个量,否则后面都算不对"
          onChange={(event) => setNote(event.target.value)}
          {...dropProps}
        />
        {problem && (
          <small className="field-error" role="alert">
            {problem}
          </small>
        )}
      </div>
    </ConfirmModal>
  )
}
