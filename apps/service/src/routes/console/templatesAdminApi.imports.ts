import type { QuestionRights } from '#api/copyrightAdminApi.ts'
import type {
  templatesAdminApi as api,
  ExamQuestionImport,
  ExtractedImport,
  GateIssue,
} from '#api/templatesAdminApi.ts'
import { SCHOOL_STAGE_LABELS } from '#domain/school.ts'
import { contentNodes, requireContentNode } from '#model/contentNodes.ts'
import { type Incoming, isAnswerable, stemsInBank, takeIntoBank, templateFor } from '#model/questionIntake.ts'
import { countOf, countsBy, sumOf } from '#model/sums.ts'
import { isActive, requireTemplate, subjectOfPoint, templateOf } from '#model/templates.ts'
import { formatGateIssue, type GATE_ISSUE_LABELS } from '#page/console/templates/extract/importTables.ts'
import { answer } from '#server/answer.ts'
import { badRequest } from '#server/errors.ts'

answer<typeof api.importExam, ExamQuestionImport>('POST /admin/questions/import-exam', ({ body }) => {
  const pointId = requireContentNode(body.knowledgePointId)._id
  if (faultyFields(body).length > 0) throw badRequest('题干、答案、题型或难度不完整')
  if (stemsInBank().has(body.content.trim())) throw badRequest('题库里已有这道题')
  const template = body.templateId ? requireTemplate(body.templateId) : templateFor(pointId, body.type)
  const { _id } = takeIntoBank(body, pointId, template, { source: 'exam_import', isRealExam: true })
  const templateWarning = template ? undefined : '该考点还没有同题型的启用模板，这道题暂未绑定'
  return { questionId: _id, templateId: template?.template_id, templateWarning }
})

type Item = Partial<Incoming> & {
  sourceNo?: string
  answer_verified?: boolean
  figure_requirement?: string
  figureImages?: unknown[]
  copyright?: QuestionRights
}

const isFilled = (value: unknown) => typeof value === 'string' && value.trim() !== ''

function faultyFields(item: Item): string[] {
  const { content, answer, type, difficulty, options } = item
  const areOptions = !options || (Array.isArray(options) && options.every(isFilled))
  const sound = {
    content: isFilled(content),
    answer: isFilled(answer) && (!areOptions || isAnswerable(item as Incoming)),
    type: ['choice', 'fill', 'essay'].includes(type ?? ''),
    difficulty: [1, 2, 3, 4, 5].includes(difficulty ?? 0),
    options: areOptions,
  }
  return Object.entries(sound).flatMap(([field, isSound]) => (isSound ? [] : field))
}

type Gate = [code: keyof typeof GATE_ISSUE_LABELS, fails: unknown, value?: unknown]

const failing = (...gates: Gate[]): GateIssue[] =>
  gates.flatMap(([a, fails, value]) => (fails ? { a, v: String(value ?? '') } : []))

/** The gates of the file, then those of each question. */
function inspect({ meta, items, options }: ExtractedImport) {
  const { format_version, review_status, subject, stage, knowledge_point } = meta as Record<string, unknown>
  const point = contentNodes().find(
    (node) =>
      node.nodeType === 'knowledge_point' &&
      node.name === knowledge_point &&
      subjectOfPoint(node._id) === subject &&
      [node.stage, SCHOOL_STAGE_LABELS[node.stage ?? '']].includes(String(stage)),
  )
  const fileErrors = failing(
    ['F1', format_version !== 'v1', format_version],
    ['F2', review_status !== 'perfect', review_status],
    ['F3', !point, knowledge_point],
  )
  const seen = stemsInBank()
  const judged = items.map((entry, index) => {
    const item: Item = entry ?? {}
    const { sourceNo, copyright, figureImages } = item
    const content = String(item.content ?? '').trim()
    const mapped = options.templateMap.find((pair) => pair.sourceNo === sourceNo)?.templateId
    const template = mapped ? templateOf(mapped) : item.type && templateFor(point?._id ?? '', item.type)
    const faults = faultyFields(item)
    const forbidden = /见原卷|答案略|无法识别/.exec(content)?.[0]
    const errs = failing(
      ['P1', faults.length, faults.join('、')],
      ['P2', !item.answer_verified],
      ['P3', forbidden, forbidden],
      ['P4', (item.figure_requirement ?? 'none') !== 'none' && !figureImages?.length],
      ['P5', !copyright?.tier || !copyright.originKind],
      ['P6', options.blacklistSourceNos.includes(sourceNo ?? '')],
      ['P7', seen.has(content)],
      ['P8', !template || !isActive(template), mapped],
    )
    if (errs.length === 0) seen.add(content)
    const templateFrom = template ? (mapped ? ('map' as const) : ('auto' as const)) : undefined
    const verdict = {
      index,
      sourceNo,
      ok: errs.length === 0,
      errs,
      warns: failing(['W1', !item.analysis]),
      templateFrom,
    }
    return { item, template, verdict }
  })
  return { pointId: point?._id ?? '', fileErrors, judged }
}

answer<typeof api.checkExtractedImport, ExtractedImport>('POST /admin/questions/import-extracted/check', ({ body }) => {
  const { fileErrors, judged } = inspect(body)
  const items = judged.map(({ item }) => item)
  const passed = countOf(judged, ({ verdict }) => verdict.ok)
  const filledFields = items.flatMap((item) => Object.entries(item).filter(([, value]) => String(value ?? '') !== ''))
  const stats = {
    total: items.length,
    passed,
    blocked: items.length - passed,
    withFigures: countOf(items, ({ figureImages }) => figureImages?.length),
    figureCount: sumOf(items, ({ figureImages }) => figureImages?.length ?? 0),
    fieldPresence: countsBy(filledFields, ([field]) => field),
    copyrightTierDist: countsBy(items, ({ copyright }) => copyright?.tier ?? 'unknown'),
  }
  return { fileErrors, stats, verdicts: judged.map(({ verdict }) => verdict) }
})

answer<typeof api.commitExtractedImport, ExtractedImport>(
  'POST /admin/questions/import-extracted/commit',
  ({ body }) => {
    const { pointId, fileErrors, judged } = inspect(body)
    if (fileErrors.length > 0) throw badRequest(fileErrors.map(formatGateIssue).join(';'))
    const rows = judged.map(({ item, template, verdict: { sourceNo, ok, errs } }) => {
      const kept = { ...item, analysis: body.options.dropFields.includes('analysis') ? '' : item.analysis } as Incoming
      if (ok) takeIntoBank(kept, pointId, template, { source: 'extracted', sourceNo, copyright: item.copyright })
      return { sourceNo, imported: ok, reasons: errs.map(formatGateIssue) }
    })
    return { rows }
  },
)
