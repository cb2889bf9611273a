import { useLayoutEffect, useMemo, useRef, useState } from 'react'
import type { MarkHit, TextMorphemeMarks } from '#english/MorphemeText.tsx'
import { classes } from '#kit/controls/classes.ts'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { withNoCopy } from '#kit/text/noCopy.tsx'
import { useHandler } from '#kit/useHandler.ts'
import type { ReviewAttempt, ReviewEval } from '#service/api/attemptsApi.ts'
import type { PracticeQuestion } from '#service/api/practiceApi.ts'
import type { ProcessSignals, QuestionCardValue } from '../attempt.ts'
import { TeachingImage } from '../TeachingImage.tsx'
import { AnswerPanel } from './answer/AnswerPanel.tsx'
import { ReadOnlyAnswer } from './answer/ReadOnlyAnswer.tsx'
import { VerificationPanel } from './answer/VerificationPanel.tsx'
import { CardHead } from './CardHead.tsx'
import { FigurePrompt } from './FigurePrompt.tsx'
import { useFoldAway } from './motion.ts'
import styles from './QuestionCard.module.css'
import { ReasoningPanel } from './reasoning/ReasoningPanel.tsx'
import { ReviewBadge, ReviewEvalBadge } from './review/ReviewBadge.tsx'
import { ReviewChips } from './review/ReviewChips.tsx'
import { ReviewOverlays } from './review/ReviewOverlays.tsx'
import { ReviewPanel } from './review/ReviewPanel.tsx'
import { ReviewResults } from './review/ReviewResults.tsx'
import { useReview } from './review/useReview.ts'
import { reviewRanges } from './reviewMarks.ts'
import { Stepper } from './Stepper.tsx'
import { Stem } from './stem/Stem.tsx'
import { useStemWords } from './stem/useStemWords.tsx'
import { stemClauses } from './stemClauses.ts'
import { useFloatingHead } from './useFloatingHead.ts'
import { useProcessSignals } from './useProcessSignals.ts'
import { useSteps } from './useSteps.ts'

/** What the analysis says about how an answer was scored. */
export const scoringModeLabels = {
  objective: '二分(单选/判断)',
  objective_partial: '按答对比例(填空/多选)',
  mixed: '混合(客观小题+主观小问)',
  subjective: '按关键点命中率(主观题)',
} as const

export interface QuestionCardProps {
  question: PracticeQuestion
  /** The pupil's working answer. The page owns it: every edit comes back as a whole new value. */
  value: QuestionCardValue
  onChange?: (value: QuestionCardValue) => void
  /** The question as it is shown after the verdict: no steps, no editing, no marking. */
  readOnly?: boolean
  /** Tone of the pupil's answer, read-only. */
  correctness?: boolean | null
  knowledgeNodeName?: string
  /** The marks made on this question's stem; the page owns them. */
  reviewAttempts?: ReviewAttempt[]
  onReviewChange?: (attempts: ReviewAttempt[]) => void
  /** The review's answer was told, perhaps at an earlier visit: nothing can be marked any more. */
  reviewAnswerSeen?: boolean
  reviewEval?: ReviewEval
  /** A patch: what it doesn't name stays as it was. */
  onProcessChange?: (patch: ProcessSignals) => void
  onReasoningOcrBusyChange?: (busy: boolean) => void
  /** Without a pupil there is no reasoning photo, no figure on demand and no search for collocations. */
  studentId?: string
  onReport?: () => void
  reportDisabled?: boolean
  /** The morphemes of an English stem's words, when there are no `wordAnnotations`. */
  morphemeIndex?: TextMorphemeMarks['morphemes']
  /** What is marked in the words of an English stem. */
  wordAnnotations?: TextMorphemeMarks
  onAnnotationHit?: (hit: MarkHit) => void
}

/** Where a pupil works on a question, and where it is shown again after the verdict. */
export function QuestionCard(props: QuestionCardProps) {
  const [floating, setFloating] = usePersistentState('answer.stemFloat', true)
  // All else belongs to one question: with the next one it begins afresh, and late answers reach nobody.
  return <QuestionWork key={props.question._id} {...props} floating={floating} onFloat={setFloating} />
}

const NO_MARKS: ReviewAttempt[] = []

interface QuestionWorkProps extends QuestionCardProps {
  floating: boolean
  onFloat: (floating: boolean) => void
}

