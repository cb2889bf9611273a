import type { ContentNode } from '#service/api/contentNodesApi.ts'
import { typedNumber } from '../shared/typedNumber.ts'
import { nodesById } from '../templates/nodeWalks.ts'

const MOST_LEVELS = 6

/** A node with what follows from its place in the tree. */
export interface PlacedNode {
  node: ContentNode
  /** The ancestors' names, root first. */
  path: string
  subject: string
  stage: string
  active: boolean
  templates: number
  /** Name and path in lower case. */
  searched: string
}

export function placeNodes(nodes: readonly ContentNode[]): PlacedNode[] {
  const byId = nodesById(nodes)
  /** What all children of a node have in common. */
  const places = new Map<string, Pick<PlacedNode, 'path' | 'subject' | 'stage'>>()
  const placeUnder = (parentId: string) => {
    const line: ContentNode[] = []
    for (let at = byId.get(parentId); at && line.length < MOST_LEVELS; at = byId.get(at.parentId ?? '')) line.push(at)
    const nameOf = (type: string) =>
      line.slice(0, MOST_LEVELS - 1).find(({ nodeType }) => nodeType === type)?.name ?? ''
    const names = line.map(({ name }) => name).reverse()
    return { path: names.join(' > '), subject: nameOf('subject'), stage: nameOf('stage') }
  }
  return nodes.map((node) => {
    const { nodeType, name } = node
    const parentId = node.parentId ?? ''
    const place = places.get(parentId) ?? placeUnder(parentId)
    places.set(parentId, place)
    return {
      node,
      path: place.path,
      subject: nodeType === 'subject' ? name : place.subject,
      stage: nodeType === 'stage' ? name : place.stage,
      active: (node.status ?? 'active') === 'active',
      templates: node.activeTemplateCount ?? 0,
      searched: `${name}\n${place.path}`.toLowerCase(),
    }
  })
}

export const ofType = (placed: PlacedNode[], type: ContentNode['nodeType']) =>
  placed.filter(({ node }) => node.nodeType === type)

export const fullName = ({ path, node }: PlacedNode): string => `${path} > ${node.name}`

export const isEmptyPoint = ({ active, templates }: PlacedNode): boolean => active && templates === 0
export const hasDanglingTemplates = ({ active, templates }: PlacedNode): boolean => !active && templates > 0

export const gradeText = ({ grade_range: grades }: ContentNode): string =>
  grades?.length ? `${grades[0]}-${grades[1]} 年级` : '—(任意年级)'

export function filterPoints(points: PlacedNode[], by: Record<'status' | 'subject' | 'stage' | 'search', string>) {
  const search = by.search.trim().toLowerCase()
  return points.filter(
    ({ node, subject, stage, searched }) =>
      (by.status === 'all' || (node.status ?? 'active') === by.status) &&
      (!by.subject || subject === by.subject) &&
      (!by.stage || stage === by.stage) &&
      searched.includes(search),
  )
}

export const moveTargets = (points: PlacedNode[], source: PlacedNode) =>
  points.filter(({ node, active, subject }) => active && subject === source.subject && node._id !== source.node._id)

/** Half a range would go out as none, which opens the point to every grade. */
export function newGradeRange(first: string, last: string): number[] {
  const filled = [first, last].filter((text) => text.trim())
  if (filled.length === 1) throw new Error('适用年级的起、止要么都填,要么都留空')
  return filled.map((text) => typedNumber(text, '适用年级'))
}

export const editFormOf = ({ name, parentId, grade_range, order, status }: ContentNode) => ({
  name,
  parentId: parentId ?? '',
  grades: (grade_range ?? []).join(','),
  order: String(order ?? ''),
  status: status === 'offline' ? ('offline' as const) : ('active' as const),
})

export type PointForm = ReturnType<typeof editFormOf>

/** The fields that differ from the node as it was loaded; throws for a text that is no number. */
export function changedFields(node: ContentNode, form: PointForm): Partial<ContentNode> {
  const loaded = editFormOf(node)
  const [name, grades, order] = [form.name.trim(), form.grades.trim(), form.order.trim()]
  return {
    ...(name !== loaded.name && { name }),
    ...(form.parentId && form.parentId !== loaded.parentId && { parentId: form.parentId }),
    ...(grades !== loaded.grades && {
      grade_range: grades ? grades.split(/[,，]/).map((part) => typedNumber(part, '适用年级')) : [],
    }),
    ...(order !== loaded.order && { order: order ? typedNumber(order, '教材位次') : null }),
    ...(form.status !== (node.status ?? 'active') && { status: form.status }),
  }
}
