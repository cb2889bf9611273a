/*
 * Reads the English grammar catalogue and the detail of one point, each with or without a pupil.
 * Both calls start from the same fixed prefix, and a pupil's id adds levels or mastery to the
 * general content.
 */
import { get } from './http.ts'
import { path } from './path.ts'

export type GrammarPoint = {
  name: string
  reqId: string
  stage: string
  directions?: { name: string; text: string }[]
}

export type GrammarCatalog = {
  branches: { name: string; categories: { name: string; points: GrammarPoint[] }[] }[]
  /** The pupil's tier at each point. */
  band?: { enabled: boolean; levels: Record<string, number> } | null
}

export type GrammarPointDetail = {
  canDo: string[]
  elements?: { directions: { i: number; canDoText: string; elements: string[] }[] }
  /** Null as long as the pupil never answered on the point. */
  mastery: {
    /**
     * May be null even where `mastery` itself exists, so both have to be checked before a score is
     * shown.
     */
    score: number | null
    gate?: { n: number; N: number }
    masteryDetail?: {
      source: 'band' | (string & {})
      directions?: {
        i: number
        canDoText: string
        score: number | null
        numerator: number
        denominator: number
      }[]
    }
  } | null
}

const grammar = path`/special-training/english-grammar`

export const specialTrainingApi = {
  /** The general view without a pupil. */
  englishGrammar: (studentId?: string | null) =>
    get<GrammarCatalog>(studentId ? path`${grammar}/${studentId}` : grammar),
  // The pupil sits behind a `/students/` segment here, whereas the catalogue route appends the id
  // directly. For point P and pupil S the route ends in `/students/S/points/P`, without a pupil in
  // `/points/P`.
  englishGrammarPoint: (pointId: string, studentId?: string | null) =>
    get<GrammarPointDetail>(path`${grammar}${studentId ? path`/students/${studentId}` : path``}/points/${pointId}`),
}
