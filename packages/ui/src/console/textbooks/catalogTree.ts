/*
 * Works on the tree of volumes, units and lessons: it changes, compares, numbers, counts and
 * checks nodes. Edits name a node by its positions from the top and go through one helper that
 * copies the lists along the path and shares the other branches, which keeps later comparisons
 * short. New nodes are numbered against the whole tree, and numbered again at a save if others
 * have stored the same id meanwhile. Nothing here alters a tree that was passed in.
 */
import type { CatalogNode, VolumeSchedule } from '#service/api/textbookCatalogsApi.ts'

export const CATALOG_LEVELS = ['volume', 'unit', 'lesson'] as const
export const CATALOG_LEVEL_LABELS = { volume: '册次', unit: '单元', lesson: '课时' } as const
export const CATALOG_ID_PREFIXES = ['v', 'u', 'l', 'n'] as const

/**
 * Depths 0 to 2 have a name of their own; anything deeper is called by the general word.
 */
export const levelLabel = (depth: number): string => CATALOG_LEVEL_LABELS[CATALOG_LEVELS[depth]] ?? '节点'
/**
 * True for depths 0 and 1: a lesson, at depth 2, takes no children.
 */
export const hasChildLevel = (depth: number): boolean => depth + 1 < CATALOG_LEVELS.length

/** Positions, from the list of volumes down. */
export type NodePath = readonly number[]

/**
 * Leaves out empty notes and empty lists of children, so that such a node looks the same as one
 * that never had them.
 */
export const normaliseCatalogNodes = (nodes: readonly CatalogNode[] | null | undefined): CatalogNode[] =>
  (nodes ?? []).map(({ id, name, note, children }) => ({
    id,
    name,
    ...(note && { note }),
    ...(children?.length && { children: normaliseCatalogNodes(children) }),
  }))

/** Whether two trees would be stored alike. Edits share what they leave alone, so only the edited branch is walked. */
export const isSameTree = (one: readonly CatalogNode[] = [], other: readonly CatalogNode[] = []): boolean =>
  one.length === other.length &&
  one.every((node, at) => {
    const twin = other[at]
    if (node === twin) return true
    // An erased note is an empty string where the stored node has none, and both count as the
    // same.
    const sameTexts = node.id === twin.id && node.name === twin.name && (node.note ?? '') === (twin.note ?? '')
    return sameTexts && isSameTree(node.children, twin.children)
  })

/** Changes the children of the node at `parent`; the volumes for the empty path. */
function editList(nodes: CatalogNode[], parent: NodePath, edit: (list: CatalogNode[]) => CatalogNode[]): CatalogNode[] {
  // Each step takes one position off the path, so the list to edit is reached when the path is
  // empty.
  if (!parent.length) return edit(nodes)
  return nodes.map((node, at) =>
    at === parent[0] ? { ...node, children: editList(node.children ?? [], parent.slice(1), edit) } : node,
  )
}

export const updateNode = (nodes: CatalogNode[], path: NodePath, fields: Partial<CatalogNode>) =>
  editList(nodes, path.slice(0, -1), (list) =>
    list.map((node, at) => (at === path.at(-1) ? { ...node, ...fields } : node)),
  )

export const removeNode = (nodes: CatalogNode[], path: NodePath) =>
  editList(nodes, path.slice(0, -1), (list) => list.filter((_, at) => at !== path.at(-1)))

/**
 * The node changes places with its neighbour in the same list; it does not leave its parent.
 */
export const moveNode = (nodes: CatalogNode[], path: NodePath, way: -1 | 1) =>
  editList(nodes, path.slice(0, -1), (list) => {
    const from = path[path.length - 1]
    const to = from + way
    // Beyond either end there is no neighbour, so the first node going up and the last going down
    // leave the list as it is.
    return list[to] ? list.map((node, at) => (at === from ? list[to] : at === to ? list[from] : node)) : list
  })

/**
 * The id is chosen among those of the whole tree and not just of this list, since units of
 * different volumes share one numbering.
 */
export const appendNode = (nodes: CatalogNode[], parent: NodePath) =>
  editList(nodes, parent, (list) => [...list, { id: nextNodeId(nodes, parent.length), name: '' }])

