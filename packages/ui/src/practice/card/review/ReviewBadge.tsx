/*
 * Draws two badges, one for the key information of a question and one for the evaluation of the
 * review. The first is a plain chip when read-only and otherwise a button, worded by whether the
 * answer has been given out. Both buttons call the same `askForAnswer`, which leaves it to the
 * review state what opens.
 */
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { formatPercent } from '#kit/format.ts'
import type { ReviewEval } from '#service/api/attemptsApi.ts'
import type { ReviewState } from './useReview.ts'

/** How much key information there is; for a pupil at work also the way to its answer. */
export function ReviewBadge({ review, readOnly }: { review: ReviewState; readOnly: boolean }) {
  const count = review.keys.shown.length
  // Comes before the look at `revealed`, so a read-only card has no button even after the answer
  // was given out.
  if (readOnly) {
    return (
      <Chip title="点击题干文本后选择'这是关键信息'进行标注">
        {count > 0 ? `💡 本题有 ${count} 个关键信息` : '💡 审题'}
      </Chip>
    )
  }
  if (review.revealed) {
    return (
      <Button small tone="soft" title="已公布审题答案,点击可重新查看" onClick={review.askForAnswer}>
        {count > 0 ? `🔓 已公布审题答案(${count} 条)` : '🔓 已公布审题答案'}
      </Button>
    )
  }
  return (
    <Button
      small
      tone="soft"
      busy={review.isAsking}
      title="点击公布本题审题正确答案(公布后不能再审题)"
      onClick={review.askForAnswer}
    >
      {count > 0 ? `💡 本题有 ${count} 个关键信息(点击公布答案)` : '💡 审题(点击公布答案)'}
    </Button>
  )
}

/**
 * The type demands a label for each level; a value from outside it at run time is shown as it is.
 */
const REVIEW_LEVEL_LABELS: Record<ReviewEval['reviewLevel'], string> = {
  excellent: '审题优秀',
  partial: '审题部分',
  weak: '审题偏差',
  not_reviewed: '未审题',
}

/** How well the stem was reviewed, after the verdict. */
export function ReviewEvalBadge({ value }: { value: ReviewEval }) {
  const { reviewLevel, sReview, hPositive, hNegative } = value
  return (
    <Chip tone="on" title={`审题调节系数: 正证据 ×${hPositive} / 负证据 ×${hNegative}`}>
      审题: {REVIEW_LEVEL_LABELS[reviewLevel] ?? reviewLevel}
      {reviewLevel !== 'not_reviewed' && `(${formatPercent(sReview)})`}
    </Chip>
  )
}
