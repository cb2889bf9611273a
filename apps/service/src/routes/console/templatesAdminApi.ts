import type { TemplateRecord, templatesAdminApi } from '#api/templatesAdminApi.ts'
import { KNOWLEDGE } from '#model/knowledge.ts'
import { QUESTIONS } from '#seed/questionBank.ts'
import { answer } from '#server/answer.ts'

/** The templates that the bank's questions name, each described by one of its questions. */
function templates(): TemplateRecord[] {
  const byTemplate = new Map(QUESTIONS.map((question) => [question.templateInfo?.template_id ?? '', question]))
  return [...byTemplate].map(([id, { type, difficulty = 4, stage, knowledgePointIds: points, keyPoints }]) => ({
    _id: id,
    template_id: id,
    knowledge_point: KNOWLEDGE.find((node) => node.id === points?.[0])?.name ?? '',
    knowledge_point_id: points?.[0],
    stage,
    status: 'active',
    type,
    difficulty,
    thought: { given: keyPoints?.map(({ text }) => text) },
    capability_impact: [],
    related_points: [],
    error_types: [],
  }))
}

answer<typeof templatesAdminApi.list>('GET /admin/templates', ({ query: { limit = 20 } }) => ({
  total: templates().length,
  items: templates().slice(0, Number(limit)),
}))
