/*
 * Carries out the changes a user makes to recognised items: judging one correct or wrong, deleting
 * it, and bringing it back. Each change marks its item as being worked on, sends the request and
 * then waits for `onRefresh`, so the mark lasts until the reload has ended. Deleting and restoring
 * share one path and one action id, while moves have their own. The hook also holds what an undo
 * needs after a deletion.
 */
import { useState } from 'react'
import { useAction } from '#kit/data/useAction.tsx'
import { useFlash } from '#kit/data/useFlash.ts'
import { useConfirm } from '#kit/dialogs/useConfirm.tsx'
import { pause } from '#kit/pause.ts'
import { type HomeworkPhotoItem, homeworkPhotosApi } from '#service/api/homeworkPhotosApi.ts'
import { itemLabel } from '../vocabulary.ts'

/**
 * Waited out before the verdict is sent, so that the item can be seen leaving its side first.
 */
const LEAVING_MS = 190
const ARRIVING_MS = 420

/** To the right lie the correct items. */
export type Direction = 'toRight' | 'toLeft'

/**
 * An item with a `mistakeBookEntryId` has a record that goes with it, so the question warns of
 * that; without one it says that nothing else is touched.
 */
const discardQuestion = (item: HomeworkPhotoItem) =>
  [
    `确定删掉「${itemLabel(item)}」吗？`,
    '',
    '用在「这一题识别得实在不能看、又不打算重新输入」的情况。',
    item.mistakeBookEntryId
      ? '⚠️ 这一题已经判定过：错题本里的那条记录会一起删掉。'
      : '它只是从这次的识别结果里去掉，照片和其它题都不受影响。',
    '',
    '删错了可以点顶部的「撤销」还原。',
  ].join('\n')

/** Moving, deleting and restoring items: one move and one deletion at a time, each until the task is loaded again. */
export function useItemActions(studentId: string, onRefresh: () => Promise<unknown>) {
  const action = useAction()
  const [confirm, confirmation] = useConfirm()
  const [moving, setMoving] = useState<{ id: string; direction: Direction } | null>(null)
  const [arrivedId, flashArrived] = useFlash(ARRIVING_MS)
  const [discardingId, setDiscardingId] = useState<string | null>(null)
  // There is one slot, so a second deletion takes the place of the first, and `restore` empties
  // it.
  const [undoSlot, setUndoSlot] = useState<{ id: string; label: string; isEntryKept: boolean } | null>(null)

  const move = ({ id }: HomeworkPhotoItem, direction: Direction) => {
    const work = async () => {
      setMoving({ id, direction })
      await pause(LEAVING_MS)
      const responseCorrect = direction === 'toRight' ? 'correct' : 'wrong'
      await homeworkPhotosApi.arbitrate(studentId, id, { responseCorrect })
      // The reload takes an unknown time, so the mark first gets no end; the call after the reload
      // gives it the usual 420 ms.
      flashArrived(id, Number.POSITIVE_INFINITY)
      await onRefresh()
      flashArrived(id)
    }
    // A failed change may have been made all the same, here and below.
    action.run(work, { id: 'move', onFailed: onRefresh, onSettled: () => setMoving(null) })
  }

  const changeDeletion = (id: string, send: () => Promise<void>) => {
    const work = async () => {
      setDiscardingId(id)
      await send()
      await onRefresh()
    }
    action.run(work, { id: 'discard', onFailed: onRefresh, onSettled: () => setDiscardingId(null) })
  }

  const discard = async (item: HomeworkPhotoItem) => {
    // A running deletion is checked before the dialog opens, so no question appears that couldn't
    // be acted on.
    if (discardingId || !(await confirm(discardQuestion(item)))) return
    changeDeletion(item.id, async () => {
      const answer = await homeworkPhotosApi.discardItem(studentId, item.id)
      // Set before the reload starts: if only the reload fails, the item can still be restored. If
      // the request itself fails, the slot keeps what it held.
      setUndoSlot({ id: item.id, label: itemLabel(item), isEntryKept: Boolean(answer?.keptMistakeBookEntry) })
    })
  }

  const restore = (id: string) =>
    changeDeletion(id, async () => {
      await homeworkPhotosApi.restoreItem(studentId, id)
      // Reached only when the request succeeded, so a failed restore leaves the undo in place for
      // another try.
      setUndoSlot(null)
    })

  const closeUndo = () => setUndoSlot(null)
  return { action, confirmation, moving, arrivedId, discardingId, undoSlot, move, discard, restore, closeUndo }
}
