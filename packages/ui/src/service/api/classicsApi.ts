/*
 * Serves the reading of classic books sentence by sentence: shelf, book, chapter, then the work on
 * a single sentence. A sentence is addressed by book, chapter and sentence number together, and
 * the path helpers build on each other so that all its requests share one address. Drafts, reviews
 * and the reveal of the reference translation hang on that address. Reading progress is kept for
 * each book, while activity and the word book belong to the pupil.
 */
import { del, get, post, put } from './http.ts'
import { param, path } from './path.ts'
import { joinQuery, listQuery } from './query.ts'

/**
 * One position in a book; `addWord` uses the same pair to say where a word was met.
 */
export type ClassicsProgress = { chapterIndex: number; sentenceIndex: number }

export type ClassicsShelfBook = {
  id: string
  volume: number
  titleZh: string
  titleEn: string
  year: number
  chapters: number
  availableChapters: number
  sentenceCount: number
  translatedCount: number
  tagline?: string
  accent?: string
  readable: boolean
  rights?: string
  progress?: ClassicsProgress | null
}

export type ClassicsShelf = { series: { titleZh: string; titleEn: string }; books: ClassicsShelfBook[] }

export type ClassicsChapterInfo = {
  /** From 1. */
  index: number
  titleZh?: string
  titleEn: string
  sentenceCount: number
  /** Sentences with a reference translation. */
  translatedCount: number
  myTranslationCount?: number
}

export type ClassicsBookDetail = {
  book: { id: string; volume: number; titleZh: string; titleEn: string; progress?: ClassicsProgress | null }
  chapters: ClassicsChapterInfo[]
}

/**
 * The short mark that comes with a sentence in its chapter; `ClassicsReview` adds the verdict, the
 * issues and the reward to it.
 */
export type ClassicsReviewMark = {
  accuracy: number
  rewarded?: boolean
  beansEarned?: number
  referenceUnlocked?: boolean
  attempts?: number
}

export type ClassicsSentence = {
  /** From 1 through the whole chapter. */
  index: number
  paragraphIndex: number
  en: string
  zh?: string
  draft?: string
  review?: ClassicsReviewMark
  /** Its translation was read before any was judged: none will be. */
  isRevealed?: boolean
}

export type ClassicsChapter = {
  chapter: Omit<ClassicsChapterInfo, 'myTranslationCount'>
  /**
   * Grouped by paragraph, although `index` runs on through the chapter. With paragraphs of three
   * and two sentences, `paragraphs[1][0]` has index 4, so a place in these arrays must not be sent
   * as a sentence number.
   */
  paragraphs: ClassicsSentence[][]
  progress?: ClassicsProgress | null
}

type TranslationGrade = 'great' | 'good' | 'fair' | 'weak'

type TranslationIssue = { quote?: string; problem: string; better?: string }

export type ClassicsReview = ClassicsReviewMark & {
  verdict: TranslationGrade
  summary?: string
  issues: TranslationIssue[]
  knowledgeHtml?: string
  rewardEligible?: boolean
  /** Beans of this review. */
  awarded?: number
  /** Beans that the sentence is worth. */
  beans?: number
  grammarPoints?: string[]
  balance?: number
  vocabWords?: string[]
  vocabTier?: number
  vocabEvidenceCount?: number
  retriesLeft?: number
  referenceZh?: string
}

/**
 * `review` can be reached only after checking `ok`. The reason is open to further texts, so a
 * reader needs a branch for unknown ones.
 */
export type ClassicsReviewResult =
  { ok: true; review: ClassicsReview } | { ok: false; reason?: 'ai_unavailable' | (string & {}); message?: string }

/**
 * Either part may be missing: the review and the pupil's own text don't depend on each other in
 * this type.
 */
export type ClassicsSentenceReviewRecord = { review?: ClassicsReview | null; mine?: string }

/** `day`: the key of the day on which it was last looked up. */
export type ClassicsWordEntry = {
  key: string
  display: string
  chapterIndex: number
  sentenceIndex: number
  day?: string
}

/** Newest word first. */
export type ClassicsWordBook = { due: number; words: ClassicsWordEntry[] }

