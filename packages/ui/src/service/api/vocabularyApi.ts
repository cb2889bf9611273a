/*
 * Carries a pupil's vocabulary work: reports and estimates, flashcards, word parts and roots, and
 * the checks that measure how many words are known. The self-check fetches its items, sends the
 * answers back in one go and leaves a baseline to be read later. The adaptive probe is a loop
 * instead: starting it gives a state and an item, and each answer carries that state back and
 * brings the next one, until no item comes.
 */
import { API_BASE } from '../identity.ts'
import { ask, get, getList, post } from './http.ts'
import { param, path } from './path.ts'
import { joinQuery } from './query.ts'

/**
 * The closed set used in reports; cards add 'beyond' to it. The methods below take `level` as a
 * plain string, so the compiler won't catch a misspelt one.
 */
export type VocabLevel = 'primary' | 'junior' | 'senior'

/** Numbers of words in the four score bands. */
export type MasteryRadar = { needsImprovement: number; pass: number; good: number; excellent: number }

export type LevelEstimate = {
  /** Words of the level that the pupil probably knows. */
  Nhat: number
  N: number
  proportion: number
  ciLower: number
  ciUpper: number
  sampleSize: number
  probeCount?: number
  ciMethod?: string
  measuredCount?: number
  updatedAt?: string
}

/**
 * `estimate` may be missing while the counts are there, so a level has to be presentable by its
 * counts alone.
 */
export type VocabLevelReport = {
  level: VocabLevel
  estimate?: LevelEstimate
  measuredCount: number
  masteredCount: number
  radar: MasteryRadar
  libraryN?: number
  everSeenCount?: number
  probedCount?: number
  incidentalOnlyCount?: number
}

export type WordMark = { word: string; level: string; masteryScore: number }

export type VocabularyReport = {
  overall: {
    Nhat: number
    N: number
    proportion: number
    measuredCount: number
    everSeenCount?: number
    everSeenProportion?: number
    examSeenCount?: number
    unassessedSeenCount?: number
    scheduledReviewCount?: number
    nextDueAt?: string
  }
  levels: VocabLevelReport[]
  weakWords: WordMark[]
  atRiskWords: (WordMark & { nextReviewAt: string })[]
}

export type VocabCard = {
  vocabId: string
  word: string
  meaning?: string
  phonetic?: string
  pos?: string
  level: VocabLevel | 'beyond'
  masteryScore: number
}

type FlashcardResult = { delta?: number; masteryScore?: number; applied?: boolean }

export type MorphemeSegment = {
  text: string
  label?: string
  key?: string
  gloss?: string
  /** Offsets in the word. */
  start: number
  end: number
  role: 'prefix' | 'root' | 'suffix'
}

export type MorphemeDef = {
  key: string
  morpheme: string
  type: string
  meanings: string[]
  examples?: { word: string; gloss?: string }[]
  variants?: { spellings: string[]; phonetics?: string; rule?: string }
  phonetics?: string
  position?: string
  etymology?: string
  inJuniorSyllabus?: boolean
  frequencyLevel?: number
}

type WordMorphemes = {
  word: string
  segments: MorphemeSegment[]
  root?: { rootKey: string; variant?: string; start: number; end: number; treeSize: number }
}

export type WordRoot = {
  rootKey: string
  variant?: string
  start: number
  end: number
  meaning?: string
  rootMeaning?: string
  treeSize: number
  variants?: string[]
}

/**
 * Holds its depth but no link to a parent, so the nesting can't be read from one node alone. Keep
 * the order of `nodes` when passing them on.
 */
export type RootTreeNode = {
  word: string
  depth: number
  meaning?: string
  variant?: string
  rootMeaning?: string
  isRoot?: boolean
  childCount?: number
}

export type RootSplit = {
  segments: { text: string; type: string; gloss?: string }[]
  rootSeg: number
  literal?: string
  meaning?: string
  rootMatched?: boolean
  quality?: string
}

export type RootTree = {
  rootKey: string
  rootName?: string
  meaning?: string
  treeSize: number
  variants?: string[]
  nodes: RootTreeNode[]
  splits?: Record<string, RootSplit>
}

