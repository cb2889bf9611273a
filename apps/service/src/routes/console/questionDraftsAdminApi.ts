import type { questionDraftsAdminApi as api, DraftGate, TemplateDraft } from '#api/questionDraftsAdminApi.ts'
import type { TemplateCandidate } from '#api/templatesAdminApi.ts'
import { CONTRIBUTION_BLOCK_REASON_LABELS } from '#domain/contributionLabels.ts'
import { pupils } from '#model/family/pupils.ts'
import { inLedger } from '#model/practice/bankRecords.ts'
import { takeIntoBank, templateFor } from '#model/practice/questionIntake.ts'
import {
  addTemplate,
  duplicateOf,
  isActive,
  requireTemplate,
  subjectOfPoint,
  templatesOf,
} from '#model/practice/templates.ts'
import { contentNodeOf, requireContentNode } from '#model/school/contentNodes.ts'
import { filedMistakesOf, questionDraftsOf } from '#model/work/answers/mistakes.ts'
import { type Contribution, otherContributions } from '#seed/filedMistakes.ts'
import { angleOn, typeFor } from '#seed/templates.ts'
import { answer } from '#server/answer.ts'
import { now, timeAgo } from '#server/days.ts'
import { badRequest, notFound } from '#server/errors.ts'
import { pageOf } from '#server/paging.ts'
import { slice } from '#server/store.ts'
import { countOf } from '#server/sums.ts'

type Derived = TemplateDraft & TemplateCandidate & { knowledgePointId: string; rejectReason?: string }

function derived(
  serial: number,
  from: string,
  pointId: string,
  kind: Contribution['type'],
  difficulty: number,
): Derived {
  const subject = subjectOfPoint(pointId)
  return {
    ...angleOn(requireContentNode(pointId).name, subject, typeFor(subject, kind), difficulty),
    id: `template-draft-${serial}`,
    status: 'pending_review',
    createdAt: now(),
    knowledgePointId: pointId,
    derivedFromDraftId: from,
  }
}

const queues = slice('draftQueues', 1, () => ({
  questions: otherContributions(),
  templates: [
    { ...derived(1, 'draft-1', 'node-math-absolute', 'fill', 2), createdAt: timeAgo(1, '20:46') },
    { ...derived(2, 'draft-3', 'node-math-factor', 'choice', 1), createdAt: timeAgo(2, '19:06') },
  ] as Derived[],
}))

const allDrafts = () => [...pupils().flatMap(({ _id }) => questionDraftsOf(_id)), ...queues().questions]

function found<Draft extends { id: string }>(drafts: Draft[], id: string): Draft {
  const draft = drafts.find((one) => one.id === id)
  if (!draft) throw notFound('草稿')
  return draft
}

function stillOpen<Draft extends { id: string; status: string }>(drafts: Draft[], id: string): Draft {
  const draft = found(drafts, id)
  if (!['candidate', 'pending_review'].includes(draft.status)) throw badRequest('这份草稿已经处理过了')
  return draft
}

const draftView = (draft: Contribution): Contribution => ({
  ...draft,
  knowledgePointName: draft.knowledgePointName ?? contentNodeOf(draft.knowledgePointId)?.name,
  kpHasTemplate: templatesOf(draft.knowledgePointId).some(isActive),
})

function templateView(draft: Derived): Derived {
  const same = draft.status === 'promoted' ? undefined : duplicateOf(draft, draft.knowledgePointId)
  return { ...draft, duplicateHit: !!same, duplicateOfTemplateId: same?.template_id }
}

function gateOf({ kpConfirmed, answerVerified, sources: { basis } }: Contribution): DraftGate {
  if (!kpConfirmed) return { ok: false, blocked: 'kp_unconfirmed' }
  if (!answerVerified) return { ok: false, blocked: 'answer_unverified' }
  return basis.user_original || basis.licensed ? { ok: true } : { ok: false, blocked: 'copyright_undeclared' }
}

/** Closes the draft, and with it the entry in its pupil's mistake book. */
function close(draft: Contribution, status: 'promoted' | 'linked' | 'rejected', more: Partial<Contribution>): void {
  Object.assign(draft, more, { status })
  const owner = pupils().find(({ _id }) => questionDraftsOf(_id).includes(draft))
  const entry = owner && filedMistakesOf(owner._id).find(({ photoEntryId }) => photoEntryId === draft.photoEntryId)
  if (entry) entry.contributionState = status === 'rejected' ? 'rejected' : 'promoted'
}

answer<typeof api.queue>('GET /admin/question-drafts', ({ query }) => {
  const drafts = allDrafts()
    .filter(({ status }) => !query.status || status === query.status)
    .map(draftView)
  const isGap = ({ kpHasTemplate }: Contribution) => !kpHasTemplate
  return { ...pageOf(query.gapOnly ? drafts.filter(isGap) : drafts, query), gapCount: countOf(drafts, isGap) }
})

