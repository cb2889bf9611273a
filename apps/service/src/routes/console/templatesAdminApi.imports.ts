import type { QuestionRights } from '#api/copyrightAdminApi.ts'
import type {
  templatesAdminApi as api,
  ExamQuestionImport,
  ExtractedImport,
  GateIssue,
} from '#api/templatesAdminApi.ts'
import { isOneOf } from '#domain/lookup.ts'
import { SCHOOL_STAGE_LABELS } from '#domain/school.ts'
import { isPlainObject } from '#domain/values.ts'
import { inLedger } from '#model/practice/bankRecords.ts'
import { pictureIn } from '#model/practice/importedFigures.ts'
import { stemOf } from '#model/practice/printedText.ts'
import {
  type Incoming,
  isAnswerable,
  lacksOptions,
  repeatsOption,
  requireOptions,
  stemsInBank,
  takeIntoBank,
  templateFor,
} from '#model/practice/questionIntake.ts'
import { isActive, requireTemplate, subjectOfPoint, templateOf } from '#model/practice/templates.ts'
import { contentNodes, requireContentNode } from '#model/school/contentNodes.ts'
import { formatGateIssue, type GATE_ISSUE_LABELS } from '#page/console/templates/extract/importTables.ts'
import { answer } from '#server/answer.ts'
import { badRequest } from '#server/errors.ts'
import { countOf, countsBy, sumOf } from '#server/sums.ts'

answer<typeof api.importExam, ExamQuestionImport>(
  'POST /admin/questions/import-exam',
  { difficulty: 'number', options: ['text'] },
  ({ body, person }) => {
    const pointId = requireContentNode(body.knowledgePointId)._id
    requireOptions(body)
    if (faultyFields(body).length > 0) throw badRequest('题干、答案、题型或难度不完整')
    if (showsPicture(body)) throw badRequest('题干里的图片不能入库')
    if (stemsInBank().has(stemOf(body.content))) throw badRequest('题库里已有这道题')
    const template = body.templateId ? requireTemplate(body.templateId) : templateFor(pointId, body.type)
    const { _id } = inLedger('status', { act: 'ingest', by: person.name, note: '真题入库' }, () =>
      takeIntoBank(body, pointId, template, { source: 'exam_import', isRealExam: true }),
    )
    const templateWarning = template ? undefined : '该考点还没有同题型的启用模板，这道题暂未绑定'
    return { questionId: _id, templateId: template?.template_id, templateWarning }
  },
)

/** As it stands in the file, whatever that holds. */
type Item = Partial<Incoming> & {
  sourceNo?: string
  answer_verified?: boolean
  figureImages?: unknown
  copyright?: QuestionRights
}

const isKind = (type: unknown): type is Incoming['type'] => isOneOf(['choice', 'fill', 'essay'], type)

const isFilled = (value: unknown) => typeof value === 'string' && value.trim() !== ''

function faultyFields(item: Item): string[] {
  const { content, answer, type, difficulty, options } = item
  const areOptions = !options || (Array.isArray(options) && options.every(isFilled))
  const sound = {
    content: isFilled(content) && stemOf(content) !== '',
    answer: isFilled(answer) && (!areOptions || isAnswerable(item as Incoming)),
    type: isKind(type),
    difficulty: [1, 2, 3, 4, 5].includes(difficulty ?? 0),
    options: areOptions && !lacksOptions(item as Incoming) && !repeatsOption(item as Incoming),
    analysis: typeof (item.analysis ?? '') === 'string',
  }
  return Object.entries(sound).flatMap(([field, isSound]) => (isSound ? [] : field))
}

const imagesOf = ({ figureImages }: Item): unknown[] => [figureImages ?? []].flat()
const picturesOf = (item: Item): string[] => imagesOf(item).flatMap((entry) => pictureIn(entry) ?? [])

/** Stems are kept as text. */
const showsPicture = ({ content }: Item) => /<img\b/i.test(String(content))

