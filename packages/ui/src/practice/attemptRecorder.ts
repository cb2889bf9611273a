import type { AttemptSubmission, ReviewAttempt, TextSnapshot } from '#service/api/attemptsApi.ts'
import { CLIENT_TYPE, CLIENT_VERSION } from '#service/identity.ts'
import type { ProcessSignals, QuestionCardValue } from './attempt.ts'

const SNAPSHOT_PAUSE_MS = 1200
const SNAPSHOT_BURST_MS = 8000
const SNAPSHOT_CHARS = 100
const MAX_SNAPSHOTS = 6

/** The measured part of a submission. */
type AttemptProcess = Pick<
  AttemptSubmission,
  | 'durationMs'
  | 'waitSeconds'
  | 'reasoningInputStats'
  | 'reasoningChanges'
  | 'helpViewed'
  | 'answerChanges'
  | 'reviewSkipped'
>

/**
 * Measures how an answer comes about, one question after the other. Durations are taken from the clock that only runs
 * forward: the time of day may be set anew meanwhile.
 */
export interface AttemptRecorder {
  /** The page asks for a question; the one on screen may still be worked on. */
  questionRequested(): void
  /**
   * A new question is on screen: everything measured begins afresh. One that an earlier visit left open came first so
   * many milliseconds ago.
   */
  questionShown(before?: number): void
  /** The reasoning as it now stands, however it got there. */
  reasoningChanged(reasoning: string): void
  /** A report of the question card. */
  signalled(patch: ProcessSignals): void
  /** Ends the measuring at the moment of submission. After a failed submission it goes on. */
  finish(reasoning: string): AttemptProcess
  /** Drops the snapshot that is still due. */
  dispose(): void
}

export function createAttemptRecorder(): AttemptRecorder {
  let askedAt: number | null = null
  let requestedAt: number | null = null
  let shownAt: number | null = null
  let cameBefore = 0
  let signals: ProcessSignals = {}
  let input = emptyInput()
  let snapshots: TextSnapshot[] = []
  let latest = ''
  let burstStart = 0
  let pause: ReturnType<typeof setTimeout> | undefined

  const countInput = (length: number) => {
    const change = length - input.lastLength
    input.lastLength = length
    if (change === 0) return
    if (input.startedAt === null) {
      // The first text only starts the clock.
      if (length > 0) input.startedAt = input.lastAt = performance.now()
      return
    }
    input.editCount += 1
    if (change > 0) input.charsTyped += change
    else input.deletes -= change
    input.lastAt = performance.now()
  }

  const takeSnapshot = () => {
    clearTimeout(pause)
    burstStart = 0
    const v = latest.slice(0, SNAPSHOT_CHARS)
    if (v === snapshots.at(-1)?.v) return
    snapshots = [...snapshots, { v, t: Date.now() }].slice(-MAX_SNAPSHOTS)
  }

  const followTyping = (reasoning: string) => {
    latest = reasoning
    if (reasoning.slice(0, SNAPSHOT_CHARS) === snapshots.at(-1)?.v) return
    burstStart ||= performance.now()
    if (performance.now() - burstStart >= SNAPSHOT_BURST_MS) return takeSnapshot()
    clearTimeout(pause)
    pause = setTimeout(takeSnapshot, SNAPSHOT_PAUSE_MS)
  }

  return {
    questionRequested() {
      askedAt = performance.now()
    },
    questionShown(before = 0) {
      clearTimeout(pause)
      requestedAt = askedAt
      askedAt = null
      shownAt = performance.now()
      cameBefore = before
      signals = {}
      input = emptyInput()
      snapshots = []
      latest = ''
      burstStart = 0
    },
    reasoningChanged(reasoning) {
      countInput(reasoning.length)
      followTyping(reasoning)
    },
    signalled(patch) {
      signals = { ...signals, ...patch }
    },
    finish(reasoning) {
      latest = reasoning
      if (reasoning) takeSnapshot()
      clearTimeout(pause)
      burstStart = 0
      const { editCount, charsTyped, deletes, startedAt, lastAt } = input
      const { figureViewed, keyPointsRevealed, segmentRevealed, reviewSkipped, answerChanges } = signals
      return {
        durationMs: shownAt === null ? undefined : Math.round(cameBefore + performance.now() - shownAt),
        waitSeconds:
          shownAt === null || requestedAt === null
            ? undefined
            : Math.max(0, Math.round((shownAt - requestedAt) / 1000)),
        reasoningInputStats: editCount
          ? { editCount, charsTyped, deletes, spanMs: Math.round((lastAt ?? 0) - (startedAt ?? 0)) }
          : undefined,
        reasoningChanges: snapshots.length ? snapshots : undefined,
        helpViewed: {
          ...(figureViewed && { figure: true }),
          ...(keyPointsRevealed && { keyPointsRevealed: true }),
          ...(segmentRevealed && { segmentRevealed: true }),
        },
        answerChanges: answerChanges?.length ? answerChanges : undefined,
        reviewSkipped: reviewSkipped || undefined,
      }
    },
    dispose() {
      clearTimeout(pause)
    },
  }
}

const emptyInput = () => ({
  editCount: 0,
  charsTyped: 0,
  deletes: 0,
  startedAt: null as number | null,
  lastAt: null as number | null,
  lastLength: 0,
})

const CLIENT_TYPES = { desktop: 'electron', mobile: 'mobile', h5: 'web' } as const

interface AttemptFacts {
  studentId: string
  questionId: string
  value: QuestionCardValue
  reviewAttempts: ReviewAttempt[]
  sessionId: string | null
  /** The session's node, and the tasks of today's plan, which may hold it. */
  nodeId?: string | null
  planTasks?: { knowledgeNodeId?: unknown }[]
  /** The pupil was asked about the empty reasoning and submitted all the same. */
  reasoningPromptShown?: boolean
}

export function buildAttemptSubmission(facts: AttemptFacts, process: AttemptProcess): AttemptSubmission {
  const { studentId, questionId, value, reviewAttempts, sessionId, nodeId, planTasks, reasoningPromptShown } = facts
  const planned = nodeId && planTasks?.some((task) => String(task.knowledgeNodeId ?? '') === nodeId)
  return {
    studentId,
    questionId,
    answer: value.answer,
    reasoning: value.reasoning,
    verification: value.verification,
    mode: 'formal',
    sessionId,
    reviewAttempts,
    planTaskId: planned ? nodeId : undefined,
    clientInfo: { clientType: CLIENT_TYPES[CLIENT_TYPE], clientVersion: CLIENT_VERSION },
    reasoningPromptShown: reasoningPromptShown || undefined,
    ...process,
  }
}
