/*
 * Serves the console where operators maintain question templates. A template starts as a candidate
 * without ids, from `derive` or written by hand, and `create` stores it under a knowledge point.
 * Generation runs from a plan, either within one request or as a job that is followed by its id.
 * Extracted exam questions take the same request object through a check and then a commit. Further
 * calls look for duplicates, review quality, and move, archive or restore templates.
 */
import type { HandWrittenType } from '#domain/questionType.ts'
import { del, get, post, put } from './http.ts'
import { path } from './path.ts'
import { type Filters, joinQuery, listQuery, plainKeyParams } from './query.ts'

/** Plan of a template's reasoning; the console passes its other keys on as they are. */
export type TemplateThought = {
  /**
   * Text or a list of texts, as is `question_intent`. Normalise before calling array methods,
   * because a string also has `length` and would be walked character by character.
   */
  relation_chain?: string | string[]
  question_intent?: string | string[]
  given?: string[]
  [key: string]: unknown
}

export type TemplateReportStats = {
  total: number
  student: number
  autoFlag: number
  open: number
  invalid: number
  valid: number
  alert?: boolean
  byType?: Record<string, number>
  lastReportAt?: string
}

/** What a template says, without the ids that a stored one has. */
export type TemplateCandidate = {
  type: string
  difficulty: number
  thought: TemplateThought
  capability_impact: { dimension: string; weight: number }[]
  related_points?: string[]
  error_types?: string[]
  difficulty_range?: [number, number]
  scoring?: string
  answer_requirement?: string
}

/**
 * The intersection makes `related_points` and `error_types` required, although a candidate may
 * lack them. A record has both `_id` and `template_id`, so take care which one a call or
 * comparison uses.
 */
export type TemplateRecord = TemplateCandidate & {
  _id: string
  template_id: string
  knowledge_point: string
  knowledge_point_id?: string
  stage?: string
  status: 'active' | 'offline' | (string & {})
  source?: string
  quality_score?: number
  related_points: string[]
  error_types: string[]
  stats?: { attempt_count?: number; accuracy?: number; error_distribution?: Record<string, number> }
  reportStats?: TemplateReportStats
  questionCount?: { total: number; realExam: number }
}

/**
 * `candidate` is a proposal without ids. To keep it, pass it to `create` with a knowledge point
 * and a source; `duplicate` comes along so that a similar template can be shown first.
 */
export type TemplateDeriveResult = {
  candidate: TemplateCandidate
  duplicate: { isDuplicate: boolean; similar?: { template_id: string; knowledge_point_id?: string } }
}

export type TemplateQuestionItem = {
  _id: string
  type: string
  difficulty: number
  isRealExam?: boolean
  source?: string
  usage?: { promptTokens: number; completionTokens: number; totalTokens: number }
  createdAt: string
  content: string
}

export type TemplateReviewResult = {
  report: {
    summary: string
    quality?: string | number
    issues?: string[]
    suggestions?: string[]
    corrected?: Pick<TemplateCandidate, 'type' | 'difficulty' | 'thought'>
  }
  /**
   * `report.corrected` is a proposal, and this flag tells whether a change was stored. `version`
   * and `template` are optional, so don't count on a new record even when it is true.
   */
  applied: boolean
  version?: number
  template?: TemplateRecord
}

export type TemplateClusterResult = {
  total: number
  clusters: {
    templates: Pick<TemplateRecord, 'template_id' | 'type' | 'status' | 'quality_score' | 'knowledge_point'>[]
    reason: string
  }[]
}

export type ExamQuestionImport = {
  content: string
  answer: string
  type: HandWrittenType
  difficulty: number
  knowledgePointId: string
  analysis?: string
  templateId?: string
  options?: string[]
}

export type GateIssue = { a: string; v?: string | number }

/**
 * The items are `unknown`, so the compiler finds no mistake in them; `checkExtractedImport` is the
 * place where they get examined.
 */
export type ExtractedImport = {
  meta: object
  items: unknown[]
  options: {
    dropFields: string[]
    blacklistSourceNos: string[]
    templateMap: { sourceNo: string; templateId: string }[]
  }
}

