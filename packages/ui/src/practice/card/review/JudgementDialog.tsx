/*
 * Shows the judging of one mark in a single modal, from the wait to the verdict. While there is no
 * explanation a waiting line counts the seconds; then the explanation is typed out, and the
 * verdict's guidance follows when that typing is done. Title, heading and footer depend on the
 * verdict, so the buttons come only with it, while the mask and Escape call `onClose` at any time.
 */
import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Modal } from '#kit/dialogs/Modal.tsx'
import { SELECTABLE_CLASS } from '#kit/text/noCopy.tsx'
import { renderMathText } from '#kit/text/renderTex.ts'
import { useSeconds } from '../../useSeconds.ts'
import styles from './JudgementDialog.module.css'
import { Typewriter } from './Typewriter.tsx'
import type { JudgementView } from './useJudgement.ts'

interface JudgementDialogProps {
  view: JudgementView
  onClose: () => void
  onShowAnswer: (clause: string) => void
}

/** The judging of a mark as it is written, and the verdict when the mark missed something. */
export function JudgementDialog({ view, onClose, onShowAnswer }: JudgementDialogProps) {
  const { clause, explanation, status, verdict } = view
  // Holds the text that was typed to its end instead of a flag: if the explanation grows or
  // changes afterwards, the two differ and the guidance waits again.
  const [typed, setTyped] = useState('')
  // Only 'none' is a miss; a verdict with another coverage gets the wording for partly covered.
  const missed = verdict?.coverage === 'none'
  const title = !verdict ? '🤖 AI 审题评判中…' : missed ? '✗ 审题未通过' : '○ 审题部分覆盖'

  return (
    <Modal label={title} onMask={onClose} onEscape={onClose} className={`${SELECTABLE_CLASS} ${styles.dialog}`}>
      <h2>{title}</h2>
      <div className={`modal-body ${styles.body}`}>
        <p>
          <span className="muted">你标注的题干文本:</span>「{renderMathText(clause)}」
        </p>
        {explanation ? (
          <div>
            {verdict && <h3>{missed ? '为什么未覆盖:' : '遗漏说明:'}</h3>}
            <Typewriter text={explanation} rate={18} onDone={() => setTyped(explanation)} />
          </div>
        ) : (
          <Waiting status={status} />
        )}
        {verdict?.guidance && typed === explanation && (
          <div className={styles.guidance}>
            <h3>💡 想一想</h3>
            <Typewriter text={verdict.guidance} rate={25} />
          </div>
        )}
      </div>
      {verdict && (
        <footer className="modal-foot">
          <Button onClick={() => onShowAnswer(clause)}>显示正确答案</Button>
          <Button tone="primary" onClick={onClose}>
            知道了
          </Button>
        </footer>
      )}
    </Modal>
  )
}

function Waiting({ status }: { status: string }) {
  const seconds = useSeconds()
  // Shown only while `status` is empty: the plain line at 2 seconds, the one with the count from 3
  // on. The longer note from 10 seconds appears whatever the status says.
  const patience =
    seconds < 3 ? '正在对照关键信息检查你的审题,请稍候…' : `AI 正在读题并逐条对照关键信息…已用 ${seconds}s`
  return (
    <div role="status">
      <p className="row">
        <span className="spinner" aria-hidden />
        {status || patience}
      </p>
      {seconds >= 10 && (
        <p className="small">
          这题要对照的信息较多,AI 还在逐条比对(已 {seconds}s)。结果一出来会立刻逐字显示,不用重复点击。
        </p>
      )}
    </div>
  )
}
