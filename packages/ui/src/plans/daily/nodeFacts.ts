import { entryOf } from '#domain/lookup.ts'
import { SCHOOL_STAGE_LABELS } from '#domain/school.ts'
import type { CapabilityNode, SubjectTree } from '#service/api/capabilityApi.ts'

/** What the capability tree knows of a task's knowledge point. */
export interface NodeFacts {
  nodeId: string
  name: string
  subjectName: string | null
  stageLabel: string | null
  moduleName: string | null
  gradeRange: number[]
  studentGrade: number | null
  assessed: boolean
  masteryScore: number | null
  confidence: number | null
  evidenceCount: number
  lastEvidenceAt: string | null
  siblingTotal: number
  siblingAssessedCount: number
  /** Assessed siblings with a lower score. */
  siblingLowerCount: number | null
  curriculumRankInModule: number | null
  moduleFollowerCount: number
  moduleFollowerNames: string[]
  subjectUnassessedTotal: number | null
  subjectUnassessedRankOfThis: number | null
}

const ANCESTORS = 5

const isPoint = ({ nodeType }: CapabilityNode) => nodeType === 'knowledge_point'
const isAssessed = ({ mastery }: CapabilityNode) => mastery?.assessed === true
const hasOrder = ({ order }: CapabilityNode) => typeof order === 'number'
const stageLabelOf = ({ stage }: CapabilityNode) => entryOf(SCHOOL_STAGE_LABELS, stage)

/** As the textbook goes; points without a place come last. */
const inTextbookOrder = (nodes: readonly CapabilityNode[]): CapabilityNode[] =>
  [...nodes].sort(
    (a, b) => Number(hasOrder(b)) - Number(hasOrder(a)) || (a.order ?? 0) - (b.order ?? 0) || (a.id < b.id ? -1 : 1),
  )

export function planTaskNodeFacts(tree: SubjectTree | null, nodeId: string | null | undefined): NodeFacts | null {
  const nodes = tree?.nodes ?? []
  const node = nodes.find(({ id }) => id === nodeId)
  if (!node) return null

  const line = [node]
  for (let up = parentOf(nodes, node); up && line.length <= ANCESTORS; up = parentOf(nodes, up)) line.push(up)
  const stageNode = line.find(({ nodeType }) => nodeType === 'stage')
  const module = line[1]?.nodeType === 'module' ? line[1] : null
  const subjectName = line.find(({ nodeType }) => nodeType === 'subject')?.name ?? node.subject ?? null

  const siblings = inTextbookOrder(nodes.filter((entry) => isPoint(entry) && entry.parentId === node.parentId))
  const place = hasOrder(node) ? siblings.indexOf(node) : -1
  const followers = place < 0 ? [] : siblings.slice(place + 1).filter(hasOrder)
  const assessedSiblings = siblings.filter(isAssessed)
  const masteryScore = isAssessed(node) ? (node.mastery?.score ?? null) : null

  const unassessed = inTextbookOrder(
    nodes.filter((entry) => isPoint(entry) && entry.subject === subjectName && !isAssessed(entry)),
  )
  const unassessedPlace = hasOrder(node) ? unassessed.indexOf(node) : -1

  return {
    nodeId: node.id,
    name: node.name,
    subjectName,
    stageLabel: (stageNode ? (stageLabelOf(stageNode) ?? stageNode.name) : module && stageLabelOf(module)) ?? null,
    moduleName: module?.name ?? null,
    gradeRange: node.gradeRange ?? [],
    studentGrade: tree?.grade ?? null,
    assessed: isAssessed(node),
    masteryScore,
    confidence: node.mastery?.confidence ?? null,
    evidenceCount: node.mastery?.evidenceCount ?? 0,
    lastEvidenceAt: node.mastery?.lastEvidenceAt ?? null,
    siblingTotal: siblings.length,
    siblingAssessedCount: assessedSiblings.length,
    siblingLowerCount:
      masteryScore === null
        ? null
        : assessedSiblings.filter(({ mastery }) => mastery && mastery.score < masteryScore).length,
    curriculumRankInModule: place < 0 ? null : place + 1,
    moduleFollowerCount: followers.length,
    moduleFollowerNames: followers.slice(0, 2).map(({ name }) => name),
    subjectUnassessedTotal: subjectName ? unassessed.length : null,
    subjectUnassessedRankOfThis: subjectName && unassessedPlace >= 0 ? unassessedPlace + 1 : null,
  }
}

const parentOf = (nodes: readonly CapabilityNode[], { parentId }: CapabilityNode): CapabilityNode | undefined =>
  parentId ? nodes.find(({ id }) => id === parentId) : undefined
