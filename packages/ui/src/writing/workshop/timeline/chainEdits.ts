import type { ConceptionContent, NarrativeNode } from '#service/api/writingApi.ts'
import { mainNodes, nextNodeId } from '../../chain.ts'

export const updateNode = (nodes: NarrativeNode[], id: string, fields: Partial<NarrativeNode>): NarrativeNode[] =>
  nodes.map((node) => (node.id === id ? { ...node, ...fields } : node))

/** The chain closes over the gap; inserts that hung on the node come loose. */
export const deleteNode = (nodes: NarrativeNode[], { id, fromNodeId }: NarrativeNode): NarrativeNode[] =>
  nodes
    .filter((node) => node.id !== id)
    .map((node) => (node.fromNodeId === id ? { ...node, fromNodeId: fromNodeId ?? null } : node))
    .map((node) => (node.attachTo === id ? { ...node, attachTo: null } : node))

/** Takes the role off a node that has it; otherwise moves it there from wherever it was. */
export function toggleRole(nodes: NarrativeNode[], target: NarrativeNode, role: 'turn' | 'climax'): NarrativeNode[] {
  if (target.role === role) return updateNode(nodes, target.id, { role: null })
  const freed = nodes.map((node) => (node.role === role ? { ...node, role: null } : node))
  return updateNode(freed, target.id, role === 'climax' ? { role, detail: '详', edgeKind: 'causal' } : { role })
}

function referredNodes({ materials, emotion, details, opening, ending }: ConceptionContent): { id: string }[] {
  return [
    ...[...(materials?.items ?? []), ...(details?.items ?? [])].map(({ nodeRef }) => nodeRef),
    ...(emotion?.points ?? []).map(({ nodeId }) => nodeId),
    opening?.echoNodeId,
    ...(ending?.setupNodeIds ?? []),
  ].flatMap((id) => (id ? [{ id }] : []))
}

/** A new node never gets the id of a deleted one that another step still points at. */
export function addNode(steps: ConceptionContent, chainRole: NarrativeNode['chainRole']): NarrativeNode[] {
  const nodes = steps.narrative?.nodes ?? []
  const main = mainNodes(nodes)
  const added: NarrativeNode = {
    id: nextNodeId([...nodes, ...referredNodes(steps)]),
    event: '',
    cause: '',
    fromNodeId: chainRole === 'main' ? (main.at(-1)?.id ?? null) : null,
    edgeKind: 'temporal',
    chainRole,
    attachTo: chainRole === 'insert' ? (main[0]?.id ?? null) : null,
    detail: '略',
    role: null,
  }
  return [...nodes, added]
}
