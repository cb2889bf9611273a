/*
 * Covers a pupil's review of Chinese words and idioms: the report on mastery, the cards that are
 * due, and two ways of handing in answers. Cards from `due` carry the `phraseId` that both ways
 * need. A written answer is judged one phrase at a time, while flashcards go in as a batch with
 * the result already decided.
 */
import { get, getList, post } from './http.ts'
import { param, path } from './path.ts'
import { joinQuery } from './query.ts'
import type { MasteryRadar } from './vocabularyApi.ts'

export type CnPhraseCategory = 'word' | 'idiom'
export type CnPhraseLevel = 'primary' | 'junior' | 'senior'

/**
 * Shared by the overall figures and those of each level, so both can be shown by the same code.
 */
type Counts = { N: number; measuredCount: number; masteredCount: number }

export type CnPhraseLevelReport = Counts & { level: CnPhraseLevel; radar: MasteryRadar }

export type CnPhraseMark = { text: string; category: CnPhraseCategory; level: CnPhraseLevel; masteryScore: number }

export type CnPhrasesReport = {
  overall: Counts
  levels: CnPhraseLevelReport[]
  weakPhrases: CnPhraseMark[]
  atRiskPhrases: (CnPhraseMark & { nextReviewAt: string })[]
}

export type CnPhraseDueCard = { phraseId: string; text: string; category: CnPhraseCategory; level: CnPhraseLevel }

export type CnPhraseEvaluation = {
  /** False: no judgement came about, `message` says why. */
  ok: boolean
  message?: string
  passed?: boolean
  text?: string
  score?: number
  directionCorrect?: boolean
  keyPoints?: string[]
  missingPoints?: string[]
  comment?: string
  referenceMeaning?: string
  delta?: number
  nextReviewAt?: string
  /** Judged once already today. */
  cached?: boolean
}

export const cnPhrasesApi = {
  /** Nothing as long as the pupil has answered no phrase. */
  report: (studentId: string) => get<CnPhrasesReport | null>(path`/students/${studentId}/cn-phrases/report`),
  // Level and limit are independent; an empty level or a limit of 0 is left out of the query.
  due: (studentId: string, level?: string, limit?: number) =>
    getList<CnPhraseDueCard>(
      path`/students/${studentId}/cn-phrases/due${joinQuery(level && param`level=${level}`, limit && param`limit=${limit}`)}`,
    ),
  // Check `ok` before `passed`: without a judgement the answer is neither right nor wrong.
  reviewEvaluate: (studentId: string, phraseId: string, answer: string) =>
    post<CnPhraseEvaluation>(path`/students/${studentId}/cn-phrases/review-evaluate`, { phraseId, answer }),
  flashcardSubmit: (studentId: string, items: { phraseId: string; isCorrect: boolean }[]) =>
    post(path`/students/${studentId}/cn-phrases/flashcard-submit`, { items }),
}
