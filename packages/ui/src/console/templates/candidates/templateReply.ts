// Templates as a chat site writes them: what is asked for, and how the reply is brought into record form.
import { CAPABILITY_DIMENSIONS } from '#domain/dimensions.ts'
import { entryOf } from '#domain/lookup.ts'
import { SCHOOL_STAGE_LABELS } from '#domain/school.ts'
import { ERROR_CAUSES, normalizeQuestionType, QUESTION_TYPES, SENTENCE_ERROR_CAUSE_MAP } from '#domain/subjects.ts'
import { isRecord } from '#domain/values.ts'
import { failureMessage } from '#kit/data/errorText.ts'
import type { TemplateCandidate } from '#service/api/templatesAdminApi.ts'
import { offeredName, type PointChoice, stageOfNode, subjectOfNode } from '../nodeWalks.ts'

export function buildTemplatePrompt(choice: PointChoice): string {
  const subject = subjectOfNode(choice.pointId, choice.nodes)
  const stage = entryOf(SCHOOL_STAGE_LABELS, stageOfNode(choice.pointId, choice.nodes))
  const types = entryOf(QUESTION_TYPES, subject) ?? ['选择题', '填空题', '解答题']
  const causes = entryOf(ERROR_CAUSES, subject) ?? []
  const shape = {
    type: types[0],
    difficulty: 2,
    difficulty_range: [1, 3],
    thought: { given: ['题目给出的条件'], relation_chain: ['第一步', '第二步'], question_intent: '设问意图' },
    capability_impact: [
      { dimension: '理解力', weight: 0.6 },
      { dimension: '逻辑推理', weight: 0.4 },
    ],
    related_points: ['关联知识点'],
    error_types: causes.slice(0, 1),
    scoring: '评分办法',
    answer_requirement: '作答要求',
  }
  return [
    `你是${stage ?? ''}${subject ?? ''}命题教师。请为考点「${offeredName(choice) ?? '未知考点'}」设计 6 到 10 个题目模板。`,
    '模板是出题的思想蓝图:写清给什么条件、经过哪几步推理、要考查什么,不写具体题目和数据。各模板的思想链不能相同,题型和难度要有梯度。',
    '',
    `1. type 只能取:${types.join('、')}。`,
    '2. difficulty 是 1 到 5 的整数;difficulty_range 是据此出题的最低和最高难度。',
    `3. capability_impact 的 dimension 只能取:${CAPABILITY_DIMENSIONS.join('、')};weight 是小数,合计为 1。`,
    causes.length > 0 ? `4. error_types 最多 3 项,只能取:${causes.join('、')}。` : '4. error_types 留空。',
    '5. type、difficulty、thought、capability_impact 缺一不可。',
    '',
    '只回复一个 JSON 对象,不加任何说明,格式如下:',
    JSON.stringify({ items: [shape] }),
  ].join('\n')
}

type Fields = Record<string, unknown>

function weightOf(value: unknown): number {
  const text = typeof value === 'string' ? value.trim() : null
  const weight = text?.endsWith('%') ? Number(text.slice(0, -1)) / 100 : Number(value)
  return Number.isFinite(weight) ? weight : 0
}

export const normalizeCapabilityImpact = (value: unknown): TemplateCandidate['capability_impact'] =>
  (Array.isArray(value) ? value : [])
    .filter(isRecord)
    .map((entry) => ({
      dimension: String(entry.dimension ?? entry.维度 ?? entry.name ?? '').trim(),
      weight: weightOf(entry.weight ?? entry.权重 ?? entry.percent ?? 0),
    }))
    .filter(({ dimension }) => dimension)

export function normalizeErrorTypes(value: unknown, subject: string | undefined): string[] {
  const allowed = entryOf(ERROR_CAUSES, subject) ?? []
  const labels = (Array.isArray(value) ? value : [])
    .flatMap((element) => String(element ?? '').split(/[、,，;；]/))
    .map((part) => part.trim())
    .map((part) => (allowed.includes(part) ? part : (entryOf(SENTENCE_ERROR_CAUSE_MAP, part) ?? '')))
    .filter((label) => allowed.includes(label))
  return [...new Set(labels)].slice(0, 3)
}

/** A word such as 中等 is no difficulty, and neither is an empty text, which would count as 0. */
const isNumeric = (value: unknown): boolean =>
  Number.isFinite(typeof value === 'string' && value.trim() ? Number(value) : value)

const isTemplate = (entry: unknown): entry is Fields =>
  isRecord(entry) &&
  !!entry.type &&
  isNumeric(entry.difficulty) &&
  (isRecord(entry.thought) || (typeof entry.thought === 'string' && entry.thought !== '')) &&
  Array.isArray(entry.capability_impact)

// The fields keep this order, because candidates are compared as JSON text. The thought goes on as it came, even a text.
const candidateOf = (entry: Fields, subject: string | undefined) =>
  ({
    type: normalizeQuestionType(entry.type as string, subject),
    difficulty: Number(entry.difficulty),
    difficulty_range: Array.isArray(entry.difficulty_range) ? entry.difficulty_range : [1, 5],
    thought: entry.thought,
    capability_impact: normalizeCapabilityImpact(entry.capability_impact),
    related_points: Array.isArray(entry.related_points) ? entry.related_points : [],
    error_types: normalizeErrorTypes(entry.error_types, subject),
    scoring: String(entry.scoring ?? ''),
    answer_requirement: String(entry.answer_requirement ?? ''),
  }) as TemplateCandidate

export type ParsedReply = { items: TemplateCandidate[]; error?: undefined } | { items?: undefined; error: string }

/** Reads the JSON between the first and the last brace; prose and code fences around it do no harm. */
export function parseTemplateReply(reply: string | null | undefined, subject: string | undefined): ParsedReply {
  const text = (reply ?? '').trim()
  if (!text) return { error: '回复为空(可能 AI 尚未生成完成,请稍后重新读取)' }
  const [first, end] = [text.indexOf('{'), text.lastIndexOf('}') + 1]
  if (first < 0 || end <= first) return { error: '回复中没有 JSON 对象(缺少 { 或 })' }

  let value: Fields
  try {
    value = JSON.parse(text.slice(first, end))
  } catch (failure) {
    return {
      error: `JSON 解析失败: ${failureMessage(failure, '')}(截取 ${first}~${end} 字符;多为长回复被网页分段渲染截断——请等 AI 完全生成后再读取,或手动从网页复制完整 JSON 回填)`,
    }
  }
  const entries: unknown[] = Array.isArray(value.items) ? value.items : [value]
  const kept = entries.filter(isTemplate)
  if (kept.length === 0)
    return {
      error: `共解析出 ${entries.length} 项,均缺必需字段(type/difficulty/thought/capability_impact),无法作为模板`,
    }
  try {
    return { items: kept.map((entry) => candidateOf(entry, subject)) }
  } catch (failure) {
    return { error: `模板字段规范化失败: ${failureMessage(failure, '')}` }
  }
}