answer<typeof api.detail>('GET /admin/question-drafts/:id', ({ params }) => {
  const draft = found(allDrafts(), params.id)
  const template = queues().templates.find(({ id }) => id === draft.candidateTemplateDraftId)
  return { draft: draftView(draft), gate: gateOf(draft), template: template && templateView(template) }
})

answer<typeof api.review, Parameters<typeof api.review>[1]>(
  'PUT /admin/question-drafts/:id',
  { content: 'text', options: ['text'], type: 'text', difficulty: 'number', answer: 'text' },
  ({ params, body }) => {
    const draft = stillOpen(allDrafts(), params.id)
    const { content, options, type, difficulty, answer } = { ...draft, ...body }
    if (!content?.trim()) throw badRequest('题干不能为空')
    if (![1, 2, 3, 4, 5].includes(difficulty)) throw badRequest('难度须是 1 到 5 的整数')
    if (body.knowledgePointId) {
      const { _id, name, nodeType } = requireContentNode(body.knowledgePointId)
      if (nodeType !== 'knowledge_point') throw badRequest('这个 ID 不是考点')
      Object.assign(draft, { knowledgePointId: _id, knowledgePointName: name, kpConfirmed: true })
    }
    // Another answer has not been verified yet.
    const answerVerified = body.answerVerified ?? (draft.answerVerified && answer === draft.answer)
    Object.assign(draft, { content, options, type, difficulty, answer, answerVerified })
  },
)

answer<typeof api.retryDerive>('POST /admin/question-drafts/:id/derive-template', ({ params }) => {
  const draft = stillOpen(allDrafts(), params.id)
  const { id, knowledgePointId: pointId, type, difficulty } = draft
  if (!pointId) throw badRequest('请先确认考点')
  const match = draft.matchedTemplate ? undefined : templateFor(pointId, type)
  draft.status = 'pending_review'
  if (match) {
    draft.matchedTemplate = { templateId: match.template_id }
    return
  }
  const { templates } = queues()
  templates.push(derived(templates.length + 1, id, pointId, type, difficulty))
  draft.candidateTemplateDraftId = templates.at(-1)?.id
})

answer<typeof api.promote, { linkTemplate: boolean }>(
  'POST /admin/question-drafts/:id/promote',
  ({ params, body, person }) => {
    const draft = stillOpen(allDrafts(), params.id)
    const { blocked } = gateOf(draft)
    if (blocked) throw badRequest(CONTRIBUTION_BLOCK_REASON_LABELS[blocked] ?? blocked)
    const { knowledgePointId: pointId = '', answer = '', type } = draft
    const template = body.linkTemplate ? templateFor(pointId, type) : undefined
    const { _id } = inLedger('status', { act: 'ingest', by: person.name, note: '用户贡献题入库' }, () =>
      takeIntoBank({ ...draft, answer }, pointId, template, { source: 'user_contribution' }),
    )
    close(draft, 'promoted', {
      promotedQuestionId: _id,
      matchedTemplate: template && { templateId: template.template_id },
    })
  },
)

answer<typeof api.link, { templateId: string }>(
  'POST /admin/question-drafts/:id/link',
  { templateId: 'text' },
  ({ params, body }) => {
    const templateId = requireTemplate(body.templateId?.trim()).template_id
    close(stillOpen(allDrafts(), params.id), 'linked', { matchedTemplate: { templateId } })
  },
)

answer<typeof api.reject, { reason: string }>('POST /admin/question-drafts/:id/reject', ({ params, body }) =>
  close(stillOpen(allDrafts(), params.id), 'rejected', { rejectReason: body.reason }),
)

answer<typeof api.listTemplateDrafts>('GET /admin/template-drafts', ({ query }) => {
  const drafts = queues().templates.filter(({ status }) => !query.status || status === query.status)
  return pageOf(drafts.map(templateView), query)
})

answer<typeof api.promoteTemplateDraft>('POST /admin/template-drafts/:id/promote', ({ params }) => {
  const draft = stillOpen(queues().templates, params.id)
  if (templateView(draft).duplicateHit) throw badRequest('与既有模板重复，请改为并入')
  addTemplate(draft, draft.knowledgePointId, 'derived')
  draft.status = 'promoted'
})

answer<typeof api.mergeTemplateDraft, { templateId?: string }>(
  'POST /admin/template-drafts/:id/merge',
  ({ params, body }) => {
    const draft = stillOpen(queues().templates, params.id)
    const templateId = body.templateId ?? templateView(draft).duplicateOfTemplateId
    if (!templateId) throw badRequest('没有与它重复的既有模板可以并入')
    requireTemplate(templateId)
    draft.status = 'merged'
  },
)

answer<typeof api.rejectTemplateDraft, { reason: string }>(
  'POST /admin/template-drafts/:id/reject',
  ({ params, body }) => {
    Object.assign(stillOpen(queues().templates, params.id), { status: 'rejected', rejectReason: body.reason })
  },
)
