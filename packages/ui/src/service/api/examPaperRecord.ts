// A paper as the backend keeps it, with its pages, questions and analysis.

export type ExamPaperKind = 'exam' | 'homework' | 'sheet'
export type ExamPaperStatus = 'pending' | 'analyzing' | 'done' | 'partial_failed' | 'failed'
/**
 * 'blank' and 'unknown' stand beside 'wrong'. Counting whatever is not 'correct' as a mistake
 * would charge the pupil with questions that could not be judged.
 */
export type QuestionOutcome = 'correct' | 'wrong' | 'partial' | 'blank' | 'unknown'

/** Fractions 0 to 1 of the page. */
export type PageRect = { x: number; y: number; w: number; h: number }

export type PaperPage = {
  pageId: string
  /** From 0. */
  pageIndex: number
  status: 'pending' | 'done' | 'failed'
  rotation?: number
  pageKind?: string
  hints?: string[]
  straightenedDeg?: number
  /** Only of pages whose text was kept. */
  ocrChars?: number
}

export type EssayGrade = {
  band: string
  score: number
  maxScore: number
  /**
   * Marks `maxScore` as an assumption. A result of 32 out of 40 is then no more certain than the
   * 40.
   */
  maxScoreGuessed?: boolean
  words: number
  /**
   * May be null as well as absent. In both cases there is no minimum to hold `words` against, so
   * the essay must not be called too short.
   */
  minWords?: number | null
  blank?: boolean
  comment?: string
  points?: { text: string; covered: 'full' | 'partial' | 'missing'; evidence?: string }[]
  dimensions?: { key: string; label: string; level: number; comment?: string }[]
  issues?: { quote: string; problem: string; better?: string }[]
  modelEssay?: string
}

export type DrawingCheck = {
  attempt: 'drawn' | 'empty' | (string & {})
  regionSource?: string
  elements?: { name: string; state: 'present' | 'absent' | (string & {}); note?: string }[]
}

export type QuestionExplanation = {
  generatedAt: string
  model: string
  verdict: string
  asked: string
  yourStep: string
  steps?: string[]
  answerNote: string
  pitfalls?: string[]
  check: string
}

/**
 * The fields of the decision are optional because a pending appeal has none yet. Go by `status`,
 * not by the presence of a note.
 */
export type QuestionAppeal = {
  status: 'pending' | 'approved' | 'rejected' | 'revoked'
  note?: string
  requestedAt?: string
  decisionNote?: string
  decidedAt?: string
}

/**
 * Practice and explanation are allowed separately, so one can be open while the other is blocked.
 * Each has its own text to show for the blocked case.
 */
export type QuestionGate = {
  canPractice: boolean
  canExplain: boolean
  practiceBlockText?: string
  explainBlockText?: string
  explainBlock?: string
}

export type QuestionRemediation = {
  status: string
  question?: { stem: string }
  attempts?: unknown[]
  bestScore?: number
}

/**
 * `id`, `index`, `pageIndex` and `outcome` are the required fields; the rest may be absent. Use
 * `id` to identify a row, because `questionNo` is optional and is text, not a number to calculate
 * with.
 */
