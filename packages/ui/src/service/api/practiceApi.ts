/*
 * Fetches practice questions for a student, prepares them ahead of time and looks up details of
 * one already received. `next` serves a knowledge point, while `requirementQuestion` takes a part
 * of the curriculum; both answer with the same question type and accept request options from the
 * caller. `prefetch` and `prewarm` ask for work in advance, and `cacheStatus` tells whether a
 * question is ready for a knowledge point. The calls that concern one question need its `_id` from
 * an earlier answer.
 */
import type { QuestionType } from '#domain/questionType.ts'
import type { SchoolStage } from '#domain/school.ts'
import { get, post } from './http.ts'
import { path } from './path.ts'

/**
 * Taken from the third parameter of `post`, so the options follow `http.ts` without a second
 * definition. `next` hands the same type to `get`, so both helpers must go on accepting it.
 */
type RequestOptions = Parameters<typeof post>[2]

/** A part of the curriculum to practise; which fields a level needs is the backend's. */
export type RequirementScope = {
  scopeType: 'req' | 'lesson' | 'unit' | 'volume' | 'grade' | 'subject'
  reqId?: string
  lessonId?: string
  unitId?: string
  volumeId?: string
  grade?: number
  subject?: string
  version?: string
  word?: string
}

export type KeyPoint = { text: string; expectation: string }

export type SixLayerAnalysis = {
  status: 'pending' | 'partial' | 'done' | 'failed'
  statement?: string
  intent?: string
  knowledgePoint?: string
  knowledge?: string
  approach?: string
  mechanism?: string
}

/**
 * One shape for all question types, which is why nearly everything is optional: which answer
 * fields are filled has to be tested and can't be assumed from the type alone.
 */
export type PracticeQuestion = {
  _id: string
  /** The stem; every offset of the review counts its UTF-16 code units. */
  content: string
  /**
   * The `(string & {})` part keeps editor completion for the known types while letting any other
   * text through, so a switch over it needs a default branch.
   */
  type?: QuestionType | (string & {})
  subject?: string
  stage?: SchoolStage
  /** 1 to 10. */
  difficulty?: number
  options?: string[]
  matchLeft?: string[]
  matchOptions?: string[]
  matchPairs?: { left: string; right: string }[]
  answer?: string
  answers?: string[]
  keyPoints?: KeyPoint[]
  passageId?: string
  segments?: string[]
  figureImageId?: string
  figure_requirement?: string
  source?: string
  questionKind?: string
  examMode?: { elementText: string; tier: 'pt' | 'dir' | 'item' | 'topic' }
  modeId?: string
  templateInfo?: { template_id?: string; templateId?: string }
  templateId?: string
  fingerprint?: string
  formSource?: 'cache' | 'bank' | 'realtime'
  sixLayerAnalysis?: SixLayerAnalysis
  analysis?: string
  copyrightView?: { analysisTruncated?: boolean; copyProtected?: boolean }
  knowledgePointIds?: string[]
}

export type SimilarQuestion = {
  _id: string
  content: string
  options?: string[]
  answer?: string
  analysis?: string
  /** 0 to 1. */
  distance: number
}

export const practiceApi = {
  // Both values are written into the address directly and not through `listQuery`, which would
  // leave out a `masteryScore` of 0.
  next: (studentId: string, knowledgeNodeId: string, masteryScore: number, options: RequestOptions = {}) =>
    get<PracticeQuestion>(
      path`/students/${studentId}/practice/next?knowledgeNodeId=${knowledgeNodeId}&masteryScore=${masteryScore}`,
      options,
    ),
  /** Nobody asked for this work, so a shortage of credits stays quiet; the same goes for `prewarm`. */
  prefetch: (studentId: string, knowledgeNodeId: string, masteryScore: number, excludeFingerprint?: string) =>
    post(
      path`/students/${studentId}/practice/prefetch`,
      { knowledgeNodeId, masteryScore, excludeFingerprint: excludeFingerprint || undefined },
      { quietCreditsGate: true },
    ),
  promptUsed: (studentId: string, questionId: string) =>
    get<{ promptUsed?: string }>(path`/students/${studentId}/practice/${questionId}/prompt-used`),
  // The explicit `undefined` fills the body's place, because the options are the third argument of
  // `post`.
  prewarm: (studentId: string) =>
    post(path`/students/${studentId}/practice/question-cache/prewarm`, undefined, { quietCreditsGate: true }),
  cacheStatus: (studentId: string, knowledgeNodeId: string) =>
    get<{ hasCache: boolean }>(
      path`/students/${studentId}/practice/question-cache/status?knowledgeNodeId=${knowledgeNodeId}`,
    ),
  generationInfo: (studentId: string, knowledgeNodeId: string) =>
    get<{ model: string; maxWaitMs: number }>(
      path`/students/${studentId}/practice/generation-info?knowledgeNodeId=${knowledgeNodeId}`,
    ),
  // `ok` and `figureImageId` are independent in the type, so check the id itself before showing an
  // image.
  figure: (studentId: string, questionId: string) =>
    post<{ ok: boolean; figureImageId?: string }>(path`/students/${studentId}/practice/${questionId}/figure`),
  // The answer can be null as well as an empty list. `limit` is 5 only when it is left out; a 0 is
  // passed on as given.
  similar: (studentId: string, questionId: string, limit = 5) =>
    get<SimilarQuestion[] | null>(path`/students/${studentId}/practice/${questionId}/similar?limit=${limit}`),
  requirementQuestion: (studentId: string, request: RequirementScope, options: RequestOptions = {}) =>
    post<PracticeQuestion>(path`/students/${studentId}/practice/requirement-question`, request, options),
}
