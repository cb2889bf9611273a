import { editionName } from '#domain/textbooks.ts'
import type { TextbookCatalog } from '#service/api/textbookCatalogsApi.ts'
import {
  appendNode,
  isSameTree,
  moveNode,
  type NodePath,
  normaliseCatalogNodes,
  removeNode,
  updateNode,
} from './catalogTree.ts'
import { setVolumeSchedule } from './volumeSchedules.ts'

export const editingOf = (catalog: TextbookCatalog | null) => ({
  nodes: normaliseCatalogNodes(catalog?.nodes),
  schedules: catalog?.schedules ?? [],
  edition: catalog?.edition ?? '',
  note: catalog?.note ?? '',
})

export type Editing = ReturnType<typeof editingOf>

export const hasChanges = (loaded: Editing, edited: Editing): boolean =>
  loaded.edition !== edited.edition ||
  loaded.note !== edited.note ||
  JSON.stringify(loaded.schedules) !== JSON.stringify(edited.schedules) ||
  !isSameTree(loaded.nodes, edited.nodes)

/** What the rows of the tree can do, each as a change of the editing state. */
export function treeEdits(change: (edit: (now: Editing) => Editing) => void) {
  const changeNodes = (edit: (nodes: Editing['nodes']) => Editing['nodes']) =>
    change((now) => ({ ...now, nodes: edit(now.nodes) }))
  return {
    write: (path: NodePath, texts: { name: string } | { note: string }) =>
      changeNodes((nodes) => updateNode(nodes, path, texts)),
    move: (path: NodePath, way: -1 | 1) => changeNodes((nodes) => moveNode(nodes, path, way)),
    append: (parent: NodePath) => changeNodes((nodes) => appendNode(nodes, parent)),
    remove: (path: NodePath) =>
      change((now) => {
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

export const catalogLabel = (catalog: Named): string =>
  catalog.edition ? `${catalogTitle(catalog)} · ${catalog.edition}` : catalogTitle(catalog)
