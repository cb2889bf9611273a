import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useLocation } from 'react-router'
import type { Option } from '#kit/controls/ChoiceSelect.tsx'
import { rememberAdminSelect } from '#kit/forms/selectMemory.ts'

export interface BaseQuery {
  page: number
  pageSize: number
  sort: string
  order: string
  q?: string
}

/** A drop-down over a query. */
export interface Choice<Query> {
  key: string
  caption: string
  options: readonly Option<string>[]
  /** For a value that a board leads to and that is not on offer; the value itself when left out. */
  labelOf?: (value: string) => string
  valueIn: (query: Query) => string
  patchOf: (value: string) => Partial<Query>
}

/** The drop-down of one key; its first option removes the key. */
export const keyChoice = <Query>(
  key: keyof Query & string,
  caption: string,
  options: readonly Option<string>[],
  read: (value: string) => unknown = String,
): Choice<Query> => ({
  key,
  caption,
  options,
  valueIn: (query) => String(query[key] ?? ''),
  patchOf: (value) => ({ [key]: value ? read(value) : undefined }) as Partial<Query>,
})

export const sortChoice = <Query extends BaseQuery>(options: readonly Option<string>[]): Choice<Query> => ({
  key: 'sort',
  caption: '排序',
  options,
  valueIn: ({ sort, order }) => `${sort}:${order}`,
  patchOf(value) {
    const [sort, order] = value.split(':')
    return { sort, order } as Partial<Query>
  },
})

export type BankQuery<Query extends BaseQuery> = ReturnType<typeof useBankQuery<Query>>

/**
 * A bank's list query, which outlasts its tab. The drop-downs are built anew with the tab and then filled from the
 * shell's memory, so whatever the page itself makes of them is written there too.
 */
export function useBankQuery<Query extends BaseQuery>(start: Query, choices: readonly Choice<Query>[]) {
  const { pathname } = useLocation()
  const [query, setQuery] = useState(start)
  const before = useRef(query)

  function remember(now: Query, over?: Query) {
    for (const { key, valueIn } of choices) {
      if (!over || valueIn(over) !== valueIn(now)) rememberAdminSelect(pathname, key, valueIn(now))
    }
  }
  const rememberChanges = useEffectEvent((now: Query) => remember(now, before.current))
  useEffect(() => {
    rememberChanges(query)
    before.current = query
  }, [query])

  const { page, pageSize, sort, order, ...filters } = query
  return {
    query,
    isFiltered: Object.values(filters).some((value) => value !== undefined),
    /** Leads to the first page unless it names one. */
    change: (patch: Partial<Query> | Partial<BaseQuery>) => setQuery((now) => ({ ...now, page: 1, ...patch })),
    /** The starting query with nothing but this. */
    restart(patch: Partial<Query> | Partial<BaseQuery>) {
      const next = { ...start, ...patch }
      remember(next)
      setQuery(next)
    },
  }
}