export type WordDetail = {
  word: string
  headword?: string
  phonetic?: string
  senses: { pos?: string; meaning: string }[]
  segments?: MorphemeSegment[]
  defs?: MorphemeDef[]
}

/**
 * Compare `memberTotal` with the length of `members` to see whether a limit cut the list: 20
 * members of a total of 85 leave 65 out.
 */
export type MorphemeFamily = {
  def?: MorphemeDef
  members: { word: string; meaning?: string; label?: string }[]
  memberTotal: number
}

/**
 * Both times are optional, so a chart has to cope with a snapshot that has either of them or
 * neither.
 */
export type EstimateSnapshot = { at?: string; createdAt?: string; Nhat: number }

/**
 * `pseudo` marks made-up words among the real ones. A pupil who claims to know them raises the
 * false alarm rate of the baseline. Submitting wants the flag back with each answer, so keep it
 * with the item.
 */
export type SelfCheckItem = { vocabId: string; word: string; pseudo: boolean }

/**
 * Holds the raw rate beside the corrected one. Look at `reliable` before leaning on either.
 */
export type SelfCheckBaseline = {
  estimateNhat: number
  reliable: boolean
  rawRate: number
  falseAlarmRate: number
  correctedRate: number
  askedReal: number
  askedPseudo: number
}

/** Goes back with the next answer as it came. */
export type AdaptiveProbeState = { theta: number; se: number; asked: unknown; answered: number }

export type AdaptiveProbeStep = {
  state: AdaptiveProbeState
  /** Missing once the probe is over. */
  item?: { vocabId: string; word: string; difficulty: number } | null
}

/**
 * Lays the state out flat beside the verdict: `theta`, `se` and `asked` are taken unchanged from
 * the `state` of the latest step. `asked` is unknown because a caller just passes it along and has
 * no need to look inside.
 */
export type AdaptiveAnswer = {
  level: string
  vocabId: string
  isCorrect: boolean
  theta: number
  se: number
  asked: unknown
  round: number
}

