import { del, get, post, put } from './http.ts'
import { param, path } from './path.ts'
import type { PracticeQuestion, RequirementScope } from './practiceApi.ts'
import { joinQuery, listQuery } from './query.ts'

export type ExamPaperKind = 'exam' | 'homework' | 'sheet'
export type ExamPaperStatus = 'pending' | 'analyzing' | 'done' | 'partial_failed' | 'failed'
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
  maxScoreGuessed?: boolean
  words: number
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

export type QuestionAppeal = {
  status: 'pending' | 'approved' | 'rejected' | 'revoked'
  note?: string
  requestedAt?: string
  decisionNote?: string
  decidedAt?: string
}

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

export type PaperQuestionRow = {
  id: string
  index: number
  questionNo?: string
  pageIndex: number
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
  outcome: QuestionOutcome
  /** Present once somebody has revised the outcome. */
  autoOutcome?: QuestionOutcome
  outcomeBasis?: string
  outcomeNote?: string
  confidence?: number
  needsReview?: boolean
  questionType?: string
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

export type OrphanAnswer = { pageIndex: number; no?: string; text: string }

export type TrainingStatus = 'untrained' | 'weak' | 'developing' | 'solid'

export type CurriculumEntry = {
  reqId: string
  shortName: string
  trainingStatus: TrainingStatus
  wrongCount: number
  masteryScore: number | null
  cause?: string
  gaps?: string[]
  suggestion?: string
  domain?: string
  topic?: string
}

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
  others?: { subject: string; pageCount: number; pageIds: string[] }[]
}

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
  analysisStale?: boolean
  staleHint?: string
  staleReasons?: string[]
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
    accuracyPct?: number | null
    scoreRatePct?: number | null
    subjectCount?: number
    topFamilies?: { family: string; count: number }[]
    essay?: { score: number; maxScore: number; blank?: number }
  }
  scenario?: string
  scenarioFlags?: string[]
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
  questions?: PaperQuestionRow[]
  curriculum?: CurriculumEntry[]
  knowledgeGaps?: KnowledgeGap[]
  knowledgeExplain?: KnowledgeExplain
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

export type ExamUploadAvailability = { remaining: number; noteMax: number; maxPages: number; enabled: boolean }

export type UploadHabit = { habit: string; savedAt?: string | null; max?: number }

export type NewExamPaper = {
  /** JPEG data URLs in page order. */
  pages: string[]
  kind?: ExamPaperKind
  subject?: string
  note?: string
  title?: string
  force?: boolean
  forcePages?: number[]
  clientRequestId: string
  replacePaperId?: string
  duplicatePolicy?: 'ask'
}

export type ExamPaperCreated = {
  paperId: string
  /** The same request was stored before. */
  reused?: boolean
  duplicatePhotos?: number
  nearDuplicatePhotos?: number
}

export type PaperAnalysisStatus = {
  phase: 'extract' | 'finalize' | (string & {})
  running: boolean
  reExtract?: boolean
  elapsedMs: number
  pagesDone: number
  pagesTotal: number
  /** Whole-paper recognition failed; the user decides how to go on. */
  awaitingFallback?: boolean
  error?: string
  status?: ExamPaperStatus
  result?: {
    reExtracted?: boolean
    restoredRevisions?: number
    pageOrder?: { autoApplied: boolean; movedPages: number }
    stemCompleted?: number
    stemGrouped?: number
    stemUnresolved?: number
  }
}

export type PageOrderSuggestion = { changed: boolean; confidence?: string; hint?: string; order: string[] }

export type QuestionSegment = {
  id: string
  questionNo?: string
  title?: string
  located?: boolean
  /** `box` holds left, top, right and bottom on a scale of 1000. */
  segments: { pageIndex: number; box: [number, number, number, number] }[]
  text?: string
  judgeStatus?: string
  judgeMode?: string
  judgeError?: string
  verdict?: { outcome: QuestionOutcome; handwriting?: string; correctAnswer?: string; reason?: string }
}

export type ReanalyzeResult = {
  blocked?: boolean
  aiOutcome?: QuestionOutcome
  failed?: boolean
  changed?: boolean
  outcome?: QuestionOutcome
  prevOutcome?: QuestionOutcome
  errorCount?: number
  reqCount?: number
}

