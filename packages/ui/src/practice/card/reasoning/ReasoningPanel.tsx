/*
 * Draws the step in which the pupil drafts a way to the solution, around a textarea whose text is
 * held by the parent. Typing, the symbol picker, dropped or clicked stem clauses and the photo
 * reader all send a whole new text through the one `onChange`. The textarea's ref is shared by the
 * drop hook and the symbol picker. Read-only leaves the disabled text and its count, and takes
 * away the tools, the hints, the clause strip, the photo parts and the way on.
 */
import { useRef } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { classes } from '#kit/controls/classes.ts'
import { SymbolPicker } from '#kit/text/SymbolPicker.tsx'
import { Folded } from '#kit/widgets/Folded.tsx'
import { StepPanel } from '../StepPanel.tsx'
import { StemClauseStrip } from '../stem/StemClauseStrip.tsx'
import type { Step } from '../steps.ts'
import { useStemDropTarget } from '../useStemDropTarget.ts'
import looks from '../written.module.css'
import { ReasoningOcrButton, ReasoningOcrPanel } from './ReasoningOcrPanel.tsx'
import styles from './ReasoningPanel.module.css'
import { useReasoningPhotoOcr } from './useReasoningPhotoOcr.ts'

interface ReasoningPanelProps {
  step: Step
  number: number
  /**
   * Its `length` is the count shown above the box; 1 to 4 brings up the advice to write more,
   * while 0 and 5 don't.
   */
  reasoning: string
  /** The clauses of the stem, to be put into the text. */
  clauses: readonly string[]
  subject?: string
  studentId?: string
  readOnly: boolean
  onChange: (reasoning: string) => void
  onActive: () => void
  onNext: () => void
  onPhotoBusyChange?: (busy: boolean) => void
}

/** A scratch pad for how the pupil means to solve the question. */
export function ReasoningPanel(props: ReasoningPanelProps) {
  const { step, number, reasoning, clauses, subject, studentId, readOnly, onChange, onActive, onNext } = props
  const box = useRef<HTMLTextAreaElement>(null)
  // A clause can come in by drag, through `dropProps` on the textarea, or by click, through
  // `insert` on the strip. An insertion reports the step as active, as focus and click on the
  // textarea do.
  const { insert, isOver, dropProps } = useStemDropTarget({
    value: reasoning,
    onChange,
    box,
    afterInsert: onActive,
    disabled: readOnly,
  })
  // Called when read-only too, because hooks can't be conditional; `hasPhoto` decides whether any
  // of it is shown.
  const photo = useReasoningPhotoOcr({
    studentId,
    reasoning,
    onReasoning: onChange,
    onActive,
    onBusyChange: props.onPhotoBusyChange,
  })
  // Recognition is asked for under a pupil's id, so without one, or with an empty one, neither the
  // button nor the panel appears.
  const hasPhoto = !readOnly && Boolean(studentId)

  return (
    <StepPanel
      step={step}
      number={number}
      title="答题思路"
      tools={
        <>
          <span className="small">{reasoning.length} 字</span>
          {hasPhoto && <ReasoningOcrButton photo={photo} />}
          {!readOnly && <SymbolPicker value={reasoning} onChange={onChange} subject={subject} inputRef={box} />}
        </>
      }
    >
      {!readOnly && (
        <p className="small">
          <Folded about="说明">
            先把想到的写下来：看到了什么条件、打算用什么方法、卡在哪里；题干短句可以直接拖进来。写多不扣分，空着反而倒扣分。
          </Folded>
        </p>
      )}
      <textarea
        ref={box}
        aria-label="答题思路"
        className={classes('input', readOnly ? looks.written : styles.pad, isOver && styles.over)}
        value={reasoning}
        placeholder={readOnly ? undefined : '像在纸上打草稿，不用管格式，怎么想就怎么写……'}
        disabled={readOnly}
        onFocus={onActive}
        onClick={onActive}
        onChange={(event) => onChange(event.target.value)}
        {...dropProps}
      />
      {!readOnly && (
        <StemClauseStrip clauses={clauses} onPick={insert} hint="题干短句 · 拖进上面的输入框，或点一下插入" />
      )}
      {!readOnly && reasoning.length > 0 && reasoning.length < 5 && (
        <p className="small">建议写得更详细（≥5 字），有助于精准分析</p>
      )}
      {hasPhoto && <ReasoningOcrPanel photo={photo} written={reasoning.length} />}
      {!readOnly && step.active && (
        <Button tone="soft" className={styles.next} onClick={onNext}>
          下一步：填写答案 →
        </Button>
      )}
    </StepPanel>
  )
}
