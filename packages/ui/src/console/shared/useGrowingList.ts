import { useCallback, useEffect, useRef, useState } from 'react'
import { errorText } from '#kit/data/errorText.ts'
import { useLatest } from '#kit/data/latest.ts'
import type { Action } from '#kit/data/useAction.tsx'
import { CONNECTION_RESTORED_EVENT } from '#service/identity.ts'

export const BATCH_SIZE = 50

interface State<Row, Batch> {
  rows: Row[]
  /** The last first batch that arrived, for what comes with it: a summary, a total. It outlasts a failure. */
  first: Batch | null
  /** The batch that arrived last, first or not. */
  last: Batch | null
  /** How many rows the backend has given, which is where the next batch begins. */
  received: number
  hasMore: boolean
  loading: boolean
  loadingMore: boolean
}

interface GrowingList<Row, Batch> extends State<Row, Batch> {
  /** Back to the first batch. Ends when that has arrived or failed, so that an action can tell its success after it. */
  reload(): Promise<void>
  loadMore(): void
}

/**
 * A list behind a "加载更多" button. It starts anew when `filters` (plain data, compared by content) change; only the
 * latest request writes. The first batch is asked for without an offset. Every load clears the page's notice, and a
 * failed first batch empties the list.
 */
export function useGrowingList<Batch extends { rows: unknown[] }>(
  load: (wanted: { limit: number; offset?: number }) => Promise<Batch>,
  filters: unknown,
  options: { notices: Action; idOf: (row: Batch['rows'][number]) => string },
): GrowingList<Batch['rows'][number], Batch> {
  const [state, setState] = useState<State<Batch['rows'][number], Batch>>({
    rows: [],
    first: null,
    last: null,
    received: 0,
    hasMore: true,
    loading: true,
    loadingMore: false,
  })
  const latest = useLatest()
  // An action that reloads when it is done must use the filters of that moment.
  const newest = useRef({ load, ...options })
  useEffect(() => {
    newest.current = { load, ...options }
  })

  const loadFrom = useCallback(
    async (offset: number) => {
      const { load, notices, idOf } = newest.current
      const isLatest = latest()
      const isFirst = offset === 0
      const ended = { loading: false, loadingMore: false }
      notices.tell(null)
      setState((before) => ({ ...before, loading: isFirst, loadingMore: !isFirst }))
      try {
        const batch = await load({ limit: BATCH_SIZE, offset: offset || undefined })
        if (!isLatest()) return
        setState((before) => {
          const kept = isFirst ? [] : before.rows
          // Records that came in meanwhile push rows already shown into the next batch.
          const shown = new Set(kept.map(idOf))
          return {
            rows: [...kept, ...batch.rows.filter((row) => !shown.has(idOf(row)))],
            first: isFirst ? batch : before.first,
            last: batch,
            received: offset + batch.rows.length,
            hasMore: batch.rows.length === BATCH_SIZE,
            ...ended,
          }
        })
      } catch (failure) {
        if (!isLatest()) return
        notices.tell(`加载失败: ${errorText(failure)}`, 'bad')
        setState((before) => ({ ...before, ...(isFirst && { rows: [], received: 0 }), ...ended }))
      }
    },
    [latest],
  )
  const reload = useCallback(() => loadFrom(0), [loadFrom])

  const query = JSON.stringify(filters)
  // biome-ignore lint/correctness/useExhaustiveDependencies: `query` stands for all that `load` reads
  useEffect(() => void reload(), [query])

  // Rows that are shown stay: loading anew would throw away the further batches.
  const isEmpty = state.rows.length === 0
  useEffect(() => {
    if (!isEmpty) return
    window.addEventListener(CONNECTION_RESTORED_EVENT, reload)
    return () => window.removeEventListener(CONNECTION_RESTORED_EVENT, reload)
  }, [isEmpty, reload])

  return { ...state, reload, loadMore: () => void loadFrom(state.received) }
}