export type ImportVerdict = {
  /** Place in the batch that was sent. */
  index: number
  /**
   * Optional, so match a verdict to its item by `index`, which is required.
   */
  sourceNo?: string
  ok: boolean
  errs: GateIssue[]
  warns: GateIssue[]
  templateFrom?: 'map' | 'auto'
}

export type ImportCheckResult = {
  /**
   * Problems of the file as a whole, apart from those of single items. An empty `verdicts` list
   * alone therefore doesn't show that the check passed.
   */
  fileErrors: GateIssue[]
  stats: {
    total: number
    passed: number
    blocked: number
    withFigures: number
    figureCount: number
    fieldPresence: Record<string, number>
    typeDist?: Record<string, number>
    difficultyDist?: Record<string, number>
    figureReqDist?: Record<string, number>
    copyrightTierDist: Record<string, number>
  }
  verdicts: ImportVerdict[]
}

/**
 * Has no index, unlike a verdict, and `sourceNo` may be missing. Give the items source numbers if
 * the rows are to be matched to them afterwards.
 */
export type ImportCommitRow = { sourceNo?: string; imported: boolean; reasons: string[] }

export type GenerationRequest = { knowledgePointId: string; plan: { type: string; difficulties: number[] }[] }

/**
 * A run may succeed in part. Show `skipped` with its reasons next to `created`, or the missing
 * templates go unexplained.
 */
export type GenerationResult = {
  created: TemplateRecord[]
  skipped: { type: string; difficulty: number; reason: string }[]
}

/**
 * Holds a range, whereas a generation request wants a list of difficulties. A row from 2 to 4 has
 * to be spelled out, for example as [2, 3, 4], and the snake case names don't fit the request
 * either.
 */
export type GenerationPlanRow = { type: string; min_difficulty: number; max_difficulty: number; reason?: string }

/**
 * `index` refers to the list that was sent to `checkBatch`, so keep that list unchanged until the
 * rows have been matched.
 */
export type BatchCheckRow = {
  index: number
  isDuplicate: boolean
  similarTemplateId?: string
  similarType?: string
}

export type DedupResult = {
  duplicates: number
  removed: number
  offline: number
  total: number
  details: {
    template_id: string
    kept_template_id: string
    action: 'deleted' | (string & {})
    reason?: string
  }[]
}

export type PitfallResult = {
  scope: string
  parentName: string
  groupName: string
  total: number
  created: { id: string; name: string }[]
  skipped: { name: string; reason: string }[]
}