function QuestionWork(props: QuestionWorkProps) {
  const { question, value, readOnly = false, reviewAttempts = NO_MARKS, studentId, floating } = props
  const root = useRef<HTMLDivElement>(null)
  const head = useRef<HTMLDivElement>(null)
  const keepClear = useFloatingHead(root, head, floating)

  const change = useChange(value, readOnly ? undefined : props.onChange)
  const [changeReasoning, changeAnswer, changeVerification] = [
    useHandler((reasoning: string) => change({ reasoning })),
    useHandler((answer: string) => change({ answer })),
    useHandler((verification: string) => change({ verification })),
  ]

  const { steps, active, go, show, panel } = useSteps({
    question,
    value,
    markCount: reviewAttempts.length,
    readOnly,
    card: root,
  })
  const goToReasoning = useHandler(() => go('reasoning'))
  const goToAnswer = useHandler(() => go('answer'))
  const reviewStep = panel('review')
  const verification = panel('verification')

  const signalOnce = useProcessSignals({
    question,
    answer: value.answer,
    interactive: !readOnly,
    report: props.onProcessChange,
  })
  const clauses = useMemo(() => stemClauses(question.content, question.segments), [question.content, question.segments])
  const clauseTexts = useMemo(() => clauses.map((clause) => clause.text).filter((text) => text.trim()), [clauses])
  const ranges = useMemo(
    () => reviewRanges(reviewAttempts, question.content, question.keyPoints),
    [reviewAttempts, question.content, question.keyPoints],
  )
  const review = useReview({
    question,
    clauses,
    interactive: !readOnly,
    attempts: reviewAttempts,
    answerSeen: props.reviewAnswerSeen,
    onReviewChange: props.onReviewChange,
    signalOnce,
  })
  const { morphemeIndex, wordAnnotations } = props
  const indexed = useMemo(() => morphemeIndex && { morphemes: morphemeIndex }, [morphemeIndex])
  const words = useStemWords({
    question,
    studentId,
    marks: wordAnnotations ?? indexed,
    onHit: props.onAnnotationHit,
  })
  const markAgain = ({ startOffset }: ReviewAttempt) => {
    const index = clauses.findIndex((clause) => clause.start === startOffset)
    const clause = root.current?.querySelector<HTMLElement>(`[data-clause="${index}"]`)
    if (clause) review.pickClause(index, clause)
  }
  const reviewPanel = useFoldAway<HTMLElement>(!readOnly && active === 'review')
  const [drawnFigure, setDrawnFigure] = useState<string | null>(null)
  const figure = question.figureImageId || drawnFigure
  const offersFigure = !readOnly && !figure && question.figure_requirement === 'required'

  return (
    <div ref={root} className={classes(styles.card, floating && styles.floating)}>
      {!readOnly && <Stepper steps={steps} onGo={show} />}
      <div ref={head} className={`card ${styles.question}`}>
        <CardHead
          question={question}
          knowledgeNodeName={props.knowledgeNodeName}
          onReport={props.onReport}
          reportDisabled={props.reportDisabled}
          floating={floating}
          onFloat={props.onFloat}
          review={
            <>
              {reviewStep && <ReviewBadge review={review} readOnly={readOnly} />}
              {readOnly && props.reviewEval && <ReviewEvalBadge value={props.reviewEval} />}
            </>
          }
        />
        {figure && <TeachingImage imageId={figure} label="题目图片" widthPercent={50} />}
        <div className={withNoCopy(styles.stem)}>
          <Stem
            content={question.content}
            clauses={clauses}
            ranges={ranges}
            current={review.current}
            draggable={!readOnly}
            renderText={words.renderText}
            hasButtons={words.hasButtons}
            onPick={review.pickClause}
            onPeek={review.peekAt}
          />
        </div>
        <ReviewOverlays
          review={review}
          markCount={reviewAttempts.length}
          clauses={clauseTexts}
          subject={question.subject}
          readOnly={readOnly}
        />
        {!readOnly && <ReviewChips attempts={reviewAttempts} tip={review.tip} onPick={markAgain} />}
      </div>
      <div className={`card ${styles.flow}`} {...keepClear}>
        {reviewPanel.mounted && reviewStep && (
          <ReviewPanel
            {...reviewStep}
            panelRef={reviewPanel.panel}
            revealed={review.revealed}
            onNext={() => {
              if (reviewAttempts.length === 0) signalOnce('reviewSkipped')
              go('reasoning')
            }}
          />
        )}
        <ReasoningPanel
          {...panel('reasoning')!}
          reasoning={value.reasoning}
          clauses={clauseTexts}
          subject={question.subject}
          studentId={studentId}
          readOnly={readOnly}
          onChange={changeReasoning}
          onActive={goToReasoning}
          onNext={() => show('answer')}
          onPhotoBusyChange={props.onReasoningOcrBusyChange}
        />
        <AnswerPanel
          {...panel('answer')!}
          question={question}
          answer={value.answer}
          readOnly={readOnly}
          onChange={changeAnswer}
          onActive={goToAnswer}
        />
        {verification && (readOnly ? value.verification : value.answer.trim()) && (
          <VerificationPanel
            {...verification}
            text={value.verification}
            readOnly={readOnly}
            onChange={changeVerification}
          />
        )}
        {verification && !readOnly && (
          <p className={`small ${styles.note}`}>
            本题要求验算，流程会自动追加第 4 步「验算」；不需要验算的题目只有三步。
          </p>
        )}
      </div>
      {readOnly && (
        <div className="card">
          <ReadOnlyAnswer question={question} answer={value.answer} correctness={props.correctness} />
          <ReviewResults attempts={reviewAttempts} points={review.keys.shown} />
        </div>
      )}
      {words.sheet}
      {offersFigure && studentId && (
        <FigurePrompt studentId={studentId} questionId={question._id} onFigure={setDrawnFigure} />
      )}
    </div>
  )
}

/** Edits build on each other even when the page hasn't given the last one back yet. */
function useChange(value: QuestionCardValue, onChange: QuestionCardProps['onChange']) {
  const newest = useRef(value)
  useLayoutEffect(() => {
    newest.current = value
  })
  return (patch: Partial<QuestionCardValue>) => {
    if (!onChange) return
    newest.current = { ...newest.current, ...patch }
    onChange(newest.current)
  }
}