export type PaperQuestionRow = {
  id: string
  index: number
  questionNo?: string
  /**
   * Counted from 0 like the index in `PaperPage`, so the third page is 2 here. Add 1 for display.
   */
  pageIndex: number
  /**
   * Being fractions, the values fit any size of the page image: at a width of 1000 pixels, `x`
   * 0.25 and `w` 0.5 span the pixels from 250 to 750. Without a box there is no region to cut out
   * or highlight.
   */
  bbox?: PageRect
  bboxSource?: string
  bboxQuality?: string
  stem?: string
  stemPlaceholder?: boolean
  stemSupplement?: string
  stemSupplementSource?: string
  subQuestions?: { no: string; stem: string; maxScore?: number }[]
  givenOpening?: string
  needsStemCompletion?: boolean
  stemGapOnlyFigure?: boolean
  stemGaps?: string[]
  studentAnswer?: string
  studentAnswerSource?: string
  correctAnswer?: string
  answerSource?: string
  /**
   * The outcome that counts now, after any revision. The automatic one stays available in
   * `autoOutcome`, so a revision can be shown next to what it replaced.
   */
  outcome: QuestionOutcome
  /** Present once somebody has revised the outcome. */
  autoOutcome?: QuestionOutcome
  outcomeBasis?: string
  outcomeNote?: string
  confidence?: number
  needsReview?: boolean
  questionType?: string
  /**
   * Both scores are optional, and so is each by itself. A ratio needs the two of them and a
   * `maxScore` above 0.
   */
  earnedScore?: number
  maxScore?: number
  attributionReason?: string
  primaryErrorType?: string
  errorTypes?: string[]
  reqIds?: string[]
  reqShortNames?: string[]
  reqElements?: { text: string }[]
  masteryGaps?: { point: string; evidence?: string }[]
  gapKind?: string
  essay?: EssayGrade
  drawingCheck?: DrawingCheck
  explain?: QuestionExplanation
  gate?: QuestionGate
  remediation?: QuestionRemediation
  appeal?: QuestionAppeal
}

export type EvidenceMix = { strong?: number; medium?: number; weak?: number; none?: number }

export type PaperCoverage = {
  level: 'ok' | 'low' | (string & {})
  pageCoverage?: number
  questionCoverage?: number
  anchorCoverage?: number
  source?: string
  derived?: boolean
}

/**
 * An answer without a question to belong to. It has no question id, just the page and perhaps a
 * number, so it cannot be joined to `questions` reliably.
 */
export type OrphanAnswer = { pageIndex: number; no?: string; text: string }

export type TrainingStatus = 'untrained' | 'weak' | 'developing' | 'solid'

export type CurriculumEntry = {
  reqId: string
  shortName: string
  trainingStatus: TrainingStatus
  wrongCount: number
  /**
   * Null means that there is no score, which is not the same as a score of 0. A plain truthiness
   * test would mix up the two.
   */
  masteryScore: number | null
  cause?: string
  gaps?: string[]
  suggestion?: string
  domain?: string
  topic?: string
}

/**
 * Has a `key` besides `reqId`, which leaves room for several gaps under one requirement. Use `key`
 * to identify an entry in a list.
 */
export type KnowledgeGap = {
  key: string
  reqId: string
  shortName: string
  point: string
  points?: string[]
  elementText?: string
  trainingStatus: TrainingStatus
  wrongCount: number
  questionNos?: string[]
  evidence?: string[]
}

export type ExplainCluster = {
  key: string
  title: string
  what: string
  why: string
  how: string
  example: string
  drill: string
}

export type KnowledgeExplain = { clusters: ExplainCluster[]; scopeVersion?: number; gapsHash?: string }

/** The practice loop over a paper's wrong questions and knowledge points. */
export type PaperRemediationLoop = {
  /**
   * Counts questions, while `knowledge` counts knowledge points. The two totals have different
   * units and should not be added up.
   */
  wrong?: { total: number; done: number; pending: number; notGenerated: number; blockedByStem: number }
  knowledge?: { total: number; done: number; pending: number; promotionEnabled: boolean }
  knowledgeRows?: { reqId: string; status: string; passedAt?: string }[]
}

export type PracticeArchive = {
  archiveId: string
  pendingCount: number
  rows: {
    rowKey: string
    questionNo?: string
    stemPreview?: string
    studentAnswer?: string
    completedAt?: string
  }[]
}

export type SubjectGroups = {
  multiple?: boolean
  main?: string
  groups?: { subject: string; pageCount: number; pageIndexes: number[] }[]
  unlabeled?: number
  /**
   * Names its pages by `pageId`, whereas `groups` lists page indexes. To compare the two, match
   * them through `pages`, where each page has both.
   */
  others?: { subject: string; pageCount: number; pageIds: string[] }[]
}

/**
 * With `total` 20 and `judged` 17, three questions are without a verdict. The counts for skipped
 * and failed ones keep the causes apart, so a message can tell a limit from an error.
 */
