import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { behaviorTracker } from '#kit/attention/behaviorTracker.ts'
import { useLatest } from '#kit/data/latest.ts'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { forgetDraft } from '#kit/unsaved/unsaved.ts'
import { examPapersApi } from '#service/api/examPapersApi.ts'
import { type PracticeQuestion, practiceApi } from '#service/api/practiceApi.ts'
import { theoremPracticeApi } from '#service/api/theoremPracticeApi.ts'
import type { AttemptRecorder } from '../attemptRecorder.ts'
import { usePrefetchSetting } from '../usePrefetchSetting.ts'
import {
  type Assignment,
  findFinalAnswer,
  findOpenAnswer,
  isRecorded,
  type OpenAnswer,
  openAnswerRecord,
} from './openAnswers.ts'
import { classifyQuestionFailure, NO_ANCHOR, type PracticeBlock } from './practiceBlock.ts'
import type { SessionAnchor, SessionQuery } from './sessionQuery.ts'

type Supplied = Assignment & { question: PracticeQuestion }

/** A shortage of credits is told on the page itself. */
const QUIET = { quietCreditsGate: true }

async function requestQuestion(studentId: string, anchor: SessionAnchor, mastery: number): Promise<Supplied> {
  switch (anchor.kind) {
    case 'theorem': {
      const theorem = await theoremPracticeApi.practice(studentId, anchor.theoremId, null, anchor.stepKey)
      return { question: theorem.question, theorem }
    }
    case 'remediation': {
      const remediation = await examPapersApi.remediationPractice(studentId, anchor.rowId)
      return { question: remediation.question, remediation }
    }
    case 'scope':
      return { question: await practiceApi.requirementQuestion(studentId, anchor.scope, QUIET) }
    case 'node':
      return { question: await practiceApi.next(studentId, anchor.nodeId, mastery, QUIET) }
  }
}

type SupplyState =
  | { status: 'preparing' }
  /**
   * `arrival` tells questions apart, even when the same one comes again; a `leaving` one is given up, a `begun` one was
   * left open by an earlier visit.
   */
  | { status: 'shown'; question: PracticeQuestion; arrival: number; leaving: boolean; begun?: OpenAnswer }
  | { status: 'blocked'; block: PracticeBlock }
  | { status: 'failed'; reason: string }

interface SupplyOptions {
  studentId: string
  query: SessionQuery
  mastery: number
  /** From then on the first question may be asked for. */
  ready: boolean
  recorder: AttemptRecorder
  onOtherGrade: (message: string) => void
  /** An answer whose reply an earlier visit missed has arrived. */
  onFoundRecorded: () => void
}

/** Gets the visit's questions, one at a time. */
export function useQuestionSupply(options: SupplyOptions) {
  const { studentId, query, mastery, ready, recorder, onOtherGrade, onFoundRecorded } = options
  const { anchor, nodeId } = query
  const [state, setState] = useState<SupplyState>({ status: 'preparing' })
  const [assignment, setAssignment] = useState<Assignment>({})
  const latest = useLatest()
  const arrivals = useRef(0)

  const show = ({ question, ...told }: Supplied, begun?: OpenAnswer) => {
    // The card keeps its own from now on.
    if (begun) forgetDraft(openAnswerRecord(studentId, question._id))
    recorder.questionShown(begun?.shownAt && Math.max(0, Date.now() - begun.shownAt))
    if (begun) recorder.signalled(begun.signals)
    arrivals.current += 1
    setAssignment(told)
    setState({ status: 'shown', question, arrival: arrivals.current, leaving: false, begun })
    behaviorTracker.track('question_show', { questionId: question._id, knowledgeNodeId: nodeId ?? '' })
  }

  const loadNextQuestion = async () => {
    const isLatest = latest()
    recorder.questionRequested()
    if (!anchor) return setState({ status: 'blocked', block: NO_ANCHOR })
    // The last question stays on screen until it is known what comes in its place.
    setState((now) => (now.status === 'shown' ? { ...now, leaving: true } : { status: 'preparing' }))
    try {
      const supplied = await requestQuestion(studentId, anchor, mastery)
      if (isLatest()) show(supplied, findFinalAnswer(studentId, supplied.question._id))
    } catch (error) {
      if (!isLatest()) return
      const rowId = anchor.kind === 'remediation' ? anchor.rowId : null
      const failure = classifyQuestionFailure(error, { rowId, paperId: assignment.remediation?.paperId })
      if ('block' in failure) return setState({ status: 'blocked', block: failure.block })
      if ('reason' in failure) return setState({ status: 'failed', reason: failure.reason })
      setState({ status: 'preparing' })
      onOtherGrade(failure.otherGrade)
    }
  }

  // Once ready, always ready: what is loaded again later must not take the question away.
  const [begun, setBegun] = useState(false)
  if (ready && !begun) setBegun(true)
  const loadFirst = useEffectEvent(async () => {
    const open = findOpenAnswer(studentId, anchor)
    if (!open) return loadNextQuestion()
    const { question, sent } = open
    const isLatest = latest()
    const isDone = sent && (await isRecorded(studentId, question._id, sent).catch(() => false))
    if (!isLatest()) return
    if (!isDone) return show({ question, ...open.assignment }, open)
    forgetDraft(openAnswerRecord(studentId, question._id))
    onFoundRecorded()
    return loadNextQuestion()
  })
  useEffect(() => {
    if (begun) void loadFirst()
  }, [begun])

  const question = state.status === 'shown' ? state.question : null
  usePrefetch(studentId, nodeId, mastery, question)
  return { state, assignment, loadNextQuestion }
}

/** Has the node's next question made while the pupil works on this one. */
function usePrefetch(studentId: string, nodeId: string | null, mastery: number, question: PracticeQuestion | null) {
  const allowed = usePrefetchSetting()
  const running = useRef(false)
  const prefetch = useEffectEvent(async (fingerprint?: string) => {
    if (!nodeId || running.current) return
    running.current = true
    await practiceApi.prefetch(studentId, nodeId, mastery, fingerprint).catch(() => {})
    running.current = false
  })
  useEffect(() => {
    if (allowed && question) void prefetch(question.fingerprint)
  }, [allowed, question])
}

const FALLBACK_MODEL = { model: 'deepseek-v4-flash', maxWaitMs: 75_000 }

/** Who makes the node's questions, and how long that may take; asked again with every question. */
export function useGenerationInfo(studentId: string, nodeId: string | null, question: PracticeQuestion | null) {
  const info = useAsyncData(
    async () => (nodeId ? practiceApi.generationInfo(studentId, nodeId) : null),
    [studentId, nodeId, question],
  )
  return info.data ?? (info.error ? FALLBACK_MODEL : undefined)
}
