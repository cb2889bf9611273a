import { notFound } from './errors.ts'
import type { Store } from './store.ts'
import type { Verdict } from './verdict.ts'

/** The parts of a submission that the service reads itself; it keeps all of it. */
export interface Submission {
  studentId: string
  questionId: string
  answer: string
  reasoning: string
  verification?: string
  mode?: 'formal' | 'practice'
  sessionId?: string | null
  reviewAttempts?: object[]
  durationMs?: number
  [more: string]: unknown
}

export interface Attempt {
  attemptId: string
  createdAt: string
  submission: Submission
  result: Verdict
  /** What the pupil won back, once that was asked for. */
  recovery?: object
}

interface AttemptsSlice {
  list: Attempt[]
  /** Whether the page is asked to take the analysis as a stream. */
  stream: boolean
}

export const attemptLog = (store: Store): AttemptsSlice =>
  store.slice('attempts', (): AttemptsSlice => ({ list: [], stream: false }))

export function findAttempt(store: Store, id: string): Attempt {
  const attempt = attemptLog(store).list.find(({ attemptId }) => attemptId === id)
  if (!attempt) throw notFound('作答记录')
  return attempt
}
