import type {
  templatesAdminApi as api,
  GenerationRequest,
  GenerationResult,
  TemplateCandidate,
} from '#api/templatesAdminApi.ts'
import { ERROR_CAUSES } from '#domain/subjects.ts'
import { likenessTo } from '#model/judge/translations.ts'
import { addTemplate, duplicateOf, isActive, subjectOfPoint, templatesOf } from '#model/practice/templates.ts'
import { recordOf } from '#model/practice/templateUse.ts'
import { contentNodes, requireContentNode } from '#model/school/contentNodes.ts'
import { QUESTIONS } from '#seed/questionBank.ts'
import { angleOn, blueprintOf, impactsFor, pitfallsOf, typeFor, typesOf } from '#seed/templates.ts'
import { answer } from '#server/answer.ts'
import { badRequest } from '#server/errors.ts'
import { changed, memory, slice } from '#server/store.ts'

const PLAN_ROWS: [min: number, max: number, reason: string][] = [
  [1, 2, '先确认基本概念是否清楚'],
  [2, 3, '考查直接运用'],
  [3, 5, '考查完整的推理与表达'],
]

answer<typeof api.plan, { knowledgePointId: string }>('POST /admin/templates/plan', ({ body }) => {
  const types = typesOf(subjectOfPoint(requireContentNode(body.knowledgePointId)._id))
  const plan = PLAN_ROWS.map(([min, max, reason], row) => ({
    type: types[row],
    min_difficulty: min,
    max_difficulty: max,
    reason,
  }))
  return { plan }
})

function generate({ knowledgePointId: pointId, plan }: GenerationRequest): GenerationResult {
  const result: GenerationResult = { created: [], skipped: [] }
  for (const { type, difficulties } of plan)
    for (const difficulty of difficulties) {
      const candidate = angleOn(requireContentNode(pointId).name, subjectOfPoint(pointId), type, difficulty)
      const same = duplicateOf(candidate, pointId)
      if (same) result.skipped.push({ type, difficulty, reason: `与 ${same.template_id} 思想链重复` })
      else result.created.push(recordOf(addTemplate(candidate, pointId, 'ai_generated')))
    }
  return result
}

type Job = Awaited<ReturnType<typeof api.generateStatus>>
const jobs = memory(() => new Map<string, Job>())

answer<typeof api.generate | typeof api.generateAsync, GenerationRequest & { async?: boolean }>(
  'POST /admin/templates/generate',
  { plan: [{ difficulties: ['number'] }] },
  ({ body }) => {
    requireContentNode(body.knowledgePointId)
    if (!Array.isArray(body.plan) || !body.plan.every((row) => Array.isArray(row?.difficulties)))
      throw badRequest('生成计划的格式不对')
    if (!body.async) return generate(body)
    const jobId = String(jobs().size + 1)
    jobs().set(jobId, { status: 'queued' })
    setTimeout(() => jobs().set(jobId, { status: 'running' }), 1000).unref()
    setTimeout(() => {
      jobs().set(jobId, { status: 'completed', result: generate(body) })
      changed()
    }, 4000).unref()
    return { jobId }
  },
)

answer<typeof api.generateStatus>(
  'GET /admin/templates/generate/status/:jobId',
  ({ params }) => jobs().get(params.jobId) ?? { status: 'not_found' },
)

answer<typeof api.checkBatch, { knowledgePointId: string; items: TemplateCandidate[] }>(
  'POST /admin/templates/check',
  { 'items!': [{ difficulty: 'number', capability_impact: [{ weight: 'number' }] }] },
  ({ body }) => ({
    results: body.items.map((item, index) => {
      const same = duplicateOf(item, body.knowledgePointId)
      return { index, isDuplicate: !!same, similarTemplateId: same?.template_id, similarType: same?.type }
    }),
  }),
)

/** The point that the text names, else that of the bank's question which reads most like it; in doubt, mathematics. */
function guessPoint(text: string): string {
  const named = contentNodes().find(({ nodeType, name }) => nodeType === 'knowledge_point' && text.includes(name))
  if (named) return named._id
  const likeness = likenessTo(text)
  const nearnesses = QUESTIONS.map(({ content, subject }) => likeness(content) + (subject === '数学' ? 0.15 : 0))
  const nearest = nearnesses.reduce((best, nearness, at) => (nearness > nearnesses[best] ? at : best), 0)
  return QUESTIONS[nearest].knowledgePointIds[0]
}

// A question of the bank gives its own blueprint; of any other, the clauses after the stem are taken as the steps.
answer<typeof api.derive, Parameters<typeof api.derive>[0]>(
  'POST /admin/templates/derive',
  { question: 'text' },
  ({ body }) => {
    const text = body.question?.trim()
    if (!text) throw badRequest('成品题目不能为空')
    const known = QUESTIONS.find(({ content }) => text.includes(content))
    const pointId = body.knowledgePointId ?? known?.knowledgePointIds[0] ?? guessPoint(text)
    const subject = subjectOfPoint(pointId)
    const [stem, ...steps] = text.split(/[\n。；;]+/).filter((line) => line.trim())
    const candidate: TemplateCandidate = known
      ? blueprintOf(known)
      : {
          type: typeFor(subject, /^[^\S\n]*A[.、．]/m.test(text) ? 'choice' : 'essay'),
          difficulty: Math.min(5, steps.length + 1),
          thought: { relation_chain: [`读题：${stem}`, ...steps], question_intent: '看学生能否独立写出完整的解题过程' },
          capability_impact: impactsFor(subject),
        }
    const same = duplicateOf(candidate, pointId)
    const near = same ?? templatesOf(pointId).find(isActive)
    const similar = near && { template_id: near.template_id, knowledge_point_id: near.knowledge_point_id }
    return { candidate, duplicate: { isDuplicate: !!same, similar } }
  },
)

/** The names under each point or subject. */
const pitfalls = slice('pitfalls', 1, (): Record<string, string[]> => ({}))

answer<typeof api.generatePitfalls, { knowledgePointId?: string; subjectId?: string; count: number }>(
  'POST /admin/templates/generate-pitfalls',
  { count: 'number' },
  ({ body }) => {
    const { _id, name: parentName } = requireContentNode(body.knowledgePointId ?? body.subjectId)
    const own = QUESTIONS.filter(({ knowledgePointIds }) => knowledgePointIds.includes(_id)).flatMap(pitfallsOf)
    const names = [...own, ...(ERROR_CAUSES[subjectOfPoint(_id) ?? ''] ?? [])].slice(0, body.count)
    const before = pitfalls()[_id] ?? []
    const fresh = names.filter((name) => !before.includes(name))
    pitfalls()[_id] = [...before, ...fresh]
    return {
      scope: body.subjectId ? '学科' : '考点',
      parentName,
      groupName: '易错点',
      total: names.length,
      created: fresh.map((name, place) => ({ id: `pitfall-${_id}-${before.length + place + 1}`, name })),
      skipped: names.filter((name) => before.includes(name)).map((name) => ({ name, reason: '库内已有同名易错点' })),
    }
  },
)