export type ClassicsAddWordResult = {
  word: ClassicsWordEntry
  due: number
  creditLinked?: boolean
  masteryPenalty?: { from: number; to: number }
  markedUnknown?: boolean
  reviewScheduled?: boolean
}

export type ClassicsActivity = {
  items: {
    bookId: string
    bookTitleZh: string
    chapterIndex: number
    chapterTitleZh?: string
    sentenceIndex: number
    lastAt: string
    kinds: string[]
    /**
     * Null when there is no accuracy to show, which differs from an accuracy of 0.
     */
    accuracy: number | null
    verdict?: TranslationGrade
    awardedToday?: number
    rewarded?: boolean
    mine: string | null
    en: string
    zh?: string
    summary?: string
    issues?: TranslationIssue[]
    knowledgeHtml?: string
  }[]
  totals: { translated: number; reviewed: number; avgAccuracy: number | null; beans: number }
}

/**
 * Start of all paths below; a change here moves every request of `classicsApi`.
 */
const classics = (studentId: string) => path`/classics/students/${studentId}`
const book = (studentId: string, bookId: string) => path`${classics(studentId)}/books/${bookId}`
/**
 * Book `b1`, chapter 2 and sentence 5 give a path ending in `/books/b1/chapters/2/sentences/5`.
 * Chapter and sentence are both plain numbers, so the compiler won't notice when they are swapped.
 */
const sentencePath = (studentId: string, bookId: string, chapter: number, sentence: number) =>
  path`${book(studentId, bookId)}/chapters/${chapter}/sentences/${sentence}`

export const classicsApi = {
  shelf: (studentId: string) => get<ClassicsShelf>(path`${classics(studentId)}/shelf`),
  /** Nothing as long as the volume isn't open. */
  book: (studentId: string, bookId: string) => get<ClassicsBookDetail | null>(book(studentId, bookId)),
  chapter: (studentId: string, bookId: string, chapter: number) =>
    get<ClassicsChapter | null>(path`${book(studentId, bookId)}/chapters/${chapter}`),
  saveProgress: (studentId: string, bookId: string, progress: ClassicsProgress) =>
    put(path`${book(studentId, bookId)}/progress`, progress),
  // Stores the text without having it judged; `reviewSentence` sends the text itself and doesn't
  // rely on a saved draft.
  saveDraft: (studentId: string, bookId: string, chapter: number, sentence: number, text: string) =>
    put(sentencePath(studentId, bookId, chapter, sentence), { text }),
  // A request that succeeds can still bring `ok: false`, for instance when the AI is unavailable,
  // so catching errors is not enough.
  reviewSentence: (studentId: string, bookId: string, chapter: number, sentence: number, text: string) =>
    post<ClassicsReviewResult>(path`${sentencePath(studentId, bookId, chapter, sentence)}/review`, { text }),
  // The order matters: done before the first review, it costs the sentence its judgement, as
  // `isRevealed` tells. After a review it no longer has that effect.
  revealSentence: (studentId: string, bookId: string, chapter: number, sentence: number) =>
    post<{ referenceZh: string }>(path`${sentencePath(studentId, bookId, chapter, sentence)}/reveal`, {}),
  // Same address as `reviewSentence`, but only reads the stored review and starts no new one.
  sentenceReview: (studentId: string, bookId: string, chapter: number, sentence: number) =>
    get<ClassicsSentenceReviewRecord>(path`${sentencePath(studentId, bookId, chapter, sentence)}/review`),
  activity: (studentId: string, date?: string, bookId?: string) =>
    get<ClassicsActivity>(path`${classics(studentId)}/activity${listQuery({ date, bookId })}`),
  words: (studentId: string, limit?: number) =>
    get<ClassicsWordBook>(path`${classics(studentId)}/words${joinQuery(limit && param`limit=${limit}`)}`),
  // The word, its book and its position lie side by side in the body, not nested. The answer
  // brings the new `due` count, so the word book needn't be loaded again for it.
  addWord: (studentId: string, word: { word: string; bookId: string } & ClassicsProgress) =>
    post<ClassicsAddWordResult>(path`${classics(studentId)}/words`, word),
  removeWord: (studentId: string, wordId: string) => del(path`${classics(studentId)}/words/${wordId}`),
}
