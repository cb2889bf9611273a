/*
 * Serves the operators' work on contributed questions and on the templates derived from them. A
 * question draft is listed by `queue`, opened with its gate by `detail`, corrected by `review`,
 * and then promoted or rejected; linking a template or deriving one again are steps in between.
 * Template drafts have a parallel set of calls under their own address, where merging into an
 * existing template is a further way out. The one piece of local logic turns the sources of a
 * draft into a line of text.
 */
import type { HandWrittenType } from '#domain/questionType.ts'
import { get, post, put } from './http.ts'
import { path } from './path.ts'
import { listQuery } from './query.ts'

/** Who contributed a question and on what right. */
type ContributionSources = {
  count: number
  basis: { user_original?: number; licensed?: number; unknown?: number }
}

export type ContributedQuestionDraft = {
  id: string
  content?: string
  options?: string[]
  type: HandWrittenType
  difficulty: number
  answer?: string
  answers?: string[]
  knowledgePointId?: string
  knowledgePointName?: string
  kpConfirmed?: boolean
  kpHasTemplate?: boolean
  answerVerified?: boolean
  matchedTemplate?: { templateId?: string } | null
  candidateTemplateDraftId?: string
  sources: ContributionSources
  status: string
  createdAt?: string
}

export type TemplateDraft = {
  id: string
  type: string
  difficulty: number
  knowledgePointId?: string
  status: string
  capability_impact?: { dimension: string; weight: number }[]
  error_types?: string[]
  derivedFromDraftId?: string
  createdAt?: string
  duplicateHit?: boolean
  duplicateOfTemplateId?: string
}

/** Whether a draft may become a question of the bank. */
export type DraftGate = { ok: boolean; blocked?: string }

export type DraftDetail = {
  draft: ContributedQuestionDraft
  gate: DraftGate
  template?: Pick<TemplateDraft, 'type' | 'difficulty' | 'status' | 'duplicateHit'>
}

/**
 * Shared by both lists. The filters go through `listQuery`, which drops a 0, so a `page` of 0 is
 * never sent.
 */
type PageFilters = { status?: string; knowledgePointId?: string; page?: number; pageSize?: number }

/** For example 3 人上传(原创 2 / 未声明 1). */
export function contributionBasisText({ count, basis }: ContributionSources): string {
  // `flatMap` drops a basis whose number is 0 or missing, since the empty list adds nothing, and
  // keeps the fixed order of the labels. With `user_original` 2, `licensed` 0 and `unknown` 1 the
  // parts are `原创 2` and `未声明 1`.
  const parts = [
    ['原创', basis.user_original],
    ['有授权', basis.licensed],
    ['未声明', basis.unknown],
  ].flatMap(([label, uploads]) => (uploads ? `${label} ${uploads}` : []))
  // `count` is printed as received and not summed from the parts. Without any part the brackets
  // disappear too, so a count of 3 alone gives `3 人上传`.
  return `${count} 人上传${parts.length > 0 ? `(${parts.join(' / ')})` : ''}`
}

export const questionDraftsAdminApi = {
  // `gapOnly && 1` sends the flag as `gapOnly=1`; without the `&& 1` it would go out as the text
  // `true`. A false flag is dropped by `listQuery`, so the parameter never appears with a negative
  // value.
  queue: ({
    status,
    knowledgePointId,
    gapOnly,
    page,
    pageSize,
    keyword,
  }: PageFilters & { gapOnly?: boolean; keyword?: string } = {}) =>
    get<{ items: ContributedQuestionDraft[]; total: number; gapCount: number }>(
      path`/admin/question-drafts${listQuery({
        status,
        knowledgePointId,
        gapOnly: gapOnly && 1,
        page,
        pageSize,
        keyword,
      })}`,
    ),
  // The answer brings the gate along with the draft, so a screen can show `blocked` before it
  // offers `promote`.
  detail: (draftId: string) => get<DraftDetail>(path`/admin/question-drafts/${draftId}`),
  /** Confirms or corrects the given fields. */
  review: (
    draftId: string,
    review: Partial<
      Pick<
        ContributedQuestionDraft,
        'knowledgePointId' | 'content' | 'options' | 'type' | 'difficulty' | 'answer' | 'answerVerified'
      >
    >,
  ) => put(path`/admin/question-drafts/${draftId}`, review),
  link: (draftId: string, templateId: string) => post(path`/admin/question-drafts/${draftId}/link`, { templateId }),
  retryDerive: (draftId: string) => post(path`/admin/question-drafts/${draftId}/derive-template`),
  // The template is linked unless the caller passes false explicitly; leaving the argument out
  // counts as true.
  promote: (draftId: string, linkTemplate = true) =>
    post(path`/admin/question-drafts/${draftId}/promote`, { linkTemplate }),
  reject: (draftId: string, reason: string) => post(path`/admin/question-drafts/${draftId}/reject`, { reason }),
  listTemplateDrafts: ({ status, knowledgePointId, page, pageSize }: PageFilters = {}) =>
    get<{ items: TemplateDraft[]; total: number }>(
      path`/admin/template-drafts${listQuery({ status, knowledgePointId, page, pageSize })}`,
    ),
  templateDraftDetail: (draftId: string) => get<TemplateDraft>(path`/admin/template-drafts/${draftId}`),
  promoteTemplateDraft: (draftId: string) => post(path`/admin/template-drafts/${draftId}/promote`),
  // The target is optional: without `templateId` the request names no template to merge into.
  mergeTemplateDraft: (draftId: string, templateId?: string) =>
    post(path`/admin/template-drafts/${draftId}/merge`, { templateId }),
  rejectTemplateDraft: (draftId: string, reason: string) =>
    post(path`/admin/template-drafts/${draftId}/reject`, { reason }),
}
