import { groupBy } from '#domain/lists.ts'
import type { TreeLeaf, TreeNode, TreeSnapshot } from '#service/api/englishTreeApi.ts'

/** The entry of a school stage, else the first one. */
export const ofStage = <Entry extends { stage: string }>(
  entries: readonly Entry[] | null | undefined,
  stage: string,
): Entry | undefined => entries?.find((entry) => entry.stage === stage) ?? entries?.[0]

const NO_NODES: TreeNode[] = []

export const snapshotNodes = (snapshot: TreeSnapshot, stage: string): TreeNode[] =>
  ofStage(snapshot.trees, stage)?.nodes ?? NO_NODES

/** Segment to the one it grows from. Only snapshots know that; the trunk has no entry. */
export const parentLinks = (nodes: readonly TreeNode[]): Map<string, string> =>
  new Map(nodes.flatMap(({ id, parent }) => (parent ? [[id, parent]] : [])))

/** A segment and all that grows from it. */
export function subtreeIds(id: string, parents: ReadonlyMap<string, string>): Set<string> {
  const children = groupBy(parents.keys(), (child) => parents.get(child))
  const ids = new Set([id])
  for (const found of ids) for (const child of children.get(found) ?? []) ids.add(child)
  return ids
}

export const subtreeLeafKeys = (leaves: readonly TreeLeaf[], ids: ReadonlySet<string>): Set<string> =>
  new Set(leaves.filter(({ leafId }) => ids.has(leafId)).map(({ leafKey }) => leafKey))
