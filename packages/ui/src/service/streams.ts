import type { AttemptResult, AttemptSubmission } from './api/attemptsApi.ts'
import { type Path, path } from './api/path.ts'
import type { ReviewJudgeResult } from './api/questionReviewApi.ts'
import { ApiError, throwStreamError } from './apiError.ts'
import type { StreamEvent } from './eventFrames.ts'
import { postEventGroups, postEventStream } from './eventStream.ts'
import { apiBaseUrl } from './identity.ts'
import { withEnglishTreeLeafCounts } from './leafCounts.ts'

/** The parts of an analysis that arrive before the whole. */
export type SubResultKind = 'judge' | 'domain' | 'capability' | 'teach'

interface AnalysisCallbacks {
  onPhase?: (name: string) => void
  onSubResult?: (kind: SubResultKind, data: unknown) => void
}

interface AttemptStreamCallbacks extends AnalysisCallbacks {
  /** The backend has the answer: whatever fails from now on, it must not be sent again. */
  onOpen?: () => void
  onSubToken?: (tag: SubResultKind, kind: string, token: string) => void
  onTeachToken?: (token: string) => void
}

interface ReviewStatus {
  stage: string
  text: string
  done: boolean
  chars?: number
}

export interface ReviewStreamCallbacks {
  onToken?: (text: string) => void
  onStatus?: (status: ReviewStatus) => void
  onResult?: (result: ReviewJudgeResult) => void
}

export interface ReadingStart {
  sentenceIndex: number
  nextIndex: number
  finished: boolean
}

interface ReadingStreamCallbacks extends AnalysisCallbacks {
  onStart?: (start: ReadingStart) => void
}

interface ChatStreamCallbacks {
  onToken?: (text: string) => void
}

const isText = (value: unknown): value is string => typeof value === 'string'
const textOf = (value: unknown): string => (value === null || value === undefined ? '' : String(value))
const isSubResult = (value: unknown): value is SubResultKind =>
  value === 'judge' || value === 'domain' || value === 'capability' || value === 'teach'

/** A stream that ended too early. It is no refusal of the backend, so it never opens the credits gate. */
const noResult = (message: string, code = 'stream_no_result') =>
  new ApiError(500, { code, message, request_id: 'unknown' })

/** Reads until `take` answers with the result; nothing further is read then. */
async function untilResult<Result>(
  to: Path,
  body: unknown,
  fallback: string,
  missing: ApiError,
  take: (event: StreamEvent) => Result | null | undefined,
  onOpen?: () => void,
): Promise<Result> {
  for await (const event of postEventStream(apiBaseUrl() + to, body, onOpen)) {
    if (event.type === 'error') throwStreamError(event, fallback)
    const result = take(event)
    if (result !== null && result !== undefined) return result
  }
  throw missing
}

function tellAnalysis({ type, name, data }: StreamEvent, { onPhase, onSubResult }: AnalysisCallbacks): void {
  if (type === 'phase' && isText(name)) onPhase?.(name)
  else if (isSubResult(type) && data !== null && data !== undefined) onSubResult?.(type, data)
}

/** Sends an answer and follows its analysis. */
export const submitAttemptStream = (
  payload: AttemptSubmission,
  callbacks: AttemptStreamCallbacks = {},
): Promise<AttemptResult> =>
  untilResult(
    path`/attempts/stream`,
    withEnglishTreeLeafCounts(payload),
    '分析失败',
    noResult('未收到分析结果'),
    (event) => {
      const { type, tag, kind, token } = event
      if (type === 'result') return event.data as AttemptResult
      if (type === 'stream-token') {
        if (isSubResult(tag) && isText(kind) && isText(token)) callbacks.onSubToken?.(tag, kind, token)
      } else if (type === 'teach-token') {
        if (isText(token)) callbacks.onTeachToken?.(token)
      } else {
        tellAnalysis(event, callbacks)
      }
      return null
    },
    callbacks.onOpen,
  )

/** Follows the judging of a question review. What arrived together with the result is still told. */
export async function judgeReviewStream(
  questionId: string,
  body: object,
  { onToken, onStatus, onResult }: ReviewStreamCallbacks = {},
): Promise<ReviewJudgeResult> {
  let result: ReviewJudgeResult | null = null
  const url = apiBaseUrl() + path`/questions/${questionId}/review/judge-stream`
  for await (const events of postEventGroups(url, body)) {
    for (const event of events) {
      const { type, text, stage, done, chars, data } = event
      if (type === 'error') throwStreamError(event, '审题评判失败')
      if (type === 'token' && isText(text)) onToken?.(text)
      if (type === 'status') {
        onStatus?.({
          stage: isText(stage) ? stage : '',
          text: isText(text) ? text : '',
          done: done === true,
          ...(typeof chars === 'number' && { chars }),
        })
      }
      if (type === 'result' && data) {
        result = data as ReviewJudgeResult
        onResult?.(result)
      }
    }
    if (result !== null) return result
  }
  throw noResult('未收到审题评判结果')
}

const readingPath = (studentId: string, sessionId: string) => path`/reading/students/${studentId}/sessions/${sessionId}`

/** Sends the reading of a sentence and follows its marking. */
export const submitReadingStream = <Result>(
  studentId: string,
  sessionId: string,
  body: object,
  callbacks: ReadingStreamCallbacks = {},
): Promise<Result> =>
  untilResult(
    path`${readingPath(studentId, sessionId)}/submit/stream`,
    body,
    '判分失败',
    noResult('未收到判分结果'),
    (event) => {
      if (event.type === 'result') return event.data as Result
      if (event.type === 'start') {
        callbacks.onStart?.({
          sentenceIndex: Number(event.sentenceIndex),
          nextIndex: Number(event.nextIndex),
          finished: event.finished === true,
        })
      }
      tellAnalysis(event, callbacks)
      return null
    },
  )

const streamChat = <Result>(
  to: Path,
  body: object,
  { onToken }: ChatStreamCallbacks,
  resultOf: (event: StreamEvent) => Result,
): Promise<Result> =>
  untilResult(to, body, '对话失败', noResult('未收到回复', 'chat_stream_no_result'), (event) => {
    if (event.type === 'done') return resultOf(event)
    if (event.type === 'token') onToken?.(textOf(event.content))
    return null
  })

interface ReadingChatReply {
  reply: string
  blocked: boolean
}

/** The reading tutor's answer. */
export const chatReadingStream = (
  studentId: string,
  sessionId: string,
  body: object,
  callbacks: ChatStreamCallbacks = {},
): Promise<ReadingChatReply> =>
  streamChat(path`${readingPath(studentId, sessionId)}/chat/stream`, body, callbacks, ({ reply, blocked }) => ({
    reply: textOf(reply),
    blocked: blocked === true,
  }))

interface PetChatReply<WordCard> {
  reply: string
  rejected: boolean
  wordCards: WordCard[]
}

/** The pet's answer. */
export const chatPetStream = <WordCard>(
  studentId: string,
  body: object,
  callbacks: ChatStreamCallbacks = {},
): Promise<PetChatReply<WordCard>> =>
  streamChat(path`/students/${studentId}/pet/chat/stream`, body, callbacks, ({ reply, rejected, wordCards }) => ({
    reply: textOf(reply),
    rejected: rejected === true,
    wordCards: Array.isArray(wordCards) ? wordCards : [],
  }))
