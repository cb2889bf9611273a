import { TRANSLATION_GOOD_SCORE } from '#domain/books.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Modal } from '#kit/dialogs/Modal.tsx'
import { withNoCopy } from '#kit/text/noCopy.tsx'
import type { ClassicsReviewMark, ClassicsSentence } from '#service/api/classicsApi.ts'
import { Quote } from '../Quote.tsx'
import { isLocked } from '../review/useReviews.ts'

interface RevealConfirmationProps {
  sentence: ClassicsSentence
  mark?: ClassicsReviewMark
  mine: string
  onCancel: () => void
  onReveal: () => void
}

export function RevealConfirmation({ sentence, mark, mine, onCancel, onReveal }: RevealConfirmationProps) {
  const title = isLocked(mark) ? '看过参考译文，这句的修改机会就没了' : '看过参考译文，这一句就不再评判'
  return (
    <Modal label={title} width={500} className={withNoCopy('cl-reveal')} onMask={onCancel} onEscape={onCancel}>
      <h2>{title}</h2>
      <div className="modal-body">
        <Quote label={`第 ${sentence.index} 句 · 原句`} kind="original">
          {sentence.en}
        </Quote>
        <Quote label="我的译文">{mine || '这一句你还没写译文'}</Quote>
        <p className="muted">
          {isLocked(mark)
            ? `这句目前 ${mark.accuracy} 分，还没到 ${TRANSLATION_GOOD_SCORE}。看过答案就不能再改，也不再发糖豆 —— 建议先回去改一次。`
            : '确认后这一句不再评判、不再发糖豆；你写的译文会留在这一句上，右列清单里也看得到。'}
        </p>
      </div>
      <footer className="modal-foot">
        <Button tone="primary" autoFocus onClick={onCancel}>
          再写写
        </Button>
        <Button onClick={onReveal}>就看参考译文</Button>
      </footer>
    </Modal>
  )
}
