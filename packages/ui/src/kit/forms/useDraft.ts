import { useCallback, useState } from 'react'

export interface Draft<T> {
  draft: T
  set(next: T | ((draft: T) => T)): void
  /** Changes some fields of an object. */
  patch(fields: Partial<T>): void
  /** The stored value that the draft was made from, whatever has been stored since. */
  base: T
  /** The draft differs from what is stored. */
  dirty: boolean
  /** Back to what is stored. */
  reset(): void
  /** After a save, with what was sent, and with what it is stored as: whatever was typed meanwhile stays unsaved. */
  markSaved(sent: T, stored?: T): void
}

interface State<T> {
  key: unknown
  /** The stored value as it was last handed in. */
  seen: string
  saved: T
  base: T
  draft: T
}

const print = (value: unknown): string => JSON.stringify(value)
/** A new object is a new beginning, also for who keeps something by `base`. */
const filledWith = <T>(value: T) => ({ saved: value, base: value, draft: value })
const isDirty = ({ draft, saved }: State<unknown>): boolean => draft !== saved && print(draft) !== print(saved)

/**
 * What the user makes of a stored value (plain data, compared by content). A newer stored value replaces the draft only
 * while nothing is unsaved; another `key` (the pupil, the record) begins anew.
 */
export function useDraft<T>(stored: T, key?: unknown): Draft<T> {
  const seen = print(stored)
  const fresh: State<T> = { key, seen, saved: stored, base: stored, draft: stored }
  const [kept, setKept] = useState(fresh)
  let state = kept
  if (kept.key !== key || kept.seen !== seen) {
    // A draft that equals what is stored by now has been saved, be it without an answer.
    const isUnsaved = kept.key === key && isDirty(kept) && print(kept.draft) !== seen
    state = isUnsaved ? { ...fresh, base: kept.base, draft: kept.draft } : fresh
    setKept(state)
  }

  const change = useCallback(
    (fields: (now: State<T>) => Partial<State<T>>) =>
      setKept((now) => (now.key === key ? { ...now, ...fields(now) } : now)),
    [key],
  )
  return {
    draft: state.draft,
    base: state.base,
    dirty: isDirty(state),
    set: useCallback(
      (next) => change(({ draft }) => ({ draft: next instanceof Function ? next(draft) : next })),
      [change],
    ),
    patch: useCallback((fields) => change(({ draft }) => ({ draft: { ...draft, ...fields } })), [change]),
    reset: useCallback(() => change(({ saved }) => filledWith(structuredClone(saved))), [change]),
    markSaved: useCallback(
      (sent, stored = sent) =>
        change(({ draft }) => (print(draft) === print(sent) ? filledWith(stored) : { saved: stored, base: sent })),
      [change],
    ),
  }
}
