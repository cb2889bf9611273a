// The graph of mathematics, made from the syllabus: one leaf a requirement.
import type { KnowledgeGraph, knowledgeGraphApi } from '#api/knowledgeGraphApi.ts'
import { derivedLinks, type Edge, graphState, moduleOf, stageOf } from '#model/school/derivedLinks.ts'
import { type Requirement, requirementsOf } from '#model/school/syllabus.ts'
import { answer } from '#server/answer.ts'
import { notFound } from '#server/errors.ts'

function typeOf({ name }: Requirement): string {
  if (/定理|公式|性质|判定|运算律/.test(name)) return 'theorem_formula'
  return /概念|认识|意义/.test(name) ? 'concept' : 'knowledge_point'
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
