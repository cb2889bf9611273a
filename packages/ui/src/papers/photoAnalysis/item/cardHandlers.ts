import type { HomeworkPhotoItem } from '#service/api/homeworkPhotosApi.ts'
import type { BlockPatch } from '../proofreading.ts'
import type { Direction } from '../task/useItemActions.ts'

type Item = HomeworkPhotoItem

/** What the cards ask of the task view. One lasting object serves them all, so typing draws one card only. */
export interface CardHandlers {
  onPatch: (itemId: string, blockId: string, patch: BlockPatch) => void
  /** The stored blocks now hold what was typed. */
  onSaved: (itemId: string) => void
  onFocus: (item: Item) => void
  /** As `onFocus`, and scrolls to the card. */
  onReveal: (item: Item) => void
  onMove: (item: Item, direction: Direction) => void
  onDiscard: (item: Item) => void
  /** False says that the task could not be loaded. */
  onRefresh: () => Promise<unknown>
  itemRef: (itemId: string, card: HTMLElement | null) => void
}
