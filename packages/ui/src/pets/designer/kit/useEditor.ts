import { useMemo, useState } from 'react'
import type { Action } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'

interface Change<Draft, Result> {
  done: string | ((result: Result) => string)
  /** What stands in the form afterwards; null closes it. Left out, the draft stays. */
  next?: (result: Result) => Draft | null
  fallback?: string
}

/** Of a draft whose save got no reply: it may be stored, so that saving it again creates nothing. */
const maybeStored = <Draft>(draft: Draft): Draft =>
  draft && typeof draft === 'object' && 'isNew' in draft ? { ...draft, isNew: false } : draft

export type Editor<Item, Draft> = ReturnType<typeof useEditor<Item, Draft>>

/**
 * The flow that all editors share: a list, one draft at a time, and changes that are followed by a reload. With
 * `draftOfFirst`, the list's first record stands in the form while no other does.
 */
export function useEditor<Item, Draft>(
  load: () => Promise<{ items: Item[] }>,
  action: Action,
  draftOfFirst?: (item: Item) => Draft,
) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: an editor has one list for as long as it is open
  const list = useAsyncData(() => load(), [])
  const items = list.data?.items ?? []
  const [chosen, setChosen] = useState<Draft | null>(null)
  const [opened, setOpened] = useState(0)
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
    open(next: Draft) {
      action.tell(null)
      setChosen(next)
      setOpened(opened + 1)
    },
    patch: (fields: Partial<Draft>) => setChosen(draft && { ...draft, ...fields }),
    change<Result>(send: () => Promise<Result>, { done, next, fallback = '保存失败' }: Change<Draft, Result>) {
      const work = async () => {
        const result = await send()
        await reload()
        return result
      }
      // A record that was opened meanwhile stays open.
      const onDone = (result: Result) => next && setChosen((now) => (now === chosen ? next(result) : now))
      const onLost = () => {
        if (next) setChosen((now) => (now === chosen ? maybeStored(now) : now))
        list.refresh()
      }
      return action.run(work, { done, fallback, onDone, onLost })
    },
  }
}