/** Whether a picture is needed and there is none, or one that came can't be read. */
function lacksFigure(item: Item): boolean {
  const isNeeded = (item.figure_requirement ?? 'none') !== 'none' || showsPicture(item)
  return picturesOf(item).length < Math.max(imagesOf(item).length, isNeeded ? 1 : 0)
}

/** Whatever stands in the text or is a strip of formulas is needed to answer. */
const figureRequirementOf = ({ figure_requirement: needed }: Item) =>
  ['embedded', 'formula_strip'].includes(needed ?? '') ? 'required' : needed

type Gate = [code: keyof typeof GATE_ISSUE_LABELS, fails: unknown, value?: unknown]

const failing = (...gates: Gate[]): GateIssue[] =>
  gates.flatMap(([a, fails, value]) => (fails ? { a, v: String(value ?? '') } : []))

/** The gates of the file, then those of each question. */
function inspect({ meta, items, options }: ExtractedImport) {
  if (!Array.isArray(items)) throw badRequest('缺少题目')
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
    const item: Item = isPlainObject(entry) ? entry : {}
    const { sourceNo, copyright } = item
    const content = stemOf(item.content)
    const mapped = options.templateMap.find((pair) => pair.sourceNo === sourceNo)?.templateId
    const template = mapped
      ? templateOf(mapped)
      : isKind(item.type)
        ? templateFor(point?._id ?? '', item.type)
        : undefined
    const faults = faultyFields(item)
    const forbidden = /见原卷|答案略|无法识别/.exec(content)?.[0]
    const errs = failing(
      ['P1', faults.length, faults.join('、')],
      ['P2', !item.answer_verified],
      ['P3', forbidden, forbidden],
      ['P4', lacksFigure(item)],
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

const FIELDS = {
  'meta!': {},
  'options!': { 'dropFields!': ['text'], 'blacklistSourceNos!': ['text'], 'templateMap!': [{}] },
} as const

answer<typeof api.checkExtractedImport, ExtractedImport>(
  'POST /admin/questions/import-extracted/check',
  FIELDS,
  ({ body }) => {
    const { fileErrors, judged } = inspect(body)
    const items = judged.map(({ item }) => item)
    const passed = countOf(judged, ({ verdict }) => verdict.ok)
    const filledFields = items.flatMap((item) => Object.entries(item).filter(([, value]) => String(value ?? '') !== ''))
    const stats = {
      total: items.length,
      passed,
      blocked: items.length - passed,
      withFigures: countOf(items, (item) => imagesOf(item).length),
      figureCount: sumOf(items, (item) => imagesOf(item).length),
      fieldPresence: countsBy(filledFields, ([field]) => field),
      copyrightTierDist: countsBy(items, ({ copyright }) => copyright?.tier ?? 'unknown'),
    }
    return { fileErrors, stats, verdicts: judged.map(({ verdict }) => verdict) }
  },
)

answer<typeof api.commitExtractedImport, ExtractedImport>(
  'POST /admin/questions/import-extracted/commit',
  FIELDS,
  ({ body, person }) => {
    const { pointId, fileErrors, judged } = inspect(body)
    if (fileErrors.length > 0) throw badRequest(fileErrors.map(formatGateIssue).join(';'))
    const isDropped = (field: string) => body.options.dropFields.includes(field)
    const take = () =>
      judged.map(({ item, template, verdict: { sourceNo, ok, errs } }) => {
        const kept = {
          ...item,
          analysis: isDropped('analysis') ? '' : item.analysis,
          figure_requirement: figureRequirementOf(item),
          figures: isDropped('figureImages') ? [] : picturesOf(item),
        } as Incoming
        if (ok) takeIntoBank(kept, pointId, template, { source: 'exam_import', sourceNo, copyright: item.copyright })
        return { sourceNo, imported: ok, reasons: errs.map(formatGateIssue) }
      })
    return { rows: inLedger('status', { act: 'ingest', by: person.name, note: '提取题目入库' }, take) }
  },
)
