/*
 * Gives administrators a read-only look at the bank of collocations: figures on the whole, a
 * filtered list and the details of one phrase. Throughout, what the bank holds is kept apart from
 * what students have done with it. The phrase itself, not an id, leads from a list item to its
 * details.
 */
import { get } from './http.ts'
import { path } from './path.ts'
import { type Filters, filterQuery } from './query.ts'

export type CollocationBankStats = {
  generatedAt: string
  /**
   * Describes the bank itself; `usage` below counts what students have collected from it and how
   * well they know it.
   */
  library: {
    total: number
    sensesFilled: number
    sensesEmpty: number
    freqKnown: number
    levelTagged: number
    pmiKnown: number
    byN: { n: number; count: number }[]
    byLevel: { level: string; count: number }[]
    topHeads: { head: string; count: number; maxFreq: number }[]
    topPhrases: { phrase: string; n: number; freq: number; senses: string[] }[]
  }
  usage: {
    students: number
    rows: number
    distinctPhrases: number
    neverReviewed: number
    noSenseRows: number
    due: number
    mastered: number
    weak: number
    unassessed: number
    bySourceKind: { kind: string; count: number }[]
    topPhrases: { phrase: string; students: number; avgScore: number | null; senses: string[] }[]
    /** The last 14 days. */
    recentDays: { date: string; count: number }[]
  }
}

export type CollocationBankItem = {
  phrase: string
  n: number
  head?: string
  senses: string[]
  examLevels: string[]
  freq?: number
  /**
   * Null and not 0 when unknown, since 0 is a possible value of this measure.
   */
  pmi: number | null
  collectors: number
  hasSense: boolean
  rewritten?: boolean
}

export type CollocationBankDetail = {
  /**
   * Doesn't repeat the phrase, so the caller has to keep the one it asked for.
   */
  item: {
    n: number
    head?: string
    cefr?: string
    hasSense: boolean
    senses: string[]
    collectable?: boolean
    freq?: number
    pmi: number | null
    rewritten?: boolean
  }
  usage: {
    students: number
    rows: number
    avgScore: number | null
    reviewedRows: number
    bySourceKind: { kind: string; count: number }[]
  }
  /** Others with the same head word. */
  family: { phrase: string; freq?: number; senses: string[] }[]
}

export const collocationsAdminApi = {
  stats: () => get<CollocationBankStats>(path`/admin/collocations/stats`),
  // `total` is separate from the length of `items`, which may hold only a part of the matches.
  items: (filters: Filters = {}) =>
    get<{ items: CollocationBankItem[]; total: number }>(path`/admin/collocations/items${filterQuery(filters)}`),
  detail: (phrase: string) => get<CollocationBankDetail>(path`/admin/collocations/item?phrase=${phrase}`),
}