export const templatesAdminApi = {
  // The whole query comes from `joinQuery`, with no question mark in the template, so the call
  // also works without filters.
  list: (filters: Filters = {}) =>
    get<{ total: number; items: TemplateRecord[] }>(path`/admin/templates${joinQuery(plainKeyParams(filters))}`),
  derive: (request: { question: string; knowledgePointId?: string }) =>
    post<TemplateDeriveResult>(path`/admin/templates/derive`, request),
  deriveText: (request: object) => post<unknown>(path`/admin/templates/derive-text`, request),
  // The knowledge point goes out as `knowledgePointId` but comes back in the record as
  // `knowledge_point_id`, so a record can't be sent as it is.
  create: (template: TemplateCandidate & { knowledgePointId: string; source: string }) =>
    post<TemplateRecord>(path`/admin/templates`, template),
  /** A template that is in use goes offline instead; `reason` says what was done. */
  remove: (templateId: string) => del<{ reason?: string } | null>(path`/admin/templates/${templateId}`),
  relocate: (request: { fromKnowledgePointId: string; toKnowledgePointId: string }) =>
    post(path`/admin/templates/relocate`, request),
  // Keep the returned `templateIds`: they are the input that `restoreTemplates` needs to bring the
  // same templates back.
  archiveByKnowledgePoint: (knowledgePointId: string) =>
    post<{ archived: number; templateIds: string[] }>(path`/admin/templates/archive-by-kp`, { knowledgePointId }),
  restoreTemplates: (templateIds: string[]) => post(path`/admin/templates/restore`, { templateIds }),
  /** Knowledge points that operators marked as done. */
  dedupMarked: () => get<{ ids: string[] }>(path`/admin/templates/dedup-marked`),
  // Sends a whole list and not a single mark. Start from the ids of `dedupMarked`, so that earlier
  // marks are sent along with the new one.
  saveDedupMarked: (ids: string[]) => put(path`/admin/templates/dedup-marked`, { ids }),
  templateQuestions: (
    templateId: string,
    { page, pageSize, realExamOnly }: { page?: number; pageSize?: number; realExamOnly?: boolean } = {},
  ) =>
    get<{ total: number; items: TemplateQuestionItem[] }>(
      path`/admin/templates/${templateId}/questions${listQuery({ page, pageSize, realExamOnly })}`,
    ),
  // `templateWarning` can accompany a stored question, so a fulfilled call may still have
  // something to tell the operator.
  importExam: (request: ExamQuestionImport) =>
    post<{ questionId: string; templateId?: string; templateWarning?: string }>(
      path`/admin/questions/import-exam`,
      request,
    ),
  /** Runs the gates without storing anything. */
  checkExtractedImport: (request: ExtractedImport) =>
    post<ImportCheckResult>(path`/admin/questions/import-extracted/check`, request),
  // Takes the same request as the check. Pass the object that was checked, since a verdict says
  // nothing about items changed afterwards, and read `imported` row by row.
  commitExtractedImport: (request: ExtractedImport) =>
    post<{ rows: ImportCommitRow[] }>(path`/admin/questions/import-extracted/commit`, request),
  removeByKnowledgePoint: (knowledgePointId: string) =>
    del<{ deleted: number; offline: number; total: number }>(
      path`/admin/templates/knowledge-point/${knowledgePointId}`,
    ),
  generate: (request: GenerationRequest) => post<GenerationResult>(path`/admin/templates/generate`, request),
  /** Runs in the background; `generateStatus` follows it. */
  generateAsync: (request: GenerationRequest) =>
    post<{ jobId: string }>(path`/admin/templates/generate`, { ...request, async: true }),
  // "not_found" is a status in the answer, so a polling loop has to stop on it as well as on
  // "completed" and "failed". `result` and `error` are both optional.
  generateStatus: (jobId: string) =>
    get<{
      status: 'completed' | 'failed' | 'not_found' | (string & {})
      result?: GenerationResult
      error?: string
    }>(path`/admin/templates/generate/status/${jobId}`),
  plan: (knowledgePointId: string) =>
    post<{ plan: GenerationPlanRow[] }>(path`/admin/templates/plan`, { knowledgePointId }),
  // `mode` turns undefined when not given, and JSON leaves such a key out, so the server sees no
  // mode at all.
  checkBatch: (knowledgePointId: string, items: TemplateCandidate[], mode?: 'fast') =>
    post<{ results: BatchCheckRow[] }>(path`/admin/templates/check`, {
      knowledgePointId,
      items,
      mode: mode || undefined,
    }),
  dedup: (knowledgePointId: string) => post<DedupResult>(path`/admin/templates/dedup`, { knowledgePointId }),
  dedupStatus: () => get<unknown>(path`/admin/templates/dedup-status`),
  // The union demands a knowledge point or a subject; a request with only a `count` doesn't
  // type-check.
  generatePitfalls: (request: { count: number } & ({ knowledgePointId: string } | { subjectId: string })) =>
    post<PitfallResult>(path`/admin/templates/generate-pitfalls`, request),
  // `apply` is required, so each caller decides openly between a mere report and a change to the
  // template. The `applied` flag of the result tells what came of it.
  review: (
    templateId: string,
    review: { action: 'review' | 'optimize' | 'supplement'; feedback?: string; apply: boolean },
  ) => post<TemplateReviewResult>(path`/admin/templates/${templateId}/review`, review),
  // Can take templates offline, as the `offline` count shows, so reload a displayed list
  // afterwards.
  refreshQuality: () => post<{ refreshed: number; offline: number }>(path`/admin/templates/quality/refresh`),
  clusters: () => post<TemplateClusterResult>(path`/admin/templates/quality/clusters`),
}
