/*
 * Reads a list of narrative nodes, taking a missing list as empty, and finds the id for the next
 * node.
 */
import type { NarrativeNode } from '#service/api/writingApi.ts'

type Nodes = readonly NarrativeNode[] | null | undefined

/** The main line, in the order of its steps. */
export const mainNodes = (nodes: Nodes): NarrativeNode[] => (nodes ?? []).filter((node) => node.chainRole === 'main')

export const insertNodes = (nodes: Nodes): NarrativeNode[] =>
  (nodes ?? []).filter((node) => node.chainRole === 'insert')

/**
 * Counts main nodes alone, so the id of an insert gives -1, as an unknown id does.
 */
export const mainIndexOf = (nodes: Nodes, id: string | null | undefined): number =>
  mainNodes(nodes).findIndex((node) => node.id === id)

export const hasNode = (nodes: Nodes, id: string | null | undefined): boolean =>
  Boolean(id) && (nodes ?? []).some((node) => node.id === id)

/**
 * Ids n1 and n4 give n5: gaps are not refilled. An id of another shape counts as 0, and an empty
 * list gives n1.
 */
export function nextNodeId(nodes: readonly { id: string }[] | null | undefined): string {
  const numbers = (nodes ?? []).map(({ id }) => Number(/^n(\d+)$/.exec(id)?.[1] ?? 0))
  return `n${Math.max(0, ...numbers) + 1}`
}
