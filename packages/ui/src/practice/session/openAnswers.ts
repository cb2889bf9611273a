import { syncScopeKey } from '#capability/syncScope.ts'
import { chinaDateKey } from '#domain/dateKeys.ts'
import { QUESTION_WITHDRAWN } from '#domain/limits.ts'
import { pause } from '#kit/pause.ts'
import { changeDraft, forgetDraft, keptDrafts } from '#kit/unsaved/unsaved.ts'
import { type AttemptSubmission, attemptsApi, type ReviewAttempt } from '#service/api/attemptsApi.ts'
import type { RemediationPractice } from '#service/api/examPapersApi.ts'
import type { PracticeQuestion } from '#service/api/practiceApi.ts'
import type { TheoremPractice } from '#service/api/theoremPracticeApi.ts'
import { ApiError, classifyVersionGate, creditsGateInfo, isRefused } from '#service/apiError.ts'
import type { ProcessSignals, QuestionCardValue } from '../attempt.ts'
import type { SessionAnchor } from './sessionQuery.ts'

/** What came with a question that was made for a theorem or for a wrong question of a paper. */
export interface Assignment {
  theorem?: TheoremPractice
  remediation?: RemediationPractice
}

/** An answer as it waits on this device until it is judged, with its question: another visit is given another one. */
export interface OpenAnswer {
  anchor: SessionAnchor | null
  question: PracticeQuestion
  /** When it first came on screen; unknown of what an earlier version kept. */
  shownAt?: number
  assignment: Assignment
  value: QuestionCardValue
  reviewAttempts: ReviewAttempt[]
  signals: ProcessSignals
  /** How it was sent; no reply has come since. */
  sent?: Sent
  /** The solution was shown meanwhile: it goes again as it was. */
  isFinal?: boolean
}

export interface Sent extends Pick<QuestionCardValue, 'answer' | 'reasoning'> {
  at: number
}

/** How long the backend may be at an answer. */
const JUDGING_MS = 45_000
const LOOK_AGAIN_MS = 4000
/** How far this device's clock may be off. */
const CLOCK_ERROR_MS = 300_000

const recordsOf = (studentId: string) => `practice.${studentId}.`
export const openAnswerRecord = (studentId: string, questionId: string): string => recordsOf(studentId) + questionId

const underWay = new Set<string>()

/** Until `work` has ended no visit is offered the answer, which would then be sent twice. */
export async function whileUnderWay<T>(record: string, work: () => Promise<T>): Promise<T> {
  underWay.add(record)
  try {
    return await work()
  } finally {
    underWay.delete(record)
  }
}

/** The question was found faulty while it was on screen. */
export const isOfWithdrawn = (failure: unknown): boolean =>
  failure instanceof ApiError && failure.code === QUESTION_WITHDRAWN

/** Against other refusals another sign-in, credits, patience or a newer page help. */
const GONE = [404, 410]
const UNFIT = [400, 409, 413, 422]

/**
 * Whether an answer is refused for good: no question is there any more, or it would have to be written anew, and whoever has
 * seen the solution can't do that.
 */
export const isLost = (failure: unknown, hasSeenSolution = false): boolean =>
  failure instanceof ApiError &&
  (hasSeenSolution ? [...GONE, ...UNFIT] : GONE).includes(failure.status) &&
  // A gateway has no words, and may only have lost the way to the backend for a while.
  failure.code !== String(failure.status) &&
  !classifyVersionGate(failure) &&
  !creditsGateInfo(failure)

/** Another window of the pupil may show the same question, and would have it judged and charged once more. */
const otherWindows = () => globalThis.BroadcastChannel && new BroadcastChannel('vellora_judged')

function tellJudged(record: string): void {
  const channel = otherWindows()
  channel?.postMessage(record)
  channel?.close()
}

/** Calls back when another window has had this answer judged; gives the end of it. */
export function whenJudgedElsewhere(record: string, callBack: () => void): () => void {
  const channel = otherWindows()
  if (channel) channel.onmessage = ({ data }: MessageEvent<string>) => data === record && callBack()
  return () => channel?.close()
}

/** Sends an answer, which then need not wait on this device any more. */
export function sendAnswer<T>({ studentId, questionId }: AttemptSubmission, send: () => Promise<T>): Promise<T> {
  const record = openAnswerRecord(studentId, questionId)
  return whileUnderWay(record, async () => {
    try {
      const result = await send()
      forgetDraft(record)
      tellJudged(record)
      return result
    } catch (failure) {
      if (isLost(failure, Boolean(findFinalAnswer(studentId, questionId)))) forgetDraft(record)
      else if (isRefused(failure)) changeDraft<OpenAnswer>(record, (open) => ({ ...open, sent: undefined }))
      throw failure
    }
  })
}

/** For an answer whose solution is on screen now: should it come back, it can't be changed any more. */
export const closeAnswer = (studentId: string, questionId: string, { answer, reasoning }: QuestionCardValue): void =>
  changeDraft<OpenAnswer>(openAnswerRecord(studentId, questionId), (open) =>
    open.value.answer === answer && open.value.reasoning === reasoning ? { ...open, isFinal: true } : open,
  )

/** Links may write the same scope in different ways. */
const purposeOf = (anchor: SessionAnchor | null) =>
  anchor?.kind === 'scope' ? syncScopeKey(anchor.scope) : JSON.stringify(anchor)

/** The answer that an earlier visit for the same purpose left open. */
export function findOpenAnswer(studentId: string, anchor: SessionAnchor | null): OpenAnswer | undefined {
  const purpose = purposeOf(anchor)
  return keptDrafts<OpenAnswer>(recordsOf(studentId)).find(
    (answer) => purposeOf(answer.anchor) === purpose && !underWay.has(openAnswerRecord(studentId, answer.question._id)),
  )
}

/** The answer to a question whose solution was shown already, whatever the visit was for. */
export const findFinalAnswer = (studentId: string, questionId: string): OpenAnswer | undefined =>
  keptDrafts<OpenAnswer>(openAnswerRecord(studentId, questionId)).find(
    ({ question, isFinal }) => isFinal && question._id === questionId,
  )

/** Whether an answer that was sent without a reply has been recorded so far. */
export async function isRecorded(studentId: string, sentQuestionId: string, sent: Sent): Promise<boolean> {
  const from = sent.at - CLOCK_ERROR_MS
  const to = sent.at + JUDGING_MS + CLOCK_ERROR_MS
  for (const day of new Set([chinaDateKey(from), chinaDateKey(to)])) {
    for (const { id, createdAt, passageId } of (await attemptsApi.history(studentId, day)) ?? []) {
      const time = Date.parse(createdAt)
      if (passageId || time < from || time > to) continue
      const { questionId, answer, reasoning } = await attemptsApi.detail(id, studentId)
      if (questionId === sentQuestionId && answer === sent.answer && reasoning === sent.reasoning) return true
    }
  }
  return false
}

/** The same, once it is certain. */
export async function wasRecorded(studentId: string, questionId: string, sent: Sent): Promise<boolean> {
  while (!(await isRecorded(studentId, questionId, sent))) {
    if (Date.now() > sent.at + JUDGING_MS) return false
    await pause(LOOK_AGAIN_MS)
  }
  return true
}
