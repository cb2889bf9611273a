import { del, get, patch, post, put } from './http.ts'
import { path } from './path.ts'
import { listQuery } from './query.ts'

export type MaterialItem = {
  id: string
  kind: 'event' | 'person' | 'scene' | 'detail' | 'feeling'
  text?: string
  purpose?: string
  nodeRef?: string | null
}

export type NarrativeNode = {
  id: string
  event?: string
  cause?: string
  fromNodeId?: string | null
  edgeKind?: 'temporal' | 'causal'
  chainRole: 'main' | 'insert'
  /** Of an insert: the main node it hangs on. */
  attachTo?: string | null
  detail?: '详' | '略'
  role?: 'turn' | 'climax' | null
}

export type EmotionPoint = { nodeId: string; label?: string; intensity: number }

export type DetailItem = {
  id: string
  nodeRef?: string | null
  kind: 'action' | 'speech' | 'environment' | 'object' | 'sense'
  text?: string
}

/** What the pupil saved, step by step; a step with nothing saved is missing. */
export type ConceptionContent = {
  prompt?: { promptText?: string; genreId?: string; targetWords?: number; audience?: string }
  theme?: { sentence?: string }
  materials?: { items?: MaterialItem[] }
  narrative?: { order?: 'chronological' | 'flashback'; nodes?: NarrativeNode[] }
  emotion?: { points?: EmotionPoint[] }
  details?: { items?: DetailItem[] }
  opening?: { type?: string; draft?: string; purpose?: string; echoNodeId?: string | null }
  ending?: { type?: string; draft?: string; echoTarget?: string; setupNodeIds?: string[] }
}

export type WritingStepState = 'passed' | 'draft' | 'blocked' | 'stale' | 'missing' | 'locked'

export type WritingStepFailure = { stepKey: string; failed: { rule: string; message: string }[] }

export type WritingSegment = { kind: string; refId?: string | null; revision: number }

/** Fields that the page doesn't know go back with the next save. */
export type WritingParagraph = { id: string; text: string; [field: string]: unknown }

export type ReviewDimension = {
  key: string
  name: string
  status: string
  evidence: { quote: string; problem: string }[]
  direction?: string
  reason?: string
}

export type ConceptionReview = {
  revision: number
  createdAt?: string
  /** Nothing had changed since the evaluation before. */
  cached?: boolean
  stale?: boolean
  scoreNote?: string
  dims: ReviewDimension[]
  openQuestions: string[]
}

export type WritingGrade = {
  total: number
  band: string
  bandLabel: string
  summary?: string
  dims: { key: string; score: number; max: number }[]
  chars?: number
  createdAt?: string
  /** The article was changed after this grading. */
  stale?: boolean
  gradingScheme?: string
  feedbackScheme?: string
  reader?: string
  /** The reader is worried about who wrote this: its words come before any mark. */
  readerFirst?: boolean
  comment?: string
  strengths: { note: string; quote: string }[]
  weaknesses: { note: string; quote: string }[]
  suggestions: string[]
}

export type CheckLevel = 'pass' | 'minor' | 'major'

export type DraftCheckItem = { id: string; index: number; label: string; level: CheckLevel }

export type DraftIssue = {
  itemId?: string
  level: CheckLevel
  quote: string
  problem: string
  direction?: string
}

export type DraftOutline = {
  scope: 'paragraph' | 'overall'
  marks: { ref: string; status: 'done' | 'partial' | 'none' }[]
  note?: string
}

export type DraftCheckResult = {
  checklist: {
    total: number
    counts?: Partial<Record<CheckLevel, number>>
    failed?: DraftCheckItem | null
    items?: DraftCheckItem[]
  }
  issues: DraftIssue[]
  /** Present once the paragraph was read as a whole. */
  articleIssues?: DraftIssue[]
  issuesDropped?: boolean
  /** Why the reading as a whole did not run. */
  articleSkipped?: 'missing' | (string & {}) | boolean
  strengths?: { quote: string; note?: string }[]
  goodSentences?: {
    awarded: string[]
    beans: number
    repeated?: boolean
    paragraphAwarded?: number
    maxPerParagraph?: number
  }
  wordPenalty?: {
    items: { text: string; before: number; after: number; created?: boolean }[]
    totalDeducted: number
    skipped?: number
  }
  reader?: { summary: string; moments?: { quote: string; reaction: string }[] }
  outline?: DraftOutline
}

export type StoredDraftCheck = { result: DraftCheckResult; stale: boolean; at: string }

export type WritingWorkspace = {
  workspaceId?: string
  genreId: string
  genreName: string
  stage: string
  status: 'draft' | 'submitted' | 'reviewed'
  steps: ConceptionContent
  stepStates: Record<string, WritingStepState>
  stepFailures?: WritingStepFailure[]
  stepsPassed: boolean
  /** Stale step to the earlier step whose change made it so. */
  staleBy: Record<string, string>
  callsUsed: number
  callsMax: number
  review: ConceptionReview | null
  segments?: WritingSegment[]
  article?: WritingParagraph[]
  articleEndingId?: string | null
  articleChecks?: Record<string, StoredDraftCheck>
  grade: WritingGrade | null
}

export type WritingWorkspaceSummary = {
  workspaceId: string
  genreId: string
  genreName: string
  stage: string
  status: string
  lastStepKey?: string
  prompt?: string
  intro?: string
  chars: number
  endingMarked: boolean
  grade?: Pick<WritingGrade, 'total' | 'band' | 'bandLabel' | 'stale' | 'gradingScheme' | 'readerFirst'> | null
  updatedAt: string
}

