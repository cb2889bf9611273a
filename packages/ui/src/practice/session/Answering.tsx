import { useCallback, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { useMorphemeMarking, useTextMorphemes } from '#english/morphemeStore.ts'
import { useRootTreeSheet } from '#english/RootTreeSheet.tsx'
import { trackAmbientEvent } from '#kit/attention/behaviorTracker.ts'
import { useOpenWork } from '#kit/attention/openWork.ts'
import { classes } from '#kit/controls/classes.ts'
import { Notice } from '#kit/controls/Notice.tsx'
import { ConfirmModal } from '#kit/dialogs/ConfirmModal.tsx'
import { useUnsaved } from '#kit/unsaved/unsaved.ts'
import { ResultButton } from '#kit/widgets/ResultButton.tsx'
import type { ReviewAttempt } from '#service/api/attemptsApi.ts'
import type { PracticeQuestion } from '#service/api/practiceApi.ts'
import type { ProcessSignals, QuestionCardValue } from '../attempt.ts'
import { QuestionCard } from '../card/QuestionCard.tsx'
import { scrollToStep } from '../card/useSteps.ts'
import { QuestionReportModal, questionBrief } from '../QuestionReportModal.tsx'
import { AnalysisWait } from './AnalysisWait.tsx'
import styles from './Answering.module.css'
import { BackgroundTaskLights } from './BackgroundTaskLights.tsx'
import { type OpenAnswer, openAnswerRecord, whenJudgedElsewhere } from './openAnswers.ts'
import { useQuestionForPet } from './usePetContext.ts'
import { useSubmission } from './useSubmission.ts'
import type { Visit } from './visit.ts'

interface AnsweringProps {
  visit: Visit
  question: PracticeQuestion
  /** The question is given up; the next one is on its way. */
  leaving: boolean
  /** What an earlier visit had made of it. */
  begun?: OpenAnswer
  onReported: () => void
  onJudged: () => void
  onFoundRecorded: () => void
  onTakenDown: (reason?: string) => void
}

const NOTHING: QuestionCardValue = { answer: '', reasoning: '', verification: '' }

/** One question from its arrival to the submitted answer. Mounted anew for each. */
export function Answering(props: AnsweringProps) {
  const { visit, question, leaving, begun, onReported, onJudged, onFoundRecorded, onTakenDown } = props
  const { studentId, recorder } = visit
  const [value, setValue] = useState(begun?.value ?? NOTHING)
  const [reviewAttempts, setReviewAttempts] = useState<ReviewAttempt[]>(begun?.reviewAttempts ?? [])
  const [signals, setSignals] = useState<ProcessSignals>(begun?.signals ?? {})
  const [sent, setSent] = useState(begun?.sent)
  const [shownAt] = useState(() => begun?.shownAt ?? Date.now())
  const isFinal = begun?.isFinal
  const [readingPhoto, setReadingPhoto] = useState(false)
  const [asking, setAsking] = useState(false)
  const [reporting, setReporting] = useState(false)
  const { anchor } = visit.query
  const answer: OpenAnswer = {
    anchor,
    question,
    shownAt,
    assignment: visit.assignment,
    value,
    reviewAttempts,
    signals,
    sent,
    isFinal,
  }
  const submission = useSubmission(visit, { answer, onSent: setSent, onJudged, onFoundRecorded, onTakenDown })
  const { submitting, submitAttempt, openFeedback } = submission
  const isOpen = !submitting && !leaving
  useOpenWork(isOpen)
  // The one before was perhaps left at its end.
  useLayoutEffect(() => {
    // Newer browsers answer with a promise.
    scrollTo(0, 0)
  }, [])
  useQuestionForPet(question, visit.query.name || visit.assignment.remediation?.topic, submitting)
  const marksWords = useMorphemeMarking() && question.subject === '英语'
  const wordAnnotations = useTextMorphemes(marksWords ? question.content : null, studentId)
  const roots = useRootTreeSheet(studentId)

  const change = (next: QuestionCardValue) => {
    setValue(next)
    if (next.reasoning === value.reasoning) return
    trackAmbientEvent('reasoning_input', { length: next.reasoning.length, questionId: question._id })
    recorder.reasoningChanged(next.reasoning)
  }
  const signalled = useCallback(
    (patch: ProcessSignals) => {
      recorder.signalled(patch)
      // The log of changes comes with every key press, and begins anew.
      if (!patch.answerChanges) setSignals((before) => ({ ...before, ...patch }))
    },
    [recorder],
  )
  const record = openAnswerRecord(studentId, question._id)
  const judgedElsewhere = useEffectEvent(() => isOpen && onFoundRecorded())
  useEffect(() => whenJudgedElsewhere(record, judgedElsewhere), [record])
  const isBegun = reviewAttempts.length > 0 || Object.values(value).some((text) => text.trim())
  useUnsaved({
    record,
    dirty: !leaving && !submission.isJudged && isBegun,
    draft: answer,
    restore: (kept) => {
      change(kept.value)
      setReviewAttempts(kept.reviewAttempts)
      signalled(kept.signals)
      setSent(kept.sent)
    },
    // On its way, or once its solution was shown, it waits on this device until it is judged.
    question: submitting || isFinal ? undefined : '这道题已经写了内容，还没有提交，离开后会丢失。确定离开吗?',
    isSent: submitting,
  })
  const submit = () => {
    if (isFinal || value.reasoning.trim()) return submitAttempt()
    setAsking(true)
    return false
  }
  const work = useRef<HTMLDivElement>(null)
  const writeReasoning = () => {
    setAsking(false)
    if (readingPhoto) return
    // Once the question has gone and given the focus back.
    requestAnimationFrame(() =>
      scrollToStep(work.current, 'reasoning')?.querySelector('textarea')?.focus({ preventScroll: true }),
    )
  }
  const submitWithoutReasoning = () => {
    setAsking(false)
    // A failure stands on the page's notice line.
    submitAttempt(true).then(openFeedback, () => {})
  }

  return (
    <>
      {leaving && (
        <p className={styles.coming} role="status">
          <span className="spinner" aria-hidden />
          正在准备…
        </p>
      )}
      <div ref={work} className={classes(styles.work, leaving && styles.leaving)} inert={leaving}>
        {isFinal && <Notice>这道题的解析你已经看过，答案不能再改了。点「提交正式作答」，就按原来写的再交一次。</Notice>}
        {/* What was written now would not be sent any more. */}
        <fieldset disabled={submitting}>
          <QuestionCard
            readOnly={isFinal}
            question={question}
            value={value}
            onChange={change}
            knowledgeNodeName={visit.point?.name || visit.query.name || undefined}
            reviewAttempts={reviewAttempts}
            onReviewChange={setReviewAttempts}
            reviewAnswerSeen={signals.keyPointsRevealed}
            onProcessChange={signalled}
            onReasoningOcrBusyChange={setReadingPhoto}
            studentId={studentId}
            wordAnnotations={wordAnnotations}
            onAnnotationHit={roots.onHit}
            onReport={() => setReporting(true)}
          />
        </fieldset>
        <div className={classes('page-foot', styles.submit)}>
          <ResultButton disabled={submitting || !value.answer.trim()} onRun={submit} onDone={openFeedback}>
            提交正式作答
          </ResultButton>
          {readingPhoto && <span className="muted">📷 正在识别拍照思路，稍等几秒…</span>}
          <BackgroundTaskLights
            scope={studentId}
            questionId={question._id}
            source={question.formSource}
            sixLayerAnalysis={question.sixLayerAnalysis}
            onTakenDown={() => isOpen && onTakenDown()}
          />
        </div>
      </div>
      {submitting && (
        <AnalysisWait
          // A wait of its own.
          key={String(submission.isChecking)}
          analysis={submission.analysis}
          isChecking={submission.isChecking}
          onSkip={submission.skipAnalysis}
        />
      )}
      <EmptyReasoningPrompt
        open={asking}
        readingPhoto={readingPhoto}
        onConfirm={submitWithoutReasoning}
        onCancel={writeReasoning}
      />
      <QuestionReportModal
        open={reporting}
        onClose={() => setReporting(false)}
        questionId={question._id}
        questionBrief={questionBrief(question.content)}
        studentId={studentId}
        onSubmitted={onReported}
      />
      {roots.sheet}
    </>
  )
}

interface PromptProps {
  open: boolean
  readingPhoto: boolean
  onConfirm: () => void
  onCancel: () => void
}

function EmptyReasoningPrompt({ open, readingPhoto, onConfirm, onCancel }: PromptProps) {
  const texts = readingPhoto
    ? { title: '拍照思路还在识别中', confirmText: '仍按空思路提交', cancelText: '等识别完再提交' }
    : { title: '提交答题思路', confirmText: '我确实没有什么思路', cancelText: '我写一下思路' }
  return (
    <ConfirmModal open={open} {...texts} onConfirm={onConfirm} onCancel={onCancel}>
      {readingPhoto
        ? '这张照片正在识别，通常几秒钟就好。现在提交会按「没有思路」计分，识别结果也会作废 —— 建议等识别完、看一眼自动填进来的内容再提交。'
        : '学而不思则罔,写一下你做这道题的思路,可以更好地帮你提高知识掌握程度。'}
    </ConfirmModal>
  )
}
