/*
 * Reads a knowledge graph as flat lists of nodes and edges and asks the backend to disable derived
 * links; both calls fall back to the `math` graph without an id.
 */
import { get, post } from './http.ts'
import { path } from './path.ts'

export type KnowledgeGraph = {
  nodes: { id: string; type: string; name: string; shortName?: string }[]
  /** `parent`: the target is the source's parent. */
  edges: { source: string; target: string; relationType: 'parent' | 'related'; sourceOf?: 'derived' | (string & {}) }[]
}

export const knowledgeGraphApi = {
  get: (graphId = 'math') => get<KnowledgeGraph>(path`/knowledge-graph/${graphId}`),
  offlineDerivedLinks: (graphId = 'math') =>
    post<{ removed: number }>(path`/admin/vector/disable-derived-links?graphId=${graphId}`),
}
