/*
 * Binds the calls of the reading practice to their HTTP routes and declares the shapes that travel
 * over them. Routes about one pupil grow from the prefix that `reading` builds, while the passage
 * catalogue sits outside it and needs no pupil. `createSession` comes first, because its session
 * id is what `session`, `submit`, `grading`, `feedback`, `summary` and `chatHistory` take. An
 * answer goes out either as a plain POST or as a stream, both typed with the same outcome, and
 * `grading` reads that outcome again by sentence number. Goals form a separate branch that depends
 * on the pupil and a period but on no session.
 */
import { chatReadingStream, submitReadingStream } from '../streams.ts'
import { get, getList, post, put } from './http.ts'
import { path } from './path.ts'
import { given, listQuery } from './query.ts'

/**
 * The literals go over the wire as text, in a query or a body, so their spelling is part of the
 * contract with the server.
 */
type ReadingPeriod = 'day' | 'week' | 'month'

export type ReadingPassage = {
  id: string
  title: string
  author?: string
  genre?: string
  subject: string
  stage?: string
  sentenceCount: number
  charCount?: number
  gradeRange?: number[]
}

/**
 * `resumeFrom` and `sliceTo` may be null, and the slice fields may be absent altogether, so test
 * for those cases before using them as numbers.
 */
export type ReadingProgress = {
  passageId: string
  title: string
  finished: boolean
  answered: number
  total: number
  resumeFrom: number | null
  sliceFrom?: number
  sliceTo?: number | null
  sliceAnswered?: number
  lastPracticedAt?: string
}

/** The page knows "ready", "skipped" and "rejected" as final. */
export type ReadingGrading = 'none' | 'pending' | 'failed' | 'ready' | 'skipped' | 'rejected'

/**
 * The same two keys appear as field names in `ReadingAnswer` and `myAnswers` and as the slot of a
 * key point. A further slot therefore needs a field in both answer shapes too.
 */
export type ReadingSlotKey = 'thought' | 'translation'

export type ReadingAnswerSlot = { key: ReadingSlotKey; label: string; prompt: string; questions?: string[] }

/**
 * `submitted` and `grading` are separate, so an item can be submitted while its grading is still
 * "pending". The type doesn't tie the score fields to a grading state; check that they are
 * present.
 */
export type ReadingSentenceItem = {
  sentenceIndex: number
  sentenceText: string
  submitted: boolean
  answerSlots: ReadingAnswerSlot[]
  myAnswers?: { thought?: string; translation?: string }
  grading: ReadingGrading
  gradingMessage?: string
  /** 0 to 1. */
  correctnessScore?: number
  sentenceReward?: number
  isCorrect?: boolean
}

/** Sentences are numbered from 1 within the passage. */
export type ReadingSession = {
  passageId: string
  passageTitle: string
  passage: {
    subject: string
    author?: string
    genre?: string
    sentenceCount?: number
    /**
     * Look a sentence up by `index` and not by array position: with numbering from 1, the first
     * sentence of a complete list sits at position 0.
     */
    sentences: { index: number; text: string; paragraphIndex: number }[]
  }
  items: ReadingSentenceItem[]
  sentenceFrom: number
  sentenceTo: number
  currentIndex: number
  nextIndex: number
  finished: boolean
}

export type ReadingSentenceResult = {
  correctnessScore: number
  sentenceReward?: number
  correctnessReason?: string
  correctnessKeyPoints?: { hit: boolean; slot: ReadingSlotKey; text: string; reason?: string }[]
}

export type ReadingReward = { beans: number; weeklyBeans: number }

/**
 * `result` and `message` are both optional whatever `grading` says, so a reader has to check for
 * them even after "ready".
 */
export type ReadingSentenceOutcome = {
  grading: ReadingGrading
  result?: ReadingSentenceResult
  message?: string
  /** Answered before and not scored again. */
  replayed?: boolean
}

/**
 * The answer texts are optional one by one, which lets a sentence with a single slot send just
 * that one. The time spent is required, in milliseconds.
 */
export type ReadingAnswer = { sentenceIndex: number; thought?: string; translation?: string; durationMs: number }

/**
 * Has a status of its own, narrower than `ReadingGrading`: there is no "none", "skipped" or
 * "rejected" here. Don't take the grading of a sentence for the state of its feedback.
 */
export type ReadingFeedback = {
  status: 'pending' | 'failed' | 'ready'
  thoughtAnalysis?: string
  translationAnalysis?: string
  refTranslation?: string
  marks?: { kind: string; text: string }[]
}

export type ReadingSliceSummary = {
  correct: number
  partial: number
  wrong: number
  unfinished: number
  reward?: ReadingReward
}

export type GoalEntry = { key: string; metric: string; value: number }

