import { useEffect, useRef, useState } from 'react'
import { useNavigate } from 'react-router'
import { behaviorTracker } from '#kit/attention/behaviorTracker.ts'
import { isReplyLost, writeErrorText } from '#kit/data/errorText.ts'
import { type AttemptResult, type AttemptSubmission, attemptsApi } from '#service/api/attemptsApi.ts'
import { tutorSessionsApi } from '#service/api/tutorSessionsApi.ts'
import { buildAttemptSubmission } from '../attemptRecorder.ts'
import { type FeedbackNavigationState, SKIPPED_ATTEMPT } from '../feedbackNavigation.ts'
import { forgetMastery } from '../subjectTree.ts'
import { UNKNOWN_MASTERY } from './knowledgePoint.ts'
import {
  isLost,
  isOfWithdrawn,
  type OpenAnswer,
  openAnswerRecord,
  type Sent,
  sendAnswer,
  wasRecorded,
  whileUnderWay,
} from './openAnswers.ts'
import { feedbackContext, sessionSubject, type Visit } from './visit.ts'
import { DEFAULT_WAIT_MS } from './waitTexts.ts'

const REFUSED_TEXT = '这道题的作答没有被接受，再交也不会记录 —— 不判分，也不扣积分。这里换一道新题继续。'
const UNKNOWN_ANALYSIS = { model: '', maxWaitMs: DEFAULT_WAIT_MS, stream: false }

interface Work {
  answer: OpenAnswer
  /** Told what leaves, and nothing when it is sure that it was not taken. */
  onSent: (sent?: Sent) => void
  /** After an answer was judged. */
  onJudged: () => void
  /** It had been recorded the first time, although no reply came then. */
  onFoundRecorded: () => void
  /** There will be no verdict: the question was found faulty, or for the reason given. */
  onTakenDown: (reason?: string) => void
}

/** Sends the answer to one question, and leads to the feedback. */
export function useSubmission(visit: Visit, { answer, onSent, onJudged, onFoundRecorded, onTakenDown }: Work) {
  const { question, value, reviewAttempts } = answer
  const { studentId, query, session, recorder } = visit
  const navigate = useNavigate()
  const [submitting, setSubmitting] = useState(false)
  /** It is looked up whether the answer arrived the first time. */
  const [isChecking, setChecking] = useState(false)
  const [isJudged, setJudged] = useState(false)
  const [analysis, setAnalysis] = useState(UNKNOWN_ANALYSIS)
  /** Whether the pupil still waits here; a submission goes on to its end without him. */
  const awaited = useRef(true)
  /** Meant for the feedback page, which isn't open yet. */
  const handedOver = useRef<AttemptSubmission | null>(null)
  const next = useRef<FeedbackNavigationState | null>(null)

  useEffect(() => {
    awaited.current = true
    return () => {
      awaited.current = false
      const left = handedOver.current
      if (!left) return
      const forget = () => forgetMastery(left.studentId)
      sendAnswer(left, () => attemptsApi.submit(left)).then(forget, forget)
    }
  }, [])

  const sendAndJudge = async (reasoningPromptShown: boolean): Promise<boolean> => {
    const process = recorder.finish(value.reasoning)
    /** The answer itself can be refused now, no longer only what is asked before. */
    let isOnItsWay = false
    setSubmitting(true)
    try {
      setChecking(Boolean(answer.sent))
      const isRecorded = answer.sent && (await wasRecorded(studentId, question._id, answer.sent))
      setChecking(false)
      if (isRecorded) {
        setSubmitting(false)
        if (awaited.current) onFoundRecorded()
        return false
      }
      const { topic, scope } = sessionSubject(visit)
      const [sessionId, info] = await Promise.all([
        session.ensureTutorSession(topic, scope),
        attemptsApi.analysisInfo(studentId, question.subject).catch(() => UNKNOWN_ANALYSIS),
      ])
      setAnalysis(info)
      const submission = buildAttemptSubmission(
        {
          studentId,
          questionId: question._id,
          value,
          reviewAttempts,
          sessionId,
          nodeId: query.nodeId,
          planTasks: visit.planTasks,
          reasoningPromptShown,
        },
        process,
      )
      const shared = { question, ...value, sessionId, reviewAttempts, ...feedbackContext(visit) }
      // Nothing leaves a device that is offline.
      onSent(navigator.onLine ? { at: Date.now(), answer: value.answer, reasoning: value.reasoning } : undefined)
      if (info.stream && awaited.current) {
        handedOver.current = submission
        next.current = { ...shared, streamInput: submission, streaming: true }
        return true
      }
      // Once only: a failure doesn't tell that the answer wasn't recorded, and each one recorded is charged.
      isOnItsWay = true
      const result = await sendAnswer(submission, () => attemptsApi.submit(submission)).catch((error) => {
        if (!isReplyLost(error)) onSent()
        throw error
      })
      setJudged(true)
      behaviorTracker.track('answer_submit', {
        questionId: question._id,
        mode: submission.mode,
        isCorrect: result.isCorrect ?? undefined,
        isPerfect: result.isPerfect,
      })
      if (!awaited.current) {
        // Nobody sees this verdict, but it counts for the next question.
        forgetMastery(studentId)
        return true
      }
      const progress = sessionId ? await tutorSessionsApi.progress(sessionId).catch(() => null) : null
      onJudged()
      next.current = { ...shared, result, progress }
      return true
    } catch (error) {
      if (isOnItsWay && isLost(error, answer.isFinal)) {
        setSubmitting(false)
        if (awaited.current) onTakenDown(isOfWithdrawn(error) ? undefined : REFUSED_TEXT)
        return false
      }
      visit.tell(`提交失败：${writeErrorText(error)}`, 'error')
      // After a success nothing may be changed any more: the page is about to be left.
      setSubmitting(false)
      throw error
    }
  }

  /** True: the feedback can be opened. Fails when the answer didn't arrive. */
  const submitAttempt = (reasoningPromptShown = false) =>
    whileUnderWay(openAnswerRecord(studentId, question._id), () => sendAndJudge(reasoningPromptShown))

  const openFeedback = () => {
    if (!awaited.current || !next.current) return
    awaited.current = false
    handedOver.current = null
    navigate('/feedback', { state: next.current })
  }

  /** Leaves for the feedback page at once; the answer is recorded without being waited for. */
  const skipAnalysis = () => {
    // This page stays on screen until the next one has been loaded.
    if (!awaited.current) return
    awaited.current = false
    const state: FeedbackNavigationState = {
      question,
      ...value,
      result: skippedResult(visit.point?.score),
      ...feedbackContext(visit),
    }
    navigate('/feedback', { state })
  }

  return { submitting, isChecking, isJudged, analysis, submitAttempt, openFeedback, skipAnalysis }
}

const skippedResult = (score = UNKNOWN_MASTERY): AttemptResult => ({
  attemptId: SKIPPED_ATTEMPT,
  eventId: '',
  isCorrect: null,
  reasoningLevel: 'blank',
  reasoningScore: 0,
  isPerfect: false,
  evidenceStatus: 'skipped',
  evidenceScore: 0,
  masteryDelta: 0,
  newMasteryScore: score,
  combo: 0,
  assessed: false,
  degraded: true,
  recommendation: '已跳过 AI 分析,仅记录作答。',
})
