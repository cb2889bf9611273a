import { type Dispatch, type SetStateAction, useMemo, useState } from 'react'
import { fieldsOf } from '#domain/values.ts'
import type { Action } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useConfirm } from '#kit/dialogs/useConfirm.tsx'
import { leavingQuestion, settleUnsaved, useUnsaved } from '#kit/unsaved/unsaved.ts'
import { ID_TAKEN } from './checks.ts'

interface Change<Draft, Result> {
  done: string | ((result: Result) => string)
  /** What stands in the form afterwards; null closes it. Left out, the draft stays. */
  next?: (result: Result) => Draft | null
  fallback?: string
}

/** Of a draft of which the backend holds no document, though there may be a built-in version. */
const isNew = (draft: unknown) => fieldsOf(draft).isNew === true

/** Of a draft whose save got no reply: it may be stored, so that saving it again creates nothing. */
const maybeStored = <Draft>(draft: Draft): Draft => (isNew(draft) ? { ...draft, isNew: false } : draft)

interface Held<Draft> {
  draft: Draft
  /** The draft as it was opened or last saved. */
  stored: Draft
  /** Counts the records opened. */
  opened: number
}

export interface Shelf<Draft> {
  record: string
  held: Held<Draft> | null
  hold: Dispatch<SetStateAction<Held<Draft> | null>>
}

/**
 * Holds an editor's draft; `what` names the kind of record. An editor in a tab takes the one that its page gives, so that
 * the draft outlasts the tab.
 */
export function useShelf<Draft>(what: string, given?: Shelf<Draft>): Shelf<Draft> {
  const [held, hold] = useState<Held<Draft> | null>(null)
  const record = `designer.${what}`
  useUnsaved({
    record: given ? null : record,
    dirty: held !== null && JSON.stringify(held.draft) !== JSON.stringify(held.stored),
    draft: held,
    restore: hold,
    question: leavingQuestion(what),
  })
  return given ?? { record, held, hold }
}

export type Editor<Item, Draft> = ReturnType<typeof useEditor<Item, Draft>>

interface Records<Item, Draft> {
  load: () => Promise<{ items: Item[] }>
  draftOf: (item: Item) => Draft
  idOf: (draft: Draft) => string
  /** The first record stands in the form while no other does. */
  showsFirst?: boolean
}

const CHANGED_MEANWHILE = {
  title: '别人刚改过这条内容',
  body: '你打开它以后,有人保存过新的改动。继续会换掉对方的改动;取消后从列表里重新打开,就能看到现在的内容。',
  confirmText: '继续',
}

/** The flow that all editors share: a list, one draft at a time, and changes that are followed by a reload. */
export function useEditor<Item, Draft>(
  { record, held, hold }: Shelf<Draft>,
  { load, draftOf, idOf, showsFirst }: Records<Item, Draft>,
  action: Action,
) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: an editor has one list for as long as it is open
  const list = useAsyncData(() => load(), [])
  const items = list.data?.items ?? []
  const chosen = held?.draft
  const opened = held?.opened ?? 0
  const [confirm, confirmation] = useConfirm(opened)
  const first = showsFirst ? items.at(0) : undefined
  const draft = useMemo(() => chosen ?? (first && draftOf(first)) ?? null, [chosen, first, draftOf])

  async function readAnew() {
    const answer = await load()
    list.setData(answer)
    return answer.items
  }

  /** After a failure the ordinary load follows, which shows what is wrong. */
  async function reload(): Promise<Item[]> {
    try {
      return await readAnew()
    } catch {
      list.reload()
      return []
    }
  }

  /** The record of a draft as it lies in a list. */
  const storedIn = (all: Item[], of: Draft) => all.map(draftOf).find((other) => idOf(other) === idOf(of))

  /** Asks when the list, read anew, holds something else than was known here, which a save would replace. */
  async function mayReplace(isKnown: (all: Item[]) => boolean): Promise<boolean> {
    let isAsKnown = false
    const read = async () => {
      isAsKnown = isKnown(await readAnew())
    }
    return (await action.run(read, { reads: true, fallback: '保存失败' })) && (isAsKnown || confirm(CHANGED_MEANWHILE))
  }

  return {
    items,
    loading: list.loading,
    error: list.error,
    reload,
    mayReplace,
    confirmation,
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
    async change<Result>(send: () => Promise<Result>, { done, next, fallback = '保存失败' }: Change<Draft, Result>) {
      // A save that got no reply may have left the draft itself there.
      const known = [held?.stored, draft].map((mine) => JSON.stringify(mine))
      const isKnown = (all: Item[]) => {
        const now = draft && storedIn(all, draft)
        if (!now || isNew(now)) return true
        if (isNew(draft)) throw new Error(ID_TAKEN)
        return known.includes(JSON.stringify(now))
      }
      if (next && !(await mayReplace(isKnown))) return false

      let after: Item[] = []
      const work = async () => {
        const result = await send()
        after = await reload()
        return result
      }
      // A record that was opened meanwhile stays open.
      const onDone = (result: Result) => {
        if (!next) return
        const sent = next(result)
        const saved = sent && (storedIn(after, sent) ?? sent)
        hold((now) => (now?.draft === chosen ? saved && { draft: saved, stored: saved, opened } : now))
      }
      const onLost = async () => {
        if (next) hold((now) => (now && now.draft === chosen ? { ...now, draft: maybeStored(now.draft) } : now))
        const all = await readAnew().catch(() => [])
        if (next)
          hold((now) => (now?.opened === opened ? { ...now, stored: storedIn(all, now.draft) ?? now.stored } : now))
      }
      return action.run(work, { done, fallback, onDone, onLost })
    },
  }
}
