import { useRef, useState } from 'react'
import { clamp } from '#domain/numbers.ts'
import { type Action, useAction } from '#kit/data/useAction.tsx'
import type { AsyncData } from '#kit/data/useAsyncData.ts'
import { type SyncProgress, type TextbookSyncView, textbookSyncApi } from '#service/api/textbookSyncApi.ts'
import { withLists } from './catalogue.ts'
import { progressAt } from './syncRules.ts'

export interface LearnedLine {
  /** Units above the line as it is shown; null while its place is unknown. */
  learned: number | null
  saving: Action
  nudgeLearnedLine: (step: -1 | 1) => void
  /** Lets the line follow grade and month again. */
  recompute: () => void
}

/** The line moves at once and every move is saved. `choice` names the pupil and subject that `loaded` was asked for. */
export function useLearnedLine(studentId: string, choice: string, loaded: AsyncData<TextbookSyncView>): LearnedLine {
  const view = loaded.loading ? null : loaded.current
  const saving = useAction(choice)
  const [ahead, setAhead] = useState<{ choice: string; cursor: number; save: number } | null>(null)
  if (ahead && ahead.choice !== choice) setAhead(null)
  const saves = useRef({ count: 0, last: Promise.resolve() as Promise<unknown> })

  function saveSyncProgress(subject: string, progress: SyncProgress | null): number {
    const send = () => textbookSyncApi.save(studentId, { subject, progress })
    // One after another, so that the backend ends on the line that was set last.
    const sent = saves.current.last.then(send, send)
    const save = ++saves.current.count
    saves.current.last = sent
    saving.run(() => sent, {
      id: save,
      done: '已保存',
      onDone: (answer) => loaded.setData(withLists(answer)),
      onLost: loaded.refresh,
      onSettled: () => setAhead((now) => (now?.save === save ? null : now)),
    })
    return save
  }

  const cursor = ahead?.cursor ?? view?.cursor ?? null
  const learned = view && cursor !== null ? clamp(cursor, 0, view.total) : null

  return {
    learned,
    saving,
    nudgeLearnedLine(step) {
      if (!view) return
      const target = clamp((learned ?? 0) + step, 0, view.total)
      const progress = progressAt(view, target)
      if (!progress) return
      if (progress.catalogId) setAhead({ choice, cursor: target, save: saveSyncProgress(view.subject, progress) })
      else saving.tell('这本教材缺少目录标识，进度未保存', 'bad')
    },
    recompute() {
      if (view?.catalog) saveSyncProgress(view.subject, null)
    },
  }
}