export type RescanResult = {
  failed?: boolean
  notes?: string | string[]
  answerChanged?: boolean
  studentAnswer?: string
  prevAnswer?: string
  via?: 'segment' | 'bbox' | (string & {})
  adoptedFrom?: string
  reanalysis?: ReanalyzeResult
  reanalysisError?: string
}

export type RemediationPractice = {
  question: PracticeQuestion
  hint?: string
  origin?: { questionNo?: string }
  paperId: string
  scope?: RequirementScope
  topic?: string
}

const papers = (studentId: string) => path`/students/${studentId}/exam-papers`
const flag = (on: boolean | undefined) => (on ? 1 : undefined)

export const examPapersApi = {
  availability: (studentId: string) => get<ExamUploadAvailability>(path`${papers(studentId)}/availability`),
  habit: (studentId: string) => get<UploadHabit>(path`${papers(studentId)}/habit`),
  saveHabit: (studentId: string, habit: string) => put<UploadHabit>(path`${papers(studentId)}/habit`, { habit }),
  create: (studentId: string, paper: NewExamPaper) => post<ExamPaperCreated>(papers(studentId), paper),
  startAnalyze: (
    studentId: string,
    paperId: string,
    { reExtract, allowAutoSubject }: { reExtract?: boolean; allowAutoSubject?: boolean } = {},
  ) =>
    post<{ accepted: boolean; alreadyRunning?: boolean }>(
      path`${papers(studentId)}/${paperId}/analyze-async${listQuery({
        reExtract: flag(reExtract),
        allowAutoSubject: flag(allowAutoSubject),
      })}`,
    ),
  analyzeStatus: (studentId: string, paperId: string) =>
    get<PaperAnalysisStatus>(path`${papers(studentId)}/${paperId}/analyze-status`),
  confirmExtractFallback: (studentId: string, paperId: string, action: 'per_page' | 'abort') =>
    post(path`${papers(studentId)}/${paperId}/analyze-fallback?action=${action}`),
  analyze: (studentId: string, paperId: string, { reExtract }: { reExtract?: boolean } = {}) =>
    post<unknown>(path`${papers(studentId)}/${paperId}/analyze${listQuery({ reExtract: flag(reExtract) })}`),
  list: (
    studentId: string,
    days = 180,
    subject?: string,
    { kind, includeSuperseded }: { kind?: string; includeSuperseded?: boolean } = {},
  ) =>
    get<ExamPaper[]>(
      path`${papers(studentId)}${listQuery({
        days: String(days),
        subject,
        kind,
        includeSuperseded: flag(includeSuperseded),
      })}`,
    ),
  detail: (studentId: string, paperId: string) => get<ExamPaper>(path`${papers(studentId)}/${paperId}`),
  claimPracticeState: (
    studentId: string,
    paperId: string,
    archiveId: string,
    claim: { rowKey: string; targetQuestionId: string },
  ) => post(path`${papers(studentId)}/${paperId}/practice-archive/${archiveId}/claim`, claim),
  pages: (studentId: string, paperId: string) => get<PaperPage[]>(path`${papers(studentId)}/${paperId}/pages`),
  orderSuggestion: (studentId: string, paperId: string) =>
    get<PageOrderSuggestion>(path`${papers(studentId)}/${paperId}/pages/order-suggestion`),
  reorderPages: (studentId: string, paperId: string, order: string[]) =>
    put<{ dedupeChanged?: boolean; duplicates?: number; revisedExcluded?: number }>(
      path`${papers(studentId)}/${paperId}/pages/reorder`,
      { order },
    ),
  /** The image paths are loaded with the user's sign-in. */
  imagePath: (studentId: string, pageId: string) => String(path`${papers(studentId)}/pages/${pageId}/image`),
  /** The page as the recognition model receives it. */
  modelImagePath: (studentId: string, pageId: string) => String(path`${papers(studentId)}/pages/${pageId}/model-image`),
  pageOcrMarkdown: (studentId: string, pageId: string) =>
    get<{ markdown: string }>(path`${papers(studentId)}/pages/${pageId}/ocr-markdown`),
  listQuestionSegments: (studentId: string, paperId: string) =>
    get<QuestionSegment[]>(path`${papers(studentId)}/${paperId}/question-segments`),
  questionSegmentImagePath: (studentId: string, segmentId: string) =>
    String(path`${papers(studentId)}/question-segments/${segmentId}/image`),
  explainKnowledge: (studentId: string, paperId: string, force = false) =>
    post<KnowledgeExplain>(
      path`${papers(studentId)}/${paperId}/knowledge-explain${joinQuery(force && param`force=1`)}`,
    ),
  revise: (studentId: string, questionId: string, revision: { outcome: 'correct' | 'wrong' | 'blank' }) =>
    put<{ reqBackfilled?: boolean }>(path`${papers(studentId)}/questions/${questionId}/outcome`, revision),
  appealQuestion: (studentId: string, questionId: string, appeal: { note?: string } = {}) =>
    post<{ alreadyPending?: boolean }>(path`${papers(studentId)}/questions/${questionId}/appeal`, appeal),
  decideAppeal: (studentId: string, questionId: string, decision: { decision: 'approve' | 'reject' }) =>
    post<{ outcome: QuestionOutcome }>(path`${papers(studentId)}/questions/${questionId}/appeal-decide`, decision),
  revokeAppeal: (studentId: string, questionId: string) =>
    del(path`${papers(studentId)}/questions/${questionId}/appeal`),
  rescanQuestion: (studentId: string, questionId: string) =>
    post<RescanResult>(path`${papers(studentId)}/questions/${questionId}/rescan`),
  reanalyzeQuestion: (studentId: string, questionId: string) =>
    post<ReanalyzeResult>(path`${papers(studentId)}/questions/${questionId}/reanalyze`),
  /** Without `force` a stored explanation comes back at once. */
  explainQuestion: (studentId: string, questionId: string, force = false) =>
    post<QuestionExplanation>(
      path`${papers(studentId)}/questions/${questionId}/explain${joinQuery(force && param`force=1`)}`,
    ),
  rotatePage: (studentId: string, pageId: string, rotate: 'left' | 'right' | '180') =>
    put<{ rotation: number }>(path`${papers(studentId)}/pages/${pageId}/rotation`, { rotate }),
  cropPage: (studentId: string, pageId: string, rect: PageRect) =>
    put<{ width: number; height: number }>(path`${papers(studentId)}/pages/${pageId}/crop`, { rect }),
  removePage: (studentId: string, pageId: string) =>
    del<{ removedQuestions: number; promotedDuplicates?: number; pageCount: number }>(
      path`${papers(studentId)}/pages/${pageId}`,
    ),
  splitPages: (studentId: string, paperId: string, pageIds: string[]) =>
    post<{ papers: { subject: string; pageCount: number }[]; pageCount: number; warnings?: string[] }>(
      path`${papers(studentId)}/${paperId}/split`,
      { pageIds },
    ),
  appendPages: (studentId: string, paperId: string, pages: string[], force = false, forcePages?: number[]) =>
    post<{ addedPages: number; pageCount: number; duplicatePhotos?: number; nearDuplicatePhotos?: number }>(
      path`${papers(studentId)}/${paperId}/pages`,
      { pages, force, forcePages },
    ),
  update: (
    studentId: string,
    paperId: string,
    fields: { title?: string; note?: string; subject?: string; kind?: ExamPaperKind },
  ) =>
    put<{ changed: string[]; titleSource?: string; subject?: string; analysisStale?: boolean }>(
      path`${papers(studentId)}/${paperId}`,
      fields,
    ),
  generateRemediation: (
    studentId: string,
    paperId: string,
    options: { questionIds?: string[]; force?: boolean } = {},
  ) =>
    post<{ generated?: boolean; skipped?: { questionId?: string; reason: string }[] }>(
      path`${papers(studentId)}/${paperId}/remediation/generate`,
      options,
    ),
  extractStemMaterial: (studentId: string, questionId: string, force = false) =>
    post<unknown>(path`${papers(studentId)}/questions/${questionId}/stem-supplement/extract`, { force }),
  saveStemSupplement: (studentId: string, questionId: string, supplement: string) =>
    put<unknown>(path`${papers(studentId)}/questions/${questionId}/stem-supplement`, { supplement }),
  remediationPractice: (studentId: string, remediationId: string) =>
    get<RemediationPractice>(path`${papers(studentId)}/remediation/${remediationId}/practice`),
  remove: (studentId: string, paperId: string) => del(path`${papers(studentId)}/${paperId}`),
}
