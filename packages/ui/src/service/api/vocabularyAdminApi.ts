/*
 * Gives admins figures on the word bank and lets them browse and edit its entries. The list
 * answers with short rows that carry counts, while the detail of one word brings the forms,
 * morphemes and knowledge points themselves. An update answers with that same detail, so an open
 * page can show the result without asking again.
 */
import { get, getList, patch } from './http.ts'
import { path } from './path.ts'
import { type Filters, filterQuery } from './query.ts'

/**
 * Shared by the mastery figures of the whole bank and of a single word. The labels come with the
 * data, so don't count on a fixed set of them.
 */
type RadarCount = { label: string; count: number }

export type VocabBankStats = {
  generatedAt: string
  totals: { total: number; active: number; disabled: number; lemmaKeys: number }
  quality: {
    morphTagged: number
    morphExact: number
    morphRule: number
    morphManual?: number
    withKp: number
    withPhonetic: number
    withForms: number
    withWordbooks: number
    noMeaning: number
    crossLevelDupGroups: number
    /**
     * These are samples, so take the number of groups from the count above and not from the length
     * of this list.
     */
    crossLevelDupSamples: { word: string; levels: string[] }[]
  }
  recent: { days7: number; days30: number; byDay: { date: string; total: number; dynamic: number }[] }
  byLevel: { level: string; total: number; active: number }[]
  byPos: { pos: string; total: number }[]
  byFrequency: { frequency: number; total: number }[]
  byDifficulty: { difficulty: number; total: number }[]
  bySource: { source: string; total: number }[]
  byLength: { length: number; total: number }[]
  mastery: {
    rows: number
    students: number
    seenWords: number
    assessedWords: number
    probedWords: number
    masteredWords: number
    /**
     * Null is not an average of 0, so test for it before formatting.
     */
    avgScore: number | null
    readingWords: number
    radar: RadarCount[]
    byLevel: { level: string; rows: number; seen: number; mastered: number }[]
    topLookups: { word: string; level: string; learners: number }[]
    weakest: { word: string; level: string; avgScore: number; learners: number }[]
  }
}

export type VocabBankItem = {
  id: string
  word: string
  status: 'active' | 'disabled'
  phonetic?: string
  lemma?: string
  formsCount?: number
  meaning?: string
  pos?: string
  level?: string
  frequency?: number
  difficulty?: number
  source?: string
  morphemeCount?: number
  kpCount?: number
}

export type VocabBankDetail = {
  /**
   * The three counts are dropped because the detail holds the lists instead: where a row says
   * `formsCount` 3, read `forms.length` here, and mind that `forms` may be missing.
   */
  item: Omit<VocabBankItem, 'formsCount' | 'morphemeCount' | 'kpCount'> & {
    phoneticVariants?: { label: string; value: string }[]
    forms?: string[]
    wordbooks?: string[]
    morphemes?: { text: string; role: string; label?: string; gloss?: string; key?: string }[]
    morphemeQuality?: string
  }
  morphemeCards: { key: string; morpheme: string; type: string; meanings: string[] }[]
  knowledgePoints: { id: string; name: string; stage?: string }[]
  /**
   * An entry belongs to one level, so the same word can stand in the bank several times under
   * different ids.
   */
  sameWordOtherLevels: { id: string; level: string; meaning?: string; status: string }[]
  mastery: {
    students: number
    rows: number
    avgScore: number | null
    assessed: number
    mastered: number
    readingLookups: number
    radar: RadarCount[]
  }
}

/**
 * Every field is optional, so a caller can send just what it changes. `word` is not among them: it
 * goes into the path to name the entry, and can't be changed this way.
 */
export type VocabBankPatch = {
  meaning?: string
  /** Replaces every transcription of the entry. */
  phonetic?: string
  pos?: string
  level?: string
  frequency?: number
  difficulty?: number
  wordbooks?: string[]
  forms?: string[]
  status?: 'active' | 'disabled'
}

export const vocabularyAdminApi = {
  stats: () => get<VocabBankStats>(path`/admin/vocabulary/stats`),
  items: (filters: Filters = {}) =>
    get<{ items: VocabBankItem[]; total: number }>(path`/admin/vocabulary/items${filterQuery(filters)}`),
  detail: (word: string) => get<VocabBankDetail>(path`/admin/vocabulary/items/${word}`),
  update: (word: string, fields: VocabBankPatch) =>
    patch<VocabBankDetail>(path`/admin/vocabulary/items/${word}`, fields),
  /** The largest first. */
  wordbooks: () => getList<{ name: string; total: number }>(path`/admin/vocabulary/wordbooks`),
}
