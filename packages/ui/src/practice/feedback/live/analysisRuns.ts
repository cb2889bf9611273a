import { errorText, isReplyLost } from '#kit/data/errorText.ts'
import { type AttemptResult, type AttemptSubmission, attemptsApi } from '#service/api/attemptsApi.ts'
import { ApiError, isRefused } from '#service/apiError.ts'
import { createStore, type Store, windowStorage } from '#service/store.ts'
import type { SubResultKind } from '#service/streams.ts'
import { isLost, sendAnswer } from '../../session/openAnswers.ts'
import { forgetMastery } from '../../subjectTree.ts'

/** What is known so far of the analysis of one answer. */
export interface Analysis {
  parts: Partial<Record<SubResultKind, unknown>>
  /** The teaching strand has told that it finished; its text may still be missing. */
  taught: boolean
  result: AttemptResult | null
  error: string | null
  /** The backend has refused the answer, so it can be sent again. */
  isUnsent: boolean
}

export const NOTHING_YET: Analysis = { parts: {}, taught: false, result: null, error: null, isUnsent: false }

export const ANALYSIS_FAILED = '分析失败'

const INTERRUPTED = '这次作答已经提交过,分析在中途断开了;不会重复提交,也不会重复扣积分'

const IN_DOUBT = '没有收到服务器的答复,这次作答可能已经记录;为避免重复扣积分不会再次提交,稍后可在答题记录中查看'

/** By history entry: the same entry always stands for the same submission, however often its page is opened. */
const runs = new Map<string, Store<Analysis>>()

const storageKey = (entry: string) => `vellora:analysis:${entry}`

interface SentRecord {
  result: AttemptResult | null
}

/** What a window that was loaded anew still knows of an answer it had sent. */
function recall(entry: string): Analysis | null {
  const record = windowStorage.getJson(storageKey(entry)) as SentRecord | null
  if (!record) return null
  return { ...NOTHING_YET, result: record.result, error: record.result ? null : INTERRUPTED }
}

const remember = (entry: string, result: AttemptResult | null) =>
  windowStorage.setJson(storageKey(entry), { result } satisfies SentRecord)

/** The verdict that was reached for a history entry, if there is one. */
export const knownResult = (entry: string): AttemptResult | null =>
  (runs.get(entry)?.get() ?? recall(entry))?.result ?? null

/**
 * Sends the answer that belongs to a history entry, once and never again when it has arrived: going back to the page
 * joins the analysis under way, or finds how it ended. The analysis goes on when nobody watches.
 */
export function analysisRun(entry: string, submission: AttemptSubmission): Store<Analysis> {
  const known = runs.get(entry)
  if (known) return known
  const recalled = recall(entry)
  const run = createStore(recalled ?? NOTHING_YET)
  runs.set(entry, run)
  if (!recalled) void analyse(entry, submission, run)
  return run
}

/** Sends an answer that didn't arrive once more. */
export function sendAgain(entry: string, submission: AttemptSubmission): void {
  const run = runs.get(entry)
  if (!run?.get().isUnsent) return
  run.set(NOTHING_YET)
  void analyse(entry, submission, run)
}

async function analyse(entry: string, submission: AttemptSubmission, run: Store<Analysis>): Promise<void> {
  let isTaken = false
  const end = (outcome: Partial<Analysis>) => {
    // Perhaps nobody waits for this verdict any more, but it counts for the next question.
    forgetMastery(submission.studentId)
    run.set((now) => ({ ...now, ...outcome }))
  }
  remember(entry, null)
  try {
    const stream = () =>
      attemptsApi.submitStream(submission, {
        onOpen: () => {
          isTaken = true
        },
        onPhase: (name) => name === 'teach' && run.set((now) => ({ ...now, taught: true })),
        onSubResult: (kind, data) => run.set((now) => ({ ...now, parts: { ...now.parts, [kind]: data } })),
      })
    const result = await sendAnswer(submission, stream)
    remember(entry, result)
    end({ result })
  } catch (failure) {
    const isUnrecorded = !isTaken && isRefused(failure)
    if (isUnrecorded) windowStorage.remove(storageKey(entry))
    const lostText = isTaken ? INTERRUPTED : IN_DOUBT
    const error = isReplyLost(failure) ? lostText : errorText(failure, ANALYSIS_FAILED)
    // The backend took the answer and ended as usual, but for the verdict.
    const hasNoVerdict = failure instanceof ApiError && failure.code === 'stream_no_result'
    end({ error: hasNoVerdict ? `${error}。${INTERRUPTED}` : error, isUnsent: isUnrecorded && !isLost(failure, true) })
  }
}
