/*
 * Carries the calls of a sentence-writing game played in rounds and runs. `start` gives a round,
 * `submit` sends a text for that round's `roundNo`, and `next` exchanges the `nextToken` of the
 * submit result for the following round. `cash` collects the stake of the run. The run's state
 * comes back from the server with each round and, where given, with a submit result, so the newest
 * copy replaces the older one. `stats` and `activity` only read.
 */
import { get, post } from './http.ts'
import { param, path } from './path.ts'
import { joinQuery } from './query.ts'

/** A grammar feature that a sentence has to show. */
export type SentenceRequirement = { k: string; label: string; layer?: string; full?: string }

export type SentenceRun = {
  runNo: number
  steps: number
  stepNo: number
  /** Beans staked and not yet collected. */
  banked: number
  stepValue: number
  topStep?: number
  status: 'active' | (string & {})
}

export type SentenceRound = {
  roundNo: number
  verb: string
  verbIdx: number
  verbRing: string[]
  reqRing: SentenceRequirement[]
  /** In the order drawn. */
  requirements: SentenceRequirement[]
  req: SentenceRequirement | null
  run: SentenceRun
}

export type SentenceBonus = {
  base: number
  extra?: number
  doubled?: boolean
  dailyFirst?: boolean
  amount: number
}

/**
 * "unjudged" is a third outcome; code that treats whatever isn't "pass" as a failure would blame
 * the pupil for a text that got no judgement.
 */
export type SentenceVerdict = 'pass' | 'fail' | 'unjudged'

/**
 * No field is certain, as even `verdict` and `settle` are optional. Look at `blocked` before
 * reading the rest.
 */
export type SentenceSubmitResult = {
  blocked?: boolean
  message?: string
  verdict?: SentenceVerdict
  reasons?: string[]
  settle?: {
    note?: string
    stepNo?: number
    value?: number
    delta?: number
    banked?: number
    autoCash?: boolean
    paid?: number
    bonus?: SentenceBonus
  }
  run?: SentenceRun
  /**
   * The one input that `next` needs besides the pupil. Keep it until the following round is
   * requested.
   */
  nextToken?: string
  /** "off" for a round recorded while judging was switched off; any other text when the judge gave no result. */
  judgeSkipped?: string
}

/** `amount` is what was staked, `paid` what reached the wallet. */
export type SentenceCashResult = { amount: number; paid: number; note?: string; bonus?: SentenceBonus | null }

export type SentenceStats = {
  total: number
  scored: number
  pass: number
  passRate: number
  unjudged?: number
  paidTotal: number
  /**
   * Partial, unlike the run of a round, so each of its fields needs a check of its own.
   */
  run?: Partial<SentenceRun>
  recent: {
    roundNo: number
    verb?: string
    text?: string
    requirements?: string[]
    verdict: string
    scored?: boolean
  }[]
}

export type SentenceActivity = {
  items: {
    runNo: number
    stepNo: number
    at: string
    verdict: SentenceVerdict
    verb?: string
    req?: string
    requirements?: string[]
    text?: string
    reasons?: string[]
    faults?: string[]
    nominalBeans?: number
    runDelta?: number
    bankedAfter?: number
  }[]
  totals: {
    rounds: number
    pass: number
    fail: number
    unjudged: number
    passRate: number
    banked: number
    paid: number
  }
}

const sentence = (studentId: string) => path`/students/${studentId}/sentence`

export const sentenceApi = {
  // The default is an empty object, so the request has a body even when the caller gives no
  // options.
  start: (studentId: string, options: { resume?: boolean } = {}) =>
    post<SentenceRound>(path`${sentence(studentId)}/start`, options),
  submit: (studentId: string, answer: { roundNo: number; text: string }) =>
    post<SentenceSubmitResult>(path`${sentence(studentId)}/submit`, answer),
  next: (studentId: string, token: string) => post<SentenceRound>(path`${sentence(studentId)}/next`, { token }),
  /** Collects the beans staked so far. */
  cash: (studentId: string, runNo?: number) => post<SentenceCashResult>(path`${sentence(studentId)}/cash`, { runNo }),
  // Can answer null, so check the result itself before its fields; `activity` is typed without
  // null.
  stats: (studentId: string) => get<SentenceStats | null>(path`${sentence(studentId)}/stats`),
  // Without a date no query part is built, and the choice of the day is left to the server.
  activity: (studentId: string, date?: string) =>
    get<SentenceActivity>(path`${sentence(studentId)}/activity${joinQuery(date && param`date=${date}`)}`),
}
