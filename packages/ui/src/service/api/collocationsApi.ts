/*
 * Runs a pupil's collection of collocations: finding them in a text or the catalogue, collecting
 * them, and reviewing them later. `scan` and `catalog` return the same kind of hit, from which a
 * caller makes the item for `collect`. Review cards and their results are matched by the phrase,
 * which serves as the key throughout. All paths start from one helper that puts in the pupil's id.
 */
import { ask, get, getList, post } from './http.ts'
import { param, path } from './path.ts'
import { joinQuery, listQuery } from './query.ts'

export type CollocationStats = {
  total: number
  due: number
  mastered: number
  weak: number
  byLevel: { level: string; count: number }[]
  recent: { phrase: string; senses: string[]; addedAt: string }[]
}

export type CollocationBookEntry = {
  phrase: string
  senses: string[]
  sourceKind: string
  examLevels: string[]
  masteryScore: number
  reviewCount: number
  due: boolean
  nextReviewAt?: string
}

export type CollocationBook = { items: CollocationBookEntry[]; total: number; page: number; pageSize?: number }

export type CollocationHit = {
  phrase: string
  /** Offsets in the scanned text; a catalogue hit has none. */
  start?: number
  /**
   * Like `start`, to be checked before marking the hit in a text.
   */
  end?: number
  n?: number
  head?: string
  examLevels: string[]
  tokens?: string[]
  senses: string[]
  freq?: number
  pmi?: number | null
  collected?: boolean
}

export type CollocationToCollect = { phrase: string; sourceKind: string; sourceRef?: string; viewed?: boolean }

export type CollocationReviewCard = {
  phrase: string
  senses: string[]
  examLevels: string[]
  masteryScore: number
  fresh: boolean
  lead: string
  blanks: number
  openEnded: boolean
}

/**
 * All optional, so `book` can be called with the pupil's id alone.
 */
type Filters = { q?: string; filter?: string; source?: string; page?: number; pageSize?: number }

const collocations = (studentId: string) => path`/students/${studentId}/collocations`
/**
 * `all` is a choice of the interface and is not sent: `unlessAll('all')` gives undefined,
 * `unlessAll('due')` stays `due`. The search text `q` doesn't pass through here, so a search for
 * the word "all" still works.
 */
const unlessAll = (choice?: string) => (choice === 'all' ? undefined : choice)

export const collocationsApi = {
  stats: (studentId: string) => get<CollocationStats>(path`${collocations(studentId)}/stats`),
  book: (studentId: string, { q, filter, source, page, pageSize }: Filters = {}) =>
    get<CollocationBook>(
      path`${collocations(studentId)}/book${listQuery({
        q,
        filter: unlessAll(filter),
        source: unlessAll(source),
        page,
        pageSize,
      })}`,
    ),
  // Collecting a phrase twice is reported through `duplicate` in an ordinary answer, so callers
  // needn't check the book beforehand.
  collect: (studentId: string, item: CollocationToCollect) =>
    post<{ phrase: string; duplicate: boolean }>(path`${collocations(studentId)}/book`, item),
  // The text goes in the body, as a long one would not fit into an address.
  scan: (studentId: string, text: string, limit: number) =>
    ask<CollocationHit[]>(path`${collocations(studentId)}/scan`, { text, limit }),
  // `q` is sent even when it is empty; only the limit can be left out.
  catalog: (studentId: string, q: string, limit?: number) =>
    getList<CollocationHit>(
      path`${collocations(studentId)}/catalog${joinQuery(param`q=${q}`, limit && param`limit=${limit}`)}`,
    ),
  // Fetches the cards; the results go back through `submit`, whose answers name no phrase, so the
  // caller must keep the order it sent.
  review: (studentId: string, limit?: number) =>
    getList<CollocationReviewCard>(path`${collocations(studentId)}/review${joinQuery(limit && param`limit=${limit}`)}`),
  /** Answers in the order of the items. */
  submit: (studentId: string, items: { phrase: string; correct: boolean }[]) =>
    post<{ masteryScore: number }[]>(path`${collocations(studentId)}/review/submit`, { items }),
}