export type TrainingGoalPlan = {
  period?: ReadingPeriod
  meta: { noun: string; unitSuffix: string; reward?: number }
  goal?: { entries: GoalEntry[] }
  goalSource?: string
  /**
   * A row holds the target and the progress together, so showing "4 of 10" needs `done` 4 and
   * `value` 10 from one object and no lookup in `goal.entries`.
   */
  rows: (GoalEntry & { done: number })[]
  percent: number
  achieved: boolean
  claimed: boolean
  reward?: number
  /** What keeps the goals from being planned in full. */
  note?: string
}

export type TrainingGoalDocument = {
  entries: GoalEntry[]
  defaults?: { metric: string; value: number }[]
  metricDefaults?: Record<string, number>
  limits?: { passages: number; minutes: number; groups: number }
  source?: string
}

type PassageFilters = { subject?: string; stage?: string; grade?: number | null }

/**
 * Gives back a `path` result and not a plain string, since callers place the whole prefix, slashes
 * included, into another `path` template.
 */
const reading = (studentId: string) => path`/reading/students/${studentId}`

export const readingApi = {
  progress: (studentId: string) => getList<ReadingProgress>(path`${reading(studentId)}/progress`),
  // `grade` is the one filter whose type admits null, and the one that passes through `given`
  // before the query is built.
  passages: ({ subject, stage, grade }: PassageFilters = {}) =>
    getList<ReadingPassage>(path`/reading/passages${listQuery({ subject, stage, grade: given(grade) })}`),
  passage: (passageId: string) => get<ReadingPassage & { paragraphs: string[] }>(path`/reading/passages/${passageId}`),
  /** Answers with the session to go on with, or a new one for the passage's next slice. */
  createSession: (studentId: string, passageId: string) =>
    post<{ sessionId: string }>(path`${reading(studentId)}/sessions`, { passageId }),
  session: (studentId: string, sessionId: string) =>
    get<ReadingSession>(path`${reading(studentId)}/sessions/${sessionId}`),
  submit: (studentId: string, sessionId: string, answer: ReadingAnswer) =>
    post<ReadingSentenceOutcome>(path`${reading(studentId)}/sessions/${sessionId}/submit`, answer),
  submitStream: submitReadingStream<ReadingSentenceOutcome>,
  // The sentence number is part of the route here, whereas `submit` carries it in the body. The
  // passage-related `reward` is typed on this answer alone, so code that shows it can't rely on
  // what `submit` returned.
  grading: (studentId: string, sessionId: string, sentenceIndex: number) =>
    get<ReadingSentenceOutcome & { reward?: ReadingReward }>(
      path`${reading(studentId)}/sessions/${sessionId}/grading/${sentenceIndex}`,
    ),
  feedback: (studentId: string, sessionId: string, sentenceIndex: number) =>
    get<ReadingFeedback>(path`${reading(studentId)}/sessions/${sessionId}/feedback/${sentenceIndex}`),
  summary: (studentId: string, sessionId: string) =>
    get<ReadingSliceSummary>(path`${reading(studentId)}/sessions/${sessionId}/summary`),
  // The route says `week-plan` for any period; the query decides. `goalPlan(id, 'day')` asks for
  // `week-plan?period=day`.
  goalPlan: (studentId: string, period: ReadingPeriod = 'week') =>
    get<TrainingGoalPlan>(path`${reading(studentId)}/week-plan?period=${period}`),
  // Brings several periods in one request. Tell them apart by the outer `period`, because the one
  // inside the plan is optional.
  goalPlans: (studentId: string) =>
    getList<{ period: ReadingPeriod; plan: TrainingGoalPlan }>(path`${reading(studentId)}/goal-plans`),
  // Reading names the period in the query, while `setGoal` sends it in the body. Both default to
  // "week", so pass the same period to both when editing another one.
  goal: (studentId: string, period: ReadingPeriod = 'week') =>
    get<TrainingGoalDocument>(path`${reading(studentId)}/week-goal?period=${period}`),
  /** A value of 0 drops its goal. */
  setGoal: (studentId: string, entries: GoalEntry[], period: ReadingPeriod = 'week') =>
    put<{ entries: GoalEntry[] }>(path`${reading(studentId)}/week-goal`, { entries, period }),
  /** Without a day the passage joins today's plan. */
  pinToPlan: (studentId: string, passageId: string, date?: string) =>
    post<{ duplicate: boolean }>(path`${reading(studentId)}/passages/${passageId}/pin-plan`, date ? { date } : {}),
  // The history is typed `unknown`, so the caller has to check its shape before use.
  chatHistory: (studentId: string, sessionId: string) =>
    get<unknown>(path`${reading(studentId)}/sessions/${sessionId}/chat`),
  chatStream: chatReadingStream,
}
