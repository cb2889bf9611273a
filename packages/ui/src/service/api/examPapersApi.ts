import type {
  ExamPaper,
  ExamPaperKind,
  ExamPaperStatus,
  KnowledgeExplain,
  PageRect,
  PaperPage,
  QuestionExplanation,
  QuestionOutcome,
} from './examPaperRecord.ts'
import { del, get, getList, post, put } from './http.ts'
import { param, path } from './path.ts'
import type { PracticeQuestion, RequirementScope } from './practiceApi.ts'
import { joinQuery, listQuery } from './query.ts'

export type * from './examPaperRecord.ts'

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
    getList<ExamPaper>(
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
  pages: (studentId: string, paperId: string) => getList<PaperPage>(path`${papers(studentId)}/${paperId}/pages`),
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
    getList<QuestionSegment>(path`${papers(studentId)}/${paperId}/question-segments`),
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
