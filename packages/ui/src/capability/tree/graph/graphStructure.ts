/*
 * Sorts the flat nodes and edges of a graph into stages, modules and leaves, and counts links.
 * Misconceptions are dropped first, so everything after works on the remaining nodes. Parent edges
 * serve to find the module of a leaf and the stage of a module, related edges become the links.
 * The sorting fixes the order of drawing whatever the order of the data, except where names tie.
 */
import { countEach, groupBy } from '#domain/lists.ts'
import { entryOf } from '#domain/lookup.ts'
import type { KnowledgeGraph } from '#service/api/knowledgeGraphApi.ts'

type GraphNode = KnowledgeGraph['nodes'][number]

export const GRAPH_STAGE_ORDER = { '数学-小学': 0, '数学-初中': 1, '数学-高中': 2, '数学-大学': 3 }

/** In their order within a module. */
export const GRAPH_LEAF_TYPES = ['knowledge_point', 'concept', 'theorem_formula', 'misconception']

const collator = new Intl.Collator('zh')
const byName = (one: GraphNode, other: GraphNode) => collator.compare(one.name, other.name)
const byTypeAndName = (one: GraphNode, other: GraphNode) =>
  GRAPH_LEAF_TYPES.indexOf(one.type) - GRAPH_LEAF_TYPES.indexOf(other.type) || byName(one, other)
/**
 * Stages not listed come after the known ones, in the order of the data.
 */
const stageOrder = ({ name }: GraphNode) => entryOf(GRAPH_STAGE_ORDER, name) ?? 9

/** Stages with their modules and leaves in the order of drawing, the links, and how many of them end at each node. */
export function structureOf(graph: KnowledgeGraph) {
  const byId = new Map(
    (graph.nodes ?? []).filter(({ type }) => type !== 'misconception').map((node) => [node.id, node]),
  )
  const nodes = [...byId.values()]
  const edges = graph.edges ?? []
  // The source of a parent edge is the child. If a child has several parents, the last edge wins.
  const parents = new Map(
    edges.filter((edge) => edge.relationType === 'parent').map((edge) => [edge.source, edge.target]),
  )
  const links = edges.filter(
    (edge) => edge.relationType === 'related' && byId.has(edge.source) && byId.has(edge.target),
  )
  // Each link counts once at both its ends, including ends that belong to no module.
  const degrees = countEach(links.flatMap(({ source, target }) => [source, target]))

  /** The nearest node above that is of one of the types; parents that run in a circle give none. */
  function above(node: GraphNode, types: string[]): GraphNode | undefined {
    // Without this, two nodes that are each other's parent would keep the loop going for good.
    const passed = new Set<GraphNode>()
    let at: GraphNode | undefined = node
    while (at && !passed.has(at)) {
      passed.add(at)
      const parentId: string | undefined = parents.get(at.id)
      at = parentId === undefined ? undefined : byId.get(parentId)
      if (at && types.includes(at.type)) return at
    }
  }
  // A leaf that meets a stage or the subject before a module is grouped under that node, which the
  // modules below never look up, so it isn't drawn.
  const leavesOf = groupBy(
    nodes.filter(({ type }) => GRAPH_LEAF_TYPES.includes(type)),
    (leaf) => above(leaf, ['module', 'stage', 'subject']),
  )

  // Modules without leaves are left out, so callers may rely on a first leaf in each. A stage may
  // end up with no modules.
  const stages = nodes
    .filter(({ type }) => type === 'stage')
    .sort((one, other) => stageOrder(one) - stageOrder(other))
    .map((stage) => ({
      name: stage.name,
      modules: nodes
        .filter((node) => node.type === 'module' && leavesOf.has(node) && above(node, ['stage']) === stage)
        .sort(byName)
        .map((module) => ({ name: module.name, leaves: (leavesOf.get(module) ?? []).sort(byTypeAndName) })),
    }))
  return { stages, links, degrees, subject: nodes.find(({ type }) => type === 'subject') }
}