export type JudgeCoverage = {
  complete?: boolean
  total?: number
  judged?: number
  skippedCap?: number
  skippedAborted?: number
  failed?: number
  pageReviewFailed?: number
  pageReviewCapped?: number
  reasons?: { key: string; n: number }[]
}

/** Of the list and of the detail; the list leaves most fields out. */
export type ExamPaper = {
  id: string
  kind?: ExamPaperKind
  kindSource?: string
  kindLocked?: boolean
  kindConfidence?: number
  title?: string
  titleSource?: 'ai' | 'fallback' | (string & {})
  examName?: string
  subject?: string
  subjectSource?: 'auto' | 'pending' | (string & {})
  note?: string
  materialForm?: { formConfidence?: number }
  status?: ExamPaperStatus
  createdAt?: string
  examDate?: string
  isSuperseded?: boolean
  /**
   * An analysis may be present and yet out of date. Show it together with `staleHint` or the
   * reasons instead of treating it as absent.
   */
  analysisStale?: boolean
  staleHint?: string
  staleReasons?: string[]
  /**
   * Prefer this to `pages.length` for a count, because an entry of the list may come without
   * `pages`.
   */
  pageCount?: number
  pages?: PaperPage[]
  failedPages?: number[]
  excludedPages?: { pageIndex: number; hint?: string; qualityScore?: number }[]
  preprocessWarnings?: { code: string; pageIndexes?: number[]; hint?: string }[]
  reviewNotes?: { code: string; hint: string }[]
  questionSegments?: boolean
  myScore?: number
  fullScore?: number
  summary?: {
    wrong?: number
    unknown?: number
    questionCount?: number
    /**
     * Null and 0 differ: 0 percent is a real result, null is none. Compare with null explicitly,
     * so that a paper with nothing right still shows its figure.
     */
    accuracyPct?: number | null
    scoreRatePct?: number | null
    subjectCount?: number
    topFamilies?: { family: string; count: number }[]
    /**
     * `blank` is a number in this summary, not a flag as in `EssayGrade`.
     */
    essay?: { score: number; maxScore: number; blank?: number }
  }
  scenario?: string
  scenarioFlags?: string[]
  /**
   * Tells what a ratio is taken of. On the same paper 45 of 60 points makes 75 percent while 8 of
   * 10 questions makes 80, so the label beside the figure has to follow this value.
   */
  denominatorKind?: 'score' | 'count' | (string & {})
  coverage?: PaperCoverage
  /** Null: no ratio may be shown. */
  accuracyBasis?: string | null
  evidenceMix?: EvidenceMix
  blankCause?: string
  judgeCoverage?: JudgeCoverage
  dedupedCount?: number
  duplicates?: { questionNo?: string; stem?: string; kind: string }[]
  familyProfile?: { family: string; count: number }[]
  errorProfile?: { errorType: string; count: number; family?: string }[]
  orphanAnswers?: OrphanAnswer[]
  analysis?: {
    generatedAt?: string
    headline?: string
    causes?: { title: string; count?: number; detail?: string }[]
    suggestions?: string[]
    unmappedCount?: number
    insufficientSample?: boolean
  }
  vocabContact?: {
    wordCount: number
    linkedCount: number
    newCount: number
    skippedCount: number
    capped?: boolean
  }
  /**
   * Absent and empty mean different things. An entry of the list may lack the questions
   * altogether, and replacing that with an empty array would make the paper look as if it had
   * none.
   */
  questions?: PaperQuestionRow[]
  curriculum?: CurriculumEntry[]
  knowledgeGaps?: KnowledgeGap[]
  knowledgeExplain?: KnowledgeExplain
  /**
   * This and the five counters after it are flat, next to the nested ones in `remediation`. Each
   * may be absent by itself, so do not derive one from the others without checking.
   */
  remediationTotal?: number
  remediationDone?: number
  remediationPending?: number
  knowledgeTotal?: number
  knowledgeDone?: number
  knowledgePending?: number
  knowledgePromotionEnabled?: boolean
  remediation?: PaperRemediationLoop
  practiceArchive?: PracticeArchive
  pendingAppeals?: number
  subjectGroups?: SubjectGroups
}
