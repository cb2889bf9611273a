// The library of question templates. Their use, questions and reports are counted when they are shown.
import type { TemplateCandidate, TemplateRecord } from '#api/templatesAdminApi.ts'
import { ancestorOf, contentNodeOf, requireContentNode } from '#model/school/contentNodes.ts'
import { POINTS } from '#model/school/knowledge.ts'
import { joinListText } from '#page/console/templates/templateTables.ts'
import { QUESTIONS } from '#seed/questionBank.ts'
import { angleOn, blueprintOf, typesOf } from '#seed/templates.ts'
import { now, timeAgo } from '#server/days.ts'
import { notFound } from '#server/errors.ts'
import { dice } from '#server/random.ts'
import { slice } from '#server/store.ts'

export type Template = Omit<TemplateRecord, 'knowledge_point' | 'stats' | 'reportStats' | 'questionCount'> & {
  knowledge_point_id: string
  quality_score: number
  version: number
  createdAt: string
  updatedAt: string
}

/** Templates that are pasted may give their thought as a text. */
type Thinking = { thought: TemplateCandidate['thought'] | string }

/** Below this score quality governance takes a template offline. */
export const LOW_QUALITY = 50

/** A text that tells the whole thought is a chain of one step. */
const thoughtOf = ({ thought }: Thinking): TemplateCandidate['thought'] =>
  typeof thought === 'string' ? { relation_chain: [thought] } : thought

function stored(serial: number, candidate: TemplateCandidate, pointId: string, source: string, at: string): Template {
  const { type, difficulty, capability_impact, scoring, answer_requirement } = candidate
  return {
    _id: `template-${serial}`,
    template_id: `tpl-${String(serial).padStart(4, '0')}`,
    knowledge_point_id: pointId,
    status: 'active',
    source,
    type,
    difficulty,
    thought: thoughtOf(candidate),
    capability_impact,
    scoring,
    answer_requirement,
    difficulty_range: candidate.difficulty_range ?? [1, 5],
    related_points: candidate.related_points ?? [],
    error_types: candidate.error_types ?? [],
    quality_score: 70,
    version: 1,
    createdAt: at,
    updatedAt: at,
  }
}

function seedLibrary() {
  const { whole } = dice(56)
  const templates: Template[] = []
  const add = (candidate: TemplateCandidate, pointId: string, source: string, days: number, more: Partial<Template>) =>
    templates.push({ ...stored(templates.length + 1, candidate, pointId, source, timeAgo(days)), ...more })
  for (const question of QUESTIONS) {
    const own = { template_id: question.templateInfo?.template_id, quality_score: whole(78, 96) }
    add(blueprintOf(question), question.knowledgePointIds[0], 'derived', whole(95, 110), own)
  }
  for (const [place, { id, name, subject }] of POINTS.entries()) {
    const angle = (type: number, difficulty: number) => angleOn(name, subject, typesOf(subject)[type], difficulty)
    add(angle(0, 1), id, 'ai_generated', whole(111, 140), { quality_score: whole(60, 85) })
    const isWeak = place % 8 === 4
    add(angle(2, 4), id, 'ai_generated', whole(111, 140), { quality_score: isWeak ? 46 : whole(60, 85) })
    if (!isWeak) continue
    // The same idea once more, in other clothes: work for the clustering and for the removal of duplicates.
    add(angle(1, 4), id, 'ai_generated', 141, { quality_score: whole(38, 48) })
    add(angle(3, 4), id, 'ai_generated', 142, { quality_score: whole(25, 37), status: 'offline' })
  }
  return { templates, serial: templates.length, dedupMarked: [] as string[] }
}

type Library = ReturnType<typeof seedLibrary>

/** Thoughts were kept as texts, and a correction took such a text apart: a character under each number. */
function withWholeThoughts(old: Library): Library {
  const whole = ({ thought }: Template) => {
    const characters = Object.keys(thought).filter((key) => /^\d+$/.test(key))
    if (typeof thought === 'string' || !characters.length) return thoughtOf({ thought })
    const text = characters.map((key) => thought[key]).join('')
    return { relation_chain: [text, ...[thought.relation_chain ?? []].flat()] }
  }
  return { ...old, templates: old.templates.map((template) => ({ ...template, thought: whole(template) })) }
}

export const templateLibrary = slice('templates', 2, seedLibrary, { 2: withWholeThoughts })

/** Those offline included; changed in place. */
export const allTemplates = (): Template[] => templateLibrary().templates

export const isActive = ({ status }: Template): boolean => status === 'active'

export const templatesOf = (pointId: string | undefined): Template[] =>
  allTemplates().filter(({ knowledge_point_id }) => knowledge_point_id === pointId)

/** By the id of its record or by its code. */
export const templateOf = (id: string | undefined): Template | undefined =>
  allTemplates().find(({ _id, template_id }) => _id === id || template_id === id)

export function requireTemplate(id: string | undefined): Template {
  const template = templateOf(id)
  if (!template) throw notFound('模板')
  return template
}

export const subjectOfPoint = (pointId: string | undefined): string | undefined =>
  ancestorOf(contentNodeOf(pointId), 'subject')?.name

export function addTemplate(candidate: TemplateCandidate, pointId: string, source: string): Template {
  const template = stored(templateLibrary().serial + 1, candidate, requireContentNode(pointId)._id, source, now())
  templateLibrary().serial++
  allTemplates().push(template)
  return template
}

export const changeTemplate = (template: Template, fields: Partial<Template>): Template =>
  Object.assign(template, fields, { updatedAt: now() })

export function chainOf(thinking: Thinking): string {
  const thought = thoughtOf(thinking)
  return joinListText(thought.relation_chain) || JSON.stringify(thought)
}

/** The point's template in use that has the same type and the same chain of thought. */
export const duplicateOf = (candidate: TemplateCandidate, pointId: string | undefined): Template | undefined =>
  templatesOf(pointId).find(
    (one) => isActive(one) && one.type === candidate.type && chainOf(one) === chainOf(candidate),
  )