/**
 * Stored ids may carry blanks: " u1 " has to count as "u1", or that number would be given out
 * again.
 */
const idsIn = (nodes: readonly CatalogNode[] = []): string[] =>
  nodes.flatMap(({ id, children }) => [id.trim(), ...idsIn(children)])

export function nextNodeId(nodes: readonly CatalogNode[], depth: number): string {
  // Three levels have a letter each, and all deeper nodes share the fourth.
  const prefix = CATALOG_ID_PREFIXES[Math.min(depth, CATALOG_LEVELS.length)]
  const taken = new Set(idsIn(nodes))
  let number = 1
  // Takes the first gap and not the number after the highest: with v1 and v3 taken, the next is
  // v2.
  while (taken.has(prefix + number)) number++
  return prefix + number
}

/**
 * New nodes get the smallest free ids, so two operators give the same ones. These are the nodes of `edited`, with the ids
 * that its new ones need among those that are stored by now: one of the same name at the same place is the same node.
 */
export function withIdsAmong<Node extends CatalogNode>(read: Node[], edited: Node[], stored: Node[]): Node[] {
  const [known, taken] = [new Set(idsIn(read)), new Set(idsIn(stored))]
  // A node counts as new if its id was not there when the catalogue was read.
  const isNew = ({ id }: CatalogNode) => !known.has(id.trim())
  // Holds both trees, so a replacement id clashes with neither. Ids given below are added, or two
  // renumbered nodes could get the same one.
  const all: CatalogNode[] = [...stored, ...edited]
  const placed = <Placed extends CatalogNode>(mine: Placed[], theirs: CatalogNode[] = [], depth = 0): Placed[] => {
    const unmatched = theirs.filter(isNew)
    return mine.map((node) => {
      let { id } = node
      if (isNew(node)) {
        const twin = unmatched.findIndex(({ name }) => name === node.name)
        // The match is taken out of the list, so a second new node of the same name cannot claim
        // the same id.
        if (twin >= 0) [{ id }] = unmatched.splice(twin, 1)
        else if (taken.has(id)) {
          // Say u1 and u3 were read, both operators added a u2, and the names differ. With u1, u2
          // and u3 in use, the one here becomes u4. An id that nobody else has stored is left
          // alone.
          id = nextNodeId(all, depth)
          all.push({ id, name: '' })
        }
      }
      // Looks up the stored children by the id just settled, so new units inside a matched new
      // volume are matched as well.
      const below = theirs.find((other) => other.id === id)?.children
      return { ...node, id, ...(node.children && { children: placed(node.children, below, depth + 1) }) }
    })
  }
  return placed(edited, stored)
}

export function countCatalogNodes(nodes: readonly CatalogNode[]) {
  // Units are the second level and lessons the third; deeper nodes are not counted.
  const units = nodes.flatMap(({ children }) => children ?? [])
  const lessons = units.reduce((sum, { children }) => sum + (children?.length ?? 0), 0)
  return { volumes: nodes.length, units: units.length, lessons }
}

export function countsText(nodes: readonly CatalogNode[]): string {
  const { volumes, units, lessons } = countCatalogNodes(nodes)
  return `${volumes} 册次 / ${units} 单元 / ${lessons} 课时`
}

export function countScheduledVolumes(nodes: readonly CatalogNode[], schedules: readonly VolumeSchedule[]): number {
  // Counts volumes and not entries: two systems marked on one volume make one, and an entry whose
  // volume is not in the tree makes none.
  const volumeIds = new Set(nodes.map(({ id }) => id))
  return new Set(schedules.map(({ volumeId }) => volumeId).filter((id) => volumeIds.has(id))).size
}

/** Where the first node without a name stands, in words. */
export function firstUnnamedNode(nodes: readonly CatalogNode[], depth = 0): string | null {
  // Goes depth first: a blank lesson in the second volume is told before a blank third volume.
  for (const [at, { name, children }] of nodes.entries()) {
    const place = () => `第 ${at + 1} 个${levelLabel(depth)}`
    // A name of blanks alone counts as none.
    if (!name?.trim()) return place()
    const below = children && hasChildLevel(depth) && firstUnnamedNode(children, depth + 1)
    if (below) return `${place()}「${name}」的${below}`
  }
  return null
}
