import { useCallback, useEffect, useState } from 'react'
import { CONNECTION_RESTORED_EVENT } from '#service/identity.ts'
import { cachedQuery, QUERY_TTL_MS, readCachedQuery } from '#service/queryCache.ts'
import { errorText } from './errorText.ts'

/** A text that is never empty, so that `if (plan.error) return …` also tells the compiler that the data stands. */
type ErrorText = `${string & {}}`

export type AsyncData<T> = {
  /** Loading, whether or not older data is still there. */
  loading: boolean
  /** Loads again, past the cache; always the same function. */
  reload: () => void
} & (
  | { initialLoading: true; error: null; data: null }
  | { initialLoading: false; error: ErrorText; data: T | null }
  | { initialLoading: false; error: null; data: T }
)

interface State<T> {
  data: T | null
  error: string | null
  loading: boolean
}

/**
 * Loads what a page shows. Everything the loader reads belongs into `deps`; the data is loaded again when one changes.
 * With a `cacheKey` the data is shared through the query cache: opened again within a minute, a page has it at once.
 */
export function useAsyncData<T>(
  loader: () => Promise<T>,
  deps: readonly unknown[] = [],
  cacheKey?: string | null,
): AsyncData<T> {
  const [reloads, setReloads] = useState(0)
  const [state, setState] = useState<State<T>>(() => {
    const cached = cacheKey ? readCachedQuery<T>(cacheKey) : null
    return { data: cached, error: null, loading: cached === null }
  })

  useEffect(() => {
    const cached = cacheKey && reloads === 0 ? readCachedQuery<T>(cacheKey) : null
    if (cached !== null) {
      setState({ data: cached, error: null, loading: false })
      return
    }
    let cancelled = false
    setState(({ data }) => ({ data, error: null, loading: true }))
    const load = async () => (cacheKey ? cachedQuery(cacheKey, loader, QUERY_TTL_MS, { force: reloads > 0 }) : loader())
    load().then(
      (data) => {
        if (!cancelled) setState({ data, error: null, loading: false })
      },
      (failure: unknown) => {
        if (!cancelled) setState(({ data }) => ({ data, error: errorText(failure, '请稍后再试'), loading: false }))
      },
    )
    return () => {
      cancelled = true
    }
  }, [...deps, reloads])

  const reload = useCallback(() => setReloads((count) => count + 1), [])
  useEffect(() => {
    window.addEventListener(CONNECTION_RESTORED_EVENT, reload)
    return () => window.removeEventListener(CONNECTION_RESTORED_EVENT, reload)
  }, [reload])

  return { ...state, initialLoading: state.loading && state.data === null, reload } as AsyncData<T>
}
