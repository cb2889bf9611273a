import { get, post } from './http.ts'
import { path } from './path.ts'
import { listQuery } from './query.ts'

export type WordformFamilySummary = {
  familyId: string
  base: string
  zh?: string
  forms: { word: string; pos: string; posRaw: string }[]
  pairCount: number
  learnedPairs: number
  duePairs: number
}

export type WordformPair = {
  pairId: string
  fromWord: string
  toWord: string
  derivation?: string
  difficulty: number
  status?: 'retired' | (string & {})
  reps: number
  intervalDays: number
  lapses: number
  nextReviewAt?: string | null
}

export type WordformFamilyDetail = {
  familyId: string
  base: string
  zh?: string
  note?: string
  forms: { word: string; posLabel: string; depth: number; parent?: string; via?: { affix?: string } }[]
  pairs: WordformPair[]
}

export type WordformItemKind = 'T1' | 'T2' | 'T2C' | 'T3' | 'T4' | 'T5' | 'T6'

export type WordformItem = {
  idx: number
  kind: WordformItemKind
  missing?: boolean
  from?: { word: string; posLabel: string }
  family?: { base: string; zh?: string; forms: { word: string; pos: string }[] }
  targetPos?: string
  targetPosLabel?: string
  options?: string[]
  frame?: string
  promptZh?: string
  /** The cell without a word is the one to fill. */
  grid?: { cells: { pos: string; posLabel: string; word: string | null }[] }
  slots?: { pos: string; posLabel: string }[]
  progress?: { index: number; total: number }
  derivation?: string
}

export type WordformStart = {
  mode: 'mix' | 'zh' | 'review' | 'family' | (string & {})
  familyId?: string
  resumeSessionId?: string
}

export type WordformRoundStart = {
  sessionId?: string
  nextItem?: WordformItem | null
  answeredCount: number
  correctCount?: number
  candyIssued?: number
  planDegraded?: boolean
}

export type WordformAnswerGroup =
  { choice: string } | { input: string; giveUp?: true } | { inputs: string[]; giveUpSlots: number[] }

export type WordformAnswer = { idx: number } & WordformAnswerGroup

export type WordformAnswerResult = {
  result: boolean
  errorKind?: 'pos' | 'sibling' | 'spell' | 'foreign' | (string & {})
  expected?: string
  slotResults?: { pos: string; correct: boolean; expected: string }[]
  hint?: { detail?: string }
  /** Days until the next review of the pair. */
  advance?: number
  reward?: { candy?: number; failed?: boolean }
  nextItem?: WordformItem | null
  answeredCount: number
  completed: boolean
}

export type WordformStats = {
  families: { total: number; touched: number; due: number }
  pairs: { total: number; learned: number; due: number; retired: number; untouched: number }
  rounds: { last30: number }
  /** `rate` is a whole percentage. */
  accuracy30: { rate: number | null; correct: number; answered: number }
  errorKinds30: { pos: number; sibling: number; spell: number; foreign: number }
  notebook: { booked: number; spellPending: number }
  daily?: { day: string; answered: number; correct: number }[]
  disclaimer?: string
}

type Filters = { q?: string; limit?: number; offset?: number }

const wordform = (studentId: string) => path`/students/${studentId}/wordform`

export const wordformApi = {
  families: (studentId: string, { q, limit, offset }: Filters = {}) =>
    get<{ items: WordformFamilySummary[]; total: number }>(
      path`${wordform(studentId)}/families${listQuery({ q, limit, offset })}`,
    ),
  family: (studentId: string, familyId: string) =>
    get<WordformFamilyDetail | null>(path`${wordform(studentId)}/family/${familyId}`),
  start: (studentId: string, options: WordformStart) =>
    post<WordformRoundStart>(path`${wordform(studentId)}/session/start`, options),
  answer: (studentId: string, runId: string, answer: WordformAnswer) =>
    post<WordformAnswerResult>(path`${wordform(studentId)}/session/${runId}/answer`, answer),
  stats: (studentId: string) => get<WordformStats>(path`${wordform(studentId)}/stats`),
}
