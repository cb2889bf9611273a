/*
 * Renders a conception evaluation for its host: one box per judged dimension, then the open
 * questions, then a note about scores. It keeps no state; everything comes from the review object
 * passed in. The revision line and the stale notice are separate exports, so the host decides
 * where they stand. Fields that may be empty are tested before their box is drawn, so an empty
 * list leaves no empty heading behind.
 */
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import type { ConceptionReview, ReviewDimension } from '#service/api/writingApi.ts'
import { REVIEW_VERDICT_LABELS } from '../badges.ts'
import { localTime } from '../cards.ts'
import { HintNote, StaleBox } from '../pieces.tsx'
import styles from './review.module.css'

/**
 * Stands in wherever a review has no scoreNote of its own; the result page and the panel both fall
 * back to it.
 */
export const NO_SCORE_NOTE = '本功能不提供分数：同一稿两次评估结论会变，不同题目/学段之间也不可比'

/**
 * Without createdAt the separator is dropped too, so revision 2 reads just 第 2 版.
 */
export const revisionLine = ({ revision, createdAt }: ConceptionReview): string =>
  `第 ${revision} 版${createdAt ? ` · ${localTime(createdAt)}` : ''}`

export function StaleReviewNotice() {
  return (
    <StaleBox title="这份评价是构思改动之前的">
      <p>下面照原样留着（可以对着看改了什么），但判断已经不作数。重新生成一次就是新的。</p>
    </StaleBox>
  )
}

/**
 * A status missing here gets an undefined tone, and its raw text replaces the label, so a new
 * verdict from the backend still shows.
 */
const VERDICT_TONES: Record<string, 'ok' | 'warn'> = { no_issue: 'ok', suggestion: 'warn' }

function Dimension({ dimension: { name, status, evidence, direction, reason } }: { dimension: ReviewDimension }) {
  return (
    <article className={styles.box}>
      <div className="row spread">
        <b>{name}</b>
        <Chip tone={VERDICT_TONES[status]} className={classes(status === 'out_of_scope' && styles.pale)}>
          {REVIEW_VERDICT_LABELS[status] ?? status}
        </Chip>
      </div>
      {evidence?.length > 0 && (
        <ul>
          {evidence.map(({ quote, problem }, at) => (
            <li key={at}>
              <mark>{quote}</mark> — {problem}
            </li>
          ))}
        </ul>
      )}
      {direction && (
        <p>
          <span className="muted">可以往这个方向改：</span>
          {direction}
        </p>
      )}
      {reason && <HintNote>{reason}</HintNote>}
    </article>
  )
}

/** The body of an evaluation; its revision and the stale notice are the host's. */
export function ReviewPanel({ review: { dims, openQuestions, scoreNote } }: { review: ConceptionReview }) {
  return (
    <div className={styles.panel}>
      {dims?.map((dimension) => (
        <Dimension key={dimension.key} dimension={dimension} />
      ))}
      {openQuestions?.length > 0 && (
        <article className={classes(styles.box, styles.questions)}>
          <b>想一想（没有标准答案，也不会替你写）</b>
          <ul>
            {openQuestions.map((question) => (
              <li key={question}>{question}</li>
            ))}
          </ul>
        </article>
      )}
      <HintNote>{scoreNote || NO_SCORE_NOTE}</HintNote>
    </div>
  )
}
