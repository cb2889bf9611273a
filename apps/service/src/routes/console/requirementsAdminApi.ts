import { countModes, topicGroups } from '@vellora/curriculum/modeGroups.ts'
import type { DrillQuestion, RequirementModeEntry, requirementsAdminApi } from '#api/requirementsAdminApi.ts'
import type { ExamModeGroup } from '#domain/examModes.ts'
import { plainAnalysisOf } from '#model/judge/wording.ts'
import { bankQuestions, bankRecords } from '#model/practice/bankRecords.ts'
import { allQuestions, type Question } from '#model/practice/questions.ts'
import { allTemplates } from '#model/practice/templates.ts'
import { ancestorOf, contentNodeOf, pointOf } from '#model/school/contentNodes.ts'
import { modeIdOf } from '#model/school/knowledge.ts'
import {
  contractOf,
  findRequirement,
  modeGroupsOf,
  SYLLABUS,
  SYLLABUS_SOURCE,
  subjectOf,
} from '#model/school/syllabus.ts'
import { gradesOf } from '#model/school/textbook.ts'
import { answer } from '#server/answer.ts'
import { notFound } from '#server/errors.ts'
import { countOf, sumOf } from '#server/sums.ts'

const PATH = '/admin/requirements'
const MOST_QUESTIONS = 100

/** Each question with the requirement and the way of examining that its answers are booked under. */
const anchored = () =>
  allQuestions().map((question) => {
    const point = pointOf(question.knowledgePointIds[0])
    const modeId = question.modeId ?? (point && modeIdOf(point, question.difficulty))
    return { question, reqId: question.reqId ?? point?.reqId, modeId }
  })

/** A template covers what its questions test. */
function covering() {
  const all = anchored()
  const isFrom = (id: string, { templateInfo, templateId }: Question) =>
    (templateInfo?.template_id ?? templateId) === id
  return allTemplates().map((template) => {
    const reqIds = all.flatMap(({ question, reqId }) =>
      reqId && isFrom(template.template_id, question) ? [reqId] : [],
    )
    return { template, reqIds: [...new Set(reqIds)] }
  })
}

answer<typeof requirementsAdminApi.list>(`GET ${PATH}`, () => {
  const questions = anchored()
  const active = covering().filter(({ template, reqIds }) => template.status === 'active' && reqIds.length)
  const items = [...SYLLABUS].flatMap(([subject, source]) =>
    source.topics.flatMap((topic) =>
      topic.items.map((item) => ({
        reqId: item.id,
        kind: 'content' as const,
        // The English requirements are the points of the grammar training.
        isSpecial: subject === '英语',
        shortName: item.name,
        text: item.clause,
        subject,
        part: item.stage === '高中' ? '高中' : '义务教育',
        domain: item.branch || topic.name,
        stage: item.stage,
        topic: topic.name,
        grades: `${[...new Set(gradesOf(subject, item.stage))].join('～')} 年级`,
        templateCount: countOf(active, ({ reqIds }) => reqIds.includes(item.id)),
        questionCount: countOf(questions, ({ reqId }) => reqId === item.id),
        layers: {
          l2Count: item.directions.length,
          l3Count: sumOf(item.directions, ({ elements }) => elements.length),
          l4Count: countModes(source, topic, item),
        },
      })),
    ),
  )
  return { items, source: SYLLABUS_SOURCE }
})

answer<typeof requirementsAdminApi.templates>(`GET ${PATH}/templates`, ({ query }) => {
  const { reqId = '', status = 'active', limit = '200' } = query
  const found = covering().filter(
    ({ template, reqIds }) => reqIds.includes(reqId) && (status === 'all' || template.status === status),
  )
  const items = found.slice(0, Number(limit)).map(({ template, reqIds }) => ({
    templateId: template.template_id,
    knowledgePoint: contentNodeOf(template.knowledge_point_id)?.name ?? '',
    type: template.type,
    difficulty: template.difficulty,
    status: template.status,
    requirementIds: reqIds,
    qualityScore: template.quality_score,
    subject: ancestorOf(contentNodeOf(template.knowledge_point_id), 'subject')?.name ?? '',
    stage: contentNodeOf(template.knowledge_point_id)?.stage ?? '',
    version: template.version,
    updatedAt: template.updatedAt,
  }))
  return { items, total: found.length, returned: items.length }
})

answer<typeof requirementsAdminApi.layers>(`GET ${PATH}/layers`, ({ query }) => {
  const item = findRequirement(query.reqId)
  if (!item) throw notFound('学习项')
  const source = SYLLABUS.get(subjectOf(item))!
  const topic = source.topics.find(({ items }) => items.includes(item))!
  const questions = anchored()
  const entriesOf = (groups: ExamModeGroup[]): RequirementModeEntry[] =>
    groups.flatMap(({ kind: tier, rows }) =>
      rows.map((row) => ({ ...row, tier, questionCount: countOf(questions, ({ modeId }) => modeId === row.modeId) })),
    )
  const modes = (wanted: (group: ExamModeGroup) => boolean) => entriesOf(modeGroupsOf(item).filter(wanted))
  return {
    contract: contractOf(item),
    directions: item.directions.map(({ canDo, elements }, index) => ({
      index,
      canDoText: canDo,
      elements: elements.map(({ text }, at) => ({
        index: at,
        text,
        modes: modes(({ dirIndex, elementText }) => dirIndex === index && elementText === text),
      })),
      modes: modes(({ kind, dirIndex }) => kind === 'dir' && dirIndex === index),
    })),
    itemModes: modes(({ kind }) => kind === 'item'),
    topicModes: entriesOf(topicGroups(source, topic)),
    looseQuestionCount: countOf(questions, ({ reqId, modeId }) => reqId === item.id && !modeId),
  }
})

answer<typeof requirementsAdminApi.questions>(`GET ${PATH}/questions`, ({ query }) => {
  const statuses = new Map(bankQuestions().map(({ _id, status }) => [_id, status]))
  const [baseline] = bankRecords().actions
  const found = anchored().filter(({ reqId, modeId }) =>
    query.modeId ? modeId === query.modeId : reqId === query.reqId,
  )
  const items = found.slice(0, MOST_QUESTIONS).map(({ question, reqId, modeId }): DrillQuestion => {
    const { _id: id, type, difficulty, subject, stage, content, options, answer, answers } = question
    return {
      id,
      type,
      difficulty,
      subject,
      stage,
      content,
      options,
      answer,
      answers,
      modeId,
      via: modeId ? ['tested', 'mode'] : ['tested'],
      status: statuses.get(id),
      figureRequirement: question.figure_requirement,
      hasFigure: Boolean(question.figureImageId),
      analysis: plainAnalysisOf(question),
      testedReqIds: reqId ? [reqId] : [],
      createdAt: question.intake?.at ?? (baseline.touched[id] && baseline.at),
    }
  })
  return { items, total: found.length, returned: items.length, limit: MOST_QUESTIONS, modeId: query.modeId }
})
