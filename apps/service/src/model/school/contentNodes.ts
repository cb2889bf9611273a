// The knowledge structure as operators keep it: subject > stage > module > knowledge point.
import type { CapabilityNode } from '#api/capabilityApi.ts'
import type { ContentNode } from '#api/contentNodesApi.ts'
import { SCHOOL_STAGE_LABELS } from '#domain/school.ts'
import { QUESTIONS } from '#seed/questionBank.ts'
import type { Schooling } from '#seed/schooling.ts'
import { notFound } from '#server/errors.ts'
import { slice } from '#server/store.ts'
import { KNOWLEDGE_GROUPS, type KnowledgePoint, POINTS } from './knowledge.ts'

const GRADES = { primary: [1, 6], junior: [7, 9], senior: [10, 12], university: [] }

function seedNodes(): ContentNode[] {
  const nodes = new Map<string, ContentNode>()
  const put = (node: ContentNode) => nodes.set(node._id, { status: 'active', ...node })
  for (const { id, name, subject, module, parentId, order = 0 } of POINTS) {
    const stage = QUESTIONS.find(({ knowledgePointIds }) => knowledgePointIds.includes(id))?.stage ?? 'junior'
    const [subjectId, stageId, moduleId] = [`subject-${subject}`, `stage-${subject}-${stage}`, `${parentId}-${stage}`]
    put({ _id: subjectId, nodeType: 'subject', name: subject, parentId: null })
    put({ _id: stageId, nodeType: 'stage', name: SCHOOL_STAGE_LABELS[stage], parentId: subjectId, stage })
    put({ _id: moduleId, nodeType: 'module', name: module, parentId: stageId, stage })
    const place = { parentId: moduleId, stage, grade_range: [...GRADES[stage]], order }
    put({ _id: id, nodeType: 'knowledge_point', name, ...place })
  }
  return [...nodes.values()]
}

/** Those out of use included; changed in place. A point has the id that its questions name. */
export const contentNodes = slice('contentNodes', 2, seedNodes, {
  2: (old: ContentNode[]) =>
    old.map((node) => (String(node.grade_range) === '3,6' ? { ...node, grade_range: [...GRADES.primary] } : node)),
})

export const contentNodeOf = (id: string | null | undefined): ContentNode | undefined =>
  contentNodes().find(({ _id }) => _id === id)

export function requireContentNode(id: string | undefined): ContentNode {
  const node = contentNodeOf(id)
  if (!node) throw notFound('知识点')
  return node
}

/** The node itself, or the nearest above it, of this type. */
export function ancestorOf(node: ContentNode | undefined, type: ContentNode['nodeType']): ContentNode | undefined {
  return !node || node.nodeType === type ? node : ancestorOf(contentNodeOf(node.parentId), type)
}

export function addContentNode(node: Omit<ContentNode, '_id'>): ContentNode {
  const stage = contentNodeOf(node.parentId)?.stage
  const added: ContentNode = { _id: `node-new-${contentNodes().length + 1}`, status: 'active', stage, ...node }
  contentNodes().push(added)
  return added
}

const isPoint = ({ nodeType }: ContentNode) => nodeType === 'knowledge_point'
const isOpen = ({ status }: ContentNode) => status !== 'offline'

const REQUIREMENTS = new Map(POINTS.map(({ id, reqId }) => [id, reqId]))

const subjectOf = (node: ContentNode): string => ancestorOf(node, 'subject')?.name ?? ''

/** A point that operators added gathers its answers under an id of its own. */
const reqIdOf = (node: ContentNode): string => REQUIREMENTS.get(node._id) ?? `${subjectOf(node)}|${node._id}`

function pointFrom(node: ContentNode): KnowledgePoint {
  const { _id: id, name, parentId, order } = node
  return {
    id,
    name,
    subject: subjectOf(node),
    nodeType: 'knowledge_point',
    order: order ?? undefined,
    gradeRange: node.grade_range,
    // Pupils see one module for all stages.
    parentId: parentId?.replace(/-[a-z]+$/, '') ?? null,
    module: contentNodeOf(parentId)?.name ?? '',
    reqId: reqIdOf(node),
  }
}

/** Those out of use included. */
export const allPoints = (): KnowledgePoint[] => contentNodes().filter(isPoint).map(pointFrom)
export const openPoints = (): KnowledgePoint[] =>
  contentNodes()
    .filter((node) => isPoint(node) && isOpen(node))
    .map(pointFrom)

/** The first that stands for a requirement. */
export function pointFor(reqId: string | undefined): KnowledgePoint | undefined {
  const node = contentNodes().find((each) => isPoint(each) && reqIdOf(each) === reqId)
  return node && pointFrom(node)
}

/** False when operators took the knowledge point that the requirement stands for out of use. */
export function isOffered(reqId: string): boolean {
  const standsFor = (point: KnowledgePoint) => point.reqId === reqId
  return openPoints().some(standsFor) || !allPoints().some(standsFor)
}

export function pointOf(id: string | null | undefined): KnowledgePoint | undefined {
  const node = contentNodeOf(id)
  return node && isPoint(node) ? pointFrom(node) : undefined
}

/** The pupils' tree: the points in use, named and placed as operators left them. */
export const offeredKnowledge = (): CapabilityNode[] => [...KNOWLEDGE_GROUPS, ...openPoints()]

/** What names no grades is for all; they tell nothing of students. */
export function isForGrade({ gradeRange = [] }: CapabilityNode, { stage, grade }: Schooling): boolean {
  const [first, last] = gradeRange
  return first === undefined || stage === 'university' || (first <= grade && grade <= last)
}

export function findNode(nodeId: string): CapabilityNode {
  const node = KNOWLEDGE_GROUPS.find(({ id }) => id === nodeId) ?? pointOf(nodeId)
  if (!node) throw notFound('知识点')
  return node
}
