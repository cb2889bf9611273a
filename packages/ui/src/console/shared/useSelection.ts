import { useCallback, useState } from 'react'

export interface Selection {
  /** In the order in which they were ticked. */
  ids: string[]
  has(id: string): boolean
  /** Always the same function, so a memoised row redraws only when its own tick changes. */
  toggle(id: string): void
  /** Whether every one of these (of all listed, when left out) is ticked; false for none. */
  hasAll(ids?: readonly string[]): boolean
  /** Ticks or unticks these, or all that are listed. */
  setAll(on: boolean, ids?: readonly string[]): void
  clear(): void
}

/** The ticked rows of a list. A row that leaves the list leaves the selection, and is not ticked when it returns. */
export function useSelection(listed: readonly string[]): Selection {
  const [ticked, setTicked] = useState<ReadonlySet<string>>(new Set())
  const present = new Set(listed)
  const ids = [...ticked].filter((id) => present.has(id))
  if (ids.length < ticked.size) setTicked(new Set(ids))

  return {
    ids,
    has: (id) => ticked.has(id),
    toggle: useCallback((id) => setTicked((before) => changed(before, [id], !before.has(id))), []),
    hasAll: (some = listed) => some.length > 0 && some.every((id) => ticked.has(id)),
    setAll: (on, some = listed) => setTicked((before) => changed(before, some, on)),
    clear: useCallback(() => setTicked(new Set()), []),
  }
}

function changed(ticked: ReadonlySet<string>, ids: readonly string[], on: boolean): Set<string> {
  const next = new Set(ticked)
  for (const id of ids) {
    if (on) next.add(id)
    else next.delete(id)
  }
  return next
}
