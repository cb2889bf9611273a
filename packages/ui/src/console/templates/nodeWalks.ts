// The knowledge structure arrives as a flat list; these walk it upwards.
import type { ContentNode } from '#service/api/contentNodesApi.ts'

type Nodes = readonly ContentNode[]

/** The node itself and five ancestors; this also ends a circle of parents. */
const WALK_LENGTH = 6

const indexes = new WeakMap<Nodes, Map<string, ContentNode>>()

/** Made once for each list, so a list must not be changed in place. */
export function nodesById(nodes: Nodes): ReadonlyMap<string, ContentNode> {
  let index = indexes.get(nodes)
  if (!index) {
    index = new Map()
    for (const node of nodes) index.set(node._id, node)
    indexes.set(nodes, index)
  }
  return index
}

function nearest(nodeType: ContentNode['nodeType'], nodeId: string, nodes: Nodes): ContentNode | undefined {
  const index = nodesById(nodes)
  let node = index.get(nodeId)
  for (let step = 0; node && step < WALK_LENGTH; step++) {
    if (node.nodeType === nodeType) return node
    node = node.parentId ? index.get(node.parentId) : undefined
  }
}

export const subjectOfNode = (nodeId: string, nodes: Nodes): string | undefined =>
  nearest('subject', nodeId, nodes)?.name

export const stageOfNode = (nodeId: string, nodes: Nodes): string | undefined => nearest('stage', nodeId, nodes)?.stage

export const subjectNamesOf = (nodes: Nodes): string[] => [
  ...new Set(nodes.filter(({ nodeType }) => nodeType === 'subject').map(({ name }) => name)),
]

export const activeKnowledgePoints = (nodes: Nodes, subject?: string, stage?: string): ContentNode[] =>
  nodes.filter(
    ({ _id, nodeType, status }) =>
      nodeType === 'knowledge_point' &&
      status === 'active' &&
      (!subject || subjectOfNode(_id, nodes) === subject) &&
      (!stage || stageOfNode(_id, nodes) === stage),
  )

/** A tab's chosen knowledge point, among the points that its subject and stage leave. */
export interface PointChoice {
  nodes: readonly ContentNode[]
  points: readonly ContentNode[]
  subject: string
  stage: string
  pointId: string
}

/** The name of an offered point: the chosen one, unless another is asked for. */
export const offeredName = ({ points, pointId }: PointChoice, id = pointId): string | undefined =>
  points.find(({ _id }) => _id === id)?.name
