import { X } from 'lucide'
import { isGoodTranslationScore, TRANSLATION_GOOD_SCORE, TRANSLATION_GRADE_LABELS } from '#domain/books.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Modal } from '#kit/dialogs/Modal.tsx'
import { withNoCopy } from '#kit/text/noCopy.tsx'
import { AiGeneratedBadge } from '#kit/widgets/AiGeneratedBadge.tsx'
import type { ClassicsReview } from '#service/api/classicsApi.ts'
import { Quote } from '../Quote.tsx'
import { ClassicsReviewDetail, isFirstFullScore, ReviewHead, scoreLine } from './ClassicsReviewDetail.tsx'
import { hasDetail, type ReviewCardState } from './useReviews.ts'

interface ReviewCardProps {
  card: ReviewCardState
  isDetailOpen: boolean
  onOpenDetail: () => void
  onCloseDetail: () => void
  onClose: () => void
  onBack: (index: number) => void
  onRetry: (index: number, text: string) => void
}

/** The latest review; it stays while the pupil goes on. */
export function ClassicsReviewCard(props: ReviewCardProps) {
  const { card, isDetailOpen, onOpenDetail, onCloseDetail, onClose, onBack, onRetry } = props
  const { index } = card
  const review = card.status === 'ready' ? card.review : null
  const { attempts = 1, retriesLeft = 0 } = review ?? {}
  return (
    <section
      className={classes('card cl-rv', review && `is-${review.verdict}`, card.status === 'failed' && 'is-failed')}
      aria-live="polite"
    >
      <header className="cl-rv-head">
        <h2>第 {index} 句 · 评判</h2>
        {attempts > 1 && <span className="small">第 {attempts} 次 · 改过 1 稿</span>}
        {card.status === 'reviewing' && <span className="small">正在评判…</span>}
        <Button tone="quiet" small icon={X} className="btn-icon" aria-label="收起评判" onClick={onClose} />
      </header>
      {review && (
        <>
          <Verdict review={review} />
          <div className="row">
            {hasDetail(review) && (
              <Button tone="soft" small onClick={onOpenDetail}>
                {review.issues?.length ? '看不足与建议' : '看这句的讲解'}
              </Button>
            )}
            <Button small className={retriesLeft > 0 ? 'is-retry' : undefined} onClick={() => onBack(index)}>
              {retriesLeft > 0 ? `再改一次 · 还剩 ${retriesLeft} 次` : `回到第 ${index} 句改`}
            </Button>
          </div>
        </>
      )}
      {review && isDetailOpen && (
        <Modal
          label={`第 ${index} 句 · 评判详情`}
          width={560}
          className={withNoCopy('cl-rv-detail')}
          onMask={onCloseDetail}
          onEscape={onCloseDetail}
        >
          <ReviewHead index={index} closeLabel="关闭详情" onClose={onCloseDetail}>
            {scoreLine(review)}
          </ReviewHead>
          <div className="modal-body">
            {review.summary && <p>{review.summary}</p>}
            <ClassicsReviewDetail review={review} />
          </div>
        </Modal>
      )}
      {card.status === 'failed' && (
        <div className="row spread">
          <p className="muted">{card.message}</p>
          {card.reason === 'ai_error' && (
            <Button small onClick={() => onRetry(index, card.text)}>
              再评一次
            </Button>
          )}
        </div>
      )}
    </section>
  )
}

function vocabularyLine(count: number, { vocabTier, vocabEvidenceCount }: ClassicsReview): string {
  const evidence = vocabEvidenceCount ?? 0
  if ((vocabTier ?? 1) >= 1) {
    return evidence > 0 ? `这句 ${count} 个词计入积累，其中 ${evidence} 个掌握分 ↑` : `这句 ${count} 个词计入积累`
  }
  return vocabTier === 0
    ? `这句 ${count} 个词已算接触（读懂大概，暂不计分）`
    : `这句 ${count} 个词已算接触（其中 ${evidence} 个记为待强化）`
}

function Verdict({ review }: { review: ClassicsReview }) {
  const { accuracy, verdict, awarded = 0, rewarded, beans, vocabWords, retriesLeft = 0, referenceZh } = review
  const beansTip = isFirstFullScore(review)
    ? `糖豆 ${review.beansEarned} 颗 ＝ 首次满分`
    : isGoodTranslationScore(accuracy)
      ? `糖豆 ${beans} 颗 ＝ 本句难度 ${beans} 档（答了就有，难度越高越多）`
      : `糖豆 ${beans} 颗 ＝ 答了就有（本句没到 ${TRANSLATION_GOOD_SCORE} 分，只给保底）`
  return (
    <>
      <div className="cl-rv-score">
        <b>
          {accuracy}
          <small>%</small>
        </b>
        <span>{TRANSLATION_GRADE_LABELS[verdict]}</span>
        {review.rewardEligible && (
          <Chip tone={awarded > 0 ? 'ok' : 'plain'} className={awarded > 0 ? 'is-got' : undefined} title={beansTip}>
            {awarded > 0 ? `糖豆 +${awarded}` : rewarded ? '本句糖豆已领过' : '今日糖豆已领满'}
          </Chip>
        )}
      </div>
      {review.summary && <p>{review.summary}</p>}
      {vocabWords?.length ? <p className="small">{vocabularyLine(vocabWords.length, review)}</p> : null}
      {!review.referenceUnlocked && (
        <p className="notice warn">
          {`参考译文先不公布 · 还有 ${retriesLeft} 次修改机会，改到 ${TRANSLATION_GOOD_SCORE} 分就有糖豆（改的这次按分数发 1—2 颗）。`}
        </p>
      )}
      {review.referenceUnlocked && referenceZh && (
        <>
          <Quote label="参考译文" kind="reference">
            {referenceZh}
          </Quote>
          <AiGeneratedBadge variant="note" />
        </>
      )}
    </>
  )
}
