import { X } from 'lucide'
import type { ReactNode } from 'react'
import { isGoodTranslationScore, TRANSLATION_GOOD_SCORE, TRANSLATION_GRADE_LABELS } from '#domain/books.ts'
import { Button } from '#kit/controls/Button.tsx'
import { RichHtml } from '#kit/text/RichHtml.tsx'
import type { ClassicsReview } from '#service/api/classicsApi.ts'
import './review.css'

export const scoreLine = ({ accuracy, verdict }: ClassicsReview) =>
  `${accuracy}% · ${TRANSLATION_GRADE_LABELS[verdict]}`

/** Such a sentence brings more than its difficulty is worth. */
export const isFirstFullScore = ({ accuracy, beansEarned = 0, beans = 0 }: ClassicsReview) =>
  accuracy === 100 && beansEarned > beans

export function ClassicsReviewDetail({ review }: { review: ClassicsReview }) {
  const { accuracy, beans, balance } = review
  const issues = review.issues ?? []
  const grammarPoints = review.grammarPoints ?? []
  return (
    <>
      {issues.length > 0 ? (
        <section>
          <h3>不足的地方</h3>
          <ul className="cl-list">
            {issues.map(({ quote, problem, better }, at) => (
              <li key={at} className="cl-rv-issue">
                {quote ? <code>{quote}</code> : <span className="small">整句</span>}
                <p>{problem}</p>
                {better && <p className="cl-rv-better">可以这样译：{better}</p>}
              </li>
            ))}
          </ul>
        </section>
      ) : (
        <p className="cl-rv-better">意思都对上了，没有发现明显问题。</p>
      )}
      <RichHtml html={review.knowledgeHtml} className="rich-text cl-rv-know-body" />
      {review.rewardEligible && (
        <section className="cl-rv-beans">
          {isFirstFullScore(review) ? (
            <p>
              糖豆 <b>{review.beansEarned}</b> 颗 ＝ <b>首次满分</b>
            </p>
          ) : isGoodTranslationScore(accuracy) ? (
            <p>
              糖豆 <b>{beans}</b> 颗 ＝ <b>本句难度 {beans} 档</b>（答了就有，句子越长越多）
            </p>
          ) : (
            <p>
              糖豆 <b>{beans}</b> 颗 ＝ <b>答了就有</b>（本句没到 {TRANSLATION_GOOD_SCORE} 分，只给保底）
            </p>
          )}
          {grammarPoints.length > 0 && (
            <ul>
              {grammarPoints.map((point) => (
                <li key={point}>{point}</li>
              ))}
            </ul>
          )}
          <p className="small">
            {grammarPoints.length > 0
              ? `这些结构仍照常讲给你听，糖豆${isFirstFullScore(review) ? '' : '只按本句难度算、'}不另加。`
              : '这句没有值得单独讲的语法结构。'}
          </p>
        </section>
      )}
      {typeof balance === 'number' && <p className="small">当前糖豆 {balance}</p>}
    </>
  )
}

interface ReviewHeadProps {
  index: number
  closeLabel: string
  /** Not where the dialog opens by itself: a blank meant for the editor would close it unread. */
  focusesClose?: boolean
  onClose: () => void
  children: ReactNode
}

/** The top of both dialogs that show a review. */
export function ReviewHead({ index, closeLabel, focusesClose, onClose, children }: ReviewHeadProps) {
  return (
    <header className="modal-head">
      <div className="cl-title">
        <h2>第 {index} 句</h2>
        <span className="muted">{children}</span>
      </div>
      <Button
        tone="quiet"
        icon={X}
        className="btn-icon"
        aria-label={closeLabel}
        autoFocus={focusesClose}
        onClick={onClose}
      />
    </header>
  )
}