export type StepSuggestOption = { label: string; note?: string; payload: object }

/** `cost` and `balance` are beans. */
export type StepSuggestResult = { options: StepSuggestOption[]; cost: number; balance: number }

export type FixOption = { text: string; replacement: string; note?: string }

export type FixIssueResult = { options: FixOption[]; cost: number; balance: number }

export type SegmentDiff = { from: { revision: number; text: string }; to: { revision: number; text: string } }

export type WritingStatsItem = {
  genreName?: string
  completed?: boolean
  lastAt?: string
  segments?: number
  minutes?: number
  /** What the child shared with the parent. */
  sharedText?: string
}

export type DraftToCheck = { text: string; before: string; fixed: string[]; paraId: string; isLast: boolean }

export type IssueToFix = {
  text: string
  quote: string
  problem: string
  direction?: string
  before?: string
  after?: string
}

const writing = (studentId: string) => path`/students/${studentId}/writing`
const workspace = (studentId: string, workspaceId: string) => path`${writing(studentId)}/workspaces/${workspaceId}`

export const writingApi = {
  create: (studentId: string, card: { genreId: string; stage: string }) =>
    post<{ workspaceId: string }>(path`${writing(studentId)}/workspaces`, card),
  importArticle: (studentId: string, article: { text: string; genreId: string; stage: string }) =>
    post<{ workspaceId: string; imported: { paragraphs: number; title?: string; summary?: string } }>(
      path`${writing(studentId)}/workspaces/import`,
      article,
    ),
  list: (studentId: string, { status, limit }: { status?: string; limit?: number } = {}) =>
    get<{ items: WritingWorkspaceSummary[] }>(path`${writing(studentId)}/workspaces${listQuery({ status, limit })}`),
  detail: (studentId: string, workspaceId: string) => get<WritingWorkspace>(workspace(studentId, workspaceId)),
  remove: (studentId: string, workspaceId: string) => del(workspace(studentId, workspaceId)),
  patchStep: (studentId: string, workspaceId: string, stepKey: string, fields: object) =>
    patch(path`${workspace(studentId, workspaceId)}/steps/${stepKey}`, fields),
  suggestStep: (studentId: string, workspaceId: string, stepKey: string) =>
    post<StepSuggestResult>(path`${workspace(studentId, workspaceId)}/suggest`, { stepKey }),
  validateStep: (studentId: string, workspaceId: string, stepKey: string) =>
    post<unknown>(path`${workspace(studentId, workspaceId)}/steps/${stepKey}/validate`, {}),
  saveArticle: (studentId: string, workspaceId: string, article: { paragraphs: WritingParagraph[] }) =>
    put<{ paragraphs: WritingParagraph[] }>(path`${workspace(studentId, workspaceId)}/article`, article),
  markEnding: (studentId: string, workspaceId: string, options: { clear?: true } = {}) =>
    post(path`${workspace(studentId, workspaceId)}/article/ending`, options),
  gradeArticle: (studentId: string, workspaceId: string, options: { force?: boolean } = {}) =>
    post<WritingGrade>(path`${workspace(studentId, workspaceId)}/grade`, options),
  checkDraft: (studentId: string, workspaceId: string, draft: DraftToCheck) =>
    post<DraftCheckResult>(path`${workspace(studentId, workspaceId)}/article/check`, draft),
  fixIssue: (studentId: string, workspaceId: string, issue: IssueToFix) =>
    post<FixIssueResult>(path`${workspace(studentId, workspaceId)}/article/fix`, issue),
  upsertParagraph: (studentId: string, paragraph: object) =>
    post<unknown>(path`${writing(studentId)}/paragraphs`, paragraph),
  review: (studentId: string, paragraphId: string, request: object) =>
    post<unknown>(path`${writing(studentId)}/paragraphs/${paragraphId}/review`, request),
  dispose: (studentId: string, paragraphId: string, request: object) =>
    post<unknown>(path`${writing(studentId)}/paragraphs/${paragraphId}/dispose`, request),
  appeal: (studentId: string, paragraphId: string, request: object) =>
    post<unknown>(path`${writing(studentId)}/paragraphs/${paragraphId}/appeal`, request),
  mirror: (studentId: string, workspaceId: string, request: object) =>
    post<unknown>(path`${workspace(studentId, workspaceId)}/mirrors`, request),
  reflection: (studentId: string, workspaceId: string, mirrorId: string, reflection: object) =>
    put<unknown>(path`${workspace(studentId, workspaceId)}/mirrors/${mirrorId}/reflection`, reflection),
  evaluate: (studentId: string, workspaceId: string, options: object = {}) =>
    post(path`${workspace(studentId, workspaceId)}/evaluate`, options),
  diff: (
    studentId: string,
    workspaceId: string,
    { kind, refId, from, to }: { kind: string; refId?: string | null; from: number; to: number },
  ) =>
    get<SegmentDiff>(
      path`${workspace(studentId, workspaceId)}/diff?${new URLSearchParams({
        kind,
        refId: refId ?? '',
        from: String(from),
        to: String(to),
      })}`,
    ),
  stats: (studentId: string) => get<{ items?: WritingStatsItem[] }>(path`${writing(studentId)}/stats`),
}
