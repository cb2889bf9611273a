// What the page knows of a slice. Streams, polls and reads of the session overtake each other; none may set it back.
import { clamp, twoDigits } from '#domain/numbers.ts'
import type {
  ReadingFeedback,
  ReadingGrading,
  ReadingReward,
  ReadingSentenceItem,
  ReadingSentenceOutcome,
  ReadingSentenceResult,
  ReadingSession,
} from '#service/api/readingApi.ts'
import type { ReadingStart } from '#service/streams.ts'

/**
 * A grading in this list ends the polling for it. 'pending', 'failed' and 'none' are not in it and
 * may still change.
 */
export const FINAL_GRADINGS: readonly ReadingGrading[] = ['ready', 'skipped', 'rejected']

/**
 * The keys match the names that the stream's events carry, as phase or as finished stage.
 */
export const GRADING_STAGES = [
  { key: 'judge', label: '判定得分' },
  { key: 'domain', label: '对应知识点' },
  { key: 'capability', label: '能力变化' },
  { key: 'teach', label: '本句讲解' },
] as const

export interface LiveGrading {
  status: ReadingGrading
  phase: string | null
  done: readonly string[]
  message?: string
}

/**
 * Partial, since a sentence has no entry until something is known of it; readers must expect
 * undefined.
 */
type BySentence<T> = Readonly<Partial<Record<number, T>>>

export interface SessionState {
  session: ReadingSession
  /** The session has moved on since the backend last told of it. */
  needsRead: boolean
  /**
   * Live is what the page has learnt about gradings, kept apart from the grading in the session's
   * items.
   */
  live: BySentence<LiveGrading>
  results: BySentence<ReadingSentenceResult>
  feedback: BySentence<ReadingFeedback>
  reward?: ReadingReward
}

/**
 * A sentence without a live entry counts as 'none' and so as not final.
 */
export const isFinal = ({ live }: SessionState, index: number): boolean =>
  FINAL_GRADINGS.includes(live[index]?.status ?? 'none')

export const answeredItems = ({ items }: ReadingSession): ReadingSentenceItem[] =>
  items.filter(({ submitted }) => submitted)

/**
 * Settled takes both a final grading and a ready feedback. A rejected sentence whose feedback is
 * still missing therefore stays in the list and keeps the poll going.
 */
export const unsettledSentences = (state: SessionState): number[] =>
  answeredItems(state.session)
    .map(({ sentenceIndex }) => sentenceIndex)
    .filter((index) => !isFinal(state, index) || state.feedback[index]?.status !== 'ready')

/** Undefined forgets the sentence's grading. */
export const withLive = (state: SessionState, index: number, live: LiveGrading | undefined): SessionState => ({
  ...state,
  live: { ...state.live, [index]: live },
})

export const PENDING: LiveGrading = { status: 'pending', phase: null, done: [] }

export function withSession(state: SessionState, answer: ReadingSession): SessionState {
  const { currentIndex, finished } = state.session
  // An answer from behind is dropped whole, and needsRead stays as it was so that the poll goes
  // on. At currentIndex 2, an answer with 1 is refused and one with 2 is taken.
  if (answer.currentIndex < currentIndex || (finished && !answer.finished)) return state
  const session = { ...answer, items: answer.items ?? [] }
  // Where a live entry exists, the session may only turn an unfinished grading into a final one. A
  // mere 'pending' would pass through withOutcome and wipe the phase that the stream has reported.
  return answeredItems(session)
    .filter(({ sentenceIndex, grading }) =>
      state.live[sentenceIndex]
        ? FINAL_GRADINGS.includes(grading) && !isFinal(state, sentenceIndex)
        : grading !== 'none',
    )
    .reduce<SessionState>(
      (next, { sentenceIndex, grading, gradingMessage }) =>
        withOutcome(next, sentenceIndex, { grading, message: gradingMessage }),
      { ...state, session, needsRead: false },
    )
}

/**
 * Runs the session through withSession against itself, which fills live from the gradings that the
 * items already have.
 */
export const firstState = (session: ReadingSession): SessionState =>
  withSession({ session, needsRead: false, live: {}, results: {}, feedback: {} }, session)

/** The backend has the answer: the page goes on without waiting to read that. */
export function withStart(
  state: SessionState,
  { sentenceIndex, nextIndex, finished }: ReadingStart,
  myAnswers: ReadingSentenceItem['myAnswers'],
): SessionState {
  const { session } = state
  // The page is already at or past this sentence, so the late event changes no position and only
  // asks for a read.
  if (sentenceIndex <= session.currentIndex) return { ...state, needsRead: true }
  const items = session.items.map((item) =>
    item.sentenceIndex === sentenceIndex ? { ...item, submitted: true, myAnswers, grading: 'pending' as const } : item,
  )
  // After sentence 2 currentIndex is 2 and nextIndex 3, which makes sliceView pick item 3 as
  // current. needsRead is set because these values have not been confirmed by a read.
  return { ...state, needsRead: true, session: { ...session, items, currentIndex: sentenceIndex, nextIndex, finished } }
}

/** A stage has begun; with null, the stream has broken off. */
export const withPhase = (state: SessionState, index: number, phase: string | null): SessionState =>
  isFinal(state, index) ? state : withLive(state, index, { ...PENDING, phase, done: state.live[index]?.done ?? [] })

export function withStageDone(state: SessionState, index: number, stage: string): SessionState {
  const live = state.live[index] ?? PENDING
  // The set keeps a repeated event from listing a stage twice. The phase stays null until the next
  // stage begins.
  return withLive(state, index, { ...live, phase: null, done: [...new Set([...live.done, stage])] })
}

export function withOutcome(
  state: SessionState,
  index: number,
  { grading, message, result, reward }: ReadingSentenceOutcome & { reward?: ReadingReward },
): SessionState {
  // A final grading can be replaced by another final one, but not by an unfinished one: 'ready'
  // after 'rejected' is taken, 'pending' after it is ignored.
  if (isFinal(state, index) && !FINAL_GRADINGS.includes(grading)) return state
  // An outcome without result or reward leaves the earlier ones in place. The message is
  // overwritten in any case, so an old one does not outlive its status.
  return {
    ...withLive(state, index, { status: grading, phase: null, done: state.live[index]?.done ?? [], message }),
    results: result ? { ...state.results, [index]: result } : state.results,
    reward: reward ?? state.reward,
  }
}

export function sliceView(session: ReadingSession) {
  const { items, passage, sentenceFrom, sentenceTo, currentIndex, nextIndex, finished } = session
  // Undefined when the next sentence lies outside the items or has been submitted already.
  const current = items.find(({ sentenceIndex, submitted }) => sentenceIndex === nextIndex && !submitted)
  // For sentences 4 to 6 the size is 3. A currentIndex of 5 gives 2 answered, and one of 0 gives
  // -3, which is clamped to 0.
  const size = Math.max(0, sentenceTo - sentenceFrom + 1)
  return {
    current,
    size,
    isFinished: finished || (!current && currentIndex >= sentenceTo),
    answered: clamp(currentIndex - sentenceFrom + 1, 0, size),
    passageLength: passage.sentenceCount ?? items.length,
  }
}

/**
 * Minutes do not roll over into hours: 3700 seconds are 61 minutes and 40 seconds.
 */
export const formatElapsed = (seconds: number): string => `${Math.floor(seconds / 60)}:${twoDigits(seconds % 60)}`
