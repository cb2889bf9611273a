/*
 * Holds the editing state of a catalogue, with each change that the tree's rows can make to it and
 * the merge that runs at a save. A stored catalogue becomes an Editing, row actions turn one
 * Editing into the next without altering the old one, and hasChanges compares the result with what
 * was loaded. For the merge, schedules are put inside their volumes, so that both are matched and
 * renumbered together, and are taken out again afterwards.
 */
import { editionName } from '#domain/textbooks.ts'
import { entriesOfVolume } from '#plans/volumeLabels.ts'
import type { TextbookCatalog, VolumeSchedule } from '#service/api/textbookCatalogsApi.ts'
import { withEdits } from '../shared/withEdits.ts'
import {
  appendNode,
  isSameTree,
  moveNode,
  type NodePath,
  normaliseCatalogNodes,
  removeNode,
  updateNode,
  withIdsAmong,
} from './catalogTree.ts'
import { setVolumeSchedule } from './volumeSchedules.ts'

/**
 * Fills in absent parts, so a comparison finds no difference between an absent text and an empty
 * one. Null gives an empty tree with empty texts.
 */
export const editingOf = (catalog: TextbookCatalog | null) => ({
  nodes: normaliseCatalogNodes(catalog?.nodes),
  schedules: catalog?.schedules ?? [],
  edition: catalog?.edition ?? '',
  note: catalog?.note ?? '',
})

export type Editing = ReturnType<typeof editingOf>

/**
 * Schedules are compared as JSON, so their order counts too.
 */
export const hasChanges = (loaded: Editing, edited: Editing): boolean =>
  loaded.edition !== edited.edition ||
  loaded.note !== edited.note ||
  JSON.stringify(loaded.schedules) !== JSON.stringify(edited.schedules) ||
  !isSameTree(loaded.nodes, edited.nodes)

/** The schedules inside their volumes, by school system, and each as one value. */
const nested = ({ nodes, schedules, ...texts }: Editing) => ({
  ...texts,
  nodes: nodes.map((volume) => ({
    ...volume,
    schedules: Object.fromEntries(
      entriesOfVolume(schedules, volume.id).map(({ volumeId: _, ...entry }) => [entry.system, JSON.stringify(entry)]),
    ),
  })),
})

/** What others have stored by now, with what was edited here since `read`. */
export function withCatalogEdits(...editings: [read: Editing, edited: Editing, stored: Editing]): Editing {
  // All three states take the nested form first, so that a schedule is compared within its own
  // volume and system.
  const [read, edited, stored] = editings.map(nested)
  // Ids have to be settled before the merge. Two operators may both have added a "v2", and the
  // merge would otherwise take two different volumes for one.
  const mine = { ...edited, nodes: withIdsAmong(read.nodes, edited.nodes, stored.nodes) }
  const { nodes, ...texts } = withEdits(read, mine, stored)
  // Each schedule takes the id of the volume it now sits in. If a new volume went from "v2" to
  // "v4", its schedules follow it there.
  return {
    ...texts,
    nodes: nodes.map(({ schedules: _, ...volume }) => volume),
    schedules: nodes.flatMap(({ id, schedules }) =>
      Object.values<string>(schedules).map((entry): VolumeSchedule => ({ volumeId: id, ...JSON.parse(entry) })),
    ),
  }
}

/** What the rows of the tree can do, each as a change of the editing state. */
export function treeEdits(change: (edit: (now: Editing) => Editing) => void) {
  // Works on the state handed in at the time of the change and not on one captured earlier.
  const changeNodes = (edit: (nodes: Editing['nodes']) => Editing['nodes']) =>
    change((now) => ({ ...now, nodes: edit(now.nodes) }))
  return {
    write: (path: NodePath, texts: { name: string } | { note: string }) =>
      changeNodes((nodes) => updateNode(nodes, path, texts)),
    move: (path: NodePath, way: -1 | 1) => changeNodes((nodes) => moveNode(nodes, path, way)),
    append: (parent: NodePath) => changeNodes((nodes) => appendNode(nodes, parent)),
    remove: (path: NodePath) =>
      change((now) => {
        // Only a path of one step names a volume. For a unit or a lesson this is undefined, which
        // equals no volume id, so the filter below keeps all schedules. The volume is looked up
        // before the removal, while its position still holds.
        const volume = path.length === 1 ? now.nodes[path[0]] : undefined
        const schedules = now.schedules.filter(({ volumeId }) => volumeId !== volume?.id)
        return { ...now, nodes: removeNode(now.nodes, path), schedules }
      }),
    schedule: (volumeId: string, option: string) =>
      change((now) => ({ ...now, schedules: setVolumeSchedule(now.schedules, now.nodes, volumeId, option) })),
  }
}

export type TreeEdits = ReturnType<typeof treeEdits>

type Named = Pick<TextbookCatalog, 'version' | 'subject' | 'edition'>

export const catalogTitle = ({ version, subject }: Named): string => `${editionName(version)} · ${subject}`

/**
 * The edition is added only if it is filled in.
 */
export const catalogLabel = (catalog: Named): string =>
  catalog.edition ? `${catalogTitle(catalog)} · ${catalog.edition}` : catalogTitle(catalog)
