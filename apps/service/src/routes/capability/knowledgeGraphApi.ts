// The graph of mathematics, made from the syllabus: one leaf a requirement.
import type { KnowledgeGraph, knowledgeGraphApi } from '#api/knowledgeGraphApi.ts'
import { type Requirement, requirementsOf } from '#model/syllabus.ts'
import { answer } from '#server/answer.ts'
import { notFound } from '#server/errors.ts'
import { slice } from '#server/store.ts'

type Edge = KnowledgeGraph['edges'][number]

const graphState = slice('knowledgeGraph', 1, () => ({ hasDerivedLinks: true }))

const SCHOOLS: Record<string, string> = { 第四学段: '初中', 高中: '高中' }
const stageOf = ({ stage }: Requirement) => `数学-${SCHOOLS[stage] ?? '小学'}`
const moduleOf = (requirement: Requirement) => `${stageOf(requirement)}/${requirement.topic}`

function typeOf({ name }: Requirement): string {
  if (/定理|公式|性质|判定|运算律/.test(name)) return 'theorem_formula'
  return /概念|认识|意义/.test(name) ? 'concept' : 'knowledge_point'
}

/** Stands in for the AI: a requirement is linked to the last one of another module that names the same thing. */
function derivedLinks(): Edge[] {
  if (!graphState().hasDerivedLinks) return []
  const termsOf = ({ name }: Requirement) => name.split(/[的与和及、，]/).filter((term) => term.length > 1)
  return requirementsOf('数学').flatMap((requirement, at, all) => {
    const earlier = all
      .slice(0, at)
      .findLast(
        (other) =>
          moduleOf(other) !== moduleOf(requirement) && termsOf(other).some((term) => requirement.name.includes(term)),
      )
    return earlier ? { source: earlier.id, target: requirement.id, relationType: 'related', sourceOf: 'derived' } : []
  })
}

function mathGraph(): KnowledgeGraph {
  const nodes = new Map([['math', { id: 'math', type: 'subject', name: '数学' }]])
  const edges: Edge[] = []
  const add = (id: string, type: string, name: string, parent: string) => {
    if (!nodes.has(id)) edges.push({ source: id, target: parent, relationType: 'parent' })
    nodes.set(id, { id, type, name })
  }
  requirementsOf('数学').forEach((requirement, at, all) => {
    const { id, name, topic } = requirement
    add(stageOf(requirement), 'stage', stageOf(requirement), 'math')
    add(moduleOf(requirement), 'module', topic, stageOf(requirement))
    add(id, typeOf(requirement), name, moduleOf(requirement))
    // Each builds on the one that is taught before it.
    const before = all.slice(0, at).findLast((other) => other.topic === topic)
    if (before) edges.push({ source: before.id, target: id, relationType: 'related', sourceOf: 'seed' })
  })
  return { nodes: [...nodes.values()], edges: [...edges, ...derivedLinks()] }
}

function checkGraph(graphId: string | undefined): void {
  if (graphId !== 'math') throw notFound('知识图谱')
}

answer<typeof knowledgeGraphApi.get>('GET /knowledge-graph/:graphId', ({ params }) => {
  checkGraph(params.graphId)
  return mathGraph()
})

answer<typeof knowledgeGraphApi.offlineDerivedLinks>('POST /admin/vector/disable-derived-links', ({ query }) => {
  checkGraph(query.graphId)
  const removed = derivedLinks().length
  graphState().hasDerivedLinks = false
  return { removed }
})
