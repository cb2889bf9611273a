import { Button } from '#kit/controls/Button.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { Modal } from '#kit/dialogs/Modal.tsx'
import { withNoCopy } from '#kit/text/noCopy.tsx'
import type { ClassicsSentence, ClassicsSentenceReviewRecord } from '#service/api/classicsApi.ts'
import { Quote } from '../Quote.tsx'
import { ClassicsReviewDetail, ReviewHead, scoreLine } from './ClassicsReviewDetail.tsx'

interface ReviewDialogProps {
  index: number | null
  record: ClassicsSentenceReviewRecord | null
  loading: boolean
  error: string | null
  sentence?: ClassicsSentence
  draft: string
  isRevealed: boolean
  onClose: () => void
  onJump: (index: number) => void
}

export function ClassicsSentenceReviewDialog(props: ReviewDialogProps) {
  const { index, record, loading, error, sentence, isRevealed, onClose, onJump } = props
  if (index === null) return null
  const review = record?.review
  const reviewed = record?.mine?.trim()
  const draft = props.draft.trim()
  return (
    <Modal
      label={`第 ${index} 句 · 评价`}
      width={560}
      className={withNoCopy('cl-dd')}
      onMask={onClose}
      onEscape={onClose}
    >
      <ReviewHead index={index} closeLabel="关闭" focusesClose onClose={onClose}>
        {review ? scoreLine(review) : loading ? '正在读取评价…' : '没有评价'}
        {review?.rewarded && ` · 得过 ${review.beansEarned ?? 0} 颗糖豆`}
      </ReviewHead>
      <div className="modal-body">
        <Quote label="原句" kind="original">
          {sentence?.en}
        </Quote>
        {(reviewed || draft) && (
          <Quote label={`我的译文${reviewed ? '（评价针对这一版）' : ''}`}>{reviewed || draft}</Quote>
        )}
        {reviewed && draft && reviewed !== draft && (
          <Notice tone="warn">这一句后来你又改过 —— 下面这段评价针对的仍是上面那一版。</Notice>
        )}
        {isRevealed && sentence?.zh && (
          <Quote label="参考译文" kind="reference">
            {sentence.zh}
          </Quote>
        )}
        {error && <Notice tone="bad">{error}</Notice>}
        {review && <ClassicsReviewDetail review={review} />}
        {!review && !loading && !error && (
          <p className="muted">
            {isRevealed
              ? '这一句你看过参考译文，按规则不再评判 —— 所以没有分数。'
              : '这一句还没评过分。跳到这一句、再点一次「写完，下一句」就会评。'}
          </p>
        )}
      </div>
      <footer className="modal-foot">
        <Button tone="primary" onClick={() => onJump(index)}>
          跳到第 {index} 句
        </Button>
        <Button onClick={onClose}>关闭</Button>
      </footer>
    </Modal>
  )
}
