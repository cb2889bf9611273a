import type { NarrativeNode } from '#service/api/writingApi.ts'
import { hasNode, mainNodes, nextNodeId } from '../chain.ts'

type Fields = Record<string, unknown>
type Row = { id?: string; nodeId?: string }

/** Fields that the pupil writes; of a choice there can be only one. */
const WRITTEN = ['promptText', 'audience', 'sentence', 'draft', 'purpose']

const isSame = (one: unknown, other: unknown) => JSON.stringify(one ?? null) === JSON.stringify(other ?? null)

/**
 * What two windows made of the same step: whatever is new in `other` joins `own`, and nothing of `own` goes. Answers
 * `own` itself where nothing is new.
 */
export function mergeStep(before: object, own: object, other: object): object {
  const merged: Fields = { ...own }
  for (const [field, theirs] of Object.entries(other)) {
    const [old, mine] = [before, own].map((step) => (step as Fields)[field])
    if (!theirs || isSame(theirs, old) || isSame(theirs, mine)) continue
    if (Array.isArray(theirs)) merged[field] = mergeRows((old ?? []) as Row[], (mine ?? []) as Row[], theirs)
    else if (!mine || isSame(mine, old)) merged[field] = theirs
    else if (WRITTEN.includes(field) && !String(mine).includes(String(theirs).trim())) {
      merged[field] = `${mine}\n${theirs}`
    }
  }
  return isSame(merged, own) ? own : merged
}

function mergeRows(before: Row[], own: Row[], other: Row[]): Row[] {
  const has = (rows: Row[], row: Row) => rows.some((one) => isSame(one, row))
  const idOf = ({ id, nodeId }: Row) => id ?? nodeId
  const merged = [...own]
  for (const row of other) {
    if (has(before, row) || has(merged, row)) continue
    // A row that only the other window went on with is the same row.
    const at = merged.findIndex((mine) => idOf(mine) === idOf(row) && has(before, mine) && !has(other, mine))
    if (at >= 0) merged[at] = row
    else merged.push('chainRole' in row ? linked(row as NarrativeNode, merged as NarrativeNode[]) : row)
  }
  return merged
}

/** A node at the end of a chain that it wasn't made for. */
const linked = (node: NarrativeNode, nodes: NarrativeNode[]): NarrativeNode => ({
  ...node,
  id: hasNode(nodes, node.id) ? nextNodeId(nodes) : node.id,
  fromNodeId: node.chainRole === 'main' ? (mainNodes(nodes).at(-1)?.id ?? null) : null,
})
