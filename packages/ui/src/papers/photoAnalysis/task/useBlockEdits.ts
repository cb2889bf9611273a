import { useState } from 'react'
import { useUnsaved } from '#kit/unsaved/unsaved.ts'
import type { HomeworkPhotoItem } from '#service/api/homeworkPhotosApi.ts'
import type { BlockPatch, ItemEdits } from '../proofreading.ts'
import { displayText } from '../vocabulary.ts'

const only = (edits: ItemEdits = {}, stays: (blockId: string) => boolean): ItemEdits | undefined => {
  const left = Object.entries(edits).filter(([blockId]) => stays(blockId))
  if (left.length === 0) return undefined
  return left.length === Object.keys(edits).length ? edits : Object.fromEntries(left)
}

/** The unsaved changes by item id. They outlive reloads, and go when they are saved or their block is gone. */
export function useBlockEdits(taskId: string, items: readonly HomeworkPhotoItem[]) {
  const [edits, setEdits] = useState<Readonly<Record<string, ItemEdits | undefined>>>({})
  const [seen, setSeen] = useState(items)
  if (seen !== items) {
    setSeen(items)
    const left = ({ id, blocks }: HomeworkPhotoItem) =>
      only(edits[id], (edited) => blocks.some(({ blockId }) => blockId === edited))
    setEdits(Object.fromEntries(items.map((item) => [item.id, left(item)])))
  }
  // A save says that a person has read the text, so nothing but the button saves: the edits wait on this device.
  useUnsaved({
    record: `homework-photos.${taskId}`,
    dirty: Object.values(edits).some(Boolean),
    draft: edits,
    stored: items.map(({ id, blocks }) => [id, blocks.map(displayText)]),
    restore: setEdits,
  })
  return {
    edits,
    patch: (itemId: string, blockId: string, patch: BlockPatch) =>
      setEdits((all) => ({ ...all, [itemId]: { ...all[itemId], [blockId]: { ...all[itemId]?.[blockId], ...patch } } })),
    markSaved: (itemId: string) => setEdits((all) => ({ ...all, [itemId]: undefined })),
  }
}