export const vocabularyApi = {
  /** Nothing as long as the pupil has no vocabulary data. */
  report: (studentId: string) => get<VocabularyReport | null>(path`/students/${studentId}/vocabulary/report`),
  estimate: (studentId: string, level: string) =>
    get<LevelEstimate | null>(path`/students/${studentId}/vocabulary/estimates/${level}`),
  // The answer is untyped, so fetch the new figures with `estimate` afterwards.
  recomputeEstimate: (studentId: string, level: string) =>
    post(path`/students/${studentId}/vocabulary/estimates/${level}/recompute`),
  // A `limit` of 0 or an empty `level` counts as not given, since the `&&` stops before the
  // parameter is built.
  reverseReview: (studentId: string, level?: string, limit?: number) =>
    getList<VocabCard>(
      path`/students/${studentId}/vocabulary/reverse-review${joinQuery(level && param`level=${level}`, limit && param`limit=${limit}`)}`,
    ),
  // Takes a whole round of answers at once. The results carry an `applied` flag of their own, so a
  // resolved call alone doesn't tell that an answer counted.
  flashcardSubmit: (studentId: string, items: { vocabId: string; isCorrect: boolean }[]) =>
    post<FlashcardResult[]>(path`/students/${studentId}/vocabulary/flashcard-submit`, { items }),
  // Posts to the very path that `report` reads. The verb alone tells a complaint about a card from
  // the pupil's vocabulary report, so changing it would reach the other one.
  reportCard: (studentId: string, card: { vocabId: string; type: string; description: string }) =>
    post<{ duplicate: boolean }>(path`/students/${studentId}/vocabulary/report`, card),
  // Builds an address and sends nothing, so that an audio element can load it by itself. That is
  // why the base is put in front here, while the request methods pass a bare path.
  wordAudioUrl: (word: string) => `${API_BASE}${path`/word-audio?word=${word}`}`,
  // Takes many words in one request, so a page of text doesn't need one for each word.
  morphemes: (studentId: string, words: string[]) =>
    ask<WordMorphemes[]>(path`/students/${studentId}/vocabulary/morphemes`, { words }),
  /** A word without a root has no `primary`. */
  rootTree: (studentId: string, word: string) =>
    get<{ primary?: WordRoot } | null>(path`/students/${studentId}/vocabulary/root-tree?word=${word}`),
  // Goes the other way round from `rootTree`: it starts from a root and brings the whole tree,
  // where that one starts from a word and brings its root.
  rootTreeOfRoot: (studentId: string, root: string) =>
    get<RootTree | null>(path`/students/${studentId}/vocabulary/root-tree/root/${root}`),
  morphemeDefs: (studentId: string, keys: string[]) =>
    ask<MorphemeDef[]>(path`/students/${studentId}/vocabulary/morpheme-defs`, { keys }),
  // The limit is sent every time, as `limit=30` when the caller names none. The empty default
  // object allows a call without options. An explicit 0 goes out as `limit=0`, unlike in the
  // methods where 0 is dropped.
  morphemeDefsCore: (studentId: string, { limit = 30, type }: { limit?: number; type?: string } = {}) =>
    getList<MorphemeDef>(
      path`/students/${studentId}/vocabulary/morpheme-defs/core${joinQuery(param`limit=${limit}`, type && param`type=${type}`)}`,
    ),
  morphemeCards: (studentId: string, word: string) =>
    get<{ segments: MorphemeSegment[] }>(path`/students/${studentId}/vocabulary/morpheme-cards?word=${word}`),
  wordDetail: (studentId: string, word: string) =>
    get<WordDetail>(path`/students/${studentId}/vocabulary/word?word=${word}`),
  morphemeFamily: (studentId: string, key: string, { limit, level }: { limit?: number; level?: string } = {}) =>
    get<MorphemeFamily>(
      path`/students/${studentId}/vocabulary/morpheme-family${joinQuery(
        param`key=${key}`,
        limit && param`limit=${limit}`,
        level && param`level=${level}`,
      )}`,
    ),
  estimateHistory: (studentId: string, level: string, limit?: number) =>
    getList<EstimateSnapshot>(
      path`/students/${studentId}/vocabulary/estimates/${level}/history${joinQuery(limit && param`limit=${limit}`)}`,
    ),
  // Level and size travel in the query and no body is passed. The answer is unknown, as is that of
  // `probeSubmit`, so the caller has to check its shape.
  sampleProbe: (studentId: string, level: string, size?: number) =>
    post<unknown>(
      path`/students/${studentId}/vocabulary/sample${joinQuery(param`level=${level}`, size && param`size=${size}`)}`,
    ),
  probeSubmit: (studentId: string, answers: object) =>
    post<unknown>(path`/students/${studentId}/vocabulary/probe-submit`, answers),
  // Items come wrapped in an object, not as a bare list. A `size` of 0 is dropped like a missing
  // one.
  selfCheckItems: (studentId: string, level: string, size?: number) =>
    post<{ items: SelfCheckItem[] }>(
      path`/students/${studentId}/vocabulary/self-check/items${joinQuery(param`level=${level}`, size && param`size=${size}`)}`,
    ),
  selfCheckSubmit: (
    studentId: string,
    answers: { level: string; items: { vocabId: string; known: boolean; pseudo: boolean }[] },
  ) => post(path`/students/${studentId}/vocabulary/self-check/submit`, answers),
  // Can be null, so a caller needs a view for a level without a baseline.
  selfCheckGet: (studentId: string, level: string) =>
    get<SelfCheckBaseline | null>(path`/students/${studentId}/vocabulary/self-check/${level}`),
  // `minItems` and `maxItems` come with this first step alone. Later steps don't repeat them, so
  // keep them for as long as the probe runs.
  adaptiveStart: (studentId: string, level: string) =>
    post<AdaptiveProbeStep & { minItems: number; maxItems: number }>(
      path`/students/${studentId}/vocabulary/adaptive/start?level=${level}`,
    ),
  // Send answers one after another: each needs the state from the reply before it, and two sent at
  // once would both build on the same state.
  adaptiveAnswer: (studentId: string, answer: AdaptiveAnswer) =>
    post<AdaptiveProbeStep>(path`/students/${studentId}/vocabulary/adaptive/answer`, answer),
}
