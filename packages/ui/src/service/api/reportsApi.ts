/*
 * Fetches the analyses of a pupil's answers and declares what they contain; nothing here changes
 * data on purpose of the caller, as each call is a GET. `summary` takes explicit bounds, while the
 * other pupil reports that cover a period take a number of days or weeks with a default. Overview,
 * matrix, trend, timeline and single attempt share the `error-attribution` branch of the routes
 * and describe causes of mistakes at different grains. Several payloads carry a `ready` flag or a
 * `percentagesAvailable` flag that has to be read before the figures. `semanticSearch` stands
 * apart, since it takes a text and no pupil.
 */
import { get } from './http.ts'
import { param, path } from './path.ts'
import { joinQuery, listParams } from './query.ts'

/**
 * `correctRate` can be null, which is not a rate of 0. Check for it before scaling: 0.75 becomes
 * 75 percent, but null times 100 would silently become 0.
 */
export type ReportSummary = {
  attempts: number
  /** 0 to 1. */
  correctRate: number | null
  masteryChanges: number
  capabilityDeltaSum: number
}

/**
 * Both ids are optional, and the type doesn't promise that one of them is set. A list key or link
 * has to try `reqId` first, then `knowledgeNodeId`, and cope with neither.
 */
export type WrongTheme = {
  reqId?: string
  /** For questions without a curriculum requirement. */
  knowledgeNodeId?: string
  name: string
  nodeKind?: string
  wrongCount: number
  totalAttempts: number
  errorRate: number
  weakness: number
  uniquePatterns: number
  mergedCount: number
  lastWrongAt: string
  errorTypes: string[]
}

export type WrongTopicsReport = { ready: boolean; themes: WrongTheme[] }

export type ErrorAttributionReport = {
  ready: boolean
  conclusion?: string
  totals: { wrong: number; attributed: number; unAttributed: number; unconfirmed: number; coveragePct: number }
  families: { id: string; label: string; count: number; share: number }[]
  /**
   * Read this before showing a `share`. The shares stay required numbers in the type, so a missing
   * value won't reveal that percentages are unavailable.
   */
  percentagesAvailable: boolean
  stateAxis?: { available: boolean; reason?: string }
  topErrorTypes: { type: string; count: number; share: number; familyLabel?: string }[]
  pareto?: { topN: number; share: number }
  reviewGap?: {
    neverOpened: boolean
    total: number
    notReviewed: number
    share: number
    reviewedCount: number
    weakOrPartial: number
    skipped: number
  }
  /**
   * Counts under the same four names that `reasoningLevel` uses for a single attempt.
   */
  reasoning?: { blank: number; error: number; partial: number; clear: number }
  /** Percentages. */
  behavior?: { changedRate: number; distractionRate: number; helpRate: number }
  capabilityDrag?: { dimension: string }[]
  recentWrongs?: { attemptId: string; name: string; primaryErrorType?: string; at: string }[]
  suggestions: { family?: string; label?: string; text?: string; action: string }[]
}

/**
 * `axes` gives the columns and their order; a cell is found by looking up the axis id in the
 * `families` of a row. The record type hides that an id may have no entry, so treat a missing one
 * explicitly instead of computing with undefined.
 */
export type AttributionMatrix = {
  axes: { id: string; label: string }[]
  rows: {
    reqId?: string
    knowledgeNodeId?: string
    name: string
    nodeKind?: string
    topErrorType?: string
    /** Counts by axis. */
    families: Record<string, number>
    total: number
    unAttributed: number
  }[]
  minCellForHeat: number
}

export type AttributionTrend = {
  /**
   * Optional here, unlike in the other reports with this flag. A plain falsy test would treat a
   * missing flag like false.
   */
  ready?: boolean
  /** Week 0 is the latest. */
  points: { weekIndex: number; windowStart: string; wrong: number; topFamilyLabel?: string }[]
  migrations?: { from: string; to: string; direction: string; text: string }[]
  migrationNote?: string
}

/**
 * Only `ready` is certain to be there. A missing `reviewLevel` is also different from
 * "not_reviewed", which is a statement about the attempt.
 */
export type AttemptAttribution = {
  ready: boolean
  primaryErrorType?: string
  familyLabel?: string
  arbitrated?: boolean
  arbitratedFrom?: string
  reviewLevel?: 'excellent' | 'partial' | 'weak' | 'not_reviewed'
  reasoningLevel?: 'clear' | 'partial' | 'error' | 'blank'
  durationSeconds?: number
  changedAnswer?: boolean
  changedTimes?: number
  distractionCount?: number
  helpViewed?: boolean
  explanation?: string
  attributionAvailable?: boolean
  questionFlag?: string
}

