import { useMemo, useState } from 'react'
import type { Action } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { leavingQuestion, settleUnsaved, useUnsaved } from '#kit/unsaved/unsaved.ts'

interface Change<Draft, Result> {
  done: string | ((result: Result) => string)
  /** What stands in the form afterwards; null closes it. Left out, the draft stays. */
  next?: (result: Result) => Draft | null
  fallback?: string
}

/** Of a draft whose save got no reply: it may be stored, so that saving it again creates nothing. */
const maybeStored = <Draft>(draft: Draft): Draft =>
  draft && typeof draft === 'object' && 'isNew' in draft ? { ...draft, isNew: false } : draft

interface Held<Draft> {
  draft: Draft
  /** The draft as it was opened or last saved. */
  stored: Draft
  /** Counts the records opened. */
  opened: number
}

export type Shelf<Draft> = ReturnType<typeof useShelf<Draft>>

/** Holds an editor's draft for the page, so that it outlasts the editor's tab. `what` names the kind of record. */
export function useShelf<Draft>(what: string) {
  const [held, hold] = useState<Held<Draft> | null>(null)
  const record = `designer.${what}`
  useUnsaved({
    record,
    dirty: held !== null && JSON.stringify(held.draft) !== JSON.stringify(held.stored),
    draft: held,
    restore: hold,
    question: leavingQuestion(what),
  })
  return { record, held, hold }
}

export type Editor<Item, Draft> = ReturnType<typeof useEditor<Item, Draft>>

/**
 * The flow that all editors share: a list, one draft at a time, and changes that are followed by a reload. With
 * `draftOfFirst`, the list's first record stands in the form while no other does.
 */
export function useEditor<Item, Draft>(
  { record, held, hold }: Shelf<Draft>,
  load: () => Promise<{ items: Item[] }>,
  action: Action,
  draftOfFirst?: (item: Item) => Draft,
) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: an editor has one list for as long as it is open
  const list = useAsyncData(() => load(), [])
  const items = list.data?.items ?? []
  const chosen = held?.draft
  const opened = held?.opened ?? 0
  const first = items.at(0)
  const draft = useMemo(() => chosen ?? (first && draftOfFirst?.(first)) ?? null, [chosen, first, draftOfFirst])

  /** A reload that can be waited for. After a failure the ordinary one follows, which shows what is wrong. */
  async function reload() {
    if (list.loading || !(await list.refresh())) list.reload()
  }

  return {
    items,
    loading: list.loading,
    error: list.error,
    reload,
    draft,
    opened,
    busy: action.busy(),
    /** Asks first when that would drop a changed draft. */
    async open(next: Draft) {
      if (!(await settleUnsaved(record))) return false
      action.tell(null)
      hold({ draft: next, stored: next, opened: opened + 1 })
      return true
    },
    patch: (fields: Partial<Draft>) =>
      hold(draft && { draft: { ...draft, ...fields }, stored: held?.stored ?? draft, opened }),
    change<Result>(send: () => Promise<Result>, { done, next, fallback = '保存失败' }: Change<Draft, Result>) {
      const work = async () => {
        const result = await send()
        await reload()
        return result
      }
      // A record that was opened meanwhile stays open.
      const onDone = (result: Result) => {
        if (!next) return
        const saved = next(result)
        hold((now) => (now?.draft === chosen ? saved && { draft: saved, stored: saved, opened } : now))
      }
      const onLost = () => {
        if (next) hold((now) => (now && now.draft === chosen ? { ...now, draft: maybeStored(now.draft) } : now))
        list.refresh()
      }
      return action.run(work, { done, fallback, onDone, onLost })
    },
  }
}
