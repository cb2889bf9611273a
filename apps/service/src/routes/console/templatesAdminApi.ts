import type { templatesAdminApi as api, TemplateCandidate } from '#api/templatesAdminApi.ts'
import {
  addTemplate,
  allTemplates,
  chainOf,
  changeTemplate,
  duplicateOf,
  isActive,
  LOW_QUALITY,
  requireTemplate,
  subjectOfPoint,
  type Template,
  templateLibrary,
  templatesOf,
} from '#model/practice/templates.ts'
import { questionsOfTemplate, recordOf, recordsOf, retire } from '#model/practice/templateUse.ts'
import { contentNodeOf, requireContentNode } from '#model/school/contentNodes.ts'
import { joinListText } from '#page/console/templates/templateTables.ts'
import { angleOn } from '#seed/templates.ts'
import { answer } from '#server/answer.ts'
import { badRequest } from '#server/errors.ts'
import { pageOf } from '#server/paging.ts'
import { countOf, groupsOf } from '#server/sums.ts'

type Listed = ReturnType<typeof recordOf>
type OfPoint = { knowledgePointId: string }

const SORT_KEYS: Record<string, (template: Listed) => string | number> = {
  updated: ({ updatedAt }) => updatedAt,
  created: ({ createdAt }) => createdAt,
  quality: ({ quality_score }) => quality_score,
  difficulty: ({ difficulty }) => difficulty,
  template_id: ({ template_id }) => template_id,
  report: ({ reportStats }) => reportStats?.total ?? 0,
}

answer<typeof api.list>('GET /admin/templates', ({ query }) => {
  const { knowledgePointId, status, source, keyword = '', sort = 'updated_desc' } = query
  const keyOf = SORT_KEYS[sort.replace(/_(asc|desc)$/, '')] ?? SORT_KEYS.updated
  const way = sort.endsWith('_asc') ? 1 : -1
  const found = recordsOf(knowledgePointId ? templatesOf(knowledgePointId) : allTemplates())
    .filter((one) => (!status || one.status === status) && (!source || one.source === source))
    .filter((one) => [one.knowledge_point, one.type, chainOf(one)].some((text) => text.includes(keyword.trim())))
    .reverse()
    .sort((one, other) => way * (Number(keyOf(one) > keyOf(other)) - Number(keyOf(one) < keyOf(other))))
  return pageOf(found, query, Number(query.limit) || 20)
})

answer<typeof api.create, TemplateCandidate & OfPoint & { source: string }>('POST /admin/templates', ({ body }) => {
  if (!body.knowledgePointId) throw badRequest('请指定模板所属的考点')
  if (!body.type || !body.thought || !Number.isFinite(body.difficulty)) throw badRequest('模板缺少必需字段')
  const same = duplicateOf(body, body.knowledgePointId)
  if (same) throw badRequest(`与现有模板 ${same.template_id} 重复`)
  return recordOf(addTemplate(body, body.knowledgePointId, body.source))
})

answer<typeof api.remove>('DELETE /admin/templates/:id', ({ params }) => ({
  reason: retire(requireTemplate(params.id)) === 'deleted' ? '模板已删除' : '该模板已产生题目，已下线而未删除',
}))

answer<typeof api.removeByKnowledgePoint>('DELETE /admin/templates/knowledge-point/:id', ({ params }) => {
  const outcomes = templatesOf(requireContentNode(params.id)._id).map(retire)
  const deleted = countOf(outcomes, (outcome) => outcome === 'deleted')
  return { deleted, offline: outcomes.length - deleted, total: outcomes.length }
})

answer<typeof api.templateQuestions>('GET /admin/templates/:id/questions', ({ params, query }) => {
  const template = requireTemplate(params.id)
  const items = questionsOfTemplate(template).map(({ _id, type, difficulty, content, analysis, intake }) => {
    // A character stands for a token.
    const [promptTokens, completionTokens] = [JSON.stringify(template).length, content.length + analysis.length]
    return {
      _id,
      type,
      content,
      difficulty: Math.ceil(difficulty / 2),
      isRealExam: intake?.isRealExam,
      source: intake?.source,
      createdAt: intake?.at ?? template.createdAt,
      usage: intake ? undefined : { promptTokens, completionTokens, totalTokens: promptTokens + completionTokens },
    }
  })
  return pageOf(items, query, 20)
})

type Review = Parameters<typeof api.review>[1]

const CHECK_STEP = '回到题目的条件检验结果'

