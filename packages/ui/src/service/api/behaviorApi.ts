/*
 * Reports what a pupil does while studying and reads back the times, penalties and summaries drawn
 * from it. Events go out in batches through `ingest`; the other requests ask for finished figures
 * or trigger a penalty, and nothing is added up on this side. Nearly all paths begin with the
 * pupil's id; `ingest` carries it in the body instead, and the focus consent names no pupil at
 * all. Optional filters are left out of the query when they are empty.
 */
import { apiRequest } from '../request.ts'
import { get, getList, post, put } from './http.ts'
import { param, path } from './path.ts'
import { joinQuery } from './query.ts'

/** Browsers refuse lasting requests above 64 KiB together; Chinese letters take three bytes. */
const LASTING_LENGTH = 40_000

export type BehaviourEvent = {
  sessionId: string
  eventType: string
  clientClock: string
  payload?: object
  eventId: string
}

/**
 * `applied` has to be checked: a request that succeeds may still have deducted nothing.
 */
type PenaltyOutcome = { applied: boolean; unfinishedSeconds?: number }

export type SubjectTime = { subject: string; activeStudySeconds: number }

export type StudyDay = { date: string; seconds: number }

export type DimensionDelta = {
  dimension: string
  delta: number
  effectiveDelta: number
  evidenceCount: number
  gradeScore?: number | null
  /** Why there is no score. */
  foldReason?: 'process' | 'no_pool' | 'no_cover' | (string & {})
}

export type DailyStudySummary = {
  questionCount: number
  correctCount: number
  wrongCount: number
  /** 0 to 1. */
  correctRate: number | null
  perfectCount: number
  reviewCount: number
  scoreGain: number
  scoreLoss: number
  masteryDelta: number
  dimensionDelta: number
  /**
   * Null means that there is no average, which must not be shown as an average of 0.
   */
  avgDimensionDelta: number | null
  dimensionDeltas?: DimensionDelta[]
  dimensionDeltaSum?: number
  dimensionEffectiveSum?: number
  abilityLevel?: { avg: number | null }
  studySeconds: number
  subjectSeconds?: SubjectTime[]
  distractionPenaltyCount: number
  focusRewardBonus: number
}

export type BehaviourStats = {
  /**
   * Each figure may be missing, so a reader needs a fallback before calculating with it.
   */
  summary: {
    activeStudySeconds?: number
    effectiveStudySeconds?: number
    unfinishedTotalDeducted?: number
    breakCount?: number
    breakSeconds?: number
    distractionCount?: number
    distractionSeconds?: number
    distractionPenaltyCount?: number
    avgFocusScore?: number
    focusRewardApplied?: boolean
    focusRewardBonus?: number
  }
  /** Keys are days, ISO weeks or months. */
  series: { key: string; focusScore?: number; activeStudySeconds?: number }[]
  /** Change against the period before, of the same length. */
  momChange?: { activeStudySeconds: number; breakCount: number } | null
}

/**
 * Only `online` is certain to be there; the other fields need a fallback even for a pupil who is
 * online.
 */
export type LiveBehaviour = {
  online: boolean
  currentNodeName?: string
  continuousSeconds?: number
  todayBreakCount?: number
}

export type BehaviourSegment = {
  start: string
  end: string
  kind: 'active' | 'distraction' | 'break'
  seconds: number
}

export type ActiveDayCount = { date: string; count: number }

export const behaviorApi = {
  ingest: (studentId: string, events: BehaviourEvent[]) => {
    // Turned into text first, because its length decides about `keepalive`: a body of 39,999
    // characters asks to outlive the page, one of 40,000 goes out as an ordinary request. This is
    // also why `apiRequest` is called directly and not through `post`.
    const body = JSON.stringify({ studentId, events })
    // A small request may outlive the page, so that a pupil's last moments arrive when the program closes.
    return apiRequest<void>('/behavior/events', { method: 'POST', body, keepalive: body.length < LASTING_LENGTH })
  },
  // Points travel in the query, not in a body. A value of 0 counts as not given, since `points &&
  // …` then yields no parameter.
  distractionPenalty: (studentId: string, points?: number) =>
    post<PenaltyOutcome>(
      path`/students/${studentId}/behavior/distraction-penalty${joinQuery(points && param`points=${points}`)}`,
    ),
  endStudyPenalty: (studentId: string) => post(path`/students/${studentId}/behavior/end-study-penalty`),
  // Only reads, so it can be asked repeatedly; without a date the request names no day.
  unfinished: (studentId: string, date?: string) =>
    get<{ hasUnfinished: boolean; seconds: number }>(
      path`/students/${studentId}/behavior/unfinished${joinQuery(date && param`date=${date}`)}`,
    ),
  focusConsent: () => get<{ enabled: boolean }>(path`/behavior/focus-consent`),
  // Like the reading request, it names no pupil, so a caller can't choose whose consent is
  // changed.
  setFocusConsent: (enabled: boolean) => put(path`/behavior/focus-consent`, { enabled }),
  subjectTime: (studentId: string, from: string, to: string) =>
    get<{ subjects: SubjectTime[] }>(path`/students/${studentId}/behavior/subject-time?from=${from}&to=${to}`),
  /** Oldest day first. */
  dailyStudy: (studentId: string, days = 7) =>
    get<{ days: StudyDay[] }>(path`/students/${studentId}/behavior/daily-study?days=${days}`),
  totalStudy: (studentId: string) => get<{ totalSeconds: number }>(path`/students/${studentId}/behavior/total-study`),
  // The date is always sent and the subject only when it isn't empty, so an empty subject asks for
  // the day as a whole.
  dailySummary: (studentId: string, date: string, subject?: string) =>
    get<DailyStudySummary>(
      path`/students/${studentId}/behavior/daily-summary${joinQuery(param`date=${date}`, subject && param`subject=${subject}`)}`,
    ),
  // `granularity` sets the step of the series, `summaryScope` the extent of the summary; they are
  // independent. Both default to a day, so a longer span alone doesn't widen the summary. As
  // arguments go by position, a summary of the whole span needs both: `stats(id, from, to, 'day',
  // 'range')`.
  stats: (
    studentId: string,
    from: string,
    to: string,
    granularity: 'day' | 'week' | 'month' = 'day',
    summaryScope: 'day' | 'range' = 'day',
  ) =>
    get<BehaviourStats>(
      path`/students/${studentId}/behavior/stats?from=${from}&to=${to}&granularity=${granularity}&summaryScope=${summaryScope}`,
    ),
  live: (studentId: string) => get<LiveBehaviour>(path`/students/${studentId}/behavior/live`),
  timeline: (studentId: string, date: string) =>
    getList<BehaviourSegment>(path`/students/${studentId}/behavior/timeline?date=${date}`),
  activeDays: (studentId: string, from: string, to: string) =>
    getList<ActiveDayCount>(path`/students/${studentId}/behavior/active-days?from=${from}&to=${to}`),
  // Typed as unknown, so a caller has to check or cast the answer before reading a field.
  overview: (studentId: string, date: string) =>
    get<unknown>(path`/students/${studentId}/behavior/overview?date=${date}`),
}