export type ErrorTimelinePoint = {
  atDate: string
  /**
   * Not a yes or no: "out_of_scope" and "unavailable" are neither hits nor misses, so counting
   * whatever isn't a hit as a miss would distort the series.
   */
  result: 'hit' | 'miss' | 'out_of_scope' | 'unavailable'
  hitsInEvent: number
  sourceKind: string
}

export type ErrorTimelineSeries = {
  seriesKey: string
  causeLabel: string
  causeType?: string
  level: string
  subject?: string
  axisLabel?: string
  state: string
  stateLabel: string
  /**
   * A missing date is null here and in `firstHitAt`, but `lastOpportunityAt` is simply left out.
   * Code that handles dates of a series has to accept both forms.
   */
  endMark: { kind: string; atDate: string | null; explain: { text: string; action?: string } }
  lastOpportunityAt?: string
  firstHitAt: string | null
  points: ErrorTimelinePoint[]
  chartAvailable: boolean
  items: { hit: number; bySource: { sourceKind: string; hit: number }[] }
  sentences: { state: string; fact?: string; tip?: { text: string; action?: string } }
  repeatHitsOnSameQuestion: number
  exposureGapDays: number | null
}

export type ErrorTimeline = {
  ready: boolean
  window: { days: number; startDate: string; endDate: string }
  /** Null: all subjects. */
  subject: string | null
  series: ErrorTimelineSeries[]
  degrades: { code: string; message: string }[]
  conservation: { ok: boolean }
  axisSummary: { text: string } | null
  dataNotes: string[]
  otherSubjectCount: number
  unattributed: { outOfScopeItems: number; noSubjectItems: number }
  pendingConfirm: { items: number; note: string }
}

export type SoloDistribution = {
  samples: number
  note?: string
  percentagesAvailable: boolean
  /**
   * Null means that there is no rate, here and in each week of `trend`. Drawing it as 0 would show
   * a drop that was not measured.
   */
  meetRate: number | null
  weakest?: { label: string; count: number } | null
  levels: { level: string; label: string; count: number; share: number }[]
  gapBands: { band: string; label: string; count: number; share: number }[]
  trend: { weekStart: string; samples: number; meetRate: number | null }[]
}

/**
 * Only questions carry a `distance`, so the two lists can't be merged into one ranking.
 */
export type SemanticSearchResult = {
  knowledge: { nodeId: string; name: string; nodeType?: string; text?: string }[]
  questions: { questionId: string; correct?: boolean; distance: number }[]
}

type TimelineOptions = { days?: number; level?: string; subject?: string; causeKey?: string }

export const reportsApi = {
  summary: (studentId: string, from: string, to: string) =>
    get<ReportSummary>(path`/students/${studentId}/reports/summary?from=${from}&to=${to}`),
  wrongTopics: (studentId: string, days = 7) =>
    get<WrongTopicsReport>(path`/students/${studentId}/reports/wrong-topics?days=${days}`),
  // With `subject` missing or empty, the `&&` yields a falsy value in place of a query part, so no
  // `subject` parameter is built. With days 30 and subject "math", both `days=30` and
  // `subject=math` are handed to `joinQuery`.
  errorAttribution: (studentId: string, days = 30, subject?: string) =>
    get<ErrorAttributionReport>(
      path`/students/${studentId}/reports/error-attribution${joinQuery(param`days=${days}`, subject && param`subject=${subject}`)}`,
    ),
  attributionMatrix: (studentId: string, days = 30, topNodes = 8) =>
    get<AttributionMatrix>(
      path`/students/${studentId}/reports/error-attribution/matrix?days=${days}&topNodes=${topNodes}`,
    ),
  attributionTrend: (studentId: string, weeks = 6) =>
    get<AttributionTrend>(path`/students/${studentId}/reports/error-attribution/trend?weeks=${weeks}`),
  attemptAttribution: (studentId: string, attemptId: string) =>
    get<AttemptAttribution>(path`/students/${studentId}/reports/error-attribution/attempt/${attemptId}`),
  // `level || 'errorType'` also replaces an empty string, which a default in the destructuring
  // would let through. `days` is 56 unless given, eight full weeks. Both values are therefore set
  // whenever the query is built, which is why the question mark can stand in the template itself.
  errorTimeline: (studentId: string, { days = 56, level, subject, causeKey }: TimelineOptions = {}) =>
    get<ErrorTimeline>(
      path`/students/${studentId}/reports/error-attribution/timeline?${listParams({ days: String(days), level: level || 'errorType', subject, causeKey })}`,
    ),
  soloDistribution: (studentId: string, days = 30, weeks = 6) =>
    get<SoloDistribution>(path`/students/${studentId}/reports/solo-distribution?days=${days}&weeks=${weeks}`),
  // `text` goes into the query through the `path` tag, so hand it over as typed and don't encode
  // it beforehand.
  semanticSearch: (text: string, limit = 8) =>
    get<SemanticSearchResult>(path`/semantic/search?q=${text}&limit=${limit}`),
}