answer<typeof api.review, Review>('POST /admin/templates/:id/review', ({ params, body }) => {
  const template = requireTemplate(params.id)
  const { knowledge_point_id: pointId, thought, type, difficulty, quality_score: quality } = template
  const chain = [thought.relation_chain ?? []].flat()
  const issues = [
    chain.length < 3 && '思想链步骤偏少，出题时约束不足',
    !chain.includes(CHECK_STEP) && '缺少检验环节',
    template.error_types.length === 0 && '没有标注适配错因',
  ].flatMap((issue) => issue || [])
  const isSupplement = body.action === 'supplement'
  const corrected: TemplateCandidate = isSupplement
    ? angleOn(requireContentNode(pointId).name, subjectOfPoint(pointId), type, (difficulty % 5) + 1)
    : { ...template, thought: { ...thought, relation_chain: [...new Set([...chain, CHECK_STEP])] } }
  const report = {
    summary: isSupplement ? '可以换一个设问角度，为该考点补一个变体' : `对照出题规范，发现 ${issues.length} 处可以改进`,
    suggestions: [
      isSupplement ? '变体与原模板并存' : '在思想链末尾保留检验一步',
      ...(body.feedback ? [`运营意见：${body.feedback}`] : []),
    ],
    quality,
    issues,
    corrected,
  }
  if (!body.apply) return { report, applied: false }

  const same = duplicateOf(corrected, pointId)
  if (same) throw badRequest(`结果与现有模板 ${same.template_id} 相同，无需应用`)
  if (!isSupplement) changeTemplate(template, { status: 'offline' })
  const version = isSupplement ? 1 : template.version + 1
  const added = changeTemplate(addTemplate(corrected, pointId, 'reviewed'), {
    version,
    quality_score: Math.max(quality, 75),
  })
  return { report, applied: true, version, template: recordOf(added) }
})

const isWeak = ({ quality_score }: Template) => quality_score < LOW_QUALITY

answer<typeof api.refreshQuality>('POST /admin/templates/quality/refresh', () => {
  const inUse = allTemplates().filter(isActive)
  const offline = inUse.filter(isWeak).map((template) => changeTemplate(template, { status: 'offline' }))
  return { refreshed: inUse.length, offline: offline.length }
})

/** Templates of one point that follow the same chain of thought, whatever their type; the best first. */
const lookAlikes = (templates: Template[]): Template[][] =>
  groupsOf(templates, (one) => one.knowledge_point_id + chainOf(one))
    .map(([, group]) => group.sort((one, other) => other.quality_score - one.quality_score))
    .filter(({ length }) => length > 1)

const likenessOf = (template: Template) => `思想链相同：${joinListText(template.thought.relation_chain)}`

answer<typeof api.clusters>('POST /admin/templates/quality/clusters', () => {
  const scanned = allTemplates().filter((template) => isWeak(template) || !isActive(template))
  const clusters = lookAlikes(scanned).map((group) => ({ templates: recordsOf(group), reason: likenessOf(group[0]) }))
  return { total: scanned.length, clusters }
})

answer<typeof api.dedup, OfPoint>('POST /admin/templates/dedup', ({ body }) => {
  const inUse = templatesOf(requireContentNode(body.knowledgePointId)._id).filter(isActive)
  const details = lookAlikes(inUse).flatMap(([kept, ...others]) =>
    others.map((other) => ({
      template_id: other.template_id,
      kept_template_id: kept.template_id,
      action: retire(other),
      reason: likenessOf(kept),
    })),
  )
  const removed = countOf(details, ({ action }) => action === 'deleted')
  return { duplicates: details.length, removed, offline: details.length - removed, total: inUse.length, details }
})

answer<typeof api.dedupMarked>('GET /admin/templates/dedup-marked', () => ({ ids: templateLibrary().dedupMarked }))

answer<typeof api.saveDedupMarked, { ids: string[] }>('PUT /admin/templates/dedup-marked', ({ body }) => {
  if (!Array.isArray(body.ids)) throw badRequest('ids 须是列表')
  templateLibrary().dedupMarked = body.ids
})

answer<typeof api.relocate, Parameters<typeof api.relocate>[0]>('POST /admin/templates/relocate', ({ body }) => {
  const target = contentNodeOf(body.toKnowledgePointId)
  if (target?.nodeType !== 'knowledge_point' || target.status === 'offline') throw badRequest('目标须是启用中的考点')
  for (const template of templatesOf(body.fromKnowledgePointId).filter(isActive))
    changeTemplate(template, { knowledge_point_id: target._id })
  // Neither side was looked through as it is now.
  const library = templateLibrary()
  library.dedupMarked = library.dedupMarked.filter((id) => ![body.fromKnowledgePointId, target._id].includes(id))
})

answer<typeof api.archiveByKnowledgePoint, OfPoint>('POST /admin/templates/archive-by-kp', ({ body }) => {
  const templateIds = templatesOf(requireContentNode(body.knowledgePointId)._id)
    .filter(isActive)
    .map((template) => changeTemplate(template, { status: 'offline' })._id)
  return { archived: templateIds.length, templateIds }
})

answer<typeof api.restoreTemplates, { templateIds: string[] }>(
  'POST /admin/templates/restore',
  { templateIds: ['text'] },
  ({ body }) => {
    for (const template of allTemplates())
      if (body.templateIds?.includes(template._id)) changeTemplate(template, { status: 'active' })
  },
)
