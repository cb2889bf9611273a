/*
 * Holds the one task on display and keeps it in step with the server. Opening and refreshing both
 * go through `loadTask`, and both draw their numbers from the same counter. An opening replaces
 * whatever is shown, whereas a refresh may only update the task that is still there.
 */
import { useEffect, useRef, useState } from 'react'
import { useLatest } from '#kit/data/latest.ts'
import { type Action, useAction } from '#kit/data/useAction.tsx'
import { type HomeworkPhotoTaskDetail, homeworkPhotosApi } from '#service/api/homeworkPhotosApi.ts'
import { keepUnchanged } from './taskFigures.ts'

export type PageIds = Readonly<Record<number, string>>

interface OpenTask {
  studentId: string
  detail: HomeworkPhotoTaskDetail
  pageIds: PageIds
  /** Loads are numbered as they start; an older one never replaces a newer one. */
  turn: number
}

/**
 * Both requests must succeed, or the load fails as a whole. Absent lists become empty ones, so
 * that readers can go through them without a check.
 */
async function loadTask(studentId: string, taskId: string, turn: number): Promise<OpenTask> {
  const [{ task, pages, items }, pageList] = await Promise.all([
    homeworkPhotosApi.getTask(studentId, taskId),
    homeworkPhotosApi.pages(studentId, taskId),
  ])
  return {
    studentId,
    turn,
    detail: { task, pages: pages ?? [], items: (items ?? []).map((item) => ({ ...item, blocks: item.blocks ?? [] })) },
    pageIds: Object.fromEntries((pageList ?? []).map(({ pageIndex, pageId }) => [pageIndex, pageId])),
  }
}

/** The task that the page shows. Opening one is an action of the page; refreshing it disables nothing. */
export function useOpenTask(studentId: string, action: Action) {
  const [kept, setKept] = useState<OpenTask | null>(null)
  // On a change of student the first render still has the old state, because the effect clears it
  // only afterwards; this comparison hides it at once.
  const shown = kept?.studentId === studentId ? kept : null
  const turns = useRef(0)
  const opening = useLatest()
  const refreshing = useAction(`${studentId} ${shown?.detail.task.id}`)

  useEffect(
    () => () => {
      // Runs on a change of student and on unmounting, so an opening still under way can't store
      // its result later.
      opening.cancel()
      setKept(null)
    },
    [studentId, opening],
  )

  const open = (taskId: string, onOpened?: (detail: HomeworkPhotoTaskDetail) => void) => {
    const isLatest = opening()
    // Taken before the request starts, so the number tells the order of starting and not of
    // arriving.
    const turn = ++turns.current
    action.run(() => loadTask(studentId, taskId, turn), {
      id: turn,
      reads: true,
      fallback: '打开失败',
      onDone: (loaded) => {
        // When another task was opened meanwhile, this result is dropped and its `onOpened` isn't
        // called.
        if (!isLatest()) return
        setKept(loaded)
        onOpened?.(loaded.detail)
      },
    })
  }

  const refresh = (taskId: string) => {
    const turn = ++turns.current
    const load = async () => {
      const loaded = await loadTask(studentId, taskId, turn)
      setKept((before) => {
        // Checked on arrival, against the state of that moment. If loads 4 and 5 overlap and 5
        // arrives first, 4 finds turn 5 and changes nothing. A task closed or replaced during the
        // load isn't brought back either.
        if (before?.detail.task.id !== taskId || before.turn > turn) return before
        return {
          ...loaded,
          detail: { ...loaded.detail, items: keepUnchanged(before.detail.items, loaded.detail.items) },
        }
      })
    }
    // While the polls go on failing, their notice stands still.
    const options = { id: turn, reads: true, fallback: '打开失败', keepsNotice: true }
    return refreshing.run(load, { ...options, onDone: () => refreshing.tell(null) })
  }

  // The id is compared so that closing one task can't take away another that was opened since.
  const close = (taskId: string) => setKept((before) => (before?.detail.task.id === taskId ? null : before))

  return { shown, open, refresh, close, refreshError: refreshing.notice?.text }
}
