/*
 * Shows one due phrase in one of three forms: an answer box, a choice between remembered and
 * forgotten, or the evaluation. It holds no state: the props pick the form, and typing and button
 * presses go back through callbacks. An evaluation takes precedence over a self-report message,
 * and the answer box appears when neither is there.
 */
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Field, TextArea } from '#kit/controls/Field.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import type { CnPhraseDueCard, CnPhraseEvaluation } from '#service/api/cnPhrasesApi.ts'
import { monthDay } from '#vocabulary/dates.ts'
import { CN_PHRASE_CATEGORY_LABELS, CN_PHRASE_LEVEL_LABELS } from './labels.ts'
import styles from './review.module.css'

/**
 * Feeds both the counter and the field's maxLength, so the limit shown is the one enforced. Both
 * count UTF-16 units, so a rare character outside the basic plane takes two.
 */
const LONGEST_ANSWER = 300

interface ReviewCardProps {
  card: CnPhraseDueCard
  answer: string
  /**
   * Null until there is a usable judgement; a value switches the card to its result.
   */
  evaluation: CnPhraseEvaluation | null
  /** Why the pupil has to judge alone; empty while the AI does. */
  selfReportMessage: string
  /**
   * Disables the text box and both self-report buttons, so an answer can't change while it is
   * being sent.
   */
  submitting: boolean
  /**
   * Shown in the answer and self-report forms; the evaluation form ignores it.
   */
  error: string
  /**
   * Changes only the wording of the button that leaves the evaluation; the parent decides what
   * follows.
   */
  isLast: boolean
  onAnswer: (text: string) => void
  onSubmit: () => void
  onSelfReport: (remembered: boolean) => void
  onNext: () => void
}

/**
 * The category and stage chips stay the same in all three forms, while the pass chip needs an
 * evaluation. The heading prefers the evaluation's text and falls back to the card's own.
 */
export function CnPhraseReviewCard(props: ReviewCardProps) {
  const { card, evaluation, selfReportMessage } = props
  return (
    <Card className={styles.card}>
      <div className="row">
        <Chip tone="on">{CN_PHRASE_CATEGORY_LABELS[card.category]}</Chip>
        <Chip>{CN_PHRASE_LEVEL_LABELS[card.level]}</Chip>
        {evaluation && <Chip tone={evaluation.passed ? 'ok' : 'warn'}>{evaluation.passed ? '合格' : '未达标'}</Chip>}
      </div>
      <h2 className={styles.phrase}>{evaluation?.text ?? card.text}</h2>
      {evaluation ? (
        <EvaluationView {...props} evaluation={evaluation} />
      ) : selfReportMessage ? (
        <SelfReportView {...props} />
      ) : (
        <AnswerView {...props} />
      )}
    </Card>
  )
}

/**
 * A blank or whitespace-only answer can't be submitted. After a failure the error appears above
 * the button and the text is still there, because the parent holds it.
 */
function AnswerView({ answer, submitting, error, onAnswer, onSubmit }: ReviewCardProps) {
  return (
    <>
      <Field
        label="用自己的话说说它是什么意思，可以举一个例子"
        hint={
          <span className="row spread">
            <span>不用背词典原话，说清意思就行</span>
            <span>
              {answer.length} / {LONGEST_ANSWER}
            </span>
          </span>
        }
      >
        <TextArea
          rows={4}
          maxLength={LONGEST_ANSWER}
          placeholder="例如：这个成语形容人遇到事情时……"
          value={answer}
          disabled={submitting}
          onChange={(event) => onAnswer(event.target.value)}
        />
      </Field>
      {error && <Notice tone="bad">{error}</Notice>}
      <Button tone="primary" busy={submitting} disabled={!answer.trim()} onClick={onSubmit}>
        {submitting ? '正在批改…' : '提交我的理解'}
      </Button>
      <p className={`small ${styles.centre}`}>方向没错、说到 80 分就算合格（掌握度 +5），说得越准涨得越多，满分 +10</p>
    </>
  )
}

/**
 * The reason stays visible beside an error, so a report that failed can be pressed again with the
 * same choice.
 */
function SelfReportView({ selfReportMessage, submitting, error, onSelfReport }: ReviewCardProps) {
  return (
    <>
      <Notice>{selfReportMessage}</Notice>
      <p className={styles.centre}>这次先自己判断：记得它的意思和用法吗？</p>
      {error && <Notice tone="bad">{error}</Notice>}
      <div className={`row ${styles.halves}`}>
        <Button tone="primary" disabled={submitting} onClick={() => onSelfReport(true)}>
          记得
        </Button>
        <Button tone="danger" disabled={submitting} onClick={() => onSelfReport(false)}>
          忘记
        </Button>
      </div>
    </>
  )
}

/**
 * The intersection narrows the nullable evaluation to a present one, which the card passes after
 * the spread so that it wins.
 */
function EvaluationView({ evaluation, isLast, onNext }: ReviewCardProps & { evaluation: CnPhraseEvaluation }) {
  // An absent delta counts as 0, and anything not above 0 reads as unchanged mastery. Without
  // nextReviewAt the text promises a review tomorrow.
  const { passed, score, directionCorrect, comment, referenceMeaning, delta = 0, nextReviewAt, cached } = evaluation
  return (
    <>
      <div className={`muted ${styles.centre}`} role="status">
        <p className={styles.score}>
          <b className={passed ? styles.ok : undefined}>{score}</b>分 · 思路正确率
        </p>
        <p>
          {directionCorrect ? '理解方向正确' : '理解方向有偏差'} ·
          {passed ? ' 合格线 80 分' : ' 合格需要方向无错且达到 80 分'}
        </p>
      </div>
      <Points title="说对的地方" texts={evaluation.keyPoints ?? []} />
      <Points title="还可以补上" texts={evaluation.missingPoints ?? []} />
      {comment && <p>{comment}</p>}
      {referenceMeaning && <p className={styles.meaning}>参考义项：{referenceMeaning}</p>}
      <p className={`small ${styles.centre}`}>
        {delta > 0 ? `掌握度 +${delta}` : '掌握度不变'}
        {nextReviewAt ? ` · 下次复习 ${monthDay(nextReviewAt)}` : ' · 明天再来复习'}
        {cached && ' · 今天已判过这个词'}
      </p>
      <Button tone="primary" onClick={onNext}>
        {isLast ? '完成本轮' : '下一张'}
      </Button>
    </>
  )
}

/**
 * An empty list leaves out the heading too. The text itself is the key, so texts within one list
 * need to differ.
 */
function Points({ title, texts }: { title: string; texts: string[] }) {
  if (texts.length === 0) return null
  return (
    <div>
      <h3>{title}</h3>
      <ul className={styles.points}>
        {texts.map((text) => (
          <li key={text}>{text}</li>
        ))}
      </ul>
    </div>
  )
}
